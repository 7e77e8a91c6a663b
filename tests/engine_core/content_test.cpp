#include "platform/assets/assets.h"
#include "platform/assets/built_in_content.h"
#include "platform/assets/template_text.h"
#include "platform/objects/component_class.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core {
namespace {

// A slip in a screen's file shows here, not when somebody opens that screen.
class ContentTest : public GameScreenTest {
protected:
    static List<std::string> Addresses(std::initializer_list<const char*> endings) {
        List<std::string> addresses = BuiltInContent::Addresses();
        addresses.RemoveAll([&](const std::string& address) {
            return std::ranges::none_of(endings, [&](const char* ending) { return address.ends_with(ending); });
        });
        return addresses;
    }
    static void CheckTexts(const Ref<SceneObject>& screen, const std::string& address) {
        if (!screen) return;
        for (const Ref<Label>& label : screen->GetAllInChildren<Label>(true)) {
            if (label->IsBound()) EXPECT_FALSE(label->Text().starts_with("No translation")) << address << label->Text();
        }
    }
    // What may be missing is a `Maybe`.
    static void CheckLinks(const Ref<SceneObject>& screen, const std::string& address) {
        if (!screen) return;
        screen->Visit(true, [&](const SceneObject& object) {
            for (const Ref<Component>& component : object.Components()) {
                ComponentClass::VisitFields(*component, [&](const ComponentClass::Field& field) {
                    VisitFieldTypes(*field.type, field.address, [&](const FieldType& type, void* value) {
                        EXPECT_TRUE(type.MayBeMissing() || type.Target(value))
                            << address << ": " << object.Name() << ": " << ComponentClass::NameOf(*component) << "."
                            << field.name;
                    });
                });
            }
            return true;
        });
    }
};

TEST_F(ContentTest, EveryTemplateCanBeBuilt) {
    List<std::string> addresses = Addresses({".prefab", ".asset", ".scene"});
    // What a server once answered is read line by line.
    addresses.RemoveAll([](const std::string& address) { return address.ends_with(".replies.asset"); });
    for (const std::string& address : addresses) {
        // What a server has said, as text.
        if (address.ends_with(".replies.asset")) continue;
        try {
            if (address.ends_with(".scene")) {
                // Its needs are templates, which are built by themselves.
                TemplateText(BuiltInContent::Read(address), address);
            } else {
                auto load = Assets::Load<Object>(address);
                Until([&] { return load.IsDone(); });
                if (load.Failure()) std::rethrow_exception(load.Failure());
                auto screen = As<SceneObject>(load.Result());
                CheckTexts(screen, address);
                CheckLinks(screen, address);
            }
        } catch (const std::exception& error) {
            ADD_FAILURE() << error.what();
        }
    }
    EXPECT_GT(addresses.Count(), 20);
}

// What no file lays out can be shown all the same, with all it asks for in its place. A class that needs more than its
// members say needs a file.
TEST_F(ContentTest, EveryClassWithoutAFileHasAScreen) {
    std::string layouts;
    for (const std::string& address : Addresses({".prefab", ".scene"})) layouts += BuiltInContent::Read(address) + "\n";
    std::string name;
    // What fails in a callback is only logged.
    int listener = Log::AddListener([&](const LogLine& line) {
        if (line.kind == LogKind::Exception) ADD_FAILURE() << name << ": " << line.text;
    });
    int32_t count = 0;
    for (const std::string& each : ComponentClass::Names()) {
        name = each;
        bool isScreen = false;
        for (const char* kind : {"Item", "ItemUI", "Modal", "Page", "Sheet", "Toast"}) isScreen |= name.ends_with(kind);
        if (!isScreen || layouts.find("+ " + name) != std::string::npos) continue;
        ++count;
        try {
            Ref<SceneObject> screen = BuiltInContent::MakeDefaultTemplate(name);
            CheckLinks(screen, "default screen");
            DestroyNow(Copy(screen.get()).get());
        } catch (const std::exception& error) {
            ADD_FAILURE() << name << ": " << error.what();
        }
    }
    Log::RemoveListener(listener);
    EXPECT_GT(count, 10);
}

}  // namespace
}  // namespace engine_core
