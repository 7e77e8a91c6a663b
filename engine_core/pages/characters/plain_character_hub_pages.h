#pragma once

#include "engine_core/common_ui/characters/user_plain_character_scroll.h"
#include "engine_core/common_ui/films/film_player.h"
#include "engine_core/pages/function_hub/function_hub_pages.h"

namespace engine_core::pages {

class PlainCharacterHubPageManager : public ChildPageManagerBase<FunctionHubPageManager, PlainCharacterHubPageType> {
protected:
    std::string GetPagePrefabAddress(PlainCharacterHubPageType pageType) const override;
};

class PlainCharacterHubTopPage : public PageBase<PlainCharacterHubPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    Link<common_ui::CommonButton> inventoryButton;
    Link<common_ui::CommonButton> growthButton;
    // How many of all characters the player has, as text.
    Link<OrnTextUI> possessionCountText;
    // The characters whom the player got last, and those who can grow.
    List<Link<common_ui::UserPlainCharacterIconUI>> newestIcons;
    List<Link<common_ui::UserPlainCharacterIconUI>> growingIcons;
};

// A list of all characters whom the player has or can get for pieces.
class PlainCharacterInventoryPage : public PageBase<PlainCharacterHubPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    void ShowCharacters();
    Task<> OpenDetail(Ref<common_data::UserPlainCharacterData> character, CancellationToken token);
    Task<> Obtain(int64_t characterMId, CancellationToken token);
    Task<> Welcome(int64_t characterMId, CancellationToken token);

    Link<common_ui::UserPlainCharacterScroll> characters;
    Link<common_ui::FilmPlayer> films;
};

}  // namespace engine_core::pages
