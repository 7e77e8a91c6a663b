#pragma once

#include "engine_core/common_ui/controls/part_holder.h"
#include "engine_core/common_ui/images/common_images.h"
#include "framework/ui/orn_text_ui.h"

// The icon by which players know each other. Somebody with newer game tables may have an icon that this game doesn't
// know: then it stays empty. The same holds for titles.
namespace engine_core::common_ui {

class UserIconUI : public Component {
public:
    Task<> SetDataAsync(int64_t iconMId, CancellationToken token);

private:
    Link<CommonAddressableAssetImage> picture;
    Link<PartHolder> effect;
};

// A player's rank as a picture. Ranks above the last picture share it and have a number on it.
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
    // Some plates have a picture on their left: then `rightNameText` shows the title beside it, and `nameText` is
    // hidden.
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> rightNameText;
    Link<PartHolder> backEffect;
    Link<PartHolder> frontEffect;
};

}  // namespace engine_core::common_ui
