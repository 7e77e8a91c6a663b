#pragma once

#include "engine_core/common_data/training/training_condition_data.h"

namespace engine_core::common_data {
class CharacterStatus;
class PlainCharacterMasterWrapData;
}  // namespace engine_core::common_data
namespace engine_core::master_data {
class CharaMasterObject;
}
namespace engine_core::utilities {
class TickerTextUI;
}

namespace engine_core::common_ui {

class UITransitionAnimator;

// Shows the trainee's condition in large. Each level has its own picture.
class TrainingConditionUI : public Component {
public:
    // The levels, the worst first.
    List<Link<UITransitionAnimator>> levels;

    Task<> OpenAsync(common_data::TrainingConditionData condition, CancellationToken token);
    // Changes from one level to another, and lets the trainee say something.
    Task<> NextOpenAsync(Ref<common_data::PlainCharacterMasterWrapData> trainee,
                         common_data::TrainingConditionData before, common_data::TrainingConditionData after,
                         CancellationToken token);

private:
    // The view for this condition; null if it has no picture.
    Ref<UITransitionAnimator> LevelOf(const common_data::TrainingConditionData& condition) const;
};

// Plays the trainee's words about his new condition, and a sound for better or worse.
void PlayConditionChange(const master_data::CharaMasterObject& trainee, int32_t levelBefore,
                         const common_data::TrainingConditionData& after);

// A text that runs across the screen while some statuses don't count fully, because they make up too much of the whole.
class TrainingProcessAnnounceUI : public Component {
public:
    Link<utilities::TickerTextUI> messageTextUI;

    void SetData(const common_data::CharacterStatus& status);
    void ShowIfNeedAnnounce() { Owner().SetActive(hasNews); }
    void Hide() { Owner().SetActive(false); }

private:
    bool hasNews = false;
};

}  // namespace engine_core::common_ui
