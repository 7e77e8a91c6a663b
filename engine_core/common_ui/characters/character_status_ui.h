#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_ui/characters/character_badges.h"
#include "engine_core/common_ui/controls/running_number.h"

namespace engine_core::common_ui {

// A status with its icon, name, grade and value. For shooting it shows a distance in words instead of a grade.
class CharacterStatusItemUI : public Component {
public:
    common_data::CharacterStatusType statusType = common_data::CharacterStatusType::Body;
    Link<CharacterStatusTypeBadgeUI> statusTypeBadgeUI;
    Link<OrnTextUI> statusNameText;
    Link<CharacterStatusRankUI> statusRankUI;
    Link<RunningNumber> value;
    // The gain, if the value rises.
    Maybe<OrnTextUI> gainText;

    void SetData(int64_t before, int64_t after, bool isRunning);
    // Shows the rate that trainings add to it, in ten-thousandths.
    void SetRate(int64_t before, int64_t after);
};

// All statuses of a character.
class CharacterStatusUI : public Component {
public:
    List<Link<CharacterStatusItemUI>> items = List<Link<CharacterStatusItemUI>>::Empty();

    // Shows the statuses. Goalkeepers have no shooting status.
    void SetData(const common_data::CharacterStatus& status, bool isKeeper) { SetData(status, status, isKeeper); }
    // Shows the new statuses. Those that have risen are highlighted.
    void SetData(const common_data::CharacterStatus& before, const common_data::CharacterStatus& after, bool isKeeper);
    // Shows new values for the same character. The numbers count up.
    void RunTo(const common_data::CharacterStatus& before, const common_data::CharacterStatus& after, bool isKeeper);
    // Shows the rates of trainings in place of gains.
    void ShowRates(const common_data::CharacterStatus& rates);
    // Shows rates in place of statuses. Those that rise are highlighted.
    void SetRates(const common_data::CharacterStatus& before, const common_data::CharacterStatus& after);

private:
    void Show(const common_data::CharacterStatus& before, const common_data::CharacterStatus& after, bool isKeeper,
              bool isRunning);
};

}  // namespace engine_core::common_ui
