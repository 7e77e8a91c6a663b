#include "engine_core/pages/main/home_festivals.h"

#include "engine_core/common_data/missions/mission_manager.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/events/festivals.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/festival.h"
#include "engine_core/pages/tutorial/feature_introductions.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "framework/api/api_exception.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::TrainingFestivalData;

COMPONENT(TrainingFestivalBonusUI, balloon, remainingTimeText)
COMPONENT(TrainingFestivalBannerScrollItem, logo, festivalNameText, pointsBalloon, bonus, badge)
COMPONENT(TrainingFestivalBannerScroll)

Task<> TrainingFestivalBonusUI::SetFestivalAsync(Ref<TrainingFestivalData> festival, CancellationToken token) {
    festivalMId = festival->CanEarnPoints() ? festival->FestivalMId() : 0;
    Refresh();
    if (festivalMId == 0 || User().TrainingFestivalData().FindEffect(festivalMId)) co_return;
    try {
        co_await networking::FestivalGetFestivalDetailAPI::ConnectQuietlyAsync(
            {.mFestivalTimetableId = festival->MId()}, token);
    } catch (const APIException&) {
        // Nothing shows.
    }
}

void TrainingFestivalBonusUI::ShowNow() {
    TimeSpan left = User().TrainingFestivalData().RemainingEffectTime(festivalMId);
    balloon->SetActive(left > TimeSpan());
    const auto& texts = Texts().ParamUnitAndFormat();
    remainingTimeText->SetText(texts.FormatTimeSpanRemaining(left, texts.RemainFomat18YellowPer()));
}

void TrainingFestivalBannerScrollItem::SetDataProtected(const Ref<TrainingFestivalData>& festival,
                                                        CancellationToken rxToken) {
    using web_assets::WebAssetUrlGetter;
    Detach(logo->SetImageUrlAsync(WebAssetUrlGetter::GetTrainingFestivalBannerTextureUrl(festival->FestivalMId()),
                                  rxToken));
    festivalNameText->SetText(festival->Name());
    pointsBalloon->SetActive(festival->CanEarnPoints());
    auto missions = common_data::MissionManager::Instance().FindCategory(festival->PointMissionCategoryMId());
    badge->SetActive(missions && missions->HasReceivingReward());
    Detach(bonus->SetFestivalAsync(festival, std::move(rxToken)));
}

void TrainingFestivalBannerScroll::ShowRunningOnes() {
    auto running = TrainingFestivalData::RunningOnes();
    bool areSeveral = running.Count() > 1;
    Owner().SetActive(!running.IsEmpty());
    SetIsLoop(areSeveral);
    SetItemDataList(std::move(running));
    SetEnableScrollGrid(areSeveral);
}

Task<> EnterFestival(Ref<TrainingFestivalData> festival, CancellationToken token) {
    if (!festival->IsRunning()) co_return co_await common_ui::OpenFestivalFinishModalAsync(token);
    auto row = Tables().FestivalMaster().FindData(festival->FestivalMId());
    if (row && !row->helpImageIdList.empty())
        co_await OpenHowToPlayTrainingFestivalAsync(common_data::ServerText(row->helpDescriptionList),
                                                    row->helpImageIdList, token);
    co_await GoTo(MainPageType::TrainingPreparation);
}

}  // namespace engine_core::pages
