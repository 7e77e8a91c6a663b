#include "app/with_tools/tutorial_step.h"

#include "sandbox/tutorial.h"
#include "tests/sandbox/test_client.h"

namespace app::with_tools {

TEST(TutorialStep, FollowsAllThatComeBeforeIt) {
    using engine_core::networking::UserGetDataAPIResponse;
    sandbox::Server server({.beginner = sandbox::Beginner::Newcomer});
    for (int64_t next : {0, 1, 700, 850, 900, 1000, 9998}) {
        BeginAtStep(next);
        sandbox::Client client(server);
        client.LogIn();
        auto finished = client.Ask<UserGetDataAPIResponse>("user/getData").user.finishedTutorialNumberList;
        for (int64_t step : engine_core::common_data::TutorialSteps)
            EXPECT_EQ(finished.Contains(step), step < next) << step << next;
    }
    BeginAtStep(0);
}

}  // namespace app::with_tools
