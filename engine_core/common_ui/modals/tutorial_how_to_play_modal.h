#pragma once

#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/introductions.h"
#include "engine_core/common_ui/modals/modal_base.h"

namespace engine_core::common_ui {

class TutorialHowToPlayScrollItem : public ScrollItemBase<HowToPlayPage> {
protected:
    void SetDataProtected(const HowToPlayPage& page, CancellationToken rxToken) override;

private:
    Link<CommonAddressableAssetImage> image;
    Link<OrnTextUI> descriptionText;
    Link<SceneObject> descriptionRoot;
};

class TutorialHowToPlayScroll : public BannerScrollBase<TutorialHowToPlayScrollItem, HowToPlayPage> {};

// Explains something on several pages. Only the last page has the button to close it.
class TutorialHowToPlayModal : public ModalBase<TutorialHowToPlayModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void ShowButtons();

    Link<OrnTextUI> titleText;
    Link<TutorialHowToPlayScroll> bannerScroll;
    Link<CommonButton> backButton;
    Link<CommonButton> nextButton;
    Link<CommonButton> closeButton;
};

}  // namespace engine_core::common_ui
