#include "engine_core/common_ui/badges/label_badge_ui.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/fit_panel.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/common_ui/rewards/reward_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/gacha/gacha_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::GachaPickUpData;
using common_data::RewardData;

// A prize that comes more often: already in its place, or as one of the choices for a place.
struct GachaPickUpContent {
    int64_t id = 0;
    Optional<RewardData> reward = {};
    int32_t place = 0;
    bool isChosen = false;
    bool isNew = false;
};

class GachaPickUpIconItem : public ScrollItemBase<GachaPickUpContent> {
protected:
    void SetDataProtected(const GachaPickUpContent& content, CancellationToken rxToken) override {
        emptyIcon->SetActive(!content.reward);
        icon->Owner().SetActive(bool(content.reward));
        newBadge->SetActive(content.isNew);
        auto labels = List<LabelBadgeType>::Empty();
        if (content.isChosen) labels.Add(LabelBadgeType::Setting);
        if (content.reward && !content.reward->HasSame()) labels.Add(LabelBadgeType::NotEarned);
        labelBadge->SetLabelBadge(labels);
        if (content.reward) Detach(icon->LoadAndSettingViewAsync(*content.reward, rxToken));
    }

private:
    Link<RewardIconUI> icon;
    Link<SceneObject> emptyIcon;
    Link<LabelBadgeUI> labelBadge;
    Link<SceneObject> newBadge;
};
COMPONENT(GachaPickUpIconItem, icon, emptyIcon, labelBadge, newBadge)

class GachaPickUpPlaces : public SelectableUnPoolListUIBase<GachaPickUpIconItem, GachaPickUpContent> {};
COMPONENT(GachaPickUpPlaces)
class GachaPickUpScroll : public SelectablePoolScrollGridBase<GachaPickUpIconItem, GachaPickUpContent> {};
COMPONENT(GachaPickUpScroll)

namespace {

Task<> TellAbout(GachaPickUpContent content, CancellationToken token) {
    if (content.reward) co_await ShowRewardDetail(*content.reward, std::move(token));
}

}  // namespace

// An element, and what the player has chosen in it. The server sends a 0 for each place that is still empty.
class GachaPickUpRow : public Object {
public:
    GachaPickUpRow(GachaPickUpData::Element element, List<int64_t> chosen, bool hasNew)
        : element(std::move(element)), chosen(std::move(chosen)), hasNew(hasNew) {}

    const GachaPickUpData::Element element;
    List<int64_t> chosen;
    bool hasNew;
};

class GachaPickUpElementItem : public ScrollItemBase<GachaPickUpRow> {
public:
    Link<GachaPickUpPlaces> places;

protected:
    void SetDataProtected(const Ref<GachaPickUpRow>& row, CancellationToken) override {
        nameText->SetText(row->element.name);
        newBadge->SetActive(row->hasNew);
        auto contents = List<GachaPickUpContent>::Empty();
        for (int64_t id : row->chosen) {
            const auto* content = row->element.contents.Find(&GachaPickUpData::Content::id, id);
            contents.Add({.id = id,
                          .reward = content ? Optional(content->reward) : Optional<RewardData>(),
                          .place = contents.Count()});
        }
        places->SetItemDataList(contents);
    }

private:
    Link<OrnTextUI> nameText;
    Link<SceneObject> newBadge;
};
COMPONENT(GachaPickUpElementItem, nameText, newBadge, places)
class GachaPickUpElementList : public SelectableUnPoolListUIBase<GachaPickUpElementItem, GachaPickUpRow> {};
COMPONENT(GachaPickUpElementList)

