#include "platform/assets/template_text.h"

#include <fmt/format.h>

#include <charconv>

#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/objects/lifecycle.h"
#include "platform/objects/transform.h"

namespace platform {

// Keeps the templates whose components an object refers to, because a component doesn't keep its object alive.
class UsedTemplates : public Component {
public:
    List<Ref<SceneObject>> templates;
};
COMPONENT(UsedTemplates, templates)

struct TemplateText::Value {
    enum class Form { Word, Text, Tuple, Map, List };
    Form form = Form::Word;
    int line = 0;
    std::string text;
    std::vector<Value> items;
    std::vector<std::string> names;  // of a map
};

struct TemplateText::Node {
    struct Setting {
        std::string name;
        Value value;
    };
    struct ComponentNode {
        std::string className;
        int line = 0;
        std::vector<Setting> fields;
    };
    std::string name;
    int line = 0;
    std::string use;
    bool inactive = false;
    std::string placement;  // stretch, top, ...
    std::vector<float> measures;
    std::vector<Setting> fields;  // of the transform and the object
    std::vector<ComponentNode> components;
    std::vector<std::unique_ptr<Node>> children;
};

namespace {

using Value = TemplateText::Value;
using Node = TemplateText::Node;

// Values with more levels are refused, so that no input exhausts the stack.
constexpr int MaxDepth = 50;
constexpr std::string_view Placements[] = {"stretch", "top", "bottom", "left", "right", "center", "at"};

[[noreturn]] void Fail(const std::string& file, int line, const std::string& what) {
    throw FormatError(fmt::format("{}:{}: {}", file, line, what));
}

// Reads one logical line from left to right.
class LineReader {
public:
    LineReader(std::string_view text, const std::string& file, int line) : text(text), file(file), line(line) {}

    bool AtEnd() {
        while (at < text.size() && (text[at] == ' ' || text[at] == '\n')) line += text[at++] == '\n';
        return at >= text.size();
    }
    char Peek() const { return at < text.size() ? text[at] : '\0'; }
    bool Take(char wanted) {
        AtEnd();
        if (Peek() != wanted) return false;
        ++at;
        return true;
    }
    void Expect(char wanted) {
        if (!Take(wanted)) Fail(fmt::format("'{}' is missing before \"{}\"", wanted, text.substr(at, 20)));
    }
    // Reads up to a blank or one of the stops.
    std::string Word(std::string_view stops) {
        AtEnd();
        size_t end = std::min(text.find_first_of(fmt::format(" \n{}", stops), at), text.size());
        std::string word(text.substr(at, end - at));
        if (word.empty()) Fail(fmt::format("Something is missing before \"{}\"", text.substr(at, 20)));
        at = end;
        return word;
    }
    Value ReadValue(std::string_view stops = "") {
        if (++depth > MaxDepth) Fail("A value is nested too deeply");
        AtEnd();
        Value value;
        value.line = line;
        if (Take('"')) {
            value.form = Value::Form::Text;
            value.text = Quoted();
        } else if (Take('(')) {
            value.form = Value::Form::Tuple;
            ReadItems(value, ')');
        } else if (Take('[')) {
            value.form = Value::Form::List;
            ReadItems(value, ']');
        } else if (Take('{')) {
            value.form = Value::Form::Map;
            while (!Take('}')) {
                value.names.push_back(Word(":"));
                Expect(':');
                value.items.push_back(ReadValue(",}"));
                if (!Take(',') && (AtEnd() || Peek() != '}')) Fail("A comma or '}' is missing");
            }
        } else {
            value.text = Word(stops);
        }
        --depth;
        return value;
    }
    [[noreturn]] void Fail(const std::string& what) const { platform::Fail(file, line, what); }
    int Line() const { return line; }

private:
    void ReadItems(Value& value, char close) {
        std::string stops{',', close};
        while (!Take(close)) {
            value.items.push_back(ReadValue(stops));
            if (!Take(',') && (AtEnd() || Peek() != close)) Fail(fmt::format("A comma or '{}' is missing", close));
        }
    }
    std::string Quoted() {
        std::string result;
        while (at < text.size() && text[at] != '"') {
            if (text[at] == '\\' && at + 1 < text.size()) {
                char escaped = text[++at];
                result += escaped == 'n' ? '\n' : escaped;
            } else {
                result += text[at];
            }
            ++at;
        }
        if (at++ >= text.size()) Fail("The closing quotation mark is missing");
        return result;
    }

