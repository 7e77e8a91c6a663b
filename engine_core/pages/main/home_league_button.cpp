#include "engine_core/pages/main/home_league_button.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/go_to.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_data;
using apps::AppTime;
using localizations::ParamUnitAndFormatTable;
using League = VersusGuildMatchInfoData;
using Match = VersusGuildMatchSchedule;
using enum VersusGuildMatchState;

COMPONENT(HomeLeagueButton, button, phaseText, seasonText, statusText)

namespace {

// The calendar knows days with matches; here each match begins and ends.
VersusGuildMatchState ShownState(const League& league) {
    if (league.IsEmpty()) return BeforeSeason;
    if (league.IsInSeasonResultAggregatingPeriod()) return SeasonBattleEnded;
    VersusGuildMatchState state = league.GetVersusGuildMatchState();
    auto current = league.GetCurrentSchedule();
    if (!current || AppTime::Now() < current->endAt) return state;
    return state == BattleStarted ? BattleEnded : state == ShiftBattleStarted ? ShiftBattleEnded : state;
}

std::string PhaseOf(VersusGuildMatchState state, const League& league) {
    const auto& texts = Texts().Button();
    if (state == BeforeSeason || !league.IsInSeason()) return texts.GuildBattleSeasonPhaseNone();
    bool isShift = (state >= ShiftBattleEntry && state <= ShiftBattleSeasonEnded) || state == ShiftBattleFailed;
    return isShift ? texts.GuildBattleSeasonPhaseShift() : texts.GuildBattleSeasonPhaseRegular();
}

std::string ToText(const Period& season) {
    const auto& texts = Texts().ParamUnitAndFormat();
    return Format(texts.DurationFormat(), FormatDate(season.startAt, texts.DateTimeFormat6()),
                  FormatDate(season.endAt, texts.DateTimeFormat6()));
}

// Nothing if the time has passed.
std::string Until(const std::string& format, DateTime time) {
    return ParamUnitAndFormatTable::FormatDateTimeRemaining(time, AppTime::Now(), -1, format);
}

std::string NumberOf(const Match& match) {
    return match.roundNumber > 0 ? std::to_string(match.roundNumber) : "?";
}

struct Lines {
    std::string status;
    std::string remaining;
};

// After a match, of which there may be another one today.
Lines BeforeNextMatch(const League& league, const Match& next) {
    const auto& texts = Texts().Button();
    if (next.type == VersusGuildMatchScheduleType::Battle) {
        return {texts.GuildBattleTeamEntryClosed(),
                Until(Format(texts.GuildBattleUntilMatchN(), NumberOf(next), "{0}"), next.startAt)};
    }
    auto last = league.GetCurrentSchedule();
    return {Format(texts.GuildBattleMatchNEnded(), last ? NumberOf(*last) : "?"),
            Until(texts.GuildBattleUntilTeamEntryEnd(), next.startAt)};
}

// How the guild has done.
std::string ResultOf(const League& league) {
    const auto& texts = Texts().ModalTitleAndMessage();
    if (league.SeasonData() && league.SeasonData()->status) {
        const auto& guild = league.SeasonData()->status->groupSeasonStatus;
        if (guild.gradeAfter > guild.gradeBefore) return texts.RankUp();
        if (guild.gradeAfter < guild.gradeBefore) return texts.RankDown();
    }
    return Texts().Button().GuildBattleResultAnnounced();
}

Lines LinesOf(VersusGuildMatchState state, const League& league) {
    const auto& texts = Texts().Button();
    Match current = league.GetCurrentSchedule().ValueOr({}), next = league.GetNextSchedule().ValueOr({});
    DateTime nextSeason = league.NextSeason().startAt;
    bool isNextToday = next.startAt.Date() == AppTime::Now().Date();
    switch (state) {
        case BeforeSeason: return {texts.GuildBattlePreparing(), {}};
        case SeasonStarted:
            return {texts.GuildBattleMatchingUntilEntry(), Until(texts.GuildBattleRemainTime(), next.startAt)};
        case BattleEntry:
        case ShiftBattleEntry:
            return {texts.GuildBattleTeamEntryAccepting(), Until(texts.GuildBattleRemainTime(), next.startAt)};
        case BattleEntranceCountdown:
        case ShiftBattleEntranceCountdown: return BeforeNextMatch(league, next);
        case BattleStarted:
        case ShiftBattleStarted: return {Format(texts.GuildBattleDuringMatchN(), NumberOf(current)), {}};
        case BattleEnded:
            if (isNextToday) return BeforeNextMatch(league, next);
            return {texts.GuildBattleTodayScheduleEnded(), Until(texts.GuildBattleUntilNextMatching(), next.startAt)};
        case ShiftBattleEnded:
            if (next.startAt > AppTime::Now()) return BeforeNextMatch(league, next);
            return {texts.GuildBattleAllMatchesEnded(), Until(texts.GuildBattleUntilFinalResult(), nextSeason)};
        case SeasonBattleEnded:
            return {texts.GuildBattleSeasonScheduleEnded(),
                    Until(texts.GuildBattleUntilSeasonResult(), league.GetSeasonResultAnnounceAt())};
        case ShiftBattleSeasonEnded:
        case SeasonEnded: return {ResultOf(league), Until(texts.GuildBattleUntilNextSeasonTime(), nextSeason)};
        case NoGuild: return {texts.GuildBattleNotJoined(), {}};
        case ShiftBattleFailed: return {texts.GuildBattleMatchCannotParticipate(), {}};
        case SeasonFailed: return {texts.GuildBattleSeasonCannotParticipate(), {}};
    }
    return {};
}

}  // namespace

LeagueNews::LeagueNews() {
    League league(League::Schedule::MatchesOfServer);
    state = ShownState(league);
    phase = PhaseOf(state, league);
    if (!league.IsEmpty()) season = ToText(league.IsInSeason() ? league.Season() : league.NextSeason());
    auto [line, remaining] = LinesOf(state, league);
    status = remaining.empty() ? line : line + "\n" + remaining;
}

void HomeLeagueButton::OnCreated() {
    OnTap(button, Enter);
}

void HomeLeagueButton::ShowNow() {
    LeagueNews news;
    phaseText->SetPlainText(news.phase);
    seasonText->SetPlainText(news.season);
    statusText->SetPlainText(news.status);
}

Task<> HomeLeagueButton::Enter(CancellationToken token) {
    if (!User().ProfileData().IsCurrentlyInGuild()) {
        bool canJoin = User().ContentLockStatusData().IsUnlocked(LockTargetContentType::Guild);
        return canJoin ? common_ui::OpenGuildPromotionModalForGuildBattle(token) : GoToGuild();
    }
    switch (LeagueNews().state) {
        case BeforeSeason: return common_ui::OpenBeforeSeasonConfirmModalForGuildBattle(token);
        case SeasonFailed:
        case ShiftBattleFailed: return common_ui::OpenParticipationConditionsModalForGuildBattle(token);
        default: return GoTo(MainPageType::GuildBattle);
    }
}

}  // namespace engine_core::pages
