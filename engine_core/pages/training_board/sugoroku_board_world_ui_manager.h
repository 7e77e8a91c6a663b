#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/singleton_component_base.h"
#include "platform/tasks/scoped_hold.h"
#include "platform/tasks/turns.h"

namespace engine_core::networking {
struct TrainingBoardFestivalPrize;
}
namespace engine_core::common_data {
class SugorokuBoardMapData;
class SugorokuBoardPieceData;
class TrainingProgressData;
struct TrainingBoardRewardData;
}  // namespace engine_core::common_data
namespace engine_core::common_ui {
class SugorokuBoardMapChangeTriggeredUI;
class TrainingAutoPlay;
class TrainingBoardPieceUI;
class TrainingBoardFestivalRewardUI;
class TrainingCardHandsListUI;
class TrainingBoardRewardUI;
class TrainingHeaderCardHandUI;
class TrainingProcessAnnounceUI;
class TrainingTriggeredUI;
struct TrainingPace;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

class TrainingBottomLayout;
class TrainingHeaderUI;
class TrainingSectionGoalUI;

// Everything that lies over the board of a training and stays when the pages change: the hand, the bar with the GO
// button, and all popups. Popups wait for each other, and each function returns when its own popup has closed.
class SugorokuBoardWorldUIManager : public SingletonComponentBase<SugorokuBoardWorldUIManager> {
public:
    // Opens or closes the bar at the bottom and the hand at the top.
    Link<TrainingHeaderUI> trainingHeaderUI;
    Link<TrainingSectionGoalUI> trainingSectionGoalUI;
    Link<TrainingBottomLayout> trainingBottomLayoutUI;
    // The area around the hand.
    Link<SceneObject> cardDeck;
    Link<common_ui::TrainingHeaderCardHandUI> trainingHeaderCardHandUI;
    Link<common_ui::TrainingCardHandsListUI> trainingCardHandsListUI;
    // Shown while the training plays by itself, and a touch anywhere would stop it.
    Link<SceneObject> autoModeStatusUI;
    Link<common_ui::TrainingTriggeredUI> checkPointTriggeredUI;
    Link<common_ui::TrainingTriggeredUI> exerciseTriggeredUI;
    Link<common_ui::TrainingTriggeredUI> exerciseEndTriggeredUI;
    Link<common_ui::TrainingTriggeredUI> lastSpurtStartTriggeredUI;
    Link<common_ui::SugorokuBoardMapChangeTriggeredUI> mapChangeTriggeredUI;
    Link<common_ui::TrainingProcessAnnounceUI> processAnnounceUI;
    Link<common_ui::TrainingBoardRewardUI> boardRewardUI;
    Link<common_ui::TrainingBoardFestivalRewardUI> boardFestivalRewardUI;
    Link<common_ui::TrainingBoardPieceUI> pieceInformationUI;

    // Sets the automatic play of this training. Called by the page on which the player takes his turns.
    void SetAutoPlay(Ref<common_ui::TrainingAutoPlay> play);

    void OpenTrainingBottomLayoutUI();
    Task<> CloseTrainingBottomLayoutUI(CancellationToken token);
    // Closes the hand. With `isReset` the next hand is dealt with an animation.
    void CloseTrainingCardHeader(bool isReset);
    // Hides the hand as long as the result is held.
    [[nodiscard]] ScopedHold HideCardDeck() const { return cardDeckHiders.Take(); }

    // The player can't leave the training as long as the result is held. Hold it during a turn.
    [[nodiscard]] ScopedHold Perform() const { return performances.Take(); }
    bool IsPerforming() const { return performances.AreAny(); }

    // Shows a small panel about the contents of a space. It closes if there is no space, or if that is empty.
    Task<> ShowPieceInformationAsync(Ref<const common_data::SugorokuBoardPieceData> piece, CancellationToken token);

    // Returns when all popups have closed.
    Task<> WaitForPopupsAsync(CancellationToken token);

    // Short messages across the board.
    Task<> OpenAndWaitCloseCheckPointTriggeredUIAsync(common_ui::TrainingPace pace, CancellationToken token);
    Task<> OpenAndWaitCloseExerciseTriggeredUIAsync(common_ui::TrainingPace pace, CancellationToken token);
    Task<> OpenAndWaitCloseLastSpurtStartTriggeredUIAsync(common_ui::TrainingPace pace, CancellationToken token);
    // Opens or closes the message. It stays open between the two calls.
    Task<> WaitExerciseEndTriggeredUIAsync(bool isOpen, common_ui::TrainingPace pace, CancellationToken token);

    // If the board has changed with this reply, shows a message about that.
    Task<> TellMapChangeAsync(Ref<const common_data::TrainingProgressData> progress, common_ui::TrainingPace pace,
                              CancellationToken token);

    // Shows rewards from the board, one after the other: items, dice, events and their effects. Cards are shown
    // elsewhere.
    Task<> OpenAndWaitCloseRewardsUIAsync(List<common_data::TrainingBoardRewardData> rewards,
                                          common_ui::TrainingPace pace, CancellationToken token);
    // Shows rewards of a festival. All of them have to belong to the same one.
    Task<> OpenAndWaitCloseBoardFestivalRewardUIAsync(List<networking::TrainingBoardFestivalPrize> prizes,
                                                      common_ui::TrainingPace pace, CancellationToken token);

protected:
    void OnUpdate() override;

private:
    // Runs the function when all popups before it have closed. If a waiting popup is canceled, the others continue.
    Task<> InTurn(std::function<Task<>(CancellationToken)> show, CancellationToken token);
    Task<> ShowBanner(Link<common_ui::TrainingTriggeredUI> banner, common_ui::TrainingPace pace,
                      CancellationToken token);
    void ShowCardDeck(bool isHidden);

    Ref<common_ui::TrainingAutoPlay> autoPlay;
    Ref<const common_data::SugorokuBoardMapData> toldMap;
    RenewableSource showingPiece;
    Holds performances;
    Holds cardDeckHiders{[this](bool isHidden) { ShowCardDeck(isHidden); }};
    Ref<Turns> popups = New<Turns>();
};

}  // namespace engine_core::pages
