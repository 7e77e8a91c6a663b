/*
 * Turns the tutorial's lessons into stored server replies, from seeds that are either searched for
 * anew or read back from the replies already stored. It writes one asset per recorded step and
 * prints what happened in it.
 */
#include "app/tutorial_command.h"

#include <fmt/format.h>

#include "app/tutorial_recording.h"
#include "platform/device/files.h"

namespace app {

namespace {

constexpr const char* Help = R"(Usage: ./run tutorial [--again]

Plays the tutorial's lessons as a newcomer who does what he is told, with one luck after the other until they tell its
story well, and writes down what the server replies: content/assets/Settings/Tutorials/STEP.replies.asset.
Run it when replies, tables or rules have changed; a test says when.

  --again   with the luck that is stored, which takes a second. The story may have become another one
)";

}  // namespace

int RunTutorialCommand(const platform::List<std::string>& arguments) {
    // Counts only as the sole argument; anything else prints the help, with 2 as the exit code
    // unless --help comes first.
    const bool isAgain = arguments.Count() == 1 && arguments.First() == "--again";
    if (!isAgain && !arguments.IsEmpty()) {
        fmt::print("{}", Help);
        return arguments.First() == "--help" ? 0 : 2;
    }
    try {
        // The whole list is recorded before the first write, so a failing lesson leaves the stored
        // replies, which also hold the seeds, as they were.
        for (const LessonRecording& recording : RecordLessons(isAgain ? StoredLessons() : FindLessons())) {
            platform::Files::Write(LessonRecording::FileOf(recording.step), recording.Text(), false);
            fmt::print("Step {}: {} replies\n", recording.step, recording.replies.size());
            for (const std::string& line : recording.lines) fmt::print("  {}\n", line);
        }
        return 0;
    } catch (const platform::Error& error) {
        fmt::print(stderr, "{}\n", error.Text());
        return 1;
    }
}

}  // namespace app
