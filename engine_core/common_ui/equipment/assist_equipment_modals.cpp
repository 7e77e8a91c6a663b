/*
 * Runs the windows for a piece of assist equipment: its details, its sale and a new draw of its
 * skills. The detail window leads to the other two. A sale goes through SellEquipment, which asks,
 * sends the request and shows the points received. For a draw the player picks an offer, and the
 * confirmation sends the request, plays the effect and returns the prizes to the selection, which
 * opens the result. These windows share one equipment object, so the old skills have to be taken
 * from it before the request.
 */
#include "engine_core/common_ui/equipment/assist_equipment_modals.h"

#include "engine_core/common_data/decks/user_training_deck_data.h"
#include "engine_core/common_data/skills/training_powers.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/rewards/reward_windows.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/networking/endpoints/chara_variable_trainer.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/animation/tween.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::CanPay;
using common_data::PointAmounts;
using common_data::ServerText;
using common_data::TrainingSkillData;
using common_data::UserAssistEquipmentData;
using master_data::CharaTrainerLotteryReloadMasterObject;
using master_data::PointMasterObject;

COMPONENT(UserAssistEquipmentDetailModal, iconUI, nameText, typeText, lockToggle, skillsTab, boardItemsTab, powers,
          relotteryText, closeButton, sellButton, relotteryButton)
COMPONENT(UserAssistEquipmentSellConfirmationModal, equipment, gains, cancelButton, sellButton)
COMPONENT(UserAssistEquipmentRelotteryPointSelectionModal, iconUI, nameText, skills, drawableSkills, offers, payment,
          cancelButton, confirmButton)
COMPONENT(RelotteryOfferScrollItem, price)
COMPONENT(RelotteryOfferListUI)
COMPONENT(AssistEquipmentRelotteryTransformUI, iconUI, flash, transition)
COMPONENT(UserAssistEquipmentRelotteryConfirmationModal, questionText, payment, cancelButton, confirmButton, effect)
COMPONENT(UserAssistEquipmentRelotteryResultModal, iconUI, nameText, beforeSkills, afterSkills, exerciseCards, prizes,
          closeButton)

namespace {

List<common_data::SkillData> Displayed(const List<TrainingSkillData>& skills) {
    auto shown = List<common_data::SkillData>::Empty();
    for (const TrainingSkillData& skill : skills) shown.Add(skill.Display());
    return shown;
}

// Adds up the prices by point: two pieces for 100 of point 1 and one for 50 of point 2 give 200
// and 50. Pieces without a price add no entry, so an empty result means that the sale brings
// nothing.
PointAmounts SalePriceOf(const List<Ref<UserAssistEquipmentData>>& equipment) {
    PointAmounts price;
    for (const Ref<UserAssistEquipmentData>& each : equipment) {
        networking::NativeApiPoint one = each->AssistEquipmentData().SalePrice();
        if (one.value > 0) price[one.mPointId] += one.value;
    }
    return price;
}

// Takes the way through the server's prize format, so that the points become rewards like those
// from a reply.
List<common_data::RewardData> RewardsOf(const PointAmounts& points) {
    auto prizes = List<networking::PrizeJsonWrap>::Empty();
    for (const auto& [pointMId, amount] : points) {
        prizes.Add({.type = "point", .args = {.mPointId = pointMId, .value = amount}});
    }
    return common_data::RewardData::ListOf(prizes);
}

}  // namespace

// The details of one piece of equipment.

Task<> UserAssistEquipmentDetailModal::OnPreOpen() {
    lockToggle->Owner().SetActive(Arguments().canLock);
    OnChange(lockToggle, [this](bool isOn, CancellationToken token) { return Lock(isOn, std::move(token)); });
    OnTap(closeButton, [this] { CloseModal(); });
    OnTap(sellButton, [this](CancellationToken token) { return Sell(std::move(token)); });
    // The piece is looked up at the time of the tap, because the window can turn to another page
    // after this handler is set.
    OnTap(relotteryButton, [this](CancellationToken token) {
        return Open<UserAssistEquipmentRelotteryPointSelectionModal>({CurrentData()}, std::move(token));
    });
    co_await DetailModalBase::OnPreOpen();
    // ShowPowers needs the current piece, so the tabs are connected after the base class has done
    // its part.
    OnTabs({skillsTab, boardItemsTab}, [this](int32_t) { ShowPowers(); });
}

