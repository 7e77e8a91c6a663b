#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/common_ui/lists/dynamic_scroll_base.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/gacha/gacha_boxes.h"
#include "engine_core/pages/gacha/gacha_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;

// A prize of the crate, and how many of it are left. A cover lies over prizes that are used up.
class GachaBoxPrizeItem : public ScrollItemBase<GachaBoxPrize> {
protected:
    void SetDataProtected(const GachaBoxPrize& prize, CancellationToken rxToken) override {
        frame->SetStyle(prize.isFeatured ? "skill-3" : "row");
        featuredTag->SetActive(prize.isFeatured);
        cover->SetActive(prize.count < 1);
        nameText->SetPlainText(prize.reward.name);
        countText->Owner().SetActive(prize.count > 0);
        countText->SetPlainText(Format(Texts().CommonMessage().Fraction(), prize.count, prize.initialCount));
        icon->forceHiddenCount = prize.reward.value < 2;
        Detach(icon->LoadAndSettingViewAsync(prize.reward, rxToken));
    }

private:
    Link<Image> frame;
    Link<RewardIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> countText;
    Link<SceneObject> featuredTag;
    Link<SceneObject> cover;
};
COMPONENT(GachaBoxPrizeItem, frame, icon, nameText, countText, featuredTag, cover)

class GachaBoxPrizeScroll : public SelectablePoolScrollGridBase<GachaBoxPrizeItem, GachaBoxPrize> {};
COMPONENT(GachaBoxPrizeScroll)
class GachaBoxPrizeList : public SelectableUnPoolListUIBase<GachaBoxPrizeItem, GachaBoxPrize> {};
COMPONENT(GachaBoxPrizeList)

class GachaBoxDetailModal : public ModalBase<GachaBoxDetailModal> {
protected:
    // The window opens at once, and is filled when the server's reply comes.
    Task<> OnPreOpen() override {
        highlightRewardButton->SetInteractable(false);
        resetButton->SetInteractable(false);
        OnTap(highlightRewardButton, [this](CancellationToken token) {
            return Open<GachaBoxHighlightRewardConfirmationModal>({boxes}, std::move(token));
        });
        OnTap(resetButton, [this](CancellationToken token) { return Reset(std::move(token)); });
        OnTap(closeButton, [this] { CloseModal(); });
        Detach(Load(Arguments().gachaCategoryMId, DestroyToken()));
        co_return;
    }

private:
    Task<> Load(int64_t gachaCategoryMId, CancellationToken token) {
        auto response = co_await networking::GachaBoxDetailAPI::ConnectAsync({.mGachaCategoryId = gachaCategoryMId},
                                                                             std::move(token));
        boxes = response.boxGachaInfo;
        const networking::BoxCurrentBox& box = boxes.currentBox;
        int64_t count = 0, initialCount = 0;
        for (const networking::BoxBoxContent& content : box.contentList) {
            count += content.count;
            initialCount += content.initialCount;
        }
        boxNumberText->SetPlainText(Format(Texts().CommonMessage().BoxLaps(), box.boxNumber));
        totalCountText->SetPlainText(Format(Texts().CommonMessage().GachaBoxRemainingNumber(), count, initialCount));
        prizes->SetItemDataList(PrizesOf(box.contentList));
        highlightRewardButton->SetInteractable(true);
        resetButton->SetInteractable(box.canReset);
    }
    Task<> Reset(CancellationToken token) {
        if (!co_await Confirm({.title = Texts().ModalTitleAndMessage().ConfirmTitle(),
                               .content = Texts().ModalTitleAndMessage().GachaBoxResetConfirmMessage(),
                               .look = ConfirmationLook::Negative},
                              token)) {
            co_return;
        }
        CloseWith(co_await networking::GachaBoxResetAPI::ConnectAsync(
            {.mGachaCategoryId = Arguments().gachaCategoryMId}, token));
    }

    networking::BoxInfo boxes;

    Link<OrnTextUI> boxNumberText;
    Link<OrnTextUI> totalCountText;
    Link<GachaBoxPrizeScroll> prizes;
    Link<CommonButton> highlightRewardButton;
    Link<CommonButton> resetButton;
    Link<CommonButton> closeButton;
};
COMPONENT(GachaBoxDetailModal, boxNumberText, totalCountText, prizes, highlightRewardButton, resetButton, closeButton)

class GachaBoxHighlightItem : public ScrollDynamicItemBase<GachaBoxHighlights> {
protected:
    void SetDataProtected(const GachaBoxHighlights& box, CancellationToken) override {
        label->SetStyle(box.isCurrent ? "label-hot" : "label-plain");
        labelText->SetPlainText(Format(Texts().CommonMessage().BoxLapsLabel(), box.number));
        prizes->SetItemDataList(box.prizes);
    }

private:
    Link<Image> label;
    Link<OrnTextUI> labelText;
    Link<GachaBoxPrizeList> prizes;
};
COMPONENT(GachaBoxHighlightItem, label, labelText, prizes)
class GachaBoxHighlightScroll : public DynamicScrollBase<GachaBoxHighlightItem> {};
COMPONENT(GachaBoxHighlightScroll)

class GachaBoxHighlightRewardConfirmationModal : public ModalBase<GachaBoxHighlightRewardConfirmationModal> {
protected:
    Task<> OnPreOpen() override {
        boxes->SetItems(HighlightsOf(Arguments().boxes));
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<GachaBoxHighlightScroll> boxes;
    Link<CommonButton> closeButton;
};
COMPONENT(GachaBoxHighlightRewardConfirmationModal, boxes, closeButton)

}  // namespace engine_core::pages
