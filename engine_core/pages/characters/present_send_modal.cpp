#include "engine_core/pages/characters/present_send_modal.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/modals/fit_panel.h"
#include "engine_core/common_ui/points/point_windows.h"
#include "engine_core/common_ui/rewards/reward_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/networking/endpoints/chara_likeability.h"
#include "engine_core/sounds/voice_manager.h"
#include "platform/animation/tween.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::CharacterLikeabilityMasterWrapData;
using common_data::RewardData;
using common_data::UserPointData;
using networking::CharaLikeabilityGrowthByPointAPIResponse;

COMPONENT(PresentScrollItem, icon, nameText)
COMPONENT(PresentScroll)
COMPONENT(PresentSendModal, panel, characterPortrayalUI, nameUI, rewardsButton, levelText, gauge, gainText, hearts,
          presents, sendButton, fondestCover, closeButton, levelUpEffect)

namespace {

// The number of the lines that a character says when he likes the player more.
constexpr int64_t VoiceOfJoy = 18;

}  // namespace

void PresentScrollItem::SetDataProtected(const Ref<UserPointData>& present, CancellationToken rxToken) {
    auto point = master_data::PointMasterObject::FindRow(present->PointMId());
    RewardData reward = RewardData::OfPoint(*point, present->PossessionCount().Value());
    nameText->SetText(reward.name);
    Detach(icon->LoadAndSettingViewAsync(std::move(reward), std::move(rxToken)));
}

Task<> PresentSendModal::OnPreOpen() {
    character = New<common_data::PlainCharacterMasterWrapData>(Arguments().characterMId);
    likeability = CharacterLikeabilityMasterWrapData::OfCharacter(character->MId());
    nameUI->SetData(*character);
    Detach(characterPortrayalUI->SetDataAsync(character->ImageId(), DestroyToken()));
    OnPay(
        sendButton,
        [this] {
            return IsFondest() ? common_data::PointAmounts()
                               : common_data::PointAmounts{{presents->FocusedItemData().Value()->PointMId(), 1}};
        },
        [this](CancellationToken token) { return Send(std::move(token)); });
    OnTap(rewardsButton, [this](CancellationToken token) {
        return Open<CharacterLibraryRewardListModal>({.levelRewardId = likeability->LevelRewardMId(),
                                                      .level = likeability->ProgressAt(std::llround(points)).level,
                                                      .fondCharacterMId = character->MId()},
                                                     std::move(token));
    });
    OnTap(closeButton, [this] { CloseModal(); });
    OnHold(presents, [](const Ref<UserPointData>& present, CancellationToken token) {
        return Open<PointDetailModal>({.pointMId = present->PointMId()}, token);
    });
    presents->FocusedItemData().Subscribe(*this, [this](const Ref<UserPointData>&) { ShowWhetherHeTakes(); });
    ShowPresents();
    const Ref<ScrollGrid> grid = presents->scrollGrid;
    FitPanel(*panel, grid->GetViewPortSize(), std::max(grid->GetContentPortSize(), grid->ItemSize().y));
    std::map<int64_t, int64_t> all = co_await common_data::LoadLikeability(DestroyToken());
    ShowPoints(static_cast<float>(all[character->MId()]));
}

// Shows the presents. The chosen one stays chosen as long as the player has any of it.
void PresentSendModal::ShowPresents() {
    Ref<UserPointData> chosen = presents->FocusedItemData().Value();
    presents->SetItemDataList(likeability->AcceptedPresents());
    if (!chosen || presents->FocusedItemData().Value() != chosen) presents->UnfocusData();
    presents->RefreshItemView();
}

void PresentSendModal::ShowPoints(float newPoints) {
    points = newPoints;
    auto progress = likeability->ProgressAt(static_cast<int64_t>(points));
    levelText->SetPlainText(Texts().ParamUnitAndFormat().FormatLevel(progress.level));
    gauge->SetFillAmount(static_cast<float>(progress.Rate()));
    ShowWhetherHeTakes();
}

bool PresentSendModal::IsFondest() const {
    return likeability->ProgressAt(static_cast<int64_t>(points)).neededPoints == 0;
}

// If a character can't like the player any more than he does, a text says so.
void PresentSendModal::ShowWhetherHeTakes() {
    sendButton->SetInteractable(IsFondest() || presents->FocusedItemData().Value());
    fondestCover->SetActive(IsFondest());
}

Task<> PresentSendModal::Send(CancellationToken token) {
    if (IsFondest()) {
        apps::UIManager::Instance()->toastManager->ShowMessage(Texts().ToastMessageTable().LikeabilityLargestToast());
        co_return;
    }
    auto joy = co_await networking::CharaLikeabilityGrowthByPointAPI::ConnectAsync(
        {.mCharaId = character->MId(), .mPointId = presents->FocusedItemData().Value()->PointMId(), .value = 1}, token);
    ShowPresents();
    int64_t before = likeability->ProgressAt(joy.beforeExp).level, after = likeability->ProgressAt(joy.exp).level;
    List<RewardData> rewards = RewardData::ListOf(joy.prizeJsonList);
    co_await ShowJoy(std::move(joy), token);
    if (before != after) {
        sounds::VoiceManager::Instance()->PlaySystemVoice(VoiceOfJoy, character->Row());
        co_await levelUpEffect->PlayAsync({.characterImageId = character->ImageId(),
                                           .title = Texts().CommonNoun().Likeability(),
                                           .name = character->Name(),
                                           .beforeLevel = before,
                                           .afterLevel = after},
                                          token);
    }
    if (!rewards.IsEmpty()) co_await Open<RewardGotModal>({rewards}, token);
}

Task<> PresentSendModal::ShowJoy(CharaLikeabilityGrowthByPointAPIResponse joy, CancellationToken token) {
    ScopedHold guard = apps::UIManager::Instance()->EnableTouchGuard();
    int64_t gain = joy.exp - joy.beforeExp, usual = likeability->BaseRate();
    hearts->burst = gain > usual ? 40 : gain == usual ? 16 : 5;
    hearts->Restart();
    characterPortrayalUI->Jump();
    gainText->SetPlainText("+" + std::to_string(gain));
    gainText->Owner().SetActive(true);
    co_await tweens::To<float>(
        this, [this] { return points; }, [this](float value) { ShowPoints(value); }, static_cast<float>(joy.exp), 0.8f)
        ->Wait(token);
    gainText->Owner().SetActive(false);
}

}  // namespace engine_core::pages
