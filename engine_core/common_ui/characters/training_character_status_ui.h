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

// One status of who is being trained, with its grade.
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

    // One that makes up too much of the whole counts less, and is coloured by that.
    void SetStatus(int64_t status, DebuffLevel debuffLevel);
    // The number runs, and what it has gained since `SetStatus` pops up. Ends when all that has been seen.
    Task<> PlayStatusUpAsync(int64_t after, DebuffLevel debuffLevel, bool isBrief, CancellationToken token);

    // 0 hides it.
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
    // How the trainee feels, and how much strength is left.
    Link<CommonAddressableAssetImage> conditionPicture;
    Link<Image> conditionGauge;

    // Without any movement, for what opens then.
    void SetStatus(const common_data::CharacterStatus& status);
    // The number runs there.
    void SetCombatPower(int64_t power) { combatPower->RunTo(power); }

    // He says something if he feels better or worse than when it was last shown.
    void SetCondition(const common_data::TrainingConditionData& condition,
                      const master_data::CharaMasterObject& trainee);

    // For an exercise it opens larger and further down, where the board's bar is otherwise.
    Task<> OpenAsync(bool isForExercise, CancellationToken token);
    Task<> CloseAsync(CancellationToken token, bool wantSkipVfxPhase = false);
    // At once.
    void SetInactive();

    // Ends when all have risen. `isBrief` shows the gains alone.
    Task<> PlayStatusUpAsync(common_data::CharacterStatus after, bool isBrief, CancellationToken token);

    // The gain that an exercise would bring.
    void ShowSimulation(const common_data::CharacterStatus& gain);
    void ShowSimulationBonus(const common_data::CharacterStatus& gain);

private:
    Ref<UITransitionAnimator> Transition() const;

    int32_t shownCondition = 0;  // none yet
};

}  // namespace engine_core::common_ui
