#include "engine_core/adv/adv_config.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/utilities/language_utility.h"
#include "platform/data/number.h"
#include "platform/objects/component_class.h"

namespace engine_core::adv {

using addressables::AddressableAddressGetter;
using utilities::LanguageUtility;

COMPONENT(TessaroAdvSystemConfigData, maxLogCount, characterDatas, positions)

std::string InPlayersLanguage(const List<AdvTranslation>& translations) {
    auto in = [&](const std::string& language) {
        return translations.Find([&](const AdvTranslation& each) { return each.language == language; });
    };
    const AdvTranslation* found = in(LanguageUtility::GetLanguageCode(LanguageUtility::SelectedLanguage()));
    if (!found) found = in("en");
    return found ? found->text : std::string();
}

std::string AdvCharacterData::ShownName() const {
    if (!shownName.IsEmpty()) return InPlayersLanguage(shownName);
    auto character = Tables().CharaMaster().FindData(CharacterMId());
    if (!character) return name;
    return localizations::LanguageDictionaryMasterManager::Instance().GetValueOrDefault(character->shortName);
}

std::string AdvCharacterData::ShownRuby() const {
    return LanguageUtility::SelectedLanguage() == localizations::SupportedLanguage::ja ? nameRuby : std::string();
}

int64_t AdvCharacterData::CharacterMId() const {
    return ParseInteger(resourceId).ValueOr(0);
}

std::string AdvCharacterData::PictureAddress(const std::string& look) const {
    return AddressableAddressGetter::GetAdvCharacterAddress(look.empty() ? resourceId : resourceId + "_" + look);
}

std::string AdvCharacterData::IconAddress() const {
    return AddressableAddressGetter::GetAdvCharacterIconMainSpriteAddress((CharacterMId() ? "mst_" : "") + resourceId);
}

const AdvCharacterData* TessaroAdvSystemConfigData::FindCharacter(int32_t id) const {
    return characterDatas.Find([&](const AdvCharacterData& each) { return each.id == id; });
}

}  // namespace engine_core::adv
