#pragma once

#include "engine_core/navigation/destination.h"
#include "engine_core/navigation/page_types.h"

// Functions that lead to other pages, from a page, a window or a row of a list:
//
//     OnTap(libraryButton, [this](CancellationToken) { return GoToLibrary(parentMCharaId); });
//
// They first close all windows, and continue even if the touched object is destroyed by that. A page with unsaved
// changes asks the player before it is left, and he may decide to stay.
namespace engine_core {

// Opens the library with this character, or with all of them.
struct CharacterLibraryPageManagerArgs {
    int64_t characterParentMId = -1;
};
// Opens the page on which this character can grow. Its arrows lead to the other candidates. Without a character, the
// player chooses one first.
struct PlainCharacterGrowthPageManagerArgs {
    int64_t targetPlainCharacterMId = 0;
    List<int64_t> candidatePlainCharacterMIds = List<int64_t>::Empty();
};
struct SceneCardGrowthPageManagerArgs {
    int64_t targetSceneCardMId = 0;
    List<int64_t> candidateSceneCardMIds = List<int64_t>::Empty();
};
struct FormationDeckEditTopPageArgs {
    int64_t deckNumber = 0;  // the team that is shown first; 0 for the selected one
};
struct GachaPageManagerArgs {
    int64_t focusGachaSettingMId = 0;
    bool focusTicketGacha = false;
};
struct ShopPageArgs {
    ShopTopSheetType selectedTab = ShopTopSheetType::None;
    int64_t billingRewardBonusMId = 0;
};
struct CommunityPageArgs {
    int64_t partnerUMasterId = 0;  // the player whose conversation opens; without one the page chooses
};
struct GuildBattlePageManagerArgs {
    GuildBattlePageType page = GuildBattlePageType::GuildBattleRankingBoard;
    int64_t watchedMatchId = 0;  // if set, the history of matches is opened at this match
};

struct TrainingFestivalPageArgs {
    int64_t festivalMId = 0;
};
struct TrainingPreparationPageManagerArgs {
    int64_t festivalMId = 0;  // the festival whose scenarios come first; 0 for none
};

// The arguments of the sections.
PAGE(MainPageType::FunctionHub, Destination<FunctionHubPageType>)
PAGE(MainPageType::VersusEnemy, Destination<VersusEnemyPageType>)
PAGE(MainPageType::Gacha, GachaPageManagerArgs)
PAGE(MainPageType::Shop, ShopPageArgs)
PAGE(MainPageType::Community, CommunityPageArgs)
PAGE(MainPageType::TrainingPreparation, TrainingPreparationPageManagerArgs)
PAGE(MainPageType::GuildBattle, GuildBattlePageManagerArgs)
PAGE(MainPageType::TrainingFestival, TrainingFestivalPageArgs)
PAGE(FunctionHubPageType::PlainCharacterHub, Destination<PlainCharacterHubPageType>)
PAGE(FunctionHubPageType::TrainedCharacterHub, Destination<TrainedCharacterHubPageType>)
PAGE(FunctionHubPageType::SceneCardGrowth, SceneCardGrowthPageManagerArgs)
PAGE(FunctionHubPageType::CharacterLibrary, CharacterLibraryPageManagerArgs)
PAGE(FunctionHubPageType::LinkSkillHub, Destination<LinkSkillHubPageType>)
PAGE(PlainCharacterHubPageType::PlainCharacterGrowth, PlainCharacterGrowthPageManagerArgs)
PAGE(TrainedCharacterHubPageType::FormationDeckEditTop, FormationDeckEditTopPageArgs)

// Opens a page. If it is open already, it stays as it is, unless there are arguments.
Task<> GoTo(Destination<MainPageType> page);
Task<> GoHome();

// Whether the player is in the section for his characters, cards and teams.
bool IsInFunctionHub();
// Opens a page of that section. The way back leads to where the player was before.
Task<> GoToFunctionHub(Destination<FunctionHubPageType> page);
Task<> GoToLibrary(int64_t characterParentMId = -1);
Task<> GoToCharacterGrowth(PlainCharacterGrowthPageManagerArgs arguments);
Task<> GoToSceneCardGrowth(SceneCardGrowthPageManagerArgs arguments);
// Opens the player's teams for matches, or another page about trained characters.
Task<> GoToDeckEditor(
    Destination<TrainedCharacterHubPageType> page = TrainedCharacterHubPageType::FormationDeckEditTop);
Task<> GoToLinkSkills(LinkSkillHubPageType page = LinkSkillHubPageType::LinkSkillHubTop);

// Leads to the player's club, or to the search for one. If the section is open already, it begins again. While clubs
// are locked, a notice tells how they open.
Task<> GoToGuild();
// Call this when the player has left his club. If a page of the club is open, this leads to the search for another one;
// from the pages of the league it leads home. All other pages stay open.
Task<> GoAwayFromGuild();
// Opens the conversation with this player on the community page.
Task<> GoToChat(int64_t partnerUMasterId);
Task<> GoToMatches(Destination<VersusEnemyPageType> page = {});
// Leads to a match against another player's team.
Task<> GoToPracticeMatch(int64_t opponentUMasterId);
Task<> GoToShop(ShopPageArgs arguments = {});
Task<> GoToExchange();
Task<> GoToGacha(GachaPageManagerArgs arguments = {});
// Leads to the festival's page. If the festival is over, a notice says so.
Task<> GoToFestival(int64_t festivalMId);

// Closes all windows, except for those in front. Only the topmost one closes with a transition.
Task<> CloseWindows();

}  // namespace engine_core
