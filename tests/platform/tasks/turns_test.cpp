#include "platform/tasks/turns.h"

#include <gmock/gmock.h>

#include "platform/loop/frame_loop.h"

namespace platform {
namespace {

TEST(Turns, ComeInOrderAndEndWithTheirHold) {
    Ref<Turns> turns = New<Turns>(2);
    std::vector<int> order;
    auto use = [](Ref<Turns> turns, int number, std::vector<int>* order, CancellationToken token) static -> Task<> {
        ScopedHold turn = co_await turns->Take(token);
        order->push_back(number);
        co_await NextFrame();
    };
    CancellationSource impatient;
    List<Task<>> users;
    for (int i = 0; i < 6; ++i) {
        users.Add(use(turns, i, &order, i == 3 ? impatient.Token() : CancellationToken()));
    }
    EXPECT_EQ(turns->Count(), 2);
    impatient.Cancel();
    for (int i = 0; i < 8; ++i) {
        FrameLoop::RunFrame(1.0 / 60);
        EXPECT_LE(turns->Count(), 2);
    }
    EXPECT_THAT(order, testing::ElementsAre(0, 1, 2, 4, 5));
    EXPECT_EQ(turns->Count(), 0);
}

}  // namespace
}  // namespace platform
