#include "sandbox/equipment.h"

#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/trainer_lotteries.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/networking/endpoints/chara_variable_trainer.h"
#include "sandbox/master_data.h"
#include "sandbox/missions.h"
#include "sandbox/possessions.h"

namespace sandbox {

using namespace engine_core::master_data;
using networking::CharaVariableTrainerBase;

namespace {

// Draws one of the rows, by their rates.
template <class Rows>
const auto& Pick(Luck& luck, const Rows& rows) {
    List<int64_t> rates;
    for (const auto& row : rows) rates.Add(row.rate);
    return *std::next(rows.begin(), luck.Weigh(rates));
}

// Draws a skill: first its rarity, then which one it is.
int64_t DrawSkill(Luck& luck, int64_t frameTableGroup) {
    using Frame = CharaTrainerLotteryFrameTableMasterValueObject;
    using Content = CharaTrainerLotteryContentMasterValueObject;
    const Frame& frame = Pick(luck, Table<CharaTrainerLotteryFrameTableMasterContainer>().RowsBy(
                                        &Frame::mCharaTrainerLotteryFrameTableGroupId, frameTableGroup));
    return Pick(luck, Table<CharaTrainerLotteryContentMasterContainer>().RowsBy(
                          &Content::mCharaTrainerLotteryContentGroupId, frame.mCharaTrainerLotteryContentGroupId))
        .mCharaTrainerLotteryStatusId;
}

}  // namespace

List<int64_t> DrawSkills(Luck& luck, int64_t equipmentId) {
    List<int64_t> skills;
    auto card = Table<CharaMasterContainer>().FindData(equipmentId);
    auto lottery = Table<CharaTrainerLotteryMasterContainer>().FindData(card ? card->mCharaTrainerLotteryId : 0);
    if (!lottery) return skills;
    for (int64_t place : lottery->mCharaTrainerLotteryFrameTableGroupIdList) skills.Add(DrawSkill(luck, place));
    return skills;
}

ANSWER(CharaVariableTrainerLock) {
    SetLocked(Owned(call.player->Edit<Equipment>().equipment, post.id), post.onFlg != 0,
              call.Changes().charaVariableTrainer);
}

// The list names all that are to be locked.
ANSWER(CharaVariableTrainerLockBulk) {
    for (CharaVariableTrainerBase& equipment : call.player->Edit<Equipment>().equipment) {
        SetLocked(equipment, post.idList.Contains(equipment.id), call.Changes().charaVariableTrainer);
    }
}

ANSWER(CharaVariableTrainerSell) {
    List<int64_t> kinds;
    for (int64_t id : post.idList) kinds.Add(Owned(call.player->Get<Equipment>().equipment, id).mCharaId);
    LoseEquipment(call, post.idList);
    reply.deleteCharaIdList = post.idList;
    for (int64_t kind : kinds) {
        for (const auto& price :
             Table<PointCharaMasterContainer>().RowsBy(&PointCharaMasterValueObject::mCharaId, kind)) {
            AddPoints(call, price.mPointId, price.valueToSale);
        }
    }
}

// Golden skills stay, the others are drawn anew.
ANSWER(CharaVariableTrainerReLottery) {
    CharaVariableTrainerBase& equipment = Owned(call.player->Edit<Equipment>().equipment, post.id);
    auto card = Table<CharaMasterContainer>().FindData(equipment.mCharaId);
    auto lottery = Table<CharaTrainerLotteryMasterContainer>().FindData(card->mCharaTrainerLotteryId);
    auto offer = Table<CharaTrainerLotteryReloadMasterContainer>().FindFirst([&](const auto& each) {
        return lottery && each.mCharaTrainerLotteryReloadGroupId == lottery->mCharaTrainerLotteryReloadGroupId &&
               each.subNumber == post.subNumber;
    });
    const Refusal refusal{{"再抽選できません。", "Its skills can't be rerolled."}};
    if (!offer || equipment.isReLotteryLocked) throw refusal;
    Luck luck(call.player->Edit<Fortune>().draws);
    auto& skills = equipment.lotteryProcessJson.statusList;
    const auto& places = lottery->mCharaTrainerLotteryFrameTableGroupIdList;
    for (int32_t i = 0; i < std::min(skills.Count(), places.Count()); ++i) {
        auto skill = Table<CharaTrainerLotteryStatusMasterContainer>().FindData(skills[i]);
        if (skill && !skill->isReloadOverwrite) continue;
        skills[i] = DrawSkill(luck, places[i]);
        reply.updatedNumberList.Add(i + 1);
    }
    // All skills may be golden already, so that there is nothing to draw.
    if (reply.updatedNumberList.IsEmpty()) throw refusal;
    AddPoints(call, offer->mPointId, -offer->value);
    // A player who pays with gems gets some coins, too.
    constexpr int64_t Gems = 1, Coins = 2;
    if (offer->mPointId == Gems) Give(call, {{.type = "point", .args = {.mPointId = Coins, .value = 100}}});
    CountDeed(call, Deed::NewSkills);
    call.Changes().charaVariableTrainer.Add(equipment);
    reply.charaVariableTrainer.Add(equipment);
}

}  // namespace sandbox
