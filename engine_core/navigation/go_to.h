#pragma once

#include "engine_core/navigation/destination.h"
#include "engine_core/navigation/page_types.h"

// Ways to the pages around the club, from wherever the player is: a page, a window, a row of a list.
//
//     OnTap(libraryButton, [this](CancellationToken) { return GoToLibrary(parentMCharaId); });
//
// The windows close first, and the way goes on though what was touched has gone with them. A page with changes asks
// before it is left, and may stay.
namespace engine_core {

// Begins with this character, or with all of them.
struct CharacterLibraryPageManagerArgs {
    int64_t characterParentMId = -1;
};
// Begins with the character's page for growth, whose arrows lead through the candidates. Without a character it begins
// with the choice among all.
struct PlainCharacterGrowthPageManagerArgs {
    int64_t targetPlainCharacterMId = 0;
    List<int64_t> candidatePlainCharacterMIds = List<int64_t>::Empty();
};
struct SceneCardGrowthPageManagerArgs {
    int64_t targetSceneCardMId = 0;
    List<int64_t> candidateSceneCardMIds = List<int64_t>::Empty();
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
    int64_t watchedMatchId = 0;  // the history opens above it, at this match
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

// A page that shows already stays as it is, unless it has arguments.
Task<> GoTo(Destination<MainPageType> page);
Task<> GoHome();

// Whether the player is in the section for his characters, cards and teams. Marks can be set there.
bool IsInFunctionHub();
// The way back leads to where the player was, in the hub or elsewhere.
Task<> GoToFunctionHub(Destination<FunctionHubPageType> page);
Task<> GoToLibrary(int64_t characterParentMId = -1);
Task<> GoToCharacterGrowth(PlainCharacterGrowthPageManagerArgs arguments);
Task<> GoToSceneCardGrowth(SceneCardGrowthPageManagerArgs arguments);
// The player's teams for matches, or another page of trained characters.
Task<> GoToDeckEditor(TrainedCharacterHubPageType page = TrainedCharacterHubPageType::FormationDeckEditTop);
Task<> GoToLinkSkills(LinkSkillHubPageType page = LinkSkillHubPageType::LinkSkillHubTop);

// Leads to the player's club, or to the search for one. If the section is open already, it begins again. While clubs
// are locked, a notice tells how they open.
Task<> GoToGuild();
// The player has left his: its pages end in the search for another, those of the league at home. All others stay.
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

// Closes all windows but the front ones. Only the top one is closed with its animation.
Task<> CloseWindows();

}  // namespace engine_core
