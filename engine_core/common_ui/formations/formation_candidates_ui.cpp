#include "engine_core/common_ui/formations/formation_candidates_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/decks/unit_character_position_type.h"
#include "engine_core/common_ui/characters/trained_character_windows.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using common_data::FormationCharacterData;
using common_data::TrainedCharacterSorter;

COMPONENT(FormationCandidateItem, picture, nameText, powerText, positionRankText, currentBadge, formedBadge, healthUI)
COMPONENT(FormationCandidateScroll)
COMPONENT(FormationCandidatesUI, canLock, positionText, beforeUI, afterUI, beforeHealth, afterHealth, changeText,
          information, candidates, confirmButton)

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
    // On the bench everybody has his best position, so its name says more than how well he knows it.
    auto position = master_data::BattleFbPositionMasterObject::FindRow(candidate->slot.PositionMId());
    bool isOnBench = !candidate->slot.place && position;
    positionRankText->SetPlainText(isOnBench ? position->name : candidate->slot.PositionRank()->name);
    currentBadge->SetActive(candidate->isThere);
    formedBadge->SetActive(candidate->isInTeam && !candidate->isThere);
    if (healthUI) healthUI->SetHealth(candidate->health);
    Detach(picture->SetAddressAsync(
        AddressableAddressGetter::GetPlainCharacterMainSpriteAddress(character.PlainCharacterData().ImageId()),
        rxToken));
}

void FormationCandidatesUI::Show(Ref<FormationCandidate> newPresent, const List<Ref<FormationCandidate>>& all,
                                 ChangeOf newChangeOf, bool keepsChoice) {
    present = std::move(newPresent);
    changeOf = std::move(newChangeOf);
    auto position = master_data::BattleFbPositionMasterObject::FindRow(present->slot.PositionMId());
    bool isOnPitch = position && present->slot.place;
    positionText->Owner().Parent()->SetActive(isOnPitch);
    if (isOnPitch) positionText->SetPlainText(position->name);
    beforeUI->Show(0, present->slot, false);
    if (beforeHealth) beforeHealth->SetHealth(present->health);
    // Teams of eleven have no vice-captains.
    information->Initialize(common_data::UnitCharacterPositionType::None);

    Ref<FormationCandidate> latest = keepsChoice ? Chosen() : Ref<FormationCandidate>();
    const auto* first = all.Find([&](const auto& candidate) {
        return latest ? &CharacterOf(*candidate) == &CharacterOf(*latest) : candidate->isThere;
    });
    candidates->SetUsageType(save_data::TrainedCharacterSortFilterUsageType::FormationDeckEditPage);
    candidates->SetItemDataList(all, first ? *first : nullptr);
    candidates->ShowFocusedItem();
    candidates->FocusedItemData().Subscribe(showing.Renew(DestroyToken()),
                                            [this](const Ref<FormationCandidate>&) { ShowChosen(); });
    OnHold(candidates, [this](Ref<FormationCandidate> candidate, CancellationToken token) {
        return ShowDetailOf(std::move(candidate), std::move(token));
    });
    OnTap(beforeUI->button, [this] {
        if (present->slot.character) ShowInformation(true);
    });
    OnTap(afterUI->button, [this] { ShowInformation(false); });
    OnHold(beforeUI->button, [this](CancellationToken token) { return ShowDetail(true, std::move(token)); });
    OnHold(afterUI->button, [this](CancellationToken token) { return ShowDetail(false, std::move(token)); });
    OnTap(information->namePlateUI->detailButton,
          [this](CancellationToken token) { return ShowDetail(looksAtPresent, std::move(token)); });
}

void FormationCandidatesUI::ShowChosen() {
    const Ref<FormationCandidate>& chosen = Chosen();
    afterUI->Owner().SetActive(bool(chosen));
    confirmButton->SetInteractable(chosen && !chosen->isThere);
    int64_t change = chosen ? changeOf(*chosen) : 0;
    changeText->SetPlainText(Format("{0:+#,0;-#,0;+0}", change));
    changeText->SetStyle(change < 0 ? "power-down" : "power-up");
    if (chosen) afterUI->Show(0, chosen->slot, false);
    if (chosen && afterHealth) afterHealth->SetHealth(chosen->health);
    ShowInformation(!chosen);
}

void FormationCandidatesUI::ShowInformation(bool isBefore) {
    looksAtPresent = isBefore;
    beforeUI->SetMarked(isBefore);
    afterUI->SetMarked(!isBefore);
    const Ref<FormationCandidate>& shown = isBefore || !Chosen() ? present : Chosen();
    const Ref<FormationCharacterData>& character = shown->slot.character;
    information->SetData(character ? character->TrainedCharacterData() : Ref<common_data::UserTrainedCharacterData>(),
                         shown->status);
}

Task<> FormationCandidatesUI::ShowDetail(bool isOfPresent, CancellationToken token) {
    if (!isOfPresent && Chosen()) co_return co_await ShowDetailOf(Chosen(), std::move(token));
    if (!present->slot.character) co_return;
    co_await Open<UserTrainedCharacterDetailModal>(
        {.pages = present->slot.character->TrainedCharacterData(), .canLock = canLock, .showsLibrary = canLock}, token);
}

Task<> FormationCandidatesUI::ShowDetailOf(Ref<FormationCandidate> candidate, CancellationToken token) {
    auto trained = [](const Ref<FormationCandidate>& each) { return each->slot.character->TrainedCharacterData(); };
    co_await Open<UserTrainedCharacterDetailModal>(
        {.pages = {trained(candidate), *candidates, trained}, .canLock = canLock, .showsLibrary = canLock}, token);
}

}  // namespace engine_core::common_ui
