#include "engine_core/pages/training_events/training_event_adv_page_manager.h"

#include "engine_core/common_data/characters/card_master_wrap_data.h"
#include "engine_core/common_data/characters/combat_power.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/training/training_event_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/common_ui/training/training_pace.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/events.h"
#include "engine_core/master_data/training/scenarios.h"
#include "engine_core/navigation/places.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/pages/training/training_header_ui.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "engine_core/pages/training/training_section_goal_ui.h"
#include "engine_core/pages/training_board/sugoroku_board_world_manager.h"
#include "engine_core/pages/training_board/sugoroku_board_world_ui_manager.h"
#include "engine_core/pages/training_events/training_battle_triggered_ui.h"
#include "engine_core/save_data/local_save_manager.h"

namespace engine_core::pages {

using adv::TessaroAdvManager;
using adv::TessaroAdvOptions;
using adv::TessaroAudienceData;
using common_data::TrainingEventAdvData;
using common_data::TrainingProgressData;

COMPONENT(TrainingEventAdvPageManager)
COMPONENT(TrainingEventAdvTopPage)
COMPONENT(TrainingEventAdvPrePerformancePage, trainingBattleTriggeredUI)
COMPONENT(TrainingEventAdvAdviceCharacterPage)
COMPONENT(TrainingEventAdvOrnStandardPage)
COMPONENT(TrainingEventAdvCinematicCropPage)
COMPONENT(TrainingSectionGoalPage)

namespace {

// The data for a question to the fans: how much each choice would add to the trainee's combat power.
Ref<TessaroAudienceData> MakeAudience(const TrainingProgressData& progress) {
    using Action = common_data::TrainingSubActionData::ActionType;
    const TrainingEventAdvData& event = *progress.eventData.currentEventAdvData;
    if (!event.ExistsAdvChoice()) return {};
    auto rule = Tables().TrainingScenarioSubActionMaster().FindFirst([&](const auto& row) {
        return row.mTrainingScenarioId == progress.subActionData.scenarioId &&
               row.actionType == static_cast<int64_t>(Action::Choices);
    });
    common_data::CharacterStatus status = progress.trainingDeckData.trainee->CharacterData()->Status();
    auto powerWith = [&](const common_data::CharacterStatus& gain) {
        return common_data::CharacterCombatPowerCalculator::CalcStatusCombatPower(status + gain).power;
    };
    auto audience = New<TessaroAudienceData>();
    for (const auto& [choiceId, rewardId] : event.advChoiceRewardIdTable) {
        auto reward = Tables().TrainingEventRewardMaster().FindData(rewardId);
        int64_t gain = reward ? powerWith(common_data::CharacterStatus::Of(*reward)) - powerWith({}) : 0;
        audience->choices.Add({choiceId, gain});
    }
    int64_t eventId = progress.eventData.trainingEventMId;
    audience->count = progress.subActionData.count;
    audience->maxCount = rule ? rule->maxCount : 0;
    audience->isDisplayed = progress.subActionData.stackValueList.Contains(eventId);
    audience->ask = [pending = progress.pendingUId, eventId](CancellationToken token) {
        return [](int64_t pending, int64_t eventId, CancellationToken token) static -> Task<int64_t> {
            networking::TrainingSaveSubAPIPost post;
            post.uTrainingPendingId = pending;
            post.actionType = static_cast<int64_t>(Action::Choices);
            post.stackValue = eventId;
            co_return (co_await networking::TrainingSaveSubAPI::ConnectAsync(post, token)).count;
        }(pending, eventId, std::move(token));
    };
    return audience;
}

}  // namespace

// The chain ----------------------------------------------------------------------------------------

// A supporter's advice comes first in a training, before the board is visible.
Task<PageResult> TrainingEventAdvPageManager::OnPreOpen() {
    if (Arguments().isAdvice) boardCover = TrainingRootPageManager::Instance()->CoverBoardWorld();
    return TrainingChildPageManagerBase::OnPreOpen();
}

bool TrainingEventAdvPageManager::ShouldOpenPage(TrainingEventAdvPageType page) const {
    const TrainingPageArgs& arguments = Arguments();
    const auto& event = arguments.progress->eventData;
    bool hasStory = !arguments.isAdvice && event.currentEventAdvData;
    switch (page) {
        using enum TrainingEventAdvPageType;
        case TrainingEventAdvTop: return true;
        case TrainingEventAdvPrePerformance:
            return !arguments.isAdvice && (TrainingEventAdvPrePerformancePage::NeedsTurnCount(*arguments.progress) ||
                                           TrainingEventAdvPrePerformancePage::FindChallenger(*arguments.progress));
        case TrainingEventAdvAdviceCharacter:
            return arguments.isAdvice && event.currentAdviceCharacterData &&
                   save_data::LocalSaveManager::SaveData().TrainingSaveData.IsAdviceCharacterOn();
        case TrainingEventAdvOrnStandard: return hasStory && !event.currentEventAdvData->isCinematicAdv;
        case TrainingEventAdvCinematicCrop: return hasStory && event.currentEventAdvData->isCinematicAdv;
    }
    return false;
}

Task<> TrainingEventAdvPageManager::EndThisPageAsync(CancellationToken) {
    auto root = TrainingRootPageManager::Instance();
    int64_t choice = std::exchange(choiceId, TessaroAdvManager::NoChoice);
    boardCover.Release();
    return Arguments().isAdvice ? root->EndEventAdviceCharacterAdvAsync() : root->EndEventAdvAsync(choice);
}

Task<> TrainingEventAdvTopPage::PlayMusicAsync(CancellationToken) {
    PlaySectionMusic();
    co_return;
}

Task<PageResult> TrainingEventAdvTopPage::OnAfterFadeIn() {
    PageResult result = co_await TrainingTipPageBase::OnAfterFadeIn();
    if (result != PageResult::Success) co_return result;
    if (SugorokuBoardWorldUIManager::ExistsInstance()) {
        Ref<SugorokuBoardWorldUIManager> board = SugorokuBoardWorldUIManager::Instance();
        board->CloseTrainingCardHeader(false);
        Detach(board->CloseTrainingBottomLayoutUI(DestroyToken()));
    }
    Detach(Chain()->EndCurrentChildPageAsync());
    co_return result;
}

// Before a story -----------------------------------------------------------------------------------

bool TrainingEventAdvPrePerformancePage::NeedsTurnCount(const TrainingProgressData& progress) {
    const auto& story = progress.eventData.currentEventAdvData;
    const auto& section = progress.turnData.currentSectionData;
    return story && story->mainTalkCharacter && section && section->IsNoTurnAfterWithoutAllExtra();
}

Ref<common_data::FormationCharacterData> TrainingEventAdvPrePerformancePage::FindChallenger(
    const TrainingProgressData& progress) {
    bool isBattle = progress.eventData.currentEventType == common_data::TrainingEventType::Battle;
    if (!isBattle || !progress.battleData) return {};
    const auto& slots = progress.battleData->rightTeam.Slots();
    int32_t captain = progress.battleData->rightTeam.CaptainIndex();
    if (slots.IsEmpty()) return {};
    return slots[std::clamp(captain, 0, slots.Count() - 1)].character;
}

Task<> TrainingEventAdvPrePerformancePage::UpdateHeaderUIOnPreOpenAsync(CancellationToken token) {
    const auto& progress = Arguments().progress;
    if (!NeedsTurnCount(*progress)) co_return;
    co_await SugorokuBoardWorldUIManager::Instance()->trainingHeaderUI->SetTurnAsync(progress, std::move(token));
}

Task<> TrainingEventAdvPrePerformancePage::TellAsync(CancellationToken token) {
    const TrainingProgressData& progress = *Arguments().progress;
    if (NeedsTurnCount(progress)) {
        Ref<TrainingHeaderUI> header = SugorokuBoardWorldUIManager::Instance()->trainingHeaderUI;
        co_await header->OpenAsync(token);
        co_await header->HideAsync(token);
    }
    auto challenger = FindChallenger(progress);
    if (!challenger) co_return;
    common_ui::TrainingPace pace = RootPageManager()->Pace();
    co_await trainingBattleTriggeredUI->OpenFirstPhaseAsync(challenger, progress.eventData.currentBattleType, pace,
                                                            token);
    co_await ReachPlace("ChallengerCame", token);
    co_await trainingBattleTriggeredUI->OpenSecondPhaseAndWaitCloseAsync(pace, token);
}

// Stories ------------------------------------------------------------------------------------------

Task<> TrainingStoryPageBase::UpdateHeaderUIOnPreOpenAsync(CancellationToken token) {
    if (auto event = Event()) {
        co_await SugorokuBoardWorldUIManager::Instance()->trainingHeaderUI->SetEventAsync(*event, std::move(token));
    }
}
Task<> TrainingStoryPageBase::UpdateHeaderUIOnAfterFadeInAsync(CancellationToken token) {
    if (Event()) co_await SugorokuBoardWorldUIManager::Instance()->trainingHeaderUI->OpenAsync(std::move(token));
}

TessaroAdvOptions TrainingStoryPageBase::StoryOptions() const {
    return {.traineeMCharaId = Arguments().progress->trainingDeckData.trainee->CharacterMId()};
}

Task<> TrainingStoryPageBase::TellAsync(CancellationToken token) {
    Ref<TessaroAdvManager> story = co_await TessaroAdvManager::InSceneAsync(token);
    bool isInTutorial = common_data::IsInTutorial();
    ScopedHold footer = isInTutorial ? ScopedHold() : story->ShowFooter();
    OnChosen(co_await story->PlayAsync(StoryName(), StoryOptions(), token));
}

Task<> TrainingStoryPageBase::GoOnAsync() {
    HideEvent();
    return TrainingTellingPageBase::GoOnAsync();
}

void TrainingStoryPageBase::HideEvent() {
    if (Event()) Detach(SugorokuBoardWorldUIManager::Instance()->trainingHeaderUI->HideAsync(DestroyToken()));
}

Task<PageResult> TrainingEventAdvAdviceCharacterPage::OnAfterFadeIn() {
    Cast<TrainingEventAdvPageManager>(Manager())->boardCover.Release();
    return TrainingStoryPageBase::OnAfterFadeIn();
}
std::string TrainingEventAdvAdviceCharacterPage::StoryName() const {
    return Arguments().progress->eventData.currentAdviceCharacterData->advDataFileName;
}
TessaroAdvOptions TrainingEventAdvAdviceCharacterPage::StoryOptions() const {
    const auto& advice = *Arguments().progress->eventData.currentAdviceCharacterData;
    return {.replacedCharacterMId = advice.characterMId, .voiceCueOverride = advice.voiceCueName};
}

Optional<TrainingEventAdvData> TrainingEventAdvOrnStandardPage::Event() const {
    return Arguments().progress->eventData.currentEventAdvData;
}
TessaroAdvOptions TrainingEventAdvOrnStandardPage::StoryOptions() const {
    const TrainingProgressData& progress = *Arguments().progress;
    TessaroAdvOptions options = TrainingStoryPageBase::StoryOptions();
    options.relayData.advChoiceIdList = progress.eventData.currentEventAdvData->advChoiceIdList;
    options.relayData.audience = MakeAudience(progress);
    options.wantFadeOutOnEnd = true;
    return options;
}
void TrainingEventAdvOrnStandardPage::OnChosen(int64_t choiceId) {
    bool wasAsked = Arguments().progress->eventData.currentEventAdvData->ExistsAdvChoice();
    Cast<TrainingEventAdvPageManager>(Manager())->choiceId = wasAsked ? choiceId : TessaroAdvManager::NoChoice;
}

Task<PageResult> TrainingEventAdvCinematicCropPage::OnPreOpen() {
    Ref<SugorokuBoardWorldManager> board = SugorokuBoardWorldManager::Instance();
    auto talker = Event()->mainTalkCharacter;
    const auto& trainee = *Arguments().progress->trainingDeckData.trainee;
    // Another form of the trainee is himself, and doesn't come to meet him.
    if (talker && talker->ParentMId() != trainee.CharacterData()->ParentMId()) {
        co_await board->PlayEventMainTalkerEnteringAnimationAsync(talker, DestroyToken());
    }
    darkness = board->DarkenBoardWorld();
    co_return co_await TrainingEventAdvOrnStandardPage::OnPreOpen();
}
TessaroAdvOptions TrainingEventAdvCinematicCropPage::StoryOptions() const {
    TessaroAdvOptions options = TrainingEventAdvOrnStandardPage::StoryOptions();
    options.wantFadeOutOnEnd = false;
    return options;
}
Task<> TrainingEventAdvCinematicCropPage::GoOnAsync() {
    darkness.Release();
    return TrainingEventAdvOrnStandardPage::GoOnAsync();
}

// The goal -----------------------------------------------------------------------------------------

Task<> TrainingSectionGoalPage::PlayMusicAsync(CancellationToken) {
    PlaySectionMusic();
    co_return;
}
Optional<TrainingEventAdvData> TrainingSectionGoalPage::Event() const {
    return TrainingEventAdvData::OfSectionGoal(Texts().Training().TrainingGoal(),
                                               Arguments().progress->trainingDeckData.trainee->CharacterMId());
}
TessaroAdvOptions TrainingSectionGoalPage::StoryOptions() const {
    TessaroAdvOptions options = TrainingStoryPageBase::StoryOptions();
    const auto& section = Arguments().progress->turnData.currentSectionData;
    if (!section) return options;
    options.relayData.openSectionGoal = [section = *section](CancellationToken token) {
        return SugorokuBoardWorldUIManager::Instance()->trainingSectionGoalUI->OpenAndWaitCloseAsync(section,
                                                                                                     std::move(token));
    };
    return options;
}
Task<> TrainingSectionGoalPage::GoOnAsync() {
    HideEvent();
    return RootPageManager()->EndSectionGoalPageAsync();
}

}  // namespace engine_core::pages