Task<> UserAssistEquipmentDetailModal::SetDataAsync(Ref<UserAssistEquipmentData> data, CancellationToken token) {
    nameText->SetText(data->AssistEquipmentData().Name());
    typeText->SetText(data->AssistEquipmentData().TypeName());
    // The lock changes which buttons are offered, as a locked piece can't be sold. Both
    // subscriptions take the token that came with this piece.
    data->IsLocked().Subscribe(token, [this](bool isLocked) {
        lockToggle->SetIsOnSilently(isLocked);
        ShowButtons();
    });
    data->SubSkillMIds().Subscribe(token, [this](const List<int64_t>&) { ShowPowers(); });
    const auto& saved = save_data::LocalSaveManager::SaveData().UserSaveData;
    // Pieces with the id 0 aren't recorded. The save is opened for editing just when there is a
    // new piece to note.
    if (data->AssistEquipmentUId() != 0 && saved.HasNewAssistEquipment(data->AssistEquipmentUId())) {
        auto& viewed = save_data::LocalSaveManager::Edit().UserSaveData.ViewedUserAssistEquipmentIdList;
        // The save forgets pieces that the player no longer has.
        const auto& owned = User().AssistEquipmentDataTable();
        // The clean-up comes before the new entry, so it can't remove the id that is added next.
        viewed.RemoveAll([&](int64_t id) { return !owned.ExistsData(id); });
        viewed.Add(data->AssistEquipmentUId());
    }
    co_await iconUI->SetDataAsync(data, token);
}

// The buttons follow the powers, because drawing again isn't offered on the tab for board items.
void UserAssistEquipmentDetailModal::ShowPowers() {
    const UserAssistEquipmentData& data = *CurrentData();
    powers->SetGroups(boardItemsTab->IsOn() ? common_data::BoardItemsOf(data) : common_data::SkillsOf(data));
    ShowButtons();
}

void UserAssistEquipmentDetailModal::ShowButtons() {
    const UserAssistEquipmentData& data = *CurrentData();
    // Two questions are kept apart: whether a new draw is possible here at all, and whether the
    // piece has a skill that it could replace. If the first is true and the second isn't, the
    // button is hidden and a text in the warning style says why. If the first is false, there is
    // neither button nor text.
    bool canRelottery = Arguments().canRelottery && data.CanRelottery() && !boardItemsTab->IsOn();
    bool hasAny = data.HasReloadOverwriteSkill();
    // Equipment that is used in a training deck can't be sold.
    bool isFormed = User().TrainingSupportBoosterDeckEquipmentData().IsFormed(data);
    sellButton->Owner().SetActive(Arguments().canSell && !isFormed && !data.IsLocked().Value());
    relotteryButton->Owner().SetActive(canRelottery && hasAny);
    const auto& texts = Texts().ModalTitleAndMessage();
    relotteryText->SetText(!canRelottery ? ""
                           : hasAny      ? texts.AssistEquipmentDetailCaution()
                                         : texts.NotReloadOverwriteAll());
    relotteryText->SetStyle(canRelottery && !hasAny ? "warning" : "row-name");
}

// The tap has already moved the switch, so it is first set back to the stored state. When that
// state changes, the subscription in SetDataAsync moves the switch. If the request throws, it
// stays where it was.
Task<> UserAssistEquipmentDetailModal::Lock(bool isOn, CancellationToken token) {
    Ref<UserAssistEquipmentData> equipment = CurrentData();
    // The switch only moves when the server has accepted the change.
    lockToggle->SetIsOnSilently(equipment->IsLocked().Value());
    co_await networking::CharaVariableTrainerLockAPI::ConnectAsync(
        {.id = equipment->AssistEquipmentUId(), .onFlg = isOn ? 1 : 0}, token);
}

// After a sale there is no piece left to show. If the player declines, the details stay open.
Task<> UserAssistEquipmentDetailModal::Sell(CancellationToken token) {
    if (co_await SellEquipment({CurrentData()}, {}, token)) CloseModal();
}

// The sale of equipment.

Task<> UserAssistEquipmentSellConfirmationModal::OnPreOpen() {
    // The pieces are wrapped in rows because the list works with rows; a held row opens the
    // details, which can page through the pieces of the same list.
    auto rows = List<Ref<AssistEquipmentRow>>::Empty();
    for (const auto& each : Arguments().equipment) rows.Add(New<AssistEquipmentRow>(each));
    equipment->SetItemDataList(rows);
    gains->SetItemDataList(GrowthPrice::GainsOf(SalePriceOf(Arguments().equipment)));
    OnHold(equipment, [this](const Ref<AssistEquipmentRow>& row, CancellationToken token) {
        return Open<UserAssistEquipmentDetailModal>(
            {.pages = {row->targetData, *equipment, &AssistEquipmentRow::targetData}}, token);
    });
    OnTap(cancelButton, [this] { CloseModal(); });
    // This just gives the answer. The request is sent by SellEquipment, which waits for it.
    OnTap(sellButton, [this] { CloseWith(true); });
    co_return;
}

