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

// A turn on the board: the player rolls the dice, the trainee moves, and cards on his new space can be exchanged for
// those in the hand.
class TrainingRoleTurnActionPage : public TrainingTipPageBase {
public:
    Link<TrainingBoardCardStopUI> cardStopUI;
    Link<TrainingCardSwapUI> cardSwapUI;

    // The back key closes the list of special dice. It never leaves this page.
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

    // The spaces to which these rolls lead, counted from the beginning of the turn.
    List<int64_t> PlacesAhead(const List<int64_t>& rollNumbers) const;
    // Highlights the spaces that this die can reach. If there is only one, it is explained.
    Task<> OnDiceFocusedAsync(Optional<Dice> dice, CancellationToken token);

    Task<> ProcessRollDiceAsync(Dice dice, CancellationToken token);
    Task<> RollAsync(Dice dice, CancellationToken token);
    // Shows the roll. The dice keep rolling until the server has answered.
    Task<> PerformRollDiceAsync(Task<> request, Dice dice, CancellationToken token);
    Task<> PerformCharacterMoveAsync(Task<> kick, Dice dice, CancellationToken token);

    // Lets the player exchange cards on the new space, and opens the next page.
    Task<> ProcessCardSwapAsync(CancellationToken token);
    // Sends the exchange. From then on, the player can't leave the training before his next turn, so the menu rests.
    static Task<> SendCardSwapAsync(int32_t handPlace, int32_t boardPlace);
    // Marks the spaces to which a roll can lead, on the board and on its maps.
    static void MarkMoveGoals(List<int64_t> pieceIds);
    static Vector3 HeadOfTrainee();
    static void AddCardCandidateAdvLogs(const Piece& place);

    // Held while the player looks at the map before he exchanges a card.
    ScopedHold disabledGo;
    // Whether the list of all hands was open before the roll. It opens again afterward.
    bool showsAllHands = false;
    // Whether automatic play keeps it closed in this turn.
    bool hidesAllHands = false;

    static SugorokuBoardWorldManager& Board();
    static SugorokuBoardWorldUIManager& BoardUI();
};

}  // namespace engine_core::pages