class GachaPickUpModal : public ModalBase<GachaPickUpModal> {
protected:
    Task<> OnPreOpen() override {
        const GachaPickUpData& pickUp = Arguments().pickUp;
        auto rows = List<Ref<GachaPickUpRow>>::Empty();
        for (const GachaPickUpData::Element& element : pickUp.Elements()) {
            rows.Add(New<GachaPickUpRow>(element, pickUp.Selected().at(element.id), !pickUp.IsAllSeen(element)));
        }
        elements->SetItemDataList(rows);
        elements->ForEachView(DestroyToken(), [this](GachaPickUpElementItem& view) {
            OnTap(view.places, [this, &view](const GachaPickUpContent& content, CancellationToken token) {
                return Choose(view.CurrentData(), content.place, std::move(token));
            });
            OnHold(view.places, TellAbout);
        });
        OnTap(applyButton, [this](CancellationToken token) { return Apply(std::move(token)); });
        OnTap(cancelButton, [this](CancellationToken token) { return Leave(std::move(token)); });
        ShowChanged();
        co_return;
    }

private:
    GachaPickUpData::Selections Selections() const {
        GachaPickUpData::Selections selections;
        for (const Ref<GachaPickUpRow>& row : elements->DataList()) selections[row->element.id] = row->chosen;
        return selections;
    }
    bool IsChanged() const { return Arguments().pickUp.IsChanged(Selections()); }
    // The server accepts only a choice without empty places.
    void ShowChanged() {
        bool isWhole = std::ranges::none_of(Selections(), [](const auto& each) { return each.second.Contains(0); });
        applyButton->SetInteractable(isWhole && IsChanged());
    }

    Task<> Choose(Ref<GachaPickUpRow> row, int32_t place, CancellationToken token) {
        int64_t id = co_await Open<GachaPickUpSelectModal>({Arguments().pickUp, row->element, row->chosen}, token);
        if (id != 0 && !row->chosen.Contains(id)) row->chosen[place] = id;
        row->hasNew = false;
        if (auto view = elements->GetItemUI(row)) view->SetData(row);
        ShowChanged();
    }
    // Answers only when the server has accepted the choice.
    Task<> Apply(CancellationToken token) {
        GachaPickUpData::Selections selections = Selections();
        co_await networking::GachaChoiceAPI::ConnectAsync(
            {.mGachaChoiceId = Arguments().pickUp.ChoiceMId(), .userChoiceList = GachaPickUpData::Request(selections)},
            token);
        CloseWith(selections);
    }
    Task<> Leave(CancellationToken token) {
        if (IsChanged() &&
            !co_await Confirm({.title = Texts().Button().Confirm(),
                               .content = Texts().ModalTitleAndMessage().GachaPickupCancelConfirmMessage(),
                               .yes = Texts().Button().DiscardChanges(),
                               .no = Texts().Button().Cancel(),
                               .look = ConfirmationLook::Negative},
                              token)) {
            co_return;
        }
        Close();
    }

    Link<GachaPickUpElementList> elements;
    Link<CommonButton> applyButton;
    Link<CommonButton> cancelButton;
};
COMPONENT(GachaPickUpModal, elements, applyButton, cancelButton)

class GachaPickUpSelectModal : public ModalBase<GachaPickUpSelectModal> {
protected:
    Task<> OnPreOpen() override {
        const auto& [pickUp, element, selected] = Arguments();
        nameText->SetText(element.name);
        auto all = List<GachaPickUpContent>::Empty();
        for (const GachaPickUpData::Content& content : element.contents) {
            all.Add({.id = content.id,
                     .reward = content.reward,
                     .isChosen = selected.Contains(content.id),
                     .isNew = !pickUp.IsSeen(element, content.id)});
        }
        contents->SetItemDataList(all);
        FitPanel(*panel, *contents->scrollGrid);
        pickUp.MarkAsSeen(element);
        contents->FocusedItemData().Subscribe(DestroyToken(), [this](const Ref<Object>&) {
            applyButton->SetInteractable(Focused() != 0 && !Arguments().selected.Contains(Focused()));
        });
        OnHold(contents, TellAbout);
        OnTap(applyButton, [this] { CloseWith(Focused()); });
        OnTap(cancelButton, [this] { CloseModal(); });
        co_return;
    }

private:
    int64_t Focused() const { return UnboxOrDefault<GachaPickUpContent>(contents->FocusedItemData().Value()).id; }

    Link<SceneObject> panel;
    Link<OrnTextUI> nameText;
    Link<GachaPickUpScroll> contents;
    Link<CommonButton> applyButton;
    Link<CommonButton> cancelButton;
};
COMPONENT(GachaPickUpSelectModal, panel, nameText, contents, applyButton, cancelButton)

}  // namespace engine_core::pages
