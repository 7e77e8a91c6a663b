#include "engine_core/pages/uniforms/uniform_setting_page.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/networking/endpoints/deck_skin.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;

COMPONENT(UniformSettingPage, deckNameText, choice, applyButton)

bool UniformSettingPage::HasNewChoice() const {
    return !choice->Chosen().IsEmpty() && choice->Chosen() != UniformsOf(Team().Formation());
}

Task<PageResult> UniformSettingPage::OnPreOpen() {
    co_await networking::DeckSkinGetDataAPI::ConnectAsync({}, RxToken());
    deckNameText->SetPlainText(Team().DeckName());
    choice->OnChoose().Subscribe(RxToken(), [this](Unit) { applyButton->SetInteractable(HasNewChoice()); });
    choice->Show(UniformsOf(Team().Formation()), Arguments().wearer, Arguments().displayType);
    OnTap(applyButton, [this](CancellationToken token) { return Apply(std::move(token)); });
    co_return PageResult::Success;
}

Task<bool> UniformSettingPage::AskToDiscard(CancellationToken token) {
    return WouldLoseTeam() ? FormationPartPageBase::AskToDiscard(std::move(token))
                           : OpenConfirmationClearChangeUniformModalAsync(std::move(token));
}

Task<PageResult> UniformSettingPage::OnPreClose() {
    choice->EndNews();
    return FormationPartPageBase::OnPreClose();
}

Task<> UniformSettingPage::Apply(CancellationToken token) {
    common_data::Formation team = Team().Formation();
    team.deckSkinMIds = choice->Chosen();
    int64_t playing = User().FormationDeckEquipmentData().SelectedDeck()->DeckNumber();
    co_await common_data::SaveFormation(Team().DeckNumber(), team, token);
    // Saving a team also selects it for matches, so the old selection has to be restored.
    if (playing != Team().DeckNumber()) co_await common_data::SelectFormationDeck(playing, token);
    Arguments().draft->Refresh();
    co_await OpenConfirmationChangeUniformModalAsync(token);
    co_await PrevPageAsync(token);
}

}  // namespace engine_core::pages
