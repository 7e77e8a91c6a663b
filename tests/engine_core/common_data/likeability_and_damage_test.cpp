/*
 * Checks two rules that look up a character's state in step tables: points given to a character
 * become a likeability level, and damage from guild battles becomes lost health and changed status
 * values. Both tests add their rows first and expect an empty result where the rows are missing.
 */
#include "engine_core/common_data/characters/character_likeability.h"
#include "engine_core/common_data/characters/permanent_damage.h"
#include "engine_core/common_data/skills/battle_skill_data.h"
#include "engine_core/master_data/characters/enhancements.h"
#include "engine_core/master_data/characters/permanent_damage.h"
#include "tests/engine_core/common_data/made_up_data.h"

namespace engine_core::common_data {
namespace {

using namespace master_data;

struct CharacterRules : MadeUpData {};

TEST_F(CharacterRules, PresentsRaiseLikeability) {
    Add(Tables().CharaLikeabilityRewardMaster(), {.id = 1, .mCharaId = 77, .mEnhanceId = 5});
    // The reward row alone isn't enough: without levels for its mEnhanceId there is nothing to
    // progress through.
    EXPECT_FALSE(CharacterLikeabilityMasterWrapData::OfCharacter(77));
    // Levels are added out of order, so the lookup can't rely on the order of the table.
    for (auto [level, total] : {std::pair(0, 0), {2, 30}, {1, 10}, {3, 60}})
        Add(Tables().EnhanceLevelMaster(), {.id = level + 1, .mEnhanceId = 5, .level = level, .totalExp = total});
    auto likeability = CharacterLikeabilityMasterWrapData::OfCharacter(77);
    ASSERT_TRUE(likeability);
    auto at = [&](int64_t points) {
        auto progress = likeability->ProgressAt(points);
        return std::tuple(progress.level, progress.points, progress.neededPoints);
    };
    EXPECT_EQ(at(0), std::tuple(0, 0, 10));
    // Points and needs are counted from the start of the level: 29 - 10 = 19 of 30 - 10 = 20.
    EXPECT_EQ(at(29), std::tuple(1, 19, 20));
    EXPECT_EQ(at(30), std::tuple(2, 0, 30));
    // At the last level nothing more is needed, and the rate must be 1 instead of 0 divided by 0.
    EXPECT_EQ(at(999), std::tuple(3, 0, 0));
    EXPECT_EQ(likeability->ProgressAt(999).Rate(), 1);
}

TEST_F(CharacterRules, GuildBattlesTireCharacters) {
    Add(Tables().CharaPermanentDamageRelationMaster(), {.id = 1,
                                                        .battleContentType = 51,
                                                        .battleContentMasterId = 9,
                                                        .damageMax = 8,
                                                        .mCharaPermanentDamageCorrectionId = 3});
    // The rates for damage 0 are no JSON object, which has to be read as no correction.
    for (auto [damage, rates] : {std::pair(0, "0"), {2, R"({"atk": 8000})"}, {4, R"({"atk": 15000})"}}) {
        Add(Tables().CharaPermanentDamageCorrectionMaster(),
            {.id = damage + 1, .mCharaPermanentDamageCorrectionId = 3, .damage = damage, .paramStdMap = rates});
    }
    EXPECT_FALSE(PermanentDamage::OfColosseum(8));
    PermanentDamage rules = *PermanentDamage::OfColosseum(9);
    // Health is (8 - damage) / 8. Halves go to the even number, so 87.5 gives 88 but 62.5 gives
    // 62. It stops at 0, yet negative damage may lift it above 100.
    for (auto [damage, left] : {std::pair(1, 88), {3, 62}, {8, 0}, {9, 0}, {-4, 150}})
        EXPECT_EQ(rules.RemainingHealthPercentage(damage), left) << damage;
    CharacterStatus status({1234, 500, 0, 0, 0, 0, 0});
    EXPECT_EQ(rules.Apply(status, 1), status);
    // Damage 3 uses the row for 2: 1234 * 0.8 = 987.2, cut to 987. Damage 100 uses the last row,
    // 1234 * 1.5 = 1851.
    EXPECT_EQ(rules.Apply(status, 3), CharacterStatus({987, 500, 0, 0, 0, 0, 0}));
    EXPECT_EQ(rules.Apply(status, 100), CharacterStatus({1851, 500, 0, 0, 0, 0, 0}));
    // Undo must make up for the lost fraction: 987 / 0.8 = 1233.75 has to come back as 1234.
    for (int64_t damage : {1, 3, 100}) EXPECT_EQ(rules.Undo(rules.Apply(status, damage), damage), status);
    // Without a correction the given power is returned as it is, even though it doesn't fit the
    // status.
    EXPECT_EQ(rules.CalcCombatPower(777, status, {}, 1), 777);
    EXPECT_LT(rules.CalcCombatPower(777777, status, {}, 3), 777777);
}

}  // namespace
}  // namespace engine_core::common_data
