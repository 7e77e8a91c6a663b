#include "engine_core/pages/main/home_festivals.h"

#include "engine_core/common_data/missions/mission_manager.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::TrainingFestivalData;

COMPONENT(TrainingFestivalBannerScrollItem, logo, festivalNameText, pointsBalloon, bonus, badge)
COMPONENT(TrainingFestivalBannerScroll)

void TrainingFestivalBannerScrollItem::SetDataProtected(const Ref<TrainingFestivalData>& festival,
                                                        CancellationToken rxToken) {
    using web_assets::WebAssetUrlGetter;
    Detach(logo->SetImageUrlAsync(WebAssetUrlGetter::GetTrainingFestivalBannerTextureUrl(festival->FestivalMId()),
                                  rxToken));
    festivalNameText->SetText(festival->Name());
    pointsBalloon->SetActive(festival->CanEarnPoints());
    ShowBadge(*festival);
    common_data::MissionManager::Instance().changed.Subscribe(rxToken,
                                                              [this, festival](Unit) { ShowBadge(*festival); });
    Detach(bonus->SetFestivalAsync(festival, std::move(rxToken)));
}

void TrainingFestivalBannerScrollItem::ShowBadge(const TrainingFestivalData& festival) {
    auto missions = common_data::MissionManager::Instance().FindCategory(festival.PointMissionCategoryMId());
    badge->SetActive(missions && missions->HasReceivingReward());
}

void TrainingFestivalBannerScroll::ShowRunningOnes() {
    auto running = TrainingFestivalData::RunningOnes();
    bool areSeveral = running.Count() > 1;
    Owner().SetActive(!running.IsEmpty());
    SetIsLoop(areSeveral);
    UpdateItemDataList(std::move(running));
    SetEnableScrollGrid(areSeveral);
}

}  // namespace engine_core::pages
