#include "engine_core/pages/formation_decks/formation_deck_edit_selection_page.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/decks/unit_character_position_type.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/characters/trained_character_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using addressables::AddressableAddressGetter;
using common_data::Formation;
using common_data::FormationCharacterData;
using common_data::TrainedCharacterSorter;

COMPONENT(FormationCandidateItem, picture, nameText, powerText, positionRankText, currentBadge, formedBadge)
COMPONENT(FormationCandidateScroll)
COMPONENT(FormationDeckEditSelectionPage, positionText, beforeUI, afterUI, changeText, information, candidates,
          confirmButton)

namespace {

const common_data::UserTrainedCharacterData& CharacterOf(const FormationCandidate& candidate) {
    return *candidate.slot.character->TrainedCharacterData();
}

}  // namespace

int64_t FormationCandidateSorter::IdOf(const FormationCandidate& candidate) {
    return TrainedCharacterSorter::IdOf(CharacterOf(candidate));
}

bool FormationCandidateSorter::Passes(const FormationCandidate& candidate,
                                      const save_data::TrainedCharacterFilterData& filter) {
    return TrainedCharacterSorter::Passes(CharacterOf(candidate), filter);
}

common_data::SortKeys FormationCandidateSorter::KeysOf(const FormationCandidate& candidate,
                                                       const save_data::TrainedCharacterSortData& sort) {
    if (sort.SortPriorityType == save_data::TrainedCharacterSortPriorityType::CombatPower) {
        return {common_data::Ordered(candidate.slot.CombatPower(), sort.SortOrderType)};
    }
    return TrainedCharacterSorter::KeysOf(CharacterOf(candidate), sort);
}

void FormationCandidateItem::SetDataProtected(const Ref<FormationCandidate>& candidate, CancellationToken rxToken) {
    const FormationCharacterData& character = *candidate->slot.character;
    nameText->SetPlainText(character.PlainCharacterData().Name());
    powerText->SetNumber(candidate->slot.CombatPower());
    positionRankText->SetPlainText(candidate->slot.PositionRank()->name);
    currentBadge->SetActive(candidate->isThere);
    formedBadge->SetActive(candidate->isInTeam && !candidate->isThere);
    Detach(picture->SetAddressAsync(
        AddressableAddressGetter::GetPlainCharacterMainSpriteAddress(character.PlainCharacterData().ImageId()),
        rxToken));
}

Task<PageResult> FormationDeckEditSelectionPage::OnPreOpen() {
    auto position = master_data::BattleFbPositionMasterObject::FindRow(Slot().place->mBattleFbPositionId);
    positionText->SetPlainText(position ? position->name : "");
    beforeUI->Show(0, Slot(), false);
    // Teams of eleven have no vice-captains.
    information->Initialize(common_data::UnitCharacterPositionType::None);

    List<Ref<FormationCandidate>> all = FindCandidates();
    // A player who comes back from the library sees the one whom he looked at.
    Ref<FormationCandidate> latest = candidates->FocusedItemData().Value();
    if (TransitionType() == PageTransitionType::OpenPage) latest = nullptr;
    const auto* first = all.Find([&](const auto& candidate) {
        return latest ? &CharacterOf(*candidate) == &CharacterOf(*latest) : candidate->isThere;
    });
    candidates->SetUsageType(save_data::TrainedCharacterSortFilterUsageType::FormationDeckEditPage);
    candidates->SetItemDataList(all, first ? *first : nullptr);
    candidates->FocusedItemData().Subscribe(RxToken(),
                                            [this](const Ref<FormationCandidate>& candidate) { Show(candidate); });
    OnHold(candidates, [this](Ref<FormationCandidate> candidate, CancellationToken token) {
        return ShowDetail(std::move(candidate), std::move(token));
    });
    OnTap(beforeUI->button, [this] { ShowInformation(true); });
    OnTap(afterUI->button, [this] { ShowInformation(false); });
    OnHold(afterUI->button, [this](CancellationToken token) {
        return ShowDetail(candidates->FocusedItemData().Value(), std::move(token));
    });
    OnHold(beforeUI->button, [this](CancellationToken token) { return ShowDetailOfPresent(std::move(token)); });
    OnTap(information->namePlateUI->detailButton, [this](CancellationToken token) {
        return looksAtPresent ? ShowDetailOfPresent(std::move(token))
                              : ShowDetail(candidates->FocusedItemData().Value(), std::move(token));
    });
    OnTap(confirmButton, [this](CancellationToken token) { return Choose(token); });
    co_return PageResult::Success;
}

