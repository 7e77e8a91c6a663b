#include "platform/device/preferences.h"

#include "platform/device/device.h"
#include "platform/device/disk.h"
#include "platform/device/json_files.h"
#include "platform/loop/frame_loop.h"

namespace platform {
namespace {

struct Store {
    std::string path;
    OrderedMap<std::string, std::string> values;
    bool changed = false;
};

Store& TheStore() {
    static Store store;
    // A paused application may be ended at any time.
    static const Subscription flushed = Device::Paused().Subscribe([](bool isPaused) {
        if (isPaused) Preferences::Flush();
    });
    std::string path = Files::Join(Files::PersistentFolder(), "preferences.json");
    if (store.path != path) store = {path, ReadKeptFile<OrderedMap<std::string, std::string>>(path)};
    return store;
}

// This comes after everything that may still change a preference.
[[maybe_unused]] const int flushedAtTheEnd = FrameLoop::AddQuitHook(1000, Preferences::Flush);

}  // namespace

bool Preferences::Has(const std::string& key) {
    return TheStore().values.Contains(key);
}

std::string Preferences::Get(const std::string& key, std::string fallback) {
    return TheStore().values.ValueOr(key, std::move(fallback));
}

void Preferences::Set(const std::string& key, std::string value) {
    Store& store = TheStore();
    store.values.Set(key, std::move(value));
    store.changed = true;
}

void Preferences::Delete(const std::string& key) {
    Store& store = TheStore();
    store.changed |= store.values.Remove(key);
}

void Preferences::DeleteAll() {
    Store& store = TheStore();
    store.values.Clear();
    store.changed = true;
}

void Preferences::Flush() {
    Store& store = TheStore();
    if (!store.changed) return;
    Disk::Replace(store.path, WriteJson(store.values));
    store.changed = false;
}

}  // namespace platform
