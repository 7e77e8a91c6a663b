#include "sandbox/training/cards.h"

#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/training/card_role_combos.h"
#include "engine_core/master_data/training/cards.h"
#include "sandbox/decks.h"
#include "sandbox/master_data.h"
#include "sandbox/training/effects.h"

namespace sandbox {

using namespace engine_core::master_data;
using engine_core::common_data::ExerciseLastSpurtBonusData;
using engine_core::common_data::TrainingCardHands;
using networking::TrainingBoardTrainingCard;
using networking::TrainingCard;

namespace {

constexpr int32_t HandSize = 5;
constexpr std::array<int64_t, 3> WeightByRarity{1000, 120, 25};
constexpr int64_t LevelsOfAnybody = 10;  // without them somebody of level 1 would hardly ever come
constexpr int64_t PercentOfAPracticeLevel = 10;
constexpr int64_t PowerOfTheTired = 50;
constexpr int64_t TiredBelow = 20;
constexpr int64_t LeastCost = 8, MostCost = 15;  // of condition

TrainingCard CardOf(const TrainingCardMasterValueObject& row, int64_t ownerMId, int64_t cardCharaId) {
    return {.mTrainingCardId = row.id,
            .mCharaId = ownerMId,
            .level = 1,
            .cardGroupType = row.rarity > 0 ? 1 : 0,
            .practiceType = row.practiceType,
            .imageId = row.imageId,
            .mTrainingCardCharaId = cardCharaId,
            .routeType = row.routeType};
}

bool CanOwnCards(int64_t characterMId) {
    auto character = Table<CharaMasterContainer>().FindData(characterMId);
    return character && !character->IsAssistEquipment();
}

int64_t LevelOf(const TrainingRun& run, int64_t practiceType) {
    const auto* progress = FindBy(run.practices, &networking::TrainingPracticeProgress::practiceType, practiceType);
    return progress ? progress->level : 1;
}

CharacterStatus Bonuses(const TrainingRun& run) {
    using enum TrainingEffect;
    return CharacterStatus({EffectOf(run, BodyBonus), EffectOf(run, StaminaBonus), EffectOf(run, TechniqueBonus),
                            EffectOf(run, VisionBonus), EffectOf(run, QuicknessBonus), EffectOf(run, PowerBonus), 0});
}

int64_t PowerWith(const networking::TrainingCharaVariable& character, const CharacterStatus& gain) {
    networking::TrainingCharaVariable stronger = character;
    AddStatus(stronger, gain);
    Rate(stronger);
    return stronger.combatPower;
}

}  // namespace

CardPool::CardPool(const TrainingRun& run) {
    const auto& owned = Table<TrainingCardCharaMasterContainer>();
    for (const auto& support : run.pending.supportDetailList) {
        for (const auto& row : owned.RowsBy(&TrainingCardCharaMasterValueObject::mCharaId, support.mCharaId)) {
            auto card = Table<TrainingCardMasterContainer>().FindData(row.mTrainingCardId);
            if (!card || row.level > support.level) continue;
            auto rarity = std::clamp<int64_t>(card->rarity, 0, WeightByRarity.size() - 1);
            int64_t weight = WeightByRarity[rarity] * (LevelsOfAnybody + support.level);
            cards.Add(CardOf(*card, support.mCharaId, row.id));
            weights.Add(rarity > 0 ? Raised(weight, run, TrainingEffect::SpecialCards) : weight);
        }
    }
}

TrainingCard CardPool::Draw(Luck& luck) const {
    return cards[luck.Weigh(weights)];
}

TrainingBoardTrainingCard OnBoard(const TrainingCard& card) {
    return {.mTrainingCardId = card.mTrainingCardId, .mCharaId = card.mCharaId, .practiceType = card.practiceType};
}

TrainingCard InHand(const TrainingBoardTrainingCard& card) {
    auto row = Table<TrainingCardMasterContainer>().FindData(card.mTrainingCardId);
    auto owned = Table<TrainingCardCharaMasterContainer>().FindFirst(
        [&](const auto& row) { return row.mCharaId == card.mCharaId && row.mTrainingCardId == card.mTrainingCardId; });
    return CardOf(*row, card.mCharaId, owned ? owned->id : 0);
}

PracticeRules::PracticeRules(const TrainingRun& run)
    : run(run),
      hands(Table<TrainingCardRoleComboMasterContainer>().Values(),
            Table<TrainingCardRoleComboConditionMasterContainer>().Values(), CanOwnCards) {}

CharacterStatus PracticeRules::Of(const TrainingCard& card) const {
    auto row = Table<TrainingCardLevelMasterContainer>().FindByCardMid(card.mTrainingCardId);
    int64_t level = LevelOf(run, card.practiceType);
    return row ? CharacterStatus::Of(*row).MultiplyPermyriadAndRound(10000 +
                                                                     (level - 1) * PercentOfAPracticeLevel * 100)
               : CharacterStatus();
}

// The hands' bonus is what the player sees multiply his cards; skills that make more of it do so behind it.
PracticeRules::Result PracticeRules::Play(const List<TrainingCard>& hand,
                                          const ExerciseLastSpurtBonusData& bonus) const {
    Result result;
    List<TrainingCardHands::Bonus> bonuses;
    for (const auto& completed : hands.EnumerateAllCompletedHandsByCards(hand)) {
        const auto* addition = FindBy(run.handBonuses, &networking::WrapperKeyValueIntInt::k, completed.combo->id);
        int64_t rate = completed.combo->bonusValue + (addition ? addition->v : 0);
        bonuses.Add({completed.combo->CalculationType(), rate});
        result.hands.Add({completed.combo->id, completed.places, rate});
    }
    result.multiplier = ComputeLastSpurtMultiplier(ComputeComboMultiplier(bonuses, bonuses.Count()), bonus);

    CharacterStatus cards = Bonuses(run);
    for (const TrainingCard& card : hand) cards = cards + Of(card);
    double more = (result.multiplier - 1) * static_cast<double>(EffectOf(run, TrainingEffect::Hands));
    double rate =
        (result.multiplier * 10000 + more) * static_cast<double>(Raised(10000, run, TrainingEffect::Practice)) / 10000;
    if (run.pending.condition < TiredBelow) rate = rate * PowerOfTheTired / 100;
    result.gain = cards.MultiplyPermyriadAndRound(std::llround(rate));
    return result;
}

void DealHand(TrainingStep& step) {
    auto& pending = step.run.pending;
    const CardPool pool(step.run);
    pending.handList = List<TrainingCard>(HandSize);
    pending.handSupportMCharaIdList = List<networking::WrapperIntList>(HandSize);
    for (int32_t place = 0; place < HandSize; ++place) TakeCard(step, place, pool.Draw(step.luck));
    DescribeHand(step.run);
}

void TakeCard(TrainingStep& step, int64_t place, TrainingCard card) {
    constexpr int64_t ChanceToJoin = 1500;
    auto& pending = step.run.pending;
    auto& joining = pending.handSupportMCharaIdList[place].l = List<int64_t>::Empty();
    for (const auto& support : pending.supportDetailList) {
        if (support.IsSupportAssistEquipment()) continue;
        if (support.mCharaId == card.mCharaId || step.luck.Has(ChanceToJoin)) joining.Add(support.mCharaId);
    }
    card.index = place;
    pending.handList[place] = std::move(card);
}

void DescribeHand(TrainingRun& run) {
    const PracticeRules rules(run);
    auto& rewards = run.pending.handRewardList = List<networking::TrainingCardReward>::Empty();
    auto& progress = run.pending.practiceProgressList = List<networking::TrainingPracticeProgress>::Empty();
    for (const TrainingCard& card : run.pending.handList) {
        AddStatus(rewards.Add({.conditionMin = LeastCost, .conditionMax = MostCost}), rules.Of(card));
        const auto* kind =
            FindBy(run.practices, &networking::TrainingPracticeProgress::practiceType, card.practiceType);
        progress.Add(kind ? *kind
                          : networking::TrainingPracticeProgress{.practiceType = card.practiceType, .level = 1});
    }
}

void OfferCards(TrainingRun& run, const networking::TrainingSugorokuPiece& piece) {
    const PracticeRules rules(run);
    auto hand = run.pending.handList;
    const int64_t present = PowerWith(run.character, rules.Play(hand).gain) - run.character.combatPower;
    auto& offered = run.pending.boardTrainingCardList = piece.availableTrainingCardList;
    for (TrainingBoardTrainingCard& card : offered) {
        card.combatPower = present;
        card.cardPreviewList = List<networking::TrainingTrainingCardPreview>::Empty();
        for (int32_t place = 0; place < hand.Count(); ++place) {
            TrainingCard given = std::exchange(hand[place], InHand(card));
            int64_t total = PowerWith(run.character, rules.Play(hand).gain);
            card.cardPreviewList.Add({place, total - run.character.combatPower, total});
            hand[place] = std::move(given);
        }
    }
}

}  // namespace sandbox
