#pragma once

#include "engine_core/common_ui/controls/flipper_ui.h"
#include "engine_core/common_ui/controls/text_input.h"
#include "engine_core/common_ui/formations/formation_deck_ui.h"
#include "engine_core/common_ui/formations/team_links_ui.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/formation_decks/formation_draft.h"

namespace engine_core::pages {

class FormationDeckScrollItem : public common_ui::ScrollItemBase<FormationDraft> {
public:
    Link<common_ui::FormationDeckUI> pitch;

protected:
    void SetDataProtected(const Ref<FormationDraft>& draft, CancellationToken rxToken) override;

private:
    Link<FormationDraft> shown;
};
class FormationDeckScroll : public common_ui::BannerScrollBase<FormationDeckScrollItem, FormationDraft> {};

// The player's teams for matches, with a page for each. Changes of the visible team are kept until he saves them.
class FormationDeckEditTopPage
    : public PageBase<ChildPageManagerBase<TrainedCharacterHubPageType>, FormationDeckEditTopPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnPreClose() override;
    bool HasChanges() const override;

private:
    void ShowDraft();
    Task<> ShowUniformNews();
    void Change(const std::function<void(common_data::Formation&)>& change);
    Task<> ShowDeck(int32_t page, CancellationToken token);
    Task<> ChoosePlayer(int32_t slot, CancellationToken token);
    Task<> ChooseUniform(CancellationToken token);
    // Opens a page on which the player chooses something for the team.
    Task<> Choose(Destination<TrainedCharacterHubPageType> page, CancellationToken token);
    Task<> ChooseFormation(CancellationToken token);
    Task<> ChooseStrategy(CancellationToken token);
    Task<> ChooseCaptain(CancellationToken token);
    Task<> BuildBest(CancellationToken token);
    Task<> RemoveAll(CancellationToken token);
    Task<> Save(CancellationToken token);
    // Saves the new name at once. A name doesn't count as an unsaved change of the team.
    Task<> Rename(std::string name, CancellationToken token);

    Ref<FormationDraft> draft;
    // Held while a page for a part of the team is open.
    Holds choices;

    Link<common_ui::TextInput> nameField;
    Link<OrnTextUI> powerText;
    Link<OrnTextUI> rankText;
    Link<FormationDeckScroll> decks;
    Link<common_ui::FlipperUI> flipperUI;
    Link<common_ui::TeamLinksUI> linksUI;
    Link<common_ui::CommonButton> uniformButton;
    Link<SceneObject> uniformBadge;
    Link<common_ui::CommonButton> formationButton;
    Link<OrnTextUI> formationText;
    Link<common_ui::CommonButton> strategyButton;
    Link<OrnTextUI> strategyText;
    Link<common_ui::CommonButton> captainSettingButton;
    Link<common_ui::CommonButton> clearDeckButton;
    Link<common_ui::CommonButton> autoEditDeckButton;
    Link<common_ui::CommonButton> applyButton;
};

}  // namespace engine_core::pages
