/*
 * Builds the library's list of people and chooses the voice lines for a character.
 * LoadCharacterLibrary takes the trust records from the server, matches them to the rows of the
 * parent table, and lets TryCreate turn each pair into an entry or reject it. An entry keeps its
 * own copy of the trust record, while PossessionCount reads the user's present data at each call.
 */
#include "engine_core/common_data/characters/character_library.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/master_data/characters/voices.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/chara_library.h"

namespace engine_core::common_data {

using namespace master_data;
using namespace networking;

ON_REPLY(CharaLibraryReceivePrize) {
    // The reply's flag replaces the stored one, so it can clear it as well as set it.
    User().CharacterTrustData().hasTrustReward = response.hasTrustPrize;
}

Ref<CharacterLibraryEntry> CharacterLibraryEntry::TryCreate(Ref<CharacterParentMasterWrapData> parent,
                                                            const CharaParentBase& trust) {
    auto entry = New<CharacterLibraryEntry>();
    for (const CharaMasterObject& card :
         Tables().CharaMaster().RowsBy(&CharaMasterValueObject::parentMCharaId, parent->ParentMId())) {
        if (card.IsPlainCharacter() && card.IsPlayable()) entry->playableCharacterMIdList.Add(card.id);
    }
    // LoadCharacterLibrary leaves out a person for whom this returns null.
    if (entry->playableCharacterMIdList.IsEmpty()) return {};
    std::ranges::sort(entry->playableCharacterMIdList);
    entry->parent = std::move(parent);
    entry->trust = trust;
    return entry;
}

int32_t CharacterLibraryEntry::PossessionCount() const {
    auto owned = User().PlainCharacterDataTable().DataList();
    return static_cast<int32_t>(std::ranges::count_if(
        owned, [this](const auto& each) { return playableCharacterMIdList.Contains(each->CharacterMId()); }));
}

float CharacterLibraryEntry::TrustProgress() const {
    // The thresholds are totals from the start, as trustExp is, so the progress is measured from
    // the present level's own total. With totals of 100 and 300 and a trustExp of 150, it is 50 /
    // 200 = 0.25.
    int64_t reached = parent->GetTotalTrustExp(trust.trustLevel).ValueOr(0);
    Optional<int64_t> next = parent->GetTotalTrustExp(trust.trustLevel + 1);
    // No next row means the highest level. The second test also keeps the divisor below above 0.
    if (!next || *next <= reached) return 1;
    return std::clamp(static_cast<float>(trust.trustExp - reached) / static_cast<float>(*next - reached), 0.0f, 1.0f);
}

Task<List<Ref<CharacterLibraryEntry>>> LoadCharacterLibrary(CancellationToken token) {
    auto reply = co_await CharaLibraryGetCharaParentListAPI::ConnectAsync({}, token);
    auto entries = List<Ref<CharacterLibraryEntry>>::Empty();
    for (const CharaParentMasterObject& row : Tables().CharaParentMaster().Values()) {
        const CharaParentBase* trust = reply.charaParentList.Find(&CharaParentBase::parentMCharaId, row.parentMCharaId);
        // A person missing from the reply still gets an entry, with a record that holds only the
        // id and otherwise default values.
        auto entry =
            CharacterLibraryEntry::TryCreate(New<CharacterParentMasterWrapData>(&row),
                                             trust ? *trust : CharaParentBase{.parentMCharaId = row.parentMCharaId});
        if (entry) entries.Add(entry);
    }
    // False sorts before true, so owned people lead, and the sort number decides within each
    // group. Equal numbers keep the order of the table.
    std::ranges::stable_sort(entries, {}, [](const auto& entry) {
        return std::pair(entry->PossessionCount() == 0, entry->Parent().SortNumber());
    });
    co_return entries;
}

List<Ref<const CharaLibraryVoiceMasterObject>> LibraryVoicesOf(const CharaMasterObject& character) {
    using Voice = Ref<const CharaLibraryVoiceMasterObject>;
    // If a form has a line of its own, that is used, and otherwise the line that all forms of the person share.
    std::map<std::pair<CharacterLibraryVoiceType, int64_t>, Voice> lines;
    for (const CharaLibraryVoiceMasterObject& voice : Tables().CharaLibraryVoiceMaster().RowsBy(
             &CharaLibraryVoiceMasterValueObject::voiceCharaNumber, character.voiceCharaNumber)) {
        bool isOfLibrary =
            voice.voiceType == CharacterLibraryVoiceType::In || voice.voiceType == CharacterLibraryVoiceType::System;
        if (!isOfLibrary || voice.useType == 0 || voice.releaseTrustLevel < 0) continue;
        // A line for a person or for a single form must match that person or form; the shared
        // voice number alone isn't enough.
        if (voice.masterType == CharaLibraryVoiceMasterType::Parent && voice.masterId != character.parentMCharaId)
            continue;
        if (voice.masterType == CharaLibraryVoiceMasterType::Self && voice.masterId != character.id) continue;
        Voice& line = lines[{voice.voiceType, voice.useType}];
        // The greater masterType wins, so the choice depends on the numeric order of that
        // enumeration. Between equal types the first row stays.
        if (!line || voice.masterType > line->masterType) line = &voice;
    }
    auto voices = List<Voice>::Empty();
    for (const auto& [key, voice] : lines) {
        // This test comes after the choice on purpose of the result: a form's own line that isn't
        // shown still displaces the shared one. Tested earlier, the shared line would appear
        // instead.
        if (voice->isShowDirectory) voices.Add(voice);
    }
    // The map is ordered by type and use, so the lines are sorted again by trust level, with the
    // id deciding between equal levels.
    std::ranges::sort(voices, {}, [](const Voice& voice) { return std::pair(voice->releaseTrustLevel, voice->id); });
    return voices;
}

}  // namespace engine_core::common_data
