#pragma once

#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/uniforms/uniform_ui.h"

namespace engine_core::common_ui {

// The ids of the team's kits, by wearer. If it hasn't chosen any, these are the usual ones.
List<int64_t> UniformsOf(const common_data::Formation& team);

// Lets the player choose kits, with a tab for the field players and one for the keeper, and a preview.
class UniformChoiceUI : public Component, public TapTarget {
public:
    using Wearer = common_data::UniformWearer;

    // `newWorn` has the ids of the kits that are worn now, by wearer.
    void Show(const List<int64_t>& newWorn, Wearer tab, UniformDisplayType type);
    // The ids of the chosen kits, by wearer.
    const List<int64_t>& Chosen() const { return chosen; }
    Wearer Tab() const { return wearer; }
    // Sent when the player chooses another kit, or another tab.
    Stream<> OnChoose() const { return changed.Of(*this); }
    // Call this when the player leaves the list. Kits that he has seen there no longer count as new.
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
    // How many of all kits the player has.
    Link<OrnTextUI> possessionText;
    Link<UniformScroll> uniforms;

    Wearer wearer = Wearer::FieldPlayers;
    List<int64_t> worn;
    List<int64_t> chosen;
    ComponentEvent<> changed;
};

}  // namespace engine_core::common_ui
