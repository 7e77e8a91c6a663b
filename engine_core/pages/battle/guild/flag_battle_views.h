#pragma once

#include "engine_core/common_ui/guilds/flag_battle_rows.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "engine_core/common_ui/lists/dynamic_scroll_base.h"
#include "engine_core/in_games/battle/versus_guild_battle_data.h"
#include "platform/ui/slider.h"

// Views that are shown over the field of a flag battle.
namespace engine_core::pages {

using FlagBattleLogLine = in_games::VersusGuildBattleFormattedBattleLogData;

// A player's message, together with the small figure of his character.
class InGameVersusGuildBattleChatItem : public Component {
public:
    Link<common_ui::InGameVersusGuildBattleUserIconUI> userIcon;
    Link<OrnTextUI> userName;
    Link<OrnTextUI> chatText;
    Link<OrnTextUI> numTimeText;

    static constexpr int64_t Nobody = -1;

    void SetText(const std::string& text, const DateTime& createAt);
    void SetUser(int64_t characterMId, const std::string& name);
};

// An event in the battle's log, on the side of the player who has caused it.
class InGameVersusGuildBattleBattleLogScrollItem : public common_ui::ScrollDynamicItemBase<FlagBattleLogLine> {
public:
    Link<InGameVersusGuildBattleChatItem> myselfBattleLogItem;
    Link<InGameVersusGuildBattleChatItem> otherBattleLogItem;

protected:
    void SetDataProtected(const FlagBattleLogLine& line, CancellationToken rxToken) override;
};
class FlagBattleLogScroll : public common_ui::DynamicScrollBase<InGameVersusGuildBattleBattleLogScrollItem> {};

// The same event as a single line in front of the field.
class InGameVersusGuildBattleFrontBattleLogScrollItem : public common_ui::ScrollDynamicItemBase<FlagBattleLogLine> {
public:
    Link<OrnTextUI> numTimeText;
    Link<OrnTextUI> logText;

protected:
    void SetDataProtected(const FlagBattleLogLine& line, CancellationToken rxToken) override;
};
class FlagBattleFrontLogScroll : public common_ui::DynamicScrollBase<InGameVersusGuildBattleFrontBattleLogScrollItem> {
};

// The name and the remaining health above a player or a symbol, in the color of its side.
class InGameVersusGuildBattlePlayerOverheadUI : public Component {
public:
    Link<OrnTextUI> playerNameText;
    Maybe<Slider> moraleSlider;
    Maybe<OrnTextUI> moraleText;
    Link<Image> gaugeFill;
    Link<Image> namePlate;

    void InitializeForPlayer(const networking::FieldDataMember& member, in_games::BattleTeamSideType teamSide);
    void InitializeForSymbol(const networking::FieldDataBoss& symbol, in_games::BattleTeamSideType teamSide);
    void UpdatePlayerMorale(int64_t healthDegree, int64_t currentMorale);
    void UpdateSymbolHp(int64_t currentHp, int64_t maxHp);
    void ShowMoraleGauge() { SetGaugeActive(true); }
    void HideMoraleGauge() { SetGaugeActive(false); }

    // Hides the name until the end of the battle.
    void HideUI();
    bool ShouldHideUI() const { return shouldHideUI; }
    // The player's id. For a symbol it is the id of its club.
    int64_t GetUMasterId() const { return uMasterId; }

private:
    void SetGaugeColorByTeam(in_games::BattleTeamSideType teamSide);
    void SetGaugeActive(bool isActive);

    int64_t uMasterId = 0;
    bool shouldHideUI = false;
};

// Both clubs, and the characters who stand for them.
class InGameVersusGuildBattleGuildInfoUI : public Component {
public:
    Link<common_ui::CommonAddressableAssetImage> leftTeamUserIconMainUI;
    Link<common_ui::GuildEmblemImageUI> leftGuildEmblemIconUI;
    Link<OrnTextUI> leftGuildNameText;
    Link<common_ui::CommonAddressableAssetImage> rightTeamUserIconMainUI;
    Link<common_ui::GuildEmblemImageUI> rightGuildEmblemIconUI;
    Link<OrnTextUI> rightGuildNameText;

    void InitializeGuildInfoUI(const in_games::VersusGuildBattleData& lastBattleData);
};

// Two phrases in a row. The last row can have a single one.
struct FlagBattlePhrases {
    std::array<std::string, 2> texts;
    bool isLineVisible = false;
    std::function<void(std::string)> say;
};
class InGameVersusGuildBattleSpecificTextScrollItem : public common_ui::ScrollDynamicItemBase<FlagBattlePhrases> {
public:
    List<Link<common_ui::CommonButton>> specificTextButtonList;
    List<Link<OrnTextUI>> specificTextList;
    Link<SceneObject> lineObject;

protected:
    void SetDataProtected(const FlagBattlePhrases& phrases, CancellationToken rxToken) override;
};
class FlagBattlePhraseScroll : public common_ui::DynamicScrollBase<InGameVersusGuildBattleSpecificTextScrollItem> {};

// A list of phrases that the player can send with one touch. The server chooses them.
class InGameVersusGuildBattleSpecificTextUI : public Component, public common_ui::TapTarget {
public:
    Link<SceneObject> rootObject;
    Link<common_ui::CommonButton> backButton;
    Link<FlagBattlePhraseScroll> scrollDynamic;

    std::function<void(std::string)> onClickSpecificText;

    void Open();
    void Close();
    bool IsActive() const { return rootObject->IsActiveSelf(); }

protected:
    void OnCreated() override;

private:
    void Say(std::string phrase);
};

// Announces that a symbol has appeared, and disappears again.
class InGameVersusGuildSymbolAppearAnnounceUI : public Component {
public:
    Task<> PlayAsync(CancellationToken token);
};

}  // namespace engine_core::pages
