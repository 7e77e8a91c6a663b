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

// How the phone answers what happens on the board.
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
    // After each reply. Where something else lies than before, covers fall over it, and the new things appear from
    // under them.
    Task<> UpdateMapDataAsync(Map map, common_data::SugorokuBoardHandUpgradeData upgrades, CancellationToken token);
    // After the player has chosen other skills that he wants.
    Task<> RefreshSelectedSkillPinRenderersAsync(CancellationToken token);

    // Where a roll leads. None before there is a board.
    Piece GetNextGoalPieceData(int64_t rollNumber) const;

    // Only these places stay lit; none lights up all.
    void HighlightPieces(List<int64_t> pieceIds);
    // Markers where he will stop, and light for all; none takes the markers away.
    void MarkMoveGoals(List<int64_t> pieceIds);
    // The piece whose pin a touch hits, of `InputHandler`'s taps; none for anything else.
    Piece PieceAt(const Ray& ray) const;

    // The trainee runs so many pieces, and the camera two ahead of him. Check-points on his way ring. Tells where he
    // has stopped.
    Task<Piece> MoveCurrentPointPinAsync(int64_t rollNumber, CancellationToken token);
    // How long that takes, without regard to the haste of large numbers.
    float EstimateMoveDurationSeconds(int64_t rollNumber) const;
    Task<> PlayCurrentPointPinHappyAsync(CancellationToken token);
    // As suits what has happened.
    Task<> PlayCurrentPointPinAnimationAsync(common_data::TrainingEventType eventType, CancellationToken token);
    void ResetPinsAnimationTimeScale();
    // Called for each check-point that he passes; the run ends no sooner than what it starts.
    std::function<Task<>(CancellationToken)> onCheckPoint;

    // Somebody who comes for a talk and goes again.
    bool IsEventMainTalkerStillExisting() const { return bool(eventMainTalkerPinRenderer); }
    Task<> PlayEventMainTalkerEnteringAnimationAsync(Character talker, CancellationToken token);
    Task<> PlayEventMainTalkerExitingAnimationAsync(bool withTalkerMoveAnimation, CancellationToken token);

    // A roll, in this order: dice appear over his head, he kicks, they fly ahead and stop at their numbers, they go.
    Task<> PlayShowDiceAnimationAsync(int64_t diceCount, CancellationToken token);
    Task<> PlayCharaShootAnimationAsync(CancellationToken token);
    // From the beginning of the kick until the foot hits.
    Task<> WaitCharaShootTimingAsync(CancellationToken token);
    // `duration` is that of the run.
    Task<> PlayDiceRollOnlyAnimationAsync(List<int64_t> rollNumbers, float duration, CancellationToken token);
    Task<> PlayDiceResultOnlyAnimationAsync(List<int64_t> rollNumbers, CancellationToken token);
    Task<> PlayHideDiceAnimationAsync(CancellationToken token);

    // Whether the player can drag and pinch the map.
    bool IsEnableCameraManualControl() const;
    void SetEnableCameraManualControl(bool value);
    // Back to the trainee.
    Task<> ResetManualCameraAsync(CancellationToken token);
    void SetCameraOffset(Vector3 offset);
    // Glides to a piece and stays there for a moment, or back to the trainee.
    Task<> FollowCameraPieceAsync(int64_t pieceId, CancellationToken token);
    Task<> FollowCameraCurrentPointPinAsync(CancellationToken token);
    // Shows the board and lets the sea be heard, or takes its picture away.
    void ActivateCameraOutput();
    void DeactivateCameraOutput();
    // While it is held the picture stands still: for what covers it.
    ScopedHold PauseBoardCamera() const { return cameraPauses.Take(); }
    // A place at the trainee, in units of the picture from its lower left corner.
    Vector3 GetCurrentPinScreenPosition(Vector3 offset) const;
    // Touches on the picture; `onTap` gives a ray into this world.
    Ref<utilities::CameraOutputSenderInputHandler> InputHandler() const;

    // While it is held, board and background are half as bright, as for a talk.
    ScopedHold DarkenBoardWorld() const { return darkness.Take(); }
    static void VibrateOnBoard(TrainingDiceHapticType type);

private:
    // Of a piece that has been on the board at any time; none for others.
    Ref<SugorokuBoardPieceRenderer> FindRenderer(const Piece& piece) const;
    Ref<SugorokuBoardPieceRenderer> FindRenderer(int64_t pieceId) const;
    List<Vector3> PlacesOf(const List<Piece>& pieces) const;
    Task<> AddMissingPiecesAsync(CancellationToken token);
    Task<> ShowTownAsync(List<Character> supporters, CancellationToken token);
    void PlaceTrainee();
    void ShowMarks(List<int64_t> goals, List<int64_t> lit);
    Task<> DimAsync(float target, CancellationToken token);

    // Of all kinds, or of one.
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

    // Of all pieces but the lit ones.
    float brightness = 1;
    List<int64_t> litPieces;
    RenewableSource dimming;

    Task<bool> harbor;  // its waves and gulls

    // The pieces and pins below their parents share one space, whose origin is where the trainee stood at first.
    Link<SugorokuBoardPieceRenderer> pieceRendererPrefab;
    Link<SugorokuBoardCharacterPinRenderer> characterPinRendererPrefab;
    Link<Transform> routePieceParent;
    Link<Transform> decorationPieceParent;
    Link<Transform> currentPointPinParent;
    Link<Transform> othersPinParent;
    Link<Transform> pinParent;
    Link<Transform> mapVisualParent;
    // One for each kind of thing that can lie on a piece.
    List<Link<SugorokuBoardPinRendererBase>> pinPrefabs;
    float exchangeTime = 0.25f;  // of each half
    List<Link<SugorokuBoardDiceAnimator>> dice;
    int32_t shownDice = 0;
    std::string mapVisualPrefabKey = "Map_01";
    Link<SugorokuBoardCameraPinRenderer> cameraPointPinRenderer;
    Link<SugorokuBoardWorldCameraController> cameraController;

    VfxSpeed vfxSpeed;
    Map latestMapData;
    common_data::SugorokuBoardHandUpgradeData latestUpgrades;
    std::unordered_set<int64_t> rareDice;  // by piece
    // For each kind; those that aren't needed are switched off.
    List<List<Link<SugorokuBoardPinRendererBase>>> pins;
    Link<SugorokuBoardWorldMapVisual> mapVisual;
    Vector2Int origin;
    std::map<std::pair<int32_t, int32_t>, Link<SugorokuBoardPieceRenderer>> pieceRenderers;  // by column and row
    Link<SugorokuBoardCharacterPinRenderer> currentPointPinRenderer;
    Link<SugorokuBoardCharacterPinRenderer> eventMainTalkerPinRenderer;
    ScopedHold talkDarkness;
    // Until the next map says so he stands as many pieces further on than the latest one tells.
    int64_t rolledInThisTurn = 0;
};

}  // namespace engine_core::pages
