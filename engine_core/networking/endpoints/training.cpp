/*
 * Builds the posts for "training/progress", one factory for each kind of player action. All of
 * them go through Action, which puts a number into `value`, and then fill just those entries of
 * `args` that the action needs. The number is either the player's own choice, such as a place in
 * the hand, or one of the negative codes.
 */
#include "engine_core/networking/endpoints/training.h"

namespace engine_core::networking {

namespace {

// Negative numbers stand for actions that have no number of their own.
enum ActionCode : int64_t { NoNumber = -1, Rest = -3, BattleApply = -4 };

// Starts from a default post, so entries of `args` that a factory doesn't set keep their defaults.
// ActionCode is an unscoped enum and converts to int64_t by itself; as an enum class it would need
// a cast at each call.
TrainingProgressAPIPost Action(int64_t value) {
    TrainingProgressAPIPost post;
    post.value = value;
    return post;
}

}  // namespace

TrainingProgressAPIPost TrainingProgressAPIPost::CreateMoveNextOneStepBoardPieceActionPost(int64_t pieceIndexInTurn) {
    // Sent unchanged, so index 2 gives `value` 2. It must not be negative, or it would coincide
    // with a code: -3 is Rest.
    return Action(pieceIndexInTurn);
}

TrainingProgressAPIPost TrainingProgressAPIPost::CreateRollDiceActionPost(int64_t diceMId, int64_t selectedNumber) {
    // The roll has no number of its own, so `value` is -1 and the die is named in `args`.
    TrainingProgressAPIPost post = Action(NoNumber);
    post.args.mTrainingSugorokuDiceId = diceMId;
    post.args.selectDiceNumber = selectedNumber;
    return post;
}

TrainingProgressAPIPost TrainingProgressAPIPost::CreateCardSwapActionPost(int64_t goalPieceId, int64_t handPlace,
                                                                          int64_t boardPlace) {
    TrainingProgressAPIPost post = Action(NoNumber);
    post.args.mTrainingSugorokuPieceId = goalPieceId;
    post.args.delTrainingCardIndex = handPlace;
    post.args.selectTrainingCardIndex = boardPlace;
    return post;
}

TrainingProgressAPIPost TrainingProgressAPIPost::CreateLastSpurtEndActionPost() {
    // Same `value` as a roll or a card swap, but with `args` left untouched.
    return Action(NoNumber);
}

TrainingProgressAPIPost TrainingProgressAPIPost::CreateExerciseActionPost(int64_t handPlace, int64_t goalPieceId,
                                                                          int64_t fixedDiceNumber) {
    TrainingProgressAPIPost post = Action(handPlace);
    post.args.mTrainingSugorokuPieceId = goalPieceId;
    post.args.fixedDiceNumber = fixedDiceNumber;
    // Derived from the number, so the two can't disagree: 4 gives true, 0 gives false. Hence 0
    // can't be sent as a fixed number.
    post.args.fixesDice = fixedDiceNumber != 0;
    return post;
}

TrainingProgressAPIPost TrainingProgressAPIPost::CreateRestActionPost() {
    return Action(Rest);
}

TrainingProgressAPIPost TrainingProgressAPIPost::CreateBattleApplyActionPost(int64_t mTrainingIntentionalEventId) {
    // The code says that a match is accepted, and the id in `args` says which.
    TrainingProgressAPIPost post = Action(BattleApply);
    post.args.mTrainingIntentionalEventId = mTrainingIntentionalEventId;
    return post;
}

TrainingProgressAPIPost TrainingProgressAPIPost::CreateEndTalkPost(int64_t advChoiceId) {
    return Action(advChoiceId);
}

TrainingProgressAPIPost TrainingProgressAPIPost::CreateEndBattlePost(int64_t resultType, int64_t activityRank) {
    // Here `value` is the result of the match, not an action code.
    TrainingProgressAPIPost post = Action(resultType);
    post.args.activityRank = activityRank;
    return post;
}

}  // namespace engine_core::networking
