#pragma once

#include "engine_core/networking/prepared_replies.h"

namespace app {

// Where luck begins in the lessons. The same always tell the same story.
struct LessonSeeds {
    int64_t run = 0;
    int64_t firstMatch = 0;
    int64_t secondMatch = 0;
};

// The replies of one step of the tutorial, and a line for each that tells a reader what happens.
struct LessonRecording {
    int64_t step = 0;
    std::vector<engine_core::networking::PreparedReply> replies;
    platform::List<std::string> lines;

    // As it is stored.
    std::string Text() const;
    static std::string FileOf(int64_t step);
};

// Plays with one luck after the other until the lessons tell what the tutorial wants to show: nothing happens in the
// first turn but a talk; in the second one an exchange makes three of a kind and more, and a coach teaches the trainee
// something that he can do in a match; the third one ends with a challenge. He falls behind there, equalizes with what
// he has learned, and wins in the end. Raises an error if there is none such.
LessonSeeds FindLessons();
platform::List<LessonRecording> RecordLessons(const LessonSeeds& seeds);
// Of the lessons that are stored.
LessonSeeds StoredLessons();

}  // namespace app
