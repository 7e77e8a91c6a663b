#pragma once

#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/part_list.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/networking/records/home.h"
#include "engine_core/pages/news/news_windows.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::pages {

// What an article is about: a sign and a word in the colour of its kind.
class NewsCategoryUI : public Component {
public:
    void Show(const networking::NewsArticle& article);

private:
    Link<common_ui::CommonAddressableAssetImage> sign;
    Link<Image> label;
    Link<OrnTextUI> nameText;
};

class NewsScrollItem : public common_ui::ScrollItemBase<networking::NewsArticle> {
protected:
    void SetDataProtected(const networking::NewsArticle& article, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonWebImage> picture;
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> dateText;
    Link<NewsCategoryUI> category;
};
class NewsScroll : public common_ui::SelectablePoolScrollGridBase<NewsScrollItem, networking::NewsArticle> {};

// One article: texts, pictures and buttons below each other, each made from the template of its kind.
class NewsArticleView : public Component, public common_ui::TapTarget {
public:
    void Show(const networking::NewsArticle& article);

private:
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> dateText;
    Link<NewsCategoryUI> category;
    Link<ScrollView> scroll;
    Link<SceneObject> textPart;
    Link<SceneObject> headingPart;
    Link<SceneObject> picturePart;
    Link<SceneObject> buttonPart;
    Link<common_ui::PartList> parts;
};

class SystemNewsModal : public common_ui::ModalBase<SystemNewsModal> {
public:
    // The one that is open; none otherwise.
    static Ref<SystemNewsModal> Current() { return current; }

    // An unknown address changes nothing.
    void ShowArticle(const std::string& url);
    void OnClickAndroidBackKey() override;

protected:
    Task<> OnPreOpen() override;
    Task<> OnClosed() override;

private:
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

    List<networking::NewsArticle> allArticles = List<networking::NewsArticle>::Empty();
    // The article that is read, above those whose links led to it.
    List<networking::NewsArticle> opened = List<networking::NewsArticle>::Empty();
    static inline Link<SystemNewsModal> current;
};

}  // namespace engine_core::pages
