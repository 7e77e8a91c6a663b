#pragma once

#include "engine_core/adv/adv_message_window.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/scroll_item_base.h"
#include "framework/ui/scroll_dynamic.h"

namespace engine_core::adv {

struct AdvBalloon {
    bool slideFromRight = false;
    std::string message;
    std::string speakerName;
    std::string speakerRubyName;  // the reading of his name; empty without one
    std::string speakerIcon;  // the picture's address; empty without one
    Ref<OrnSoundSource> voiceSource;
};

// A conversation on the phone: the newest balloon slides in below the others and types itself.
class TessaroAdvMessageScroll : public Component {
public:
    // A balloon, and whether it has appeared already.
    struct Entry final : Object {
        explicit Entry(AdvBalloon balloon) : balloon(std::move(balloon)) {}
        const AdvBalloon balloon;
        bool isPlayed = false;
    };

    Link<ScrollDynamic> scroll;

    void Add(AdvBalloon balloon);
    // The window with the latest text; null without one.
    Ref<AdvMessageWindow> LatestWindow() const;
    // Removes all messages and hides the list.
    void ReleaseAll();
};

class TessaroAdvMessageScrollItem : public common_ui::ScrollDynamicItemBase<TessaroAdvMessageScroll::Entry> {
public:
    Link<AdvMessageWindow> window;
    Link<common_ui::CommonAddressableAssetImage> speakerIconUI;

protected:
    void SetDataProtected(const Ref<TessaroAdvMessageScroll::Entry>& data, CancellationToken rxToken) override;

private:
    void SlideIn(bool isFromRight);
};

class TessaroAdvMessageScrollSelector : public ScrollDynamicItemSelector {
public:
    Ref<ScrollDynamicItem> leftItem;
    Ref<ScrollDynamicItem> rightItem;

    Ref<ScrollDynamicItem> GetItem(const Ref<Object>& entry) override;
};

}  // namespace engine_core::adv
