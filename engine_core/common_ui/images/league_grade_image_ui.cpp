/*
 * Shows a league grade with the guild battle rank sprite of the same number. Numbers below 1
 * deactivate the object and start no load.
 */
#include "engine_core/common_ui/images/league_grade_image_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(LeagueGradeImageUI)

void LeagueGradeImageUI::Show(int64_t gradeNumber) {
    Owner().SetActive(gradeNumber > 0);
    if (gradeNumber <= 0) return;
    Detach(LoadAddressableAssetAndSetAsync(
        addressables::AddressableAddressGetter::GetGuildBattleRankSpriteAddress(gradeNumber), DestroyToken()));
}

}  // namespace engine_core::common_ui
