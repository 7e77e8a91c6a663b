/*
 * Fills the small views that pages with results share: the picture for the outcome, a number of
 * points and the overview of a team. Each view writes its data straight into its linked texts,
 * bars and icons and keeps no state of its own. The optional links decide which variant a view is,
 * so the same code serves layouts with and without a bar or a captain's icon.
 */
#include "engine_core/pages/battle/results/in_game_battle_result_parts.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/in_games/battle/battle_player_model.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameBattleResultTypeImageUI)
COMPONENT(InGameBattleResultPointUI, pointText, pointSlider)
COMPONENT(InGameBattleResultTeamOverviewUI, userIconUI, userNpcCaptainIconUI, userNameText, teamContributionPointText,
          userTeamTitleText)

Task<> InGameBattleResultTypeImageUI::SetDataAsync(in_games::BattleResultType resultType) {
    co_await LoadAddressableAssetAndSetAsync(
        addressables::AddressableAddressGetter::GetInGameBattleResultBigImageAddress(resultType), DestroyToken());
}

void InGameBattleResultPointUI::SetData(const std::string& valueWithUnit, float share) {
    // A layout without a bar shows the text alone. The share is a fraction of the whole, so 0.25
    // puts the bar at a quarter.
    if (pointSlider) {
        pointSlider->Owner().SetActive(true);
        pointSlider->SetRange(0, 1);
        pointSlider->SetValue(share);
    }
    pointText->SetPlainText(valueWithUnit);
}
void InGameBattleResultPointUI::SetData(int64_t value) {
    // A plain number has no whole to compare with, so the bar is hidden. The other overload turns
    // it on again.
    if (pointSlider) pointSlider->Owner().SetActive(false);
    pointText->SetPlainText(std::to_string(value));
}

Task<> InGameBattleResultTeamOverviewUI::SetDataAsync(Ref<in_games::BattlePlayerModel> player,
                                                      int64_t teamContributionPoint, int64_t characterMId,
                                                      bool isNpcCharacter, CancellationToken token) {
    constexpr int64_t FirstIcon = 1;
    userNameText->SetPlainText(player && !player->name.empty() ? player->name : "-");
    teamContributionPointText->SetNumber(teamContributionPoint);
    const auto& nouns = Texts().CommonNoun();
    userTeamTitleText->SetText(userNpcCaptainIconUI ? nouns.EnemyTeamName() : nouns.MyTeamName());
    if (userNpcCaptainIconUI) userNpcCaptainIconUI->Owner().SetActive(isNpcCharacter);
    userIconUI->Owner().SetActive(!isNpcCharacter);
    if (!isNpcCharacter) {
        // A missing player or an icon id below 1 falls back to the first icon: 0 becomes 1, while
        // 7 stays 7.
        co_await userIconUI->SetDataAsync(player ? std::max(player->iconId, FirstIcon) : FirstIcon, token);
    } else if (userNpcCaptainIconUI) {
        co_await userNpcCaptainIconUI->SetDataAsync(characterMId, token);
    }
}

}  // namespace engine_core::pages
