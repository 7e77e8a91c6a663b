#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/text_input.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/pages/tutorial/tutorial_beginning.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"
#include "platform/text/string_tables.h"

namespace engine_core::common_ui {

class TutorialInputUserDataModal : public ModalBase<TutorialInputUserDataModal> {
protected:
    Task<> OnPreOpen() override;
    void OnOpened() override { nameInput->Get<InputField>()->Focus(); }

private:
    Task<> Decide(CancellationToken token);

    Link<TextInput> nameInput;
    // Says what it costs to change the name later.
    Link<OrnTextUI> annotationText;
    Link<CommonButton> decisionButton;
};
COMPONENT(TutorialInputUserDataModal, nameInput, annotationText, decisionButton)

Task<> TutorialInputUserDataModal::OnPreOpen() {
    auto point = Tables().PointMaster().FindData(Tables().ConfigMaster().FindChangeUserNamePointMId(0));
    const std::string* words = StringTable::Named("TutorialTexts").Find("later_name");
    annotationText->SetText(Format(words ? *words : std::string(),
                                   point ? common_data::ServerText(point->name) : std::string(),
                                   Tables().ConfigMaster().FindChangeUserNamePointValue(0)));
    nameInput->SetText(Arguments().name);
    OnChange(nameInput, [this](const std::string& name) { decisionButton->SetInteractable(!name.empty()); });
    OnTap(decisionButton, [this](CancellationToken token) { return Decide(token); });
    co_return;
}

// If the server refuses the name, the player is told why and can type another one.
Task<> TutorialInputUserDataModal::Decide(CancellationToken token) {
    const std::string name = nameInput->CleanText();
    if (name.empty()) co_return;
    co_await networking::UserValidateNameAPI::ConnectAsync({.name = name}, token);
    CloseWith(Optional<std::string>(name));
}

}  // namespace engine_core::common_ui
