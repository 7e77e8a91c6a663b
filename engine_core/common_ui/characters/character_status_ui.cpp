#include "engine_core/common_ui/characters/character_status_ui.h"

#include <fmt/format.h>

#include "engine_core/localizations/localization_manager.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::CharacterStatus;
using common_data::CharacterStatusRankMasterWrapData;
using common_data::CharacterStatusType;
using value_assets::ColorValueAssetLoader;

COMPONENT(CharacterStatusItemUI, statusType, statusTypeBadgeUI, statusNameText, statusRankUI, value, gainText)
COMPONENT(CharacterStatusUI, items)

namespace {

std::string RateText(int64_t rate) {
    return Texts().ParamUnitAndFormat().FormatPer(rate, 1);
}

}  // namespace

void CharacterStatusItemUI::SetData(int64_t before, int64_t after, bool isRunning) {
    const auto& texts = Texts().CharacterStatus();
    bool isShooting = statusType == CharacterStatusType::Extra1;
    bool isGain = before < after;
    statusTypeBadgeUI->SetTypeSprite(statusType);
    statusNameText->SetText(texts.GetStatusName(statusType));
    if (statusRankUI) {
        statusRankUI->Owner().SetActive(!isShooting);
        if (!isShooting) statusRankUI->SetData(*CharacterStatusRankMasterWrapData::Of(after));
    }
    if (isShooting) {
        value->format = [&texts](int64_t distance) { return texts.GetShootRangeString(distance); };
    }
    isRunning ? value->RunTo(after) : value->SetValue(after);
    value->valueText->SetColor(ColorValueAssetLoader::GetValue(isGain ? "character_status_item.value.gain"
                                                                      : "character_status_item.value.normal"));
    if (gainText) gainText->SetPlainText(isGain && !isShooting ? fmt::format("+{}", after - before) : "");
}

void CharacterStatusItemUI::SetRate(int64_t before, int64_t after) {
    statusTypeBadgeUI->SetTypeSprite(statusType);
    statusNameText->SetText(Texts().CharacterStatus().GetStatusName(statusType));
    if (statusRankUI) statusRankUI->Owner().SetActive(false);
    if (gainText) gainText->SetPlainText(before < after ? "+" + RateText(after - before) : "");
    value->valueText->SetPlainText(RateText(after));
    value->valueText->SetColor(
        ColorValueAssetLoader::GetValue(before < after ? "growth_rate.gain" : "growth_rate.normal"));
}

void CharacterStatusUI::SetRates(const CharacterStatus& before, const CharacterStatus& after) {
    for (const Link<CharacterStatusItemUI>& item : items) {
        item->Owner().SetActive(item->statusType != CharacterStatusType::Extra1);
        item->SetRate(before[item->statusType], after[item->statusType]);
    }
}

void CharacterStatusUI::SetData(const CharacterStatus& before, const CharacterStatus& after, bool isKeeper) {
    Show(before, after, isKeeper, false);
}

void CharacterStatusUI::RunTo(const CharacterStatus& before, const CharacterStatus& after, bool isKeeper) {
    Show(before, after, isKeeper, true);
}

void CharacterStatusUI::ShowRates(const CharacterStatus& rates) {
    for (const Link<CharacterStatusItemUI>& item : items) {
        int64_t rate = rates[item->statusType];
        if (item->gainText) item->gainText->SetPlainText(rate > 0 ? "+" + RateText(rate) : "");
    }
}

void CharacterStatusUI::Show(const CharacterStatus& before, const CharacterStatus& after, bool isKeeper,
                             bool isRunning) {
    for (const Link<CharacterStatusItemUI>& item : items) {
        item->Owner().SetActive(!isKeeper || item->statusType != CharacterStatusType::Extra1);
        item->SetData(before[item->statusType], after[item->statusType], isRunning);
    }
}

}  // namespace engine_core::common_ui
