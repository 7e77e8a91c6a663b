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

// How the trainee feels, in large. Each level has a picture of its own.
class TrainingConditionUI : public Component {
public:
    // From the worst on.
    List<Link<UITransitionAnimator>> levels;

    Task<> OpenAsync(common_data::TrainingConditionData condition, CancellationToken token);
    // From one level to another, with a word of his.
    Task<> NextOpenAsync(Ref<common_data::PlainCharacterMasterWrapData> trainee,
                         common_data::TrainingConditionData before, common_data::TrainingConditionData after,
                         CancellationToken token);

private:
    // None for a level without a picture.
    Ref<UITransitionAnimator> LevelOf(const common_data::TrainingConditionData& condition) const;
};

// He says something, and a sound tells whether he feels better or worse.
void PlayConditionChange(const master_data::CharaMasterObject& trainee, int32_t levelBefore,
                         const common_data::TrainingConditionData& after);

// Runs through the screen while some statuses make up too much of the whole to count fully.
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