    std::string_view text;
    const std::string& file;
    int line;
    int depth = 0;
    size_t at = 0;
};

struct Line {
    int number;
    int indent;
    std::string text;
};

// Splits the text into lines, without comments and empty ones. Continuations are joined to the component's line.
std::vector<Line> SplitLines(std::string_view text, const std::string& file) {
    std::vector<Line> lines;
    int number = 0;
    while (!text.empty()) {
        ++number;
        size_t end = std::min(text.find('\n'), text.size());
        std::string_view line = text.substr(0, end);
        text.remove_prefix(std::min(end + 1, text.size()));

        // A comment begins after a blank, so a color like #1d2b53 isn't one.
        bool quoted = false;
        for (size_t i = 0; i < line.size(); ++i) {
            if (line[i] == '"' && (i == 0 || line[i - 1] != '\\')) quoted = !quoted;
            bool begins = line[i] == '#' && !quoted && (i == 0 || line[i - 1] == ' ') &&
                          (i + 1 == line.size() || line[i + 1] == ' ');
            if (begins) line = line.substr(0, i);
        }
        size_t indent = line.find_first_not_of(' ');
        size_t last = line.find_last_not_of(" \r");
        if (indent == std::string_view::npos) continue;
        if (line[indent] == '\t') Fail(file, number, "Indent with blanks, not tabs");
        std::string content(line.substr(indent, last + 1 - indent));
        bool goesOn = !lines.empty() && lines.back().text[0] == '+' && static_cast<int>(indent) > lines.back().indent;
        if (goesOn) {
            lines.back().text += "\n" + content;
        } else {
            lines.push_back({number, static_cast<int>(indent), std::move(content)});
        }
    }
    return lines;
}

void ReadSettings(LineReader& reader, std::vector<Node::Setting>& settings) {
    while (!reader.AtEnd()) {
        std::string name = reader.Word("=");
        reader.Expect('=');
        settings.push_back({std::move(name), reader.ReadValue()});
    }
}

std::unique_ptr<Node> ReadObject(const Line& line, const std::string& file) {
    auto node = std::make_unique<Node>();
    node->line = line.number;
    size_t colon = line.text.find(':');
    if (colon == std::string::npos) Fail(file, line.number, "An object's line needs a colon after its name");
    node->name = line.text.substr(0, colon);
    LineReader reader(std::string_view(line.text).substr(colon + 1), file, line.number);
    while (!reader.AtEnd()) {
        std::string word = reader.Word("=");
        if (reader.Take('=')) {
            Value value = reader.ReadValue();
            if (word == "use") {
                node->use = value.text;
            } else {
                node->fields.push_back({std::move(word), std::move(value)});
            }
            continue;
        }
        float number = 0;
        auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
        if (error == std::errc() && end == word.data() + word.size()) {
            node->measures.push_back(number);
        } else if (std::ranges::find(Placements, word) != std::end(Placements)) {
            node->placement = word;
        } else if (word == "inactive") {
            node->inactive = true;
        } else {
            reader.Fail(fmt::format("An object can't be \"{}\"", word));
        }
    }
    return node;
}

std::unique_ptr<Node> ReadTree(std::string_view text, const std::string& file) {
    std::vector<Line> lines = SplitLines(text, file);
    if (lines.empty()) Fail(file, 1, "The template is empty");
    std::unique_ptr<Node> root;
    std::vector<std::pair<int, Node*>> open;  // the objects around the current line, with their indents
    for (const Line& line : lines) {
        while (!open.empty() && open.back().first >= line.indent) open.pop_back();
        if (open.empty() && root) Fail(file, line.number, "A template has one object at its top");
        if (line.text[0] == '+') {
            if (open.empty()) Fail(file, line.number, "A component needs an object above it");
            LineReader reader(std::string_view(line.text).substr(1), file, line.number);
            Node::ComponentNode component;
            component.line = line.number;
            component.className = reader.Word("");
            ReadSettings(reader, component.fields);
            open.back().second->components.push_back(std::move(component));
            continue;
        }
        std::unique_ptr<Node> node = ReadObject(line, file);
        Node* added = node.get();
        if (open.empty()) {
            root = std::move(node);
        } else {
            open.back().second->children.push_back(std::move(node));
        }
        open.emplace_back(line.indent, added);
    }
    return root;
}

class Builder {
public:
    Builder(const std::string& file, const TemplateText::Sources& sources) : file(file), sources(sources) {}

