#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/matches/reward_boosts.h"
#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/master_data/events/hunt_enemies.h"
#include "engine_core/master_data/events/hunts.h"

// Matches against the game's own teams. They come in groups: the regular one is always open, events come and go, and
// in a tower each victory opens the next match.
namespace engine_core::common_data {

class UserEnergyData;

enum class VersusEnemyMatchType { Regular, Event };
// What the player has reached in an event's match.
enum class VersusEnemyMatchUserStatus { New, Cleared, Lost, Locked, Passed };
enum class VersusEnemyNpcTeamRarityType { Normal = 1, R, SR };

// One team to play against.
class VersusEnemyMatchTeamData : public MasterWrapData<VersusEnemyMatchTeamData, master_data::HuntEnemyMasterObject> {
public:
    using MasterWrapData::MasterWrapData;

    std::string Name() const { return ServerText(Row().name); }
    std::string SubName() const { return ServerText(Row().subName); }
    int64_t CombatPowerRecommended() const;
    VersusEnemyNpcTeamRarityType RarityType() const { return static_cast<VersusEnemyNpcTeamRarityType>(Row().rarity); }
};

// The teams of one difficulty.
class VersusEnemyMatchData : public MasterWrapData<VersusEnemyMatchData, master_data::HuntDifficultyMasterObject> {
public:
    using MasterWrapData::MasterWrapData;

    std::string Name() const { return ServerText(Row().name); }
    int64_t ImageId() const { return Row().imageId; }
    int64_t RecommendedTotalCombatPower() const;

    List<Ref<VersusEnemyMatchTeamData>> teams = List<Ref<VersusEnemyMatchTeamData>>::Empty();
};

class VersusEnemyMatchGroupData : public MasterWrapData<VersusEnemyMatchGroupData, master_data::HuntMasterObject> {
public:
    using MasterWrapData::MasterWrapData;
    // Only rows with a timetable can be shown.
    static bool IsOfKind(const master_data::HuntMasterObject& hunt);
    // All groups that are open now, the most important first.
    static List<Ref<VersusEnemyMatchGroupData>> OpenOnes();

    std::string Name() const { return ServerText(Row().name); }
    std::string Description() const { return ServerText(Row().description); }
    std::string HelpText() const { return ServerText(Row().helpDescriptionList); }
    const std::string& HelpImageIds() const { return Row().helpImageIdList; }
    VersusEnemyMatchType MatchType() const;
    const master_data::HuntTimetableMasterObject& Timetable() const { return *timetable; }
    bool IsOpen() const;
    // Empty while its end is more than a year away. `isNamed` adds that this is the event's period.
    std::string PeriodText(bool isNamed = false) const;
    // In a tower a match closes when it is won, and the next one opens.
    bool IsTower() const { return Row().isClosedOnceWin; }
    // Whether the player has won all matches of the tower and has seen the message about it.
    bool IsComplete() const;

    // How many matches the player can still play today.
    int64_t RemainPlayCount() const;
    std::string RemainPlaysText() const;
    bool HasPlaysLeft() const { return !timetable->HasDailyLimit() || RemainPlayCount() > 0; }

    // The energy that these matches cost; null if the game doesn't know its kind.
    Ref<UserEnergyData> Energy() const;
    int64_t EnergyCost() const { return Row().useStaminaValue; }
    // Whether an event has a match that the player hasn't tried yet and could play now.
    bool HasNewMatch() const;
    // How many matches the additional energy of the player's passes pays for today.
    int64_t FreePlayCount() const;

    RewardBoosts Boosts() const;
    // When the first boost ends; `DateTime::Min()` without any.
    DateTime BoostEndAt() const;

    // The matches, one for each difficulty. If the server names the teams that it offers, only these are included.
    List<Ref<VersusEnemyMatchData>> Matches(const List<int64_t>& offeredTeamMIds = {}) const;

    // What the player has reached against this team, for events.
    VersusEnemyMatchUserStatus StatusOf(const VersusEnemyMatchTeamData& team,
                                        const List<int64_t>& beatenTeamMIds) const;
    // The rewards of a victory, with the boosts of these characters.
    List<RewardData> RewardsFor(const VersusEnemyMatchTeamData& team, const List<int64_t>& characterMIds) const;
    // Only events have these: the reward for the first victory, and the points that the event is about.
    Optional<RewardData> FirstTimeReward(const VersusEnemyMatchTeamData& team) const;
    Optional<RewardData> EventReward(const VersusEnemyMatchTeamData& team) const;

private:
    Ref<const master_data::HuntTimetableMasterObject> timetable =
        master_data::HuntTimetableMasterObject::FindRow(MId());
};

}  // namespace engine_core::common_data
