#pragma once

#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

ENUM(GuildPageType, GuildMemberTop, GuildFindGuild, GuildFindMember)

// The player's guild; without one, where he finds it.
class GuildPageManager : public ChildPageManagerBase<MainRootPageManager, GuildPageType> {
protected:
    // It changes with his membership.
    GuildPageType FirstPageType() const override;
    Task<PageResult> OnPreOpen() override;
};

}  // namespace engine_core::pages
