/*
 * Checks how training skills are put together from the master tables for three owners: a character
 * by its level, a piece of equipment by what was drawn for it, and a deck by its enhanced places.
 * Each test fills the tables through Add, then asks the production functions and compares the
 * result as short texts. The equipment test also sends server replies and keeps hold of one object
 * across them to see it change. The fixture sets the clock first, because skill rows carry an end
 * date.
 */
#include "engine_core/common_data/decks/deck_enhancement.h"
#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/characters/enhancements.h"
#include "engine_core/master_data/characters/player_enhancements.h"
#include "engine_core/master_data/characters/training_statuses.h"
#include "engine_core/master_data/decks/deck_extras.h"
#include "engine_core/master_data/decks/deck_formats.h"
#include "engine_core/master_data/training/status_types.h"
#include "tests/engine_core/common_data/made_up_data.h"

using namespace engine_core;
using namespace engine_core::common_data;
using namespace engine_core::master_data;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Provides three status types with one-letter names, so that expectations can be read without
// looking up ids: type 1 is A, 2 is B and 3 is C.
struct TrainingSkillsTest : MadeUpData {
    TrainingSkillsTest() {
        // At this moment a row that ends on 1 May 2026 is over, while the default end in 2099 is
        // far ahead.
        apps::AppTime::SyncTime("2026-05-03 04:59:00");
        for (int64_t type : {1, 2, 3}) {
            // In ASCII, '@' comes right before 'A', so '@' + 1 gives "A".
            Add(Tables().TrainingStatusTypeDetailMaster(),
                {.id = type, .type = type, .name = std::string(1, char('@' + type)), .valueType = 1, .iconId = type});
        }
    }
    // The localization manager is a singleton, so without this release its state would be carried
    // into the next test.
    ~TrainingSkillsTest() override { localizations::LocalizationManager::ReleaseInstance(); }

    // The two lists run in parallel: values[i] belongs to types[i]. With a uniqueName the whole
    // row is one skill under that name. Without one, each type in the row is a skill of its own.
    void AddSkills(int64_t id, int64_t level, const List<int64_t>& types, const List<int64_t>& values,
                   const std::string& uniqueName = "", const char* endAt = "2099-01-01 00:00:00") {
        Add(Tables().CharaTrainingStatusMaster(), {.id = id,
                                                   .isUnique = !uniqueName.empty(),
                                                   .uniqueName = uniqueName,
                                                   .mCharaId = 30,
                                                   .level = level,
                                                   .endAt = endAt,
                                                   .typeList = types,
                                                   .valueList = values});
    }
    // Adds a piece of gear with two places for skills. The first gets skill 11 or, more rarely, 12. The second gets 13.
    void AddEquipment() {
        // This is the same character id that AddSkills uses, so the equipment has skills by level
        // as well as drawn ones.
        Add(Tables().CharaMaster(), {.id = 30, .parentMCharaId = 30, .cardType = "3", .mCharaTrainerLotteryId = 1});
        Add(Tables().CharaTrainerLotteryMaster(),
            {.id = 1, .mCharaTrainerLotteryFrameTableGroupIdList = {1, 2}, .mCharaTrainerLotteryReloadGroupId = 5});
        for (int64_t i : {1, 2, 3}) {
            // Group ids link frame table, content and status. Rows 1 and 2 share frame group 1,
            // the first place, and row 3 has group 2, the second. Row i leads to status 10 + i.
            Add(Tables().CharaTrainerLotteryFrameTableMaster(), {.id = i,
                                                                 .mCharaTrainerLotteryFrameTableGroupId = i < 3 ? 1 : 2,
                                                                 .mCharaTrainerLotteryContentGroupId = i,
                                                                 .mRarityId = i});
            Add(Tables().CharaTrainerLotteryContentMaster(),
                {.id = i, .mCharaTrainerLotteryContentGroupId = i, .mCharaTrainerLotteryStatusId = 10 + i});
            // Each drawn skill has two types, the second being type 1 with the value 7. Status 12
            // is displayed as "B&A 200": the names are joined, but the value is that of the first
            // type.
            Add(Tables().CharaTrainerLotteryStatusMaster(),
                {.id = 10 + i,
                 .typeList = {i, 1},
                 .valueList = {i * 100, 7},
                 .isReloadOverwrite = i == 3,
                 .additionCardRoleComboRateMap = R"([{"id":4,"rate":500}])"});
        }
    }
    // Lists skills as "name value". Those that are locked have a minus in front.
    static std::vector<std::string> Names(const List<TrainingSkillData>& skills) {
        std::vector<std::string> names;
        for (const TrainingSkillData& skill : skills) {
            // A skill without a displayed value leaves the space at the end, as in "-All In ".
            names.push_back((skill.IsLocking() ? "-" : "") + skill.name + " " + skill.valueWithUnit);
        }
        return names;
    }
};

}  // namespace

