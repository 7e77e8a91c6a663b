/*
 * Looks up server settings by key and turns their text into numbers, lists or a web address. The
 * public methods supply the key and a fallback; FindNumber and FindList do the conversion, and
 * both reach the table through FindValue. FindValue fills a shared index at the first search. That
 * index points into the table's own rows, so the rows must stay in place for as long as it is
 * used. A missing entry quietly leads to the fallback, while a list that can't be read is also
 * logged.
 */
#include "engine_core/master_data/config.h"

#include <fmt/format.h>

#include "engine_core/extensions/string_extensions.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/utilities/language_utility.h"
#include "platform/data/number.h"
#include "platform/log.h"
#include "platform/net/url.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Config)

const std::string* ConfigMasterContainer::FindValue(std::string_view keyName) const {
    // An empty index counts as not yet built, so with an empty table the loop just runs again at
    // the next search.
    if (values.empty()) {
        // Keys and values are borrowed from the rows, not copied. The loop must therefore go by
        // reference: pointers into a copied entry would dangle after each turn. If a key occurs
        // twice, emplace keeps the first row.
        for (const ConfigMasterObject& entry : Values()) values.emplace(entry.keyName, &entry.value);
    }
    auto found = values.find(keyName);
    return found == values.end() ? nullptr : found->second;
}

// Where a caller names no T, it comes from the default, so an int32_t default has the text read as
// a 32-bit number. The body can stay in this file because the template is private and used only
// here.
template <class T>
T ConfigMasterContainer::FindNumber(std::string_view keyName, T defaultValue) const {
    const std::string* value = FindValue(keyName);
    return value ? ParseInteger<T>(*value).ValueOr(defaultValue) : defaultValue;
}

template <class T>
List<T> ConfigMasterContainer::FindList(std::string_view keyName, List<T> defaultValue) const {
    const std::string* value = FindValue(keyName);
    if (!value) return defaultValue;
    auto list = extensions::TryParseJson<List<T>>(*value);
    // An empty list is a valid answer and replaces the default. Only a failed parse or an absent
    // list falls through to the warning.
    if (list && !list->IsAbsent()) return *list;
    Log::Warning(fmt::format("The setting {} is no list: {}", keyName, *value));
    return defaultValue;
}

// The key differs from the method's name, so look for "pointIdGem" when searching the table.
int64_t ConfigMasterContainer::FindGoldPointMId(int64_t defaultValue) const {
    return FindNumber("pointIdGem", defaultValue);
}

int32_t ConfigMasterContainer::FindYellLimit(int32_t defaultValue) const {
    return FindNumber("yellLimit", defaultValue);
}

int32_t ConfigMasterContainer::FindFollowingMaxCount(int32_t defaultValue) const {
    return FindNumber("followingMaxCount", defaultValue);
}

int32_t ConfigMasterContainer::FindGuildMemberCountMax(int32_t defaultValue) const {
    return FindNumber("maxGuildMemberCount", defaultValue);
}

int64_t ConfigMasterContainer::FindMainMCharaId1(int64_t defaultValue) const {
    return FindNumber("mainMCharaId1", defaultValue);
}

int64_t ConfigMasterContainer::FindMainMCharaId2(int64_t defaultValue) const {
    return FindNumber("mainMCharaId2", defaultValue);
}

int64_t ConfigMasterContainer::FindChangeUserNamePointMId(int64_t defaultValue) const {
    return FindNumber("changeUserNameMPointId", defaultValue);
}

int64_t ConfigMasterContainer::FindChangeUserNamePointValue(int64_t defaultValue) const {
    return FindNumber("changeUserNameMPointValue", defaultValue);
}

int64_t ConfigMasterContainer::FindUserTrainedCharacterCountMax(int64_t defaultValue) const {
    return FindNumber("uCharaVariableCountMax", static_cast<int32_t>(defaultValue));
}

int64_t ConfigMasterContainer::FindUserAssistEquipmentCountMax(int64_t defaultValue) const {
    return FindNumber("uCharaVariableTrainerCountMax", defaultValue);
}

bool ConfigMasterContainer::FindEnableCombatPowerCoefficient(bool defaultValue) const {
    // T is named because the bool default would otherwise make it bool. The default becomes 1 or
    // 0, and any number but 0 means true: an entry of "2" switches this on.
    return FindNumber<int32_t>("enableCombatPowerCoefficient", defaultValue) != 0;
}

List<WrapperIntList> ConfigMasterContainer::FindCombatPowerCoefficientList(List<WrapperIntList> defaultValue) const {
    // The absent list marks a missing or unreadable entry. It differs from an empty list, which
    // gives an empty result instead of the caller's default.
    auto pairs = FindList("combatPowerCoefficientList", List<List<int64_t>>());
    // One short entry rejects the whole list: [[1,10],[2]] gives the default. This also guarantees
    // that pair[1] exists in the loop below.
    if (pairs.IsAbsent() || pairs.Any([](const auto& pair) { return pair.Count() < 2; })) return defaultValue;
    auto steps = List<WrapperIntList>::Empty();
    // Numbers after the second are dropped, so [[1,10],[2,30,5]] becomes {1,10} and {2,30}.
    for (const List<int64_t>& pair : pairs) steps.Add({{pair[0], pair[1]}});
    return steps;
}

List<int64_t> ConfigMasterContainer::FindUniqueSettingKissSceneTapCountList(List<int64_t> defaultValue) const {
    return FindList("uniqueSettingKissSceneTapCntList", std::move(defaultValue));
}

// Without an entry the result is an empty list, not an absent one.
List<std::string> ConfigMasterContainer::FindWebPaymentDisableVersionList() const {
    return FindList("webPaymentDisableVersionListAndroidNativeApp", List<std::string>::Empty());
}

std::string ConfigMasterContainer::FindWebPaymentUrl() const {
    const std::string* value = FindValue("webPaymentUrlJapan");
    if (!value || value->empty()) return {};
    // Text that can't be parsed as an address is kept unchanged and still gets the language added
    // below.
    std::string site = *value;
    if (auto url = Url::Parse(site)) {
        // The address without path and query. It has a port only if that isn't the scheme's usual one.
        bool hasPort = !Url::Parse(url->scheme + "://" + url->host)->HasSameOrigin(*url);
        // A port of 8443 on an https address is kept, while 443 is left out. Dropping the path
        // makes the language code the first part of the new one.
        site = fmt::format("{}://{}{}", url->scheme, url->host, hasPort ? fmt::format(":{}", url->port) : "");
    }
    return fmt::format("{}/{}/", site, utilities::LanguageUtility::GetCurrentLanguageCodeForOfficialSite());
}

List<int64_t> ConfigMasterContainer::FindMissionCategoryIdForHomeActionAList() const {
    return FindList("missionCategoryIdForHomeActionA", List<int64_t>::Empty());
}

int32_t ConfigMasterContainer::FindBattleHighlightLogCountMax(int32_t defaultValue) const {
    return FindNumber("battleHighlightLogCountMax", defaultValue);
}

}  // namespace engine_core::master_data
