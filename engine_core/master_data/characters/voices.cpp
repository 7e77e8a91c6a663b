/*
 * Chooses the voice lines that characters say: single lines, comments, name calls and exchanges
 * between two speakers. Some lookups return a fitting row directly, others collect candidates and
 * draw one at random. FindLines keeps the candidates of the highest priority, and FindExchange
 * pairs one of them with an answer. Opening lines and comments go through TakeUnheard, which
 * records them in the shared set heard, so that they repeat only after the other candidates have
 * had their turn. Answers and name calls are drawn without this memory.
 */
#include "engine_core/master_data/characters/voices.h"

#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/number.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaLibraryVoice)
DEFINE_MASTER_TABLE(CharaLibraryVoiceEffect)

namespace {

using Voice = CharaLibraryVoiceMasterObject;
using Voices = List<Ref<const Voice>>;

constexpr int64_t Commentator = 99999001;
// The id under which all characters who only appear in stories have their common lines.
constexpr int64_t Anybody = 99999999;

bool IsMeant(CharaLibraryVoiceMasterType type, int64_t id, const CharaMasterValueObject& character) {
    switch (type) {
        case CharaLibraryVoiceMasterType::Self: return id == character.id;
        // A character who only appears in stories is matched by the common id alone, never by its
        // own parent number.
        case CharaLibraryVoiceMasterType::Parent: return id == (character.IsNpc() ? Anybody : character.parentMCharaId);
        default: return false;
    }
}

Ref<const Voice> AnyOf(const Voices& voices) {
    // An empty list has no index to draw, so it gives null.
    return voices.IsEmpty() ? Ref<const Voice>() : voices[Random::Range(0, voices.Count())];
}

template <class Predicate>
Voices Filter(const Voices& voices, Predicate predicate) {
    auto filtered = Voices::Empty();
    for (const auto& voice : voices) {
        if (predicate(*voice)) filtered.Add(voice);
    }
    return filtered;
}

}  // namespace

bool CharaLibraryVoiceMasterValueObject::IsSpokenBy(const CharaMasterValueObject& character) const {
    // The id isn't enough: all characters from stories share the common one, and voiceCharaNumber
    // keeps them from speaking each other's lines.
    return voiceCharaNumber == character.voiceCharaNumber && IsMeant(masterType, masterId, character);
}
bool CharaLibraryVoiceMasterValueObject::IsAddressedTo(const CharaMasterValueObject& character) const {
    // The opponent's type is stored as a plain number. If it is neither Self nor Parent, the line
    // is addressed to nobody.
    return IsMeant(CharaLibraryVoiceMasterType(opponentMasterType), opponentMasterId, character);
}

bool CharaLibraryVoiceMasterValueObject::IsVoiceOf(const CharaMasterValueObject& character) const {
    // The ids of all forms of a character are the same if they are divided by this number.
    constexpr int64_t Forms = 1000;
    // Integer division drops the last three digits: 12345001 and 12345007 both become 12345 and
    // count as the same character.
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
        // A row for exactly this id ends the search wherever it stands. A Parent row is only kept
        // in case no such row follows.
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
        // IsVoiceOf is wider than IsSpokenBy: it also accepts lines of the character's other forms
        // and doesn't compare voiceCharaNumber.
        if (voice.voiceType == voiceType && voice.IsVoiceOf(character)) voices.Add(&voice);
    }
    return AnyOf(voices);
}

Voices CharaLibraryVoiceMasterContainer::FindLines(CharacterVoiceLocationType locationType,
                                                   const CharaMasterValueObject& character,
                                                   const std::function<bool(const Voice&)>& mayBeSaid) const {
    auto best = Voices::Empty();
    for (const Voice& voice : RowsBy(&CharaLibraryVoiceMasterValueObject::locationType, int64_t(locationType))) {
        // Has to come before the priorities are compared, or a line that may not be said could
        // push out those that may.
        if (!voice.IsSpokenBy(character) || (mayBeSaid && !mayBeSaid(voice))) continue;
        // All rows in best have the same priority, so the first one speaks for them. Priorities 1,
        // 3, 2, 3 leave the two rows with 3.
        if (!best.IsEmpty() && voice.priority < best[0]->priority) continue;
        if (!best.IsEmpty() && voice.priority > best[0]->priority) best.Clear();
        best.Add(&voice);
    }
    return best;
}

