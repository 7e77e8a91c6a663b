#pragma once

#include "engine_core/common_data/gacha/gacha_setting_data.h"
#include "engine_core/common_ui/controls/layout_string_format_ui.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/points/possession_point_ui.h"

namespace engine_core::pages {

// A place in the carousel: a lottery, or all those that take tickets.
struct GachaBanner {
    int64_t designNumber = 0;
    std::string name;
    Ref<common_data::GachaSettingData> gacha;  // null for the tickets
    int32_t page = 0;
};

class GachaBannerScrollItem : public common_ui::ScrollItemBase<GachaBanner> {
protected:
    void SetDataProtected(const GachaBanner& banner, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonWebImage> picture;
    Link<OrnTextUI> nameText;
};
class GachaBannerScroll : public common_ui::BannerScrollBase<GachaBannerScrollItem, GachaBanner> {};

// A kind of ticket, and how many the player has.
class GachaTicketScrollItem : public common_ui::ScrollItemBase<common_data::GachaSettingData> {
protected:
    void SetDataProtected(const Ref<common_data::GachaSettingData>& gacha, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> description;
    Link<common_ui::PossessionPointUI> tickets;
};
class GachaTicketScroll
    : public common_ui::SelectablePoolScrollGridBase<GachaTicketScrollItem, common_data::GachaSettingData> {};

// The picture of the lottery that shows now, as large as the screen. During a swipe it drifts a little in the opposite
// direction.
class GachaKeyVisualUI : public Component {
public:
    // The carousel that the player's finger moves.
    Link<RectTransform> moved;

    void SetGacha(const common_data::GachaSettingData& gacha);
    // Returns when the picture is there, or when loading has failed.
    Task<> WaitForPicture(CancellationToken token) const;

protected:
    void OnUpdate() override;

private:
    void ShowDescription(const std::string& description);

    Link<common_ui::CommonWebImage> picture;
    // The picture before, while it fades.
    Link<Image> formerPicture;
    Link<CanvasGroup> former;
    Link<OrnTextUI> nameText;
    Link<common_ui::LayoutStringFormatUI> description;
    Link<OrnTextUI> plainDescription;
    Link<OrnTextUI> endText;

    RenewableSource shown;
    Task<bool> load;
    float lastPosition = 0;
    float drift = 0;
};

}  // namespace engine_core::pages
