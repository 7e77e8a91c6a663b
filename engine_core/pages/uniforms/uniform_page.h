#pragma once

#include "engine_core/common_ui/uniforms/uniform_ui.h"
#include "engine_core/pages/formation_decks/formation_draft.h"

namespace engine_core::pages {

struct UniformPageArgs {
    // The team that wears the kits.
    Ref<FormationDraft> draft;
};
PAGE(TrainedCharacterHubPageType::Uniform, UniformPageArgs)

// Shows both kits of a team. A touch on one leads to a page where the player can choose another.
class UniformPage : public FormationPartPageBase<UniformPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    // One entry for each wearer, in the order of `UniformWearer`.
    List<Link<common_ui::CommonButton>> buttons;
    List<Link<common_ui::UniformPreviewUI>> previews;
    List<Link<OrnTextUI>> names;
    Link<OrnTextUI> deckNameText;
    Link<common_ui::CommonButton> switchDisplayButton;

    common_ui::UniformDisplayType currentDisplayType = {};
};

}  // namespace engine_core::pages
