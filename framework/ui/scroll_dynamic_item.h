#pragma once

#include "framework/framework.h"
#include "platform/objects/scene_object.h"
#include "platform/objects/transform.h"
#include "platform/streams/stream.h"

namespace framework {

class ScrollDynamic;

// On the root of a template for lists whose entries differ in size: shows one entry at a time and sizes itself for it.
class ScrollDynamicItem : public Component {
public:
    RectTransform& UITransform() const { return static_cast<RectTransform&>(GetTransform()); }
    const Link<ScrollDynamic>& ParentScrollDynamic() const { return scroll; }
    // Which of the list's templates it was made from, and its place in the list; -1 before.
    int32_t TypeId() const { return typeId; }
    int32_t ViewIndex() const { return viewIndex; }

    void Initialize(ScrollDynamic& owner, int32_t type);
    void SetViewIndex(int32_t index) { viewIndex = index; }
    // Shows an entry; the first also measures it at once.
    void InitializeView(const Ref<Object>& value);
    void SetView(const Ref<Object>& value) { OnSetView(value); }

    // For whoever changes its size later: it is measured at the end of the frame, or now.
    void RecalculateSize() { isRecalculateSize = true; }
    void ForceRecalculate();

    // Of the controls in it.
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

// The same for all.
class ScrollDynamicDefaultItemSelector : public ScrollDynamicItemSelector {
public:
    Ref<ScrollDynamicItem> item;

    Ref<ScrollDynamicItem> GetItem(const Ref<Object>&) override { return item; }
};

}  // namespace framework
