#include "engine_core/pages/uniforms/uniform_setting_page.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/deck_skin.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::DeckSkinMasterWrapData;

COMPONENT(UniformSettingPage, deckNameText, previewUI, switchDisplayButton, nameText, fieldPlayersTab, keeperTab,
          fieldPlayersBadge, keeperBadge, possessionText, uniforms, applyButton)

namespace {

const common_data::UserDeckSkinData& Wardrobe() {
    return User().DeckSkinData();
}

}  // namespace

List<int64_t> UniformsOf(const common_data::UserFormationDeckData& team) {
    List<int64_t> usual = Tables().DeckSkinMaster().FindDefaultIds();
    const List<int64_t>& own = team.Formation().deckSkinMIds;
    for (int32_t i = 0; i < std::min(usual.Count(), own.Count()); ++i) {
        if (own[i] != 0) usual[i] = own[i];
    }
    return usual;
}

Task<PageResult> UniformSettingPage::OnPreOpen() {
    co_await networking::DeckSkinGetDataAPI::ConnectAsync({}, RxToken());
    chosen = UniformsOf(Team());
    deckNameText->SetPlainText(Team().DeckName());
    OnTap(uniforms, [this](const Ref<Uniform>& uniform) { Choose(uniform); });
    OnHold(uniforms, [](Ref<Uniform> uniform, CancellationToken token) {
        return Open<UniformDetailModal>({std::move(uniform)}, std::move(token));
    });
    Show(Arguments().displayType);
    OnTap(switchDisplayButton, [this] { Show(Other(uniforms->DisplayType())); });
    OnTap(applyButton, [this](CancellationToken token) { return Apply(std::move(token)); });
    OnTabs(
        {fieldPlayersTab, keeperTab}, [this](int32_t tab) { ShowUniforms(Wearer(tab)); },
        static_cast<int32_t>(Arguments().wearer));
    co_return PageResult::Success;
}

void UniformSettingPage::Show(UniformDisplayType type) {
    previewUI->SetDisplayType(type);
    uniforms->SetDisplayType(type);
}

bool UniformSettingPage::HasNewChoice() const {
    return !chosen.IsEmpty() && chosen != UniformsOf(Team());
}

Task<bool> UniformSettingPage::AskToDiscard(CancellationToken token) {
    return WouldLoseTeam() ? FormationPartPageBase::AskToDiscard(std::move(token))
                           : OpenConfirmationClearChangeUniformModalAsync(std::move(token));
}

// Uniforms that have been listed are no news any more once the player has gone on.
void UniformSettingPage::EndNews() {
    auto& viewed = save_data::LocalSaveManager::SaveData().NewItemLocalSaveData.ViewedUniformList;
    for (const Ref<Uniform>& uniform : uniforms->DataList()) {
        if (!Wardrobe().IsNew(*uniform)) continue;
        viewed.Add(uniform->MId());
        save_data::LocalSaveManager::SaveSoon();
    }
}

Task<PageResult> UniformSettingPage::OnPreClose() {
    EndNews();
    return FormationPartPageBase::OnPreClose();
}

void UniformSettingPage::ShowUniforms(Wearer newWearer) {
    EndNews();
    wearer = newWearer;
    fieldPlayersBadge->SetActive(Wardrobe().HasNew(Wearer::FieldPlayers));
    keeperBadge->SetActive(Wardrobe().HasNew(Wearer::Keeper));
    List<Ref<Uniform>> selectable = Wardrobe().GetSelectable(wearer);
    auto all = Tables().DeckSkinMaster().FindAll(
        [&](const auto& row) { return row.category == static_cast<int64_t>(wearer) + 1; });
    possessionText->SetPlainText(Texts().ParamUnitAndFormat().FormatFraction(selectable.Count(), all.Count()));
    uniforms->SetWorn(UniformsOf(Team())[static_cast<int32_t>(wearer)]);
    uniforms->SetItemDataList(selectable);
    const Ref<Uniform>* worn =
        selectable.Find([this](const auto& uniform) { return uniform->MId() == chosen[static_cast<int32_t>(wearer)]; });
    if (worn) {
        uniforms->FocusData(*worn);
        Choose(*worn);
    }
}

void UniformSettingPage::Choose(const Ref<Uniform>& uniform) {
    chosen[static_cast<int32_t>(wearer)] = uniform->MId();
    nameText->SetText(uniform->Name());
    applyButton->SetInteractable(HasNewChoice());
    Detach(previewUI->SetDataAsync(uniform, RxToken()));
}

Task<> UniformSettingPage::Apply(CancellationToken token) {
    common_data::Formation team = Team().Formation();
    team.deckSkinMIds = chosen;
    co_await common_data::SaveFormation(Team().DeckNumber(), team, token);
    Arguments().draft->Refresh();
    co_await OpenConfirmationChangeUniformModalAsync(token);
    co_await PrevPageAsync(token);
}

}  // namespace engine_core::pages
