#pragma once

#include "engine_core/common_ui/modals/window.h"

// What explains the game to the player. Each function waits until the last picture or page has closed, and shows
// nothing where there is nothing to show.
namespace engine_core::common_ui {

// Pictures with a few words, one after the other, as "Settings/TutorialIntroductionData.asset" lists them.
ENUM(Introduction, Gacha, Scenecard, Linkability, Assistequipment, CharacterLibrary, ScenarioDetail, PushNotice,
     ToDoList, DeckEnhancement)
Task<> OpenIntroductionModalAsync(Introduction introduction, CancellationToken token);
// One picture, with the texts that are named after it. Its button tells whether another one follows.
Task<> OpenImageModalAsync(std::string assetName, bool isFollowed, CancellationToken token);

struct HowToPlayPage {
    std::string imageAddress;
    std::string description;
};
struct TutorialHowToPlayModalArgs {
    std::string title;
    List<HowToPlayPage> pages = List<HowToPlayPage>::Empty();
};
// Pages to leaf through.
WINDOW(TutorialHowToPlay, TutorialHowToPlayModalArgs)

// As game tables have it: the texts are a JSON list, the pictures are all numbers in a text. Pictures of a type are
// made for the player's language.
Task<> OpenHowToPlayModalAsync(std::string helpDescriptionList, std::string imageIdList,
                               std::string introductionImageType, CancellationToken token);
Task<> OpenGuildBattleHowToPlayModalAsync(CancellationToken token);
Task<> OpenScenarioDetailModalAsync(int64_t scenarioMId, std::string scenarioName, List<std::string> descriptions,
                                    CancellationToken token);

}  // namespace engine_core::common_ui
