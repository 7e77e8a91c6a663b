#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/points/payment_ui.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/networking/endpoints/festival.h"
#include "engine_core/pages/training_festival/training_festival_windows.h"
#include "engine_core/utilities/string_utility.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/data/format.h"
#include "platform/data/text.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

class TrainingFestivalBonusActivationModal : public common_ui::ModalBase<TrainingFestivalBonusActivationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Task<> Light(int64_t itemMId, CancellationToken token);

    Link<OrnTextUI> messageText;
    Link<common_ui::PaymentUI> payment;
    Link<common_ui::CommonButton> lightButton;
    Link<common_ui::CommonButton> closeButton;
};
COMPONENT(TrainingFestivalBonusActivationModal, messageText, payment, lightButton, closeButton)

static std::string InColor(const std::string& use, const std::string& text) {
    return utilities::StringUtility::ToColorTag(
        text, value_assets::ColorValueAssetLoader::GetValue("possession_preview." + use));
}

Task<> TrainingFestivalBonusActivationModal::OnPreOpen() {
    const common_data::TrainingFestivalData& festival = *Arguments().festival;
    auto item = festival.BonusItem();
    auto point = master_data::PointMasterObject::FindRow(item->mPointId);
    const auto& formats = Texts().ParamUnitAndFormat();
    constexpr double SecondsPerMinute = 60;
    std::string minutes =
        FormatNumber(static_cast<double>(festival.Festival().bonusExpireTime) / SecondsPerMinute, "0.##");
    constexpr int64_t PerPercent = 100;
    List<std::string> scenarios;
    for (const auto& scenario : festival.Scenarios()) scenarios.Add(scenario->Name());
    messageText->SetText(Format(
        Texts().ModalTitleAndMessage().TrainingFestivalActivationMessage(),
        InColor("shortage",
                Format(formats.LabelWithCount(), point ? common_data::ServerText(point->name) : "", item->amount)),
        InColor("gain", Format(formats.LabelMinutes2(), minutes)), festival.Festival().bonusRate / PerPercent,
        Join(scenarios, "\n")));
    payment->Show(common_data::PointPayment(item->mPointId, item->amount, false));
    OnPay(
        lightButton, [this] { return payment->Price(); },
        [this, id = item->id](CancellationToken token) { return Light(id, std::move(token)); });
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

Task<> TrainingFestivalBonusActivationModal::Light(int64_t itemMId, CancellationToken token) {
    auto reply = co_await networking::FestivalUseFestivalItemAPI::ConnectAsync({.mFestivalItemId = itemMId, .value = 1},
                                                                               std::move(token));
    CloseWith(reply.effectStatus);
}

}  // namespace engine_core::pages
