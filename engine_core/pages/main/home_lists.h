#pragma once

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/selectable_list_ui_base.h"
#include "engine_core/networking/records/home.h"

namespace engine_core::pages {

// A player of the club as a card.
class HomeCharacterItem : public common_ui::ScrollItemBase<common_data::UserPlainCharacterData> {
protected:
    void SetDataProtected(const Ref<common_data::UserPlainCharacterData>& data, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonAddressableAssetImage> picture;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> levelText;
};

class HomeCharacterGrid
    : public common_ui::SelectablePoolScrollGridBase<HomeCharacterItem, common_data::UserPlainCharacterData> {};

class HomeBannerItem : public common_ui::ScrollItemBase<networking::NewsBanner> {
protected:
    void SetDataProtected(const networking::NewsBanner& banner, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonWebImage> picture;
    Link<OrnTextUI> titleText;
};

class HomeBannerScroll : public common_ui::BannerScrollBase<HomeBannerItem, networking::NewsBanner> {};

}  // namespace engine_core::pages