CharaLibraryVoiceMasterContainer::Exchange CharaLibraryVoiceMasterContainer::FindExchange(
    CharacterVoiceLocationType locationType, const CharaMasterValueObject& character,
    CharacterVoiceLocationType otherLocationType, Ref<const CharaMasterObject> other) const {
    auto isOfMatches = [](const Voice& voice) {
        return voice.voiceType == CharacterLibraryVoiceType::In ||
               voice.voiceType == CharacterLibraryVoiceType::InSpecial;
    };
    // Group 0 marks a line that needs no particular answer. Other numbers tie a line to its reply.
    auto isForAnybody = [&](const Voice& voice) { return isOfMatches(voice) && voice.groupNumber == 0; };
    Exchange exchange;
    if (locationType != CharacterVoiceLocationType::None) {
        // A line with a group is let in only if there is another character and the line is
        // addressed to them.
        Voices lines = FindLines(locationType, character, [&](const Voice& voice) {
            return isForAnybody(voice) || (other && isOfMatches(voice) && voice.IsAddressedTo(*other));
        });
        // Without an opening line the whole exchange stays empty, even if the other character
        // would have something to say.
        if (lines.IsEmpty()) return {};
        exchange.line = TakeUnheard(lines);
        if (!isForAnybody(*exchange.line)) {
            int64_t group = exchange.line->groupNumber;
            // Reading other is possible here, as a line with a group got through the filter only
            // if other was set. The reply must have the same group, and its speaker and addressee
            // are the reverse of the line's.
            exchange.answer = FindFirst([&](const Voice& voice) {
                return voice.groupNumber == group && voice.LocationType() == otherLocationType &&
                       voice.IsSpokenBy(*other) && voice.IsAddressedTo(character);
            });
            // Nobody can reply to the line, so one that needs no reply takes its place. The line
            // becomes null if none of the candidates is of that kind.
            if (!exchange.answer) exchange.line = TakeUnheard(Filter(lines, isForAnybody));
        }
    }
    // Also reached when the first location is None, in which case the other character speaks
    // alone.
    if (other && !exchange.answer) exchange.answer = AnyOf(FindLines(otherLocationType, *other, isForAnybody));
    return exchange;
}

Ref<const Voice> CharaLibraryVoiceMasterContainer::TakeUnheard(const Voices& lines) const {
    Voices unheard = Filter(lines, [&](const Voice& voice) { return !heard.contains(voice.id); });
    // Once all candidates have been heard, only they are forgotten, and the record of other lines
    // stays. A single candidate is therefore returned every time.
    if (unheard.IsEmpty()) {
        for (const auto& voice : lines) heard.erase(voice->id);
        unheard = lines;
    }
    Ref<const Voice> taken = AnyOf(unheard);
    // Nothing is taken only if there were no candidates at all.
    if (taken) heard.insert(taken->id);
    return taken;
}

Ref<const Voice> CharaLibraryVoiceMasterContainer::FindComment(CharacterVoiceLocationType locationType) const {
    auto lines = Voices::Empty();
    for (const Voice& voice : RowsBy(&CharaLibraryVoiceMasterValueObject::locationType, int64_t(locationType))) {
        if (voice.masterId == Commentator) lines.Add(&voice);
    }
    // Shares heard with the lines of exchanges, but priorities play no part in this choice.
    return TakeUnheard(lines);
}

Ref<const Voice> CharaLibraryVoiceMasterContainer::FindNameCall(const CharaLibraryVoiceMasterValueObject& comment,
                                                                int64_t parentMCharaId) const {
    auto calls = Voices::Empty();
    for (const Voice& voice : RowsBy(&CharaLibraryVoiceMasterValueObject::masterId, parentMCharaId)) {
        // The comment decides which calls can follow it, through the locations in its list. An
        // empty list gives null.
        if (comment.receivedLocationTypeList.Contains(voice.locationType)) calls.Add(&voice);
    }
    return AnyOf(calls);
}

Ref<const Voice> CharaLibraryVoiceMasterContainer::FindAbilityLine(int64_t mCharaId) const {
    for (const Voice& voice : RowsBy(&CharaLibraryVoiceMasterValueObject::masterId, mCharaId)) {
        // The first fitting row is enough; neither its priority nor its masterType is looked at.
        if (voice.LocationType() == CharacterVoiceLocationType::SpecialAbility) return &voice;
    }
    return {};
}

}  // namespace engine_core::master_data
