#pragma once

#include "framework/framework.h"
#include "platform/objects/scene_object.h"
#include "platform/objects/transform.h"
#include "platform/streams/stream.h"

namespace framework {

class ScrollDynamic;

// The root of a template for lists whose entries differ in size. It shows one entry at a time, and adapts its size to
// it.
class ScrollDynamicItem : public Component {
public:
    RectTransform& UITransform() const { return static_cast<RectTransform&>(GetTransform()); }
    const Link<ScrollDynamic>& ParentScrollDynamic() const { return scroll; }
    // The number of the template from which it was made, and its index in the list; -1 at first.
    int32_t TypeId() const { return typeId; }
    int32_t ViewIndex() const { return viewIndex; }

    void Initialize(ScrollDynamic& owner, int32_t type);
    void SetViewIndex(int32_t index) { viewIndex = index; }
    // Both functions show an entry. `InitializeView` also measures it at once.
    void InitializeView(const Ref<Object>& value);
    void SetView(const Ref<Object>& value) { OnSetView(value); }

    // Call one of these if the size has changed later. The first one measures it at the end of the frame, the second
    // one at once.
    void RecalculateSize() { isRecalculateSize = true; }
    void ForceRecalculate();

    // The requests of the controls within this item.
    Stream<> OnScrollCancelRequestedAsObservable() const;

    bool isUsingScrollCancelHandlers = true;

protected:
    virtual void OnSetView(const Ref<Object>& value) = 0;
    void OnEnabled() override { RecalculateSize(); }
    void OnLateUpdate() override { ForceRecalculate(); }

private:
    int32_t typeId = -1;
    int32_t viewIndex = -1;
    Link<ScrollDynamic> scroll;
    bool isRecalculateSize = true;
};

// Picks the template for each entry.
class ScrollDynamicItemSelector : public Component {
public:
    virtual Ref<ScrollDynamicItem> GetItem(const Ref<Object>& item) = 0;
};

// Uses the same template for all entries.
class ScrollDynamicDefaultItemSelector : public ScrollDynamicItemSelector {
public:
    Ref<ScrollDynamicItem> item;

    Ref<ScrollDynamicItem> GetItem(const Ref<Object>&) override { return item; }
};

}  // namespace framework
