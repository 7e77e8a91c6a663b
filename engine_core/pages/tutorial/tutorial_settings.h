#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/scene_object.h"
#include "platform/record.h"

namespace engine_core::pages {

// One thing that the tutorial says, or that the player is to touch.
struct TutorialAction {
    std::string at;  // with what it begins: a page, a window, a moment. Empty: right after the one before
    std::string say;  // a text, by its key in TutorialTexts: beside what glows, or alone until the screen is touched
    std::string picture;  // or one of the introductions
    std::string touch;  // what glows, as it is called in the templates: "HomePage/Training"
    int64_t characterMId = 0;  // in that list, his row
    int32_t delay = 0;  // in milliseconds
    bool isHeld = false;  // a touch that stays
    bool isByItself = false;  // nobody has to touch it
    bool endsStep = false;  // the touch is the tutorial's alone: the next step comes in place of what the button does
};
RECORD(TutorialAction, at, say, picture, touch, characterMId, delay, isHeld, isByItself, endsStep)

// How a step begins, also after a restart.
ENUM(TutorialEntrance, Home,
     Story,  // and nothing else
     Training,  // a new run
     TrainingMatch,  // the match in which the run stands
     Match)

// A step has the number by which the server knows it. Its replies are prepared: they were recorded once.
struct TutorialStep {
    int64_t step = 0;
    TutorialEntrance entrance = TutorialEntrance::Home;
    std::string story;
    List<TutorialAction> actions = List<TutorialAction>::Empty();
};
RECORD(TutorialStep, step, entrance, story, actions)

// The tutorial: its steps, in the order in which they are played.
class TutorialSettings : public Component {
public:
    int64_t speakerMId = 0;  // who says what stands beside things that glow
    int64_t releasedCharacterMId = 0;  // who joins the club for his pieces
    // Who takes part in the training that was recorded: the trainee, who is brought in, and who comes as a friend.
    int64_t traineeMId = 0;
    int64_t supporterMId = 0;
    int64_t friendMId = 0;
    int64_t formationMId = 1;  // of the first team
    List<TutorialStep> steps = List<TutorialStep>::Empty();
};

// What the server has said while a step was recorded, as `RecordedReplies` reads it: "600.replies.asset" is one.
class TutorialRecording : public Object {
public:
    explicit TutorialRecording(std::string text) : text(std::move(text)) {}
    const std::string text;
};

}  // namespace engine_core::pages
