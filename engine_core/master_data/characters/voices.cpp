#include "engine_core/master_data/characters/voices.h"

#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/number.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaLibraryVoice)
DEFINE_MASTER_TABLE(CharaLibraryVoiceEffect)

bool CharaLibraryVoiceMasterValueObject::IsVoiceOf(const CharaMasterValueObject& character) const {
    // What ids of one character have in common.
    constexpr int64_t Forms = 1000;
    switch (masterType) {
        case CharaLibraryVoiceMasterType::Self: return character.id / Forms == masterId / Forms;
        case CharaLibraryVoiceMasterType::Parent: return character.parentMCharaId / Forms == masterId / Forms;
        default: return false;
    }
}

Ref<const CharaLibraryVoiceMasterObject> CharaLibraryVoiceMasterContainer::FindDataByUseType(int64_t characterMId,
                                                                                             int64_t useType) const {
    Ref<const CharaLibraryVoiceMasterObject> ofAllForms;
    for (const auto& voice : RowsBy(&CharaLibraryVoiceMasterValueObject::masterId, characterMId)) {
        if (voice.useType != useType) continue;
        if (voice.masterType == CharaLibraryVoiceMasterType::Self) return &voice;
        if (voice.masterType == CharaLibraryVoiceMasterType::Parent) ofAllForms = &voice;
    }
    return ofAllForms;
}

Ref<const CharaLibraryVoiceMasterObject> CharaLibraryVoiceMasterContainer::FindRandomBy(
    const CharaMasterValueObject& character, CharacterLibraryVoiceType voiceType,
    CharacterVoiceLocationType locationType) const {
    auto voices = List<Ref<const CharaLibraryVoiceMasterObject>>::Empty();
    for (const auto& voice : RowsBy(&CharaLibraryVoiceMasterValueObject::locationType, int64_t(locationType))) {
        if (voice.voiceType == voiceType && voice.IsVoiceOf(character)) voices.Add(&voice);
    }
    return voices.IsEmpty() ? Ref<const CharaLibraryVoiceMasterObject>() : voices[Random::Range(0, voices.Count())];
}

}  // namespace engine_core::master_data
