#include "app/with_tools/tutorial_step.h"

#include "engine_core/networking/endpoints/user.h"
#include "sandbox/tutorial.h"

static int64_t firstStep = 0;

void app::with_tools::BeginAtStep(int64_t step) {
    firstStep = step;
}

namespace sandbox {

ADD_TO_ANSWER(UserCreate) {
    if (firstStep > 0 && call.players.WhoBegins() == Beginner::Newcomer) SkipTutorial(call, firstStep);
}

}  // namespace sandbox
