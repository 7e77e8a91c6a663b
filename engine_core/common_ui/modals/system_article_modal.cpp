/*
 * Fills the article window before it opens: the title as text, the content through the HTML view,
 * and a button that closes it.
 */
#include "engine_core/common_ui/modals/system_article_modal.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SystemArticleModal, titleText, content, closeButton)

Task<> SystemArticleModal::OnPreOpen() {
    titleText->SetText(Arguments().title);
    content->Show(Arguments().content);
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

}  // namespace engine_core::common_ui
