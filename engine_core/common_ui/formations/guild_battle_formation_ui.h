#pragma once

#include "engine_core/common_data/guilds/common_team.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/formations/formation_deck_ui.h"

namespace engine_core::common_ui {

// The health that the guild's matches have left a character, in percent.
class GuildBattleHealthUI : public Component {
public:
    void SetHealth(int64_t percent);

private:
    // The power of a tired character, in another color.
    Maybe<OrnTextUI> combatPowerText;
    std::string freshColorKey = "white";
    Maybe<SceneObject> tiredMark;
    Maybe<SceneObject> exhaustedMark;
    Link<Image> fill;
    Link<OrnTextUI> valueText;
};

class GuildBattleCharacterIconUI : public Component {
public:
    // False if a picture is missing.
    Task<bool> SetDataAsync(Ref<common_data::PlainCharacterMasterWrapData> character, int64_t health,
                            CancellationToken token);

private:
    Link<PlainCharacterIconUI> iconUI;
    Link<GuildBattleHealthUI> healthUI;
};

// A character in a club's common team: how he does, and who has sent him.
class GuildBattleFormationCharacterSlotUI : public FormationCharacterSlotUI {
public:
    // Adds what is special for a common team to a place that is shown already.
    void ShowMember(const common_data::CommonTeamPlace& place, bool isOwn);
    // Shows the name of the character's owner in place of his own.
    void ShowUserName(bool isShown);

private:
    Link<GuildBattleHealthUI> healthUI;
    Link<SceneObject> ownMark;
    Link<SceneObject> userNameCover;
    Link<OrnTextUI> userNameText;
};

// A team that the members of a guild fill together, with its bench below the pitch where there is one. Everybody moves
// his own characters; some may move all.
class GuildBattleFormationDeckUI : public FormationDeckUI {
public:
    // Places have the numbers that they have in the team.
    void Show(const common_data::CommonTeam& team, int64_t ownUserId, bool canMoveAll);
    // Shows a changed team with a movement, like the base class.
    void ShowChange(const common_data::CommonTeam& team, int64_t ownUserId, bool canMoveAll);
    void ShowUserNames(bool areShown);

private:
    Maybe<SceneObject> bench;
    bool showsUserNames = false;
};

}  // namespace engine_core::common_ui
