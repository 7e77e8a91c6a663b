#pragma once

#include "engine_core/common_data/characters/permanent_damage.h"
#include "engine_core/common_data/skills/position_raises.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/networking/records/reserve_formations.h"

namespace engine_core::master_data {
struct ColosseumGradeMasterValueObject;
}  // namespace engine_core::master_data

// The league's rules, for screens and for the server on this machine. They know only what their arguments tell.
namespace engine_core::common_data {

// No value while the match is undecided.
Optional<in_games::BattleResultType> ResultOf(int64_t resultCode);

// What a season's end brings to a club, or will bring. `Held` has defended its grade in the playoff.
enum class PlayoffOutcome { None, ToComeForPromotion, ToComeForItsPlace, Promoted, NotPromoted, Held, Relegated };

// `gradeAfter` is the grade of the next season; 0 while it isn't decided. Once it is, the playoff's matches don't
// count. Without a playoff the answer is `Promoted`, `Relegated` or `None`. Who wins more than half of the matches wins
// the playoff; at a tie it is the club of the higher grade.
PlayoffOutcome OutcomeOf(int64_t ownGrade, int64_t gradeAfter,
                         const List<networking::ColosseumShiftMatchInfo>& playoff);

// Clubs on the places 1 to `lastUp` of their table are promoted, those from `firstDown` to the last place are
// relegated. 0 means that nobody is.
struct GradeLines {
    int64_t lastUp = 0;
    int64_t firstDown = 0;
};
GradeLines LinesOf(const master_data::ColosseumGradeMasterValueObject& grade);

// Whether a member may fill, empty or exchange this place of a common team. Free places and his own are open to him,
// and all of them with `canMoveAll`.
bool CanPlace(const networking::BattleReserveFormationMemberDeckInfo& team, int64_t slotIndex, int64_t uMasterId,
              bool canMoveAll);

// What a character in the common team is there for.
enum class GuildBattleEntryType : int64_t { StartingMember = 1, Draft };

// Works out how strong a common team is. Damage lowers a character's statuses, and a position that he hasn't learned
// lowers his whole strength.
struct CommonTeamPower {
    const master_data::BattleFbDeckFormationSlotMasterContainer& places;
    PositionTables positions;
    Optional<PermanentDamage> damage;  // no value in an event that tires nobody
    // The strength that these statuses and skills make.
    std::function<int64_t(const CharacterStatus&, const List<networking::WrapperIntList>&)> powerOf;

    // The strength of one character; 0 for an empty place. Without a position it isn't lowered for one.
    int64_t Of(const networking::BattleReserveFormationMemberSlotInfo& slot, int64_t positionMId = 0) const;
    // The strength of all starters.
    int64_t Of(const networking::BattleReserveFormationMemberDeckInfo& team) const;
};

}  // namespace engine_core::common_data