// The list and the callback are taken by value, because they are used after the coroutine has been
// suspended and the caller's temporaries may be gone. Returns false if the player declines, and
// then nothing is sent. An exception from the request reaches the caller before onSold is called.
Task<bool> SellEquipment(List<Ref<UserAssistEquipmentData>> equipment, std::function<void()> onSold,
                         CancellationToken token) {
    if (!co_await Open<UserAssistEquipmentSellConfirmationModal>({equipment}, token)) co_return false;
    auto ids = List<int64_t>::Empty();
    for (const auto& each : equipment) ids.Add(each->AssistEquipmentUId());
    // Added up before the request, from the pieces that the player has just confirmed.
    PointAmounts price = SalePriceOf(equipment);
    co_await networking::CharaVariableTrainerSellAPI::ConnectAsync({.idList = ids}, token);
    // Comes before the reward window, so the caller can update its page while that window is still
    // to be shown. The callback may be empty.
    if (onSold) onSold();
    // Pieces without a price open no reward window, but the sale still counts as done.
    if (!price.empty()) co_await Open<RewardGotModal>({RewardsOf(price)}, token);
    co_return true;
}

// Drawing the skills of equipment again.

std::string RelotteryOffer::Question() const {
    // An unknown point leaves its name and unit empty in the question; the number is still shown.
    auto point = PointMasterObject::FindRow(row->mPointId);
    return Format(Texts().ModalTitleAndMessage().AssistEquipmentRelotteryConfirmationMessage(),
                  point ? ServerText(point->name) : "", row->value, point ? ServerText(point->unitName) : "");
}

Task<> UserAssistEquipmentRelotteryPointSelectionModal::OnPreOpen() {
    Ref<UserAssistEquipmentData> equipment = Arguments().targetData;
    nameText->SetText(equipment->AssistEquipmentData().Name());
    // The handler holds its own reference to the piece, as the local ends with this method.
    equipment->SubSkillMIds().Subscribe(*this, [this, equipment](const List<int64_t>&) {
        skills->SetItemDataList(Displayed(equipment->GetSubSkillDataList()));
    });
    drawableSkills->SetGroups(common_data::DrawableSkillsOf(*equipment));
    auto choices = List<Ref<RelotteryOffer>>::Empty();
    for (const auto& row : equipment->AssistEquipmentData().RelotteryDataList()) {
        choices.Add(New<RelotteryOffer>(row));
    }
    offers->SetItemDataList(choices);
    // The first offer that the player can pay for is chosen in advance. With 200 points and offers
    // for 300, 100 and 50 of them, that is the one for 100. If he can't pay for any, none is
    // chosen here.
    const Ref<RelotteryOffer>* affordable = choices.Find([](const auto& offer) { return CanPay(offer->Price()); });
    if (affordable) offers->FocusData(*affordable);
    offers->FocusedItemData().Subscribe(*this, [this](const Ref<RelotteryOffer>& offer) {
        // Without a chosen offer there is no price to show, so the payment part is hidden and the
        // button is off.
        payment->Owner().SetActive(bool(offer));
        if (offer) payment->Show(common_data::PointPayment(offer->row->mPointId, offer->row->value, false));
        confirmButton->SetInteractable(CanDraw(offer));
    });
    OnTap(skills, ShowSkill);
    OnTap(offers, [this](const Ref<RelotteryOffer>& offer) { offers->FocusData(offer); });
    OnTap(cancelButton, [this] { CloseModal(); });
    OnTap(confirmButton, [this](CancellationToken token) { return Draw(std::move(token)); });
    co_await iconUI->SetDataAsync(equipment, DestroyToken());
}

// The subscription in OnPreOpen follows the choice of an offer, not the player's balance or the
// skills of the piece. So rows, payment and button are set again here from the present data, with
// the choice kept.
void UserAssistEquipmentRelotteryPointSelectionModal::OnOpened() {
    offers->SetItemDataList(offers->DataList());
    const Ref<RelotteryOffer>& chosen = offers->FocusedItemData().Value();
    if (chosen) payment->Show(common_data::PointPayment(chosen->row->mPointId, chosen->row->value, false));
    confirmButton->SetInteractable(CanDraw(chosen));
}

// The check for an offer comes first, because the price is read through it. A piece without a
// replaceable skill can't be drawn, however many points there are.
bool UserAssistEquipmentRelotteryPointSelectionModal::CanDraw(const Ref<RelotteryOffer>& offer) const {
    return offer && CanPay(offer->Price()) && Arguments().targetData->HasReloadOverwriteSkill();
}

