#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/scene_object.h"
#include "platform/record.h"

namespace engine_core::pages {

// One action of the script: something that the tutorial says, or that the player is to touch.
struct TutorialAction {
    std::string at;  // the page, window or moment with which it begins; if empty, right after the action before
    // Key of a text in TutorialTexts; it stands beside the marked object, or alone until the player touches the screen.
    std::string say;
    std::string picture;  // or a picture to show, by its name; see `OpenImageModalAsync`
    std::string touch;  // the object to mark, as the templates name it: "HomePage/Training"
    int64_t characterMId = 0;  // if set, only this character's row among those that `touch` names
    int32_t delay = 0;  // in milliseconds
    bool isHeld = false;  // the player has to hold his touch
    bool isByItself = false;  // the tutorial touches the object itself
    bool endsStep = false;  // the touch ends the step: the button doesn't do what it usually does
};
RECORD(TutorialAction, at, say, picture, touch, characterMId, delay, isHeld, isByItself, endsStep)

// What a step opens when it begins, also after a restart of the game.
ENUM(TutorialEntrance, Home,
     Story,  // a story without the rest of the game
     Training,  // a new training
     TrainingMatch,  // a match within the training
     Match)

// A step of the tutorial. The server knows it by its number, and its replies come from a recording.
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
    int64_t speakerMId = 0;  // the character who speaks the texts
    int64_t releasedCharacterMId = 0;  // the character whom the player gets for collected pieces
    // The characters in the recorded training: the trainee, one who supports him, and one lent by a friend.
    int64_t traineeMId = 0;
    int64_t supporterMId = 0;
    int64_t friendMId = 0;
    int64_t formationMId = 1;  // the formation of the player's first team
    List<TutorialStep> steps = List<TutorialStep>::Empty();
};

// The server's replies in a step, recorded once, for `RecordedReplies`. An example is "600.replies.asset".
class TutorialRecording : public Object {
public:
    explicit TutorialRecording(std::string text) : text(std::move(text)) {}
    const std::string text;
};

}  // namespace engine_core::pages
