#include "platform/assets/assets.h"

#include "platform/assets/built_in_content.h"
#include "platform/assets/pack.h"
#include "platform/assets/pack_cache.h"
#include "platform/data/crypto.h"
#include "platform/data/msgpack.h"
#include "platform/data/read_limit.h"
#include "platform/device/disk.h"
#include "platform/device/files.h"
#include "platform/loop/frame_loop.h"
#include "platform/net/http.h"
#include "platform/tasks/thread_pool.h"

namespace platform {
namespace {

struct SetUpEntry {
    std::string id;
    Assets::SetUp setUp;
    std::string data;
};

// Limits how many pictures are made at the same time. The last one that was asked for is made first: when the player
// scrolls quickly through a list, this is the one that he still sees. A picture that nobody waits for any more isn't
// made at all.
class PictureQueue {
public:
    // One of the limited places. It becomes free when this object is destroyed.
    class Place {
    public:
        explicit Place(PictureQueue& queue) : queue(queue) {}
        ~Place() { queue.EndOne(); }
        Place(const Place&) = delete;

    private:
        PictureQueue& queue;
    };

    // Waits for a free place. Ends as canceled if nobody wants the picture any more.
    Task<> WaitForPlace(const std::string& address) {
        CompletionSource<> turn;
        if (running < MostAtOnce) {
            ++running;
            turn.SetResult();
        } else {
            waiting.push_back({address, turn});
        }
        return turn.Wait();
    }
    void Clear() { waiting.clear(); }

private:
    static constexpr int32_t MostAtOnce = 8;

    void EndOne();

