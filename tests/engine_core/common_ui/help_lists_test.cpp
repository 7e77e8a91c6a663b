/*
 * Checks that help lists can be read from stored files when the server can't be reached, and that
 * each help button leads to a category that exists. The first test writes its own files and asks
 * for lists at an address where nobody answers. The second one reads the game's layouts, texts and
 * help lists directly and compares their names.
 */
#include "engine_core/common_ui/help/help_lists.h"

#include "engine_core/utilities/language_utility.h"
#include "platform/data/json.h"
#include "platform/data/ordered_map.h"
#include "platform/device/files.h"
#include "platform/device/json_files.h"
#include "tests/engine_core/game_screen_test.h"
#include "tests/support/own_folders.h"

namespace engine_core::common_ui {
namespace {

using utilities::LanguageUtility;

class HelpListsTest : public GameScreenTest {
protected:
    OwnFolders folders;
};

TEST_F(HelpListsTest, OpenWithoutANetworkOnceTheyWereThere) {
    // Nothing is expected to listen at this port of the own machine, so requests fail and only
    // stored files can help.
    const std::string nobody = "http://127.0.0.1:1/json/help/";
    EXPECT_TRUE(Run(GetHelpListAsync(nobody + "help_list.en.json", {})).IsEmpty());
    // An earlier run has left two files, and one of them is incomplete.
    Files::Write(Files::Join(Files::PersistentFolder(), "Help/help_list.en.json"),
                 R"([{"sort": "1", "categoryName": "Club", "title": "Who?", "body": "You."}])");
    // This text breaks off inside a string, so it can't be parsed. The result has to be an empty
    // list and not an error.
    Files::Write(Files::Join(Files::PersistentFolder(), "Help/help_list.de.json"), R"([{"sort": "1", "cate)");
    EXPECT_EQ(Run(GetHelpListAsync(nobody + "help_list.en.json", {})).Count(), 1);
    EXPECT_TRUE(Run(GetHelpListAsync(nobody + "help_list.de.json", {})).IsEmpty());
}

// In each language, the server's list and the game's own texts use the same names for categories.
TEST(HelpButtons, EachFindsItsCategory) {
    using Names = OrderedMap<std::string, std::string>;
    const std::string button = "HelpButton  category=";
    std::set<std::string> categories;
    for (const std::string& file : Files::FileNames("content/assets")) {
        std::string layout = Files::ReadText("content/assets/" + file);
        size_t place = layout.find(button);
        if (place == std::string::npos) continue;
        place += button.size();
        // The name ends at the next space or line break. If the file ends first, the length
        // becomes huge and substr takes the rest. Only the first button of each file is found.
        categories.insert(layout.substr(place, layout.find_first_of(" \n", place) - place));
    }
    // Without this check, a change in the layout format would leave the set empty, and the loop
    // below would pass without comparing anything.
    EXPECT_GT(categories.size(), 5u);
    for (const auto& [name, number] : NamesOf(localizations::SupportedLanguage()).All()) {
        auto language = static_cast<localizations::SupportedLanguage>(number);
        std::string texts = "content/texts/" + LanguageUtility::GetLanguageCode(language) + "/HelpCategoryTexts.json";
        // Languages without a file of category texts are skipped.
        if (!Files::Exists(texts)) continue;
        Names names = ReadJsonFile<Names>(texts);
        std::string path = "sandbox/world/help/help_list." + LanguageUtility::GetLanguageCodeForAPI(language) + ".json";
        List<HelpData> entries = ReadJsonFile<List<HelpData>>(path);
        for (const std::string& category : categories) {
            // The button's category is a key. The game's own texts translate it, and the list must
            // have an entry with exactly that name.
            EXPECT_TRUE(entries.Any(&HelpData::categoryName, names.ValueOr(category, ""))) << name << " " << category;
        }
    }
}

}  // namespace
}  // namespace engine_core::common_ui
