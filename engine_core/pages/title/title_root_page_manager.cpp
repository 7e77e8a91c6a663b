#include "engine_core/pages/title/title_root_page_manager.h"

#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(TitleRootPageManager, splashScreenUI, opMovieUI)

}  // namespace engine_core::pages
