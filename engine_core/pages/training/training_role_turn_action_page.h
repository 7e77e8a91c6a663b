#pragma once

#include "engine_core/common_data/training/training_dice_data.h"
#include "engine_core/pages/training/training_page_bases.h"

namespace engine_core::common_data {
class SugorokuBoardPieceData;
}

namespace engine_core::pages {

class SugorokuBoardWorldManager;
class SugorokuBoardWorldUIManager;
class TrainingBoardCardStopUI;
class TrainingCardSwapUI;

// A turn on the board: a roll of the dice, the way to where they lead, and a card of the hand for one that lies there.
class TrainingRoleTurnActionPage : public TrainingTipPageBase {
public:
    Link<TrainingBoardCardStopUI> cardStopUI;
    Link<TrainingCardSwapUI> cardSwapUI;

    // Closes the stock of dice, and leads nowhere.
    void OnClickAndroidBackKey() override;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnBeforeFadeIn() override;
    Task<PageResult> OnAfterFadeIn() override;
    Task<> PlayMusicAsync(CancellationToken token) override;
    Task<> UpdateHeaderUIOnPreOpenAsync(CancellationToken token) override;
    Task<> UpdateHeaderUIOnAfterFadeInAsync(CancellationToken token) override;

private:
    using Dice = common_data::UserTrainingDiceData;
    using Piece = Ref<const common_data::SugorokuBoardPieceData>;

    void ListenToBar();
    // Shows the state of the latest reply.
    Task<> ShowProgressAsync(CancellationToken token);
    Task<> BeginTurnAsync(CancellationToken token);

    // The spaces to which these rolls lead, from where the turn began.
    List<int64_t> PlacesAhead(const List<int64_t>& rollNumbers) const;
    // Highlights the spaces that this die can reach. If there is only one, it is explained.
    Task<> OnDiceFocusedAsync(Optional<Dice> dice, CancellationToken token);

    Task<> ProcessRollDiceAsync(Dice dice, CancellationToken token);
    Task<> RollAsync(Dice dice, CancellationToken token);
    // The dice roll at least until the server has answered.
    Task<> PerformRollDiceAsync(Task<> request, Dice dice, CancellationToken token);
    Task<> PerformCharacterMoveAsync(Task<> kick, Dice dice, CancellationToken token);

    // Handles the cards on the space where the trainee has stopped. Then the next page opens.
    Task<> ProcessCardSwapAsync(CancellationToken token);
    // Marks the goals on the board and on its maps.
    static void MarkMoveGoals(List<int64_t> pieceIds);
    static Vector3 HeadOfTrainee();
    static void AddCardCandidateAdvLogs(const Piece& place);

    // Held while the player looks at the map during an exchange.
    ScopedHold disabledGo;
    // The list of all hands goes for a roll, and is there again as he has left it.
    bool showsAllHands = false;

    static SugorokuBoardWorldManager& Board();
    static SugorokuBoardWorldUIManager& BoardUI();
};

}  // namespace engine_core::pages
