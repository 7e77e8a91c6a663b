#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/trainer_lotteries.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/networking/endpoints/chara_variable_trainer.h"
#include "platform/data/number.h"
#include "sandbox/master_data.h"
#include "sandbox/missions.h"
#include "sandbox/possessions.h"

namespace sandbox {

using namespace engine_core::master_data;
using networking::CharaVariableTrainerBase;

namespace {

// By their rates.
template <class Rows>
const auto& Pick(const Rows& rows) {
    int64_t sum = 0;
    for (const auto& row : rows) sum += row.rate;
    int64_t drawn = platform::Random::Range(0, static_cast<int32_t>(sum));
    auto row = rows.begin();
    while ((drawn -= row->rate) >= 0) ++row;
    return *row;
}

// How rare it is first, then which skill.
int64_t DrawSkill(int64_t frameTableGroup) {
    using Frame = CharaTrainerLotteryFrameTableMasterValueObject;
    using Content = CharaTrainerLotteryContentMasterValueObject;
    const Frame& frame = Pick(Table<CharaTrainerLotteryFrameTableMasterContainer>().RowsBy(
        &Frame::mCharaTrainerLotteryFrameTableGroupId, frameTableGroup));
    return Pick(Table<CharaTrainerLotteryContentMasterContainer>().RowsBy(&Content::mCharaTrainerLotteryContentGroupId,
                                                                          frame.mCharaTrainerLotteryContentGroupId))
        .mCharaTrainerLotteryStatusId;
}

}  // namespace

ANSWER(CharaVariableTrainerLock) {
    SetLocked(Owned(call, call.player->Edit<Equipment>().equipment, post.id), post.onFlg != 0,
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
    for (int64_t id : post.idList) kinds.Add(Owned(call, call.player->Get<Equipment>().equipment, id).mCharaId);
    LoseEquipment(call, post.idList);
    for (int64_t kind : kinds) {
        for (const auto& price :
             Table<PointCharaMasterContainer>().RowsBy(&PointCharaMasterValueObject::mCharaId, kind)) {
            AddPoints(call, price.mPointId, price.valueToSale);
        }
    }
}

// Golden skills stay, the others are drawn anew.
ANSWER(CharaVariableTrainerReLottery) {
    CharaVariableTrainerBase& equipment = Owned(call, call.player->Edit<Equipment>().equipment, post.id);
    auto card = Table<CharaMasterContainer>().FindData(equipment.mCharaId);
    auto lottery = Table<CharaTrainerLotteryMasterContainer>().FindData(card->mCharaTrainerLotteryId);
    auto offer = Table<CharaTrainerLotteryReloadMasterContainer>().FindFirst([&](const auto& each) {
        return lottery && each.mCharaTrainerLotteryReloadGroupId == lottery->mCharaTrainerLotteryReloadGroupId &&
               each.subNumber == post.subNumber;
    });
    if (!offer || equipment.isReLotteryLocked)
        throw Refusal{2012, call.In({"再抽選できません。", "Its skills can't be rerolled."})};
    AddPoints(call, offer->mPointId, -offer->value);
    auto& skills = equipment.lotteryProcessJson.statusList;
    const auto& places = lottery->mCharaTrainerLotteryFrameTableGroupIdList;
    for (int32_t i = 0; i < std::min(skills.Count(), places.Count()); ++i) {
        auto skill = Table<CharaTrainerLotteryStatusMasterContainer>().FindData(skills[i]);
        if (skill && !skill->isReloadOverwrite) continue;
        skills[i] = DrawSkill(places[i]);
        reply.updatedNumberList.Add(i + 1);
    }
    // A player who pays with gems gets some coins, too.
    constexpr int64_t Gems = 1, Coins = 2;
    if (offer->mPointId == Gems) Give(call, {{.type = "point", .args = {.mPointId = Coins, .value = 100}}});
    CountDeed(call, Deed::NewSkills);
    call.Changes().charaVariableTrainer.Add(equipment);
    reply.charaVariableTrainer.Add(equipment);
}

}  // namespace sandbox
