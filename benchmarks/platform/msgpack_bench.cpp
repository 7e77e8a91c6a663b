/*
 * Measures how long a table of 20,000 rows takes to become records from MessagePack, beside a walk
 * that only copies the texts. Bytes() encodes the table once and keeps it for both benchmarks.
 * ReadIntoRecords decodes all rows in each round. OnlyCopyTexts starts Step at the first byte, and
 * Step calls itself for the entries of lists until it has passed the whole table.
 */
#include "benchmarks/figure.h"
#include "platform/data/msgpack.h"

namespace {

// A typical game table: mostly numbers, some texts, and a few lists.
struct Row {
    int64_t id = 0;
    std::string name;
    std::string description;
    int64_t groupId = 0;
    int64_t type = 0;
    int64_t value = 0;
    int64_t rate = 0;
    platform::List<int64_t> targetIdList;
    std::string startAt;
    std::string endAt;
    int64_t sortNumber = 0;
    bool deleteFlg = false;
};
RECORD(Row, id, name, description, groupId, type, value, rate, targetIdList, startAt, endAt, sortNumber, deleteFlg)

using Rows = platform::List<Row>;

const std::string& Bytes() {
    static const std::string bytes = [] {
        Rows rows;
        for (int64_t i = 0; i < 20'000; i++) {
            Row& row = rows.emplace_back();
            row.id = 10'001 + i;
            row.name = "item_name_" + std::to_string(i);
            row.groupId = i / 50;
            row.type = i % 7;
            row.value = i * 7919 % 900'000;
            row.rate = 10'000;
            // The other half of the rows keeps an empty list, so the reader meets both cases.
            if (i % 2 == 0) row.targetIdList = {i, i + 1, i + 2};
            row.startAt = "2024-05-01 12:34:56";
            row.endAt = "2037-12-31 23:59:59";
            row.sortNumber = i % 100;
        }
        return platform::WriteMessagePack(rows);
    }();
    return bytes;
}

void ReadIntoRecords(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(platform::ReadMessagePack<Rows>(Bytes()));
}

// Skips one value, and copies it if it is a text. It only knows the types in this sample.
const uint8_t* Step(const uint8_t* next, std::vector<std::string>& texts) {
    constexpr size_t sizes[] = {1, 0, 1, 1, 0, 0, 0, 0, 0, 0, 5, 9, 2, 3, 5, 9, 2, 3, 5, 9};
    uint8_t mark = *next;
    // These marks are small integers from -32 to 127 that hold their value themselves, so one byte
    // is the whole value.
    if (mark < 0x80 || mark >= 0xE0) return next + 1;
    // The sizes include the mark itself, so the sum points at the next value.
    if (mark >= 0xC0 && mark <= 0xD3) return next + sizes[mark - 0xC0];
    if ((mark & 0xE0) == 0xA0 || mark == 0xD9) {
        // A short text has its length in the low five bits of the mark: "item_name_0" has 11
        // letters and the mark 0xAB. After 0xD9 the length is in a byte of its own, and ++next
        // moves there, so that the text starts at next + 1 in both cases.
        size_t size = mark == 0xD9 ? *++next : mark & 0x1F;
        texts.emplace_back(reinterpret_cast<const char*>(next + 1), size);
        return next + 1 + size;
    }
    // Every mark that gets here is taken as a list. A short one has its count in the low four
    // bits, so three ids start with 0x93.
    size_t count = mark & 0x0F;
    if (mark == 0xDC) {
        // The count has two bytes, the high one first: 20,000 is 0x4E 0x20, and 0x4E * 256 + 0x20
        // = 20,000.
        count = static_cast<size_t>(next[1] << 8 | next[2]);
        next += 2;
    }
    // The first next++ passes the mark, or the last byte of the count after 0xDC. Each call then
    // returns where the next entry starts.
    for (next++; count > 0; count--) next = Step(next, texts);
    return next;
}

void OnlyCopyTexts(benchmark::State& state) {
    auto* bytes = reinterpret_cast<const uint8_t*>(Bytes().data());
    for (auto _ : state) {
        std::vector<std::string> texts;
        // The walk must end exactly behind the last byte. If it doesn't, a value was measured
        // wrongly on the way and the time would mean nothing.
        if (Step(bytes, texts) != bytes + Bytes().size()) state.SkipWithError("the sample has other kinds of values");
        benchmark::DoNotOptimize(texts);
    }
}

const benchmarks::Times reading("msgpack/read_rows", 2.0, ReadIntoRecords, OnlyCopyTexts);

}  // namespace
