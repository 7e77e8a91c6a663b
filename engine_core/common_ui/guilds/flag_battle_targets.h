#pragma once

#include "engine_core/common_ui/guilds/flag_battle_rows.h"
#include "engine_core/networking/records/flag_defense/field.h"
#include "engine_core/networking/records/flag_defense/results.h"
#include "platform/ui/slider.h"

// Rows with the people and symbols of a battle for flags, while it runs and when it is over.
namespace engine_core::common_ui {

// Somebody or something to attack. A touch calls `onSelect`, and the owner of the rows marks the chosen one.
class FlagBattleTargetItem : public Component, public TapTarget {
public:
    Link<SelectionUI> selectionUI;
    Link<CommonButton> selectButton;

    void SetSelected(bool isSelected) { selectionUI->SetState(isSelected); }

protected:
    // Shows the row as not chosen.
    void Begin(std::function<void()> onSelect);
};

class InGameVersusGuildBattleSelectionSymbolListItem : public FlagBattleTargetItem {
public:
    Link<GuildSymbolIconUI> symbolIconUI;
    Link<OrnTextUI> symbolNameText;
    Link<Slider> hpSlider;
    Link<OrnTextUI> hpPercentText;

    void Initialize(const networking::FieldDataBoss& symbol, std::function<void()> onSelect);
    // Members are the targets 0 to 4, and the symbol comes after them.
    static constexpr int32_t TargetIndexForSymbol = 5;
};

class InGameVersusGuildBattleSelectionTargetListItem : public FlagBattleTargetItem {
public:
    Link<InGameVersusGuildBattleUserIconUI> userIconUI;
    Link<OrnTextUI> userNameText;
    Link<Slider> moraleSlider;
    Link<OrnTextUI> moralePercentText;

    void Initialize(const networking::FieldDataMember& target, std::function<void()> onSelect);
    int64_t GetPosition() const { return member.position; }
    int64_t GetUMasterId() const { return member.uMasterId; }

private:
    networking::FieldDataMember member;
};

// How a member of the player's own side is doing.
class InGameVersusGuildBattleUserStatusListItem : public ScrollItemBase<networking::FieldDataMember> {
public:
    Link<InGameVersusGuildBattleUserIconUI> userIconUI;
    Link<OrnTextUI> playerNameText;
    Link<OrnTextUI> guildBattleRoleText;
    Link<Slider> moraleSlider;
    Link<OrnTextUI> moraleNumText;
    Link<OrnTextUI> moraleRecoveryRemainingCountText;

protected:
    void SetDataProtected(const networking::FieldDataMember& member, CancellationToken rxToken) override;
};

// What somebody has reached in one of the rankings, on a plate in the color of his side.
class InGameVersusGuildResultListItem : public Component {
public:
    Link<InGameVersusGuildBattleUserIconUI> userIconUI;
    Link<OrnTextUI> playerNameText;
    Link<OrnTextUI> resultScoreText;
    Link<Image> frameImage;

    // Hidden if `rank` or `member` is null.
    void Initialize(const networking::ResultRank* rank, const networking::FieldDataMember* member, bool isPlayerTeam,
                    bool isPercentage);
};

}  // namespace engine_core::common_ui
