/*
 * Checks the localization manager and its tables with the real texts, mostly in English. The
 * fixture selects the device culture and the locale before each test and releases the shared
 * manager afterwards. Two tests point the string tables to a folder of their own and have to set
 * the usual folder again, because that setting outlives the test. The others call the formatting
 * methods of the tables and compare the finished sentences, including the answers for zero, empty
 * lists and enum values out of range.
 */
#include "engine_core/localizations/localization_manager.h"

#include <gmock/gmock.h>

#include "engine_core/apps/app_time.h"
#include "platform/data/format.h"
#include "platform/loop/frame_loop.h"
#include "platform/text/string_tables.h"
#include "tests/support/own_folders.h"

using namespace engine_core;
using namespace engine_core::common_data;
using namespace engine_core::localizations;
using in_games::BattleStageAptitudeType;

namespace {

class LocalizationManagerTest : public testing::Test {
protected:
    LocalizationManagerTest() {
        Culture::SetDevice("en-US");
        StringTables::SelectLocale("en");
    }
    // Other tests need the game's own languages again.
    ~LocalizationManagerTest() override { LocalizationManager::ReleaseInstance(); }

    // Members are initialized before the constructor's body runs, so the manager exists before the
    // locale is selected. This works because its tables follow a later change of the locale.
    LocalizationManager& manager = LocalizationManager::Instance();
};

// The value that the error names. If there is another error or none, its description.
template <class Function>
std::string ParameterOfError(Function function) {
    try {
        // If nothing is thrown, the returned text becomes part of the result, so the failed
        // comparison shows it.
        return "no error but " + function();
    } catch (const ArgumentError& error) {
        return error.Parameter();
    }
}

TEST_F(LocalizationManagerTest, ReadsTextsInTheSelectedLanguage) {
    // The dialog for errors needs these texts before anything is initialized.
    EXPECT_EQ(manager.ModalTitleAndMessage().ErrorTitle(), "Error");
    EXPECT_EQ(manager.ModalTitleAndMessage().GachaNumberTimes(), "Draws");
    // The same manager has to follow the new locale without being initialized again.
    StringTables::SelectLocale("ja");
    EXPECT_EQ(manager.ModalTitleAndMessage().ErrorTitle(), "エラー");
    EXPECT_EQ(manager.ModalTitleAndMessage().TextOrEmpty("img_introduction_gacha_1_title"), "さっそく編成しよう");
    // An unknown key gives an empty text here, so a caller can ask for pages that may not exist.
    EXPECT_EQ(manager.ModalTitleAndMessage().TextOrEmpty("img_introduction_none_title"), "");
    EXPECT_EQ(manager.Tips().Texts().Count(), 28);
}

TEST_F(LocalizationManagerTest, OffersTheLanguagesItCanName) {
    OwnFolders folders;
    Files::Write(folders.Path("locales.json"),
                 R"({"locales": ["ja", "ru", "zh-Hant", "pt-BR", "en"], "fallback": "en"})");
    StringTables::SetFolder(folders.Path(""));
    List<std::string> warnings;
    int listener = Log::AddListener([&](const LogLine& line) { warnings.Add(line.text); });
    // The second pass shows that initializing again gives the same warnings again. They are
    // cleared in between, so the list below holds those of one pass.
    for (int32_t i = 0; i < 2; ++i) {
        warnings.Clear();
        // The task is already finished when it returns, without a single frame.
        EXPECT_FALSE(manager.InitializeAsync({}).IsRunning());
    }
    // The listener holds a reference to warnings, so it must be gone before this function ends.
    Log::RemoveListener(listener);
    StringTables::SetFolder("content/texts");

    std::string names;
    for (const auto& offered : manager.AvailableLocalizationData()) {
        names += NameOf(offered.language) + "=" + offered.displayName + " ";
    }
    // A dash in a locale code becomes an underscore before the language is looked up: zh-Hant is
    // found as zh_Hant, while pt_BR is unknown and left out with a warning.
    EXPECT_THAT(names, testing::EndsWith(" ja=日本語 zh_Hant=繁體中文 en=English "));
    EXPECT_THAT(names, testing::StartsWith("None="));
    EXPECT_THAT(warnings, testing::ElementsAre("unknown locale code (ru) in languageList",
                                               "unknown locale code (pt-BR->pt_BR) in SupportedLanguage"));
}

TEST_F(LocalizationManagerTest, PreloadsFromTheFirstTableToTheLast) {
    OwnFolders folders;
    Files::Write(folders.Path("locales.json"), R"({"locales": ["en"], "fallback": "en"})");
    // Just the first and the last table get a file. That the last one is still loaded shows that
    // missing tables in between don't stop the preload.
    Files::Write(folders.Path("en/ButtonTexts.json"), R"({"close": "first"})");
    Files::Write(folders.Path("en/CommonMessageTexts.json"), R"({"no_item": "last"})");
    StringTables::SetFolder(folders.Path(""));
    Task<> preload = manager.PreloadStringTablesAsync({});
    while (preload.IsRunning()) FrameLoop::RunFrame(1.0 / 60);
    // With the files gone, the texts below can only come from memory.
    Files::DeleteFolder(folders.Path("en"));
    EXPECT_EQ(manager.Button().Close(), "first");
    EXPECT_EQ(manager.CommonMessage().NoItem(), "last");
    StringTables::SetFolder("content/texts");
}

TEST_F(LocalizationManagerTest, NamesStatusesAndTheirValues) {
    const CharacterStatusTable& texts = manager.CharacterStatus();
    EXPECT_EQ(texts.GetStatusName(CharacterStatusType::Extra1), "Shooting");
    EXPECT_EQ(texts.GetGrowthTypeName(CharacterGrowthType::None), "Unknown");
    EXPECT_EQ(texts.GetBattleStageAptitudeTypeName(BattleStageAptitudeType::Normal), "△");
    // The lower limits belong to the higher range: 199 is still short and 200 is medium, 449 is
    // medium and 450 is long. Negative values count as short.
    const std::pair<int64_t, std::string> ranges[] = {
        {-5, "Short"}, {199, "Short"}, {200, "Medium"}, {449, "Medium"}, {450, "Long"}};
    for (const auto& [value, name] : ranges) EXPECT_EQ(texts.GetShootRangeString(value), name) << value;

    EXPECT_EQ(manager.CommonNoun().GetEnergyName(EnergyType::VersusEnemyEventMatch), "Event Match Energy");
    EXPECT_EQ(manager.Training().GetExerciseName(ExerciseType::Lifting), "Juggling");
    EXPECT_EQ(ParameterOfError([&] { return texts.GetStatusName(CharacterStatusType(7)); }), "statusType");
    // Zero isn't the same as None in this enum: None has the name "Unknown", while 0 is an error.
    // For the stage aptitude, None itself is the error.
    EXPECT_EQ(ParameterOfError([&] { return texts.GetGrowthTypeName(CharacterGrowthType(0)); }), "growthType");
    EXPECT_EQ(ParameterOfError([&] { return texts.GetBattleStageAptitudeTypeName(BattleStageAptitudeType::None); }),
              "aptitudeType");
    EXPECT_EQ(ParameterOfError([&] { return manager.CommonNoun().GetEnergyName(EnergyType(3)); }), "energyType");
    EXPECT_EQ(ParameterOfError([&] { return manager.Training().GetExerciseName(ExerciseType(5)); }), "exerciseType");
    EXPECT_EQ(ParameterOfError([&] { return manager.Adv().GetUserFirstPerson(GenderType(3)); }), "genderType");
}

TEST_F(LocalizationManagerTest, FormatsNumbersAndRates) {
    // Rates are counted in ten-thousandths, so 2500 is 25%. The second argument is the largest
    // number of decimals, and zeros at the end are dropped.
    const ParamUnitAndFormatTable& texts = manager.ParamUnitAndFormat();
    EXPECT_EQ(texts.FormatPer(2500, 2), "25%");
    EXPECT_EQ(texts.FormatPer(1234, 1), "12.3%");
    // With a double, the result would be 1.1%.
    EXPECT_EQ(texts.FormatPer(115, 1), "1.2%");
    // 12.5 becomes 13, so a half isn't rounded to the even number, which would give 12.
    EXPECT_EQ(texts.FormatPer(1250, 0), "13%");
    // 12345678 stands for 123456.78, which is rounded to one decimal and then grouped.
    EXPECT_EQ(texts.FormatPerWithNoPer(12345678, 1), "123,456.8");
    EXPECT_EQ(texts.FormatValue(1234, ValueFormatType::ToPercentage), "12.34%");
    EXPECT_EQ(texts.FormatValue(1234, ValueFormatType::RoundOffToNearestWholeNumber), "1234");
    // An unknown format gives an empty text and no error, unlike the names of enum values.
    EXPECT_EQ(texts.FormatValue(1234, ValueFormatType(0)), "");
    EXPECT_EQ(texts.FormatGrowthLevel(5, 10), "Lv.5/10");
    // The flag alone decides about "MAX". The level 5 of 10 isn't compared.
    EXPECT_EQ(texts.FormatGrowthLevel(5, 10, true), "Lv.MAX");
    EXPECT_EQ(ParamUnitAndFormatTable::GetNumberAsCommaSeparatedString(-1234567), "-1,234,567");
}

TEST_F(LocalizationManagerTest, TellsHowLongAgoAndHowLongYet) {
    // The clock of the device doesn't matter.
    apps::AppTime::SyncTime("2030-01-01 12:00:00");
    const DateTime server = apps::AppTime::Now();
    // The spans stay at least half a minute away from the next change of the text, so it doesn't
    // matter if the clock moves on during the test. 23:59:01 is still 23 hours because the units
    // are cut off, not rounded.
    const std::pair<TimeSpan, std::string> ago[] = {
        {TimeSpan(365, 0, 0, 1), "Over a year ago"},
        {TimeSpan(364, 23, 0, 0), "364d ago"},
        {TimeSpan(23, 59, 1), "23h ago"},
        {TimeSpan(0, 59, 1), "59m ago"},
        {TimeSpan(0, 0, 30), "0m ago"},
        {-TimeSpan(0, 30, 30), ""},
        // This is an oddity of the original rule: if the time is whole hours in the future, it counts as now.
        {-TimeSpan(3, 0, 30), "0m ago"},
    };
    for (const auto& [span, text] : ago) EXPECT_EQ(ParamUnitAndFormatTable::FormatDateTimeDiff(server - span), text);
    // A date that can't be parsed counts as very old.
    EXPECT_EQ(ParamUnitAndFormatTable::FormatLastLoginDateTime("yesterday"), "Over a year ago");
    EXPECT_EQ(ParamUnitAndFormatTable::FormatLastLoginDateTime(FormatDate(server, "yyyy-MM-dd HH:mm:ss")), "0m ago");

    // Only the largest unit that isn't zero is shown, so one day and five hours give "1d". Nothing
    // is shown once the time is up.
    const std::pair<TimeSpan, std::string> left[] = {{TimeSpan(1, 5, 0, 0), "1d"},
                                                     {TimeSpan(5, 3, 0), "5h"},
                                                     {TimeSpan(0, 0, 59), "59s"},
                                                     {TimeSpan(), ""},
                                                     {-TimeSpan(1, 0, 0), ""}};
    for (const auto& [span, text] : left) EXPECT_EQ(ParamUnitAndFormatTable::FormatTimeSpanRemaining(span), text);
    const DateTime end = server + TimeSpan(365, 0, 0, 0);
    // The end is 365 days away, which is beyond the limit of 364 days. A limit of -1 means that
    // there is none.
    EXPECT_EQ(ParamUnitAndFormatTable::FormatDateTimeRemaining(end, server, 364), "");
    // The last format wraps the number, then the unit follows, and the other format wraps the
    // result: "[365]", "[365]d", "Only [365]d!".
    EXPECT_EQ(ParamUnitAndFormatTable::FormatDateTimeRemaining(end, server, -1, "Only {0}!", "[{0}]"), "Only [365]d!");
    EXPECT_EQ(ParamUnitAndFormatTable::FormatDateTimeRemaining(server, end, -1), "");
}

TEST_F(LocalizationManagerTest, ReadsBackTheDatesItWritesInEveryLanguage) {
    const DateTime time(2024, 5, 1, 21, 30);
    // The date is written once in English and then read with the format of each locale, as a date
    // may be read after the player has changed the language.
    std::string written = FormatDate(time, manager.ParamUnitAndFormat().DateTimeFormat4());
    for (const std::string& locale : StringTables::Locales()) {
        StringTables::SelectLocale(locale);
        EXPECT_EQ(DateTime::ParseExact(written, manager.ParamUnitAndFormat().DateTimeFormat4()), time) << locale;
    }
}

TEST_F(LocalizationManagerTest, TellsWhenAnEnergyRecovers) {
    struct Case {
        int32_t seconds;
        bool isFullyRecoveredEveryDay;
        std::string time;
    };
    // 18189 seconds are 5 hours, 3 minutes and 9 seconds. Hours are left out below 3600, and a
    // full day of 86400 wraps around to "0:00". For the recovery of a single point, the minutes
    // aren't split into hours: 7505 is 125 times 60 plus 5.
    const Case cases[] = {
        {18189, true, "Full in 5:03:09"}, {3600, true, "Full in 1:00:00"}, {3599, true, "Full in 59:59"},
        {86400, true, "Full in 0:00"},    {7505, false, "+1 in 125:05"},   {42, false, "+1 in 0:42"},
    };
    for (const Case& c : cases) {
        EXPECT_EQ(manager.CommonMessage().FormatEnergyNextRecoveryTime(c.seconds, c.isFullyRecoveredEveryDay), c.time);
    }
}

TEST_F(LocalizationManagerTest, DescribesTheBoardOfATraining) {
    const TrainingTable& texts = manager.Training();
    using Category = TrainingBoardEventCategoryId;
    // The -5 doesn't count as a raised status, so Shooting is the only one named. The next set has
    // two positive values, which is enough for "All Stats".
    const CharacterStatusValues shooting = {0, -5, 0, 0, 0, 0, 1250};
    const CharacterStatusValues two = {100, 0, 0, 0, 0, 2500, 0};
    EXPECT_EQ(texts.GetExerciseAddStatusBonusEffectDescription(shooting), "Practice raises more: Shooting");
    EXPECT_EQ(texts.GetExerciseAddStatusBonusEffectDescription(two), "Practice raises more: All Stats");
    // The 25% come from the 2500, not from the 100 in the same set.
    EXPECT_EQ(texts.GetExerciseAddStatusBonusEffectRewardDescription(Category::Category01, two),
              "Practice gains up by 25%: All Stats");
    // Without any raised status, the text also speaks of all stats instead of leaving the name
    // empty.
    EXPECT_EQ(texts.GetExerciseAddStatusBonusEffectRewardDescription(Category::Category01, {}),
              "Practice gains up by 0%: All Stats");
    EXPECT_EQ(texts.GetExerciseAddStatusBonusEffectRewardDescription(Category::StatusGainAdd, shooting),
              "Practice raises more: Shooting");
    // This category has a fixed text, so the values don't appear in it.
    EXPECT_EQ(texts.GetExerciseAddStatusBonusEffectRewardDescription(Category::AddOtherStatusBonus, two),
              "Practice now raises other stats too!");

    const ExerciseExtraBonusEffectData one = {ExerciseType::Dash, 3, 1000};
    EXPECT_EQ(texts.GetExerciseAddExtraBonusEffectDescription({one}), "Extra bonuses are more likely: Sprints");
    // Both entries are for Dash, but more than one entry already reads as "All Practices". The +3
    // comes from the first and the 25% from the second, in each case the larger value.
    EXPECT_EQ(texts.GetExerciseAddExtraBonusEffectRewardDescription({one, {ExerciseType::Dash, 1, 2500}}),
              "Extra bonus +3 for All Practices (25% chance)");
    // The reward text needs at least one entry, since it has no value to show otherwise.
    EXPECT_THROW(texts.GetExerciseAddExtraBonusEffectRewardDescription(List<ExerciseExtraBonusEffectData>::Empty()),
                 InvalidOperationError);
    EXPECT_EQ(ParameterOfError([&] { return texts.GetExerciseAddExtraBonusEffectDescription({}); }),
              "extraBonusEffectDataList");

    EXPECT_EQ(texts.GetStatusDebuffAnnounceMessage({CharacterStatusType::Stamina, CharacterStatusType::Power}),
              "Counts less for the rating: Stamina · Power");
    EXPECT_EQ(texts.GetStatusDebuffAnnounceMessage(List<CharacterStatusType>::Empty()), "");
}

TEST_F(LocalizationManagerTest, TellsTheStoryOfATraining) {
    const AdvTable& texts = manager.Adv();
    // A status that gains nothing gets no message, so five of the seven values are missing from
    // the keys.
    auto messages = texts.GetRewardStatusMessages({0, 0, 0, 0, 0, 1200, 5});
    EXPECT_THAT(messages.Keys(), testing::ElementsAre(CharacterStatusType::Power, CharacterStatusType::Extra1));
    EXPECT_EQ(messages[CharacterStatusType::Power], "Power went up by 1,200!");
    // The flag replaces the level, so the 7 isn't shown.
    EXPECT_EQ(texts.GetProgressPerformanceMessage(7, true), "Overall practice reached Lv.MAX!");
    EXPECT_EQ(texts.GetProgressExerciseMessage(7, false), "Practice reached Lv.7!");
    // Zero is looked at before the flag, so there is no message even at the maximum.
    EXPECT_EQ(texts.GetProgressPerformanceMessage(0, true), "");
    EXPECT_EQ(texts.GetRewardTipMessage(0), "");
    // Unlike the messages above, zero has a text of its own here: the player learns why nothing
    // was added.
    EXPECT_EQ(texts.GetBoardEventMessageExerciseAddDiceRerollCharges(0), "You can't carry any more dice.");
}

TEST_F(LocalizationManagerTest, TellsWhatUnlocksContent) {
    const CommonMessageTable& texts = manager.CommonMessage();
    EXPECT_EQ(texts.FormatUnlockConditionDetail("Win a match", 12000, "A"),
              "Win a match\nTeam Rating 12,000 (A) or higher");
    EXPECT_EQ(texts.FormatContentsUnlock("Club"), "Club unlocked!");
    EXPECT_EQ(texts.FormatSpeakBalloon(MissionTabType::Total), manager.ModalTitleAndMessage().TotalMission());
    // An unknown tab gets the text of the daily missions and no error.
    EXPECT_EQ(texts.FormatSpeakBalloon(MissionTabType(4)), manager.ModalTitleAndMessage().DailyMission());
}

}  // namespace
