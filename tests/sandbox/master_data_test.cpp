#include "sandbox/master_data.h"

#include <gtest/gtest.h>

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/artwork/artwork.h"
#include "engine_core/master_data/account/profile_extensions.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/parents.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/events/hunts.h"
#include "engine_core/master_data/training/events.h"
#include "platform/device/files.h"
#include "tests/support/own_folders.h"

using namespace platform;

// Otherwise a page of the library is empty, and the window of an item doesn't say what it is for.
TEST(SandboxMasterData, HasMemoriesOfEverybodyAndTheUseOfEachItem) {
    using namespace engine_core::master_data;
    const auto& tables = sandbox::MasterData::Get();
    std::set<int64_t> remembered;
    for (const auto& memory : tables.Table<TrainingEventPreviewMasterContainer>().Values())
        remembered.insert(tables.Table<CharaMasterContainer>().FindData(memory.mCharaId)->parentMCharaId);
    for (const auto& person : tables.Table<CharaParentMasterContainer>().Values())
        EXPECT_TRUE(remembered.contains(person.parentMCharaId)) << person.name;

    constexpr int64_t Hidden = 3;
    for (const auto& point : tables.Table<PointMasterContainer>().Values()) {
        if (point.visibleType == Hidden) continue;
        EXPECT_TRUE(tables.Table<PointDescriptionMasterContainer>().FindFirst([&](const auto& row) {
            return row.mPointId == point.id;
        })) << point.name;
    }
}

// Otherwise the player can't find his country, or has no flag or that of another one.
TEST(SandboxMasterData, HasARegionAndTheFlagOfEachCountry) {
    using namespace engine_core::master_data;
    const auto& tables = sandbox::MasterData::Get();
    auto flag = [](int64_t number) {
        using engine_core::addressables::AddressableAddressGetter;
        return engine_core::artwork::Artwork::Draw(AddressableAddressGetter::GetUserCountryImageAddress(number))
            ->pixels;
    };
    const auto unknown = flag(101);  // no country's code is AA
    for (const auto& country : tables.Table<UserProfileExtensionOptionMasterContainer>().Values()) {
        EXPECT_TRUE(tables.Table<UserProfileExtensionOptionGroupingMasterContainer>().FindGroupOf(country))
            << country.label;
        const std::string& code = country.clientRelationKey;
        if (code.empty()) continue;
        const auto own = flag(country.visualNumber);
        EXPECT_TRUE(own == flag((code[0] - '@') * 100 + code[1] - '@')) << code;
        EXPECT_FALSE(own == unknown) << code;
    }
}

TEST(SandboxMasterData, MovesDatesWithTheCalendar) {
    OwnFolders folders;
    Files::Write(folders.Path("master") + "/hunt_timetable.json",
                 R"({"rows":[{"id":1,"startAt":{"week":0,"day":5},"endAt":{"week":1,"hour":12}},
                             {"id":2,"startAt":{"every":3,"week":1},"endAt":{"every":3,"week":2}}]})");
    const DateTime monday(2026, 12, 21);
    int32_t daysWithTheEvent = 0;
    for (int32_t day = 0; day < 42; ++day) {
        DateTime now = monday.AddDays(day).AddHours(23);
        sandbox::MasterData data(folders.Path("master"), now);
        const auto& table = data.Table<engine_core::master_data::HuntTimetableMasterContainer>();
        DateTime thisMonday = monday.AddDays(day / 7 * 7);
        EXPECT_EQ(table.FindData(1)->startAt.Or({}), thisMonday.AddDays(5));
        EXPECT_EQ(table.FindData(1)->endAt.Or({}), thisMonday.AddDays(7).AddHours(12));
        if (table.FindData(2)->IsInHeld(now)) ++daysWithTheEvent;
    }
    EXPECT_EQ(daysWithTheEvent, 14) << "one week of three";
}
