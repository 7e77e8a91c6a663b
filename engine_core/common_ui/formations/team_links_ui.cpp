/*
 * Finds the battle link skills that a team's characters activate together and shows how many there
 * are. Show collects a level for each character, asks LinkSkill for the active skills, and passes
 * their count and an action that opens the list to the base class.
 */
#include "engine_core/common_ui/formations/team_links_ui.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_ui/link_skills/link_skill_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::LinkSkill;

COMPONENT(TeamLinksUI)

namespace {

// The level of a player's character. It counts as 1 if it isn't known: for other users' players, and after trainings
// that have left no record.
int64_t LevelOf(const common_data::FormationCharacterData& player) {
    // Either step can come back empty, and both cases end at level 1.
    const auto& trained = player.TrainedCharacterData();
    auto character = trained ? trained->TrainedPlainCharacterData() : Ref<common_data::UserPlainCharacterData>();
    return character ? character->CurrentLevel().Value() : 1;
}

}  // namespace

void TeamLinksUI::Show(const common_data::Formation& team) {
    std::map<int64_t, int64_t> levels;
    for (const common_data::FormationSlot& slot : team.Slots()) {
        // Empty places are skipped. Levels are keyed by the plain character's id, so of two slots
        // with the same character the later one counts.
        if (slot.character) levels[slot.character->PlainCharacterData().MId()] = LevelOf(*slot.character);
    }
    List<LinkSkill> active = LinkSkill::FindActive(LinkSkill::Kind::Battle, levels);
    ActiveLinksUI::Show(common_data::LockTargetContentType::LinkSkillBattle, active.Count(),
                        [active](CancellationToken token) {
                            // The lambda keeps its own list, so the dialog shows the very skills
                            // that were counted.
                            return Open<ActiveBattleCombinationLinkSkillListModal>({.active = active}, token);
                        });
}

}  // namespace engine_core::common_ui