Task<> UserAssistEquipmentRelotteryPointSelectionModal::Draw(CancellationToken token) {
    Ref<UserAssistEquipmentData> equipment = Arguments().targetData;
    // Has to be read before the confirmation opens: the draw changes this same piece, and the
    // result window compares old and new skills.
    List<TrainingSkillData> oldSkills = equipment->GetSubSkillDataList();
    auto prizes = co_await Open<UserAssistEquipmentRelotteryConfirmationModal>(
        {equipment, offers->FocusedItemData().Value()}, token);
    // If the player cancels, there is no value and no result window. A draw that brings no prizes
    // still returns a list, though an empty one, and the result is shown.
    if (prizes) co_await Open<UserAssistEquipmentRelotteryResultModal>({equipment, oldSkills, *prizes}, token);
}

Task<> UserAssistEquipmentRelotteryConfirmationModal::OnPreOpen() {
    questionText->SetText(Arguments().offer->Question());
    const auto& offer = Arguments().offer->row;
    payment->Show(common_data::PointPayment(offer->mPointId, offer->value, false));
    OnTap(cancelButton, [this] { CloseModal(); });
    OnPay(
        confirmButton, [this] { return payment->Price(); },
        [this](CancellationToken token) { return Draw(std::move(token)); });
    co_return;
}

// The effect plays after the reply, so a failed request shows none. Closing comes last, because
// the caller opens the result window as soon as it has the prizes.
Task<> UserAssistEquipmentRelotteryConfirmationModal::Draw(CancellationToken token) {
    auto reply = co_await networking::CharaVariableTrainerReLotteryAPI::ConnectAsync(
        {.id = Arguments().targetData->AssistEquipmentUId(), .subNumber = Arguments().offer->row->subNumber}, token);
    co_await effect->PlayAsync(Arguments().targetData, token);
    common_data::ReceivedRewards received(reply);
    // Takes these rewards out and leaves an empty list behind. They are shown in the result
    // window, so ShowReceived gets just the rest.
    List<common_data::RewardData> prizes = std::exchange(received.got, List<common_data::RewardData>::Empty());
    co_await ShowReceived(std::move(received), token);
    CloseWith(prizes);
}

Task<> AssistEquipmentRelotteryTransformUI::PlayAsync(Ref<UserAssistEquipmentData> equipment, CancellationToken token) {
    // Fades from the present alpha to the given one, so the second call starts where the first has
    // ended.
    auto fade = [this](float alpha, float seconds) {
        return tweens::To<float>(
            this, [this] { return flash->alpha; }, [this](float value) { flash->alpha = value; }, alpha, seconds);
    };
    Owner().SetActive(true);
    flash->alpha = 0;
    // The icon is loaded before the transition opens, so that the picture is there when the effect
    // becomes visible.
    co_await iconUI->SetDataAsync(equipment, token);
    co_await transition->OpenAsync(token);
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Home, "Sfx_LevelUpEffectUI");
    // The shaking isn't awaited and runs along with the flash. The flash takes 0.5 seconds to rise
    // and 0.6 to fall, 1.1 in all, before the transition closes.
    tweens::ShakePosition(iconUI->GetTransform(), 0.5f);
    co_await fade(1, 0.5f)->Wait(token);
    co_await fade(0, 0.6f)->Wait(token);
    co_await transition->CloseAsync(token);
    Owner().SetActive(false);
}

Task<> UserAssistEquipmentRelotteryResultModal::OnPreOpen() {
    Ref<UserAssistEquipmentData> equipment = Arguments().newData;
    nameText->SetText(equipment->AssistEquipmentData().Name());
    beforeSkills->SetItemDataList(Displayed(Arguments().oldSkills));
    // The piece already has its new skills here, so the old ones come from the arguments.
    afterSkills->SetItemDataList(common_data::RedrawnSkillsOf(*equipment, Arguments().oldSkills));
    for (const auto& list : {beforeSkills, afterSkills}) OnTap(list, ShowSkill);
    // The cards are built from the ones the piece has now, together with the id of its kind of
    // equipment. Without any, their part of the window is hidden.
    auto cards = List<Ref<common_data::OwnedExerciseCardData>>::Empty();
    for (const auto& drawn : equipment->GetSubTrainingCardDataList())
        cards.Add(New<common_data::OwnedExerciseCardData>(drawn.card->MId(), equipment->AssistEquipmentMId()));
    exerciseCards->Owner().SetActive(!cards.IsEmpty());
    exerciseCards->Show(cards);
    prizes->SetItemDataList(Arguments().prizes);
    OnTap(closeButton, [this] { CloseModal(); });
    co_await iconUI->SetDataAsync(equipment, DestroyToken());
}

}  // namespace engine_core::common_ui
