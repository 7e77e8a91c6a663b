/*
 * Loads the picture of a chat stamp by the stamp's id, and defines a window that shows one stamp
 * in large. The window uses the same icon component as its picture and adds a button to close it.
 */
#include "engine_core/common_ui/community/chat_stamp_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(ChatStampIconUI)

Task<bool> ChatStampIconUI::SetDataAsync(int64_t chatStampMId, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(
        addressables::AddressableAddressGetter::GetChatStampMainSpriteAddress(chatStampMId), std::move(token));
}

// Shows a stamp in large.
class ChatStampDetailModal : public ModalBase<ChatStampDetailModal> {
protected:
    Task<> OnPreOpen() override {
        OnTap(closeButton, [this] { CloseModal(); });
        // The opening waits for the picture. The load hangs on the window's own token, so it
        // doesn't outlive the window.
        co_await icon->SetDataAsync(Arguments().chatStampMId, DestroyToken());
    }

private:
    Link<ChatStampIconUI> icon;
    Link<CommonButton> closeButton;
};
COMPONENT(ChatStampDetailModal, icon, closeButton)

}  // namespace engine_core::common_ui
