#include "platform/data/msgpack.h"

#include <gmock/gmock.h>

#include "platform/data/ordered_map.h"

using namespace platform;
using testing::AllOf;
using testing::HasSubstr;
using testing::StartsWith;

namespace {

struct Setting {
    int64_t id = 0;
    std::string keyName;
    std::string value = "none";
    bool deleteFlg = false;
    bool operator==(const Setting&) const = default;
};
RECORD(Setting, id, keyName, value, deleteFlg)

struct Table {
    List<Setting> dataList;
    bool operator==(const Table&) const = default;
};
RECORD(Table, dataList)

struct Everything {
    List<int64_t> numbers;
    uint64_t large = 0;
    int16_t small = 0;
    double rate = 0;
    float weight = 0;
    List<std::string> texts;
    Setting setting;
    Optional<Setting> option = Setting{5, "default", "", true};
    Optional<std::string> note;
    OrderedMap<std::string, int64_t> counts;
    bool operator==(const Everything&) const = default;
};
RECORD(Everything, numbers, large, small, rate, weight, texts, setting, option, note, counts)

std::string Bytes(std::initializer_list<int> bytes) {
    return std::string(bytes.begin(), bytes.end());
}

template <class T>
std::string ProblemOf(std::string_view bytes) {
    try {
        ReadMessagePack<T>(bytes, "table.bin");
    } catch (const FormatError& error) {
        return error.Text();
    }
    return "none";
}

TEST(MessagePack, StoresATableInTheFixedForm) {
    Table table;
    table.dataList = {{1, "yellLimit", "30", false}};
    std::string bytes = Bytes({0x91, 0x91, 0x94, 0x01, 0xA9}) + "yellLimit" + Bytes({0xA2}) + "30" + Bytes({0xC2});
    EXPECT_EQ(WriteMessagePack(table), bytes);
    EXPECT_EQ(ReadMessagePack<Table>(bytes), table);
}

TEST(MessagePack, WritesIntegersInTheirShortestForm) {
    struct Case {
        int64_t value;
        std::string bytes;
    };
    for (const auto& [value, bytes] : std::initializer_list<Case>{
             {0, Bytes({0})},
             {127, Bytes({0x7F})},
             {128, Bytes({0xCC, 0x80})},
             {256, Bytes({0xCD, 1, 0})},
             {65536, Bytes({0xCE, 0, 1, 0, 0})},
             {int64_t{1} << 32, Bytes({0xCF, 0, 0, 0, 1, 0, 0, 0, 0})},
             {-32, Bytes({0xE0})},
             {-33, Bytes({0xD0, 0xDF})},
             {-129, Bytes({0xD1, 0xFF, 0x7F})},
             {-32769, Bytes({0xD2, 0xFF, 0xFF, 0x7F, 0xFF})},
             {std::numeric_limits<int64_t>::min(), Bytes({0xD3, 0x80, 0, 0, 0, 0, 0, 0, 0})},
         }) {
        EXPECT_EQ(WriteMessagePack(value), bytes) << value;
        EXPECT_EQ(ReadMessagePack<int64_t>(bytes), value);
    }
    EXPECT_EQ(ReadMessagePack<int64_t>(Bytes({0xD3, 0, 0, 0, 0, 0, 0, 0, 5})), 5);
}

TEST(MessagePack, ReadsBackWhatItWrote) {
    Everything all;
    for (int64_t i = 0; i < 70'000; i++) all.numbers.Add(i * i * i * (i % 2 ? 1 : -1));
    all.large = std::numeric_limits<uint64_t>::max();
    all.small = -300;
    all.rate = 0.1;
    all.weight = 0.1f;
    for (size_t length : {0u, 31u, 32u, 255u, 256u, 65535u, 65536u}) all.texts.Add(std::string(length, 'x'));
    all.option.Reset();
    all.note = std::string();
    all.counts = {{"b", 1}, {"a", -1}};
    EXPECT_EQ(ReadMessagePack<Everything>(WriteMessagePack(all)), all);
    EXPECT_EQ(ReadMessagePack<Everything>(WriteMessagePack(Everything())), Everything());
}

TEST(MessagePack, OtherLengthsAndNil) {
    Setting first = ReadMessagePack<Setting>(Bytes({0x92, 7, 0xA1, 'k'}));
    EXPECT_EQ(first, (Setting{7, "k", "none", false}));
    // Additional elements are skipped, whatever their types are, and the next record is read correctly.
    std::string extra = Bytes({0x99, 7, 0xA1, 'k', 0xC0, 0xC3, 0xCD, 1, 2,    0x92, 1, 0x90, 0x81, 0xA1, 'x', 0xCB,
                               0,    0, 0,    0,   0,    0,    0,    0, 0xC4, 2,    9, 9,    0xD5, 1,    2,   3});
    Table table = ReadMessagePack<Table>(Bytes({0x92, 0x92}) + extra + Bytes({0x91, 8, 5}));
    EXPECT_EQ(table.dataList, (List<Setting>{{7, "k", "", true}, {8, "", "none", false}}));

    EXPECT_TRUE(ReadMessagePack<Table>(Bytes({0x91, 0xC0})).dataList.IsAbsent());
    EXPECT_FALSE(ReadMessagePack<Table>(Bytes({0x91, 0x90})).dataList.IsAbsent());
    EXPECT_TRUE(ReadMessagePack<Table>(Bytes({0xC0})).dataList.IsAbsent());
    std::string nils = Bytes({0x98, 0xC0, 0, 0, 0, 0, 0xC0, 0xC0, 0xC0});
    EXPECT_FALSE(ReadMessagePack<Everything>(nils).option);
    EXPECT_TRUE(ReadMessagePack<Everything>(Bytes({0x90})).option);
}

TEST(MessagePack, NamesFilePlaceAndMemberOfWrongInput) {
    struct Case {
        std::string bytes;
        const char* problem;
    };
    for (const auto& [bytes, problem] : std::initializer_list<Case>{
             {Bytes({}), "byte 0: the bytes end too early"},
             {Bytes({0x91, 0x92, 0x91, 1, 0x91, 0xC3}),
              "byte 5: dataList[1].id: expected an integer, found the mark 0xc3"},
             {Bytes({0x91, 0x91, 0x92, 1, 5}), "dataList[0].keyName: expected a text"},
             {Bytes({0x91, 0x91, 0x92, 1, 0xA5, 'x'}), "dataList[0].keyName: a text is longer than the bytes left"},
             {Bytes({0x91, 0x91, 0x92, 1, 0xA2, 'x', 0xFF}), "dataList[0].keyName: a text isn't in UTF-8"},
             {Bytes({0x91, 0x91, 0x94, 1, 0xC0, 0xC0, 1}), "deleteFlg: expected true or false"},
             {Bytes({0x91, 0x91, 0xC0}), "dataList[0]: expected a record, found the mark 0xc0"},
             {Bytes({0x91, 0xDD, 0xFF, 0xFF, 0xFF, 0xFF}), "dataList: an array is longer than the bytes left"},
             {Bytes({0x91, 5}), "dataList: expected a list"},
             {Bytes({0x91, 0x90, 0x90}), "there is more behind the end"},
             {Bytes({0x92, 0x90, 0xC1}), "expected a value, found the mark 0xc1"},
             {Bytes({0x92, 0x90}) + std::string(100'000, '\x91'), "nested too deeply"},
         }) {
        EXPECT_THAT(ProblemOf<Table>(bytes), AllOf(StartsWith("table.bin: "), HasSubstr(problem)));
    }
    EXPECT_THAT(ProblemOf<int16_t>(Bytes({0xCD, 0x80, 0})), HasSubstr("out of range"));
    EXPECT_THAT(ProblemOf<int64_t>(Bytes({0xCF, 0x80, 0, 0, 0, 0, 0, 0, 0})), HasSubstr("out of range"));

    // Whatever a damaged file contains, reading it ends with a value or an error.
    Table table;
    for (int64_t i = 0; i < 20; i++) table.dataList.Add({i * 1000, "key", "value", true});
    std::string good = WriteMessagePack(table);
    for (size_t i = 0; i < good.size(); i++) {
        EXPECT_NE(ProblemOf<Table>(good.substr(0, i)), "none");
        for (int byte : {0x00, 0x9F, 0xC0, 0xDB, 0xDD, 0xDF, 0xFF}) {
            std::string damaged = good;
            damaged[i] = static_cast<char>(byte);
            ProblemOf<Table>(damaged);
        }
    }
}

TEST(MessagePack, CodecsAreFixedAtTheFirstUse) {
    WriteMessagePack(1);
    try {
        RegisterMessagePackCodecs({});
        FAIL();
    } catch (const InvalidOperationError& error) {
        EXPECT_EQ(error.Text(), "Register must call on startup");
    }
}

}  // namespace
