/*
 * Checks the posts that the factory functions of TrainingProgressAPIPost build for the player's
 * actions. Each post has a number and a set of arguments, and both are compared with what is
 * expected for the action.
 */
#include <gtest/gtest.h>

#include "engine_core/networking/endpoints/training.h"
#include "platform/data/json.h"

namespace engine_core::networking {

// The values that the server reads for each action. All others have their defaults.
TEST(TrainingActions, SayWhatThePlayerDoes) {
    using Post = TrainingProgressAPIPost;
    auto check = [](const Post& post, int64_t value, const std::string& args) {
        EXPECT_EQ(post.value, value);
        // Both sides pass through the same writer, so the expected text may leave out defaults. An
        // argument that is set by mistake still shows up as a difference.
        EXPECT_EQ(WriteJson(post.args), WriteJson(ReadJson<TrainingProgressArgs>(args)));
    };
    check(Post::CreateMoveNextOneStepBoardPieceActionPost(3), 3, "{}");
    check(Post::CreateRollDiceActionPost(7, 0), -1, R"({"mTrainingSugorokuDiceId": 7})");
    check(Post::CreateRollDiceActionPost(4, 5), -1, R"({"mTrainingSugorokuDiceId": 4, "selectDiceNumber": 5})");
    check(Post::CreateCardSwapActionPost(9, 2, -1), -1,
          R"({"mTrainingSugorokuPieceId": 9, "delTrainingCardIndex": 2, "selectTrainingCardIndex": -1})");
    check(Post::CreateLastSpurtEndActionPost(), -1, "{}");
    // A fixed number of 0 means none and leaves both dice fields at their defaults; 4 sets the
    // number and the flag.
    check(Post::CreateExerciseActionPost(2, 9, 0), 2, R"({"mTrainingSugorokuPieceId": 9})");
    check(Post::CreateExerciseActionPost(2, 9, 4), 2,
          R"({"mTrainingSugorokuPieceId": 9, "fixedDiceNumber": 4, "fixesDice": true})");
    check(Post::CreateRestActionPost(), -3, "{}");
    check(Post::CreateBattleApplyActionPost(8), -4, R"({"mTrainingIntentionalEventId": 8})");
    check(Post::CreateEndTalkPost(12), 12, "{}");
    check(Post::CreateEndBattlePost(1, 3), 1, R"({"activityRank": 3})");
}

}  // namespace engine_core::networking
