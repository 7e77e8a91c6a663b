#include "engine_core/pages/exercises/exercise_banners.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"

namespace engine_core::pages {

COMPONENT(ExerciseCoachTriggeredUI)
COMPONENT(ExerciseExtraBonusTriggeredUI)
COMPONENT(ExerciseSuperCoachTriggeredUI, causeSupportSceneCardLargeImageUI)
COMPONENT(ExerciseCharacterCutInUI, portrayalUI)

Task<> ExerciseSuperCoachTriggeredUI::PrepareOpenAsync(int64_t causeSupportSceneCardMId, CancellationToken token) {
    co_await causeSupportSceneCardLargeImageUI->SetDataAsync(causeSupportSceneCardMId, token);
}

Task<> ExerciseCharacterCutInUI::PrepareOpenAsync(Ref<common_data::PlainCharacterMasterWrapData> character,
                                                  CancellationToken token) {
    co_await portrayalUI->SetDataAsync(character->ImageId(), token);
}

}  // namespace engine_core::pages
