#pragma once

#include "engine_core/common_ui/taps.h"
#include "engine_core/in_games/battle/battle_input.h"
#include "engine_core/pages/root_page_manager_base.h"
#include "engine_core/pages/training/training_next_page.h"

namespace engine_core::adv {
class TessaroAdvManager;
}
namespace engine_core::common_data {
class TrainingActionLogData;
class TrainingProgressData;
struct TrainingBoardRewardData;
struct UserTrainingDiceData;
}  // namespace engine_core::common_data
namespace engine_core::common_ui {
class TrainingAutoPlay;
class TrainingCharacterStatusUI;
struct TrainingPace;
}  // namespace engine_core::common_ui
namespace engine_core::networking {
struct TrainingStartAPIPost;
}
namespace engine_core::scenes {
class TrainingSceneArgs;
}
namespace engine_core::sounds {
enum class SystemVoiceType : int32_t;
}

namespace engine_core::pages {

// The pages of a training run. Whatever the player does goes to the server through it; each reply becomes the latest
// progress, and that says which page comes next.
//
// A page that has ended calls the function named after it, once, and touches nothing afterward: the next page shows by
// then. A page that nobody has built yet counts as ended, so that each run can be played to its end.
class TrainingRootPageManager : public RootPageManagerBase<TrainingRootPageManager, TrainingPageType>,
                                public common_ui::TapTarget {
public:
    // The statuses of who is being trained. They stay while the pages change.
    Link<common_ui::TrainingCharacterStatusUI> trainingCharacterStatusUI;
    // This lies over the board.
    Link<SceneObject> boardWorldBlinker;
    // A story that the player has never read waits for him where he would miss it: in the fast gears.
    bool isNeverSeenEventAutoCancel = true;

    TrainingRootPageManager();
    ~TrainingRootPageManager() override;

    // Opens the first page when the scene begins.
    Task<> OpenFirstPageAsync(Ref<scenes::TrainingSceneArgs> start, CancellationToken token);

    const Ref<common_data::TrainingProgressData>& LatestProgressData() const { return progress; }
    common_ui::TrainingPace Pace() const;
    common_ui::TrainingAutoPlay& AutoPlay() const { return *autoPlay; }

    // The player's actions. If a roll fails, nothing changes.

    // Opens nothing: the page goes on with the latest progress.
    Task<> RequestRollDiceAsync(common_data::UserTrainingDiceData dice);
    // The places of the card that goes and of the one that is taken; -1 and -1 keep the hand. Shows what else the place
    // gives, opens the next page, and ends when that is there.
    Task<> RequestCardSwapAsync(int32_t handPlace, int32_t boardPlace);
    // Into the match that waits.
    Task<> RequestStartBattleAsync(bool isSkipBattle);

    // Pages that have ended.

    Task<> EndEventAdviceCharacterAdvAsync();
    // `choiceId` is the player's choice at the end of the story; -1 without one.
    Task<> EndEventAdvAsync(int64_t choiceId);
    // The last spurt is shown until the server has said how it ended: `closeLastSpurt` runs then.
    Task<> EndEventResultPageAsync(std::function<Task<>(CancellationToken)> closeLastSpurt = {});
    Task<> EndSectionResultPageAsync();
    Task<> EndSectionGoalPageAsync();
    Task<> EndTrainingPageAsync();

    // Updates the parts that all pages share.

    // The latest progress' statuses, strength and condition.
    void SetTraineeStatus() const;

    // Covers the board while this is held.
    [[nodiscard]] ScopedHold CoverBoardWorld() const { return boardCovers.Take(); }

    Task<> OpenMenuModalAsync(CancellationToken token);
    // Offers a new training with the same deck, when this one has ended.
    Task<> OpenTryAgainModalAsync(CancellationToken token);
    // Whether he may leave the run now.
    bool CheckCanExitTraining() const;

protected:
    std::string GetPagePrefabAddress(TrainingPageType pageType) const override;
    void OnUpdate() override;

private:
    // These functions send one request each.
    using Reply = Task<Ref<common_data::TrainingProgressData>>;
    Reply SendRollDiceAsync(common_data::UserTrainingDiceData dice, CancellationToken token);
    Reply SendCardSwapAsync(int64_t goalPieceId, int32_t handPlace, int32_t boardPlace, CancellationToken token);
    Reply SendEndTalkAsync(int64_t choiceId, CancellationToken token);
    Reply SendLastSpurtAsync(CancellationToken token);
    Task<in_games::BattleInput> SendStartBattleAsync(CancellationToken token);

    Task<> PrepareAsync(CancellationToken token);
    Task<> PrepareBoardAsync(CancellationToken token);

    Task<> OpenNextPageAsync(Optional<TrainingPageType> ended);
    Task<> OpenAsync(TrainingNextPage next);
    Task<> StartAgainAsync(networking::TrainingStartAPIPost post);
    // False for a second touch: a page ends once.
    bool TakeEnd();

    // Shows the rewards of the place where he stands, one after the other.
    Task<> ShowRewardsAsync(CancellationToken token);
    Task<> ShowRewardsAsync(List<common_data::TrainingBoardRewardData> rewards, CancellationToken token);

    // The trainee's.
    void PlayVoice(sounds::SystemVoiceType line) const;

    void TakeOver(Ref<common_data::TrainingProgressData> reply, Ref<common_data::TrainingActionLogData> before);
    // Use this for requests after whose failure no page can go on: it leads home, where the training is offered again.
    template <class T>
    Task<T> OrHome(Task<T> request);

    Ref<common_data::TrainingProgressData> progress;
    // The player's action that led to it.
    Ref<common_data::TrainingActionLogData> previousActionLog;
    bool isPageEnding = false;
    bool isNewRun = false;  // true until the first hand is dealt
    Ref<common_ui::TrainingAutoPlay> autoPlay;
    Link<adv::TessaroAdvManager> story;
    Holds boardCovers{[this](bool isCovered) {
        if (boardWorldBlinker) boardWorldBlinker->SetActive(isCovered);
    }};
    ScopedHold coveredBoard;  // covers the board while a story plays elsewhere
};

}  // namespace engine_core::pages
