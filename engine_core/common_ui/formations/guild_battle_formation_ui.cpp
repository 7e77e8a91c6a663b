/*
 * Shows the health of characters in guild battles, on icons and on the places of a team that many
 * users fill. The deck turns the team into slots and points, lets the base class draw them, and
 * then adds health, owner and drag permission to each view. Places, slots, points and views share
 * one index, so their order has to stay the same throughout ShowChange.
 */
#include "engine_core/common_ui/formations/guild_battle_formation_ui.h"

#include "engine_core/localizations/localization_manager.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(GuildBattleHealthUI, combatPowerText, freshColorKey, tiredMark, exhaustedMark, fill, valueText)
COMPONENT(GuildBattleCharacterIconUI, iconUI, healthUI)
COMPONENT(GuildBattleFormationCharacterSlotUI, healthUI, ownMark, userNameCover, userNameText)
COMPONENT(GuildBattleFormationDeckUI, bench)

void GuildBattleHealthUI::SetHealth(int64_t percent) {
    // Both limits belong to the worse state: 51 is fresh, 50 and 21 are tired, 20 and below are
    // exhausted.
    constexpr int64_t Tired = 50, Exhausted = 20;
    // The bar takes a fraction, so 35 percent becomes 0.35.
    fill->SetFillAmount(static_cast<float>(percent) / 100);
    fill->SetStyle(percent > Tired ? "energy-fill" : percent > Exhausted ? "gauge-fill" : "badge");
    if (combatPowerText) {
        const std::string key = percent > Tired       ? freshColorKey
                                : percent > Exhausted ? "combat_power.tired"
                                                      : "combat_power.exhausted";
        combatPowerText->SetColor(value_assets::ColorValueAssetLoader::GetValue(key));
    }
    if (tiredMark) tiredMark->SetActive(percent <= Tired && percent > Exhausted);
    if (exhaustedMark) exhaustedMark->SetActive(percent <= Exhausted);
    valueText->SetPlainText(Format(Texts().ParamUnitAndFormat().PerFormat(), percent));
}

Task<bool> GuildBattleCharacterIconUI::SetDataAsync(Ref<common_data::PlainCharacterMasterWrapData> character,
                                                    int64_t health, CancellationToken token) {
    // Health is shown at once, while the returned task covers only the icon.
    healthUI->SetHealth(health);
    return iconUI->SetDataAsync(std::move(character), std::move(token));
}

void GuildBattleFormationCharacterSlotUI::ShowMember(const common_data::CommonTeamPlace& place, bool isOwn) {
    healthUI->SetHealth(place.health);
    ownMark->SetActive(isOwn);
    userNameText->SetPlainText(place.userName);
}

void GuildBattleFormationCharacterSlotUI::ShowUserName(bool isShown) {
    // An empty place has no owner to name, so its cover stays hidden even while names are on.
    userNameCover->SetActive(isShown && !IsEmpty());
}

void GuildBattleFormationDeckUI::Show(const common_data::CommonTeam& team, int64_t ownUserId, bool canMoveAll) {
    // This call is all that sets Show apart from ShowChange, so it has to come first.
    Forget();
    ShowChange(team, ownUserId, canMoveAll);
}

void GuildBattleFormationDeckUI::ShowChange(const common_data::CommonTeam& team, int64_t ownUserId, bool canMoveAll) {
    constexpr float BenchLine = -0.145f;  // below the pitch
    auto places = team.Places();
    // Without a bench in the scene, only places with a position on the pitch remain.
    if (!bench) places.RemoveAll([](const auto& place) { return !place.slot.place; });
    auto slots = List<common_data::FormationSlot>::Empty();
    for (const auto& place : places) slots.Add(place.slot);
    List<Vector2> points = PlacesOf(team.Starters());
    auto starters =
        static_cast<int32_t>(std::ranges::count_if(slots, [](const auto& slot) { return bool(slot.place); }));
    // Leaves one point for each starter, so that bench points begin at the index where bench slots
    // do. This relies on starters coming before the bench in Places.
    points.resize(static_cast<size_t>(starters));
    for (int32_t i = starters; i < slots.Count(); ++i) {
        // Bench places share the width evenly, each in the middle of its part: two get x 0.25 and
        // 0.75, four get 0.125, 0.375, 0.625 and 0.875.
        points.Add(
            {(static_cast<float>(i - starters) + 0.5f) / static_cast<float>(slots.Count() - starters), BenchLine});
    }
    ShowSlots(slots, points, team.Starters().CaptainIndex());
    for (int32_t i = 0; i < places.Count(); ++i) {
        // The cast is unchecked, so the slot views of this deck have to be of this class.
        auto& view = static_cast<GuildBattleFormationCharacterSlotUI&>(*Views()[i]);
        view.ShowMember(places[i], places[i].IsOf(ownUserId));
        view.ShowUserName(showsUserNames);
        // An empty place takes anybody's.
        bool isOpen = canMoveAll || places[i].userId == 0 || places[i].userId == ownUserId;
        view.Get<FormationSlotDrag>()->SetEnabled(isEditable && isOpen);
    }
}

void GuildBattleFormationDeckUI::ShowUserNames(bool areShown) {
    // Kept because ShowChange applies it again to each view.
    showsUserNames = areShown;
    for (const auto& view : Views()) static_cast<GuildBattleFormationCharacterSlotUI&>(*view).ShowUserName(areShown);
}

}  // namespace engine_core::common_ui
