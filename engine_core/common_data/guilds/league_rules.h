#pragma once

#include "engine_core/common_data/characters/permanent_damage.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/networking/records/reserve_formations.h"

namespace engine_core::master_data {
struct ColosseumGradeMasterValueObject;
}  // namespace engine_core::master_data

// The league's rules, for screens and for the server on this machine: they ask nobody but the rows that they are given.
namespace engine_core::common_data {

// None while undecided.
Optional<in_games::BattleResultType> ResultOf(int64_t resultCode);

// What has come, or will come, of a season's end. A draw has words of its own, which hang on the match's result.
enum class PlayoffOutcome { None, ToComeForPromotion, ToComeForItsPlace, Promoted, NotPromoted, Held, Relegated };

// `gradeAfter` is 0 until it is decided; then it counts, and not the matches. Without a playoff: Promoted, Relegated or
// None. More than half of the matches decide; a tie is won by who already plays in the higher grade.
PlayoffOutcome OutcomeOf(int64_t ownGrade, int64_t gradeAfter,
                         const List<networking::ColosseumShiftMatchInfo>& playoff);

// The places of a room on which clubs go up, from the first on, and down, to the last: 0 where nobody does.
struct GradeLines {
    int64_t lastUp = 0;
    int64_t firstDown = 0;
};
GradeLines LinesOf(const master_data::ColosseumGradeMasterValueObject& grade);

// Fill, empty or exchange this place of a common team: a free one, his own, or any.
bool CanPlace(const networking::BattleReserveFormationMemberDeckInfo& team, int64_t slotIndex, int64_t uMasterId,
              bool canMoveAll);

// How a place of a common team is filled.
enum class GuildBattleEntryType : int64_t { StartingMember = 1, Draft };

// How strong a common team is: a player's damage lowers his statuses, and a position that he hasn't learned all of him.
struct CommonTeamPower {
    const master_data::BattleFbDeckFormationSlotMasterContainer& places;
    const master_data::BattleFbCharaPositionMatchingMasterContainer& positions;
    const master_data::BattleFbPositionRankMasterContainer& ranks;
    Optional<PermanentDamage> damage;  // none in an event that tires nobody
    // Of somebody with these statuses and skills.
    std::function<int64_t(const CharacterStatus&, const List<networking::WrapperIntList>&)> powerOf;

    // 0 of an empty place. Without a position it is his whole power.
    int64_t Of(const networking::BattleReserveFormationMemberSlotInfo& slot, int64_t positionMId = 0) const;
    // Of those who begin.
    int64_t Of(const networking::BattleReserveFormationMemberDeckInfo& team) const;
};

}  // namespace engine_core::common_data
