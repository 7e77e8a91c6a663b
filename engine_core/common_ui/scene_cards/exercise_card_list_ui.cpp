#include "engine_core/common_ui/scene_cards/exercise_card_list_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/skills/training_powers.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(ExerciseCardScrollItem, picture, nameText, lockCover, lockText)
COMPONENT(ExerciseCardListUI)

void ExerciseCardScrollItem::SetDataProtected(const Ref<common_data::OwnedExerciseCardData>& card,
                                              CancellationToken rxToken) {
    nameText->SetText(card->ExerciseName());
    lockCover->SetActive(card->IsLocked());
    lockText->SetText(Format(Texts().CommonMessage().UnlockAtLevel2(), card->UnlockOwnerLevel()));
    Detach(picture->SetAddressAsync(
        addressables::AddressableAddressGetter::GetExerciseCardImageSpriteAddress(card->MasterData().ImageId()),
        std::move(rxToken)));
}

void ExerciseCardListUI::Show(int64_t ownerMId, int64_t ownerLevel) {
    Show(common_data::OwnedExerciseCardData::ListOf(ownerMId, ownerLevel));
}

void ExerciseCardListUI::Show(const List<Ref<common_data::OwnedExerciseCardData>>& cards) {
    SetItemDataList(cards);
    UnfocusData();
    OnTap(Link<ExerciseCardListUI>(this),
          [](const Ref<common_data::OwnedExerciseCardData>& card, CancellationToken token) {
              return ShowSkill(common_data::Display(*card), std::move(token));
          });
}

}  // namespace engine_core::common_ui
