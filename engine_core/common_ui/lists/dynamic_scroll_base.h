#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/type_name.h"
#include "framework/ui/scroll_dynamic.h"

namespace engine_core::common_ui {

// The part of `DynamicScrollBase` that doesn't depend on the class of its rows.
class UntypedDynamicScroll : public ScrollDynamic {
protected:
    void OnValidate() override;
    virtual std::string RowClassName() const = 0;
};

// A list whose entries have different sizes. `TRow` is the class of its rows, or a class that chooses the row for each
// entry:
//
//     class ChatScroll : public DynamicScrollBase<ChatRowItem> {};
//
//     chatScroll->SetItems(reply.messageList);
template <class TRow>
class DynamicScrollBase : public UntypedDynamicScroll {
    std::string RowClassName() const final { return TypeName(typeid(TRow)); }
};

}  // namespace engine_core::common_ui
