/*
 * Splits the combined unitNumber at its last three digits: 12005 gives unit 5 and role 12. Both
 * getters turn an ArgumentError of the parser into -1, so callers have to check for that.
 */
#include "engine_core/networking/records/battle/characters.h"

#include "engine_core/utilities/qnd5_param_parser.h"

namespace engine_core::networking {

using utilities::Qnd5ParamParser;

namespace {

constexpr int32_t unitDigits = 3;

}  // namespace

int64_t BattleV2Chara::GetUnitNumber() const {
    try {
        return Qnd5ParamParser::GetEndParam(unitNumber, unitDigits, 0);
    } catch (const ArgumentError&) {
        return -1;
    }
}

int64_t BattleV2Chara::GetUnitRoleMId() const {
    try {
        return Qnd5ParamParser::GetHeadParam(unitNumber, unitDigits, 0);
    } catch (const ArgumentError&) {
        return -1;
    }
}

}  // namespace engine_core::networking
