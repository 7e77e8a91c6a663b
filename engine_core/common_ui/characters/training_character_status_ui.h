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
    // The gain of an exercise. It pops up as it is switched on.
    Link<Animator> gain;
    Link<OrnTextUI> gainText;

    // A status that makes up too much of the whole counts less, and has another color.
    void SetStatus(int64_t status, DebuffLevel debuffLevel);
    // The number runs, and what it has gained since `SetStatus` pops up. Ends when all that has been seen.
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

// The statuses of who is being trained, and how strong he is by now. They stay on the screen while the pages of a run
// change.
class TrainingCharacterStatusUI : public Component {
public:
    List<Link<TrainingCharacterStatusItemUI>> items = List<Link<TrainingCharacterStatusItemUI>>::Empty();
    Link<RunningNumber> combatPower;
    // The trainee's condition, as a picture and as a gauge.
    Link<CommonAddressableAssetImage> conditionPicture;
    Link<Image> conditionGauge;

    // Shows the values at once, for a panel that is about to open.
    void SetStatus(const common_data::CharacterStatus& status);
    // The number runs there.
    void SetCombatPower(int64_t power) { combatPower->RunTo(power); }

    // The trainee says something if his condition has changed since it was last shown.
    void SetCondition(const common_data::TrainingConditionData& condition,
                      const master_data::CharaMasterObject& trainee);

    // For a practice it opens larger and further down, in the place of the board's bar.
    Task<> OpenAsync(bool isForExercise, CancellationToken token);
    Task<> CloseAsync(CancellationToken token, bool wantSkipVfxPhase = false);
    // Hides it without a movement.
    void SetInactive();

    // Returns when all statuses have risen. `isBrief` only shows the gains.
    Task<> PlayStatusUpAsync(common_data::CharacterStatus after, bool isBrief, CancellationToken token);

    // The gain that an exercise would bring.
    void ShowSimulation(const common_data::CharacterStatus& gain);
    void ShowSimulationBonus(const common_data::CharacterStatus& gain);

private:
    Ref<UITransitionAnimator> Transition() const;

    int32_t shownCondition = 0;  // 0 before one has been shown
};

}  // namespace engine_core::common_ui
