/*
 * Keeps the table that leads from a command's word to the function that makes it, and cuts a line
 * of a story into words. A command takes these words in order, and each one taken moves the
 * position forward. Names of characters and places are looked up in the config. Whatever is
 * missing or unknown ends in a FormatError that begins with the file and line.
 */
#include "engine_core/adv/adv_command.h"

#include <map>

#include "engine_core/adv/tessaro_adv_manager.h"
#include "platform/data/number.h"
#include "platform/data/text.h"

namespace engine_core::adv {

namespace {

auto& Makers() {
    // Created on first use, because commands register from static constants in other files, and
    // the order in which files are initialized isn't fixed.
    static std::map<std::string, Ref<AdvCommand> (*)(), std::less<>> makers;
    return makers;
}

}  // namespace

Task<> AdvCommand::Run(TessaroAdvManager& story, CancellationToken) {
    Execute(story);
    co_return;
}

int RegisterAdvCommand(std::string_view word, Ref<AdvCommand> (*make)()) {
    // If a word is registered twice, the first maker stays.
    Makers().emplace(word, make);
    return 0;
}

Ref<AdvCommand> MakeAdvCommand(std::string_view word) {
    auto maker = Makers().find(word);
    return maker == Makers().end() ? Ref<AdvCommand>() : maker->second();
}

AdvWords::AdvWords(std::string_view line, std::string place, const TessaroAdvSystemConfigData& config)
    : place(std::move(place)), config(config) {
    for (const std::string& phrase : Split(line, ",")) {
        for (const std::string& word : Split(phrase, " ")) {
            if (!word.empty()) words.Add({word});
        }
        // In "a b, c" this marks b and c. The last word of a line is always marked, so TakePhrase
        // stops there and never runs past the end.
        if (!words.IsEmpty()) words.Last().endsPhrase = true;
    }
}

std::string AdvWords::Take(std::string_view what) {
    if (!AreLeft()) Fail("The line ends where it should say " + std::string(what));
    return words[next++].text;
}

std::string AdvWords::TakePhrase(std::string_view what) {
    std::string phrase = Take(what);
    while (!words[next - 1].endsPhrase) phrase += " " + Take(what);
    return phrase;
}

bool AdvWords::TakeIf(std::string_view word) {
    // A word that doesn't match stays in place for the next call.
    if (!AreLeft() || words[next].text != word) return false;
    ++next;
    return true;
}

float AdvWords::TakeNumber() {
    std::string word = Take("a number");
    Optional<double> number = ParseDouble(word);
    if (!number) Fail("\"" + word + "\" is no number");
    return static_cast<float>(*number);
}

AdvCharacterData AdvWords::TakeCharacter() {
    std::string name = Take("who");
    const auto* character = config.characterDatas.Find(&AdvCharacterData::name, name);
    if (!character) Fail("Nobody is called \"" + name + "\"");
    return *character;
}

List<AdvCharacterData> AdvWords::TakeCharacters() {
    List<AdvCharacterData> characters = {TakeCharacter()};
    while (AreLeft()) characters.Add(TakeCharacter());
    return characters;
}

float AdvWords::TakePosition() {
    std::string name = Take("where");
    const auto* position = config.positions.Find(&AdvPositionData::name, name);
    if (!position) Fail("There is no place called \"" + name + "\"");
    return position->x;
}

std::string AdvWords::TakeLook() {
    std::string look;
    while (AreLeft()) look += (look.empty() ? "" : "_") + Take("how");
    return look;
}

void AdvWords::End() {
    if (AreLeft()) Fail("Nobody knows what \"" + words[next].text + "\" means here");
}

void AdvWords::Fail(std::string_view text) const {
    throw FormatError(place + ": " + std::string(text));
}

}  // namespace engine_core::adv
