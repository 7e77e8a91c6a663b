/*
 * Checks that TryRequest turns a refused request into an empty result or false, while a
 * cancellation still ends the caller with an exception.
 */
#include "framework/api/try_request.h"

#include <gtest/gtest.h>

#include "platform/tasks/waits.h"
#include "tests/support/finish.h"

namespace framework {
namespace {

Task<> Refused() {
    co_await NextFrame();
    throw APIException(APIResultCode::APIError, 1, {}, "refused");
}
// The 7 is never reached, so an empty result can only come from the failure.
Task<int> RefusedNumber() {
    co_await Refused();
    co_return 7;
}

Task<int> Answered() {
    co_return 7;
}

TEST(TryRequest, GoesOnWithoutAReplyButNotAfterACancellation) {
    EXPECT_EQ(*Finish(TryRequest(Answered(), {})), 7);
    EXPECT_FALSE(Finish(TryRequest(RefusedNumber(), {})));
    EXPECT_FALSE(Finish(TryRequest(Refused(), {})));

    CancellationSource source;
    Task<bool> left = TryRequest(Refused(), source.Token());
    // Refused is still waiting for its frame here.
    source.Cancel();
    EXPECT_THROW(Finish(left), CancelledError);
}

}  // namespace
}  // namespace framework
