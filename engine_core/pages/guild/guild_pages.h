#pragma once

#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

ENUM(GuildPageType, GuildMemberTop, GuildFindGuild, GuildFindMember)

// The section of the player's guild. Without one it opens the page on which he can find one.
class GuildPageManager : public ChildPageManagerBase<MainRootPageManager, GuildPageType> {
public:
    void TryOpenFirstPage() override;

protected:
    // Depends on whether the player has a guild.
    GuildPageType FirstPageType() const override;
    Task<PageResult> OnPreOpen() override;
};

}  // namespace engine_core::pages
