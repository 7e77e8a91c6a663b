#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_ui/characters/character_badges.h"
#include "engine_core/common_ui/controls/running_number.h"

namespace engine_core::common_ui {

// One status with its sign, its name, its grade and its value. That for shooting tells a distance in words instead.
class CharacterStatusItemUI : public Component {
public:
    common_data::CharacterStatusType statusType = common_data::CharacterStatusType::Body;
    Link<CharacterStatusTypeBadgeUI> statusTypeBadgeUI;
    Link<OrnTextUI> statusNameText;
    Link<CharacterStatusRankUI> statusRankUI;
    Link<RunningNumber> value;
    // How much it rises.
    Maybe<OrnTextUI> gainText;

    void SetData(int64_t before, int64_t after, bool isRunning);
    // What trainings add to it, in ten-thousandths.
    void SetRate(int64_t before, int64_t after);
};

// All statuses of a character.
class CharacterStatusUI : public Component {
public:
    List<Link<CharacterStatusItemUI>> items = List<Link<CharacterStatusItemUI>>::Empty();

    // Goalkeepers don't shoot.
    void SetData(const common_data::CharacterStatus& status, bool isKeeper) { SetData(status, status, isKeeper); }
    // Risen values stand out.
    void SetData(const common_data::CharacterStatus& before, const common_data::CharacterStatus& after, bool isKeeper);
    // The same for a character whom it shows already: the numbers run.
    void RunTo(const common_data::CharacterStatus& before, const common_data::CharacterStatus& after, bool isKeeper);
    // In place of gains: what trainings add.
    void ShowRates(const common_data::CharacterStatus& rates);
    // In place of the statuses. Those that rise stand out.
    void SetRates(const common_data::CharacterStatus& before, const common_data::CharacterStatus& after);

private:
    void Show(const common_data::CharacterStatus& before, const common_data::CharacterStatus& after, bool isKeeper,
              bool isRunning);
};

}  // namespace engine_core::common_ui
