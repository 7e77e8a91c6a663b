#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"

#include "engine_core/sounds/sound_managers.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using enum VersusEnemyPageType;

COMPONENT(VersusEnemyPageManager)

Destination<VersusEnemyPageType> VersusEnemyPageManager::MatchesOf(VersusEnemyPageArgs args) {
    bool isEvent = args.group->MatchType() == common_data::VersusEnemyMatchType::Event;
    return isEvent ? To<VersusEnemyEventMatchGroup>(std::move(args))
                   : To<VersusEnemyRegularMatchGroup>(std::move(args));
}

Task<PageResult> VersusEnemyPageManager::OnPreOpen() {
    Destination<VersusEnemyPageType> first = FirstPage();
    const auto& args = UnboxOrDefault<VersusEnemyPageArgs>(first.Arguments());
    if (TransitionType() == PageTransitionType::OpenPage && args.group) {
        // The event may have ended while the player was in a match.
        if (!args.group->IsOpen()) {
            co_return co_await OpenPageAsync(VersusEnemySelectionMatchGroup, {.mayBeShownAlready = true},
                                             DestroyToken());
        }
        if (!GoesOnInside()) {
            AddPageStack(VersusEnemySelectionMatchGroup);
            if (first.Page() == FormationTeamConfirm) AddPageStack(MatchesOf(args));
        }
    }
    co_return co_await ChildPageManagerBase::OnPreOpen();
}

Task<PageResult> VersusEnemyPageManager::OnBeforeFadeIn() {
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Battle, "Music_BattleSetup");
    return ChildPageManagerBase::OnBeforeFadeIn();
}

}  // namespace engine_core::pages
