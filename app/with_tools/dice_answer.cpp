#include "engine_core/master_data/training/boards.h"
#include "sandbox/call.h"
#include "sandbox/master_data.h"
#include "sandbox/training/run.h"
#include "tools/debug/dice_endpoint.h"

namespace sandbox {

ANSWER(ToolsSetDice) {
    auto& dice = call.player->Edit<Trainings>().trainingRun.pending.cardDiceList;
    // The usual die is always there: it is the only one that isn't used up.
    for (networking::TrainingCardDice& die : dice) {
        auto row = Table<engine_core::master_data::TrainingSugorokuDiceMasterContainer>().FindData(
            die.mTrainingSugorokuDiceId);
        if (row && row->isDisposable == 0) die.valueList = post.valueList;
    }
}

}  // namespace sandbox
