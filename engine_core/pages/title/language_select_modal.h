#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/localizations/supported_language.h"
#include "engine_core/pages/title/title_windows.h"
#include "platform/data/ordered_map.h"

namespace engine_core::pages {

// Lets the player choose the language of the game. All texts change at once, but the choice is only saved when he
// confirms it. Returns true after the first choice.
class LanguageSelectModal : public common_ui::ModalBase<LanguageSelectModal> {
public:
protected:
    Task<> OnPreOpen() override;
    // Changes back to the saved language, and closes the window.
    void CloseModal() override;

private:
    void AddEntry(localizations::SupportedLanguage language, const std::string& displayName);
    Task<> Apply(CancellationToken token);
    Task<> Keep(localizations::SupportedLanguage language, CancellationToken token);

    Link<common_ui::ToggleAndLabel> languageToggle;
    Link<SceneObject> languageToggleRoot;
    Link<common_ui::CommonButton> applyButton;
    Link<common_ui::CommonButton> closeButton;
    // The background for the first choice, when there is no page below the window yet.
    Link<SceneObject> backdrop;
    OrderedMap<localizations::SupportedLanguage, Ref<common_ui::ToggleAndLabel>> toggleDictionary;
};

}  // namespace engine_core::pages
