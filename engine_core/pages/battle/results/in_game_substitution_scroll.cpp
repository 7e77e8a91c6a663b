/*
 * Pairs the substitutions of both teams into rows and plays them one after the other.
 * InGameSubstitutionRow::ListOf gathers the data from the segments before and after the change,
 * and the scroll draws each row through its item. The shared state is `isDone` in each row: the
 * views draw the situation before or after the exchange by it, PlayAsync sets it as it reaches a
 * row, and Skip sets it for the whole list. That lets a skip happen while PlayAsync is waiting.
 */
#include "engine_core/pages/battle/results/in_game_substitution_scroll.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/permanent_damage.h"
#include "engine_core/pages/battle/match_segment.h"
#include "platform/animation/tween.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {

using common_data::PermanentDamage;
using networking::BattleReserveFormationSubstitution;
using networking::BattleV2Chara;

COMPONENT(InGameSubstitutedCharacterUI, iconUI, positionImage, rankUI, combatPowerText, nameText, ownerText, group)
COMPONENT(InGameSubstitutionUI, outUI, inUI)
COMPONENT(InGameSubstitutionScrollItem, playerUI, enemyUI)
COMPONENT(InGameSubstitutionScroll)

namespace {

constexpr float GoneAlpha = 0.5f;

// Returns null if the segment has no character with this id. The pointer refers into the segment's
// own data, so it must not outlive the segment.
const BattleV2Chara* FindPlayer(const MatchSegment& segment, int64_t id) {
    return segment.battle->originalBattleV2ClientData->charaList.Find(&BattleV2Chara::id, id);
}

// Uses the character's entry in the later segment if he plays there, otherwise the one in the
// earlier segment. Somebody who comes on is thus described as he starts, and somebody who leaves
// as he ended. If he is in neither, position and health keep their defaults.
SubstitutedCharacter Describe(const BattleReserveFormationSubstitution& who, const MatchSegment& before,
                              const MatchSegment& after) {
    SubstitutedCharacter character{
        .mCharaId = who.chara.mCharaId,
        .ownerName = segment_display::ResolvePlayerDisplayName(who.userName, who.userType),
        .combatPower = who.chara.combatPower,
    };
    const BattleV2Chara* next = FindPlayer(after, who.chara.id);
    const BattleV2Chara* player = next ? next : FindPlayer(before, who.chara.id);
    if (!player) return character;
    character.detailPosition = player->fbPosition.mBattleFbPositionType;
    // Without rules for permanent damage in this event the health stays at its default of 100
    // percent.
    if (auto rules = PermanentDamage::OfColosseum(after.battle->eventMasterId)) {
        // The health of a player who leaves is the one after the segment.
        character.health =
            rules->RemainingHealthPercentage(next ? player->permanentDamageBefore : player->permanentDamageAfter);
    }
    return character;
}

}  // namespace

// Both teams' substitutions come from the later segment. With three of the player's and one of the
// enemy's there are three rows, and the last two have an empty enemy half.
List<Ref<InGameSubstitutionRow>> InGameSubstitutionRow::ListOf(const MatchSegment& before, const MatchSegment& after) {
    auto own = after.SubstitutionsOf(true);
    auto enemy = after.SubstitutionsOf(false);
    auto describe = [&](const auto& pairs, int32_t index) -> Optional<InGameSubstitution> {
        if (index >= pairs.Count()) return {};
        return InGameSubstitution{.out = Describe(pairs[index].substitutionOut, before, after),
                                  .in = Describe(pairs[index].substitutionIn, before, after)};
    };
    auto rows = List<Ref<InGameSubstitutionRow>>::Empty();
    for (int32_t i = 0; i < std::max(own.Count(), enemy.Count()); ++i) {
        Ref<InGameSubstitutionRow> row = New<InGameSubstitutionRow>();
        row->player = describe(own, i);
        row->enemy = describe(enemy, i);
        rows.Add(row);
    }
    return rows;
}

