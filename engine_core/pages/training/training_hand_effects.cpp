#include "engine_core/pages/training/training_hand_effects.h"

#include <algorithm>

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_ui/training/training_hand_views.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/text.h"

namespace engine_core::pages {

using common_data::CompletedHand;
using common_data::CompletedHands;
using common_data::TrainingCardHands;

namespace {

int32_t CountOf(const CompletedHands& hands, const TrainingCardHands::Combo* combo) {
    return static_cast<int32_t>(
        std::ranges::count_if(hands, [&](const CompletedHand& hand) { return hand.combo->id == combo->id; }));
}

}  // namespace

std::string HandEffects(const CompletedHands& now, const CompletedHands& then,
                        const TrainingCardHands::Additions& additions) {
    constexpr const char *New = "#FFEB04", *Kept = "#FFFFFF", *Lost = "#8A93AE";
    List<const TrainingCardHands::Combo*> combos = List<const TrainingCardHands::Combo*>::Empty();
    for (const CompletedHands& hands : {then, now}) {
        for (const CompletedHand& hand : hands) {
            if (!combos.Contains(hand.combo)) combos.Add(hand.combo);
        }
    }
    std::ranges::stable_sort(combos, std::greater(), [](const auto* combo) { return combo->rarity; });
    List<std::string> lines = List<std::string>::Empty();
    for (const TrainingCardHands::Combo* combo : combos) {
        // A combo that only needs a single card can be completed several times.
        int32_t countNow = CountOf(now, combo), countThen = CountOf(then, combo);
        for (int32_t i = 0; i < std::max(countNow, countThen); ++i) {
            const char* colour = i >= countThen ? Lost : i >= countNow ? New : Kept;
            lines.Add(Format("<nobr><color={0}>{1}</color></nobr>", colour,
                             Format(Texts().Training().TrainingCardExchangeEffectFormat(),
                                    OrnTextUI::Escape(common_data::ServerText(combo->name)),
                                    common_ui::HandEffect(*combo, additions))));
        }
    }
    // If there are more combos than this, they are shown side by side.
    constexpr int32_t MostRows = 4;
    return Join(lines, lines.Count() > MostRows ? "    " : "\n");
}

}  // namespace engine_core::pages
