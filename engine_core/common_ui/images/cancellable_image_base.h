#pragma once

#include "engine_core/common_ui/images/loading_status_ui.h"
#include "platform/tasks/scoped_hold.h"
#include "platform/tasks/task.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {

// A picture that is loaded while its screen shows already: hidden until it is there, and the newest load wins; those
// before it end as canceled. What takes its time gleams meanwhile; what can't be found is marked, and false. Whether
// its object is active is the layout's business: a load never changes that.
class CancellableImageBase : public Component {
public:
    // The image that shows the picture. If it isn't set, it is the one on the same object.
    Link<Image> targetImage;
    // Takes over the picture's proportions.
    Maybe<AspectFitter> aspectRatioFitter;

    bool IsImageLoaded() const { return bool(targetImage->GetSprite()); }
    // A part that the layout of an icon leaves out stays out, whatever is loaded.
    void SetLeftOut(bool value);
    // (0, 0) without a picture.
    Vector2 GetTextureSize() const;

protected:
    Task<bool> LoadAddressableAssetAndSetAsync(std::string address, CancellationToken token);
    Task<bool> LoadWebTextureAssetAndSetAsync(std::string url, CancellationToken token);

    void OnValidate() override;
    void OnDestroyed() override { currentLoad.Cancel(); }

private:
    Task<bool> Show(Task<Ref<Sprite>> load, CancellationToken run);
    bool ShowNothing(const CancellationToken& run);
    bool EndLoad(const Ref<Sprite>& sprite, const CancellationToken& run);
    void TellLoading(bool isLoading);
    Task<> TellLoadingSoon(CancellationToken token);
    void TellResult(bool isFound);
    // Null if the screen has no signs for loading pictures.
    Ref<LoadingStatusUI> Status();
    void SetReady(bool value);

    RenewableSource currentLoad;
    bool isReady = true;
    bool isLeftOut = false;
    Holds loads{[this](bool isLoading) { TellLoading(isLoading); }};
    RenewableSource patience;
    Link<LoadingStatusUI> status;
};

}  // namespace engine_core::common_ui
