#include "engine_core/common_ui/lists/text_scroll_item.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(TextScrollItem, contentText)

void TextScrollItem::SetDataProtected(const Ref<Data>& data, CancellationToken) {
    contentText->SetText(data->text);
}

}  // namespace engine_core::common_ui
