#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using enum VersusEnemyPageType;

COMPONENT(VersusEnemyPageManager)

SectionArgs<VersusEnemyPageType> VersusEnemyPageManager::MatchesOf(VersusEnemyPageArgs args) {
    bool isEvent = args.group->MatchType() == common_data::VersusEnemyMatchType::Event;
    return {isEvent ? VersusEnemyEventMatchGroup : VersusEnemyRegularMatchGroup, Box(std::move(args))};
}

Task<PageResult> VersusEnemyPageManager::OnPreOpen() {
    SectionArgs<VersusEnemyPageType> first = FirstPage();
    const auto& args = UnboxOrDefault<VersusEnemyPageArgs>(first.pageArguments);
    if (TransitionType() == PageTransitionType::OpenPage && args.group) {
        // An event may have ended while its match was played.
        if (!args.group->IsOpen()) {
            co_return co_await OpenPageAsync(VersusEnemySelectionMatchGroup, {.mayBeShownAlready = true},
                                             DestroyToken());
        }
        AddPageStack(VersusEnemySelectionMatchGroup, {});
        if (first.firstPage == FormationTeamConfirm) {
            SectionArgs<VersusEnemyPageType> matches = MatchesOf(args);
            AddPageStack(matches.firstPage, matches.pageArguments);
        }
    }
    co_return co_await ChildPageManagerBase::OnPreOpen();
}

Task<> GoToPracticeMatch(int64_t opponentUMasterId) {
    return GoToMatches(
        {PracticeFormationTeamConfirm, Box(VersusEnemyPageArgs{.opponentUMasterId = opponentUMasterId})});
}

Task<> TellBoosts(Ref<common_data::VersusEnemyMatchGroupData> group, CancellationToken token) {
    std::string lines;
    common_data::RewardBoosts boosts = group->Boosts();
    for (const auto& [characterMId, points] : boosts.ByCharacter()) {
        auto character = common_data::PlainCharacterMasterWrapData::TryCreate(characterMId);
        if (!character) continue;
        for (const auto& [pointMId, rate] : points) {
            auto point = master_data::PointMasterObject::FindRow(pointMId);
            if (!point) continue;
            lines += Format("{0}: {1} +{2}%\n", character->Name(), common_data::ServerText(point->name), rate / 100);
        }
    }
    const auto& texts = localizations::LocalizationManager::Instance().CommonMessage();
    co_await common_ui::Tell({.title = texts.RewardBoostAvailable(), .content = lines}, token);
}

}  // namespace engine_core::pages
