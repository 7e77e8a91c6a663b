/*
 * Opens the banners that announce changes on the board. One component picks the banner that fits
 * the kind of change, and the other picks one of two messages before it opens itself through its
 * base class.
 */
#include "engine_core/common_ui/training/training_map_change_ui.h"

#include "engine_core/common_data/training/training_types.h"
#include "engine_core/common_ui/training/training_pace.h"

namespace engine_core::common_ui {

COMPONENT(SugorokuBoardMapChangeTriggeredUI, gradeUpPieceEffectUI, addPieceEffectUI, addPieceItemUI)
COMPONENT(TrainingTwofoldTriggeredUI, message, otherMessage)

Task<> SugorokuBoardMapChangeTriggeredUI::OpenAndWaitCloseAsync(common_data::SugorokuBoardMapChangeEffectType type,
                                                                TrainingPace pace, CancellationToken token) {
    switch (type) {
        using enum common_data::SugorokuBoardMapChangeEffectType;
        case None: break;
        case GradeUpPieceEffect: return gradeUpPieceEffectUI->OpenAndWaitCloseAsync(std::move(pace), std::move(token));
        case AddPieceEffect: return addPieceEffectUI->OpenAndWaitCloseAsync(std::move(pace), std::move(token));
        case AddPieceItem: return addPieceItemUI->OpenAndWaitCloseAsync(std::move(pace), std::move(token));
    }
    // None, or a value without a case, ends here with a task that finishes at once, so callers can
    // await the result without checking the type.
    return []() static -> Task<> { co_return; }();
}

Task<> TrainingTwofoldTriggeredUI::OpenAndWaitCloseAsync(bool isOther, TrainingPace pace, CancellationToken token) {
    // Both objects are set on each call, so the message of an earlier call doesn't stay visible
    // beside the new one.
    message->SetActive(!isOther);
    otherMessage->SetActive(isOther);
    return TrainingTriggeredUI::OpenAndWaitCloseAsync(std::move(pace), std::move(token));
}

}  // namespace engine_core::common_ui
