#include "app/with_tools/voice_list.h"

#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/voices.h"
#include "engine_core/sounds/voice_rows.h"
#include "platform/data/text.h"
#include "sandbox/master_data.h"

namespace app::with_tools {

using namespace engine_core::master_data;
using namespace engine_core::sounds;
using platform::NameOf;
using sandbox::Table;

namespace {

constexpr auto Digits = CharaParentDigitType::Eight;

std::string Quoted(std::string_view text) {
    return '"' + platform::ReplaceAll(std::string(text), "\"", "\"\"") + '"';
}

std::string In(const char* language, const std::string& key) {
    return sandbox::MasterData::Get().TextOf(key, language);
}

// The commentator also speaks the players' names, although these lines have their ids.
int64_t SpeakerOf(const CharaLibraryVoiceMasterObject& voice) {
    for (const auto& comment : Table<CharaLibraryVoiceMasterContainer>().Values()) {
        if (comment.receivedLocationTypeList.Contains(voice.locationType)) return comment.masterId;
    }
    return voice.masterId;
}

// The kind of a greeting. A kind has the numbers from its own value to that before the next one.
std::string KindOf(int64_t useType) {
    SystemVoiceType kind = SystemVoiceType::None;
    for (const auto& [name, value] : NamesOf(kind).All()) {
        if (value <= useType) kind = std::max(kind, SystemVoiceType(value));
    }
    return NameOf(kind);
}

}  // namespace

std::string VoiceList() {
    // With the mark in front, Excel shows the Japanese words correctly.
    std::string text = "\uFEFFsheet,cue,speaker,when,ja,en\n";
    std::set<std::string> listed;
    auto add = [&](const VoiceLine& line, int64_t speaker, std::string_view when, const std::string& words) {
        if (!listed.insert(line.cueName).second) return;
        auto character = Table<CharaMasterContainer>().FindData(speaker);
        text += GetVoiceSheetPath(line.characterMId, line.sheetType, Digits) + ".cues," + line.cueName + ',' +
                Quoted(character ? In("en", character->name) : "Commentator") + ',' + std::string(when) + ',' +
                Quoted(In("ja", words)) + ',' + Quoted(In("en", words)) + '\n';
    };
    for (const auto& voice : Table<CharaLibraryVoiceMasterContainer>().Values()) {
        bool isGreeting = voice.voiceType == CharacterLibraryVoiceType::System;
        int64_t speaker = SpeakerOf(voice);
        add(GetVoiceLine(voice, speaker, Digits), speaker,
            isGreeting ? KindOf(voice.useType) : NameOf(voice.LocationType()),
            voice.message.empty() ? voice.name : voice.message);
    }
    // Greetings that aren't in the library are spoken, too.
    for (const auto& character : Table<CharaMasterContainer>().Values()) {
        if (character.voiceCharaNumber == 0) continue;
        for (int64_t useType = 1; useType < int64_t(SystemVoiceType::Max); ++useType) {
            std::string cue =
                GetVoiceCueName("sys", character.parentMCharaId, useType, character.voiceCharaNumber, Digits);
            add({character.parentMCharaId, VoiceCueSheetType::System, cue}, character.parentMCharaId, KindOf(useType),
                "");
        }
    }
    return text;
}

}  // namespace app::with_tools