    Ref<SceneObject> Build(const Node& root) {
        Ref<SceneObject> top =
            root.use.empty() ? SceneObject::CreateTemplate(root.name, root.placement != "at") : CopyUsed(root, nullptr);
        Fill(root, *top);
        for (const Reference& reference : references) Resolve(*top, reference);
        Lifecycle::Validate(*top);
        return top;
    }

private:
    struct Reference {
        SceneObject* owner;
        const FieldType* type;
        void* field;
        std::string path;
        std::string name;
        int line;
    };

    Ref<SceneObject> CopyUsed(const Node& node, SceneObject* parent) {
        Ref<SceneObject> used = sources.findTemplate ? sources.findTemplate(node.use) : nullptr;
        if (!used) Fail(file, node.line, fmt::format("There is no template {}", node.use));
        Ref<SceneObject> copy = parent ? Copy(used.get(), parent) : CopyAsTemplate(used.get());
        copy->SetName(node.name);
        return copy;
    }

    static Ref<SceneObject> Create(const Node& node, SceneObject& parent) {
        if (node.placement.empty()) return SceneObject::Create(node.name, &parent);
        if (node.placement != "at") return SceneObject::CreateRectangle(node.name, &parent);
        Ref<SceneObject> object = SceneObject::CreateTemplate(node.name, false);
        object->SetLayer(parent.Layer());
        object->SetParent(&parent, false);
        return object;
    }

    void Fill(const Node& node, SceneObject& object) {
        if (node.inactive) object.SetActive(false);
        Place(node, object);
        Component& transform = object.GetTransform();
        for (const Node::Setting& setting : node.fields) {
            if (setting.name == "layer") {
                object.SetLayer(static_cast<int32_t>(Number(setting.value)));
            } else {
                Set(transform, "An object", setting);
            }
        }
        for (const Node::ComponentNode& component : node.components) {
            Ref<Component> made = FindOrAdd(object, component);
            written = &object;
            for (const Node::Setting& setting : component.fields) Set(*made, component.className, setting);
        }
        for (const auto& child : node.children) {
            Ref<SceneObject> existing = object.Find(child->name);
            if (!existing) existing = child->use.empty() ? Create(*child, object) : CopyUsed(*child, &object);
            Fill(*child, *existing);
        }
    }

    // Finds the component that a line names. If the object comes from another template, its components can be named
    // again to change them, and a derived class replaces its base.
    Ref<Component> FindOrAdd(SceneObject& object, const Node::ComponentNode& node) {
        List<Ref<Component>> used = object.Components();
        used.RemoveAll([&](const Ref<Component>& component) { return !component || added.contains(component.get()); });
        for (const Ref<Component>& component : used) {
            if (ComponentClass::NameOf(*component) == node.className) return component;
        }
        try {
            Ref<Component> component = object.Add(node.className);
            added.insert(component.get());
            for (const Ref<Component>& base : used) {
                if (ComponentClass::IsDerived(*component, *base)) TakePlaceOf(*base, *component);
            }
            return component;
        } catch (const KeyNotFoundError& error) {
            Fail(file, node.line, error.Text());
        }
    }

