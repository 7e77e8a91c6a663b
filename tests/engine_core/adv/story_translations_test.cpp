/*
 * Compares the English texts of the cast and of the built-in stories with the Stories.json of each
 * language, in both directions: no text may lack a translation, and no translation may be left
 * without its text. A translation also has to keep the marks of the original and fit into the
 * message window.
 */
#include <set>

#include "platform/assets/built_in_content.h"
#include "platform/data/json.h"
#include "platform/data/text.h"
#include "platform/device/files.h"
#include "platform/device/json_files.h"
#include "platform/text/string_tables.h"
#include "tests/engine_core/adv/story_test.h"

namespace engine_core::adv {
namespace {

using Texts = OrderedMap<std::string, std::string>;

// All texts that players read, by their English form, with the stories that contain them.
std::map<std::string, std::string> AllWordings(const TessaroAdvSystemConfigData& config) {
    std::map<std::string, std::string> all;
    for (const AdvCharacterData& somebody : config.characterDatas) {
        for (const auto& name : somebody.shownName) {
            if (name.language == "en") all.emplace(name.text, "the cast");
        }
    }
    for (const std::string& address : BuiltInContent::Addresses()) {
        if (!address.ends_with(".adv.asset")) continue;
        for (const std::string& line : Split(BuiltInContent::Read(address), "\n")) {
            std::string_view text = Trim(line);
            // A text that occurs in several stories keeps the address of the first, because
            // emplace doesn't overwrite.
            if (text.starts_with("en ")) all.emplace(text.substr(3), address);
        }
    }
    return all;
}

// The parts of a text that a translation has to keep: names to insert, and the speed of the text.
std::multiset<std::string> MarksOf(const std::string& text) {
    // A multiset ignores the order but counts repetitions. A translation may move {UserName} to
    // another place, but not drop or double it.
    std::multiset<std::string> marks;
    for (size_t at = text.find_first_of("{<"); at != std::string::npos; at = text.find_first_of("{<", at + 1)) {
        marks.insert(text.substr(at, text.find_first_of("}>", at) + 1 - at));
    }
    return marks;
}

}  // namespace

// If an English text is changed, its key has to be changed in all languages.
TEST_F(StoryTest, StoriesAreTranslatedAsAWhole) {
    const auto wordings = AllWordings(*story->config);
    // The window is shown for a frame so that its label has its real size before it is measured.
    story->screen->SetActive(true);
    story->messageWindow->Owner().SetActive(true);
    Frames(1);
    OrnTextUI& label = *story->messageWindow->text;
    const Vector2 room = label.Rectangle().Size();
    for (const std::string& language : List<std::string>(StringTables::Locales())) {
        std::string path = "content/texts/" + language + "/Stories.json";
        // A language without this file is passed over and not reported.
        if (!Files::Exists(path)) continue;
        const auto translations = ReadJsonFile<Texts>(path);
        StringTables::SelectLocale(language);
        for (const auto& [english, address] : wordings) {
            const std::string* text = translations.Find(english);
            if (!text) {
                ADD_FAILURE() << language << " lacks \"" << english << "\" of " << address;
                continue;
            }
            EXPECT_EQ(MarksOf(*text), MarksOf(english)) << language << ": " << *text;
            // Only the English text is given, so what is measured is the translation found for the
            // selected language.
            story->messageWindow->SetMessage(InPlayersLanguage({{"en", english}}));
            EXPECT_LE(label.GetTextLayout().size.y, room.y) << language << ", too long: " << *text;
        }
        for (const auto& [english, text] : translations) {
            EXPECT_TRUE(wordings.contains(english)) << language << ": no story says \"" << english << "\"";
        }
    }
    // The language is selected for the whole program, so it must not stay changed for the tests
    // that follow.
    StringTables::SelectLocale("ja");
}

}  // namespace engine_core::adv
