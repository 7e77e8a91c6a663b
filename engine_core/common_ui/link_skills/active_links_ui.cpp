/*
 * Sets up a button for active link skills according to the lock state of its content. Unlocked, it
 * shows the count and opens the list; locked, it is covered and opens the unlock guide.
 */
#include "engine_core/common_ui/link_skills/active_links_ui.h"

#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/notices.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(ActiveLinksUI, button, countText, lockCover)

void ActiveLinksUI::Show(common_data::LockTargetContentType content, int32_t count, OpenList openList) {
    bool isUnlocked = User().ContentLockStatusData().IsUnlocked(content);
    lockCover->SetActive(!isUnlocked);
    countText->SetPlainText(std::to_string(count));
    // Hides the count together with its parent object, also when it is 0.
    countText->Owner().Parent()->SetActive(isUnlocked && count > 0);
    OnTap(
        button, isUnlocked ? std::move(openList) : [content](CancellationToken token) {
            return OpenContentUnlockGuideModalAsync(content, token);
        });
}

}  // namespace engine_core::common_ui
