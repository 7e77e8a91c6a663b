#include "sandbox/league/own_league.h"

#include "sandbox/people.h"

namespace sandbox {

OwnLeague::OwnLeague(Call& call)
    : call(call),
      season(BringLeagueUpToDate(call).season),
      calendar(LeagueCalendar::Of(season.season)),
      decided(calendar.DecidedAt(call.now)),
      clubId(ClubIdOf(call, call.player->Id())),
      grade(clubId == 0 ? 0 : season.GradeOf(clubId)) {}

void OwnLeague::Require() const {
    if (grade == 0) throw Refusal{{"リーグに参加していません。", "Your club isn't in the league."}};
}

List<LeagueMatch> OwnLeague::Matches() const {
    auto matches = season.MatchesOfClub(clubId);
    if (auto playoff = PlayoffOf(call, clubId, decided)) {
        for (int32_t i = 0; i < playoff->matches.Count(); ++i) {
            if (playoff->IsNeeded(i)) matches.Add(playoff->matches[i]);
        }
    }
    return matches;
}

List<LeagueMatch> OwnLeague::MatchesOfToday() const {
    auto today = List<LeagueMatch>::Empty();
    for (const LeagueMatch& match : Matches()) {
        if (SlotOf(match).startAt.Date() == call.now.Date()) today.Add(match);
    }
    return today;
}

LeagueMatch OwnLeague::CurrentMatch() const {
    Require();
    auto today = MatchesOfToday();
    if (const auto* next = today.Find([&](const LeagueMatch& match) { return !IsDecided(match); })) return *next;
    if (!today.IsEmpty()) return today.Last();
    auto all = Matches();
    if (all.IsEmpty()) throw Refusal{{"試合はまだありません。", "There is no match yet."}};
    LeagueMatch last = all.First();
    for (const LeagueMatch& match : all) {
        if (IsDecided(match)) last = match;
    }
    return last;
}

int64_t OwnLeague::ResultOf(const LeagueMatch& match, int64_t ofClub) const {
    return IsDecided(match) ? ScoreOf(call, match).ResultOf(match.home == ofClub) : Undecided;
}

}  // namespace sandbox
