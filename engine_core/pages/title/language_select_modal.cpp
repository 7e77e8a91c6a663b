#include "engine_core/pages/title/language_select_modal.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/languages/lang_master_manager.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/utilities/language_utility.h"
#include "framework/api/api_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"
#include "platform/text/string_tables.h"

namespace engine_core::pages {

using namespace common_ui;
using localizations::SupportedLanguage;
using save_data::LocalSaveManager;
using utilities::LanguageUtility;

COMPONENT(LanguageSelectModal, languageToggle, languageToggleRoot, applyButton, closeButton, backdrop)

namespace {

void Show(SupportedLanguage language) {
    StringTables::SelectLocale(LanguageUtility::GetLanguageCode(language));
}

}  // namespace

Task<> LanguageSelectModal::OnPreOpen() {
    for (const auto& [language, displayName] : Texts().AvailableLocalizationData()) {
        if (language != SupportedLanguage::None) AddEntry(language, displayName);
    }
    OnTap(applyButton, [this](CancellationToken token) { return Apply(token); });
    OnTap(closeButton, [this] { CloseModal(); });
    closeButton->Owner().SetActive(!Arguments().isInitialize);
    backdrop->SetActive(Arguments().isInitialize);

    // The game's present language is selected. This has to happen before the other toggles are added, because a group
    // without a selected toggle selects one by itself.
    if (auto* entry = toggleDictionary.Find(LanguageUtility::SelectedLanguage())) {
        (*entry)->Toggle().SetIsOnSilently(true);
        (*entry)->Owner().SetActive(true);
    }
    for (const auto& [language, entry] : toggleDictionary) entry->Owner().SetActive(true);
    co_return;
}

void LanguageSelectModal::AddEntry(SupportedLanguage language, const std::string& displayName) {
    Ref<ToggleAndLabel> entry = Copy(languageToggle.Get(), languageToggleRoot.get());
    toggleDictionary.Set(language, entry);
    entry->Owner().SetName(NameOf(language));
    entry->Label().SetPlainText(displayName);
    OnChange(Ref<CommonToggle>(&entry->Toggle()), [language](bool isOn) {
        if (isOn) Show(language);
    });
}

Task<> LanguageSelectModal::Apply(CancellationToken token) {
    SupportedLanguage language = LanguageUtility::SelectedLanguage();
    const auto* shown =
        Texts().AvailableLocalizationData().Find(&localizations::LocalizationManager::Language::language, language);
    const auto& texts = Texts().ModalTitleAndMessage();
    if (co_await Confirm({.content = Format(texts.SelectLanguageConfirmation(), shown ? shown->displayName : ""),
                          .no = Texts().Button().BackPage(),
                          .canAgree = language != LocalSaveManager::SaveData().SelectLanguage},
                         token)) {
        co_await Keep(language, token);
    }
}

Task<> LanguageSelectModal::Keep(SupportedLanguage language, CancellationToken token) {
    LocalSaveManager::SaveData().SelectLanguage = language;
    LocalSaveManager::Instance().Save();
    APIManager::Instance().Setting().lang = LanguageUtility::GetCurrentLanguageCodeForAPI();
    if (Arguments().isInitialize) {
        co_return CloseWith(true);
    }
    // A cover hides the page below until all of its texts have changed.
    ScopedHold cover = apps::UIManager::Instance()->screenTransitionUI->Open();
    const auto& texts = Texts().ModalTitleAndMessage();
    co_await Tell({.title = texts.LanguageChange(),
                   .content = texts.LanguageChangeToTitle(),
                   .close = Texts().Button().ToTitle()},
                  WindowStack::Front, token);
    master_data::LangMasterManager::Instance().DeleteMaster();
    apps::AppManager::ReturnToTitle();
}

void LanguageSelectModal::CloseModal() {
    SupportedLanguage saved = LocalSaveManager::SaveData().SelectLanguage;
    if (saved != SupportedLanguage::None && saved != LanguageUtility::SelectedLanguage()) Show(saved);
    ModalBase::CloseModal();
}

}  // namespace engine_core::pages
