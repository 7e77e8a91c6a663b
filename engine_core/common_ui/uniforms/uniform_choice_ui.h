#pragma once

#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/uniforms/uniform_ui.h"

namespace engine_core::common_ui {

// By wearer. Who has chosen nothing wears the usual.
List<int64_t> UniformsOf(const common_data::Formation& team);

// What the player can choose for the field players and for the keeper, a tab for each, with a look at the chosen one.
class UniformChoiceUI : public Component, public TapTarget {
public:
    using Wearer = common_data::UniformWearer;

    // `worn` by wearer.
    void Show(const List<int64_t>& newWorn, Wearer tab, UniformDisplayType type);
    // By wearer.
    const List<int64_t>& Chosen() const { return chosen; }
    Wearer Tab() const { return wearer; }
    // Another kit, or another tab.
    Stream<> OnChoose() const { return changed.Of(*this); }
    // Uniforms that have been listed are no news any more once the player has gone on.
    void EndNews();

private:
    using Uniform = common_data::DeckSkinMasterWrapData;

    void ShowAs(UniformDisplayType type);
    void ShowUniforms(Wearer newWearer);
    void Choose(const Ref<Uniform>& uniform);

    bool tellsNews = true;
    Link<UniformPreviewUI> previewUI;
    Link<CommonButton> switchDisplayButton;
    Link<OrnTextUI> nameText;
    Link<CommonToggle> fieldPlayersTab;
    Link<CommonToggle> keeperTab;
    Link<SceneObject> fieldPlayersBadge;
    Link<SceneObject> keeperBadge;
    // Of all that there are.
    Link<OrnTextUI> possessionText;
    Link<UniformScroll> uniforms;

    Wearer wearer = Wearer::FieldPlayers;
    List<int64_t> worn;
    List<int64_t> chosen;
    ComponentEvent<> changed;
};

}  // namespace engine_core::common_ui
