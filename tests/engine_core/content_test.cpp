#include <filesystem>

#include "platform/assets/assets.h"
#include "platform/assets/template_text.h"
#include "platform/device/files.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core {
namespace {

namespace fs = std::filesystem;

// A slip in a screen's file shows here, not when somebody opens that screen.
class ContentTest : public GameScreenTest {};

TEST_F(ContentTest, EveryTemplateCanBeBuilt) {
    const fs::path root = "content/assets";
    int32_t count = 0;
    for (const fs::directory_entry& file : fs::recursive_directory_iterator(root)) {
        std::string kind = file.path().extension();
        if (kind != ".prefab" && kind != ".scene" && kind != ".asset") continue;
        ++count;
        std::string address = fs::relative(file.path(), root);
        try {
            if (kind == ".scene") {
                // Its needs are templates, which are built by themselves.
                TemplateText(Files::ReadText(file.path()), address);
            } else {
                auto load = Assets::Load<Object>(address);
                Until([&] { return load.IsDone(); });
                if (load.Failure()) std::rethrow_exception(load.Failure());
            }
        } catch (const std::exception& error) {
            ADD_FAILURE() << error.what();
        }
    }
    EXPECT_GT(count, 20);
}

}  // namespace
}  // namespace engine_core