    void Place(const Node& node, SceneObject& object) {
        if (node.placement.empty()) return;
        auto measure = [&](size_t index, float otherwise = 0) {
            return index < node.measures.size() ? node.measures[index] : otherwise;
        };
        if (node.placement == "at") {
            return object.GetTransform().SetLocalPosition({measure(0), measure(1), measure(2)});
        }
        auto& rectangle = dynamic_cast<RectTransform&>(object.GetTransform());
        if (node.placement == "stretch") {
            rectangle.Stretch(measure(0), measure(1), measure(2), measure(3));
        } else if (node.placement == "center") {
            rectangle.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
            rectangle.SetSizeDelta({measure(0, 100), measure(1, 100)});
            rectangle.SetAnchoredPosition({measure(2), measure(3)});
        } else {
            // A strip along one side. The numbers are its thickness, the distance from that side, and the margins at
            // both ends.
            bool lies = node.placement == "top" || node.placement == "bottom";
            float side = node.placement == "top" || node.placement == "right" ? 1.0f : 0.0f;
            float thickness = measure(0, 100), distance = side == 1 ? -measure(1) : measure(1);
            float ends = measure(2);
            rectangle.SetPivot(lies ? Vector2{0.5f, side} : Vector2{side, 0.5f});
            rectangle.SetAnchors(lies ? Vector2{0, side} : Vector2{side, 0},
                                 lies ? Vector2{1, side} : Vector2{side, 1});
            rectangle.SetSizeDelta(lies ? Vector2{-2 * ends, thickness} : Vector2{thickness, -2 * ends});
            rectangle.SetAnchoredPosition(lies ? Vector2{0, distance} : Vector2{distance, 0});
        }
    }

    void Set(Component& component, const std::string& owner, const Node::Setting& setting) {
        auto field = ComponentClass::FindField(component, setting.name);
        if (!field) Fail(file, setting.value.line, fmt::format("{} has no field {}", owner, setting.name));
        name = setting.name;
        Write(*field->type, field->address, setting.value);
    }

    void Write(const TypeInfo& type, void* field, const Value& value) {
        switch (type.kind) {
            case Kind::Bool:
                if (value.text != "true" && value.text != "false") Wrong(value, "true or false");
                *static_cast<bool*>(field) = value.text == "true";
                break;
            case Kind::Integer: {
                const int64_t* named = type.enumeration ? type.enumeration().ValueOf(value.text) : nullptr;
                int64_t number = named ? *named : Integer(value, type.enumeration != nullptr);
                if (!Fits(number, type)) Wrong(value, "a number that fits");
                std::memcpy(field, &number, type.size);
                break;
            }
            case Kind::Float:
                if (type.size == sizeof(double)) {
                    *static_cast<double*>(field) = Number(value);
                } else {
                    *static_cast<float*>(field) = static_cast<float>(Number(value));
                }
                break;
            case Kind::Text:
                if (value.form > Value::Form::Text) Wrong(value, "a text");
                *static_cast<std::string*>(field) = value.text;
                break;
            case Kind::Record: WriteRecord(type.record(), field, value); break;
            case Kind::List: {
                if (value.form != Value::Form::List) Wrong(value, "a [list]");
                auto* items = static_cast<char*>(type.list->resize(field, value.items.size()));
                for (size_t i = 0; i < value.items.size(); ++i) {
                    Write(*type.element, items + i * type.element->size, value.items[i]);
                }
                break;
            }
            case Kind::Optional: Write(*type.element, type.optional->emplace(field), value); break;
            case Kind::Map: Wrong(value, "set by code");
            case Kind::Custom: {
                auto* fieldType = dynamic_cast<const FieldType*>(type.custom);
                if (!fieldType) Wrong(value, "set by code");
                references.push_back({written, fieldType, field, value.text, name, value.line});
                break;
            }
        }
    }

    void WriteRecord(const RecordInfo& record, void* field, const Value& value) {
        if (record.Name() == "Color" && value.text.starts_with('#')) {
            Optional<Color> color = Color::Parse(value.text);
            if (!color) Wrong(value, "a colour like #1d2b53");
            *static_cast<Color*>(field) = *color;
            return;
        }
        if (value.form != Value::Form::Map && value.form != Value::Form::Tuple) {
            Wrong(value, fmt::format("(members) of a {}", record.Name()));
        }
        for (size_t i = 0; i < value.items.size(); ++i) {
            const FieldInfo* member = nullptr;
            if (value.form == Value::Form::Map) {
                member = record.Find(value.names[i], i);
            } else if (i < record.Fields().size()) {
                member = &record.Fields()[i];
            }
            if (!member) {
                Wrong(value, fmt::format("of a {}: it has no member {}", record.Name(),
                                         value.names.empty() ? std::to_string(i + 1) : value.names[i]));
            }
            Write(*member->type, static_cast<char*>(field) + member->offset, value.items[i]);
        }
    }

