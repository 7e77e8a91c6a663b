#pragma once

#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/controls/custom_html_view.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/lists/sliding_rows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/networking/records/home.h"
#include "engine_core/pages/news/news_windows.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

// The category of an article, as an icon and a word in its own color.
class NewsCategoryUI : public Component {
public:
    void Show(const networking::NewsArticle& article);

private:
    Link<common_ui::CommonAddressableAssetImage> sign;
    Link<Image> label;
    Maybe<OrnTextUI> nameText;
};

class NewsScrollItem : public common_ui::ScrollItemBase<networking::NewsArticle> {
protected:
    void SetDataProtected(const networking::NewsArticle& article, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonWebImage> picture;
    // Shown for articles without a picture.
    Link<NewsCategoryUI> sign;
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> dateText;
    Link<NewsCategoryUI> category;
};
class NewsScroll : public common_ui::SelectablePoolScrollGridBase<NewsScrollItem, networking::NewsArticle> {};

class NewsArticleView : public Component {
public:
    void Show(const networking::NewsArticle& article);

private:
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> dateText;
    Link<NewsCategoryUI> category;
    Link<common_ui::CustomHtmlView> body;
};

class SystemNewsModal : public common_ui::ModalBase<SystemNewsModal> {
public:
    // The window, if it is open; otherwise null.
    static Ref<SystemNewsModal> Current() { return current; }

    // Opens an article. Does nothing if the address is unknown. If the news are still loading, the article opens when
    // they have arrived.
    void ShowArticle(const std::string& url);

protected:
    Task<> OnPreOpen() override;
    Task<> OnClosed() override;

private:
    // Remembers the time of reading, for players who don't want to see the news again on the same day.
    static void RememberReading();
    void ShowTab(const List<std::string>& categories);
    void ShowTop();
    void GoBack();

    Link<common_ui::CommonToggle> latestTab;
    Link<common_ui::CommonToggle> scheduleTab;
    Link<common_ui::CommonToggle> importantTab;
    Link<common_ui::CommonToggle> notTodayToggle;
    Link<SceneObject> listRoot;
    Link<NewsScroll> articles;
    Link<NewsArticleView> articleView;
    Link<common_ui::CommonButton> backButton;
    Link<common_ui::CommonButton> closeButton;

    Link<common_ui::SlidingRows> rows;

    std::string awaitedUrl;
    List<networking::NewsArticle> allArticles = List<networking::NewsArticle>::Empty();
    // The articles that the player has opened through links. The last one is visible.
    List<networking::NewsArticle> opened = List<networking::NewsArticle>::Empty();
    static inline Link<SystemNewsModal> current;
};

}  // namespace engine_core::pages
