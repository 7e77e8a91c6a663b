#pragma once

#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_data/skills/link_skills.h"
#include "engine_core/common_ui/common_button.h"
#include "engine_core/common_ui/taps.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// How many link skills work in a team, and which. While they are locked it tells how they open.
class TeamLinksUI : public Component, public TapTarget {
public:
    void Show(const common_data::Formation& team);

protected:
    void OnEnabled() override;

private:
    List<common_data::LinkSkill> active = List<common_data::LinkSkill>::Empty();

    Link<CommonButton> button;
    Link<OrnTextUI> countText;
    Link<SceneObject> lockCover;
};

}  // namespace engine_core::common_ui
