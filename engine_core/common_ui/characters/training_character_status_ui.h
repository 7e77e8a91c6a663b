#pragma once

#include "engine_core/common_data/characters/combat_power.h"
#include "engine_core/common_ui/characters/character_badges.h"
#include "engine_core/common_ui/controls/running_number.h"
#include "engine_core/common_ui/images/common_images.h"
#include "platform/animation/animator.h"

namespace engine_core::common_data {
struct TrainingConditionData;
}
namespace engine_core::master_data {
class CharaMasterObject;
}

namespace engine_core::common_ui {

class UITransitionAnimator;

// A status of the trainee, with its grade.
class TrainingCharacterStatusItemUI : public Component {
public:
    using DebuffLevel = common_data::CharacterStatusCombatPowerDebuffLevel;

    common_data::CharacterStatusType statusType = common_data::CharacterStatusType::Body;
    Link<CharacterStatusTypeBadgeUI> statusTypeBadgeUI;
    Link<CharacterStatusRankUI> statusRankUI;
    Link<RunningNumber> value;
    // The possible gain, and the part of it that bonuses would add.
    Link<OrnTextUI> simulationText;
    Link<OrnTextUI> simulationBonusText;
    // The number that pops up for the gain of an exercise. It begins when the object is activated.
    Link<Animator> gain;
    Link<OrnTextUI> gainText;

    // Shows the value at once. A status that counts less, because it makes up too much of the whole, has another color.
    void SetStatus(int64_t status, DebuffLevel debuffLevel);
    // Counts up to the new value, and shows the gain since `SetStatus`. Returns when the player has seen all of it.
    Task<> PlayStatusUpAsync(int64_t after, DebuffLevel debuffLevel, bool isBrief, CancellationToken token);

    // 0 hides the forecast.
    void ShowSimulation(int64_t amount) { ShowAmount(simulationText, amount); }
    void ShowSimulationBonus(int64_t amount) { ShowAmount(simulationBonusText, amount); }

private:
    static void ShowAmount(const Link<OrnTextUI>& text, int64_t amount);
    void HideAmounts();
    void SetDebuffLevel(DebuffLevel level);
    void ShowRank(int64_t status);

    int64_t status = 0;
};

// The trainee's statuses and combat power. This panel stays on the screen while the pages of a training change.
class TrainingCharacterStatusUI : public Component {
public:
    List<Link<TrainingCharacterStatusItemUI>> items = List<Link<TrainingCharacterStatusItemUI>>::Empty();
    Link<RunningNumber> combatPower;
    // The trainee's condition, as a picture and as a gauge.
    Link<CommonAddressableAssetImage> conditionPicture;
    Link<Image> conditionGauge;

    // Shows the values at once, for a panel that is about to open.
    void SetStatus(const common_data::CharacterStatus& status);
    // Counts from the present number to this one.
    void SetCombatPower(int64_t power) { combatPower->RunTo(power); }

    // Shows the condition. If it has changed since it was last shown, the trainee says something about it.
    void SetCondition(const common_data::TrainingConditionData& condition,
                      const master_data::CharaMasterObject& trainee);

    // Opens the panel. For an exercise it is larger and lies further down, in the place of the board's bar.
    Task<> OpenAsync(bool isForExercise, CancellationToken token);
    Task<> CloseAsync(CancellationToken token, bool wantSkipVfxPhase = false);
    // Hides the panel without a transition.
    void SetInactive();

    // Returns when all statuses have risen. `isBrief` only shows the gains.
    Task<> PlayStatusUpAsync(common_data::CharacterStatus after, bool isBrief, CancellationToken token);

    // Shows the gain that an exercise would bring.
    void ShowSimulation(const common_data::CharacterStatus& gain);
    void ShowSimulationBonus(const common_data::CharacterStatus& gain);

private:
    Ref<UITransitionAnimator> Transition() const;

    int32_t shownCondition = 0;  // 0 before one has been shown
};

}  // namespace engine_core::common_ui
