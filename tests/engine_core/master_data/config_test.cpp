/*
 * Checks how typed settings are read from a table of named text values. A helper builds a
 * container with one unrelated row and the row under test, and the tests call the Find methods on
 * it. Numbers, switches and lists that can't be parsed give the same result as a missing row, and
 * the payment address is cut down to its origin before the language is added.
 */
#include "engine_core/master_data/config.h"

#include <gmock/gmock.h>

#include "engine_core/utilities/language_utility.h"

namespace engine_core::master_data {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// A table that contains this value under this name.
Ref<ConfigMasterContainer> With(const char* keyName, const char* value) {
    auto config = New<ConfigMasterContainer>();
    // The unrelated row comes first and holds a valid number, so a search that ignored the name
    // would give 7 and fail.
    config->UpdateLocalData(New<ConfigMasterObject>(ConfigMasterValueObject{1, "other", "7", true}));
    config->UpdateLocalData(New<ConfigMasterObject>(ConfigMasterValueObject{2, keyName, value, true}));
    return config;
}

}  // namespace

TEST(ConfigMasterTest, NumbersThatDontParseGiveTheDefault) {
    EXPECT_EQ(With("yellLimit", " 42 ")->FindYellLimit(5), 42);
    // The whole text has to be an integer in the range of the result. The last value is one more
    // than a signed 32-bit number can hold.
    for (const char* wrong : {"42.0", "1,000", "0x10", "", "true", "2147483648"}) {
        EXPECT_EQ(With("yellLimit", wrong)->FindYellLimit(5), 5) << wrong;
    }
    // The case of the name matters.
    EXPECT_EQ(With("YellLimit", "42")->FindYellLimit(5), 5);
    // This id has 64 bits, so the number that was too large above is valid here.
    EXPECT_EQ(With("pointIdGem", "2147483648")->FindGoldPointMId(0), 2147483648);

    // Switches are read as numbers: anything but zero is true. The word "false" isn't a number, so
    // the default applies.
    EXPECT_TRUE(With("enableCombatPowerCoefficient", "-1")->FindEnableCombatPowerCoefficient(false));
    EXPECT_FALSE(With("enableCombatPowerCoefficient", "0")->FindEnableCombatPowerCoefficient(true));
    EXPECT_TRUE(With("enableCombatPowerCoefficient", "false")->FindEnableCombatPowerCoefficient(true));
}

TEST(ConfigMasterTest, ListsThatDontParseAreAsGoodAsMissing) {
    // Numbers after the first two of a pair are ignored, so the 1 is dropped.
    auto pairs = With("combatPowerCoefficientList", "[[0,10000],[500,9000,1]]")->FindCombatPowerCoefficientList({});
    EXPECT_THAT(pairs[0].l, ElementsAre(0, 10000));
    EXPECT_THAT(pairs[1].l, ElementsAre(500, 9000));
    // A single wrong pair rejects the whole list. The default comes back, recognized by its 7.
    for (const char* wrong : {"[[0]]", "[null]", "[[0,1.5]]", "{}", "null", "", "[[0,1]"}) {
        EXPECT_EQ(With("combatPowerCoefficientList", wrong)->FindCombatPowerCoefficientList({{{7, 8}}})[0].l[0], 7)
            << wrong;
    }
    EXPECT_EQ(New<ConfigMasterContainer>()->FindCombatPowerCoefficientList({{{1, 2}}}).Count(), 1);

    auto missions = [](const char* value) {
        // This method takes no default, so a list that can't be parsed becomes empty.
        return With("missionCategoryIdForHomeActionA", value)->FindMissionCategoryIdForHomeActionAList();
    };
    EXPECT_THAT(missions("[]"), IsEmpty());
    EXPECT_THAT(missions("[3, 4]"), ElementsAre(3, 4));
    EXPECT_THAT(missions("[1.5]"), IsEmpty());
    // In a list of texts, null becomes an empty entry and doesn't reject the list.
    EXPECT_THAT(
        With("webPaymentDisableVersionListAndroidNativeApp", R"(["1.0", null])")->FindWebPaymentDisableVersionList(),
        ElementsAre("1.0", ""));
}

TEST(ConfigMasterTest, ThePaymentPageIsThatOfThePlayersLanguage) {
    // The expected code comes from the same utility, so the test doesn't depend on the current
    // language.
    std::string language = "/" + utilities::LanguageUtility::GetCurrentLanguageCodeForOfficialSite() + "/";
    auto url = [](const char* value) { return With("webPaymentUrlJapan", value)->FindWebPaymentUrl(); };
    // Path, query and fragment are dropped. The port stays unless it is the usual one of the
    // scheme: 443 disappears for https, 8080 stays.
    EXPECT_EQ(url("https://pay.example.com/shop/?a=1#b"), "https://pay.example.com" + language);
    EXPECT_EQ(url("https://pay.example.com:443/"), "https://pay.example.com" + language);
    EXPECT_EQ(url("http://localhost:8080/shop"), "http://localhost:8080" + language);
    // A value that isn't an address is kept as it is and gets the language too, but an empty one
    // stays empty.
    EXPECT_EQ(url("soon"), "soon" + language);
    EXPECT_EQ(url(""), "");
    EXPECT_EQ(New<ConfigMasterContainer>()->FindWebPaymentUrl(), "");
}

}  // namespace engine_core::master_data
