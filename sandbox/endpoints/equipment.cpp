#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/trainer_lotteries.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/networking/endpoints/chara_variable_trainer.h"
#include "platform/data/number.h"
#include "sandbox/master_data.h"
#include "sandbox/possessions.h"

namespace sandbox {

using namespace engine_core::master_data;
using networking::CharaVariableTrainerBase;

namespace {

template <class Row>
const List<Row>& Rows(const char* table) {
    static const auto rows = MasterData::Get().Rows<Row>(table);
    return rows;
}

template <class Row>
const Row& Pick(const List<const Row*>& rows) {
    int64_t sum = 0;
    for (const Row* row : rows) sum += row->rate;
    int64_t drawn = platform::Random::Range(0, static_cast<int32_t>(sum));
    for (const Row* row : rows) {
        drawn -= row->rate;
        if (drawn < 0) return *row;
    }
    return *rows.Last();
}

template <class Row>
List<const Row*> RowsOf(const char* table, int64_t Row::* group, int64_t id) {
    List<const Row*> found;
    for (const Row& row : Rows<Row>(table)) {
        if (row.*group == id) found.Add(&row);
    }
    return found;
}

// How rare it is first, then which skill.
int64_t DrawSkill(int64_t frameTableGroup) {
    using Frame = CharaTrainerLotteryFrameTableMasterValueObject;
    using Content = CharaTrainerLotteryContentMasterValueObject;
    const Frame& frame = Pick(RowsOf<Frame>("chara_trainer_lottery_frame_table",
                                            &Frame::mCharaTrainerLotteryFrameTableGroupId, frameTableGroup));
    return Pick(RowsOf<Content>("chara_trainer_lottery_content", &Content::mCharaTrainerLotteryContentGroupId,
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
        const auto* price =
            FindBy(Rows<PointCharaMasterValueObject>("point_chara"), &PointCharaMasterValueObject::mCharaId, kind);
        if (price) AddPoints(call, price->mPointId, price->valueToSale);
    }
}

// Golden skills stay, the others are drawn anew.
ANSWER(CharaVariableTrainerReLottery) {
    using Offer = CharaTrainerLotteryReloadMasterValueObject;
    using Status = CharaTrainerLotteryStatusMasterValueObject;
    CharaVariableTrainerBase& equipment = Owned(call, call.player->Edit<Equipment>().equipment, post.id);
    const auto* card = FindBy(Rows<CharaMasterValueObject>("chara"), &CharaMasterValueObject::id, equipment.mCharaId);
    const auto* lottery = FindBy(Rows<CharaTrainerLotteryMasterValueObject>("chara_trainer_lottery"),
                                 &CharaTrainerLotteryMasterValueObject::id, card->mCharaTrainerLotteryId);
    const Offer* offer = nullptr;
    for (const Offer& each : Rows<Offer>("chara_trainer_lottery_reload")) {
        bool isOfThis = lottery && each.mCharaTrainerLotteryReloadGroupId == lottery->mCharaTrainerLotteryReloadGroupId;
        if (isOfThis && each.subNumber == post.subNumber) offer = &each;
    }
    if (!offer || equipment.isReLotteryLocked)
        throw Refusal{2012, call.In({"再抽選できません。", "Its skills can't be rerolled."})};
    AddPoints(call, offer->mPointId, -offer->value);
    auto& skills = equipment.lotteryProcessJson.statusList;
    const auto& places = lottery->mCharaTrainerLotteryFrameTableGroupIdList;
    for (int32_t i = 0; i < std::min(skills.Count(), places.Count()); ++i) {
        const Status* skill = FindBy(Rows<Status>("chara_trainer_lottery_status"), &Status::id, skills[i]);
        if (skill && !skill->isReloadOverwrite) continue;
        skills[i] = DrawSkill(places[i]);
        reply.updatedNumberList.Add(i + 1);
    }
    call.Changes().charaVariableTrainer.Add(equipment);
    reply.charaVariableTrainer.Add(equipment);
}

}  // namespace sandbox
