#include "engine_core/networking/endpoints/training.h"

namespace engine_core::networking {

namespace {

// Numbers below 0 name actions that have no number of their own.
enum ActionCode : int64_t { NoNumber = -1, Rest = -3 };

TrainingProgressAPIPost Action(int64_t value) {
    TrainingProgressAPIPost post;
    post.value = value;
    return post;
}

}  // namespace

TrainingProgressAPIPost TrainingProgressAPIPost::CreateMoveNextOneStepBoardPieceActionPost(int64_t pieceIndexInTurn) {
    return Action(pieceIndexInTurn);
}

TrainingProgressAPIPost TrainingProgressAPIPost::CreateLastSpurtEndActionPost() {
    return Action(NoNumber);
}

TrainingProgressAPIPost TrainingProgressAPIPost::CreateRestActionPost() {
    return Action(Rest);
}

TrainingProgressAPIPost TrainingProgressAPIPost::CreateEndTalkPost(int64_t advChoiceId) {
    return Action(advChoiceId);
}

}  // namespace engine_core::networking