TEST_F(TrainingSkillsTest, OpenWithTheOwnersLevelAndGrow) {
    // B stands before A in this row, yet the results below run A, B, C, so their order doesn't
    // come from the row.
    AddSkills(1, 10, {2, 1, 3}, {5, 40, 9});
    AddSkills(2, 1, {1}, {20});
    AddSkills(3, 5, {1, 2}, {30, 1}, "All In");
    AddSkills(4, 2, {1}, {999}, "", "2026-05-01 00:00:00");

    // At level 0 the ordinary skills aren't listed, not even as locked. The unique one is.
    EXPECT_THAT(Names(GetTrainingSkillDataList(30, 0)), ElementsAre("-All In "));
    // The level 1 row is open and gives A 20. The level 10 row adds B and C as locked, but not its
    // A 40, because A is already there. Skill 4 would be open from level 2, but it has ended, so
    // its 999 doesn't appear.
    EXPECT_THAT(Names(GetTrainingSkillDataList(30, 4)), ElementsAre("A 20", "-B 5", "-C 9", "-All In "));
    // The higher row replaces the lower one: A is 40, not 20 + 40.
    EXPECT_THAT(Names(GetTrainingSkillDataList(30, 10)), ElementsAre("A 40", "B 5", "C 9", "All In "));
    // The description can be had at level 1 already, although the skill opens at level 5.
    EXPECT_EQ(GetTrainingUniqueSkillData(30, 1)->description, "A 30<br>B 1");
    // If a skill only gets stronger, it isn't new.
    EXPECT_THAT(Names(GetAcquirableTrainingSkillDataList(30, 4, 9)), ElementsAre("-All In "));
    // The starting level doesn't count as gained, but the final one does: the unique skill of
    // level 5 is left out, while B and C of level 10 are in.
    EXPECT_THAT(Names(GetAcquirableTrainingSkillDataList(30, 5, 10)), ElementsAre("-B 5", "-C 9"));
}

TEST_F(TrainingSkillsTest, EquipmentHasDrawnOnesBesides) {
    AddEquipment();
    AddSkills(1, 1, {1}, {20});
    // Equipment 8 belongs to character 99, which has no master row, so it is dropped and the count
    // below is 1. The loss of 6, which isn't owned, changes nothing.
    Reply(R"({"charaVariableTrainer": [
        {"id": 7, "uMasterId": 1, "mCharaId": 30, "level": 1, "lotteryProcessJson": {"statusList": [12, 13]}},
        {"id": 8, "uMasterId": 1, "mCharaId": 99, "level": 1}], "charaVariableTrainerLost": [6]})");
    const auto& owned = User().AssistEquipmentDataTable();
    Ref<UserAssistEquipmentData> equipment = owned.GetData(7);
    EXPECT_EQ(owned.DataList().Count(), 1);

    // The skill that comes with the level is first, followed by the drawn ones in the order of
    // statusList.
    EXPECT_THAT(Names(equipment->GetAllSkillDataList()), ElementsAre("A 20", "B&A 200", "C&A 300"));
    // The rarity isn't part of the status row. It is found through frame row 2, which leads to
    // status 12.
    EXPECT_EQ(equipment->GetSubSkillDataList()[0].rarityMId, 2);
    EXPECT_TRUE(equipment->CanRelottery());
    EXPECT_TRUE(equipment->HasReloadOverwriteSkill());
    // Skills 12 and 13 bring one entry each. Both entries have id 4, but they aren't merged.
    EXPECT_EQ(equipment->GetAdditionCardRoleComboRateMapEntries().Count(), 2);
    // The skills that are possible in the first place, by rarity.
    auto ranges = equipment->AssistEquipmentData().GetSubSkillRanges(0);
    // Places count from 0. The first can get skill 11 or 12, hence two ranges. Place 2 is past the
    // last one and gives an empty list. The assertion ends the test before ranges[1] could be read
    // out of bounds.
    ASSERT_EQ(ranges.Count(), 2);
    EXPECT_EQ(ranges[1].skill.rarityMId, 2);
    EXPECT_EQ(ranges[1].valueWithUnitMinimum, "200");
    EXPECT_THAT(equipment->AssistEquipmentData().GetSubSkillRanges(2), IsEmpty());

    // A reply with a known id updates the object that the test already holds. The new statusList
    // replaces the old one as a whole, so 12 and 13 are gone.
    Reply(R"({"charaVariableTrainer": [{"id": 7, "uMasterId": 1, "mCharaId": 30, "isLocked": true,
              "isReLotteryLocked": true, "lotteryProcessJson": {"statusList": [11]}}]})");
    EXPECT_TRUE(equipment->IsLocked().Value());
    EXPECT_THAT(Names(equipment->GetSubSkillDataList()), ElementsAre("A&A 100"));
    EXPECT_FALSE(equipment->CanRelottery());

    Reply(R"({"charaVariableTrainerLost": [7]})");
    EXPECT_THAT(owned.DataList(), IsEmpty());
}

