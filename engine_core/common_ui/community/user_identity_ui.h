#pragma once

#include "engine_core/common_ui/controls/part_holder.h"
#include "engine_core/common_ui/images/common_images.h"
#include "framework/ui/orn_text_ui.h"

// By what players know each other. Somebody with newer tables may have an icon or a title that nobody here knows: it
// stays empty.
namespace engine_core::common_ui {

class UserIconUI : public Component {
public:
    Task<> SetDataAsync(int64_t iconMId, CancellationToken token);

private:
    Link<CommonAddressableAssetImage> picture;
    Link<PartHolder> effect;
};

// How high somebody has come. Beyond the last picture a number on it goes on.
class UserRankImageUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t userRank, CancellationToken token);

private:
    Link<OrnTextUI> rankText;
};

// A title on its plate.
class UserTitleUI : public Component {
public:
    Task<> SetDataAsync(int64_t titleMId, CancellationToken token);

private:
    Link<CommonAddressableAssetImage> plate;
    // Plates that have something on their left are written on beside it.
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> rightNameText;
    Link<PartHolder> backEffect;
    Link<PartHolder> frontEffect;
};

}  // namespace engine_core::common_ui
