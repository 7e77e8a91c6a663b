#pragma once

#include "engine_core/common_ui/formations/guild_battle_formation_ui.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/pages/battle/battle_windows.h"

namespace engine_core::pages {

// What somebody did in a match between guilds.
struct GuildBattleStats : Object {
    // As he was in his last segment, with the statistics of all.
    InGameStatsOfCharacter player;
    enum class Substitution { None, Out, In } substitution = Substitution::None;

    // The most active first, and whoever has replaced somebody right behind him.
    static List<Ref<GuildBattleStats>> ListOf(const List<Ref<MatchSegment>>& match, bool isOfPlayer);
};

class GuildBattleInGameStatsScrollItem : public common_ui::ScrollItemBase<GuildBattleStats> {
public:
    Link<common_ui::GuildBattleCharacterIconUI> iconUI;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> ownerText;
    Link<OrnTextUI> deedsText;
    Link<OrnTextUI> activityPointText;
    Link<SceneObject> outMark;
    Link<SceneObject> inMark;
    Link<SceneObject> replayMark;

protected:
    void SetDataProtected(const Ref<GuildBattleStats>& stats, CancellationToken rxToken) override;
};
class GuildBattleInGameStatsScroll
    : public common_ui::SelectablePoolScrollGridBase<GuildBattleInGameStatsScrollItem, GuildBattleStats> {};

// A column for each guild.
class GuildBattleInGameStatsListModal : public common_ui::ModalBase<GuildBattleInGameStatsListModal> {
public:
    Link<OrnTextUI> playerNameText;
    Link<OrnTextUI> enemyNameText;
    Link<GuildBattleInGameStatsScroll> playerStats;
    Link<GuildBattleInGameStatsScroll> enemyStats;

protected:
    Task<> OnPreOpen() override;

private:
    Task<> ShowDetail(InGameStatsOfCharacter player, CancellationToken token);
};

}  // namespace engine_core::pages
