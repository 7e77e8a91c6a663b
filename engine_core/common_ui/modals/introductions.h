#pragma once

#include "engine_core/common_ui/modals/window.h"

// Windows that explain the game to the player. Each function returns when the last page has been closed, and at once if
// there is nothing to show.
namespace engine_core::common_ui {

// Shows pictures with short texts, one after the other. "Settings/TutorialIntroductionData.asset" lists them.
ENUM(Introduction, Gacha, Scenecard, Linkability, Assistequipment, CharacterLibrary, ScenarioDetail, PushNotice,
     ToDoList, DeckEnhancement)
Task<> OpenIntroductionModalAsync(Introduction introduction, CancellationToken token);
// Shows a picture, with the texts that are named after it. The text on the button depends on whether another picture
// follows.
Task<> OpenImageModalAsync(std::string assetName, bool isFollowed, CancellationToken token);

struct HowToPlayPage {
    std::string imageAddress;
    std::string description;
};
struct TutorialHowToPlayModalArgs {
    std::string title;
    List<HowToPlayPage> pages = List<HowToPlayPage>::Empty();
};
// Explains something on several pages.
WINDOW(TutorialHowToPlay, TutorialHowToPlayModalArgs)

// Shows pages in the format of the game's tables: `helpDescriptionList` is a JSON list of texts, and each number in
// `helpImageIdList` is a picture. The pictures exist in the player's language.
Task<> OpenHowToPlayModalAsync(std::string helpDescriptionList, std::string imageIdList,
                               std::string introductionImageType, CancellationToken token);
Task<> OpenGuildBattleHowToPlayModalAsync(CancellationToken token);
Task<> OpenScenarioDetailModalAsync(int64_t scenarioMId, std::string scenarioName, List<std::string> descriptions,
                                    CancellationToken token);

}  // namespace engine_core::common_ui
