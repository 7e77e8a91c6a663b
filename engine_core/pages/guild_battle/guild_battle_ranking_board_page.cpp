#include "engine_core/apps/app_time.h"
#include "engine_core/common_ui/controls/common_balloon_pop.h"
#include "engine_core/common_ui/controls/keep_current.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/guild_battle/best_of_match.h"
#include "engine_core/pages/guild_battle/guild_battle_pages.h"
#include "engine_core/pages/guild_battle/guild_battle_windows.h"
#include "engine_core/pages/guild_battle/league_match_card_ui.h"
#include "engine_core/pages/guild_battle/league_notice_ui.h"
#include "engine_core/pages/guild_battle/league_playoff_ui.h"
#include "engine_core/pages/guild_battle/league_table_ui.h"
#include "engine_core/pages/guild_battle/league_texts.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::LeagueSeason;

// The league's first page: the table and today's matches, the playoff on its day, or how the season has ended.
class GuildBattleRankingBoardPage : public PageBase<GuildBattlePageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    void Show();
    void ShowMatches();
    void Reveal();
    List<int64_t> DecidedToday() const;
    Task<DateTime> LookAgain(CancellationToken token);

    Link<LeagueSeasonUI> season;
    Link<LeagueRecordUI> record;
    Link<LeagueNoticeUI> notice;
    Link<LeagueTableUI> table;
    Link<LeaguePlayoffUI> playoff;
    Link<LeagueOutcomeUI> playoffOutcome;
    Link<LeagueOutcomeUI> outcome;
    List<Link<LeagueMatchCardUI>> matches;
    Link<common_ui::CommonButton> menuButton;
    Link<common_ui::CommonWithBalloonButton> teamButton;
    Link<common_ui::CommonButton> matchesButton;
    Link<OrnTextUI> matchesText;

    int64_t shownVersion = -1;
    bool isInSight = false;
};
COMPONENT(GuildBattleRankingBoardPage, season, record, notice, table, playoff, playoffOutcome, outcome, matches,
          menuButton, teamButton, matchesButton, matchesText)

Task<PageResult> GuildBattleRankingBoardPage::OnPreOpen() {
    OnTap(menuButton, [this](CancellationToken token) {
        return common_ui::Open<common_ui::GuildBattleMenuModal>({Manager()->Season()}, std::move(token));
    });
    OnTap(teamButton, [this] { Manager()->OpenPage(GuildBattlePageType::GuildBattleFormationTop); });
    OnTap(matchesButton, [this] {
        Manager()->OpenPage(Manager()->Season()->calendar.IsOnSeasonBattle() ? GuildBattlePageType::GuildBattleTop
                                                                             : GuildBattlePageType::GuildBattleResult);
    });
    for (const auto& card : matches) {
        OnTap(card->bestButton,
              [card](CancellationToken token) { return ShowBestOfMatch(card->Details(), std::move(token)); });
    }
    isInSight = false;
    notice->Show(Manager()->Season(), NextEventText);
    Show();
    common_ui::KeepCurrent(RxToken(), [this](CancellationToken token) { return LookAgain(std::move(token)); });
    co_return PageResult::Success;
}

Task<PageResult> GuildBattleRankingBoardPage::OnAfterFadeIn() {
    isInSight = true;
    Reveal();
    co_return PageResult::Success;
}

// Results and places that the player hasn't seen yet appear in a movement, once.
void GuildBattleRankingBoardPage::Reveal() {
    if (table->Owner().IsActiveSelf() && table->MoveLines())
        sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Home, "Sfx_LeagueRise");
    for (const auto& card : matches) {
        if (card->Owner().IsActiveSelf()) card->TurnOver();
    }
    RememberOfLeague("results", DecidedToday());
}

List<int64_t> GuildBattleRankingBoardPage::DecidedToday() const {
    auto decided = List<int64_t>::Empty();
    for (const auto& match : common_data::MatchesOfToday(Manager()->Season()->board)) {
        if (common_data::ResultOf(match.result)) decided.Add(match.inGameMatchId);
    }
    return decided;
}

Task<DateTime> GuildBattleRankingBoardPage::LookAgain(CancellationToken token) {
    DateTime next = co_await Manager()->KeepUpAsync(token);
    if (Manager()->Season()->Version() != shownVersion) Show();
    // The time for changes of the team can end without any news from the server.
    teamButton->SetInteractable(Manager()->Season()->EntryEnd().HasValue());
    co_return next;
}

void GuildBattleRankingBoardPage::Show() {
    Ref<LeagueSeason> league = Manager()->Season();
    shownVersion = league->Version();
    season->Show(*league);
    bool isPlayoffDay = league->IsPlayoffDay();
    bool isOver = !league->NextMatch() && apps::AppTime::Now().Date() >= league->calendar.SeasonBattle().endAt.Date();
    table->Owner().SetActive(!isPlayoffDay);
    record->Owner().SetActive(!isPlayoffDay);
    if (!isPlayoffDay) {
        table->Show(*league);
        record->Show(*league, league->Outcome());
    }
    playoff->Owner().SetActive(isPlayoffDay);
    if (isPlayoffDay) playoff->Show(league);
    // On the day of the playoff its outcome stands above its matches. On other days it takes the place of the matches.
    playoffOutcome->Owner().SetActive(isPlayoffDay);
    outcome->Owner().SetActive(!isPlayoffDay && isOver);
    for (const auto& shown : {playoffOutcome, outcome}) {
        if (shown->Owner().IsActiveSelf()) shown->Show(*league);
    }

    bool canEnter = league->EntryEnd().HasValue();
    teamButton->SetInteractable(canEnter);
    teamButton->SetBalloonActive(canEnter && league->LacksStarter());
    matchesText->SetPlainText(league->calendar.IsOnSeasonBattle() ? Texts().CommonNoun().GuildBattleTodayMatch()
                                                                  : Texts().Button().SeasonResults());
    ShowMatches();
    if (isInSight) Reveal();
}

void GuildBattleRankingBoardPage::ShowMatches() {
    constexpr int32_t MostOfPlayoff = 3;
    Ref<LeagueSeason> league = Manager()->Season();
    bool isPlayoffDay = league->IsPlayoffDay();
    auto today = common_data::MatchesOfToday(league->board);
    auto decided = DecidedToday(), seen = SeenOfLeague("results");
    // After the last match of the season the outcome is shown in place of the matches.
    bool areShown = !outcome->Owner().IsActiveSelf();
    for (int32_t i = 0; i < matches.Count(); ++i) {
        auto* details = i < league->matchesOfToday.Count() ? &league->matchesOfToday[i] : nullptr;
        const auto* match =
            details ? today.Find(&networking::GroupLeagueMatchTodayMatch::inGameMatchId, (*details)->matchHeader.id)
                    : nullptr;
        // A playoff can be decided before its last match. The server leaves that one out of its list, and the card says
        // that it isn't played.
        bool isSkipped = isPlayoffDay && !today.IsEmpty() && today.Count() <= i && i < MostOfPlayoff;
        matches[i]->Owner().SetActive(areShown && (match || isSkipped));
        if (!matches[i]->Owner().IsActiveSelf()) continue;
        if (!match) {
            matches[i]->Show(i, {}, false);
            continue;
        }
        bool isNew = decided.Contains(match->inGameMatchId) && !seen.Contains(match->inGameMatchId);
        matches[i]->Show(i, LeagueMatchCardUI::Match{*match, *details}, isNew);
    }
}

}  // namespace engine_core::pages
