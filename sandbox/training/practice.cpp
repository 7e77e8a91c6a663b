#include "sandbox/training/practice.h"

#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/training_growth.h"
#include "engine_core/master_data/training/battles.h"
#include "engine_core/master_data/training/card_role_combos.h"
#include "engine_core/master_data/training/cards.h"
#include "engine_core/master_data/training/events.h"
#include "sandbox/master_data.h"
#include "sandbox/training/effects.h"
#include "sandbox/training/gains.h"

namespace sandbox {

using namespace engine_core::master_data;
using engine_core::common_data::CharacterStatusValues;
using engine_core::common_data::TrainingCardHands;
using networking::TrainingCard;
using networking::TrainingPracticeProgress;

namespace {

constexpr int64_t Whole = 10000;
constexpr int64_t MoreByPracticeLevel = 500;
constexpr int64_t MoreByJoining = 100;  // for each supporter who trains with him
constexpr int64_t MoreByExtraGrade = 2500;
constexpr int64_t TiredBelow = 20, RateOfTheTired = 5000;
constexpr int64_t LeastCost = 8, MostCost = 15, MostSaving = 7000;

bool CanOwnCards(int64_t characterMId) {
    auto character = Table<CharaMasterContainer>().FindData(characterMId);
    return character && !character->IsAssistEquipment();
}

int64_t LevelOf(const TrainingRun& run, int64_t practiceType) {
    const auto* progress = run.practices.Find(&TrainingPracticeProgress::practiceType, practiceType);
    return progress ? progress->level : 1;
}

CharacterStatus Bonuses(const TrainingRun& run) {
    using enum TrainingEffect;
    return CharacterStatus({EffectOf(run, BodyBonus), EffectOf(run, StaminaBonus), EffectOf(run, TechniqueBonus),
                            EffectOf(run, VisionBonus), EffectOf(run, QuicknessBonus), EffectOf(run, PowerBonus), 0});
}

// Adds the bonuses of the deck, for those statuses that the cards train at all.
CharacterStatus WithBonuses(const CharacterStatus& cards, const TrainingRun& run) {
    CharacterStatusValues values = cards.Values();
    const CharacterStatus bonuses = Bonuses(run);
    for (size_t i = 0; i < values.size(); ++i) {
        if (values[i] > 0) values[i] += bonuses.Values()[i];
    }
    return CharacterStatus(values);
}

CharacterStatus RaisedBy(const CharacterStatus& status, const CharacterStatus& rates) {
    CharacterStatusValues values = status.Values();
    for (size_t i = 0; i < values.size(); ++i) values[i] += values[i] * rates.Values()[i] / Whole;
    return CharacterStatus(values);
}

// Decides whether exercises go into an extra round. Returns how much that adds, or 0.
int64_t ExtraRate(TrainingStep& step) {
    int64_t extra = 0;
    for (const auto* status : ActiveStatuses(step.run)) {
        for (const auto& bonus : ParseExtraBonuses(status->conditionEffectGradeUpMapOnType)) {
            bool isPlayed = step.run.pending.handList.Any([&](const TrainingCard& card) {
                return bonus.practiceType < 0 || card.practiceType == bonus.practiceType;
            });
            if (isPlayed && step.luck.Has(bonus.rate)) extra += bonus.grade * MoreByExtraGrade;
        }
    }
    return extra;
}

// Lets the best coach help who was announced on the cards of the hand. His rank decides how much he adds, and he
// teaches his own skills.
void Coach(TrainingStep& step, const CharacterStatus& gain) {
    const auto& announced = step.run.pending.handRewardList;
    platform::Ref<const TrainingCoachRankMasterObject> rank;
    int64_t coachMId = 0;
    for (const auto& reward : announced) {
        for (int64_t id : reward.coachRankIdList) {
            auto row = Table<TrainingCoachRankMasterContainer>().FindData(id);
            if (!row || (rank && row->rank <= rank->rank)) continue;
            rank = row;
            coachMId = reward.coachEffectMCharaIdChara;
        }
    }
    if (!rank) return;
    auto& reward = step.coachReward;
    reward.mTrainingCoachRankId = rank->id;
    (rank->isHigh != 0 ? reward.superCoachEffectNumber : reward.coachEffectNumber) = rank->effectNumber;
    reward.coachEffectMCharaIdChara = coachMId;
    reward.coachMCharaIdList = {coachMId};
    for (const auto& support : step.run.pending.supportDetailList) {
        if (rank->isHigh != 0 && support.IsSupportSceneCard() && reward.coachEffectMCharaIdSpecialSupport == 0)
            reward.coachEffectMCharaIdSpecialSupport = support.mCharaId;
    }
    int64_t rate = step.luck.Between(rank->conditionEffectMin, rank->conditionEffectMax);
    Gain(step, reward, gain.MultiplyPermyriadAndRound(Raised(rate, step.run, TrainingEffect::Coaches)));

    const auto* coach = step.run.pending.supportDetailList.Find(&networking::TrainingSupport::mCharaId, coachMId);
    for (const auto& lesson : Table<CharaTrainingCoachRankRewardMasterContainer>().RowsBy(
             &CharaTrainingCoachRankRewardMasterValueObject::mCharaId, coachMId)) {
        if (lesson.minRank > rank->rank || !step.luck.Has(lesson.rate)) continue;
        auto row = Table<TrainingEventRewardMasterContainer>().FindData(lesson.mTrainingEventRewardId);
        if (!row) continue;
        for (const auto& skill : ParseTaughtAbilities(row->getAbilityJson)) {
            if (skill.coachCharaLevelMin <= coach->level) Learn(step.run, reward, skill.id, skill.level);
        }
    }
}

void LearnFromCards(TrainingStep& step) {
    for (const TrainingCard& card : step.run.pending.handList) {
        for (const auto& row : Table<TrainingCardRewardAbilityMasterContainer>().RowsBy(
                 &TrainingCardRewardAbilityMasterValueObject::mTrainingCardId, card.mTrainingCardId)) {
            if (step.luck.Has(row.abilityRate)) Learn(step.run, step.reward, row.abilityId, row.abilityLevel);
        }
    }
}

}  // namespace

PracticeRules::PracticeRules(const TrainingRun& run)
    : run(run),
      hands(Table<TrainingCardRoleComboMasterContainer>().Values(),
            Table<TrainingCardRoleComboConditionMasterContainer>().Values(), CanOwnCards) {
    const auto& trainee = run.pending.supportDetailList.First();
    auto growth = Table<CharaTrainingCorrectionMasterContainer>().FindData(trainee.mCharaId, trainee.level);
    if (growth) moreRates = CharacterStatus::Of(*growth);
    for (const auto* status : ActiveStatuses(run)) {
        moreRates = moreRates + CharacterStatus::FromJson(status->practiceParamRateMap) +
                    CharacterStatus::FromJson(status->afterPracticeParamRateMap);
        morePoints = morePoints + CharacterStatus::FromJson(status->afterPracticeParamAddMap);
    }
}

CharacterStatus PracticeRules::Of(const TrainingCard& card) const {
    auto row = Table<TrainingCardLevelMasterContainer>().FindByCardMid(card.mTrainingCardId);
    int64_t more = (LevelOf(run, card.practiceType) - 1) * MoreByPracticeLevel;
    return row ? CharacterStatus::Of(*row).MultiplyPermyriadAndRound(Whole + more) : CharacterStatus();
}

std::pair<int64_t, int64_t> PracticeRules::Cost() const {
    int64_t saving = EffectOf(run, TrainingEffect::ConditionSaver);
    for (const auto* status : ActiveStatuses(run)) saving += status->conditionDiscountRate;
    int64_t left = Whole - std::min(saving, MostSaving);
    return {LeastCost * left / Whole, MostCost * left / Whole};
}

// The result shows the multiplier of the hands. Skills that strengthen hands also count, but aren't shown in it.
PracticeRules::Result PracticeRules::Play(const List<TrainingCard>& hand,
                                          const ExerciseLastSpurtBonusData& bonus) const {
    Result result;
    List<TrainingCardHands::Bonus> bonuses;
    for (const auto& completed : hands.EnumerateAllCompletedHandsByCards(hand)) {
        const auto* addition = run.handBonuses.Find(&networking::WrapperKeyValueIntInt::k, completed.combo->id);
        int64_t rate = completed.combo->bonusValue + (addition ? addition->v : 0);
        bonuses.Add({completed.combo->CalculationType(), rate});
        result.hands.Add({completed.combo->id, completed.places, rate});
    }
    result.multiplier = ComputeLastSpurtMultiplier(ComputeComboMultiplier(bonuses, bonuses.Count()), bonus);

    CharacterStatus cards;
    for (const TrainingCard& card : hand) cards = cards + Of(card);
    double more = (result.multiplier - 1) * static_cast<double>(EffectOf(run, TrainingEffect::Hands)) / Whole;
    auto rate = static_cast<double>(Raised(Whole, run, TrainingEffect::Practice)) * (result.multiplier + more);
    if (run.pending.condition < TiredBelow) rate = rate * RateOfTheTired / Whole;
    result.gain =
        RaisedBy(WithBonuses(cards, run).MultiplyPermyriadAndRound(std::llround(rate)), moreRates) + morePoints;
    return result;
}

CharacterStatus PracticeRules::WithOthers(const CharacterStatus& gain, const List<networking::WrapperIntList>& joining,
                                          int64_t extraRate) {
    std::set<int64_t> others;
    for (const auto& each : joining) others.insert(each.l.begin(), each.l.end());
    return gain.MultiplyPermyriadAndRound(Whole + extraRate + std::ssize(others) * MoreByJoining);
}

void Practise(TrainingStep& step, const ExerciseLastSpurtBonusData& bonus) {
    TrainingRun& run = step.run;
    const PracticeRules rules(run);
    const auto result = rules.Play(run.pending.handList, bonus);
    const int64_t extra = ExtraRate(step);
    const CharacterStatus gain = PracticeRules::WithOthers(result.gain, run.pending.handSupportMCharaIdList, extra);
    Gain(step, step.reward, gain);
    step.reward.sugorokuReward.cardRoleComboList = result.hands;
    step.reward.baseConditionEffectRate = std::llround(result.multiplier * Whole);
    step.reward.conditionEffectRate = step.reward.baseConditionEffectRate * (Whole + extra) / Whole;
    Coach(step, gain);
    LearnFromCards(step);

    for (const TrainingCard& card : run.pending.handList) Exercise(run, card.practiceType, 1);
    auto [least, most] = rules.Cost();
    ChangeCondition(step, -step.luck.Between(least, most));
}

}  // namespace sandbox
