#include "engine_core/common_ui/lists/dynamic_scroll_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/pages/guild_battle/guild_battle_windows.h"
#include "engine_core/pages/guild_battle/highlight_lines.h"
#include "engine_core/pages/guild_battle/league_parts.h"
#include "engine_core/pages/guild_battle/league_texts.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using namespace pages;

class GuildBattleHighlightLogScrollItem : public ScrollDynamicItemBase<HighlightLine> {
protected:
    void SetDataProtected(const HighlightLine& line, CancellationToken) override {
        lineText->SetPlainText(line.text);
        side->SetStyle(line.isOurs ? "ally" : "enemy");
        RecalculateSize();
    }

private:
    Link<OrnTextUI> lineText;
    Link<Image> side;
};
COMPONENT(GuildBattleHighlightLogScrollItem, lineText, side)
class GuildBattleHighlightLogScroll : public DynamicScrollBase<GuildBattleHighlightLogScrollItem> {};
COMPONENT(GuildBattleHighlightLogScroll)

class GuildBattleHighlightLogModal : public ModalBase<GuildBattleHighlightLogModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<OrnTextUI> matchNameText;
    Link<GuildEmblemImageUI> ownEmblem;
    Link<OrnTextUI> ownNameText;
    Link<GuildEmblemImageUI> opponentEmblem;
    Link<OrnTextUI> opponentNameText;
    Link<MatchResultUI> result;
    Link<OrnTextUI> scoreText;
    Link<OrnTextUI> firstHalfText;
    Link<OrnTextUI> secondHalfText;
    Link<GuildBattleHighlightLogScroll> lines;
    Link<SceneObject> emptyText;
};
COMPONENT(GuildBattleHighlightLogModal, matchNameText, ownEmblem, ownNameText, opponentEmblem, opponentNameText, result,
          scoreText, firstHalfText, secondHalfText, lines, emptyText)

Task<> GuildBattleHighlightLogModal::OnPreOpen() {
    const auto& match = *Arguments().match;
    matchNameText->SetPlainText(Arguments().matchName);
    ownEmblem->Show(match.groupInfo.mGuildEmblemId);
    ownNameText->SetPlainText(match.groupInfo.name);
    opponentEmblem->Show(match.groupInfoOpponent.mGuildEmblemId);
    opponentNameText->SetPlainText(match.groupInfoOpponent.name);
    result->Show(common_data::ResultOf(match.matchHeader.result).ValueOr(in_games::BattleResultType::Draw));
    int64_t goals = 0, conceded = 0;
    for (auto [half, text] : {std::pair(1, firstHalfText), {2, secondHalfText}}) {
        const auto* lineup =
            match.matchLineupList.Find(&networking::BattleReserveFormationMatchLineup::roundNumber, half);
        text->SetPlainText(lineup ? ScoreText(lineup->pointGet, lineup->pointLost) : ScoreText(0, 0));
        if (!lineup) continue;
        goals += lineup->pointGet;
        conceded += lineup->pointLost;
    }
    scoreText->SetPlainText(ScoreText(goals, conceded));
    auto told = LinesOf(HighlightsOf(match));
    emptyText->SetActive(told.IsEmpty());
    lines->SetItems(told);
    co_return;
}

}  // namespace engine_core::common_ui