void InGameSubstitutedCharacterUI::Show(const SubstitutedCharacter& character, const CancellationToken& token) {
    auto data = common_data::PlainCharacterMasterWrapData::TryCreate(character.mCharaId);
    // A character without master data is hidden as a whole, since name and icon come from there.
    // The object is switched on again when a reused view gets a known character.
    Owner().SetActive(bool(data));
    if (!data) return;
    nameText->SetPlainText(data->Name());
    ownerText->SetPlainText(character.ownerName);
    combatPowerText->SetNumber(character.combatPower);
    rankUI->SetData(*common_data::CharacterCombatPowerRankMasterWrapData::Of(character.combatPower));
    Detach(positionImage->SetAddressAsync(
        addressables::AddressableAddressGetter::GetCharacterPositionAddress(character.detailPosition), token));
    Detach(iconUI->SetDataAsync(data, character.health, token));
}

void InGameSubstitutionUI::Show(const Optional<InGameSubstitution>& substitution, bool isDone,
                                const CancellationToken& token) {
    Owner().SetActive(substitution.HasValue());
    if (!substitution) return;
    outUI->Show(substitution->out, token);
    inUI->Show(substitution->in, token);
    // Before the exchange the leaving character is fully visible and the new one invisible.
    // Afterwards they have 0.5 and 1. Play fades to these same values, so a redraw after the
    // animation changes nothing.
    outUI->group->alpha = isDone ? GoneAlpha : 1;
    inUI->group->alpha = isDone ? 1 : 0;
}

void InGameSubstitutionUI::Play() {
    constexpr float Seconds = 0.35f, Way = 160;
    tweens::Fade(*outUI->group, GoneAlpha, Seconds);
    tweens::Fade(*inUI->group, 1, Seconds);
    auto place = inUI->Get<RectTransform>();
    // The resting place must be read before the shift. The new character starts 160 units to the
    // left of it and slides back, going slightly too far at first because of OutBack.
    Vector2 end = place->AnchoredPosition();
    place->SetAnchoredPosition(end + Vector2{-Way, 0});
    tweens::Move(*place, end, Seconds)->SetEase(Ease::OutBack);
}

void InGameSubstitutionScrollItem::SetDataProtected(const Ref<InGameSubstitutionRow>& row, CancellationToken rxToken) {
    playerUI->Show(row->player, row->isDone, rxToken);
    enemyUI->Show(row->enemy, row->isDone, rxToken);
}

void InGameSubstitutionScrollItem::Play() {
    playerUI->Play();
    enemyUI->Play();
}

Task<> InGameSubstitutionScroll::PlayAsync(CancellationToken token) {
    constexpr int64_t MillisecondsBetween = 650;
    auto rows = DataList();
    // The cast drops a row that is only partly in view. A view of 500 with rows of 120 counts as
    // 4, so rows 0 to 3 play without scrolling and row 4 is the first to scroll by one.
    auto rowsInView = static_cast<int32_t>(scrollGrid->GetViewPortSize() / scrollGrid->ItemSize().y);
    for (int32_t i = 0; i < rows.Count(); ++i) {
        if (rows[i]->isDone) continue;
        if (i >= rowsInView) {
            scrollGrid->NextItem(1);
            co_await WaitWhile([this] { return scrollGrid->IsPlayingAnimation(); }, token);
        }
        // Skip may have finished this row during the wait for scrolling, so the flag is tested
        // again and set in one step. Without this the row would play although it is already shown
        // as done.
        if (std::exchange(rows[i]->isDone, true)) continue;
        // A row may have no view at the moment. It still counts as done and is drawn that way when
        // it gets one.
        if (auto view = GetItemUI(rows[i])) view->Play();
        co_await Delay(MillisecondsBetween, token);
    }
}

void InGameSubstitutionScroll::Skip() {
    // A PlayAsync that is still running finds the remaining rows done and passes over them without
    // further delays.
    for (const auto& row : DataList()) row->isDone = true;
    RefreshItemView();
}

}  // namespace engine_core::pages
