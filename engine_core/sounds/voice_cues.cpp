#include "engine_core/sounds/voice_cues.h"

#include "engine_core/master_data/characters/voices.h"
#include "engine_core/sounds/voice_rows.h"
#include "platform/data/format.h"
#include "platform/data/number.h"
#include "platform/data/text.h"

namespace engine_core::sounds {

using master_data::CharacterVoiceLocationType;

namespace {

// Numbers with five digits leave out the last three, which tell the forms of a character apart.
constexpr int64_t Forms = 1000;

template <class Type>
int64_t NumberOf(Type voiceType) {
    int64_t first = int64_t(voiceType), next = first;
    for (const auto& [name, value] : NamesOf(voiceType).All()) {
        if (value > first && (next == first || value < next)) next = value;
    }
    return Random::Range(static_cast<int32_t>(first), static_cast<int32_t>(next));
}

int64_t IdInSheets(int64_t characterMId, CharaParentDigitType digitType) {
    switch (digitType) {
        case CharaParentDigitType::Five: return characterMId / Forms;
        case CharaParentDigitType::Eight: return characterMId;
        default: throw ArgumentOutOfRangeError("digitType");
    }
}

template <class... Values>
std::string Fill(const char* format, const Values&... values) {
    return Format(Culture::Invariant(), format, values...);
}

// The number that the names of lines use for this part of a match.
int32_t GetSceneNum(CharacterVoiceLocationType locationType) {
    using enum CharacterVoiceLocationType;
    switch (locationType) {
        case KickOffOut:
        case KickOffIn: return 1;
        case PassOut:
        case PassIn:
        case PassCut: return 2;
        case OnMatchUpOffence:
        case OnMatchUpDefence: return 3;
        default: return 0;
    }
}

// Whether this is the voice of the character who begins a dialogue.
bool IsInGameDialogueFirstVoice(CharacterVoiceLocationType locationType) {
    using enum CharacterVoiceLocationType;
    switch (locationType) {
        case KickOffIn:
        case DribbleSupporter:
        case OnMatchUpDefence:
        case MatchUpWinDefence:
        case MatchUpLoseDefence:
        case PassIn:
        case SpeedMatchUpDefence:
        case PhysicalMatchUpDefence:
        case TechnicMatchUpDefence: return false;
        default: return true;
    }
}

int32_t RoleOf(CharacterVoiceLocationType locationType) {
    if (locationType == CharacterVoiceLocationType::TrainingCoachTrainer) return 1;
    return locationType == CharacterVoiceLocationType::TrainingCauseCoachSupporter ? 2 : 0;
}

VoiceCueSheetType SheetOf(std::string_view prefix) {
    if (prefix == "part") return VoiceCueSheetType::Part;
    if (prefix == "sys") return VoiceCueSheetType::System;
    if (prefix == "in") return VoiceCueSheetType::InGame;
    if (prefix == "insp") return VoiceCueSheetType::InGameSp;
    return VoiceCueSheetType::None;
}

// Takes this many digits from the start of the text and returns their number; -1 if there aren't enough.
int64_t TakeDigits(std::string_view& text, size_t count) {
    if (text.size() < count || text.substr(0, count).find_first_not_of("0123456789") != text.npos) return -1;
    int64_t number = ParseInteger<int64_t>(text.substr(0, count)).ValueOr(-1);
    text.remove_prefix(std::min(count + 1, text.size()));
    return number;
}

}  // namespace

int64_t GetUseTypeNumberAtRandom(SystemVoiceType voiceType) {
    return NumberOf(voiceType);
}
int64_t GetUseTypeNumberAtRandom(PartVoiceType voiceType) {
    return NumberOf(voiceType);
}

std::string GetVoiceSheetPath(int64_t charaParentMId, VoiceCueSheetType sheetType, CharaParentDigitType digitType) {
    if (sheetType == VoiceCueSheetType::TitleCall || sheetType == VoiceCueSheetType::OriginTutorial) {
        return NameOf(sheetType);
    }
    int64_t id = IdInSheets(charaParentMId, digitType);
    return Fill("{0}/{1}_{0}", id, NameOf(sheetType));
}

std::string GetVoiceCueName(std::string_view prefix, int64_t characterMId, int64_t useType, int64_t voiceCharaNumber,
                            CharaParentDigitType digitType) {
    return Fill("{0}{1}_{2:0000}_{3:00}", prefix, IdInSheets(characterMId, digitType), useType, voiceCharaNumber);
}

std::string GetVoiceCueNameForInGameSpecialVoice(const master_data::CharaLibraryVoiceMasterObject& voice) {
    return Fill("insp{0}_{1:0000}_{2:00}_{3:00}_{4:00}", voice.masterId, voice.useType,
                GetSceneNum(voice.LocationType()), voice.charaVoiceFileIndex,
                IsInGameDialogueFirstVoice(voice.LocationType()) ? 1 : 2);
}

std::string GetVoiceCueNameForTrainingCoachVoice(const master_data::CharaLibraryVoiceMasterObject& voice) {
    return Fill("tr{0}_{1:000}_{2:00}_{3:00}", voice.masterId / Forms, voice.useType, voice.voiceCharaNumber,
                RoleOf(voice.LocationType()));
}

VoiceLine GetVoiceLine(const master_data::CharaLibraryVoiceMasterObject& voice, int64_t sheetCharacterMId,
                       CharaParentDigitType digitType) {
    using enum master_data::CharacterLibraryVoiceType;
    auto line = [&](VoiceCueSheetType sheetType, std::string cueName) {
        return VoiceLine{sheetCharacterMId, sheetType, std::move(cueName)};
    };
    auto cue = [&](const char* prefix) {
        return GetVoiceCueName(prefix, voice.masterId, voice.useType, voice.voiceCharaNumber, digitType);
    };
    switch (voice.voiceType) {
        case Part: return line(VoiceCueSheetType::Part, cue("part"));
        case System: return line(VoiceCueSheetType::System, cue("sys"));
        case In: return line(VoiceCueSheetType::InGame, cue("in"));
        case InSpecial: return line(VoiceCueSheetType::InGameSp, GetVoiceCueNameForInGameSpecialVoice(voice));
        case Training: return line(VoiceCueSheetType::Training, GetVoiceCueNameForTrainingCoachVoice(voice));
        default: throw ArgumentOutOfRangeError("voiceType");
    }
}

List<VoiceLine> ParseVoiceList(std::string_view voiceList, CharaParentDigitType digitType) {
    bool hasFiveDigits = digitType == CharaParentDigitType::Five;
    auto lines = List<VoiceLine>::Empty();
    for (const std::string& part : Split(voiceList, ",")) {
        std::string_view name = Trim(part);
        size_t begin = name.find_first_not_of("[\" "), end = name.find_last_not_of("]\" ");
        if (begin == name.npos) continue;
        name = name.substr(begin, end + 1 - begin);
        std::string_view prefix = name.substr(0, name.find_first_of("0123456789")),
                         numbers = name.substr(prefix.size());
        int64_t id = TakeDigits(numbers, hasFiveDigits ? 5 : 8);
        if (prefix.empty() || id < 0 || TakeDigits(numbers, 4) < 0 || TakeDigits(numbers, 2) < 0) continue;
        lines.Add({hasFiveDigits ? id * Forms : id, SheetOf(prefix), std::string(name)});
    }
    return lines;
}

}  // namespace engine_core::sounds
