#include "engine_core/common_data/gacha/gacha_setting_data.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_ui/lists/dynamic_scroll_base.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/fit_panel.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/gacha/gacha_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using networking::ProbabilityTable;

class GachaProbabilityItem : public ScrollItemBase<ProbabilityTable> {
protected:
    void SetDataProtected(const ProbabilityTable& table, CancellationToken) override {
        nameText->SetText(common_data::ServerText(table.name));
    }

private:
    Link<OrnTextUI> nameText;
};
COMPONENT(GachaProbabilityItem, nameText)
class GachaProbabilityScroll : public SelectablePoolScrollGridBase<GachaProbabilityItem, ProbabilityTable> {};
COMPONENT(GachaProbabilityScroll)

class GachaProbabilityListModal : public ModalBase<GachaProbabilityListModal> {
protected:
    Task<> OnPreOpen() override {
        titleText->SetText(Arguments().title);
        auto response = co_await networking::GachaProbabilityDetailAPI::ConnectAsync(
            {.mGachaSettingId = Arguments().gachaSettingMId}, DestroyToken());
        tables->SetItemDataList(response.probabilityInfo.tableList);
        FitPanel(*panel, *tables->scrollGrid);
        OnTap(tables, [](const ProbabilityTable& table, CancellationToken token) {
            return Open<GachaProbabilityDetailModal>({table}, std::move(token));
        });
        OnTap(closeButton, [this] { CloseModal(); });
    }

private:
    Link<SceneObject> panel;
    Link<OrnTextUI> titleText;
    Link<GachaProbabilityScroll> tables;
    Link<CommonButton> closeButton;
};
COMPONENT(GachaProbabilityListModal, panel, titleText, tables, closeButton)

// A line in a table of chances: the heading of a group, a frame with its rate, or a prize with its own. Names and rates
// are shown exactly as the server has sent them.
struct GachaRate {
    enum class Kind { Group, Frame, Content };

    Kind kind = Kind::Content;
    std::string name;
    std::string rate = {};
    bool isPicked = false;
    bool isShaded = false;
};

class GachaRateItem : public ScrollDynamicItemBase<GachaRate> {
protected:
    void SetDataProtected(const GachaRate& rate, CancellationToken) override {
        using enum GachaRate::Kind;
        for (auto [kind, line] : {std::pair(Group, groupLine), {Frame, frameLine}, {Content, contentLine}}) {
            line->SetActive(kind == rate.kind);
        }
        if (rate.kind == Group) return groupNameText->SetPlainText(rate.name);
        if (rate.kind == Frame) {
            frameNameText->SetPlainText(rate.name);
            return frameRateText->SetPlainText(rate.rate);
        }
        contentBackground->SetStyle(rate.isPicked ? "row-on" : rate.isShaded ? "inset" : "row");
        for (const Link<OrnTextUI>& text : {contentNameText, contentRateText}) {
            text->SetStyle(rate.isPicked ? "skill-value" : "row-value");
        }
        contentNameText->SetPlainText(rate.name);
        contentRateText->SetPlainText(rate.rate);
    }

private:
    Link<SceneObject> groupLine;
    Link<OrnTextUI> groupNameText;
    Link<SceneObject> frameLine;
    Link<OrnTextUI> frameNameText;
    Link<OrnTextUI> frameRateText;
    Link<SceneObject> contentLine;
    Link<Image> contentBackground;
    Link<OrnTextUI> contentNameText;
    Link<OrnTextUI> contentRateText;
};
COMPONENT(GachaRateItem, groupLine, groupNameText, frameLine, frameNameText, frameRateText, contentLine,
          contentBackground, contentNameText, contentRateText)
class GachaRateScroll : public DynamicScrollBase<GachaRateItem> {};
COMPONENT(GachaRateScroll)

namespace {

List<GachaRate> RatesOf(const ProbabilityTable& table) {
    const auto& formats = Texts().ParamUnitAndFormat();
    auto rates = List<GachaRate>::Empty();
    for (const auto& group : table.frameGroupList) {
        rates.Add({GachaRate::Kind::Group, Format(Texts().ModalTitleAndMessage().GachaProvisionRatioGroupName(),
                                                  common_data::ServerText(group.name), group.count)});
        for (const auto& frame : group.frameList) {
            rates.Add({GachaRate::Kind::Frame, common_data::ServerText(frame.name),
                       Format(formats.TotalPerF2Format(), frame.percentage)});
            bool isShaded = false;
            for (const auto& content : frame.contentList) {
                rates.Add({GachaRate::Kind::Content, common_data::GachaContentName(content.prizeList),
                           Format(formats.PerF4Format(), content.percentage), content.picked > 0, isShaded});
                isShaded = !isShaded;
            }
        }
    }
    return rates;
}

}  // namespace

class GachaProbabilityDetailModal : public ModalBase<GachaProbabilityDetailModal> {
protected:
    Task<> OnPreOpen() override {
        const ProbabilityTable& table = Arguments().table;
        titleText->SetPlainText(Format(Texts().ModalTitleAndMessage().GachaProvisionRatioTitle(),
                                       common_data::ServerText(table.name), table.count));
        rates->SetItems(RatesOf(table));
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<OrnTextUI> titleText;
    Link<GachaRateScroll> rates;
    Link<CommonButton> closeButton;
};
COMPONENT(GachaProbabilityDetailModal, titleText, rates, closeButton)

}  // namespace engine_core::pages
