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

// The phone's vibrations for what happens on the board.
enum class TrainingDiceHapticType : int32_t {
    DiceRollStart = 1,
    DiceKickHit,
    DiceBound,
    DiceRollDecide,
    CardSwapShake
};

// The board of a training run as a world of its own: its pieces and what waits on them, the trainee who runs over them,
// his dice, and the camera that goes with him. Pages ask it for everything, and touch nothing of what it shows.
//
// It lies in `Controls/TrainingBoard.prefab`. All that moves plays at the speed that `InitializeAsync` was given, asked
// anew for each.
class SugorokuBoardWorldManager : public SingletonComponentBase<SugorokuBoardWorldManager> {
public:
    using Character = Ref<common_data::PlainCharacterMasterWrapData>;
    using Map = Ref<const common_data::SugorokuBoardMapData>;
    using Piece = Ref<const common_data::SugorokuBoardPieceData>;
    using VfxSpeed = std::function<float()>;

    SugorokuBoardWorldManager();
    ~SugorokuBoardWorldManager() override;

    // Builds the board, once per scene. The supporters stroll about.
    Task<> InitializeAsync(Character trainee, List<Character> supporters, Map map,
                           common_data::SugorokuBoardHandUpgradeData upgrades, VfxSpeed vfxSpeed,
                           CancellationToken token);
    // Call this after each reply. If other things lie on the board now, covers fall over the old ones and then reveal
    // the new ones.
    Task<> UpdateMapDataAsync(Map map, common_data::SugorokuBoardHandUpgradeData upgrades, CancellationToken token);
    // Call this when the player has chosen other skills to watch for.
    Task<> RefreshSelectedSkillPinRenderersAsync(CancellationToken token);

    // The space to which a roll leads. Null before there is a board.
    Piece GetNextGoalPieceData(int64_t rollNumber) const;

    // Only these spaces stay bright. An empty list makes all of them bright.
    void HighlightPieces(List<int64_t> pieceIds);
    // Marks the spaces where the trainee can stop, and makes all spaces bright. An empty list removes the marks.
    void MarkMoveGoals(List<int64_t> pieceIds);
    // The space whose pin was touched; null for anything else. The ray comes from a tap of `InputHandler`.
    Piece PieceAt(const Ray& ray) const;

    // The trainee runs so many pieces, and the camera two ahead of him. Check-points on his way ring. Tells where he
    // has stopped.
    Task<Piece> MoveCurrentPointPinAsync(int64_t rollNumber, CancellationToken token);
    // How long such a run takes. It ignores that long runs are faster.
    float EstimateMoveDurationSeconds(int64_t rollNumber) const;
    Task<> PlayCurrentPointPinHappyAsync(CancellationToken token);
    // Plays the trainee's animation for this kind of event.
    Task<> PlayCurrentPointPinAnimationAsync(common_data::TrainingEventType eventType, CancellationToken token);
    void ResetPinsAnimationTimeScale();
    // Called for each check-point that he passes; the run ends no sooner than what it starts.
    std::function<Task<>(CancellationToken)> onCheckPoint;

    // Whether a character who has come for a talk is still there.
    bool IsEventMainTalkerStillExisting() const { return bool(eventMainTalkerPinRenderer); }
    Task<> PlayEventMainTalkerEnteringAnimationAsync(Character talker, CancellationToken token);
    Task<> PlayEventMainTalkerExitingAnimationAsync(bool withTalkerMoveAnimation, CancellationToken token);

    // A roll, in this order: dice appear over his head, he kicks, they fly ahead and stop at their numbers, they go.
    Task<> PlayShowDiceAnimationAsync(int64_t diceCount, CancellationToken token);
    Task<> PlayCharaShootAnimationAsync(CancellationToken token);
    // Waits from the beginning of the kick until the foot hits the ball.
    Task<> WaitCharaShootTimingAsync(CancellationToken token);
    // `duration` is that of the run.
    Task<> PlayDiceRollOnlyAnimationAsync(List<int64_t> rollNumbers, float duration, CancellationToken token);
    Task<> PlayDiceResultOnlyAnimationAsync(List<int64_t> rollNumbers, CancellationToken token);
    Task<> PlayHideDiceAnimationAsync(CancellationToken token);

