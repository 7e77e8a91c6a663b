/*
 * Builds the texts about training from patterns of the table and from names of statuses and
 * exercises. The public methods choose a pattern, get a label from StatusLabel or ExerciseLabel,
 * turn rates into percentages and let Format join them. Both label helpers name a target only if
 * there is exactly one, and otherwise use the text for all. Status names and percentages come from
 * other tables, which are created for the call.
 */
#include "engine_core/localizations/training_table.h"

#include "engine_core/localizations/character_status_table.h"
#include "engine_core/localizations/param_unit_and_format_table.h"
#include "platform/data/format.h"
#include "platform/data/text.h"

namespace engine_core::localizations {

using common_data::CharacterStatusType;
using common_data::CharacterStatusValues;
using common_data::ExerciseExtraBonusEffectData;
using common_data::ExerciseType;
using common_data::TrainingBoardEventCategoryId;

namespace {

// Two decimals are enough to show every ten-thousandth without rounding: 1250 becomes "12.5%", and
// 1 becomes "0.01%".
std::string Percentage(int64_t rate) {
    return ParamUnitAndFormatTable().FormatPer(rate, 2);
}

}  // namespace

// The names of the exercises. The keys come from older names, so they don't match.
std::string TrainingTable::GetExerciseName(ExerciseType exerciseType) const {
    switch (exerciseType) {
        case ExerciseType::BodyTraining: return ExerciseTypeStrength();
        case ExerciseType::Dash: return ExerciseTypeDefence();
        case ExerciseType::Lifting: return ExerciseTypeShadow();
        case ExerciseType::PowerShoot: return ExerciseTypeRunning();
        case ExerciseType::ImageTraining: return ExerciseTypeMeditation();
        case ExerciseType::Random: return ExerciseTypeRandom();
    }
    // Reached only by a value that is none of the cases above. The call must not return, because
    // no text follows it.
    ThrowOutOfRange("exerciseType", exerciseType);
}

// Rates of 0, 500 and 0 name the second status. Rates of 500, 500 and 0 give the text for all, and
// so do rates of which none is above zero.
std::string TrainingTable::StatusLabel(const CharacterStatusValues& statusBonusEffectRate) const {
    auto isRaised = [](int64_t rate) { return rate > 0; };
    if (std::count_if(statusBonusEffectRate.begin(), statusBonusEffectRate.end(), isRaised) != 1) {
        return TargetStatusTypeAll();
    }
    auto only = std::find_if(statusBonusEffectRate.begin(), statusBonusEffectRate.end(), isRaised);
    // The position of the rate becomes the status type, so the order of the values must match the
    // numbers of CharacterStatusType, starting at 0.
    return CharacterStatusTable().GetStatusName(static_cast<CharacterStatusType>(only - statusBonusEffectRate.begin()));
}

std::string TrainingTable::GetExerciseAddStatusBonusEffectDescription(
    const CharacterStatusValues& statusBonusEffectRate) const {
    return Format(BoardEventDescriptionExerciseAddStatusBonus(), StatusLabel(statusBonusEffectRate));
}

std::string TrainingTable::GetExerciseAddStatusBonusEffectRewardDescription(
    TrainingBoardEventCategoryId categoryId, const CharacterStatusValues& statusBonusEffectRate) const {
    // The two gain categories reuse the text from before the event, and AddOtherStatusBonus has a
    // fixed text without a status or rate. Every other category gets the label and the percentage
    // below.
    switch (categoryId) {
        case TrainingBoardEventCategoryId::StatusGainMul:
        case TrainingBoardEventCategoryId::StatusGainAdd:
            return GetExerciseAddStatusBonusEffectDescription(statusBonusEffectRate);
        case TrainingBoardEventCategoryId::AddOtherStatusBonus:
            return BoardEventRewardDescriptionExerciseAddOtherStatusBonus();
        default: break;
    }
    // Only the largest rate is shown, even if the label stands for all: 0, 300 and 1500 give
    // "15%". The lower bound of 0 keeps negative rates out of the text. The values must not be
    // empty, since the result of max_element is read directly.
    int64_t largest =
        std::max<int64_t>(0, *std::max_element(statusBonusEffectRate.begin(), statusBonusEffectRate.end()));
    return Format(BoardEventRewardDescriptionExerciseAddStatusBonus(), StatusLabel(statusBonusEffectRate),
                  Percentage(largest));
}

std::string TrainingTable::ExerciseLabel(const List<ExerciseExtraBonusEffectData>& extraBonusEffectDataList) const {
    if (extraBonusEffectDataList.IsAbsent()) throw ArgumentNullError("extraBonusEffectDataList");
    // This counts entries and not different exercises, so two entries for the same exercise also
    // give the text for all. An empty list does too.
    if (extraBonusEffectDataList.Count() != 1) return TargetExerciseTypeAll();
    return GetExerciseName(extraBonusEffectDataList.First().targetExerciseType);
}

std::string TrainingTable::GetExerciseAddExtraBonusEffectDescription(
    const List<ExerciseExtraBonusEffectData>& extraBonusEffectDataList) const {
    return Format(BoardEventDescriptionExerciseAddExtraBonus(), ExerciseLabel(extraBonusEffectDataList));
}

std::string TrainingTable::GetExerciseAddExtraBonusEffectRewardDescription(
    const List<ExerciseExtraBonusEffectData>& extraBonusEffectDataList) const {
    // The label comes first because ExerciseLabel rejects an absent list before its entries are
    // read. The maxima start from the first entry, so at least one is needed.
    std::string label = ExerciseLabel(extraBonusEffectDataList);
    // The highest values of all entries. They may come from different entries.
    int64_t amount = extraBonusEffectDataList.First().upgradeAmount;
    int64_t rate = extraBonusEffectDataList.First().occurRate;
    // Entries with amount 1 at rate 3000 and amount 2 at rate 1000 are shown as amount 2 and
    // "30%", a pair that neither entry has.
    for (const auto& data : extraBonusEffectDataList) {
        amount = std::max(amount, data.upgradeAmount);
        rate = std::max(rate, data.occurRate);
    }
    return Format(BoardEventRewardDescriptionExerciseAddExtraBonus(), label, amount, Percentage(rate));
}

std::string TrainingTable::GetExerciseMitigationConditionEffectRewardDescription(int64_t conditionDiscountRate) const {
    return Format(BoardEventRewardDescriptionExerciseMitigationCondition(), Percentage(conditionDiscountRate));
}

std::string TrainingTable::GetPieceEffectDescription(const std::string& nameOrEffect) const {
    return Format(BoardPieceEffectDescriptionGetItem(), nameOrEffect);
}

std::string TrainingTable::GetStatusDebuffAnnounceMessage(const List<CharacterStatusType>& statusTypes) const {
    // An absent list is an error, while an empty one gives an empty text without reading the
    // pattern.
    if (statusTypes.IsAbsent()) throw ArgumentNullError("debuffStatusTypeLevelPairTable");
    if (statusTypes.IsEmpty()) return {};
    List<std::string> names;
    // The names keep the order of the list, and a repeated type is named again. A single name gets
    // no separator.
    for (CharacterStatusType type : statusTypes) names.Add(CharacterStatusTable().GetStatusName(type));
    return Format(TrainingProcessAnnounceStatusDebuff(), Join(names, " · "));
}

}  // namespace engine_core::localizations
