#pragma once

#include "engine_core/common_data/characters/character_rank_status_type.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/characters/ranks.h"

namespace engine_core::common_data {

// The grade of one kind of value, such as "SS".
template <CharacterRankStatusType type>
class CharacterRankMasterWrapData
    : public MasterWrapData<CharacterRankMasterWrapData<type>, master_data::CharaRankMasterObject> {
public:
    using MasterWrapData<CharacterRankMasterWrapData, master_data::CharaRankMasterObject>::MasterWrapData;
    static bool IsOfKind(const master_data::CharaRankMasterObject& row) { return row.type == int64_t(type); }

    // `Of` is the grade that a value has reached, and `NextOf` the one after it. The highest grade is its own next one.
    static Ref<CharacterRankMasterWrapData> Of(int64_t value);
    static Ref<CharacterRankMasterWrapData> NextOf(int64_t value);

    int64_t RankNumber() const { return this->Row().rankNumber; }
    std::string Name() const { return this->Row().name; }
    int64_t MinValue() const { return this->Row().MinValue(); }
};

using CharacterStatusRankMasterWrapData = CharacterRankMasterWrapData<CharacterRankStatusType::CharacterStatus>;
using CharacterCombatPowerRankMasterWrapData =
    CharacterRankMasterWrapData<CharacterRankStatusType::CharacterCombatPower>;

}  // namespace engine_core::common_data
