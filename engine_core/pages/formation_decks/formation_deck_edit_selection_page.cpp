#include "engine_core/pages/formation_decks/formation_deck_edit_selection_page.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using addressables::AddressableAddressGetter;
using common_data::Formation;
using common_data::FormationCharacterData;
using localizations::LocalizationManager;

COMPONENT(FormationCandidateItem, picture, nameText, powerText, positionRankText, currentBadge, formedBadge)
COMPONENT(FormationCandidateScroll)
COMPONENT(FormationDeckEditSelectionPage, positionText, candidates)

void FormationCandidateItem::SetDataProtected(const FormationCandidate& candidate, CancellationToken rxToken) {
    const FormationCharacterData& character = *candidate.slot.character;
    nameText->SetPlainText(character.PlainCharacterData().Name());
    powerText->SetPlainText(Format("{0:N0}", candidate.slot.CombatPower()));
    positionRankText->SetPlainText(candidate.slot.PositionRank()->name);
    currentBadge->SetActive(candidate.isThere);
    formedBadge->SetActive(candidate.isInTeam && !candidate.isThere);
    Detach(picture->SetAddressAsync(
        AddressableAddressGetter::GetPlainCharacterMainSpriteAddress(character.PlainCharacterData().MId()), rxToken));
}

Task<PageResult> FormationDeckEditSelectionPage::OnPreOpen() {
    const Formation& team = Arguments().draft->formation;
    const common_data::FormationSlot& slot = team.Slots()[Arguments().slot];
    auto position = master_data::BattleFbPositionMasterObject::FindRow(slot.place->mBattleFbPositionId);
    positionText->SetPlainText(position ? position->name : "");

    auto rows = List<FormationCandidate>::Empty();
    auto& own = common_data::UserDataManager::Instance().UserData().TrainedCharacterDataTable();
    for (const auto& trained : own.DataList()) {
        auto character = New<FormationCharacterData>(trained);
        if (character->IsKeeper() != slot.IsKeeper()) continue;
        int32_t place = team.Slots().FindIndex([&](const auto& each) {
            return each.character && each.character->TrainedCharacterUId() == character->TrainedCharacterUId();
        });
        rows.Add({{slot.place, character}, place == Arguments().slot, place >= 0});
    }
    std::ranges::stable_sort(rows, std::greater(), [](const auto& row) { return row.slot.CombatPower(); });
    candidates->SetItemDataList(rows);
    OnTap(candidates,
          [this](const FormationCandidate& candidate, CancellationToken token) { return Choose(candidate, token); });
    co_return PageResult::Success;
}

Task<> FormationDeckEditSelectionPage::Choose(FormationCandidate candidate, CancellationToken token) {
    Formation& team = Arguments().draft->formation;
    const FormationCharacterData& character = *candidate.slot.character;
    int32_t other = team.IndexOf(character);
    bool isOtherVersion =
        other >= 0 && team.Slots()[other].character->TrainedCharacterUId() != character.TrainedCharacterUId();
    if (isOtherVersion && other != Arguments().slot) {
        const auto& texts = LocalizationManager::Instance().ModalTitleAndMessage();
        const auto& person = character.PlainCharacterData();
        std::string question = Format(texts.DeckTeamDuplication(), person.NickName(), person.Name());
        if (!co_await common_ui::Confirm({.title = texts.DeckTeamReplacement(), .content = question}, token)) co_return;
    }
    team.Place(Arguments().slot, candidate.slot.character);
    co_await PrevPageAsync(token);
}

}  // namespace engine_core::pages
