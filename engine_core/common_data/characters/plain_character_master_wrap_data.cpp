/*
 * Answers questions about a character that need other tables than his own: the person behind him,
 * his aptitude for a stage and his positions. Both position methods go through the same matching
 * rows of the character but choose by different rules, so they can point to different parts of the
 * field. Nothing is cached; each call searches the tables again.
 */
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"

#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/master_data/characters/battle_traits.h"
#include "engine_core/master_data/characters/parents.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/format.h"

namespace engine_core::common_data {

using in_games::BattleStageAptitudeType;
using in_games::PlayerDetailPosition;
using in_games::PlayerPosition;
using master_data::BattleFbCharaPositionMatchingMasterObject;
using master_data::BattleFbCharaPositionMatchingMasterValueObject;
using master_data::BattleFbPositionMasterObject;

namespace {

auto PositionsOf(int64_t characterMId) {
    return Tables().BattleFbCharaPositionMatchingMaster().RowsBy(
        &BattleFbCharaPositionMatchingMasterValueObject::mCharaId, characterMId);
}

}  // namespace

Ref<CharacterParentMasterWrapData> PlainCharacterMasterWrapData::GetParentData() const {
    auto parent = Tables().CharaParentMaster().FindByParentMId(ParentMId());
    return parent ? New<CharacterParentMasterWrapData>(parent) : Ref<CharacterParentMasterWrapData>();
}

std::string PlainCharacterMasterWrapData::WithNickName(const std::string& name) const {
    return Format(Texts().ParamUnitAndFormat().NicknameFormat(), NickName(), name);
}

BattleStageAptitudeType PlainCharacterMasterWrapData::GetBattleStageAptitude(in_games::BattleStageType stage) const {
    // The character's row only names a group; the aptitude for the stage is looked up within that
    // group.
    return Tables().CharaBattleWarFieldMaster().FindAptitudeType(Row().mCharaBattleWarFieldGroup, stage);
}

bool PlainCharacterMasterWrapData::HasBattleStageAptitude(in_games::BattleStageType stage) const {
    // Relies on the order of the enum, in which better aptitudes have to follow Good.
    return GetBattleStageAptitude(stage) >= BattleStageAptitudeType::Good;
}

// The position with the lowest display priority decides, and its category is the result. On a tie
// the row that comes first stays. Matchings whose position has no row are skipped.
PlayerPosition PlainCharacterMasterWrapData::GetTrainingPlayerPositionType() const {
    Ref<const BattleFbPositionMasterObject> first;
    for (const BattleFbCharaPositionMatchingMasterObject& matching : PositionsOf(MId())) {
        auto position = BattleFbPositionMasterObject::FindRow(matching.mBattleFbPositionId);
        if (position && (!first || position->displayPriority < first->displayPriority)) first = position;
    }
    return first ? static_cast<PlayerPosition>(first->categoryType) : PlayerPosition::None;
}

PlayerDetailPosition PlainCharacterMasterWrapData::GetBestDetailPositionType() const {
    const BattleFbCharaPositionMatchingMasterObject* best = nullptr;
    for (const BattleFbCharaPositionMatchingMasterObject& matching : PositionsOf(MId())) {
        // The highest rank id wins, and on a tie the lowest matching id, so the result doesn't
        // depend on the order of the rows. Of rank 3 with id 12, rank 5 with id 20 and rank 5 with
        // id 18, the last one is chosen.
        bool isBetter = !best || matching.mBattleFbPositionRankId > best->mBattleFbPositionRankId ||
                        (matching.mBattleFbPositionRankId == best->mBattleFbPositionRankId && matching.id < best->id);
        if (isBetter) best = &matching;
    }
    // The position id itself is the value of the enum, so the position's own row isn't needed
    // here.
    return best ? static_cast<PlayerDetailPosition>(best->mBattleFbPositionId) : PlayerDetailPosition::None;
}

bool PlainCharacterMasterWrapData::IsTrainingPlayerPositionGK() const {
    return GetTrainingPlayerPositionType() == PlayerPosition::GK;
}

}  // namespace engine_core::common_data
