#include <malloc.h>

#include <thread>

#include "benchmarks/figure.h"
#include "framework/local_data/io.h"
#include "framework/master_data/master_container.h"
#include "platform/data/crypto.h"
#include "platform/device/files.h"

namespace framework {

// The usual mix: mostly numbers, some texts, now and then a list.
struct EventMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string description;
    int64_t groupId = 0;
    int64_t type = 0;
    int64_t value = 0;
    int64_t rate = 0;
    List<int64_t> targetIdList;
    std::string startAt;
    std::string endAt;
    int64_t sortNumber = 0;
    bool deleteFlg = false;
};
RECORD(EventMasterValueObject, id, name, description, groupId, type, value, rate, targetIdList, startAt, endAt,
       sortNumber, deleteFlg)

class EventMasterObject final : public MasterObjectBase<EventMasterValueObject> {};
using EventMasterContainer = MasterContainerBase<EventMasterObject>;

namespace {

constexpr int32_t TableCount = 369;
constexpr int32_t RowCount = 300'000;
constexpr int32_t WorkerCount = 6;
const FileKey Key = {"0123456789abcdef0123456789abcdef", "0123456789abcdef"};

// As many tables as the real game has, each in its own folder.
class Tables {
public:
    Tables() {
        char name[] = "/tmp/soccer_online_bench.XXXXXX";
        root = mkdtemp(name);
        for (int32_t table = 0; table < TableCount; ++table) {
            EventMasterContainer container;
            for (int32_t i = table; i < RowCount; i += TableCount) {
                auto row = New<EventMasterObject>();
                row->id = 10'000'001 + i;
                row->name = "event_name_" + std::to_string(row->id);
                row->description = "event_description_" + std::to_string(row->id);
                row->groupId = 10'000 + i / 50;
                row->type = i % 7;
                row->value = i * int64_t{7919} % 900'000;
                row->rate = 10'000;
                if (i % 2 == 0) row->targetIdList = {row->id, row->id + 1, row->id + 2};
                row->startAt = "2024-05-01 12:34:56";
                row->endAt = "2037-12-31 23:59:59";
                row->sortNumber = i % 100;
                container.UpdateLocalData(std::move(row));
            }
            container.SaveMaster(Folder(table), Key);
            size += IO::ReadBytesEncrypt(Path(table), Key).size();
        }
    }
    ~Tables() { Files::DeleteFolder(root); }

    std::string Folder(int32_t table) const { return Files::Join(root, std::to_string(table)); }
    std::string Path(int32_t table) const { return IO::CreateHashFileNamePath(Folder(table), "Event"); }

    std::string root;
    size_t size = 0;  // decrypted
};

const Tables& TheTables() {
    static const Tables tables;
    return tables;
}

void OnWorkers(std::function<void(int32_t)> load) {
    std::atomic<int32_t> next = 0;
    std::vector<std::thread> workers;
    for (int32_t i = 0; i < WorkerCount; ++i) {
        workers.emplace_back([&] {
            for (int32_t table; (table = next++) < TableCount;) load(table);
        });
    }
    for (std::thread& worker : workers) worker.join();
}

std::vector<Ref<EventMasterContainer>> LoadAll() {
    std::vector<Ref<EventMasterContainer>> containers(TableCount);
    OnWorkers([&](int32_t table) {
        containers[table] = New<EventMasterContainer>();
        containers[table]->LoadMaster(TheTables().Folder(table), Key);
    });
    return containers;
}

// Reads only these rows, with code that was written for them.
class HandWrittenReader {
public:
    explicit HandWrittenReader(std::string_view bytes) : next(reinterpret_cast<const uint8_t*>(bytes.data())) {}

    std::vector<Ref<EventMasterObject>> Read() {
        Count();
        std::vector<Ref<EventMasterObject>> rows(Count());
        for (Ref<EventMasterObject>& row : rows) {
            row = New<EventMasterObject>();
            Count();
            row->id = Integer();
            row->name = Text();
            row->description = Text();
            row->groupId = Integer();
            row->type = Integer();
            row->value = Integer();
            row->rate = Integer();
            if (*next == 0xC0) {
                ++next;
            } else {
                row->targetIdList.resize(Count());
                for (int64_t& id : row->targetIdList) id = Integer();
            }
            row->startAt = Text();
            row->endAt = Text();
            row->sortNumber = Integer();
            row->deleteFlg = *next++ == 0xC3;
        }
        return rows;
    }

private:
    uint32_t Number(int32_t bytes) {
        uint32_t number = 0;
        for (; bytes > 0; --bytes) number = number << 8 | *next++;
        return number;
    }
    int64_t Integer() {
        uint8_t mark = *next++;
        return mark < 0x80 ? mark : Number(1 << (mark - 0xCC));
    }
    size_t Count() {
        uint8_t mark = *next++;
        return mark == 0xDC ? Number(2) : mark & 0x0F;
    }
    std::string_view Text() {
        uint8_t mark = *next++;
        size_t size = mark == 0xD9 ? Number(1) : mark & 0x1F;
        std::string_view text(reinterpret_cast<const char*>(next), size);
        next += size;
        return text;
    }

    const uint8_t* next;
};

void Load(benchmark::State& state) {
    TheTables();
    for (auto _ : state) benchmark::DoNotOptimize(LoadAll());
}

void LoadByHand(benchmark::State& state) {
    TheTables();
    for (auto _ : state) {
        std::vector<std::vector<Ref<EventMasterObject>>> tables(TableCount);
        OnWorkers([&](int32_t table) {
            std::string bytes = IO::ReadBytesEncrypt(TheTables().Path(table), Key);
            tables[table] = HandWrittenReader(bytes).Read();
        });
        benchmark::DoNotOptimize(tables);
    }
}

size_t AllocatedBytes() {
    struct mallinfo2 info = mallinfo2();
    return info.uordblks + info.hblkhd;
}

double PeakMemory() {
    TheTables();
    const size_t before = AllocatedBytes();
    size_t peak = before;
    std::atomic<bool> isLoading = true;
    std::thread watcher([&] {
        while (isLoading) {
            peak = std::max(peak, AllocatedBytes());
            std::this_thread::sleep_for(std::chrono::microseconds(500));
        }
    });
    auto tables = LoadAll();
    isLoading = false;
    watcher.join();
    peak = std::max(peak, AllocatedBytes());
    return static_cast<double>(peak - before) / static_cast<double>(TheTables().size);
}

// The first question creates the index, so it isn't measured.
void AskThousandTimes(benchmark::State& state) {
    static const auto table = [] {
        auto filled = New<EventMasterContainer>();
        for (int64_t i = 0; i < RowCount; ++i) {
            auto row = New<EventMasterObject>();
            row->id = i + 1;
            row->groupId = i / 50;
            filled->UpdateLocalData(std::move(row));
        }
        return filled;
    }();
    for (auto _ : state) {
        for (int64_t i = 0; i < 1000; ++i)
            benchmark::DoNotOptimize(table->RowsBy(&EventMasterValueObject::groupId, i * 7 % 6000).Count());
    }
}

const benchmarks::Milliseconds ask("master_data/1000_questions", 0.1, AskThousandTimes);
const benchmarks::Times load("master_data/load_369_tables", 1.5, Load, LoadByHand);
const benchmarks::Factor memory("master_data/peak_memory", 5, PeakMemory);

}  // namespace
}  // namespace framework
