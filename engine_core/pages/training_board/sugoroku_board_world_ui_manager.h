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
class TrainingTwofoldTriggeredUI;
struct TrainingPace;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

class TrainingBottomLayout;
class TrainingHeaderUI;
class TrainingSectionGoalUI;

// Everything that lies over the board of a training and stays when its pages change: the hand, the bar with the GO
// button, and all popups. Popups wait for their turn, and each of these tasks ends when its own has closed.
class SugorokuBoardWorldUIManager : public SingletonComponentBase<SugorokuBoardWorldUIManager> {
public:
    // Opens or closes the bar at the bottom and the hand at the top.
    Link<TrainingHeaderUI> trainingHeaderUI;
    Link<TrainingSectionGoalUI> trainingSectionGoalUI;
    Link<TrainingBottomLayout> trainingBottomLayoutUI;
    // Around the hand.
    Link<SceneObject> cardDeck;
    Link<common_ui::TrainingHeaderCardHandUI> trainingHeaderCardHandUI;
    Link<common_ui::TrainingCardHandsListUI> trainingCardHandsListUI;
    // Shows while a touch anywhere ends the automatic play.
    Link<SceneObject> autoModeStatusUI;
    Link<common_ui::TrainingTriggeredUI> checkPointTriggeredUI;
    Link<common_ui::TrainingTriggeredUI> exerciseTriggeredUI;
    Link<common_ui::TrainingTriggeredUI> exerciseEndTriggeredUI;
    Link<common_ui::TrainingTriggeredUI> lastSpurtStartTriggeredUI;
    Link<common_ui::SugorokuBoardMapChangeTriggeredUI> mapChangeTriggeredUI;
    Link<common_ui::TrainingTwofoldTriggeredUI> lastMapChangeTriggeredUI;
    Link<common_ui::TrainingProcessAnnounceUI> processAnnounceUI;
    Link<common_ui::TrainingBoardRewardUI> boardRewardUI;
    Link<common_ui::TrainingBoardFestivalRewardUI> boardFestivalRewardUI;
    Link<common_ui::TrainingBoardPieceUI> pieceInformationUI;

    // The run's. A page that lets the player play gives it.
    void SetAutoPlay(Ref<common_ui::TrainingAutoPlay> play);

    void OpenTrainingBottomLayoutUI();
    Task<> CloseTrainingBottomLayoutUI(CancellationToken token);
    // `isReset` lets the next hand appear as if it was dealt.
    void CloseTrainingCardHeader(bool isReset);
    // The hand is out of sight while somebody holds this.
    [[nodiscard]] ScopedHold HideCardDeck() const { return cardDeckHiders.Take(); }

    // Hold this during a turn: the player can't leave the training meanwhile.
    [[nodiscard]] ScopedHold Perform() const { return performances.Take(); }
    bool IsPerforming() const { return performances.AreAny(); }

    // A small panel about what lies on a piece. It closes for none, and for a piece with nothing on it.
    Task<> ShowPieceInformationAsync(Ref<const common_data::SugorokuBoardPieceData> piece, CancellationToken token);

    // Banners.
    Task<> OpenAndWaitCloseCheckPointTriggeredUIAsync(common_ui::TrainingPace pace, CancellationToken token);
    Task<> OpenAndWaitCloseExerciseTriggeredUIAsync(common_ui::TrainingPace pace, CancellationToken token);
    Task<> OpenAndWaitCloseLastSpurtStartTriggeredUIAsync(common_ui::TrainingPace pace, CancellationToken token);
    // Opens or closes the message. It stays open between the two calls.
    Task<> WaitExerciseEndTriggeredUIAsync(bool isOpen, common_ui::TrainingPace pace, CancellationToken token);

    // Tells once that the board has changed with this reply, and whether it won't change any more.
    Task<> TellMapChangeAsync(Ref<const common_data::TrainingProgressData> progress, common_ui::TrainingPace pace,
                              CancellationToken token);

    // Shows what the board has given, one after the other: items, dice, events and their effects. Cards have their own
    // display.
    Task<> OpenAndWaitCloseRewardsUIAsync(List<common_data::TrainingBoardRewardData> rewards,
                                          common_ui::TrainingPace pace, CancellationToken token);
    // All these rewards belong to the same festival.
    Task<> OpenAndWaitCloseBoardFestivalRewardUIAsync(List<networking::TrainingBoardFestivalPrize> prizes,
                                                      common_ui::TrainingPace pace, CancellationToken token);

protected:
    void OnUpdate() override;

private:
    // A waiting popup that is canceled leaves the others their turn.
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
