/*
 * Picks the accessor for an enum value or a number and returns its text in the selected language.
 * The three enum lookups share one pattern: a switch without a default, with ThrowOutOfRange
 * behind it for values that no case returns. The shooting range is chosen by bounds instead, so it
 * has a text for any number.
 */
#include "engine_core/localizations/character_status_table.h"

#include "engine_core/localizations/common_noun_table.h"

namespace engine_core::localizations {

using common_data::CharacterGrowthType;
using common_data::CharacterStatusType;
using in_games::BattleStageAptitudeType;

std::string CharacterStatusTable::GetStatusName(CharacterStatusType statusType) const {
    switch (statusType) {
        case CharacterStatusType::Body: return TypeBody();
        case CharacterStatusType::Stamina: return TypeStamina();
        case CharacterStatusType::Technique: return TypeTechnique();
        case CharacterStatusType::Vision: return TypeVision();
        case CharacterStatusType::Quickness: return TypeQuickness();
        case CharacterStatusType::Power: return TypePower();
        case CharacterStatusType::Extra1: return TypeShoot();
    }
    ThrowOutOfRange("statusType", statusType);
}

std::string CharacterStatusTable::GetGrowthTypeName(CharacterGrowthType growthType) const {
    switch (growthType) {
        // Unknown is a shared word and lives in another table. A temporary table is enough, since
        // the returned string is independent of it.
        case CharacterGrowthType::None: return CommonNounTable().Unknown();
        case CharacterGrowthType::Power: return TypePower();
        case CharacterGrowthType::Body: return TypeBody();
        case CharacterGrowthType::Vision: return TypeVision();
        case CharacterGrowthType::Technique: return TypeTechnique();
        case CharacterGrowthType::Stamina: return TypeStamina();
        case CharacterGrowthType::Quickness: return TypeQuickness();
    }
    ThrowOutOfRange("growthType", growthType);
}

std::string CharacterStatusTable::GetBattleStageAptitudeTypeName(BattleStageAptitudeType aptitudeType) const {
    switch (aptitudeType) {
        // None has no text and ends in the error below. The accessor with None in its name belongs
        // to Normal.
        case BattleStageAptitudeType::None: break;
        case BattleStageAptitudeType::Normal: return BattleStageAptitudeTypeNone();
        case BattleStageAptitudeType::Good: return BattleStageAptitudeTypeGood();
        case BattleStageAptitudeType::Excellent: return BattleStageAptitudeTypeExcellent();
    }
    ThrowOutOfRange("aptitudeType", aptitudeType);
}

std::string CharacterStatusTable::GetShootRangeString(int64_t paramValue) const {
    // 199 is still normal, 200 to 449 is middle, and 450 or more is long. Negative values count as
    // normal.
    if (paramValue < 200) return ShootRangeNormal();
    if (paramValue < 450) return ShootRangeMiddle();
    return ShootRangeLong();
}

}  // namespace engine_core::localizations
