#include "engine_core/pages/exercises/exercise_show.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/training_action_log_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/card_role_combos.h"
#include "platform/data/number.h"

namespace engine_core::pages {

using namespace common_data;

namespace {

constexpr int32_t MostSupporters = 3;

List<Ref<PlainCharacterMasterWrapData>> ChooseSupporters(const TrainingDeckData& deck,
                                                         const List<ExerciseActionHandCardData>& hand) {
    List<Ref<PlainCharacterMasterWrapData>> played, others;
    for (const Ref<UserPlainCharacterData>& supporter : deck.AllCharacters()) {
        if (!supporter || supporter->CharacterMId() == deck.trainee->CharacterMId()) continue;
        bool hasPlayed = hand.Any([&](const ExerciseActionHandCardData& card) {
            return card.joinSupportCharacterDataList.Any(
                [&](const auto& joined) { return joined->CharacterMId() == supporter->CharacterMId(); });
        });
        (hasPlayed ? played : others).Add(supporter->CharacterData());
    }
    for (auto* list : {&played, &others}) {
        for (int32_t i = list->Count() - 1; i > 0; --i) std::swap((*list)[i], (*list)[Random::Range(0, i + 1)]);
    }
    played.AddRange(others);
    if (played.Count() > MostSupporters) played.resize(MostSupporters);
    return played;
}

}  // namespace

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
    const auto* first = hand.Find([](const ExerciseActionHandCardData& card) { return bool(card.cardData); });
    if (first) show.exerciseType = first->cardData->ExerciseType();
    if (actionLog.ProgressData()->eventData.IsLastSpurtStarted()) {
        show.lastSpurt = FindLastSpurtBonus(progress.boardData.sugorokuBoardData.trainingSugorokuMId);
    }
    return show;
}

List<ExerciseActionHandComboResultData> ConvertTestEntry(const TestHandComboEntry& entry,
                                                         const List<ExerciseActionHandCardData>& playedHand) {
    auto rows = Tables().TrainingCardRoleComboMaster().FindAll([&](const auto& row) {
        return entry.masterComboId > 0 ? row.id == entry.masterComboId : row.calculationType == entry.calculationType;
    });
    if (rows.IsEmpty()) {
        Log::Warning("No hand is like the one to try: " + std::to_string(entry.masterComboId));
        return {};
    }
    const auto& row = rows[Random::Range(0, rows.Count())];
    List<int64_t> places = {0, 1, 2, 3, 4};
    for (int32_t i = places.Count() - 1; i > 0; --i) std::swap(places[i], places[Random::Range(0, i + 1)]);
    places.resize(static_cast<size_t>(Random::Range(1, places.Count() + 1)));
    return ExerciseActionHandComboResultData::ListOf(
        {{.mTrainingCardRoleComboId = row->id,
          .cardIndexList = places,
          .addRate = entry.masterComboId > 0 ? row->bonusValue : entry.rewardRatePer10000}},
        playedHand);
}

List<ExerciseReel> FindExerciseReels(const ExerciseShow& show) {
    constexpr float usualRoll = 1;
    // From one to ten hands the first reel gets faster; from one to six all do.
    auto between = [](int32_t count, int32_t most, float one, float many) {
        float share = std::clamp(static_cast<float>(count - 1) / static_cast<float>(most - 1), 0.0f, 1.0f);
        return one + (many - one) * share;
    };
    int32_t count = show.combos.Count();
    float firstSpeed = between(count, 10, 1, 2.5f), tempo = between(count, 6, 1, 0.5f);

    List<TrainingCardHands::Bonus> hands;
    for (const auto& combo : show.combos) {
        hands.Add({combo.completedHand.MasterObject().CalculationType(), combo.rewardRatePer10000});
    }
    double whole = ComputeComboMultiplier(hands, count);
    CharacterStatus target =
        show.lastSpurt ? ComputePreLastSpurtStatus(show.after, show.before, *show.lastSpurt, whole) : show.after;
    List<ExerciseReel> reels;
    for (int32_t i = 0; i < count; ++i) {
        double part = ComputeComboMultiplier(hands, i + 1);
        float speed = count > 1 ? firstSpeed + (1 - firstSpeed) * static_cast<float>(i) / static_cast<float>(count - 1)
                                : firstSpeed;
        reels.Add({ComputeRatePercentage(part), ComputeIntermediateStatus(target, show.before, part, whole),
                   usualRoll * tempo / (speed * speed)});
    }
    if (show.lastSpurt) reels.Add({ComputeLastSpurtPercentage(whole, *show.lastSpurt), show.after, usualRoll});
    return reels;
}

}  // namespace engine_core::pages