    struct Waiting {
        std::string address;
        CompletionSource<> turn;
    };
    std::vector<Waiting> waiting;
    int32_t running = 0;
};

struct State {
    List<Ref<ResourceLocator>> locators;
    std::vector<SetUpEntry> setUps;
    std::unordered_map<std::string, Assets::Loader> loaders;
    std::unordered_map<std::string, Link<Object>> loaded;
    // The graphics device that holds their pictures.
    int32_t device = 0;
    std::unordered_map<std::string, Task<Ref<Object>>> loading;
    // How many operations wait for an address.
    std::unordered_map<std::string, int32_t> wanted;
    PictureQueue pictures;
    std::unordered_map<std::string, Ref<Pack>> packs;
};

State& TheState() {
    static State state;
    return state;
}

void PictureQueue::EndOne() {
    --running;
    while (running < MostAtOnce && !waiting.empty()) {
        Waiting next = std::move(waiting.back());
        waiting.pop_back();
        if (TheState().wanted.contains(next.address)) {
            ++running;
            next.turn.SetResult();
        } else {
            next.turn.SetFailure(std::make_exception_ptr(CancelledError()));
        }
    }
}

[[maybe_unused]] const int endsWithTheApplication = FrameLoop::AddQuitHook(20, [] {
    TheState().pictures.Clear();
    TheState().loading.clear();
    TheState().packs.clear();
    TheState().locators.Clear();
});

bool IsRemote(std::string_view source) {
    return source.starts_with("http:") || source.starts_with("https:");
}

void CollectPacks(const Ref<ResourceLocation>& location, List<Ref<ResourceLocation>>& packs) {
    if (location->kind == ResourceLocation::Kind::Pack && !packs.Contains(location)) packs.Add(location);
    for (const auto& dependency : location->dependencies) CollectPacks(dependency, packs);
}

List<Ref<ResourceLocation>> PacksOf(const List<std::string>& keys) {
    List<Ref<ResourceLocation>> packs = List<Ref<ResourceLocation>>::Empty();
    for (const std::string& key : keys) {
        List<Ref<ResourceLocation>> locations = Assets::Locate(key);
        if (locations.IsEmpty()) throw KeyNotFoundError("No catalog holds " + key);
        for (const auto& location : locations) CollectPacks(location, packs);
    }
    return packs;
}

template <class Run, class... Arguments>
Ref<AssetOperation> Start(Run run, Arguments... arguments) {
    auto operation = New<AssetOperation>();
    // The operation is passed by reference, because it owns this task and a counted reference would be a cycle.
    operation->running = run(*operation, std::move(arguments)...);
    return operation;
}

Task<> Fetch(Ref<AssetOperation> operation, List<Ref<ResourceLocation>> packs) {
    for (const auto& pack : packs) operation->totalBytes += PackCache::MissingBytes(*pack);
    for (const auto& pack : packs) {
        int64_t missing = PackCache::MissingBytes(*pack);
        if (missing == 0) continue;
        int64_t before = operation->finishedBytes;
        co_await PackCache::Fetch(pack, operation);
        operation->finishedBytes = before + missing;
    }
}

Task<std::string> ReadFromPack(Ref<ResourceLocation> location) {
    const Ref<ResourceLocation>& pack = location->dependencies.First();
    std::string path = PackCache::PathOf(*pack);
    auto& packs = TheState().packs;
    auto found = packs.find(path);
    if (found == packs.end()) {
        co_await PackCache::Check(pack);
        found = packs.insert_or_assign(path, New<Pack>(path)).first;
    }
    co_return found->second->Read(location->internalId);
}

// Templates that differ only by a number share one without it, as long as they have none of their own:
// "Result_1001.prefab" is then "Result.prefab". Empty for all others.
std::string WithoutNumber(std::string_view key) {
    constexpr std::string_view ending = ".prefab";
    if (!key.ends_with(ending)) return {};
    std::string_view name = key.substr(0, key.size() - ending.size());
    size_t last = name.find_last_not_of("0123456789");
    bool hasNumber = last != std::string_view::npos && last + 1 < name.size() && name[last] == '_';
    return hasNumber ? std::string(name.substr(0, last)) + std::string(ending) : std::string();
}

// Finds the longest known ending: ".adv.asset" comes before ".asset".
Assets::Loader LoaderFor(const std::string& address) {
    const auto& loaders = TheState().loaders;
    for (size_t dot = address.find('.', address.rfind('/') + 1); dot != std::string::npos;
         dot = address.find('.', dot + 1)) {
        auto found = loaders.find(address.substr(dot));
        if (found != loaders.end()) return found->second;
    }
    throw FormatError("Nothing loads files like " + address);
}

Task<Ref<Object>> Decode(Ref<ResourceLocation> location) {
    const std::string& address = location->internalId;
    std::string bytes;
    if (!location->dependencies.IsEmpty()) {
        bytes = co_await ReadFromPack(location);
    } else if (std::string name = BuiltInContent::DefaultTemplateClass(address);
               !name.empty() && !BuiltInContent::HasFile(address)) {
        co_return BuiltInContent::MakeDefaultTemplate(name);
    } else if (const BuiltInContent::Recipe* recipe = BuiltInContent::RecipeFor(address);
               recipe && !BuiltInContent::HasFile(address)) {
        co_return co_await recipe->make(address);
    } else if (BuiltInContent::HasFile(address) || !BuiltInContent::Pictures().has(address)) {
        bytes = BuiltInContent::Read(address);
    }
    if (!address.ends_with(".png")) co_return co_await LoaderFor(address)(address, std::move(bytes));
    co_await TheState().pictures.WaitForPlace(address);
    PictureQueue::Place place(TheState().pictures);
    co_return co_await LoaderFor(address)(address, std::move(bytes));
}

// Assets that survive when another window opens have lost their pictures. So have templates that show them.
void ForgetLostPictures() {
    State& state = TheState();
    if (std::exchange(state.device, RenderDevice::Generation()) != RenderDevice::Generation()) state.loaded.clear();
}

// Loads an asset once for all who ask for it at the same time.
Task<Ref<Object>> LoadShared(Ref<ResourceLocation> location) {
    ForgetLostPictures();
    State& state = TheState();
    const std::string& address = location->internalId;
    if (Ref<Object> living = state.loaded[address].Get()) co_return living;
    Task<Ref<Object>> loading = state.loading[address];
    if (!loading.IsRunning()) {
        loading = Decode(location);
        if (!loading.IsDone()) state.loading[address] = loading;
    }
    Ref<Object> object;
    try {
        object = co_await loading;
    } catch (...) {
        state.loading.erase(address);
        throw;
    }
    state.loading.erase(address);
    state.loaded[address] = object;
    co_return object;
}

// Counts a caller who waits for an address, as long as this object lives.
class Wish {
public:
    explicit Wish(std::string address) : address(std::move(address)) { ++TheState().wanted[this->address]; }
    ~Wish() {
        auto found = TheState().wanted.find(address);
        if (--found->second == 0) TheState().wanted.erase(found);
    }
    Wish(const Wish&) = delete;

private:
    std::string address;
};

Task<std::any> RunLoad(AssetOperation& operation, std::string key) {
    CancellationToken token = operation.source.Token();
    List<Ref<ResourceLocation>> locations = Assets::Locate(key);
    const Ref<ResourceLocation>* location = locations.Find(&ResourceLocation::kind, ResourceLocation::Kind::Asset);
    if (!location) throw KeyNotFoundError("No catalog holds " + key);
    if (!(*location)->dependencies.IsEmpty()) co_await Fetch(&operation, (*location)->dependencies);
    Wish wish((*location)->internalId);
    co_return std::any(co_await Await(LoadShared(*location), token));
}

Task<std::string> ReadCatalog(std::string source, CancellationToken token) {
    if (!IsRemote(source)) co_return Files::Read(source);
    HttpResponse response = co_await HttpRequest::ForFile(source)->Send(token);
    if (!response.IsSuccess()) throw Error(source + ": " + response.error);
    co_return std::move(response.body);
}

constexpr const char* CatalogEnding = ".catalog";
constexpr size_t CatalogNameLength = 16;

std::string CatalogFolder() {
    return Files::Join(Files::PersistentFolder(), "Catalogs");
}

std::string CatalogPath(const std::string& source) {
    return Files::Join(CatalogFolder(), ToHex(Sha256(source)).substr(0, CatalogNameLength) + CatalogEnding);
}

// Keeps a catalog, to notice next time whether it has changed. The game also works without that, for example on a full
// disk.
void KeepCatalog(const std::string& source, const std::string& bytes) {
    try {
        Disk::Replace(CatalogPath(source), bytes);
    } catch (const Error& error) {
        Log::Warning("The catalog can't be kept: " + error.Text());
    }
}

// Reads the catalog before anything is replaced, so that a broken one does no harm.
Task<Ref<ResourceLocator>> LoadLocator(std::string source, CancellationToken token) {
    std::string bytes = co_await ReadCatalog(source, token);
    CatalogFile catalog = co_await RunOnPool([source, bytes = std::move(bytes)] {
        ReadLimit limit;
        CatalogFile read = ReadMessagePack<CatalogFile>(bytes, source);
        if (IsRemote(source)) KeepCatalog(source, bytes);
        return read;
    });
    co_return New<ResourceLocator>(source, std::move(catalog));
}

Task<std::any> RunLoadCatalog(AssetOperation& operation, std::string source) {
    Assets::AddLocator(co_await LoadLocator(source, operation.source.Token()));
    // Otherwise each move of the server would leave another file behind.
    Assets::DeleteCatalogs([](const std::string& path) {
        return !TheState().locators.Any([&](const auto& locator) { return CatalogPath(locator->Id()) == path; });
    });
    co_return true;
}

Task<std::any> RunCheckCatalogs(AssetOperation& operation) {
    List<std::string> changed = List<std::string>::Empty();
    for (const Ref<ResourceLocator>& locator : List<Ref<ResourceLocator>>(TheState().locators)) {
        const std::string& id = locator->Id();
        if (!IsRemote(id)) continue;
        std::string bytes = co_await ReadCatalog(id, operation.source.Token());
        if (!Files::Exists(CatalogPath(id)) || Files::Read(CatalogPath(id)) != bytes) changed.Add(id);
    }
    co_return changed;
}

Task<std::any> RunUpdateCatalogs(AssetOperation& operation, List<std::string> ids) {
    for (const std::string& id : ids) {
        Ref<ResourceLocator> fresh = co_await LoadLocator(id, operation.source.Token());
        for (Ref<ResourceLocator>& locator : TheState().locators) {
            if (locator->Id() == id) locator = fresh;
        }
    }
    co_return true;
}

Task<std::any> RunGetDownloadSize(AssetOperation&, List<std::string> keys) {
    int64_t size = 0;
    for (const auto& pack : PacksOf(keys)) size += PackCache::MissingBytes(*pack);
    co_return size;
}

Task<std::any> RunDownload(AssetOperation& operation, List<Ref<ResourceLocation>> locations) {
    List<Ref<ResourceLocation>> packs = List<Ref<ResourceLocation>>::Empty();
    for (const auto& location : locations) CollectPacks(location, packs);
    co_await Fetch(&operation, packs);
    co_return true;
}

Task<std::any> RunDownloadKeys(AssetOperation& operation, List<std::string> keys) {
    co_await Fetch(&operation, PacksOf(keys));
    co_return true;
}

Task<std::any> RunClearCache(AssetOperation&, List<std::string> keys) {
    for (const auto& pack : PacksOf(keys)) PackCache::Delete(*pack);
    co_return true;
}

Task<std::any> RunCleanCache(AssetOperation&) {
    List<Ref<ResourceLocation>> named;
    for (const auto& locator : TheState().locators) named.AddRange(locator->Packs());
    PackCache::KeepOnly(named);
    co_return true;
}

Task<std::any> RunSetUps(AssetOperation&) {
    bool succeeded = true;
    for (const SetUpEntry& entry : TheState().setUps) succeeded &= entry.setUp(entry.id, entry.data);
    co_return succeeded;
}

}  // namespace

AssetResult<bool> Assets::Initialize() {
    return AssetResult<bool>(Start(RunSetUps));
}

int Assets::RegisterSetUp(std::string id, SetUp setUp, std::string data) {
    TheState().setUps.push_back({std::move(id), std::move(setUp), std::move(data)});
    return 0;
}

void Assets::SetSetUpData(const std::string& id, std::string data) {
    for (SetUpEntry& entry : TheState().setUps) {
        if (entry.id == id) entry.data = data;
    }
}

Ref<AssetOperation> Assets::StartLoad(const std::string& key) {
    return Start(RunLoad, key);
}

AssetHandle Assets::LoadCatalog(const std::string& source) {
    return AssetHandle(Start(RunLoadCatalog, source));
}

AssetResult<List<std::string>> Assets::CheckCatalogs() {
    return AssetResult<List<std::string>>(Start(RunCheckCatalogs));
}

AssetHandle Assets::UpdateCatalogs(List<std::string> ids) {
    return AssetHandle(Start(RunUpdateCatalogs, std::move(ids)));
}

const List<Ref<ResourceLocator>>& Assets::Locators() {
    return TheState().locators;
}

void Assets::RemoveLocators() {
    TheState().locators.Clear();
}

void Assets::AddLocator(Ref<ResourceLocator> locator) {
    TheState().locators.Add(std::move(locator));
}

List<Ref<ResourceLocation>> Assets::Locate(std::string_view key) {
    List<Ref<ResourceLocation>> all = List<Ref<ResourceLocation>>::Empty();
    for (const auto& locator : TheState().locators) {
        if (const auto* found = locator->Locate(key)) all.AddRange(*found);
    }
    if (!all.IsEmpty()) return all;
    // The application's own content is there whatever the catalogs contain. If both have an asset, the catalog's comes
    // first.
    if (BuiltInContent::Exists(key)) {
        auto location = New<ResourceLocation>();
        location->internalId = key;
        all.Add(location);
    } else if (std::string common = WithoutNumber(key); !common.empty()) {
        return Locate(common);
    }
    return all;
}

int64_t Assets::MissingBytes(const ResourceLocation& location) {
    return location.kind == ResourceLocation::Kind::Pack ? PackCache::MissingBytes(location) : 0;
}

AssetResult<int64_t> Assets::GetDownloadSize(List<std::string> keys) {
    return AssetResult<int64_t>(Start(RunGetDownloadSize, std::move(keys)));
}

AssetHandle Assets::Download(List<std::string> keys) {
    return AssetHandle(Start(RunDownloadKeys, std::move(keys)));
}

AssetHandle Assets::Download(List<Ref<ResourceLocation>> locations) {
    return AssetHandle(Start(RunDownload, std::move(locations)));
}

AssetResult<bool> Assets::ClearCache(List<std::string> keys) {
    return AssetResult<bool>(Start(RunClearCache, std::move(keys)));
}

AssetResult<bool> Assets::CleanCache() {
    return AssetResult<bool>(Start(RunCleanCache));
}

void Assets::DeleteCatalogs(const std::function<bool(const std::string& path)>& isMeant) {
    Disk::DeleteOwn(CatalogFolder(), [&](const std::string& name) {
        return name.ends_with(CatalogEnding) && IsHex(name.substr(0, name.find('.')), CatalogNameLength) &&
               isMeant(Files::Join(CatalogFolder(), name));
    });
}

Task<> Assets::UnloadUnused() {
    std::erase_if(TheState().loaded, [](const auto& entry) { return !entry.second.Get().get(); });
    TheState().packs.clear();
    co_return;
}

int Assets::RegisterLoader(std::string ending, Loader loader) {
    TheState().loaders[std::move(ending)] = loader;
    return 0;
}

}  // namespace platform