    // Whether the player can drag and pinch the map.
    bool IsEnableCameraManualControl() const;
    void SetEnableCameraManualControl(bool value);
    // Moves the camera back to the trainee.
    Task<> ResetManualCameraAsync(CancellationToken token);
    void SetCameraOffset(Vector3 offset);
    // Glides to a piece and stays there for a moment, or back to the trainee.
    Task<> FollowCameraPieceAsync(int64_t pieceId, CancellationToken token);
    Task<> FollowCameraCurrentPointPinAsync(CancellationToken token);
    // Shows the board and lets the sea be heard, or takes its picture away.
    void ActivateCameraOutput();
    void DeactivateCameraOutput();
    // Stops the board's picture while this is held. Used when something covers it.
    ScopedHold PauseBoardCamera() const { return cameraPauses.Take(); }
    // A place at the trainee, in units of the picture from its lower left corner.
    Vector3 GetCurrentPinScreenPosition(Vector3 offset) const;
    // Touches on the picture; `onTap` gives a ray into this world.
    Ref<utilities::CameraOutputSenderInputHandler> InputHandler() const;

    // Halves the brightness of board and background while this is held, for example for a talk.
    ScopedHold DarkenBoardWorld() const { return darkness.Take(); }
    static void VibrateOnBoard(TrainingDiceHapticType type);

private:
    // The renderer of a space that has been on the board at any time; null for others.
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
    // Large numbers are run faster.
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

    Task<bool> harbor;  // moves the harbor's waves and gulls

    // The pieces and pins below their parents share one space, whose origin is where the trainee stood at first.
    Link<SugorokuBoardPieceRenderer> pieceRendererPrefab;
    Link<SugorokuBoardCharacterPinRenderer> characterPinRendererPrefab;
    Link<Transform> routePieceParent;
    Link<Transform> decorationPieceParent;
    Link<Transform> currentPointPinParent;
    Link<Transform> othersPinParent;
    Link<Transform> pinParent;
    Link<Transform> mapVisualParent;
    // A template for each kind of thing that can lie on a space.
    List<Link<SugorokuBoardPinRendererBase>> pinPrefabs;
    float exchangeTime = 0.25f;  // the seconds of each half
    List<Link<SugorokuBoardDiceAnimator>> dice;
    int32_t shownDice = 0;
    std::string mapVisualPrefabKey = "Map_01";
    Link<SugorokuBoardCameraPinRenderer> cameraPointPinRenderer;
    Link<SugorokuBoardWorldCameraController> cameraController;

    VfxSpeed vfxSpeed;
    Map latestMapData;
    common_data::SugorokuBoardHandUpgradeData latestUpgrades;
    std::unordered_set<int64_t> rareDice;  // the ids of their spaces
    // The pins of each kind. Those that aren't needed are inactive.
    List<List<Link<SugorokuBoardPinRendererBase>>> pins;
    Link<SugorokuBoardWorldMapVisual> mapVisual;
    Vector2Int origin;
    // The pieces by the column and row of their space.
    std::map<std::pair<int32_t, int32_t>, Link<SugorokuBoardPieceRenderer>> pieceRenderers;
    Link<SugorokuBoardCharacterPinRenderer> currentPointPinRenderer;
    Link<SugorokuBoardCharacterPinRenderer> eventMainTalkerPinRenderer;
    ScopedHold talkDarkness;
    // The number of spaces that the trainee has moved since the latest map. The next map includes them.
    int64_t rolledInThisTurn = 0;
};

}  // namespace engine_core::pages
