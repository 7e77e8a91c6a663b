/*
 * Turns groups of choices into rows of toggles. A tap calls the group's choose function, which
 * changes the setting, and then all toggles of the group are read back from that setting. The
 * toggles hold no state of their own that counts, so a reset only has to change the settings and
 * call Refresh.
 */
#include "engine_core/common_ui/lists/sort_filter_modal_base.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(ChoiceGroupUI, titleText, choice)
COMPONENT(UntypedSortFilterModal, groups, groupTemplate, sortResetButton, filterResetButton, cancelButton, applyButton)

void ChoiceGroupUI::Show(ChoiceGroup newGroup) {
    group = std::move(newGroup);
    titleText->SetText(group.title);
    for (int32_t i = 0; i < group.names.Count(); ++i) {
        Ref<SceneObject> copy = Copy(choice.get(), choice->Parent());
        copy->SetActive(true);
        copy->GetInChildren<OrnTextUI>()->SetText(group.names[i]);
        Ref<CommonToggle> toggle = copy->Get<CommonToggle>();
        toggles.Add(toggle);
        // A second touch doesn't switch such a choice off.
        if (group.isSingle) toggle->toOffSfxSheetType = sounds::SfxCueSheetType::None;
        // The toggle's new value is ignored. If the selected choice of a single group is tapped
        // again, the setting stays as it is and Refresh switches the toggle back on.
        OnChange(toggle, [this, i](bool) {
            group.choose(i);
            Refresh();
        });
    }
    Refresh();
}

void ChoiceGroupUI::Refresh() {
    // Set silently, because a change event would run choose again and could undo the tap.
    for (int32_t i = 0; i < toggles.Count(); ++i) toggles[i]->SetIsOnSilently(group.isChosen(i));
}

void UntypedSortFilterModal::Show(List<ChoiceGroup> newGroups) {
    for (ChoiceGroup& group : newGroups) {
        // A group without choices would leave a bare title.
        if (group.names.IsEmpty()) continue;
        shownGroups.Add(groups->Add(groupTemplate).Get<ChoiceGroupUI>());
        shownGroups.Last()->Show(std::move(group));
    }
}

void UntypedSortFilterModal::Refresh() {
    for (const Link<ChoiceGroupUI>& group : shownGroups) group->Refresh();
}

}  // namespace engine_core::common_ui
