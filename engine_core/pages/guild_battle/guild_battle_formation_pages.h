#pragma once

#include "engine_core/common_ui/formations/formation_candidates_ui.h"
#include "engine_core/common_ui/uniforms/uniform_choice_ui.h"
#include "engine_core/pages/guild_battle/common_team_editor.h"
#include "engine_core/pages/guild_battle/guild_battle_pages.h"

// The pages to which the page of the common team leads.
namespace engine_core::pages {

struct GuildBattleFormationDeckEditSelectionPageArgs {
    Ref<CommonTeamEditor> editor;
    int32_t place = 0;
};
PAGE(GuildBattlePageType::GuildBattleFormationDeckEditSelection, GuildBattleFormationDeckEditSelectionPageArgs)

// The player chooses which of his characters to send to a place, or empties it. He sees how tired each one is.
class GuildBattleFormationDeckEditSelectionPage
    : public PageBase<GuildBattlePageManager, GuildBattleFormationDeckEditSelectionPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    const common_data::CommonTeamPlace& Place() const { return Arguments().editor->Team().Places()[Arguments().place]; }
    List<Ref<common_ui::FormationCandidate>> FindCandidates(const common_data::Tiredness& tiredness) const;
    // Makes the change and goes back. After some failures the page stays, since another choice may work.
    Task<> Change(common_data::CommonTeamChange change, CancellationToken token);

    Link<common_ui::FormationCandidatesUI> choice;
    Link<common_ui::CommonButton> confirmButton;
    Link<common_ui::CommonButton> unassignButton;
};

struct GuildBattleUniformPageArgs {
    Ref<CommonTeamEditor> editor;
};
PAGE(GuildBattlePageType::GuildBattleUniform, GuildBattleUniformPageArgs)

// Both kits of the common team side by side. A touch on one leads to the choice of others.
class GuildBattleUniformPage : public PageBase<GuildBattlePageManager, GuildBattleUniformPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    // One entry for each wearer, in the order of `UniformWearer`.
    List<Link<common_ui::CommonButton>> buttons;
    List<Link<common_ui::UniformPreviewUI>> previews;
    List<Link<OrnTextUI>> names;
    Link<common_ui::CommonButton> switchDisplayButton;

    common_ui::UniformDisplayType currentDisplayType = {};
};

struct GuildBattleUniformSettingPageArgs {
    Ref<CommonTeamEditor> editor;
    common_data::UniformWearer wearer = common_data::UniformWearer::FieldPlayers;
    common_ui::UniformDisplayType displayType = {};
};
PAGE(GuildBattlePageType::GuildBattleUniformSetting, GuildBattleUniformSettingPageArgs)

// Lets the player choose a kit. "Apply" only applies the open tab's choice.
class GuildBattleUniformSettingPage : public PageBase<GuildBattlePageManager, GuildBattleUniformSettingPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    List<int64_t> Worn() const { return common_ui::UniformsOf(Arguments().editor->Team().Starters()); }
    // Both kits as they would be with the open tab's choice.
    List<int64_t> Chosen() const;
    Task<> Apply(CancellationToken token);

    Link<common_ui::UniformChoiceUI> choice;
    Link<common_ui::CommonButton> applyButton;
};

}  // namespace engine_core::pages
