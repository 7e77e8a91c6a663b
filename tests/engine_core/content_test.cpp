#include "platform/assets/assets.h"
#include "platform/assets/built_in_content.h"
#include "platform/assets/template_text.h"
#include "platform/objects/component_class.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core {
namespace {

// Finds mistakes in the files of screens before somebody opens these screens.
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
    // Only members with the type `Maybe` can be missing.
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
    // Recorded replies of a server aren't templates.
    addresses.RemoveAll([](const std::string& address) { return address.ends_with(".replies.asset"); });
    for (const std::string& address : addresses) {
        // These files contain recorded replies.
        if (address.ends_with(".replies.asset")) continue;
        try {
            if (address.ends_with(".scene")) {
                // This only reads the scene. The templates that it needs are checked separately.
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

// A class without a file gets a default screen, in which all its members are set. If a class needs more than its
// members, it needs a file.
TEST_F(ContentTest, EveryClassWithoutAFileHasAScreen) {
    std::string layouts;
    for (const std::string& address : Addresses({".prefab", ".scene"})) layouts += BuiltInContent::Read(address) + "\n";
    std::string name;
    // Failures in callbacks are only logged, so the test has to read the log.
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
