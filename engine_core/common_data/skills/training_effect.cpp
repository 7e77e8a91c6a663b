#include "engine_core/common_data/skills/training_effect.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/status_types.h"
#include "platform/data/format.h"
#include "platform/log.h"

namespace engine_core::common_data {

using localizations::ValueFormatType;

List<TrainingEffect> TrainingEffect::ListOf(const List<int64_t>& types, const List<int64_t>& values) {
    auto effects = List<TrainingEffect>::Empty();
    const auto& details = Tables().TrainingStatusTypeDetailMaster();
    for (int32_t i = 0; i < types.Count(); ++i) {
        auto detail = details.FindByType(types[i]);
        if (detail && i < values.Count()) {
            effects.Add(TrainingEffect(std::move(detail), values[i]));
        } else {
            Log::Warning(Format("The training effect {0} is unknown or lacks its value", types[i]));
        }
    }
    return effects;
}

List<SkillData> TrainingEffect::DisplayListOf(const List<int64_t>& types, const List<int64_t>& values) {
    auto shown = List<SkillData>::Empty();
    for (const TrainingEffect& effect : ListOf(types, values)) {
        shown.Add({.iconId = effect.IconId(),
                   .name = effect.Name(),
                   .description = effect.Description(),
                   .value = effect.ValueWithUnit()});
    }
    return shown;
}

int64_t TrainingEffect::Type() const {
    return detail->type;
}
int64_t TrainingEffect::ExerciseCardMId() const {
    // Types from this range stand for practice cards: 65,000,012 is card 12.
    constexpr int64_t Cards = 650, PerKind = 100'000;
    return Type() / PerKind == Cards ? Type() % PerKind : 0;
}
int64_t TrainingEffect::IconId() const {
    return detail->iconId;
}
std::string TrainingEffect::Name() const {
    return ServerText(detail->name);
}
std::string TrainingEffect::Description() const {
    return ServerText(detail->description);
}
std::string TrainingEffect::ValueWithUnit() const {
    return Texts().ParamUnitAndFormat().FormatValue(value, static_cast<ValueFormatType>(detail->valueType));
}

}  // namespace engine_core::common_data
