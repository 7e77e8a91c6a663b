/*
 * Fills a window that asks before a card grows, sends the request when the player agrees, and
 * closes with the rewards as its result. The kind of growth is hidden in GrowthWay, so the same
 * steps serve points and pieces.
 */
#include "engine_core/common_ui/growth/growth_modal_base.h"

#include "engine_core/common_data/characters/user_card_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"

namespace engine_core::common_ui {

namespace {

const localizations::ParamUnitAndFormatTable& Formats() {
    return Texts().ParamUnitAndFormat();
}

}  // namespace

void UntypedGrowthModal::Ask(GrowthWay way, int64_t afterLevel) {
    currentLevelText->SetPlainText(Formats().FormatLevel(way.range.currentLevel));
    afterLevelText->SetPlainText(Formats().FormatLevel(afterLevel));
    prices->SetItemDataList(way.pricesOf(afterLevel));
    OnTap(cancelButton, [this] { CloseModal(); });
    // Only points are handed over as the amount to pay; for a liberation, which costs pieces, the
    // map is empty. The handlers copy the way, since they run long after Ask has returned.
    OnPay(
        levelUpButton, [way, afterLevel] { return GrowthPrice::PointsOf(way.pricesOf(afterLevel)); },
        [this, way, afterLevel](CancellationToken token) { return Grow(way, afterLevel, std::move(token)); });
}

std::string UntypedGrowthModal::MaxLevels(const common_data::UserCardData& card, int64_t afterLiberationLevel) {
    const std::string highest = Formats().CharacterMaxLevelFormat();
    return Format(highest, card.GetCurrentMaxLevel()) + " ▶ " + Format(highest, card.GetMaxLevel(afterLiberationLevel));
}

Task<> UntypedGrowthModal::Grow(GrowthWay way, int64_t afterLevel, CancellationToken token) {
    // The result must be set before Close. If the request throws, neither line takes effect and
    // the window stays open.
    SetCloseParameter(Optional<common_data::ReceivedRewards>(co_await way.grow(afterLevel, token)));
    Close();
}

}  // namespace engine_core::common_ui
