/*
 * Finds the characters whom stories name and works out what players see of them: the name in their
 * language, the reading aid and the addresses of pictures. The link to the game's own characters
 * is the resource id, if it can be read as a number. A character who isn't in the config's list is
 * made up from his number and, where it exists, his entry in the master data.
 */
#include "engine_core/adv/adv_config.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/utilities/language_utility.h"
#include "platform/data/number.h"
#include "platform/data/text.h"
#include "platform/objects/component_class.h"
#include "platform/text/string_tables.h"

namespace engine_core::adv {

using addressables::AddressableAddressGetter;
using localizations::LanguageDictionaryMasterManager;
using utilities::LanguageUtility;

COMPONENT(TessaroAdvSystemConfigData, maxLogCount, characterDatas, positions)

std::string InPlayersLanguage(const List<AdvTranslation>& translations) {
    auto in = [&](const std::string& language) { return translations.Find(&AdvTranslation::language, language); };
    const AdvTranslation* found = in(LanguageUtility::GetLanguageCode(LanguageUtility::SelectedLanguage()));
    if (!found) found = in("en");
    if (!found) return {};
    // The table is searched by the English wording, so a text that the story itself has in the
    // player's language is used as it stands.
    const std::string* translated =
        found->language == "en" ? StringTable::Named(TranslatedStories).Find(found->text) : nullptr;
    // Labels drop plain quotes, so each gets a sign that keeps it.
    return ReplaceAll(translated ? *translated : found->text, "\"", "¥\"");
}

std::string AdvCharacterData::ShownName() const {
    // The story's own name goes first, then the one from the master data, and last the name that
    // writers use.
    if (!shownName.IsEmpty()) return InPlayersLanguage(shownName);
    auto character = Tables().CharaMaster().FindData(CharacterMId());
    if (!character) return name;
    return LanguageDictionaryMasterManager::Instance().GetValueOrDefault(character->shortName);
}

std::string AdvCharacterData::ShownRuby() const {
    return LanguageUtility::SelectedLanguage() == localizations::SupportedLanguage::ja ? nameRuby : std::string();
}

int64_t AdvCharacterData::CharacterMId() const {
    return ParseInteger(resourceId).ValueOr(0);
}

std::string AdvCharacterData::PictureAddress(const std::string& look) const {
    std::string picture = look.empty() ? resourceId : resourceId + "_" + look;
    return isSolid ? AddressableAddressGetter::GetAdvCharacterFaceAddress(picture)
                   : AddressableAddressGetter::GetAdvCharacterAddress(picture);
}

std::string AdvCharacterData::IconAddress() const {
    // The resource id "57" gives "mst_57"; one that isn't a number gets no prefix.
    return AddressableAddressGetter::GetAdvCharacterIconMainSpriteAddress((CharacterMId() ? "mst_" : "") + resourceId);
}

void AdvCharacterData::PlayedBy(const AdvCharacterData& actor) {
    // Saved because the assignment replaces all fields. Everything but the name, even the id, is
    // the actor's afterwards.
    std::string role = name;
    *this = actor;
    name = role;
}

AdvCharacterData TessaroAdvSystemConfigData::FindCharacter(int32_t id) const {
    const auto* found = characterDatas.Find(&AdvCharacterData::id, id);
    return found ? *found : FindActor(id);
}

AdvCharacterData TessaroAdvSystemConfigData::FindActor(int64_t mCharaId) const {
    // CharacterMId is 0 for everyone whose resource id is no number, so without the test for a
    // positive number, 0 would find the first of them.
    const auto* found = characterDatas.Find(
        [&](const AdvCharacterData& each) { return mCharaId > 0 && each.CharacterMId() == mCharaId; });
    if (found) return *found;
    if (mCharaId <= 0) return {};
    std::string number = std::to_string(mCharaId);
    AdvCharacterData made{.id = static_cast<int32_t>(mCharaId), .name = number, .resourceId = number};
    if (auto card = Tables().CharaMaster().FindData(mCharaId)) {
        // From here on, CharacterMId gives the number of the image and not necessarily mCharaId.
        made.resourceId = std::to_string(static_cast<int64_t>(CardImageId(*card)));
        // Stored as "en" because InPlayersLanguage falls back on that entry in every language.
        made.shownName = {{"en", LanguageDictionaryMasterManager::Instance().GetValueOrDefault(card->shortName)}};
    }
    return made;
}

}  // namespace engine_core::adv
