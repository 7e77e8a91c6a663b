#include "engine_core/common_ui/help/help_lists.h"

#include "tests/engine_core/game_screen_test.h"
#include "tests/support/own_folders.h"

namespace engine_core::common_ui {
namespace {

class HelpListsTest : public GameScreenTest {
protected:
    OwnFolders folders;
};

TEST_F(HelpListsTest, OpenWithoutANetworkOnceTheyWereThere) {
    const std::string nobody = "http://127.0.0.1:1/json/help/";
    EXPECT_TRUE(Run(GetHelpListAsync(nobody + "help_list.en.json", {})).IsEmpty());
    // As an earlier run has left it, and one that was cut off.
    Files::Write(Files::Join(Files::PersistentFolder(), "Help/help_list.en.json"),
                 R"([{"sort": "1", "categoryName": "Club", "title": "Who?", "body": "You."}])");
    Files::Write(Files::Join(Files::PersistentFolder(), "Help/help_list.de.json"), R"([{"sort": "1", "cate)");
    EXPECT_EQ(Run(GetHelpListAsync(nobody + "help_list.en.json", {})).Count(), 1);
    EXPECT_TRUE(Run(GetHelpListAsync(nobody + "help_list.de.json", {})).IsEmpty());
}

}  // namespace
}  // namespace engine_core::common_ui
