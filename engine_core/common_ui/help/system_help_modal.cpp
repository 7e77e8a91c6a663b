#include "engine_core/common_ui/help/system_help_modal.h"

#include "engine_core/apps/app_environment.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/account/withdrawal.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/utilities/language_utility.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "platform/data/number.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(HelpEntryUI, titleText, bodyText, picture, withdrawButton)
COMPONENT(SystemHelpModal, titleText, parts, categoryPart, entryPart, failure, retryButton, closeButton)

void HelpEntryUI::Show(const HelpData& entry) {
    titleText->SetText(entry.title);
    bodyText->SetText(entry.body);
    picture->Owner().SetActive(!entry.image.empty());
    if (!entry.image.empty()) {
        Detach(
            picture->SetImageUrlAsync(web_assets::WebAssetUrlGetter::GetHelpTextureUrl(entry.image), DestroyToken()));
    }
    withdrawButton->Owner().SetActive(entry.onClick == "openModal:withdraw");
    OnTap(withdrawButton, &Withdraw);
}

Task<> SystemHelpModal::OnPreOpen() {
    const auto& texts = Texts().ModalTitleAndMessage();
    titleText->SetText(Arguments().mode == HelpModalMode::FAQ ? texts.FaqTitle() : texts.HelpTitle());
    OnTap(retryButton, [this](CancellationToken token) { return LoadAsync(token); });
    OnTap(closeButton, [this] { CloseModal(); });
    return LoadAsync(DestroyToken());
}

Task<> SystemHelpModal::LoadAsync(CancellationToken token) {
    ScopedHold loading = apps::UIManager::Instance()->OpenSmallLoadingUI();
    std::string language = utilities::LanguageUtility::GetCurrentLanguageCodeForAPI();
    std::string url = Arguments().mode == HelpModalMode::FAQ ? apps::AppEnvironment::GetFAQJsonUrl(language)
                                                             : apps::AppEnvironment::GetHelpJsonUrl(language);
    List<HelpData> entries = co_await GetHelpListAsync(url, token);
    failure->SetActive(entries.IsEmpty());
    Show(std::move(entries));
}

void SystemHelpModal::Show(List<HelpData> entries) {
    const List<std::string>& wanted = Arguments().displayCategoryNameList;
    if (!wanted.IsEmpty()) {
        entries.RemoveAll([&](const HelpData& entry) { return !wanted.Contains(entry.categoryName); });
    }
    entries.Sort([](const HelpData& a, const HelpData& b) {
        return ParseInteger<int32_t>(a.sort).ValueOr(0) < ParseInteger<int32_t>(b.sort).ValueOr(0);
    });
    auto categories = List<std::string>::Empty();
    for (const HelpData& entry : entries) {
        if (!categories.Contains(entry.categoryName)) categories.Add(entry.categoryName);
    }
    // The category for which the player has opened the help comes first.
    std::ranges::stable_partition(
        categories, [&](const std::string& category) { return category == Arguments().preOpenCategoryName; });

    parts->Clear();
    for (const std::string& category : categories) {
        SceneObject& head = parts->Add(categoryPart);
        head.GetInChildren<OrnTextUI>()->SetPlainText(category);
        auto section = List<Link<SceneObject>>::Empty();
        for (const HelpData& entry : entries) {
            if (entry.categoryName != category) continue;
            section.Add(&parts->Add(entryPart));
            section.Last()->Get<HelpEntryUI>()->Show(entry);
            section.Last()->SetActive(false);
        }
        Ref<CommonToggle> toggle = head.Get<CommonToggle>();
        OnChange(toggle, [section](bool isOpen) {
            for (const Link<SceneObject>& entry : section) entry->SetActive(isOpen);
        });
        toggle->SetIsOn(category == Arguments().preOpenCategoryName);
    }
}

}  // namespace engine_core::common_ui
