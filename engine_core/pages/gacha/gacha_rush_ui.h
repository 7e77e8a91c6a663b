#pragma once

#include "engine_core/common_data/gacha/gacha_setting_data.h"
#include "engine_core/common_ui/controls/part_holder.h"
#include "engine_core/common_ui/controls/timely_ui.h"
#include "engine_core/common_ui/images/common_images.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// The time that is left of a chance time. Each strength has a template with its own look.
class GachaRushTimerUI : public common_ui::TimelyUI {
public:
    // Without an end the timer says so.
    void SetEnd(DateTime newEndAt);

protected:
    void ShowNow() override;

private:
    DateTime endAt = DateTime::Max();

    Link<SceneObject> limitedRoot;
    Link<OrnTextUI> minuteText;
    Link<OrnTextUI> secondText;
    Link<SceneObject> unlimitedRoot;
};

// A lottery's chance time: logo, flame and timer while one runs, or a hint that one can begin.
class GachaRushUI : public common_ui::TimelyUI {
public:
    // Null hides it.
    void SetGacha(Ref<common_data::GachaSettingData> newGacha);

protected:
    void ShowNow() override;

private:
    Task<> ShowTimer(int64_t effectNumber, DateTime endAt, CancellationToken token);

    Ref<common_data::GachaSettingData> gacha;
    int64_t shownRushMId = 0;
    RenewableSource shown;

    Link<SceneObject> running;
    Link<common_ui::CommonWebImage> logo;
    Link<common_ui::PartHolder> flame;
    Link<common_ui::PartHolder> timer;
    Link<SceneObject> standby;
};

}  // namespace engine_core::pages
