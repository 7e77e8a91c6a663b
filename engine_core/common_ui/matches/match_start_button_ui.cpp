#include "engine_core/common_ui/matches/match_start_button_ui.h"

#include "engine_core/common_data/matches/versus_enemy_match_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/events/hunts.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(VersusEnemyMatchInGameStartButtonUI, useStaminaValueText, balloons, firstBalloonRoot, firstBalloonText,
          secondBalloonRoot, secondBalloonText)

void VersusEnemyMatchInGameStartButtonUI::Show(const common_data::VersusEnemyMatchGroupData& group) {
    const auto& texts = Texts().Button();
    bool isEvent = group.MatchType() == common_data::VersusEnemyMatchType::Event;
    useStaminaValueText->SetText(
        Format(isEvent ? texts.UseEventHuntCountFormat() : texts.UseRegularHuntCountFormat(), group.EnergyCost()));
    auto shown = List<Link<CanvasGroup>>::Empty();
    auto show = [&](const Link<CanvasGroup>& balloon, const Link<OrnTextUI>& text, bool isShown, std::string content) {
        balloon->Owner().SetActive(isShown);
        text->SetText(std::move(content));
        if (isShown) shown.Add(balloon);
    };
    int64_t freePlays = group.FreePlayCount();
    show(firstBalloonRoot, firstBalloonText, group.Timetable().HasDailyLimit(), group.RemainPlaysText());
    show(secondBalloonRoot, secondBalloonText, freePlays > 0, Format(texts.RemainConsumeStaminaCount(), freePlays));
    balloons->SetParts(std::move(shown));
}

}  // namespace engine_core::common_ui
