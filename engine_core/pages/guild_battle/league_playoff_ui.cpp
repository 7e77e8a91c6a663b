#include "engine_core/pages/guild_battle/league_playoff_ui.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/guild_battle/league_texts.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::PlayoffOutcome;

COMPONENT(LeaguePlayoffTeamUI, emblem, nameText, placeText, recordText, differenceText)
COMPONENT(LeaguePlayoffUI, own, opponent, titleText, timeText, dateText)
COMPONENT(LeagueOutcomeUI, messageText, grades, before, after, arrow)

void LeaguePlayoffTeamUI::Show(const networking::GroupLeagueMatchGroupStatusDetail& guild, int64_t emblemMId) {
    emblem->Show(emblemMId);
    nameText->SetPlainText(guild.name);
    placeText->SetPlainText(PlaceText(guild.ranking));
    recordText->SetPlainText(RecordText(guild.winCount, guild.loseCount, guild.drawCount));
    differenceText->SetPlainText(Texts().CommonNoun().GoalDifference() +
                                 std::to_string(guild.pointGet - guild.pointLost));
}

void LeaguePlayoffUI::Show(Ref<common_data::LeagueSeason> newSeason) {
    season = std::move(newSeason);
    const auto& board = season->board;
    own->Show(board.groupStatusDetailSelf, board.groupStatusDetailSelf.mGuildEmblemId);
    int64_t rival = board.todayMatch.mGuildEmblemId;
    opponent->Show(board.groupStatusDetailOpponent, rival > 0 ? rival : board.groupStatusDetailOpponent.mGuildEmblemId);
    Refresh();
}

void LeaguePlayoffUI::ShowNow() {
    if (!season) return;
    const auto& texts = Texts().CommonNoun();
    const auto& formats = Texts().ParamUnitAndFormat();
    const auto& matches = season->matchesOfToday;
    auto first = matches.IsEmpty() ? Optional<DateTime>() : common_data::StartOfHalf(*matches.First());
    auto last = matches.IsEmpty() ? Optional<DateTime>() : common_data::StartOfHalf(*matches.Last());
    bool isOver = !season->NextMatch();
    titleText->SetPlainText(isOver ? texts.GuildBattleShiftBattleFinish() : texts.GuildBattleShiftBattleFinishRemain());
    timeText->Owner().SetActive(!isOver && last);
    dateText->Owner().SetActive(!isOver && first);
    if (!first || !last) return;
    auto minutes = std::max<int64_t>(static_cast<int64_t>((*last - apps::AppTime::Now()).TotalMinutes()), 0);
    timeText->SetPlainText(Format(formats.RemainHoursMinutes(), minutes / 60, minutes % 60));
    dateText->SetPlainText(Format(texts.GuildCommonLanguageTopFormat(), texts.GuildBattleMatchDay(),
                                  KickoffText(*first, formats.DateTimeFormat1())));
}

void LeagueOutcomeUI::Show(const common_data::LeagueSeason& season) {
    messageText->SetPlainText(OutcomeText(season));
    PlayoffOutcome outcome = season.Outcome().ValueOr(PlayoffOutcome::None);
    bool isOpen = outcome == PlayoffOutcome::ToComeForPromotion || outcome == PlayoffOutcome::ToComeForItsPlace;
    int64_t from = season.OwnGrade(), to = isOpen ? season.PlayoffGrade() : season.GradeAfter();
    grades->SetActive(from > 0);
    before->Show(from);
    after->Show(to == from ? 0 : to);
    arrow->SetActive(to != from);
}

}  // namespace engine_core::pages
