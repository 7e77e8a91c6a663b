#pragma once

#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "engine_core/common_ui/taps.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_data {
class PlainCharacterMasterWrapData;
}

namespace engine_core::common_ui {

class CommonButton;
class PlainCharacterIconMainUI;
class SugorokuBoardMapLandUI;
class TrainingBoardIconUI;
class TrainingCardUI;

// A space on a map, with its floor and its contents.
class SugorokuBoardMapPieceUI : public Component {
public:
    Link<TrainingBoardIconUI> floor;
    Link<TrainingBoardIconUI> icon;
    Link<TrainingCardUI> card;
    Link<SceneObject> bonusRewardMark;
    // A mark for the space to which a roll leads.
    Link<SceneObject> moveGoalMark;
    // The ways to the next spaces, one for each direction.
    List<Link<SceneObject>> ways;

    Task<> SetDataAsync(Ref<const common_data::SugorokuBoardPieceData> piece, CancellationToken token);
};

// The board of a training as a map, with the trainee's face at his place.
class SugorokuBoardMapUI : public Component {
public:
    using Trainee = Ref<common_data::PlainCharacterMasterWrapData>;
    using Map = Ref<const common_data::SugorokuBoardMapData>;
    using Piece = Ref<const common_data::SugorokuBoardPieceData>;

    // The template for the spaces. It is hidden.
    Link<SugorokuBoardMapPieceUI> pieceTemplate;
    // The ground below the whole board.
    Maybe<SugorokuBoardMapLandUI> land;
    Link<PlainCharacterIconMainUI> traineeIcon;
    // The marker around the trainee's face.
    Link<Transform> traineePin;
    // The distance between two neighboring spaces.
    Vector2 pieceDistance = {100, 100};

    // Shows the whole board, with the trainee's place in the middle. Returns the area that the board takes up.
    Task<Rect> SetNormalMapDataAsync(Trainee trainee, Map map, CancellationToken token);
    // Shows the next spaces in a row that begins at the trainee's place.
    Task<> SetForwardDirectionMapDataAsync(int32_t forwardCount, Trainee trainee, Map map, CancellationToken token);
    // Marks the spaces to which a roll leads. The marks stay until the board gets new data.
    void MarkMoveGoals(const List<int64_t>& pieceIds);
    // Moves the trainee's pin to the first marked space.
    Task<> MoveCurrentPinToGoalAsync(float seconds, CancellationToken token);

private:
    struct Place {
        Piece piece;
        Vector2 position;
    };
    Task<> ShowAsync(Trainee trainee, Vector2 traineePlace, List<Place> places, CancellationToken token);

    List<Link<SugorokuBoardMapPieceUI>> pieceUIs = List<Link<SugorokuBoardMapPieceUI>>::Empty();
    List<int64_t> pieceIds = List<int64_t>::Empty();
};

// A small map of the next part of the way. It also tells when the board will change, and a touch opens the whole map.
class SugorokuBoardMiniMapUI : public Component, public TapTarget {
public:
    Link<SugorokuBoardMapUI> mapUI;
    Link<CommonButton> openLargeMapButton;
    Link<OrnTextUI> changeTurnText;
    int32_t forwardDirectionCellCount = 7;

    Task<> SetDataAsync(SugorokuBoardMapUI::Trainee trainee, common_data::TrainingProgressSugorokuBoardData board,
                        CancellationToken token);
    // Marks the spaces to which a roll leads, here and on the large map.
    void MarkMoveGoals(List<int64_t> pieceIds);

protected:
    void OnCreated() override;

private:
    SugorokuBoardMapUI::Trainee trainee;
    SugorokuBoardMapUI::Map map;
    List<int64_t> moveGoals = List<int64_t>::Empty();
};

}  // namespace engine_core::common_ui
