#include "engine_core/common_ui/uniforms/uniform_choice_ui.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UniformChoiceUI, tellsNews, previewUI, switchDisplayButton, nameText, fieldPlayersTab, keeperTab,
          fieldPlayersBadge, keeperBadge, possessionText, uniforms)

namespace {

const common_data::UserDeckSkinData& Wardrobe() {
    return User().DeckSkinData();
}

}  // namespace

List<int64_t> UniformsOf(const common_data::Formation& team) {
    List<int64_t> usual = Tables().DeckSkinMaster().FindDefaultIds();
    const List<int64_t>& own = team.deckSkinMIds;
    for (int32_t i = 0; i < std::min(usual.Count(), own.Count()); ++i) {
        if (own[i] != 0) usual[i] = own[i];
    }
    return usual;
}

void UniformChoiceUI::Show(const List<int64_t>& newWorn, Wearer tab, UniformDisplayType type) {
    worn = chosen = newWorn;
    OnTap(uniforms, [this](const Ref<Uniform>& uniform) { Choose(uniform); });
    OnHold(uniforms, [](Ref<Uniform> uniform, CancellationToken token) {
        return Open<UniformDetailModal>({std::move(uniform)}, std::move(token));
    });
    ShowAs(type);
    OnTap(switchDisplayButton, [this] { ShowAs(Other(uniforms->DisplayType())); });
    OnTabs(
        {fieldPlayersTab, keeperTab}, [this](int32_t index) { ShowUniforms(Wearer(index)); },
        static_cast<int32_t>(tab));
}

void UniformChoiceUI::ShowAs(UniformDisplayType type) {
    previewUI->SetDisplayType(type);
    uniforms->SetDisplayType(type);
}

void UniformChoiceUI::EndNews() {
    if (!tellsNews) return;
    auto& viewed = save_data::LocalSaveManager::SaveData().NewItemLocalSaveData.ViewedUniformList;
    for (const Ref<Uniform>& uniform : uniforms->DataList()) {
        if (!Wardrobe().IsNew(*uniform)) continue;
        viewed.Add(uniform->MId());
        save_data::LocalSaveManager::SaveSoon();
    }
}

void UniformChoiceUI::ShowUniforms(Wearer newWearer) {
    EndNews();
    wearer = newWearer;
    fieldPlayersBadge->SetActive(tellsNews && Wardrobe().HasNew(Wearer::FieldPlayers));
    keeperBadge->SetActive(tellsNews && Wardrobe().HasNew(Wearer::Keeper));
    List<Ref<Uniform>> selectable = Wardrobe().GetSelectable(wearer);
    auto all = Tables().DeckSkinMaster().FindAll(
        [&](const auto& row) { return row.category == static_cast<int64_t>(wearer) + 1; });
    possessionText->SetPlainText(Texts().ParamUnitAndFormat().FormatFraction(selectable.Count(), all.Count()));
    uniforms->SetWorn(worn[static_cast<int32_t>(wearer)]);
    uniforms->SetItemDataList(selectable);
    const Ref<Uniform>* current =
        selectable.Find(&common_data::DeckSkinMasterWrapData::MId, chosen[static_cast<int32_t>(wearer)]);
    if (current) {
        uniforms->FocusData(*current);
        Choose(*current);
    } else {
        // The uniform may belong to another user: it is shown, but can't be chosen.
        Choose(New<Uniform>(chosen[static_cast<int32_t>(wearer)]));
    }
}

void UniformChoiceUI::Choose(const Ref<Uniform>& uniform) {
    chosen[static_cast<int32_t>(wearer)] = uniform->MId();
    nameText->SetText(uniform->Name());
    Detach(previewUI->SetDataAsync(uniform, DestroyToken()));
    changed.Send({});
}

}  // namespace engine_core::common_ui
