#pragma once

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_ui/characters/trained_character_lists.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/guilds/guild_post_ui.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

// A trained character of another player, as a recommendation.
class RecommendedCharacter : public Object {
public:
    RecommendedCharacter(const networking::CharaVariableRecommendStatus& record, bool isOfOwnGuild)
        : record(record), isOfOwnGuild(isOfOwnGuild), character(New<common_data::UserTrainedCharacterData>(record)) {}

    const networking::CharaVariableRecommendStatus record;
    const bool isOfOwnGuild;  // if he belongs to the player's guild, his role there is shown
    const Ref<common_data::UserTrainedCharacterData> character;
};

class RecommendCharacterScrollItem : public common_ui::ScrollItemBase<RecommendedCharacter> {
protected:
    void SetDataProtected(const Ref<RecommendedCharacter>& data, CancellationToken rxToken) override;

private:
    Link<common_ui::UserTrainedCharacterIconUI> iconUI;
    Link<OrnTextUI> userNameText;
    Link<OrnTextUI> characterNameText;
    Link<OrnTextUI> guildNameText;
    Link<common_ui::GuildPostUI> postUI;
    // The scenario in which he was trained.
    Link<OrnTextUI> trainedScenarioNameText;
    // A frame for the player's own characters.
    Link<SceneObject> meFrameObject;
    Link<common_ui::CommonButton> profileButton;
};
class RecommendCharacterScroll
    : public common_ui::SelectablePoolScrollGridBase<RecommendCharacterScrollItem, RecommendedCharacter> {};

// Recommends characters that other players have trained.
class RecommendCharacterPage : public PageBase<MainRootPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    void Show(const List<networking::CharaVariableRecommendStatus>& characters, bool areOfOwnGuild);

    Link<common_ui::CommonToggle> allTab;
    Link<common_ui::CommonToggle> guildTab;
    Link<RecommendCharacterScroll> scroll;
};

}  // namespace engine_core::pages
