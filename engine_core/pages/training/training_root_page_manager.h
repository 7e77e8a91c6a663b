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

// The pages of a training. All actions of the player are sent to the server by this class. Each reply becomes the
// latest progress, which decides the next page.
//
// When a page has ended, it calls the function with its name, once, and does nothing after that, because the next page
// is already open. Pages that don't exist yet are skipped, so that every training can be played to its end.
class TrainingRootPageManager : public RootPageManagerBase<TrainingRootPageManager, TrainingPageType>,
                                public common_ui::TapTarget {
public:
    // The panel with the trainee's statuses. It stays visible while the pages change.
    Link<common_ui::TrainingCharacterStatusUI> trainingCharacterStatusUI;
    // Covers the board.
    Link<SceneObject> boardWorldBlinker;
    // Whether the automatic play stops at stories that the player hasn't read yet. At high speeds he would miss them.
    bool isNeverSeenEventAutoCancel = true;

    TrainingRootPageManager();
    ~TrainingRootPageManager() override;

    // Opens the first page when the scene begins.
    Task<> OpenFirstPageAsync(Ref<scenes::TrainingSceneArgs> start, CancellationToken token);

    const Ref<common_data::TrainingProgressData>& LatestProgressData() const { return progress; }
    common_ui::TrainingPace Pace() const;
    common_ui::TrainingAutoPlay& AutoPlay() const { return *autoPlay; }

    // The player's actions. If a roll fails, nothing has changed.

    // Doesn't open a page: the present one continues with the latest progress.
    Task<> RequestRollDiceAsync(common_data::UserTrainingDiceData dice);
    // Exchanges cards. The arguments are the place of the card that is given up and that of the new one, or -1 for both
    // if the hand stays as it is. Then this shows the other rewards of the space and opens the next page. Returns when
    // that is open.
    Task<> RequestCardSwapAsync(int32_t handPlace, int32_t boardPlace);
    // Leads into the match that is waiting.
    Task<> RequestStartBattleAsync(bool isSkipBattle);

    // Each page calls its function when it has ended.

    Task<> EndEventAdviceCharacterAdvAsync();
    // `choiceId` is the player's choice at the end of the story; -1 if there was none.
    Task<> EndEventAdvAsync(int64_t choiceId);
    // The last spurt stays visible until the server has sent its result. Then `closeLastSpurt` is called.
    Task<> EndEventResultPageAsync(std::function<Task<>(CancellationToken)> closeLastSpurt = {});
    Task<> EndSectionResultPageAsync();
    Task<> EndSectionGoalPageAsync();
    Task<> EndTrainingPageAsync();

    // Waits until the player has closed all windows. He would miss what happens behind them.
    static Task<> WaitForWindowsAsync(CancellationToken token);

    // Updates the parts that all pages share.

    // Shows the statuses, the strength and the condition of the latest progress.
    void SetTraineeStatus() const;

    // Covers the board as long as the result is held.
    [[nodiscard]] ScopedHold CoverBoardWorld() const { return boardCovers.Take(); }

    Task<> OpenMenuModalAsync(CancellationToken token);
    // Offers to repeat the training with the same deck. Call it when this one has ended.
    Task<> OpenTryAgainModalAsync(CancellationToken token);
    // Whether the player may leave the training now.
    bool CheckCanExitTraining() const;

protected:
    std::string GetPagePrefabAddress(TrainingPageType pageType) const override;
    void OnUpdate() override;

private:
    // These functions send one request each.
    using Reply = Task<Ref<common_data::TrainingProgressData>>;
    Reply SendRollDiceAsync(common_data::UserTrainingDiceData dice, CancellationToken token);
    Task<in_games::BattleInput> SendStartBattleAsync(CancellationToken token);

    Task<> PrepareAsync(CancellationToken token);
    Task<> PrepareBoardAsync(CancellationToken token);

    Task<> OpenNextPageAsync(Optional<TrainingPageType> ended);
    Task<> OpenAsync(TrainingNextPage next);
    Task<> StartAgainAsync(networking::TrainingStartAPIPost post);
    // Marks the present page as ended. False if that has already happened.
    bool TakeEnd();

    // Shows the rewards of the trainee's space, one after the other.
    Task<> ShowRewardsAsync(CancellationToken token);
    Task<> ShowRewardsAsync(List<common_data::TrainingBoardRewardData> rewards, CancellationToken token);

    // Plays a line of the trainee.
    void PlayVoice(sounds::SystemVoiceType line) const;

    void TakeOver(Ref<common_data::TrainingProgressData> reply, Ref<common_data::TrainingActionLogData> before);
    // Use this for requests after which no page can continue if they fail. In that case it leads home, where the
    // training can be continued.
    template <class T>
    Task<T> OrHome(Task<T> request);

    Ref<common_data::TrainingProgressData> progress;
    // The player's action that has led to the latest progress.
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
