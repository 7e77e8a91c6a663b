#include <filesystem>

#include "platform/assets/assets.h"
#include "platform/assets/built_in_content.h"
#include "platform/assets/template_text.h"
#include "platform/device/files.h"
#include "platform/objects/component_class.h"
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

// A class without a file of its own can be shown all the same, with all it asks for in its place.
TEST_F(ContentTest, EveryClassHasADefaultScreen) {
    int32_t count = 0;
    for (const std::string& name : ComponentClass::Names()) {
        bool isScreen = false;
        for (const char* kind : {"Item", "ItemUI", "Modal", "Page", "Sheet", "Toast"}) isScreen |= name.ends_with(kind);
        if (!isScreen) continue;
        ++count;
        try {
            Ref<SceneObject> screen = Copy(BuiltInContent::MakeDefaultTemplate(name).get());
            DestroyNow(screen.get());
        } catch (const std::exception& error) {
            ADD_FAILURE() << name << ": " << error.what();
        }
    }
    EXPECT_GT(count, 10);
}

}  // namespace
}  // namespace engine_core
