#include "sandbox/missions.h"
#include "engine_core/common_data/missions/mission_tab_type.h"

#include "engine_core/networking/endpoints/mission.h"
#include "sandbox/master_data.h"
#include "sandbox/possessions.h"

namespace sandbox {

using networking::MissionUserAndGuild;

namespace {

enum Status { Progressing = 1, RewardWaits = 2, Ended = 3 };

struct Mission {
    int64_t id = 0;
    int64_t mDailyMissionCategoryId = 0;
    int64_t conditionType = 0;
    int64_t requireCount = 0;
    List<networking::PrizeJsonWrap> prizeJson;
};
RECORD(Mission, id, mDailyMissionCategoryId, conditionType, requireCount, prizeJson)

struct Category {
    int64_t id = 0;
    int64_t tabType = 0;
};
RECORD(Category, id, tabType)

const List<Mission>& AllMissions() {
    static const auto missions = MasterData::Get().Rows<Mission>("daily_mission");
    return missions;
}

// The player's state of each mission; those of a day begin anew on the next.
List<MissionUserAndGuild>& States(const Call& call) {
    static const auto categories = MasterData::Get().Rows<Category>("daily_mission_category");

    std::string today = call.Date(call.now.Date());
    auto& states = call.player->Edit<Missions>().missions;
    for (const Mission& mission : AllMissions()) {
        MissionUserAndGuild* state = FindBy(states, &MissionUserAndGuild::mDailyMissionId, mission.id);
        const Category* category = FindBy(categories, &Category::id, mission.mDailyMissionCategoryId);
        bool isDaily = category && category->tabType <= int64_t(engine_core::common_data::MissionTabType::Daily);
        if (state && (!isDaily || state->startAt == today)) continue;
        if (!state) state = &states.emplace_back();
        *state = MissionUserAndGuild{.requireCount = mission.requireCount,
                                     .mDailyMissionCategoryId = mission.mDailyMissionCategoryId,
                                     .startAt = today,
                                     .id = mission.id,
                                     .mDailyMissionId = mission.id,
                                     .progressStatus = Progressing};
    }
    return states;
}

// Gives the rewards that wait among these missions, and lists what became of them.
template <class Test>
List<MissionUserAndGuild> Receive(Call& call, Test isMeant) {
    auto received = List<MissionUserAndGuild>::Empty();
    for (MissionUserAndGuild& state : States(call)) {
        if (state.progressStatus != RewardWaits || !isMeant(state)) continue;
        state.progressStatus = Ended;
        for (const Mission& mission : AllMissions()) {
            if (mission.id == state.mDailyMissionId) Give(call, mission.prizeJson);
        }
        received.Add(state);
    }
    return received;
}

}  // namespace

void CountDeed(Call& call, Deed deed) {
    auto& states = States(call);
    for (const Mission& mission : AllMissions()) {
        MissionUserAndGuild& state = *FindBy(states, &MissionUserAndGuild::mDailyMissionId, mission.id);
        if (mission.conditionType != static_cast<int64_t>(deed) || state.progressStatus != Progressing) continue;
        if (++state.passingCount >= mission.requireCount) state.progressStatus = RewardWaits;
        call.Changes().updatedMissionList.Add(state);
    }
}

MissionUserAndGuild NextBeginnerMission(const Call& call) {
    constexpr int64_t beginnerCategory = 5;
    for (const MissionUserAndGuild& state : States(call)) {
        if (state.mDailyMissionCategoryId == beginnerCategory && state.progressStatus != Ended) return state;
    }
    return {};
}

int64_t FinishedMissionCount(const Player& player) {
    return std::ranges::count(player.Get<Missions>().missions, RewardWaits, &MissionUserAndGuild::progressStatus);
}

ANSWER(MissionGetList) {
    reply.missionList = List<MissionUserAndGuild>::Empty();
    for (const MissionUserAndGuild& state : States(call)) {
        const auto& wanted = post.mDailyMissionCategoryIdList;
        if (wanted.IsEmpty() || wanted.Contains(state.mDailyMissionCategoryId)) reply.missionList.Add(state);
    }
}

ANSWER(MissionReceive) {
    reply.missionList = Receive(call, [&](const MissionUserAndGuild& state) {
        return state.id == post.uDailyMissionId || state.mDailyMissionId == post.mDailyMissionId;
    });
}

ANSWER(MissionReceiveCategory) {
    reply.missionList = Receive(call, [&](const MissionUserAndGuild& state) {
        return state.mDailyMissionCategoryId == post.mDailyMissionCategoryId;
    });
}

ANSWER(MissionReceiveCategoryBulk) {
    reply.missionList = Receive(call, [&](const MissionUserAndGuild& state) {
        return post.mDailyMissionCategoryIdList.Contains(state.mDailyMissionCategoryId);
    });
}

ANSWER(MissionReceiveIdBulk) {
    reply.missionList =
        Receive(call, [&](const MissionUserAndGuild& state) { return post.uDailyMissionIdList.Contains(state.id); });
}

}  // namespace sandbox