TEST_F(TrainingSkillsTest, OfEnhancedPlacesStandByCategoryAndStatus) {
    constexpr auto Main = static_cast<int64_t>(DeckType::TrainingSupportMain);
    Add(Tables().DeckFormatUseMaster(), {.id = 1, .useType = Main, .mDeckFormatId = 1});
    for (int64_t index : {0, 1}) {
        Add(Tables().DeckFormatSlotMaster(),
            {.id = index + 1, .mDeckFormatId = 1, .index = index, .conditionCardType = index + 1});
    }
    Add(Tables().PlayerEnhanceMaster(), {.id = 5, .mEnhanceId = 6});
    // The level is tied to the deck by a chain of ids: deck enhancement 1 names player enhancement
    // 5, and that names enhancement 6, to which this row belongs.
    Add(Tables().EnhanceLevelPointMaster(), {.id = 1, .mEnhanceId = 6, .level = 3, .mPointId = 1, .value = 10});
    Add(Tables().DeckEnhanceMaster(), {.id = 1, .mPlayerEnhanceId = 5});
    auto& types = Tables().TrainingStatusTypeDetailMaster();
    // The first element spells out std::tuple, since the type can't be deduced from bare braces.
    // Types 11 and 12 share paramType 5 but differ in valueType.
    for (auto [type, valueType, paramType] : {std::tuple(10, 1, 1), {11, 1, 5}, {12, 2, 5}}) {
        Add(types, {.id = type,
                    .mTrainingStatusTypeDetailCategoryId = 2,
                    .type = type,
                    .name = "Body",
                    .valueType = valueType,
                    .paramType = paramType});
    }
    // The row is for level 2 and still counts when level 3 is asked for below.
    Add(Tables().DeckEnhanceTrainingStatusMaster(), {.id = 1,
                                                     .mDeckEnhanceId = 1,
                                                     .level = 2,
                                                     .deckUseType = Main,
                                                     .deckSlotIndex = 1,
                                                     .typeList = {10, 12, 11, 1, 2},
                                                     .valueList = {1, 300, 2, 5, 6}});
    // Slot -1 isn't tied to one place: C 4 turns up among the effects of place 1.
    Add(Tables().DeckEnhanceTrainingStatusMaster(), {.id = 2,
                                                     .mDeckEnhanceId = 1,
                                                     .level = 3,
                                                     .deckUseType = Main,
                                                     .deckSlotIndex = -1,
                                                     .typeList = {3},
                                                     .valueList = {4}});
    DeckEnhancement enhancement;
    auto names = [](const SkillGroup& group) {
        std::vector<std::string> names;
        for (const SkillData& row : group.skills) names.push_back(row.name + " " + row.value);
        return names;
    };
    ASSERT_EQ(enhancement.Places().Count(), 2);
    auto groups = enhancement.EffectsAt(3, enhancement.Places()[1]);
    ASSERT_EQ(groups.Count(), 2);
    // These three types have no category, so they form a group apart from the types of category 2.
    EXPECT_THAT(names(groups[0]), ElementsAre("A 5", "B 6", "C 4"));
    // Types 11 and 12 become one line, with the flat value before the percentage. The latter is
    // stored in hundredths of a percent: 300 / 100 = 3%. The line isn't named "Body" as in the
    // table, whereas type 10 keeps that name.
    EXPECT_THAT(names(groups[1]), ElementsAre("スピード 2  3%", "Body 1"));
    EXPECT_EQ(enhancement.EffectsAt(3).Count(), 3);
}
