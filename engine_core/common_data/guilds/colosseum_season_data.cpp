#include "engine_core/common_data/guilds/colosseum_season_data.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/networking/endpoints/colosseum.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/utilities/period.h"

namespace engine_core::common_data {

using namespace networking;

DEFINE_USER_DATA(ColosseumSeasonDataTable, UserColosseumSeasonDataTable)

namespace {

// If the reply doesn't mention leagues, what is known stays.
void Take(const Optional<ColosseumHomeData>& colosseum) {
    if (colosseum) User().ColosseumSeasonDataTable().SetData(*colosseum);
}

}  // namespace

ON_REPLY(HomeGetData) {
    Take(response.colosseum);
}
ON_REPLY(ColosseumGetHomeData) {
    Take(response.colosseum);
}

bool ColosseumSeasonData::IsInSeason() const {
    return home && Period{home->startAt, home->endAt}.IsOpen();
}

bool ColosseumSeasonData::IsMatchingFailed() const {
    int64_t guild = User().ProfileData().CurrentGuildId().Value();
    return !status || status->groupSeasonStatus.groupId != guild;
}

Ref<const master_data::ColosseumEventMasterObject> ColosseumSeasonData::Event() const {
    return master_data::ColosseumEventMasterObject::FindRow(colosseumEventMId);
}

bool ColosseumSeasonData::IsVersusGuild() const {
    auto event = Event();
    return event && event->clientHandlingType == static_cast<int64_t>(ColosseumClientHandlingType::VersusGuild);
}

void UserColosseumSeasonDataTable::SetData(const ColosseumHomeData& colosseum) {
    namedAt = apps::AppTime::Now();
    seasons.Clear();
    for (const auto& home : colosseum.seasonList) FindOrAdd(home.id, home.mColosseumEventId).home = home;
    for (const auto& status : colosseum.unreadList) {
        FindOrAdd(status.sColosseumEventId, status.mColosseumEventId).unreadStatus = status;
    }
    for (const auto& status : colosseum.userSeasonStatusList) {
        FindOrAdd(status.sColosseumEventId, status.mColosseumEventId).status = status;
    }
    for (const auto& schedule : colosseum.battleScheduleList) {
        auto* season = seasons.Find(&ColosseumSeasonData::seasonId, schedule.seasonId);
        if (season) (*season)->battleSchedule = schedule.scheduleList;
    }
}

ColosseumSeasonData& UserColosseumSeasonDataTable::FindOrAdd(int64_t seasonId, int64_t colosseumEventMId) {
    auto* known = seasons.Find(&ColosseumSeasonData::seasonId, seasonId);
    if (known) return **known;
    auto season = New<ColosseumSeasonData>();
    season->seasonId = seasonId;
    season->colosseumEventMId = colosseumEventMId;
    return *seasons.Add(season);
}

}  // namespace engine_core::common_data
