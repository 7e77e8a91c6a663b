#include "engine_core/common_ui/badges/news_badge.h"

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/navigation/news.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(NewsBadge, news, badge)

void NewsViewBase::OnUpdate() {
    if (std::exchange(shown, News::Refreshes()) != News::Refreshes()) ShowNews();
}

void NewsBadge::ShowNews() {
    const bool isThere = news.Any(News::AreThere);
    badge ? badge->SetActive(isThere) : Get<CommonButton>()->SetBadgeActive(isThere);
}

}  // namespace engine_core::common_ui
