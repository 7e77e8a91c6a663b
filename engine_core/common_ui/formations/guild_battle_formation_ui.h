#pragma once

#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/formations/formation_deck_ui.h"

namespace engine_core::common_ui {

// What the guild's matches have left of a character, in percent.
class GuildBattleHealthUI : public Component {
public:
    void SetHealth(int64_t percent);

private:
    // Of a character whom they have tired, it stands out.
    Maybe<OrnTextUI> combatPowerText;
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

// A character in the guild's team, its sender, and how it does.
struct GuildBattleFormationMember {
    int64_t userId = 0;
    std::string userName;
    int64_t health = 100;
    // As it is now.
    int64_t combatPower = 0;
};
class GuildBattleFormationCharacterSlotUI : public FormationCharacterSlotUI {
public:
    // For the character that the slot shows already.
    void ShowMember(const GuildBattleFormationMember& member);

private:
    Link<GuildBattleHealthUI> healthUI;
    Link<OrnTextUI> userNameText;
};

// A team that the members of a guild fill together. Everybody moves his own characters; some may move all.
class GuildBattleFormationDeckUI : public FormationDeckUI {
public:
    // A member for each place of the formation.
    void Show(const common_data::Formation& formation, const List<GuildBattleFormationMember>& members,
              int64_t ownUserId, bool canMoveAll);
};

}  // namespace engine_core::common_ui
