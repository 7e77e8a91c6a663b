/*
 * Answers a tool's questions about the scene. A tool first finds objects and gets numbers for
 * them; later questions carry such a number, which is looked up in one table shared by the
 * handlers of a link. If an object or component is missing, the handler warns in the log and
 * answers with a default instead of raising an error. The table doesn't keep objects alive, but
 * counts how often each number was handed out, so finding adds to a count and releasing takes from
 * it.
 */
#include "tools/qa_agent/queries.h"

#include <unicode/uregex.h>

#include "platform/data/json.h"
#include "platform/data/text.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/render/screen.h"
#include "platform/ui/image.h"
#include "platform/ui/input_field.h"
#include "platform/ui/label.h"
#include "platform/ui/pointers.h"
#include "platform/ui/toggle.h"
#include "platform/ui/touch_targets.h"
#include "tools/qa_agent/scene_names.h"

namespace tools::qa_agent {
namespace {

// Tests names: either the whole name is compared, or a part of it with a pattern.
class NameMatcher {
public:
    explicit NameMatcher(const FindGameObjectRequest& request) : name(request.Name) {
        if (!request.IsRegex) return;
        UErrorCode status = U_ZERO_ERROR;
        std::u16string units = ToUtf16(name);
        pattern.reset(uregex_open(units.data(), static_cast<int32_t>(units.size()), 0, nullptr, &status));
        // There are limits, since some patterns would never end.
        uregex_setTimeLimit(pattern.get(), 100, &status);
        uregex_setStackLimit(pattern.get(), 1'000'000, &status);
        // The ICU calls above do nothing once status holds a failure, so one check covers them
        // all. A broken pattern raises an error here, before any object is tested.
        Check(status);
    }

    bool Fits(const SceneObject& object) const {
        if (!pattern) return object.Name() == name;
        UErrorCode status = U_ZERO_ERROR;
        std::u16string units = ToUtf16(object.Name());
        // ICU keeps a pointer to this text instead of a copy, so units has to live until the find
        // is done.
        uregex_setText(pattern.get(), units.data(), static_cast<int32_t>(units.size()), &status);
        // The pattern may fit at any place in the name: "utt" fits "Button". To test the whole
        // name, it needs ^ and $.
        bool isFound = uregex_find(pattern.get(), 0, &status);
        // A search that hits one of the limits ends as an error, not as a name that doesn't fit.
        Check(status);
        return isFound;
    }

private:
    struct Closer {
        void operator()(URegularExpression* expression) const { uregex_close(expression); }
    };
    void Check(UErrorCode status) const {
        if (U_FAILURE(status)) throw ArgumentError("name", std::string("no pattern: ") + u_errorName(status));
    }

