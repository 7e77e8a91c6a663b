#include "engine_core/common_ui/badges/news_badge.h"

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/navigation/news.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(NewsBadge, news)

// A news badge for a tab, which has to name the object with its dot:
//
//     + TabNewsBadge  news=[Rooms]  badge=Tabs/Rooms/Badge
class TabNewsBadge : public NewsViewBase {
    void ShowNews() override { badge->SetActive(news.Any(News::AreThere)); }

    List<std::string> news;
    Link<SceneObject> badge;
};
COMPONENT(TabNewsBadge, news, badge)

void NewsViewBase::OnUpdate() {
    if (std::exchange(shown, News::Refreshes()) != News::Refreshes()) ShowNews();
}

void NewsBadge::ShowNews() {
    Get<CommonButton>()->SetBadgeActive(news.Any(News::AreThere));
}

}  // namespace engine_core::common_ui
