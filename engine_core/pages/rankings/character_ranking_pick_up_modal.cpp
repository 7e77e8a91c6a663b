#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/characters/user_plain_character_scroll.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/pages/rankings/ranking_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::UserPlainCharacterData;

class CharacterRankingPickUpModal : public common_ui::ModalBase<CharacterRankingPickUpModal> {
protected:
    Task<> OnPreOpen() override {
        auto counted = List<Ref<UserPlainCharacterData>>::Empty();
        for (int64_t id : Arguments().ranking->CountedCharacterMIds()) {
            counted.Add(UserPlainCharacterData::CreateUnobtainedData(id));
        }
        characters->SetUsageType(save_data::PlainCharacterSortFilterUsageType::CharacterRankingPickUpModal);
        characters->SetItemDataList(counted);
        auto show = [this](const Ref<UserPlainCharacterData>& character, CancellationToken token) {
            return common_ui::Open<common_ui::UserPlainCharacterDetailModal>(
                {.pages = {character, *characters}, .hasAptitudeButton = false}, token);
        };
        OnTap(characters, show);
        OnHold(characters, show);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<common_ui::UserPlainCharacterScroll> characters;
    Link<common_ui::CommonButton> closeButton;
};
COMPONENT(CharacterRankingPickUpModal, characters, closeButton)

}  // namespace engine_core::pages
