#pragma once

#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "engine_core/skeletons/character.h"
#include "framework/core/singleton_component_base.h"
#include "platform/render/camera.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::common_data {
class PlainCharacterMasterWrapData;
}
namespace engine_core::utilities {
class CameraOutputSenderInputHandler;
}

namespace engine_core::pages {

class SugorokuBoardCameraPinRenderer;
class SugorokuBoardCharacterPinRenderer;
class SugorokuBoardDiceAnimator;
class SugorokuBoardPieceRenderer;
class SugorokuBoardPinRendererBase;
class SugorokuBoardWorldCameraController;
class SugorokuBoardWorldMapVisual;

// The kinds of vibration for events on the board.
enum class TrainingDiceHapticType : int32_t {
    DiceRollStart = 1,
    DiceKickHit,
    DiceBound,
    DiceRollDecide,
    CardSwapShake
};

// The board of a training: its spaces with their contents, the trainee, his dice, and the camera. Pages use the
// functions of this class and never change the objects of the board themselves.
//
// The layout is `Controls/TrainingBoard.prefab`. All animations play at the speed that the function given to
// `InitializeAsync` returns at that moment.
class SugorokuBoardWorldManager : public SingletonComponentBase<SugorokuBoardWorldManager> {
public:
    using Character = Ref<common_data::PlainCharacterMasterWrapData>;
    using Map = Ref<const common_data::SugorokuBoardMapData>;
    using Piece = Ref<const common_data::SugorokuBoardPieceData>;
    using VfxSpeed = std::function<float()>;

    SugorokuBoardWorldManager();
    ~SugorokuBoardWorldManager() override;

    // Builds the board, once in each scene. The supporters begin to walk around.
    Task<> InitializeAsync(Character trainee, List<Character> supporters, Map map,
                           common_data::SugorokuBoardHandUpgradeData upgrades, VfxSpeed vfxSpeed,
                           CancellationToken token);
    // Call this after each reply. If the contents of the board have changed, covers fall over the old ones and then
    // reveal the new ones.
    Task<> UpdateMapDataAsync(Map map, common_data::SugorokuBoardHandUpgradeData upgrades, CancellationToken token);
    // Call this when the player has marked other skills.
    Task<> RefreshSelectedSkillPinRenderersAsync(CancellationToken token);

    // The space to which a roll leads. Null if there is no board yet.
    Piece GetNextGoalPieceData(int64_t rollNumber) const;

    // Darkens all spaces except for these. With an empty list all spaces are bright.
    void HighlightPieces(List<int64_t> pieceIds);
    // Marks the spaces where the trainee can stop, and makes all spaces bright. An empty list removes the marks.
    void MarkMoveGoals(List<int64_t> pieceIds);
    // The space whose pin was touched; null if there is none. The ray comes from a tap that `InputHandler` has
    // reported.
    Piece PieceAt(const Ray& ray) const;

    // Lets the trainee run this many spaces, while the camera stays two spaces ahead. Check-points on the way react.
    // Returns the space where he has stopped.
    Task<Piece> MoveCurrentPointPinAsync(int64_t rollNumber, CancellationToken token);
    // The approximate duration of such a run. It doesn't consider that long runs are faster.
    float EstimateMoveDurationSeconds(int64_t rollNumber) const;
    Task<> PlayCurrentPointPinHappyAsync(CancellationToken token);
    // Plays the trainee's animation for this kind of event.
    Task<> PlayCurrentPointPinAnimationAsync(common_data::TrainingEventType eventType, CancellationToken token);
    void ResetPinsAnimationTimeScale();
    // Called for each check-point that the trainee passes.
    std::function<Task<>(CancellationToken)> onCheckPoint;

    // Whether a character who has come for a talk is still there.
    bool IsEventMainTalkerStillExisting() const { return bool(eventMainTalkerPinRenderer); }
    Task<> PlayEventMainTalkerEnteringAnimationAsync(Character talker, CancellationToken token);
    Task<> PlayEventMainTalkerExitingAnimationAsync(bool withTalkerMoveAnimation, CancellationToken token);

    // These functions show a roll, in this order: dice appear above the trainee, he kicks them, they fly ahead and stop
    // at their numbers, and they disappear.
    Task<> PlayShowDiceAnimationAsync(int64_t diceCount, CancellationToken token);
    Task<> PlayCharaShootAnimationAsync(CancellationToken token);
    // Waits from the beginning of the kick until the foot hits the ball.
    Task<> WaitCharaShootTimingAsync(CancellationToken token);
    // `duration` is the duration of the run.
    Task<> PlayDiceRollOnlyAnimationAsync(List<int64_t> rollNumbers, float duration, CancellationToken token);
    Task<> PlayDiceResultOnlyAnimationAsync(List<int64_t> rollNumbers, CancellationToken token);
    Task<> PlayHideDiceAnimationAsync(CancellationToken token);

