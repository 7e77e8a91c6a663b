#pragma once

#include "engine_core/common_data/matches/versus_enemy_match_data.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/main/main_root_page_manager.h"

namespace engine_core::pages {

// The arguments of the pages for matches: a group of matches, and on some pages also one of its teams.
struct VersusEnemyPageArgs {
    Ref<common_data::VersusEnemyMatchGroupData> group = {};
    Ref<common_data::VersusEnemyMatchTeamData> team = {};
    // The id of another player, for a practice match against him.
    int64_t opponentUMasterId = 0;
};
PAGE(VersusEnemyPageType::VersusEnemyRegularMatchGroup, VersusEnemyPageArgs)
PAGE(VersusEnemyPageType::VersusEnemyEventMatchGroup, VersusEnemyPageArgs)
PAGE(VersusEnemyPageType::FormationTeamConfirm, VersusEnemyPageArgs)
PAGE(VersusEnemyPageType::PracticeFormationTeamConfirm, VersusEnemyPageArgs)

// The section for matches against the game's own teams and those of other players. The way back always leads from the
// group to the list of all groups.
class VersusEnemyPageManager : public ChildPageManagerBase<MainRootPageManager, VersusEnemyPageType> {
public:
    // The page for the matches of a group, in the form that GoToMatches needs.
    static Destination<VersusEnemyPageType> MatchesOf(VersusEnemyPageArgs args);

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnBeforeFadeIn() override;
};

}  // namespace engine_core::pages
