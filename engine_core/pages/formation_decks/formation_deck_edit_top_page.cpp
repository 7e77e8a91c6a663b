/*
 * Lets the player edit his teams, with one draft for each stored deck and one of them current.
 * OnPreOpen makes or refreshes the drafts and connects the controls. Edits made here go through
 * Change, which alters the current draft and redraws the page, while the pages for characters and
 * uniforms get the draft itself. Nothing but Save stores a team; turning to another deck or
 * leaving discards unsaved changes. The hold in `choices` marks the time when a page for a part of
 * the team is open, and the changes then survive.
 */
#include "engine_core/pages/formation_decks/formation_deck_edit_top_page.h"

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/decks/formation_auto_build.h"
#include "engine_core/common_data/decks/user_deck_skin_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/common_ui/formations/formation_windows.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/extensions/enum_extensions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/navigation/places.h"
#include "engine_core/networking/endpoints/deck_skin.h"
#include "engine_core/pages/formation_decks/formation_deck_edit_selection_page.h"
#include "engine_core/pages/uniforms/uniform_page.h"
#include "framework/api/try_request.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::Formation;

COMPONENT(FormationDeckScrollItem, pitch)
COMPONENT(FormationDeckScroll)
COMPONENT(FormationDeckEditTopPage, nameField, powerText, rankText, decks, flipperUI, linksUI, uniformButton,
          uniformBadge, formationButton, formationText, strategyButton, strategyText, captainSettingButton,
          clearDeckButton, autoEditDeckButton, applyButton)

namespace {

common_data::UserFormationDeckEquipmentData& Teams() {
    return User().FormationDeckEquipmentData();
}
const localizations::ModalTitleAndMessageTable& Messages() {
    return Texts().ModalTitleAndMessage();
}

}  // namespace

// The same draft again means that the team was edited, so the pitch shows a change. A different
// draft is shown afresh, so that two unrelated teams aren't compared.
void FormationDeckScrollItem::SetDataProtected(const Ref<FormationDraft>& draft, CancellationToken) {
    if (shown.get() == draft.get()) {
        pitch->ShowChange(draft->formation);
    } else {
        pitch->Show(draft->formation);
    }
    shown = draft;
}

Task<PageResult> FormationDeckEditTopPage::OnPreOpen() {
    // When the player comes back from choosing a character, his changes are still there.
    if (TransitionType() != PageTransitionType::BackPage || !draft) {
        auto drafts = List<Ref<FormationDraft>>::Empty();
        for (const auto& deck : Teams().Decks()) drafts.Add(New<FormationDraft>(deck));
        // The tutorial begins with an empty team.
        if (common_data::IsInTutorial()) drafts.First()->formation.Reset();
        // If no deck has the number from the arguments, the page starts with the selected deck.
        int32_t first =
            drafts.FindIndex([&](const auto& each) { return each->deck->DeckNumber() == Arguments().deckNumber; });
        if (first < 0) first = Teams().SelectedIndex();
        // The current draft is set before the list moves to its page. ShowDeck does nothing for
        // the page of the current draft, so this first move can't count as turning away from a
        // team.
        draft = drafts[first];
        decks->SetItemDataList(drafts, draft);
        decks->SetPage(first, false);
    } else {
        // All drafts are refreshed, not only the current one, because the others also hold copies
        // of what was stored when they were made.
        for (const Ref<FormationDraft>& each : decks->DataList()) each->Refresh();
        // The pitch still shows changes that have been discarded. The team isn't compared with them.
        if (auto view = decks->GetItemUI(draft); view && !draft->IsChanged()) view->pitch->Show(draft->formation);
    }
    ShowDraft();
    // Runs beside the opening, so the page doesn't wait for the request.
    Detach(ShowUniformNews());
    // These requests continue after the page has closed. While the player is asked about his changes, he may turn on,
    // so the page that shows afterward counts.
    decks->OnChangePage().SubscribeTask(
        RxToken(), WhileRunning::Queue,
        [this](std::pair<int32_t, int32_t>, CancellationToken) { return ShowDeck(decks->GetPage(), DestroyToken()); });
    flipperUI->OnRequestPrevious().Subscribe(RxToken(), [this](Unit) { decks->PreviousPage(); });
    flipperUI->OnRequestNext().Subscribe(RxToken(), [this](Unit) { decks->NextPage(); });
    decks->ForEachView(RxToken(), [this](FormationDeckScrollItem& view) {
        OnTap(view.pitch, [this](int32_t slot, CancellationToken token) { return ChoosePlayer(slot, token); });
        view.pitch->OnSwap().Subscribe(RxToken(), [this](std::pair<int32_t, int32_t> slots) {
            Change([&](Formation& team) { team.Swap(slots.first, slots.second); });
        });
    });
    // The rename gets the token of the page's lifetime instead of the one of the handler, so a
    // name entered just before leaving is still sent.
    nameField->OnEndEdit().SubscribeTask(RxToken(), WhileRunning::Drop, [this](std::string name, CancellationToken) {
        return Rename(name, DestroyToken());
    });
    OnTap(uniformButton, [this](CancellationToken token) { return ChooseUniform(token); });
    OnTap(formationButton, [this](CancellationToken token) { return ChooseFormation(token); });
    OnTap(strategyButton, [this](CancellationToken token) { return ChooseStrategy(token); });
    OnTap(captainSettingButton, [this](CancellationToken token) { return ChooseCaptain(token); });
    OnTap(autoEditDeckButton, [this](CancellationToken token) { return BuildBest(token); });
    OnTap(clearDeckButton, [this](CancellationToken token) { return RemoveAll(token); });
    OnTap(applyButton, [this](CancellationToken token) { return Save(token); });
    co_return PageResult::Success;
}

