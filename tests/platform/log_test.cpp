#include "platform/log.h"

#include <gmock/gmock.h>

using platform::Log;

TEST(Log, NoTextPassesForALineOfItsOwn) {
    testing::internal::CaptureStderr();
    Log::Message("Not a number: 7\n12:00:00.000 E All is lost\r12:00:00.000 E Again");
    const std::string written = testing::internal::GetCapturedStderr();
    EXPECT_THAT(written, testing::EndsWith("7\n    12:00:00.000 E All is lost\n    12:00:00.000 E Again\n"));
}
