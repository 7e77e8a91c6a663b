#include "platform/log.h"

#include <gmock/gmock.h>

using platform::Log;

TEST(Log, NoTextPassesForALineOfItsOwn) {
    testing::internal::CaptureStderr();
    Log::Message("Not a number: 7\n12:00:00.000 E All is lost\r12:00:00.000 E Again");
    const std::string written = testing::internal::GetCapturedStderr();
    EXPECT_THAT(written, testing::EndsWith("7\n    12:00:00.000 E All is lost\n    12:00:00.000 E Again\n"));
}

TEST(Log, NoTextGivesOrdersToTheTerminal) {
    testing::internal::CaptureStderr();
    Log::Error("Füße\t\x1b]52;c;cm0gLXJm\x07 \x7f \u009b31m \x9bm");
    const std::string written = testing::internal::GetCapturedStderr();
    EXPECT_THAT(written, testing::EndsWith(" Füße\t?]52;c;cm0gLXJm? ? ?31m \uFFFDm\n"));
}
