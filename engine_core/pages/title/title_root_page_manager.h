#pragma once

#include "engine_core/pages/root_page_manager_base.h"
#include "engine_core/pages/title/op_movie_ui.h"
#include "engine_core/pages/title/splash_screen_ui.h"

namespace engine_core::pages {

ENUM(TitlePageType, Login, Tips)

// The pages of the title, from the first logo to the beginning of the game.
class TitleRootPageManager : public RootPageManagerBase<TitleRootPageManager, TitlePageType> {
public:
    Link<SplashScreenUI> splashScreenUI;
    Link<OpMovieUI> opMovieUI;

protected:
    std::string GetPagePrefabAddress(TitlePageType pageType) const override { return PageAddress(pageType); }
};

}  // namespace engine_core::pages
