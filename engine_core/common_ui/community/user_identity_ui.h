#pragma once

#include "engine_core/common_ui/images/common_images.h"
#include "framework/ui/orn_text_ui.h"

// By what players know each other. Somebody with newer tables may have an icon or a title that nobody here knows: it
// stays empty.
namespace engine_core::common_ui {

// An effect before or behind a picture, which moves by itself. The newest takes the place of those before it.
class EffectHolder : public Component {
public:
    // None for an empty address.
    Task<> SetAddressAsync(std::string address, CancellationToken token);

protected:
    void OnDestroyed() override { currentLoad.Cancel(); }

private:
    std::string shownAddress;
    Link<SceneObject> effect;
    RenewableSource currentLoad;
};

class UserIconUI : public Component {
public:
    Task<> SetDataAsync(int64_t iconMId, CancellationToken token);

private:
    Link<CommonAddressableAssetImage> picture;
    Link<EffectHolder> effect;
};

// A title on its plate.
class UserTitleUI : public Component {
public:
    Task<> SetDataAsync(int64_t titleMId, CancellationToken token);

private:
    Link<CommonAddressableAssetImage> plate;
    Link<OrnTextUI> nameText;
    Link<EffectHolder> backEffect;
    Link<EffectHolder> frontEffect;
};

}  // namespace engine_core::common_ui
