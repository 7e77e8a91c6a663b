#include "benchmarks/figure.h"
#include "engine_core/common_data/training/sugoroku_board_hand_upgrade.h"

namespace {

using namespace engine_core;
using namespace engine_core::common_data;
using networking::TrainingCard;

// The game does this after each step of a training, before the player sees the board. Forty places offer a card, and
// each card is tried at all places of the hand. There are three hundred combos, which need two to five of sixty
// characters.
void JudgeBoard(benchmark::State& state) {
    List<TrainingCardHands::Combo> combos;
    List<TrainingCardHands::Condition> conditions;
    for (int64_t type = 2; type <= 16; ++type) {
        combos.Add({.id = type, .type = type, .bonusValue = type * 100, .rarity = type, .upgradeMetricPriority = type});
    }
    for (int64_t i = 0; i < 300; ++i) {
        combos.Add({.id = 100 + i, .type = 1, .bonusValue = 500, .rarity = i % 9, .upgradeMetricPriority = i % 9});
        auto& condition = conditions.Add({.id = i, .mTrainingCardRoleComboId = 100 + i, .practiceTypeList = {i % 5}});
        for (int64_t j = 0; j < 2 + i % 4; ++j) condition.mCharaIdList.Add(1 + (i + j * 7) % 60);
    }
    List<TrainingCard> hand;
    for (int64_t i = 0; i < 5; ++i) hand.Add({.mTrainingCardId = i, .mCharaId = 1 + i * 7, .practiceType = i % 3});

    for (auto _ : state) {
        TrainingCardHands rules(combos, conditions, [](int64_t) { return true; });
        CompletedHands now = rules.EnumerateAllCompletedHandsByCards(hand);
        SugorokuBoardHandUpgradeSettingData settings;
        for (int64_t i = 0; i < 40; ++i) {
            TrainingCard offered{.mTrainingCardId = 50 + i, .mCharaId = 1 + i, .practiceType = i % 5};
            benchmark::DoNotOptimize(EvaluatePieceUpgrade(rules, hand, now, offered, settings));
        }
    }
}

const benchmarks::Milliseconds board("training/judge_board", 2, JudgeBoard);

}  // namespace
