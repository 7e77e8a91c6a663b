#pragma once

#include "engine_core/common_ui/lists/scroll_item_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

struct TextScrollItemData : Object {
    explicit TextScrollItemData(std::string text) : text(std::move(text)) {}
    const std::string text;
};

// An entry that consists of a single text.
class TextScrollItem : public ScrollItemBase<TextScrollItemData> {
public:
    using Data = TextScrollItemData;

protected:
    void SetDataProtected(const Ref<Data>& data, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> contentText;
};

}  // namespace engine_core::common_ui
