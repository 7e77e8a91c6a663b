#include "engine_core/common_data/guilds/league_rules.h"

#include "engine_core/common_data/guilds/colosseum_season_data.h"

namespace engine_core::common_data {

using namespace networking;
using in_games::BattleResultType;

namespace {

// Whether the playoff is won. No value while the remaining matches can change that.
Optional<bool> IsWon(int64_t ownGrade, const List<ColosseumShiftMatchInfo>& playoff) {
    int32_t wins = 0, losses = 0;
    bool isOver = true;
    for (const ColosseumShiftMatchInfo& match : playoff) {
        auto result = ResultOf(match.result);
        isOver &= result.HasValue();
        wins += result == BattleResultType::Win;
        losses += result == BattleResultType::Lose;
    }
    int32_t half = playoff.Count() / 2;
    if (wins > half) return true;
    if (losses > half) return false;
    if (!isOver) return {};
    return wins == losses ? playoff[0].gradeNumber < ownGrade : wins > losses;
}

}  // namespace

Optional<BattleResultType> ResultOf(int64_t resultCode) {
    switch (static_cast<ColosseumResultType>(resultCode)) {
        case ColosseumResultType::Win:
        case ColosseumResultType::WalkoverWin: return BattleResultType::Win;
        case ColosseumResultType::Lose:
        case ColosseumResultType::WalkoverLose: return BattleResultType::Lose;
        case ColosseumResultType::Draw:
        case ColosseumResultType::Void: return BattleResultType::Draw;
        case ColosseumResultType::None: break;
    }
    return {};
}

PlayoffOutcome OutcomeOf(int64_t ownGrade, int64_t gradeAfter, const List<ColosseumShiftMatchInfo>& playoff) {
    using enum PlayoffOutcome;
    int64_t opponentGrade = playoff.IsEmpty() ? 0 : playoff[0].gradeNumber;
    if (opponentGrade < 1 || opponentGrade == ownGrade) {
        if (gradeAfter < 1 || gradeAfter == ownGrade) return None;
        return gradeAfter > ownGrade ? Promoted : Relegated;
    }
    bool isChallenger = ownGrade < opponentGrade;
    if (gradeAfter > 0) {
        if (isChallenger) return gradeAfter > ownGrade ? Promoted : NotPromoted;
        return gradeAfter < ownGrade ? Relegated : Held;
    }
    Optional<bool> isWon = IsWon(ownGrade, playoff);
    if (!isWon) return isChallenger ? ToComeForPromotion : ToComeForItsPlace;
    if (isChallenger) return *isWon ? Promoted : NotPromoted;
    return *isWon ? Held : Relegated;
}

GradeLines LinesOf(const master_data::ColosseumGradeMasterValueObject& grade) {
    constexpr int64_t Nobody = -1;
    if (grade.roomCapacity < 1) return {};
    int64_t rooms = grade.gradeCapacity > 0 ? grade.gradeCapacity / grade.roomCapacity : grade.promotionRankBottom;
    if (rooms < 1) return {};
    GradeLines lines;
    if (grade.promotionRankBottom != Nobody) lines.lastUp = grade.promotionRankBottom / rooms;
    // Despite its name, `demotionRankTop` tells how many clubs are relegated.
    if (grade.demotionRankTop != Nobody) lines.firstDown = grade.roomCapacity - grade.demotionRankTop / rooms + 1;
    return lines;
}

bool CanPlace(const BattleReserveFormationMemberDeckInfo& team, int64_t slotIndex, int64_t uMasterId, bool canMoveAll) {
    const auto* slot = team.slotList.Find(&BattleReserveFormationMemberSlotInfo::slotIndex, slotIndex);
    return slot && (canMoveAll || slot->uMasterId == 0 || slot->uMasterId == uMasterId);
}

int64_t CommonTeamPower::Of(const BattleReserveFormationMemberSlotInfo& slot, int64_t positionMId) const {
    if (!slot.isFilled) return 0;
    const BattleV2Chara& member = slot.charaVariable;
    int64_t power = member.combatPower;
    if (damage && !damage->IsFresh(slot.permanentDamage))
        power = powerOf(damage->Apply(CharacterStatus::Of(member).WithoutShooting(), slot.permanentDamage),
                        member.abilityList);
    if (positionMId == 0) return power;
    return positions.ranks.CalcPowerAtPosition(power,
                                               positions.FindRankId(member.mCharaId, member.abilityList, positionMId));
}

int64_t CommonTeamPower::Of(const BattleReserveFormationMemberDeckInfo& team) const {
    auto formation = places.FindSlots(std::max<int64_t>(team.optionId, 1));
    int64_t power = 0;
    for (int32_t i = 0; i < std::min(formation.Count(), team.slotList.Count()); ++i)
        power += Of(team.slotList[i], formation[i]->mBattleFbPositionId);
    return power;
}

}  // namespace engine_core::common_data
