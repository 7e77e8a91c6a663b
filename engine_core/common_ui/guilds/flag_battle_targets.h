#pragma once

#include "engine_core/common_ui/guilds/flag_battle_rows.h"
#include "engine_core/networking/records/flag_defense/field.h"
#include "engine_core/networking/records/flag_defense/results.h"
#include "platform/ui/slider.h"

// Whom and what a battle for flags is about, while it runs and when it is over.
namespace engine_core::common_ui {

// Somebody or something to attack. A touch chooses it; whoever owns the rows marks the chosen one.
class FlagBattleTargetItem : public Component, public TapTarget {
public:
    Link<SelectionUI> selectionUI;
    Link<CommonButton> selectButton;

    void SetSelected(bool isSelected) { selectionUI->SetState(isSelected); }

protected:
    // Not chosen, until a touch tells.
    void Begin(std::function<void()> onSelect);
};

class InGameVersusGuildBattleSelectionSymbolListItem : public FlagBattleTargetItem {
public:
    Link<GuildSymbolIconUI> symbolIconUI;
    Link<OrnTextUI> symbolNameText;
    Link<Slider> hpSlider;
    Link<OrnTextUI> hpPercentText;

    void Initialize(const networking::FieldDataBoss& symbol, std::function<void()> onSelect);
    // Behind the places of the members.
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

// How one of the own side does.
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

// What somebody has reached in one of the rankings, on the colour of his side.
class InGameVersusGuildResultListItem : public Component {
public:
    Link<InGameVersusGuildBattleUserIconUI> userIconUI;
    Link<OrnTextUI> playerNameText;
    Link<OrnTextUI> resultScoreText;
    Link<Image> frameImage;

    // Hidden unless both are there.
    void Initialize(const networking::ResultRank* rank, const networking::FieldDataMember* member, bool isPlayerTeam,
                    bool isPercentage);
};

}  // namespace engine_core::common_ui
