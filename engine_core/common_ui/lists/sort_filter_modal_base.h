#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/lists/part_list.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/save_data/local_save_manager.h"

namespace engine_core::common_ui {

template <class T>
using Choice = std::pair<T, std::string>;
template <class T>
using Choices = std::vector<Choice<T>>;

// A group of choices that belongs to one setting.
struct ChoiceGroup {
    std::string title;
    List<std::string> names;
    std::function<bool(int32_t index)> isChosen;
    std::function<void(int32_t index)> choose;
    // Whether always exactly one choice is selected.
    bool isSingle = false;

    template <class T>
    static ChoiceGroup One(std::string title, Choices<T> choices, T& setting) {
        return {std::move(title), NamesOf(choices),
                [choices, &setting](int32_t index) { return choices[index].first == setting; },
                [choices, &setting](int32_t index) { setting = choices[index].first; }, true};
    }
    // The player can choose any number of options, and a second touch takes one back. Options that aren't offered any
    // more are removed from the setting.
    template <class T>
    static ChoiceGroup Any(std::string title, Choices<T> choices, List<T>& setting) {
        setting.RemoveAll(
            [&](const T& value) { return std::ranges::find(choices, value, &Choice<T>::first) == choices.end(); });
        return {std::move(title), NamesOf(choices),
                [choices, &setting](int32_t index) { return setting.Contains(choices[index].first); },
                [choices, &setting](int32_t index) {
                    if (!setting.Remove(choices[index].first)) setting.Add(choices[index].first);
                }};
    }

private:
    template <class T>
    static List<std::string> NamesOf(const Choices<T>& choices) {
        auto names = List<std::string>::Empty();
        for (const auto& [value, name] : choices) names.Add(name);
        return names;
    }
};

class ChoiceGroupUI : public Component, public TapTarget {
public:
    void Show(ChoiceGroup newGroup);
    // Shows the present setting.
    void Refresh();

private:
    Link<OrnTextUI> titleText;
    // The template for the choices.
    Link<SceneObject> choice;

    ChoiceGroup group;
    List<Link<CommonToggle>> toggles = List<Link<CommonToggle>>::Empty();
};

// The common parts of the windows for sorting and filtering.
class UntypedSortFilterModal : public ModalBase<> {
public:
    Link<PartList> groups;
    Link<SceneObject> groupTemplate;
    Maybe<CommonButton> sortResetButton;
    Link<CommonButton> filterResetButton;
    Link<CommonButton> cancelButton;
    Link<CommonButton> applyButton;

protected:
    void Show(List<ChoiceGroup> newGroups);
    void Refresh();

private:
    List<Link<ChoiceGroupUI>> shownGroups = List<Link<ChoiceGroupUI>>::Empty();
};

// The player edits a copy, which takes the place of the saved settings when he applies it.
template <class TWindow, class TSettings>
class SortFilterModalBase : public TypedModal<TWindow, UntypedSortFilterModal> {
protected:
    virtual TSettings& Saved() const = 0;
    virtual List<ChoiceGroup> GroupsOf(TSettings& settings) const = 0;

    Task<> OnPreOpen() override {
        edited = Saved();
        this->Show(GroupsOf(edited));
        this->OnTap(this->sortResetButton, [this] {
            edited.SortData = {};
            this->Refresh();
        });
        this->OnTap(this->filterResetButton, [this] {
            edited.FilterData = {};
            this->Refresh();
        });
        this->OnTap(this->cancelButton, [this] { this->CloseWith(false); });
        this->OnTap(this->applyButton, [this] {
            Saved() = edited;
            save_data::LocalSaveManager::SaveSoon();
            this->CloseWith(true);
        });
        co_return;
    }

private:
    TSettings edited;
};

}  // namespace engine_core::common_ui
