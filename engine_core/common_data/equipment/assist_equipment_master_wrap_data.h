#pragma once

#include "engine_core/common_data/characters/card_master_wrap_data.h"
#include "engine_core/common_data/skills/training_skill_data.h"
#include "engine_core/master_data/characters/trainer_lotteries.h"
#include "engine_core/networking/records/points.h"

namespace engine_core::common_data {

// A skill that can be drawn for a place, in its weakest and strongest form for one rarity.
struct TrainingLotterySkillRangeData {
    TrainingSkillData skill;
    std::string valueWithUnitMinimum;
    std::string valueWithUnitMaximum;
};

// Places for drawn skills that the player can only choose together. They are counted from 0.
struct SubSkillChoice {
    List<int32_t> places;
    List<TrainingLotterySkillRangeData> skills;
};

// A piece of equipment that helps in trainings. Besides its own skills it has places whose skills are drawn.
class AssistEquipmentMasterWrapData
    : public MasterWrapData<AssistEquipmentMasterWrapData, master_data::CharaMasterObject> {
public:
    using MasterWrapData::MasterWrapData;
    static bool IsOfKind(const master_data::CharaMasterObject& row) { return row.IsAssistEquipment(); }

    std::string Name() const { return ServerText(Row().name); }
    // The kind of equipment, as filters list them: the id of the row that names it.
    int64_t Type() const { return Row().parentMCharaId; }
    std::string TypeName() const;
    CharacterGrowthType GrowthType() const { return static_cast<CharacterGrowthType>(Row().charaType); }
    int64_t Rarity() const { return CardRarity(Row()); }
    // The points that selling it brings.
    networking::NativeApiPoint SalePrice() const;

    // Whether its drawn skills can be drawn again. There can be several prices.
    bool CanRelotterySubSkill() const;
    List<Ref<const master_data::CharaTrainerLotteryReloadMasterObject>> RelotteryDataList() const;
    int32_t SubSkillCount() const;
    // The skills that can be drawn for the place with this number, by rarity.
    List<TrainingLotterySkillRangeData> GetSubSkillRanges(int32_t subSkillIndex) const;
    List<SubSkillChoice> GetSubSkillChoices() const;

    // The skills in the places, in their order. The ids are rows of the table of drawn skills, and come from the server
    // or from a reward. Unknown ones are left out.
    List<TrainingSkillData> GetSubSkillDataList(const List<int64_t>& lotteryStatusMIds) const;

private:
    Ref<const master_data::CharaTrainerLotteryMasterObject> Lottery() const;
    int64_t FindRarityMId(int32_t subSkillIndex, int64_t lotteryStatusMId) const;
};

}  // namespace engine_core::common_data
