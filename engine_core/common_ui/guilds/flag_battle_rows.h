#pragma once

#include "engine_core/common_ui/guilds/guild_member_info_ui.h"
#include "engine_core/common_ui/images/cancellable_image_base.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "platform/ui/image.h"

// Rows of the windows in which a guild prepares for a battle for flags.
namespace engine_core::common_ui {

// A place for a member: his icon and post, or an empty frame.
class GuildMemberIconSlotUI : public Component {
public:
    Link<CommonButton> button;

    void Show(const common_data::GuildMemberData* member);

private:
    Link<UserIconUI> icon;
    Link<GuildPostUI> post;
};

// The mark of the defenders, whom the enemies meet first.
class VersusGuildDefenseIconImageUI : public Component {
public:
    void Show(const common_data::GuildMemberData& member) { iconImage->SetEnabled(member.isDefenseMember); }

private:
    Link<Image> iconImage;
};

// The small figure of somebody's character in such a battle. A character without a picture leaves the last one in
// place.
class InGameVersusGuildBattleUserIconUI : public CancellableImageBase {
public:
    void SetCharacter(int64_t characterMId);
};

// A member to whom the guild can give a role or a place in the defense.
struct FlagBattleMember {
    common_data::GuildMemberData member;
    bool hasIt = false;
    bool isFree = true;  // false if all places are taken
    std::string action;
};
class FlagBattleMemberItem : public ScrollItemBase<FlagBattleMember> {
public:
    Link<CommonButton> actionButton;

protected:
    void SetDataProtected(const FlagBattleMember& entry, CancellationToken rxToken) override;

private:
    Link<GuildMemberInfoUI> memberInfo;
    Link<VersusGuildDefenseIconImageUI> defenseIcon;
    Link<OrnTextUI> actionText;
};
class FlagBattleMemberScroll : public SelectablePoolScrollGridBase<FlagBattleMemberItem, FlagBattleMember> {};

// A role and the members who have it. A touch on any place lets the player choose another member.
struct FlagBattleRole {
    Ref<common_data::GuildData> guild;
    int64_t battleRoleMId = 0;
    std::function<Task<>(int64_t battleRoleMId, CancellationToken)> choose;
};
class FlagBattleRoleItem : public ScrollItemBase<FlagBattleRole> {
public:
    Link<CommonButton> detailButton;

protected:
    void SetDataProtected(const FlagBattleRole& entry, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> descriptionText;
    List<Link<GuildMemberIconSlotUI>> slots;
};
class FlagBattleRoleScroll : public SelectablePoolScrollGridBase<FlagBattleRoleItem, FlagBattleRole> {};

// The character whom the enemies want to take, as one of the choices.
struct FlagBattleSymbol {
    networking::GuildBattleFlagDefenseGuildChara symbol;
    bool isCurrent = false;
};
class GuildSymbolIconUI : public CancellableImageBase {
public:
    void Show(int64_t characterMId);
};
class FlagBattleSymbolItem : public ScrollItemBase<FlagBattleSymbol> {
public:
    Link<CommonButton> applyButton;

protected:
    void SetDataProtected(const FlagBattleSymbol& entry, CancellationToken rxToken) override;

private:
    Link<GuildSymbolIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<SceneObject> appliedMark;
};
class FlagBattleSymbolScroll : public SelectablePoolScrollGridBase<FlagBattleSymbolItem, FlagBattleSymbol> {};

}  // namespace engine_core::common_ui