    // Whether the player can move and zoom the map.
    bool IsEnableCameraManualControl() const;
    void SetEnableCameraManualControl(bool value);
    // Moves the camera back to the trainee.
    Task<> ResetManualCameraAsync(CancellationToken token);
    void SetCameraOffset(Vector3 offset);
    // Moves the camera to a space, where it stays for a moment, or back to the trainee.
    Task<> FollowCameraPieceAsync(int64_t pieceId, CancellationToken token);
    Task<> FollowCameraCurrentPointPinAsync(CancellationToken token);
    // Shows the board with the sound of the sea, or hides it.
    void ActivateCameraOutput();
    void DeactivateCameraOutput();
    // Stops drawing the board as long as the result is held. Used while something covers it.
    ScopedHold PauseBoardCamera() const { return cameraPauses.Take(); }
    // The position of the trainee in the picture, in units from its lower left corner.
    Vector3 GetCurrentPinScreenPosition(Vector3 offset) const;
    // Reports touches on the picture. `onTap` sends a ray into the world of the board.
    Ref<utilities::CameraOutputSenderInputHandler> InputHandler() const;

    // Halves the brightness of the board and the background as long as the result is held, for example during a talk.
    ScopedHold DarkenBoardWorld() const { return darkness.Take(); }
    static void VibrateOnBoard(TrainingDiceHapticType type);

private:
    // The renderer of a space that is or was on the board; null for others.
    Ref<SugorokuBoardPieceRenderer> FindRenderer(const Piece& piece) const;
    Ref<SugorokuBoardPieceRenderer> FindRenderer(int64_t pieceId) const;
    List<Vector3> PlacesOf(const List<Piece>& pieces) const;
    Task<> AddMissingPiecesAsync(CancellationToken token);
    Task<> ShowTownAsync(List<Character> supporters, CancellationToken token);
    void PlaceTrainee();
    void ShowMarks(List<int64_t> goals, List<int64_t> lit);
    Task<> DimAsync(float target, CancellationToken token);

    // Updates all pins, or those of one kind.
    Task<> UpdatePinsAsync(bool isExchange, CancellationToken token);
    Task<> UpdatePinsAsync(int64_t kind, bool isExchange, CancellationToken token);
    void DrawRareDice();
    Task<> CoverPinsAsync(bool isCovered, CancellationToken token);
    template <class Action>
    void ForEachPin(Action action) const;
    void SetPinBrightness(float brightness, const List<int64_t>& lit) const;

    float Speed() const { return std::max(vfxSpeed ? vfxSpeed() : 1.0f, 0.0001f); }
    void SetPinsAnimationTimeScale(float timeScale);
    // The factor for the speed of a run. Long runs are faster.
    static float HasteOf(int64_t rollNumber);
    Task<> WalkTalkerAsync(bool comesToTrainee, CancellationToken token);

    void ShowDarkness(bool isDark);
    void UpdateCamera();
    Holds darkness{[this](bool isHeld) { ShowDarkness(isHeld); }};
    Holds cameraPauses{[this](bool) { UpdateCamera(); }};
    RenewableSource darkening;

    // The brightness of all spaces that aren't highlighted.
    float brightness = 1;
    List<int64_t> litPieces;
    RenewableSource dimming;

    Task<bool> harbor;  // the sound of the harbor

    // Spaces and pins share one coordinate system. Its origin is the place where the trainee stood at the beginning.
    Link<SugorokuBoardPieceRenderer> pieceRendererPrefab;
    Link<SugorokuBoardCharacterPinRenderer> characterPinRendererPrefab;
    Link<Transform> routePieceParent;
    Link<Transform> decorationPieceParent;
    Link<Transform> currentPointPinParent;
    Link<Transform> othersPinParent;
    Link<Transform> pinParent;
    Link<Transform> mapVisualParent;
    // The templates for the pins, one for each kind.
    List<Link<SugorokuBoardPinRendererBase>> pinPrefabs;
    float exchangeTime = 0.25f;  // the seconds for covering, and again for revealing
    List<Link<SugorokuBoardDiceAnimator>> dice;
    int32_t shownDice = 0;
    std::string mapVisualPrefabKey = "Map_01";
    Link<SugorokuBoardCameraPinRenderer> cameraPointPinRenderer;
    Link<SugorokuBoardWorldCameraController> cameraController;

    VfxSpeed vfxSpeed;
    Map latestMapData;
    common_data::SugorokuBoardHandUpgradeData latestUpgrades;
    std::unordered_set<int64_t> rareDice;  // the ids of the spaces with dice that only look rare
    // The pins of each kind. Those that aren't needed are inactive.
    List<List<Link<SugorokuBoardPinRendererBase>>> pins;
    Link<SugorokuBoardWorldMapVisual> mapVisual;
    Vector2Int origin;
    // The renderers by the column and row of their space.
    std::map<std::pair<int32_t, int32_t>, Link<SugorokuBoardPieceRenderer>> pieceRenderers;
    Link<SugorokuBoardCharacterPinRenderer> currentPointPinRenderer;
    Link<SugorokuBoardCharacterPinRenderer> eventMainTalkerPinRenderer;
    ScopedHold talkDarkness;
    // How many spaces the trainee has moved since the last reply. The next reply already includes them.
    int64_t rolledInThisTurn = 0;
};

}  // namespace engine_core::pages
