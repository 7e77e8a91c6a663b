#pragma once

#include "engine_core/common_ui/badges/notification_badge_ui.h"
#include "framework/ui/sheet.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {

// The tab for a sheet. The tab of the open sheet is highlighted and can't be touched.
class SheetTab : public framework::SheetTab {
public:
    struct Look {
        std::string shape;
        std::string type;
    };
    Look onLook = {"tab-on", "tab-on"};
    Look offLook = {"tab", "tab"};
    Link<Image> tabImage;
    Link<OrnTextUI> tabText;
    Maybe<NotificationBadgeUI> notificationBadgeUI;

    // Sent each time the tab's sheet has opened.
    Stream<> OnOpenLinkSheet() const { return opened.Of(*this); }

    // Sets the tab's badge: true shows a dot, and a number is shown as it is.
    template <class T>
    void SetBadge(T value) {
        if (notificationBadgeUI) notificationBadgeUI->SetBadge(value);
    }

protected:
    void OnOpenSheet() override;
    void OnCloseSheet() override { Show(offLook, true); }

private:
    void Show(const Look& look, bool canBeTouched);

    ComponentEvent<> opened;
};

}  // namespace engine_core::common_ui
