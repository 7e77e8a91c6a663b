#include "platform/record.h"

#include <gmock/gmock.h>

using namespace platform;
using testing::ElementsAre;

namespace {

struct Later;

struct Player {
    int64_t id = 0;
    std::string friend_;
    List<Later> later;
};
RECORD(Player, id, friend_, later)

struct Later {
    bool known = false;
    Optional<Player> player;
};
RECORD(Later, known, player)

struct Keeper : Player {
    double reach = 0;
    bool captain = false;
};
RECORD_DERIVED(Keeper, Player, reach, captain)

struct Swapped {
    int64_t first = 0;
    int64_t second = 0;
};
RECORD(Swapped, second, first)

ENUM(Side, Left = 3, Right)

class Page {
public:
    virtual ~Page() = default;
    const std::string& Title() const { return title; }

private:
    Side side = Side::Left;
    std::string title = "none";
};
FIELDS(Page, side, title)

std::vector<std::string> NamesIn(const std::vector<FieldInfo>& fields) {
    std::vector<std::string> names;
    for (const FieldInfo& field : fields) names.emplace_back(field.name);
    return names;
}

TEST(Record, ListsMembersOfTheBaseFirst) {
    EXPECT_THAT(NamesIn(RecordOf<Keeper>().Fields()), ElementsAre("id", "friend", "later", "reach", "captain"));
    EXPECT_EQ(RecordOf<Keeper>().Find("captain"), &RecordOf<Keeper>().Fields().back());
    EXPECT_EQ(RecordOf<Keeper>().Find("friend_"), nullptr);
}

TEST(Record, RefersToRecordsThatComeLater) {
    const FieldInfo* later = RecordOf<Player>().Find("later");
    EXPECT_EQ(later->type->element->record().Name(), "Later");
}

TEST(Record, RefusesMembersOutOfOrder) {
    EXPECT_THROW(RecordOf<Swapped>(), InvalidOperationError);
}

TEST(Record, ReachesPrivateFieldsOfDescribedClasses) {
    Page page;
    const auto& fields = *FieldsOf(typeid(page));
    EXPECT_THAT(NamesIn(fields), ElementsAre("side", "title"));
    *reinterpret_cast<std::string*>(reinterpret_cast<char*>(&page) + fields[1].offset) = "Home";
    EXPECT_EQ(page.Title(), "Home");
    EXPECT_EQ(FieldsOf(typeid(Player)), nullptr);
}

TEST(Record, KnowsEnumeratorsByName) {
    EXPECT_EQ(NameOf(Side::Right), "Right");
    EXPECT_EQ(NameOf(static_cast<Side>(9)), "9");
    EXPECT_EQ(EnumOf<Side>("Left"), Side::Left);
    EXPECT_FALSE(EnumOf<Side>("left"));
}

}  // namespace