    std::string name;
    std::unique_ptr<URegularExpression, Closer> pattern;
};

// Finds objects below another one. An object's children come before its siblings.
List<Ref<SceneObject>> FindBelow(const SceneObject& start, const FindGameObjectRequest& request, bool isFirstEnough) {
    NameMatcher matcher(request);
    List<Ref<SceneObject>> found = List<Ref<SceneObject>>::Empty();
    // Returns false to end the whole search, not just this branch. Each object is tested before
    // its children; the start itself isn't tested. If the start holds B and D, B holds C, and all
    // fit, the result is B, C, D.
    std::function<bool(const SceneObject&)> search = [&](const SceneObject& above) {
        for (const Ref<SceneObject>& child : above.Children()) {
            if (!child) continue;
            if (matcher.Fits(*child)) {
                found.Add(child);
                if (isFirstEnough) return false;
            }
            // An object that fits is searched as well. A false from a deeper level is passed on
            // here, which ends the loops above it.
            if (!request.IsChildrenOnly && !search(*child)) return false;
        }
        return true;
    };
    search(start);
    return found;
}

Vector2 ToShares(Vector2 pixels) {
    return {pixels.x / Screen::Size().x, pixels.y / Screen::Size().y};
}

class Queries : public Object {
public:
    Ref<SceneObject> Get(int32_t number) const {
        Ref<SceneObject> object = table.Get<SceneObject>(number);
        if (!object) WarnLog("GameObject not found. Instance ID: " + std::to_string(number));
        return object;
    }
    // A request with a start searches below it and can use a pattern. One without a start goes by
    // the name alone, and the flags for patterns and children are ignored. The list is empty if
    // nothing was found or the start is gone.
    List<int32_t> Find(const FindGameObjectRequest& request, bool isFirstEnough) {
        List<Ref<SceneObject>> found = List<Ref<SceneObject>>::Empty();
        if (request.GameObjectInstanceId != 0) {
            if (auto start = Get(request.GameObjectInstanceId)) found = FindBelow(*start, request, isFirstEnough);
        } else if (!isFirstEnough) {
            found = Pointers::FindAll(request.Name);
        } else if (auto object = FindObject(request.Name)) {
            found.Add(object);
        }
        List<int32_t> numbers = List<int32_t>::Empty();
        for (const Ref<SceneObject>& object : found) numbers.Add(table.Register(object));
        return numbers;
    }
    std::string TextOf(int32_t number, const SceneObject& object) const {
        // An object without a label gives "", while a missing object gives no value, so the tool
        // can tell the two apart.
        if (auto label = object.Get<Label>()) return label->Text();
        WarnLog("Text component not found. Instance ID: " + std::to_string(number));
        return "";
    }
    std::string ImageOf(int32_t number, const SceneObject& object) const {
        if (auto image = object.Get<Image>()) return image->GetSprite() ? image->GetSprite()->name : "";
        // Textures have no names.
        if (!object.Get<RawImage>()) WarnLog("Image component not found. Instance ID: " + std::to_string(number));
        return "";
    }
    int32_t FindComponent(const GetComponentRequest& request) {
        Ref<SceneObject> object = Get(request.GameObjectInstanceId);
        if (!object) return 0;
        for (const Ref<Component>& component : object->Components()) {
            if (component && ComponentClass::NameOf(*component) == request.ComponentClass) {
                return table.Register(component);
            }
        }
        // 0 is free to mean none, as Register counts from 1.
        return 0;
    }
    // The form of the answer depends on the field's kind: text as it stands, without quotes; a
    // reference to a component as the path of its owner; other values as JSON. "" stands for a
    // missing component or field, but also for an empty text.
    std::string ValueOf(const GetComponentValueRequest& request) const {
        Ref<Component> component = GetComponent(request.ComponentInstanceId);
        if (!component) return "";
        auto field = ComponentClass::FindField(*component, request.PropertyName);
        if (!field) {
            WarnLog("Property '" + request.PropertyName + "' not found on component " +
                    ComponentClass::NameOf(*component) + ".");
            return "";
        }
        // Passwords are never sent.
        auto content = ComponentClass::FindField(*component, "content");
        // The order of the tests matters: the address may be read as InputField::Content only in
        // an InputField, and content may be null.
        bool isSecret = As<InputField>(component) && content &&
                        *static_cast<InputField::Content*>(content->address) == InputField::Content::Password;
        // This covers each text field of such an input, not just the one named content or text. It
        // must stay before the next line, which would return the value.
        if (isSecret && field->type->kind == Kind::Text) return "";
        if (field->type->kind == Kind::Text) return *static_cast<std::string*>(field->address);
        // Custom types that have no JSON form must be caught before WriteJson. A reference that is
        // null, or whose target has no owner, gives "".
        if (field->type->kind == Kind::Custom && !field->type->custom->HasJson()) {
            auto* reference = dynamic_cast<const FieldType*>(field->type->custom);
            auto* target = reference ? dynamic_cast<Component*>(reference->Target(field->address)) : nullptr;
            return target && target->OwnerOrNone() ? PathOf(target->Owner()) : "";
        }
        std::string text;
        platform::detail::WriteJson(*field->type, field->address, text);
        return text;
    }
    Ref<Component> GetComponent(int32_t number) const {
        Ref<Component> component = table.Get<Component>(number);
        if (!component) WarnLog("Component not found. Instance ID: " + std::to_string(number));
        return component;
    }

