#include "engine_core/common_ui/modals/system_image_modal.h"

#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SystemImageModal, titleRoot, titleText, image, descriptionText, closeButton, closeText)

Task<> SystemImageModal::OnPreOpen() {
    const Args& arguments = Arguments();
    titleRoot->SetActive(!arguments.title.empty());
    titleText->SetText(arguments.title);
    descriptionText->SetText(arguments.body);
    if (arguments.isFollowed) closeText->SetText(Texts().Button().Next());
    OnTap(closeButton, [this] { CloseModal(); });
    co_await image->SetAddressAsync(arguments.imagePath, DestroyToken());
}

}  // namespace engine_core::common_ui
