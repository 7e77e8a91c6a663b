#pragma once

#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/networking/records/home.h"

namespace engine_core::pages {

class HomeBannerItem : public common_ui::ScrollItemBase<networking::NewsBanner> {
protected:
    void SetDataProtected(const networking::NewsBanner& banner, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonWebImage> picture;
    Link<OrnTextUI> titleText;
};

class HomeBannerScroll : public common_ui::BannerScrollBase<HomeBannerItem, networking::NewsBanner> {};

}  // namespace engine_core::pages
