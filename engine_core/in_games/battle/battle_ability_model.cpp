/*
 * Turns the records of abilities and effects into objects that the battle can evaluate. The
 * constructors parse the JSON texts for conditions and cut-in weights once, so later evaluations
 * only go through lists. Text that isn't valid JSON is logged and counts as empty. A text in place
 * of a number that can't be read throws a FormatError, which passes through the constructor to its
 * caller.
 */
#include "engine_core/in_games/battle/battle_ability_model.h"

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/battle_texts.h"
#include "platform/data/json.h"
#include "platform/data/number.h"

namespace engine_core::in_games {

namespace {

using JsonArray = JsonValue::Array;
using JsonObject = JsonValue::Object;

// The array in this text. Any other text counts as an empty array, so that the ability has no conditions.
JsonArray ParseArray(const std::string& text) {
    if (text.empty()) return {};
    try {
        auto value = ReadJson<JsonValue>(text);
        if (auto* array = value.As<JsonArray>()) return std::move(*array);
    } catch (const FormatError& error) {
        Log::Warning(error.Text() + "\njson:\n" + text);
    }
    return {};
}

// Numbers can also be written as text: "12.5" gives 12.5. Other kinds of values, such as null or
// an array, give 0.
double ToNumber(const JsonValue& value) {
    if (auto* integer = value.As<int64_t>()) return static_cast<double>(*integer);
    if (auto* fraction = value.As<double>()) return *fraction;
    if (auto* text = value.As<std::string>()) {
        if (Optional<double> number = ParseDouble(*text)) return *number;
        throw FormatError("Not a number in an ability: " + *text);
    }
    return 0;
}

int64_t ToInteger(const JsonValue& value) {
    // Returned directly, because a double holds integers exactly only up to 2^53. Fractions go to
    // the nearest integer, and halves to the even one: 2.5 gives 2, and 3.5 gives 4.
    if (auto* integer = value.As<int64_t>()) return *integer;
    return ToInt64(RoundHalfToEven(ToNumber(value)));
}

BigValue ToBigValue(const JsonValue& value) {
    // The text is handed over whole, as a detour through double could lose digits.
    if (auto* text = value.As<std::string>()) return BigValue(*text);
    return ToInteger(value);
}

template <class T>
void AddIntegers(const JsonValue& value, List<T>& integers) {
    auto* array = value.As<JsonArray>();
    if (!array) return;
    for (const JsonValue& each : *array) integers.Add(static_cast<T>(ToInteger(each)));
}

BattleAbilityActivationCondition ParseCondition(const JsonObject& object) {
    BattleAbilityActivationCondition condition;
    // Unknown keys are ignored, and missing ones keep the defaults of the struct.
    for (const auto& [key, value] : object) {
        if (key == "type") condition.conditionType = static_cast<AbilityActivationConditionType>(ToInteger(value));
        if (key == "min") condition.minValue = ToBigValue(value);
        if (key == "max") condition.maxValue = ToBigValue(value);
        if (key == "status") condition.statusType = static_cast<StatusParamType>(ToInteger(value));
        if (key == "sameCharaIds") AddIntegers(value, condition.sameCharaIds);
        if (key == "positions") AddIntegers(value, condition.playerPositions);
        if (key == "detailPositions") AddIntegers(value, condition.detailPositions);
        if (key == "positionRank") condition.positionRank = static_cast<int32_t>(ToInteger(value));
        if (key == "passDetailTypes") AddIntegers(value, condition.passDetailTypes);
    }
    return condition;
}

// [[cut-in, weight], ...]
List<BattleAbilityCutInWeightEntry> ParseCutInWeights(const std::string& text) {
    List<BattleAbilityCutInWeightEntry> entries;
    for (const JsonValue& each : ParseArray(text)) {
        auto* pair = each.As<JsonArray>();
        // [[7, 1], [8], [9, null]] gives a single entry, the id 7 with the weight 1.
        if (!pair || pair->Count() < 2 || (*pair)[0].IsNull() || (*pair)[1].IsNull()) continue;
        entries.Add({ToInteger((*pair)[0]), ToNumber((*pair)[1])});
    }
    return entries;
}

}  // namespace

BattleAbilityConditions ParseAbilityConditions(const std::string& text) {
    BattleAbilityConditions groups;
    for (const JsonValue& element : ParseArray(text)) {
        List<BattleAbilityActivationCondition> group;
        // A condition outside an inner array forms a group of its own: [A, [B, C]] means A, or B
        // together with C.
        if (auto* single = element.As<JsonObject>()) group.Add(ParseCondition(*single));
        if (auto* several = element.As<JsonArray>()) {
            for (const JsonValue& each : *several) {
                if (auto* object = each.As<JsonObject>()) group.Add(ParseCondition(*object));
            }
        }
        // An empty group would count as met in every state, since it has no condition that could
        // fail.
        if (!group.IsEmpty()) groups.Add(std::move(group));
    }
    return groups;
}

// The initializers read this->master because the parameter has been moved from. The member must
// therefore stay declared before those that use it.
BattleAbilityEffectModel::BattleAbilityEffectModel(std::shared_ptr<const Master> master)
    : master(std::move(master)),
      effectType(static_cast<AbilityEffectType>(this->master->effectType)),
      conditions(ParseAbilityConditions(this->master->invokeCondition)) {}

BattleAbilityModel::BattleAbilityModel(std::shared_ptr<const Master> master, int64_t level)
    : master(std::move(master)),
      timing(static_cast<AbilityEvaluateTimingType>(this->master->timing)),
      level(level),
      conditions(ParseAbilityConditions(this->master->invokeCondition)),
      cutInWeights(ParseCutInWeights(this->master->mAbilityCutInWeightMap)) {
    for (const auto& effect : this->master->abilityEffectList) {
        // The pointer leads to the effect inside the ability's record but shares ownership of the
        // whole record. Nothing is copied, and the record lives as long as one of its effect
        // models.
        effects.Add(New<BattleAbilityEffectModel>(
            std::shared_ptr<const networking::BattleV2AbilityEffect>(this->master, &effect)));
    }
}

// Turn counts of 2 and 3 at the ability's level give 3; without effects the result is 0.
int32_t BattleAbilityModel::GetRemainTurn() const {
    int64_t longest = 0;
    for (const auto& effect : effects) longest = std::max(longest, effect->GetTurnCount(level));
    return static_cast<int32_t>(longest);
}

std::string BattleAbilityModel::GetDisplayAbilityName() const {
    return BattleTexts::Localize(master->name);
}

std::string BattleAbilityModel::GetColoredAbilityName() const {
    std::string_view color = BattleDataMediator::Instance().Config().abilityColorCode;
    // The configured color code has to come without "#", which is added here.
    return "<color=#" + std::string(color) + ">" + GetDisplayAbilityName() + "</color>";
}

}  // namespace engine_core::in_games
