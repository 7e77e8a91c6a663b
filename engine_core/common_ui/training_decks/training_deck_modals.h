#pragma once

#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/training_decks/training_deck_windows.h"
#include "engine_core/common_ui/training_decks/training_support_deck_ui.h"

namespace engine_core::common_ui {

class TrainingDeckDetailModal : public ModalBase<TrainingDeckDetailModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<CharacterNameUI> nameUI;
    Link<TrainingSupportDeckUI> deckUI;
    Link<CommonButton> closeButton;
};

struct AutoBuildTypeRow {
    common_data::TrainingSupportMainDeckAutoBuildType type = {};
};
class AutoBuildTypeScrollItem : public ScrollItemBase<AutoBuildTypeRow> {
protected:
    void SetDataProtected(const AutoBuildTypeRow& row, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> nameText;
};
class AutoBuildTypeScroll : public SelectablePoolScrollGridBase<AutoBuildTypeScrollItem, AutoBuildTypeRow> {};

class TrainingSupportMainDeckAutoBuildModal : public ModalBase<TrainingSupportMainDeckAutoBuildModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<AutoBuildTypeScroll> types;
    Link<CommonButton> closeButton;
};

class TrainingSupportMainDeckAutoFormConfirmationModal
    : public ModalBase<TrainingSupportMainDeckAutoFormConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<CommonToggle> dontShowAgainToggle;
    Link<CommonButton> applyButton;
    Link<CommonButton> cancelButton;
};

class TrainingSupportMainDeckAutoFormFailureModal : public ModalBase<TrainingSupportMainDeckAutoFormFailureModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<TrainingSupportDeckUI> deckUI;
    Link<CommonButton> applyButton;
    Link<CommonButton> cancelButton;
};

}  // namespace engine_core::common_ui
