#include "engine_core/pages/tutorial/tutorial_settings.h"

#include "platform/assets/assets.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(TutorialSettings, speakerMId, releasedCharacterMId, traineeMId, supporterMId, friendMId, formationMId, steps)

namespace {

Task<Ref<Object>> LoadRecording(std::string, std::string bytes) {
    co_return New<TutorialRecording>(std::move(bytes));
}

[[maybe_unused]] const int loader = Assets::RegisterLoader(".replies.asset", LoadRecording);

}  // namespace

}  // namespace engine_core::pages
