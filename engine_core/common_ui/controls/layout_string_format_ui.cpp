#include "engine_core/common_ui/controls/layout_string_format_ui.h"

#include "engine_core/extensions/string_extensions.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(LayoutStringFormatUI, layouts)

LayoutString LayoutString::Parse(const std::string& text) {
    const auto& dictionary = localizations::LanguageDictionaryMasterManager::Instance();
    LayoutString content =
        extensions::TryParseJson<LayoutString>(dictionary.GetValueOrDefault(text)).ValueOr(LayoutString());
    for (std::string& string : content.strings) string = dictionary.GetValueOrDefault(string);
    return content;
}

void LayoutStringFormatUI::OpenText(const std::string& text) {
    LayoutString content = LayoutString::Parse(text);
    if (content.layout < 1) {
        content = {.layout = 1,
                   .strings = {localizations::LanguageDictionaryMasterManager::Instance().GetValueOrDefault(text)}};
    }
    Owner().SetActive(!text.empty());
    Open(content);
}

void LayoutStringFormatUI::Open(const LayoutString& content) {
    for (int32_t i = 0; i < layouts.Count(); ++i) {
        SceneObject& root = *layouts[i];
        root.SetActive(i + 1 == content.layout);
        if (i + 1 != content.layout) continue;
        int32_t next = 0;
        for (const Ref<OrnTextUI>& text : root.GetAllInChildren<OrnTextUI>(true)) {
            bool isUsed = next < content.strings.Count();
            text->Owner().SetActive(isUsed);
            if (isUsed) text->SetText(content.strings[next++]);
        }
    }
}

}  // namespace engine_core::common_ui