    ObjectTable table;
};

}  // namespace

int32_t ObjectTable::Register(const Ref<Object>& object) {
    if (!object) throw ArgumentError("obj", "Object has been destroyed");
    // An object keeps its number while it is registered. If it is found twice, the second call
    // returns the same number and raises its count to 2, so it takes two releases to remove the
    // entry.
    for (auto& [number, entry] : entries) {
        // The entry of an object that is gone holds null and can't equal the given one, which was
        // checked above. It stays in the table until it is released.
        if (entry.object.get() != object.get()) continue;
        ++entry.count;
        return number;
    }
    // The counter is raised before use, so the first number is 1. It isn't turned back by a
    // release, so a number that was given back doesn't come to mean another object.
    entries[++last] = {object, 1};
    return last;
}

void ObjectTable::Release(int32_t number) {
    auto found = entries.find(number);
    if (found == entries.end()) {
        return WarnLog("Object with instance ID " + std::to_string(number) + " is not registered.");
    }
    if (--found->second.count == 0) entries.erase(found);
}

GetInteractableGameObjectsResponse FindInteractableObjects() {
    GetInteractableGameObjectsResponse response = {.Frame = static_cast<int32_t>(Clock::FrameCount()),
                                                   .ScreenSize = Screen::Size(),
                                                   .GameObjects = List<InteractableGameObject>::Empty()};
    for (const TouchTarget& target : FindTouchTargets()) {
        if (!target.object->Get<RectTransform>() || !Pointers::Reaches(*target.object)) continue;
        InteractableGameObject object = {
            .Path = target.path, .ClassNames = List<std::string>::Empty(), .Rect = ScreenRectOf(*target.object)};
        for (const Ref<Component>& component : target.object->Components()) {
            if (component) object.ClassNames.Add(ComponentClass::NameOf(*component));
        }
        response.GameObjects.Add(std::move(object));
    }
    return response;
}

void RegisterQueries(RpcLink& link) {
    // This lives as long as the link, and so do all objects' numbers.
    auto queries = New<Queries>();
    // Registers a question about an object, with the answer for a missing one.
    auto ask = [&]<class Result>(Rpc name, Result otherwise, auto answer) {
        // The handler holds a Ref to queries, which keeps the table alive after this function has
        // returned. It copies the default and the answer for the same reason.
        link.Register<Result, int32_t>(name, [queries, otherwise, answer](const int32_t& number) -> Result {
            Ref<SceneObject> object = queries->Get(number);
            return object ? Result(answer(*queries, number, *object)) : otherwise;
        });
    };
    using Text = Optional<std::string>;

    link.Register<GetInteractableGameObjectsResponse, Void>(Rpc::GetInteractableGameObjects,
                                                            [](const Void&) { return FindInteractableObjects(); });
    link.Register<int32_t, FindGameObjectRequest>(Rpc::FindGameObject, [queries](const FindGameObjectRequest& request) {
        List<int32_t> found = queries->Find(request, true);
        return found.IsEmpty() ? 0 : found.First();
    });
    link.Register<List<int32_t>, FindGameObjectRequest>(
        Rpc::FindGameObjects,
        [queries](const FindGameObjectRequest& request) { return queries->Find(request, false); });
    ask(Rpc::GetGameObjectPath, Text(), [](Queries&, int32_t, const SceneObject& object) { return PathOf(object); });
    ask(Rpc::GetGameObjectActive, false,
        [](Queries&, int32_t, const SceneObject& object) { return object.IsActiveInHierarchy(); });
    ask(Rpc::GetGameObjectText, Text(),
        [](Queries& all, int32_t number, const SceneObject& object) { return all.TextOf(number, object); });
    ask(Rpc::GetGameObjectImageName, Text(),
        [](Queries& all, int32_t number, const SceneObject& object) { return all.ImageOf(number, object); });
    ask(Rpc::GetGameObjectCheckboxValue, false, [](Queries&, int32_t number, const SceneObject& object) {
        auto toggle = object.Get<Toggle>();
        if (!toggle) WarnLog("Checkbox component not found. Instance ID: " + std::to_string(number));
        return toggle && toggle->IsOn();
    });
    // This is the middle, not a corner: a rectangle from 480 to 1440 on a width of 1920 gives 0.5.
    ask(Rpc::GetGameObjectScreenPosition, Vector2(),
        [](Queries&, int32_t, const SceneObject& object) { return ToShares(ScreenRectOf(object).Center()); });
    ask(Rpc::GetGameObjectScreenRect, Rect(), [](Queries&, int32_t, const SceneObject& object) {
        Rect pixels = ScreenRectOf(object);
        // Place and size are divided separately: (480, 270, 960, 540) on a screen of 1920 x 1080
        // becomes (0.25, 0.25, 0.5, 0.5).
        Vector2 low = ToShares({pixels.x, pixels.y}), size = ToShares({pixels.width, pixels.height});
        return Rect(low.x, low.y, size.x, size.y);
    });
    link.Register<void, int32_t>(Rpc::ReleaseObjectReference,
                                 [queries](const int32_t& number) { queries->table.Release(number); });
    link.Register<int32_t, GetComponentRequest>(
        Rpc::GetComponent, [queries](const GetComponentRequest& request) { return queries->FindComponent(request); });
    link.Register<bool, int32_t>(Rpc::IsEnabledComponent, [queries](const int32_t& number) {
        Ref<Component> component = queries->GetComponent(number);
        return component && component->IsEnabled();
    });
    link.Register<std::string, GetComponentValueRequest>(
        Rpc::GetComponentValue,
        [queries](const GetComponentValueRequest& request) { return queries->ValueOf(request); });
    link.Register<Optional<Bytes>, Void>(Rpc::ScreenshotRequest, [](const Void&) -> Optional<Bytes> {
        Window* window = Screen::GetWindow();
        if (!window) return {};
        // Drawn anew before the picture is taken, so that it shows the present state and not that
        // of the last frame.
        Screen::Draw();
        std::string png = window->Picture().ToPng();
        return Bytes(png.begin(), png.end());
    });
}

}  // namespace tools::qa_agent
