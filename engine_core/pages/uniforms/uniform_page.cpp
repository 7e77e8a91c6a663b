#include "engine_core/pages/uniforms/uniform_page.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/networking/endpoints/deck_skin.h"
#include "engine_core/pages/uniforms/uniform_setting_page.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::DeckSkinMasterWrapData;
using common_data::UniformWearer;

COMPONENT(UniformPage, buttons, previews, names, deckNameText, switchDisplayButton)

Task<PageResult> UniformPage::OnPreOpen() {
    co_await networking::DeckSkinGetDataAPI::ConnectAsync({}, RxToken());
    const common_data::UserFormationDeckData& team = *Arguments().draft->deck;
    deckNameText->SetPlainText(team.DeckName());
    List<int64_t> worn = common_ui::UniformsOf(team.Formation());
    for (int32_t i = 0; i < worn.Count(); ++i) {
        auto wearer = static_cast<UniformWearer>(i);
        auto uniform = New<DeckSkinMasterWrapData>(worn[i]);
        names[i]->SetText(uniform->Name());
        buttons[i]->SetBadgeActive(User().DeckSkinData().HasNew(wearer));
        previews[i]->SetDisplayType(currentDisplayType);
        Detach(previews[i]->SetDataAsync(uniform, RxToken()));
        OnTap(buttons[i], [this, wearer](CancellationToken token) {
            return OpenPart(
                To<TrainedCharacterHubPageType::UniformSetting>({Arguments().draft, wearer, currentDisplayType}),
                token);
        });
    }
    OnTap(switchDisplayButton, [this] {
        currentDisplayType = common_ui::Other(currentDisplayType);
        for (const auto& preview : previews) preview->SetDisplayType(currentDisplayType);
    });
    co_return PageResult::Success;
}

}  // namespace engine_core::pages
