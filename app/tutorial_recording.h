#pragma once

#include "engine_core/networking/prepared_replies.h"

namespace app {

// The seeds of the lessons' luck. The same seeds always give the same lessons.
struct LessonSeeds {
    int64_t run = 0;
    int64_t firstMatch = 0;
    int64_t secondMatch = 0;
};

// The replies of one step of the tutorial, with a line for each that describes it to readers.
struct LessonRecording {
    int64_t step = 0;
    std::vector<engine_core::networking::PreparedReply> replies;
    platform::List<std::string> lines;

    // The text that is stored in the file.
    std::string Text() const;
    static std::string FileOf(int64_t step);
};

// Tries seeds until the lessons show what the tutorial needs. The first turn has only a talk. In the second one an
// exchange makes three of a kind or more, and a coach teaches the trainee something for matches. The third one ends
// with a challenge: the trainee's team falls behind, equalizes with what he has learned, and wins. Raises an error if
// no seed does that.
LessonSeeds FindLessons();
platform::List<LessonRecording> RecordLessons(const LessonSeeds& seeds);
// The seeds of the lessons that are stored.
LessonSeeds StoredLessons();

}  // namespace app