List<Ref<FormationCandidate>> FormationDeckEditSelectionPage::FindCandidates() const {
    const auto& team = Arguments().draft->formation.Slots();
    auto found = List<Ref<FormationCandidate>>::Empty();
    auto& own = User().TrainedCharacterDataTable();
    for (const auto& trained : own.DataList()) {
        auto character = New<FormationCharacterData>(trained);
        if (character->IsKeeper() != Slot().IsKeeper()) continue;
        int32_t place = team.FindIndex([&](const auto& each) {
            return each.character && each.character->TrainedCharacterUId() == character->TrainedCharacterUId();
        });
        found.Add(New<FormationCandidate>(common_data::FormationSlot{Slot().place, character},
                                          place == Arguments().slot, place >= 0));
    }
    return found;
}

void FormationDeckEditSelectionPage::Show(const Ref<FormationCandidate>& candidate) {
    afterUI->Owner().SetActive(bool(candidate));
    confirmButton->SetInteractable(candidate && !candidate->isThere);
    int64_t change = candidate ? candidate->slot.CombatPower() - Slot().CombatPower() : 0;
    changeText->SetPlainText(Format("{0:+#,0;-#,0;+0}", change));
    changeText->SetStyle(change < 0 ? "power-down" : "power-up");
    if (candidate) afterUI->Show(0, candidate->slot, false);
    ShowInformation(!candidate);
}

void FormationDeckEditSelectionPage::ShowInformation(bool isBefore) {
    looksAtPresent = isBefore;
    beforeUI->SetMarked(isBefore);
    afterUI->SetMarked(!isBefore);
    const Ref<FormationCandidate>& focused = candidates->FocusedItemData().Value();
    const Ref<FormationCharacterData>& shown = isBefore || !focused ? Slot().character : focused->slot.character;
    information->SetData(shown ? shown->TrainedCharacterData() : Ref<common_data::UserTrainedCharacterData>());
}

Task<> FormationDeckEditSelectionPage::ShowDetail(Ref<FormationCandidate> candidate, CancellationToken token) {
    auto trained = [](const Ref<FormationCandidate>& each) { return each->slot.character->TrainedCharacterData(); };
    co_await Open<UserTrainedCharacterDetailModal>(
        {.pages = {trained(candidate), *candidates, trained}, .canLock = true, .showsLibrary = true}, token);
}

Task<> FormationDeckEditSelectionPage::ShowDetailOfPresent(CancellationToken token) {
    if (!Slot().character) co_return;
    co_await Open<UserTrainedCharacterDetailModal>(
        {.pages = Slot().character->TrainedCharacterData(), .canLock = true, .showsLibrary = true}, token);
}

Task<> FormationDeckEditSelectionPage::Choose(CancellationToken token) {
    Formation& team = Arguments().draft->formation;
    Ref<FormationCharacterData> chosen = candidates->FocusedItemData().Value()->slot.character;
    int32_t other = team.IndexOf(*chosen);
    bool isOtherVersion =
        other >= 0 && team.Slots()[other].character->TrainedCharacterUId() != chosen->TrainedCharacterUId();
    if (isOtherVersion && other != Arguments().slot) {
        const auto& texts = Texts().ModalTitleAndMessage();
        const auto& person = chosen->PlainCharacterData();
        std::string question = Format(texts.DeckTeamDuplication(), person.NickName(), person.Name());
        if (!co_await Confirm({.title = texts.DeckTeamReplacement(), .content = question}, token)) co_return;
    }
    team.Place(Arguments().slot, chosen);
    co_await PrevPageAsync(token);
}

}  // namespace engine_core::pages
