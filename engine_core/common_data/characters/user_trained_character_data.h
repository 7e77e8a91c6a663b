#pragma once

#include "engine_core/common_data/characters/character_rank_master_wrap_data.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/skills/position_raises.h"
#include "engine_core/networking/records/characters/trained_characters.h"
#include "engine_core/utilities/data_table_base.h"
#include "platform/streams/stream.h"

namespace engine_core::master_data {
class CharaRankPointMasterObject;
struct CharaNpcMasterValueObject;
}  // namespace engine_core::master_data
namespace engine_core::networking {
struct AppAPIResponseBase;
struct BattleV2Chara;
struct TrainingCharaVariable;
}  // namespace engine_core::networking

namespace engine_core::common_data {

class UserPlainCharacterData;

// A character as a training has made him. The player's own characters change with the server's replies; those of others
// stay as they were received.
class UserTrainedCharacterData : public Object {
public:
    // Whether the tables know the character.
    static bool CanWrap(int64_t characterMId);

    explicit UserTrainedCharacterData(const networking::CharaVariableBase& record);
    explicit UserTrainedCharacterData(const networking::CharaVariableMinimum& record);
    explicit UserTrainedCharacterData(const networking::CharaVariableRecommendStatus& record);
    // A character during his training, with those who support him. His strength is the one that the server has sent.
    UserTrainedCharacterData(const networking::TrainingCharaVariable& record,
                             List<networking::TrainingSupport> supports);
    // A character in a match.
    UserTrainedCharacterData(const networking::BattleV2Chara& record, int64_t ownerUserId);
    // A character in one of the game's own teams.
    explicit UserTrainedCharacterData(const master_data::CharaNpcMasterValueObject& npc);

    int64_t OwnerUserId() const { return ownerUserId; }
    int64_t TrainedCharacterUId() const { return trainedCharacterUId; }
    int64_t PlainCharacterMId() const { return plainCharacterMId; }
    // The key for his look in pictures and figures.
    const std::string& VisualKey() const { return visualKey; }
    // 0 if the record doesn't contain it.
    int64_t TrainedCharacterLevel() const { return trainedCharacterLevel; }
    const List<int64_t>& FeatureLockTypeList() const { return featureLockTypeList; }

    Ref<PlainCharacterMasterWrapData> PlainCharacterData() const;
    const CharacterStatus& Status() const { return status; }
    // All statuses as players see them. This includes the shooting status, which only the records of matches contain.
    CharacterStatus FullStatus() const;
    const List<OwnedBattleSkillData>& BattleSkillDataList() const;
    int64_t CombatPower() const;
    Ref<CharacterCombatPowerRankMasterWrapData> RankData() const {
        return CharacterCombatPowerRankMasterWrapData::Of(CombatPower());
    }
    // His strength in a place of a team that counts with this coefficient.
    int64_t CalcCombatPower(int64_t coefficientPermyriad) const;
    const Property<bool>& IsLocked() const { return isLocked; }
    // How well he plays at this position; null if he can't play there.
    Ref<const master_data::BattleFbPositionRankMasterObject> FindPositionRank(int64_t positionMId) const;
    // His place in a match; `None` outside of matches.
    in_games::PlayerDetailPosition FieldDetailPositionType() const { return fieldDetailPositionType; }

    // The points for which he can be sold; null for a rank without a price.
    Ref<const master_data::CharaRankPointMasterObject> TradePoint() const;

    // Data on his training: the scenario, the trainee as he was before it, the supporters, and the link skills that
    // worked.
    std::string TrainedScenarioName() const;
    Ref<UserPlainCharacterData> TrainedPlainCharacterData() const;
    const List<networking::TrainingSupport>& TrainedSupports() const { return supports; }
    const List<networking::CombinationOpenedMinimum>& TrainedLinkSkills() const { return linkSkills; }

    // Throws an error if the record is about another character.
    void UpdateDataFromApiResponse(const networking::CharaVariableBase& record);

private:
    template <class TRecord>
    void Take(const TRecord& record);

    int64_t ownerUserId = 0;
    int64_t trainedCharacterUId = 0;
    int64_t plainCharacterMId = 0;
    std::string visualKey;
    int64_t trainedCharacterLevel = 0;
    int64_t scenarioMId = 0;
    List<int64_t> featureLockTypeList;
    List<networking::WrapperIntList> abilities;
    List<networking::TrainingSupport> supports;
    List<networking::CombinationOpenedMinimum> linkSkills;
    CharacterStatus status;
    Property<bool> isLocked;
    in_games::PlayerDetailPosition fieldDetailPositionType = {};

    // Data that takes long to make, so it is made only when somebody asks: a login brings hundreds of characters.
    struct Made {
        Ref<PlainCharacterMasterWrapData> plainCharacter;
        Optional<List<OwnedBattleSkillData>> battleSkills;
        Optional<PositionRaises> positionRaises;
        Optional<int64_t> combatPower;
    };
    mutable Made made;
};

// The points for selling these characters, by the id of the point.
std::map<int64_t, int64_t> CalcSaleGains(const List<Ref<UserTrainedCharacterData>>& characters);

// The player's trained characters, by their `TrainedCharacterUId`.
class UserTrainedCharacterDataTable : public utilities::DataTableBase<int64_t, UserTrainedCharacterData> {
public:
    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);
};

}  // namespace engine_core::common_data
