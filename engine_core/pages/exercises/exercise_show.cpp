/*
 * Turns a training result that is already decided into what the exercise page shows step by step.
 * Find gathers the trainee, the supporters, the hand, its combos and the statuses before and
 * after, and gives nothing if the hand made no combo. FindExerciseReels then takes the combos in
 * their order and computes a rate and statuses for each stop, and DescribeComboRates writes the
 * same running rates as text. ConvertTestEntry makes a combo from a test entry in the same form as
 * the real ones.
 */
#include "engine_core/pages/exercises/exercise_show.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/training_action_log_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/card_role_combos.h"
#include "platform/data/format.h"
#include "platform/data/number.h"
#include "platform/data/shuffle.h"

namespace engine_core::pages {

using namespace common_data;

namespace {

constexpr int32_t MostSupporters = 3;

// Splits the supporters by whether a card of the hand belongs to them, and puts those with a card
// first. Empty places and the trainee's own character are left out. With two who played and four
// others, both of the two stay and one of the four is drawn.
List<Ref<PlainCharacterMasterWrapData>> ChooseSupporters(const TrainingDeckData& deck,
                                                         const List<ExerciseActionHandCardData>& hand) {
    List<Ref<PlainCharacterMasterWrapData>> played, others;
    for (const Ref<UserPlainCharacterData>& supporter : deck.AllCharacters()) {
        if (!supporter || supporter->CharacterMId() == deck.trainee->CharacterMId()) continue;
        bool hasPlayed = hand.Any([&](const ExerciseActionHandCardData& card) {
            return card.cardData && card.cardData->OwnerMId() == supporter->CharacterMId();
        });
        (hasPlayed ? played : others).Add(supporter->CharacterData());
    }
    // The groups are shuffled separately before they are joined. Shuffling the joined list would
    // let the cut below drop someone who played in favour of someone who didn't.
    Shuffle(played);
    Shuffle(others);
    played.AddRange(others);
    if (played.Count() > MostSupporters) played.resize(MostSupporters);
    return played;
}

// Keeps the order of the combos, because the callers compute the rate after the first one, the
// first two and so on from this list.
List<TrainingCardHands::Bonus> BonusesOf(const List<ExerciseActionHandComboResultData>& combos) {
    List<TrainingCardHands::Bonus> bonuses;
    for (const auto& combo : combos) {
        bonuses.Add({combo.completedHand.MasterObject().CalculationType(), combo.rewardRatePer10000});
    }
    return bonuses;
}

// Logs a warning if a bonus has taken something away. The statuses would then first fall and then rise.
void WarnOfLosses(const CharacterStatus& before, const CharacterStatus& withoutLastSpurt) {
    for (const auto& [name, number] : NamesOf(CharacterStatusType()).All()) {
        auto type = static_cast<CharacterStatusType>(number);
        if (withoutLastSpurt[type] >= before[type]) continue;
        Log::Warning(
            Format("[ExerciseRateLotteryUI] ラストスパート適用前ステータスが練習前ステータスを下回っています: "
                   "type={0}, comboFinalVal={1}, preExerciseVal={2}",
                   name, withoutLastSpurt[type], before[type]));
    }
}

}  // namespace

// Reads the hand from the action log, and the reward and statuses from the progress. Without a
// combo there is no rate to roll, so the result is empty before anything else is looked up.
Optional<ExerciseShow> ExerciseShow::Find(const TrainingProgressData& progress,
                                          const TrainingActionLogData& actionLog) {
    const TrainingEventRewardData& reward = progress.eventData.previousEventRewardData;
    const auto& hand = actionLog.SwappedExerciseActionHandCardDataList();
    auto combos = ExerciseActionHandComboResultData::ListOf(reward.commonRewardData.trainingCardRoleComboList, hand);
    if (combos.IsEmpty()) return {};
    ExerciseShow show{.trainee = progress.trainingDeckData.trainee->CharacterData(),
                      .supporters = ChooseSupporters(progress.trainingDeckData, hand),
                      .hand = hand,
                      .combos = combos,
                      .before = progress.PreviousTurnTrainingCharacterStatus(),
                      .after = progress.currentTrainingProcessCharacterData->Status(),
                      .coach = reward.coachRewardData};
    // Entries without card data are skipped. If no entry has any, the type stays Random.
    const auto* first = hand.Find([](const ExerciseActionHandCardData& card) { return bool(card.cardData); });
    if (first) show.exerciseType = first->cardData->ExerciseType();
    if (actionLog.ProgressData()->eventData.IsLastSpurtStarted()) {
        show.lastSpurt = FindLastSpurtBonus(progress.boardData.sugorokuBoardData.trainingSugorokuMId);
    }
    return show;
}

// A known id decides both the combo and its rate, and the rate of the entry is then ignored.
// Otherwise a random combo with the calculation type of the entry is used, together with the rate
// of the entry.
List<ExerciseActionHandComboResultData> ConvertTestEntry(const TestHandComboEntry& entry,
                                                         const List<ExerciseActionHandCardData>& playedHand) {
    const auto& combos = Tables().TrainingCardRoleComboMaster();
    auto row = combos.FindData(entry.masterComboId);
    int64_t rate = row ? row->bonusValue : entry.rewardRatePer10000;
    if (!row) {
        // An id of zero or less asks for a random combo on purpose, so only a positive id that
        // isn't found is worth a warning.
        if (entry.masterComboId > 0) {
            Log::Warning(Format("[ExerciseRateLotteryUI] masterComboId={0} が見つかりません。ランダム抽選します。",
                                entry.masterComboId));
        }
        auto rows = combos.FindAll([&](const auto& combo) { return combo.calculationType == entry.calculationType; });
        if (rows.IsEmpty()) return {};
        row = rows[Random::Range(0, rows.Count())];
    }
    List<int64_t> places = {0, 1, 2, 3, 4};
    Shuffle(places);
    // The places were shuffled before, so cutting the list to between one and five entries leaves
    // a random choice of cards.
    places.resize(static_cast<size_t>(Random::Range(1, places.Count() + 1)));
    return ExerciseActionHandComboResultData::ListOf(
        {{.mTrainingCardRoleComboId = row->id, .cardIndexList = places, .addRate = rate}}, playedHand);
}

List<ExerciseReel> FindExerciseReels(const ExerciseShow& show) {
    constexpr float usualRoll = 1;
    // The wheels roll faster with each further hand, up to six. The first one gets faster up to ten hands.
    auto between = [](int32_t count, int32_t most, float one, float many) {
        // One hand gives a share of 0, and the clamp keeps the value at `many` beyond `most`
        // hands. With four hands, the first speed is 1 + 1.5 * 3/9 = 1.5 and the tempo is 1 - 0.5
        // * 3/5 = 0.7.
        float share = std::clamp(static_cast<float>(count - 1) / static_cast<float>(most - 1), 0.0f, 1.0f);
        return one + (many - one) * share;
    };
    int32_t count = show.combos.Count();
    float firstSpeed = between(count, 10, 1, 2.5f), tempo = between(count, 6, 1, 0.5f);

    const List<TrainingCardHands::Bonus> hands = BonusesOf(show.combos);
    // The multiplier of all hands together. Each stop below compares its own part with it to find
    // how far the statuses have risen by then.
    double whole = ComputeComboMultiplier(hands, count);
    CharacterStatus target = show.after;
    if (show.lastSpurt) {
        // The statuses in `after` already contain the last spurt. The stops of the hands have to
        // lead to the statuses without it, so that the extra stop at the end still has something
        // to add.
        target = ComputePreLastSpurtStatus(show.after, show.before, *show.lastSpurt, whole);
        WarnOfLosses(show.before, target);
    }
    List<ExerciseReel> reels;
    for (int32_t i = 0; i < count; ++i) {
        double part = ComputeComboMultiplier(hands, i + 1);
        // The speed falls evenly from the first speed to 1 at the last hand. A single hand is
        // treated apart, because count - 1 would be a division by zero.
        float speed = count > 1 ? firstSpeed + (1 - firstSpeed) * static_cast<float>(i) / static_cast<float>(count - 1)
                                : firstSpeed;
        // The speed counts squared, so the early stops are much shorter. With four hands the times
        // are about 0.31, 0.39, 0.51 and 0.7 seconds.
        reels.Add({ComputeRatePercentage(part), ComputeIntermediateStatus(target, show.before, part, whole),
                   usualRoll * tempo / (speed * speed)});
    }
    // The last spurt rolls for the full usual time, however many hands came before, and ends
    // exactly at the statuses in `after`.
    if (show.lastSpurt) reels.Add({ComputeLastSpurtPercentage(whole, *show.lastSpurt), show.after, usualRoll});
    return reels;
}

// The first line has the number of combos and the final rate. Each further line has the bonus of
// one combo as it is stored and the rate reached with it, so a multiplier of 1.5 appears as
// 150.0%. Every type other than Add is written as MUL.
std::string DescribeComboRates(const ExerciseShow& show) {
    const List<TrainingCardHands::Bonus> hands = BonusesOf(show.combos);
    auto percent = [&](int32_t count) { return ComputeComboMultiplier(hands, count) * 100; };
    std::string text =
        Format("[ExerciseHandCombo] コンボ数: {0}  最終倍率: {1:F1}%", hands.Count(), percent(hands.Count()));
    for (int32_t i = 0; i < hands.Count(); ++i) {
        bool isAdded = hands[i].type == master_data::TrainingCardHandCalculationType::Add;
        text += Format("\n  [{0}] {1}  RewardRatePer10000={2}  累積倍率: {3:F1}%", i + 1, isAdded ? "ADD" : "MUL",
                       hands[i].value, percent(i + 1));
    }
    return text;
}

}  // namespace engine_core::pages
