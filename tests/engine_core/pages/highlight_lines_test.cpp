/*
 * Checks the lines that LinesOf writes about the goals of a league match. Each goal is given with
 * its half, its minute, the side that scored and the score, and the line must contain the right
 * phrase and the total score. The phrases come from the game's own texts, so the test doesn't
 * depend on their wording.
 */
#include "engine_core/pages/guild_battle/highlight_lines.h"

#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/guild_battle/league_texts.h"
#include "tests/engine_core/common_data/made_up_data.h"

namespace engine_core::pages {

using networking::BattleV2HighlightLog;

struct HighlightLines : common_data::MadeUpData {
    struct Goal {
        int64_t half, minute;
        bool isOurs;
        // The score within this half only; the second half starts again at 0:0.
        List<int64_t> score;
    };
    static BattleV2HighlightLog Of(const Goal& goal) {
        return {.isOurs = goal.isOurs,
                .time = goal.minute,
                .round = goal.half,
                .actionType = static_cast<int64_t>(in_games::HighlightLogActionType::Goal),
                .winningPointList = goal.score};
    }
};

// The text of a goal depends on the score before it, even if that is from the first half. The time of the second half
// starts at 0.
TEST_F(HighlightLines, TellGoalsByWhatTheyMeanForTheScore) {
    const auto& texts = Texts().InGameSingleBattle();
    const std::string first = texts.HighlightLogGoalFirst(), tie = texts.HighlightLogGoalTie(),
                      comeback = texts.HighlightLogGoalReversal(), inFront = texts.HighlightLogGoalGoAhead(),
                      another = texts.HighlightLogGoalAdditionalPoint(), oneBack = texts.HighlightLogGoalPullBack();
    // For each goal in the order of play, the phrase and the total score that its line must
    // contain.
    struct Case {
        std::vector<Goal> goals;
        std::vector<std::pair<std::string, std::string>> told;
    };
    // In the first match, 1:2 at the break and 1:0 in the second half make 2:2, a tie. The next
    // goal makes 3:2, a comeback, because the scorers had been behind. In the second match, 2:1
    // only puts them in front, since they never were. In the third, 0:2 becomes 1:2, which still
    // leaves them behind.
    for (const Case& match :
         std::vector<Case>{{{{1, 12, true, {1, 0}},
                             {1, 30, false, {1, 1}},
                             {1, 40, false, {1, 2}},
                             {2, 7, true, {1, 0}},
                             {2, 9, true, {2, 0}}},
                            {{first, ScoreText(1, 0)},
                             {tie, ScoreText(1, 1)},
                             {comeback, ScoreText(1, 2)},
                             {tie, ScoreText(2, 2)},
                             {comeback, ScoreText(3, 2)}}},
                           {{{1, 1, true, {1, 0}}, {1, 2, false, {1, 1}}, {1, 3, true, {2, 1}}, {2, 4, true, {1, 0}}},
                            {{first, ScoreText(1, 0)},
                             {tie, ScoreText(1, 1)},
                             {inFront, ScoreText(2, 1)},
                             {another, ScoreText(3, 1)}}},
                           {{{1, 1, false, {0, 1}}, {1, 2, false, {0, 2}}, {2, 3, true, {1, 0}}},
                            {{first, ScoreText(0, 1)}, {another, ScoreText(0, 2)}, {oneBack, ScoreText(1, 2)}}}}) {
        auto goals = List<BattleV2HighlightLog>::Empty();
        // The order of the goals doesn't matter.
        for (size_t i = match.goals.size(); i-- > 0;) goals.Add(Of(match.goals[i]));
        auto lines = LinesOf(goals);
        // Stops here if the numbers differ, because the loop uses the same index for both lists.
        ASSERT_EQ(lines.size(), match.told.size());
        for (size_t i = 0; i < lines.size(); ++i) {
            EXPECT_THAT(lines[i].text, testing::HasSubstr(match.told[i].first)) << i;
            EXPECT_THAT(lines[i].text, testing::HasSubstr(match.told[i].second)) << i;
            EXPECT_EQ(lines[i].isOurs, match.goals[i].isOurs);
        }
    }
}

TEST_F(HighlightLines, LeaveOutWhatNobodyKnows) {
    // No kind of action has the number 77, so this entry gets no line. The goal without a score
    // still gets one, which makes two.
    BattleV2HighlightLog unknown{.round = 1, .actionType = 77};
    EXPECT_EQ(LinesOf({unknown, Of({1, 3, true, {1, 0}}), Of({1, 4, false, {}})}).size(), 2);
}

}  // namespace engine_core::pages