// While a page for a part of the team is open, the changes travel along and don't count as about
// to be lost. In the tutorial the player is never asked either.
bool FormationDeckEditTopPage::HasChanges() const {
    return !choices.AreAny() && draft && draft->IsChanged() && !common_data::IsInTutorial();
}

// Follows the same hold as HasChanges, but makes no exception for the tutorial: there the changes
// are dropped without a question.
Task<PageResult> FormationDeckEditTopPage::OnPreClose() {
    if (!choices.AreAny() && draft && draft->IsChanged()) draft->RollBack();
    co_return PageResult::Success;
}

Task<> FormationDeckEditTopPage::ShowUniformNews() {
    using enum common_data::UniformWearer;
    const common_data::UserDeckSkinData& wardrobe = User().DeckSkinData();
    // The badge stays hidden until the request has succeeded, so a failure looks the same as no
    // news. The wardrobe is a reference and is read only after the request.
    uniformBadge->SetActive(false);
    // The page also works without this data.
    if (!co_await TryRequest(networking::DeckSkinGetDataAPI::ConnectQuietlyAsync({}, DestroyToken()), DestroyToken()))
        co_return;
    uniformBadge->SetActive(wardrobe.HasNew(FieldPlayers) || wardrobe.HasNew(Keeper));
}

// Redraws everything that depends on the current draft. It has to run after each change of the
// draft or of its team, since the buttons and texts don't follow the data by themselves.
void FormationDeckEditTopPage::ShowDraft() {
    const Formation& team = draft->formation;
    int64_t power = team.CalcTotalCombatPower();
    nameField->SetText(draft->deck->DeckName());
    powerText->SetNumber(power);
    rankText->SetPlainText(common_data::TeamRankName(power));
    linksUI->Show(team);
    formationText->SetText(team.Name());
    strategyText->SetText(extensions::ToLocalizationString(team.strategy));
    // A captain and a uniform can be chosen only for a full team, while clearing needs at least
    // one character.
    captainSettingButton->SetInteractable(!team.HasEmptySlot());
    uniformButton->SetInteractable(!team.HasEmptySlot());
    clearDeckButton->SetInteractable(!team.IsEmpty());
    // An unchanged team can also be applied if it isn't the selected deck. In the tutorial the
    // button is always active.
    applyButton->SetInteractable(common_data::IsInTutorial() || draft->IsChanged() ||
                                 draft->deck != Teams().SelectedDeck());
    flipperUI->ShowPage(decks->FindIndex(draft), decks->DataList().Count());
    // The list may have no view for this draft at the moment. If it has one that already shows the
    // draft, the pitch takes the new data as a change.
    if (auto view = decks->GetItemUI(draft)) view->SetData(draft);
}

// The change is made at once and drawn right after it, so the callers wait for their windows first
// and come here only with the answer.
void FormationDeckEditTopPage::Change(const std::function<void(Formation&)>& change) {
    change(draft->formation);
    ShowDraft();
}

// Makes the draft of the visible page current. If the current one has changes, the player has to
// agree to lose them, except in the tutorial.
Task<> FormationDeckEditTopPage::ShowDeck(int32_t page, CancellationToken token) {
    const auto& drafts = decks->DataList();
    if (page < 0 || page >= drafts.Count() || drafts[page] == draft) co_return;
    if (draft->IsChanged()) {
        if (!common_data::IsInTutorial() && !co_await OpenConfirmationClearDeckBuildModalAsync(token)) {
            // Scrolling back is a page change as well and leads here again. The page then belongs
            // to the current draft, so that call ends at the check above. After a refused turn
            // from page 0 to page 1, for example, the second call finds page 0 and does nothing.
            decks->SetPage(decks->FindIndex(draft), true);
            co_return;
        }
        // The old team is rolled back and redrawn while it is still the current draft. After the
        // switch, ShowDraft would no longer reach its view, which would keep the discarded
        // changes.
        draft->RollBack();
        ShowDraft();
    }
    draft = drafts[page];
    ShowDraft();
}

