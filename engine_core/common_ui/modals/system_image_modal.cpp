#include "engine_core/common_ui/modals/system_image_modal.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SystemImageModal, titleRoot, titleText, image, descriptionText, closeButton)

Task<> SystemImageModal::OnPreOpen() {
    const Args& arguments = Arguments();
    titleRoot->SetActive(!arguments.title.empty());
    titleText->SetText(arguments.title);
    descriptionText->SetText(arguments.body);
    OnTap(closeButton, [this] { CloseModal(); });
    co_await image->SetAddressAsync(arguments.imagePath, DestroyToken());
}

}  // namespace engine_core::common_ui
