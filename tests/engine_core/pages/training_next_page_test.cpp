/*
 * Checks which page follows from a server reply and the page that has just ended. PagesOf turns a
 * short description of a reply into turn and event data, then asks for the next page again and
 * again without changing that data. The names of the pages are joined into one string, so each
 * expectation shows a whole path.
 */
#include "engine_core/pages/training/training_next_page.h"

#include <gtest/gtest.h>

#include "engine_core/common_data/training/training_event_data.h"
#include "engine_core/common_data/training/training_turns.h"

namespace engine_core::pages {
namespace {

using common_data::TrainingAdviceCharacterData;
using common_data::TrainingEventType;
using common_data::TrainingInTurnPhase;
using common_data::TrainingProgressEventData;
using common_data::TrainingProgressTurnData;
using common_data::TrainingSectionData;
using common_data::TrainingSectionResultData;
using enum TrainingPageType;
using Event = TrainingEventType;

// The part of a reply that decides which page comes next.
struct Reply {
    Event event = Event::RollDice;
    // Tells which section data the reply holds. GoesOn and IsFirst have a current section,
    // HasEnded has just a result, IsNext has both, and None has neither. IsFirst also sets the
    // first turn and adds an advice character.
    enum Section { GoesOn, IsFirst, HasEnded, IsNext, None } section = GoesOn;
    bool isEnd = false;
};

// All pages that are opened after a reply, until one of them sends a request.
std::string PagesOf(const Reply& reply, Optional<TrainingPageType> ended = {}) {
    TrainingProgressTurnData turn;
    turn.isEndTraining = reply.isEnd;
    turn.elapsedTurnCountInScenario = reply.section == Reply::IsFirst ? 1 : 7;
    // In the first turn the phase keeps its default value, as no choice of action has been
    // reached.
    if (reply.section != Reply::IsFirst) turn.currentInTurnPhase = TrainingInTurnPhase::ActionSelection;
    if (reply.section != Reply::None && reply.section != Reply::HasEnded)
        turn.currentSectionData = TrainingSectionData();
    if (reply.section == Reply::HasEnded || reply.section == Reply::IsNext) {
        turn.sectionResultData = TrainingSectionResultData();
    }
    TrainingProgressEventData event;
    event.currentEventType = reply.event;
    if (reply.section == Reply::IsFirst) event.currentAdviceCharacterData = TrainingAdviceCharacterData();

    std::string pages;
    // The limit turns an endless circle of pages into a string ending in "and so on", which fails
    // the comparison instead of hanging the test.
    for (int32_t i = 0; i < 5; ++i) {
        TrainingNextPage next = NextTrainingPage(turn, event, ended);
        // Cuts off the eight letters of "Training", so TrainingSectionGoal becomes "SectionGoal".
        pages += (next.isAdvice ? "Advice" : NameOf(next.page).substr(8)) + " ";
        // Advice, a section's goal and its result are merely shown, so the same reply has to yield
        // another page after them. Any other page ends the path.
        bool sends = next.page != TrainingSectionGoal && next.page != TrainingSectionResult && !next.isAdvice;
        if (sends) return pages;
        // The page just shown counts as the one that has ended. This is the sole thing that
        // changes between rounds and so what moves the path on.
        ended = next.page;
    }
    return pages + "and so on";
}

TEST(TrainingNextPage, FollowsFromTheReplyAndThePageThatHasEnded) {
    // No page has ended yet, so advice comes first. It leads to the section's goal, and the goal
    // to the page for the event.
    EXPECT_EQ(PagesOf({Event::RollDice, Reply::IsFirst}), "Advice SectionGoal RoleTurnAction ");
    EXPECT_EQ(PagesOf({Event::Talk, Reply::IsFirst}), "Advice SectionGoal EventAdv ");
    EXPECT_EQ(PagesOf({Event::RollDice}, TrainingEventResult), "RoleTurnAction ");
    EXPECT_EQ(PagesOf({Event::ResumeAtRolledDice}), "RoleTurnAction ");
    // One talk follows another.
    EXPECT_EQ(PagesOf({Event::Talk}, TrainingEventAdv), "EventAdv ");
    EXPECT_EQ(PagesOf({Event::Battle}, TrainingEventResult), "EventAdv ");
    // The same reply ends a section and begins the next one.
    EXPECT_EQ(PagesOf({Event::Rest, Reply::IsNext}, TrainingEventResult), "SectionResult SectionGoal EventAdv ");
    // The result comes first. As the reply also has a current section, its goal follows, and the
    // rolled dice decide the last page.
    EXPECT_EQ(PagesOf({Event::RollDice, Reply::IsNext}, TrainingEventAdv), "SectionResult SectionGoal RoleTurnAction ");
    // After the last section comes the last spurt.
    EXPECT_EQ(PagesOf({Event::LastSpurt, Reply::HasEnded}, TrainingEventResult), "SectionResult EventResult ");
    EXPECT_EQ(PagesOf({Event::ResumeAtLastSpurt, Reply::None}), "EventResult ");
    // The end of the training comes before everything else: neither the section's result nor the
    // talk is shown.
    EXPECT_EQ(PagesOf({Event::Talk, Reply::HasEnded, true}, TrainingEventResult), "FinalResult ");
    EXPECT_THROW(PagesOf({Event::OneStepBoard}), ArgumentOutOfRangeError);
}

}  // namespace
}  // namespace engine_core::pages
