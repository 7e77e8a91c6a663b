#include "engine_core/pages/training_preparation/training_deck_pages.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/training_deck_locks.h"
#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/skills/training_deck_skill_windows.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "framework/api/try_request.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::UserTrainingDeckData;
using Kind = TrainingDeckPlace::Kind;

COMPONENT(TrainingDeckPageBase, decks, nextButton, incompleteText, skillsButton)
COMPONENT(MainDeckSelectionDeckPage, cardHandsButton, rewardSkillsButton)
COMPONENT(BoosterDeckSelectionDeckPage)

namespace {

TrainingPreparationPageType PageFor(Kind kind) {
    using enum TrainingPreparationPageType;
    switch (kind) {
        case Kind::Trainee: return TrainingPreparationSelectionTrainingCharacter;
        case Kind::Character: return MainDeckSelectionSupportCharacter;
        case Kind::SceneCard: return MainDeckSelectionSupportSceneCard;
        case Kind::Friend: return MainDeckSelectionSupportFriendCharacter;
        case Kind::Equipment: return BoosterDeckSelectionSupportAssistEquipment;
    }
    return {};
}

}  // namespace

// Both ---------------------------------------------------------------------------------------------

Task<PageResult> TrainingDeckPageBase::OnPreOpen() {
    // Saves changes from an earlier visit that ended on another page.
    for (const auto& deck : Decks()) {
        bool isLeft = TransitionType() == PageTransitionType::OpenPage && deck->IsChanged();
        if (isLeft && CanBeSaved(*deck)) co_await Save(deck, false, DestroyToken());
    }
    wasRefused = false;
    ShowDecks();
    // When the player turns to another deck, the old one is saved. This continues even if he leaves the page at once.
    // He may turn on meanwhile, so the page that shows then counts.
    decks->OnChangePage().SubscribeTask(
        RxToken(), WhileRunning::Queue,
        [this](std::pair<int32_t, int32_t>, CancellationToken) { return TurnTo(decks->GetPage(), DestroyToken()); });
    decks->ForEachView(RxToken(), [this](TrainingDeckEditScrollItem& view) {
        view.OnDeckChanged().Subscribe(RxToken(), [this](Unit) { ShowWhetherComplete(); });
        OnTap(view.deckUI, [this](TrainingDeckPlace place, CancellationToken token) { return Choose(place, token); });
    });
    OnTap(nextButton, [this](CancellationToken token) { return GoOn(token); });
    OnTap(skillsButton, [this](CancellationToken token) {
        return Open<OwnedTrainingSkillListInDeckModal>({Manager()->Deck(), Manager()->scenario->MId()}, token);
    });
    co_return PageResult::Success;
}

Task<bool> TrainingDeckPageBase::Save(Ref<Deck> deck, bool isSelected, CancellationToken token) {
    return TryRequest(common_data::SaveTrainingDeck(deck, isSelected, token), token);
}

void TrainingDeckPageBase::ShowDecks() {
    auto drafts = List<Ref<TrainingDeckDraft>>::Empty();
    for (const auto& deck : Decks()) {
        drafts.Add(New<TrainingDeckDraft>(deck, Manager()->trainee, Manager()->BoostedCards()));
    }
    int32_t chosen = Decks().IndexOf(Chosen());
    decks->SetItemDataList(drafts, drafts[chosen]);
    decks->SetPage(chosen, false);
    ShowWhetherComplete();
}

void TrainingDeckPageBase::ShowWhetherComplete() {
    nextButton->SetInteractable(CanGoOn());
    if (!incompleteText) return;
    incompleteText->Owner().SetActive(!CanGoOn());
    common_data::TrainingDeckData deck = Manager()->Deck();
    bool hasGap = deck.mainDeck.HasEmptyCharacterSlot() || deck.friendDeck.HasEmptyCharacterSlot();
    incompleteText->SetText(hasGap ? Texts().ModalTitleAndMessage().DeckIncompleteBody()
                                   : Texts().CommonMessage().DeckSelectionRestrictionSameCharacter());
}

Task<> TrainingDeckPageBase::TurnTo(int32_t page, CancellationToken token) {
    if (page < 0 || page >= Decks().Count() || Decks()[page] == Chosen()) co_return;
    Ref<Deck> left = Chosen();
    if (HasChanges()) {
        if (!co_await AskToDiscard(token)) co_return decks->SetPage(Decks().IndexOf(left), true);
        left->RollBack();
        decks->RefreshItemView();
    }
    Chosen() = Decks()[page];
    ShowWhetherComplete();
    if (left->IsChanged()) co_await Save(left, false, token);
}

Task<> TrainingDeckPageBase::Choose(TrainingDeckPlace place, CancellationToken token) {
    if (place.kind == Kind::Trainee) co_return co_await PrevPageAsync(token);
    Optional<common_data::TrainingDeckPlaceLock> lock;
    if (place.kind == Kind::SceneCard) lock = common_data::FindSceneCardPlaceLock(place.index);
    if (place.kind == Kind::Equipment) lock = common_data::FindEquipmentPlaceLock(place.index, Manager()->trainee);
    if (lock) {
        const auto& texts = Texts().ModalTitleAndMessage();
        co_return co_await Tell({.title = texts.ContentUnlockGuideTitle(), .content = lock->detail}, token);
    }
    ScopedHold choice = choices.Take();
    co_await Manager()->OpenPageAsync(To(PageFor(place.kind), place), token);
}

Task<PageResult> TrainingDeckPageBase::OnPreClose() {
    if (choices.AreAny() || !Chosen()->IsChanged()) co_return PageResult::Success;
    if (!CanBeSaved(*Chosen())) {
        Chosen()->RollBack();
        co_return PageResult::Success;
    }
    // If the server refuses the deck, the player stays on this page. If it refuses again, he can leave.
    bool isSaved = co_await Save(Chosen(), true, DestroyToken());
    bool mayLeave =
        isSaved || apps::AppManager::Instance()->IsProcessingReturnToTitle() || std::exchange(wasRefused, true);
    co_return mayLeave ? PageResult::Success : PageResult::Cancel;
}

// People -------------------------------------------------------------------------------------------

Task<PageResult> MainDeckSelectionDeckPage::OnPreOpen() {
    OnTap(cardHandsButton, [this](CancellationToken token) {
        return Open<TrainingCardHandsModal>({.characters = Manager()->Deck().HandCharacterMIds()}, token);
    });
    OnTap(rewardSkillsButton, [this](CancellationToken token) {
        return Open<TrainingRewardBattleSkillsModal>({Manager()->Deck()}, token);
    });
    return TrainingDeckPageBase::OnPreOpen();
}

const List<Ref<UserTrainingDeckData>>& MainDeckSelectionDeckPage::Decks() const {
    return User().TrainingSupportMainDeckEquipmentData().Decks();
}

bool MainDeckSelectionDeckPage::CanBeSaved(const Deck& deck) const {
    return deck.deck.CanHelp(*Manager()->trainee);
}

bool MainDeckSelectionDeckPage::CanGoOn() const {
    return Manager()->Deck().IsComplete();
}

// Equipment ----------------------------------------------------------------------------------------

const List<Ref<UserTrainingDeckData>>& BoosterDeckSelectionDeckPage::Decks() const {
    return User().TrainingSupportBoosterDeckEquipmentData().Decks();
}

}  // namespace engine_core::pages
