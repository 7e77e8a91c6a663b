#include "platform/device/preferences.h"

#include "platform/device/device.h"
#include "platform/device/files.h"
#include "platform/loop/frame_loop.h"

namespace platform {
namespace {

struct Store {
    std::string path;
    std::map<std::string, std::string> values;
    bool changed = false;
};

// One entry a line, key and value parted by a tab.
std::string Escaped(std::string_view text) {
    std::string escaped;
    for (char c : text) {
        switch (c) {
            case '\\': escaped += "\\\\"; break;
            case '\n': escaped += "\\n"; break;
            case '\t': escaped += "\\t"; break;
            default: escaped += c;
        }
    }
    return escaped;
}

std::string Unescaped(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] != '\\' || i + 1 == text.size()) {
            plain += text[i];
            continue;
        }
        char c = text[++i];
        plain += c == 'n' ? '\n' : c == 't' ? '\t' : c;
    }
    return plain;
}

Store Load(std::string path) {
    Store store{std::move(path), {}};
    if (!Files::Exists(store.path)) return store;
    std::string content = Files::Read(store.path);
    for (std::string_view rest = content; !rest.empty();) {
        std::string_view line = rest.substr(0, rest.find('\n'));
        rest.remove_prefix(std::min(line.size() + 1, rest.size()));
        size_t tab = line.find('\t');
        if (tab != line.npos) store.values[Unescaped(line.substr(0, tab))] = Unescaped(line.substr(tab + 1));
    }
    return store;
}

Store& TheStore() {
    static Store store;
    // A paused application may never come back.
    static const Subscription flushed = Device::Paused().Subscribe([](bool isPaused) {
        if (isPaused) Preferences::Flush();
    });
    std::string path = Files::Join(Files::PersistentFolder(), "preferences");
    if (store.path != path) store = Load(std::move(path));
    return store;
}

// After everything that may still write one.
[[maybe_unused]] const int flushedAtTheEnd = FrameLoop::AddQuitHook(1000, Preferences::Flush);

}  // namespace

bool Preferences::Has(const std::string& key) {
    return TheStore().values.contains(key);
}

std::string Preferences::Get(const std::string& key, std::string fallback) {
    const auto& values = TheStore().values;
    auto found = values.find(key);
    return found == values.end() ? std::move(fallback) : found->second;
}

void Preferences::Set(const std::string& key, std::string value) {
    Store& store = TheStore();
    store.values[key] = std::move(value);
    store.changed = true;
}

void Preferences::Delete(const std::string& key) {
    Store& store = TheStore();
    store.changed |= store.values.erase(key) > 0;
}

void Preferences::DeleteAll() {
    Store& store = TheStore();
    store.values.clear();
    store.changed = true;
}

void Preferences::Flush() {
    Store& store = TheStore();
    if (!store.changed) return;
    std::string content;
    for (const auto& [key, value] : store.values) content += Escaped(key) + '\t' + Escaped(value) + '\n';
    Files::Write(store.path, content);
    store.changed = false;
}

}  // namespace platform