Task<> FormationDeckEditTopPage::ChoosePlayer(int32_t slot, CancellationToken token) {
    return Choose(To<TrainedCharacterHubPageType::FormationDeckEditSelection>({draft, slot}), std::move(token));
}

Task<> FormationDeckEditTopPage::ChooseUniform(CancellationToken token) {
    return Choose(To<TrainedCharacterHubPageType::Uniform>({draft}), std::move(token));
}

// The hold lasts until OpenPageAsync has finished. Without it, OnPreClose would roll the draft
// back before the other page could work on it.
Task<> FormationDeckEditTopPage::Choose(Destination<TrainedCharacterHubPageType> page, CancellationToken token) {
    // The changes stay, because the player takes them along to the other page and back.
    ScopedHold choice = choices.Take();
    co_await Manager()->OpenPageAsync(page, token);
}

Task<> FormationDeckEditTopPage::ChooseFormation(CancellationToken token) {
    // The window gives no value if nothing was chosen, and the team then stays as it is. The
    // windows for the strategy and the captain work in the same way.
    if (auto id = co_await Open<FormationSettingModal>({draft->formation}, token)) {
        Change([&](Formation& team) { team.SetFormation(*id); });
    }
}

Task<> FormationDeckEditTopPage::ChooseStrategy(CancellationToken token) {
    if (auto strategy = co_await Open<StrategySelectModal>({draft->formation.strategy}, token)) {
        Change([&](Formation& team) { team.strategy = *strategy; });
    }
}

Task<> FormationDeckEditTopPage::ChooseCaptain(CancellationToken token) {
    if (auto place = co_await Open<FormationDeckCaptainSettingModal>({draft->formation}, token)) {
        Change([&](Formation& team) { team.SetCaptain(*place); });
    }
}

// Builds a team from all of the player's trained characters, starting from the present one. If
// none can be built, he gets a notice; otherwise he sees both teams and decides. The new team only
// replaces the draft and still has to be saved.
Task<> FormationDeckEditTopPage::BuildBest(CancellationToken token) {
    const auto& own = User().TrainedCharacterDataTable();
    auto best = common_data::BuildBestFormation(draft->formation, own.DataList());
    if (!best) {
        co_return co_await Tell(
            {.title = Messages().DeckAutoBuildErrorTitle(), .content = Messages().DeckAutoBuildErrorMessage()}, token);
    }
    if (!co_await Open<FormationChangeConfirmationModal>({draft->formation, *best}, token)) co_return;
    Change([&](Formation& team) { team = *best; });
    Detach(ReachPlace("TeamBuilt", DestroyToken()));
}

// Empties only the draft. Save refuses a team with empty places, so the stored team remains until
// the player has filled this one again.
Task<> FormationDeckEditTopPage::RemoveAll(CancellationToken token) {
    if (!co_await Confirm(
            {.title = Messages().ConfirmTitle(), .content = Messages().VersusFormationClearConfirmation()}, token))
        co_return;
    Change([](Formation& team) { team.Reset(); });
}

Task<> FormationDeckEditTopPage::Save(CancellationToken token) {
    if (draft->formation.HasEmptySlot()) {
        co_return co_await Tell({.title = Messages().ConfirmTitle(), .content = Messages().DeckIncompleteBody()},
                                token);
    }
    // Keeps the draft that is being saved, because the player may turn to another team during the
    // request and `draft` would then be a different one.
    Ref<FormationDraft> saved = draft;
    co_await common_data::SaveFormation(saved->deck->DeckNumber(), saved->formation, token);
    // Copies the team of the deck into the draft, so that it no longer counts as changed. This has
    // to come after the save, as it would discard the changes before it. If the save throws, this
    // line isn't reached and the changes stay.
    saved->RollBack();
    ShowDraft();
    co_await Tell({.title = Messages().DeckConfirmTitle(), .content = Messages().EditConfirmedContent()}, token);
    Detach(ReachPlace("TeamSaved", DestroyToken()));
}

// The name is taken by value, because it has to outlive the wait for the request. An empty or
// unchanged name isn't sent.
Task<> FormationDeckEditTopPage::Rename(std::string name, CancellationToken token) {
    Ref<FormationDraft> renamed = draft;
    if (name != renamed->deck->DeckName() && !name.empty()) {
        co_await common_data::RenameDeck(renamed->deck->DeckNumber(), name, token);
    }
    // Also runs when nothing was sent, so that a field left empty shows the name of the deck
    // again.
    ShowDraft();
}

}  // namespace engine_core::pages