    void Resolve(SceneObject& top, const Reference& reference) {
        auto fits = [&](Object* target) { return target && reference.type->SetTarget(reference.field, target); };
        // The reference may need the object itself or one of its components.
        auto fitsIn = [&](SceneObject& object) {
            return fits(&object) ||
                   std::ranges::any_of(object.Components(), [&](const auto& c) { return c && fits(c.get()); });
        };
        if (reference.path == "none") return;
        Ref<SceneObject> object = reference.path == "." ? Ref<SceneObject>(&top) : top.Find(reference.path);
        if (object) {
            if (fitsIn(*object)) return;
            Fail(file, reference.line, fmt::format("{} has nothing that fits {}", reference.path, reference.name));
        }
        Ref<Object> asset = sources.findAsset ? sources.findAsset(reference.path) : nullptr;
        Ref<SceneObject> valueAsset = As<SceneObject>(asset);
        if (!(valueAsset ? fitsIn(*valueAsset) : fits(asset.get()))) {
            Fail(file, reference.line,
                 fmt::format("{} finds no {} in the template or among the assets", reference.name, reference.path));
        }
        if (valueAsset) reference.owner->GetOrAdd<UsedTemplates>()->templates.Add(valueAsset);
    }

    static bool Fits(int64_t number, const TypeInfo& type) {
        if (type.size == sizeof(number)) return true;
        int64_t range = int64_t{1} << (8 * type.size);
        return type.isSigned ? number >= -range / 2 && number < range / 2 : number >= 0 && number < range;
    }
    double Number(const Value& value) const {
        double number = 0;
        auto [end, error] = std::from_chars(value.text.data(), value.text.data() + value.text.size(), number);
        if (error != std::errc() || end != value.text.data() + value.text.size()) Wrong(value, "a number");
        return number;
    }
    int64_t Integer(const Value& value, bool orName) const {
        int64_t number = 0;
        auto [end, error] = std::from_chars(value.text.data(), value.text.data() + value.text.size(), number);
        if (error != std::errc() || end != value.text.data() + value.text.size()) {
            Wrong(value, orName ? "one of the names or a whole number" : "a whole number");
        }
        return number;
    }
    [[noreturn]] void Wrong(const Value& value, std::string_view wanted) const {
        Fail(file, value.line, fmt::format("{} must be {}, not \"{}\"", name, wanted, value.text));
    }

    const std::string& file;
    const TemplateText::Sources& sources;
    // The object whose components are being set.
    SceneObject* written = nullptr;
    std::vector<Reference> references;
    std::unordered_set<Component*> added;
    std::string name;  // of the field being set, for errors
};

// Collects everything that looks like an address: with a folder and an ending, or quoted. Some may turn out to be
// objects of the template, but loading too much does no harm.
void CollectNeeds(const Value& value, TemplateText::Needs& needs) {
    for (const Value& item : value.items) CollectNeeds(item, needs);
    if (value.form == Value::Form::Word && value.text.find('.') != std::string::npos && value.text.size() > 1 &&
        !std::isdigit(static_cast<unsigned char>(value.text[0]))) {
        needs.assets.Add(value.text);
    }
}

void CollectNeeds(const Node& node, TemplateText::Needs& needs) {
    if (!node.use.empty() && !needs.templates.Contains(node.use)) needs.templates.Add(node.use);
    for (const auto& component : node.components) {
        if (!ComponentClass::MakerOf(component.className)) continue;
        for (const Node::Setting& setting : component.fields) CollectNeeds(setting.value, needs);
    }
    for (const auto& child : node.children) CollectNeeds(*child, needs);
}

}  // namespace

TemplateText::TemplateText(std::string_view text, std::string file)
    : root(ReadTree(text, file)), file(std::move(file)) {}
TemplateText::~TemplateText() = default;
TemplateText::TemplateText(TemplateText&&) noexcept = default;

TemplateText::Needs TemplateText::GetNeeds() const {
    Needs needs;
    CollectNeeds(*root, needs);
    return needs;
}

Ref<SceneObject> TemplateText::Build(const Sources& sources) const {
    return Builder(file, sources).Build(*root);
}

}  // namespace platform
