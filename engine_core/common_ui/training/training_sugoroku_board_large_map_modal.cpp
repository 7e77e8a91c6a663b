#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/training/sugoroku_board_map_ui.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::common_ui {

class TrainingSugorokuBoardLargeMapModal : public ModalBase<TrainingSugorokuBoardLargeMapModal> {
protected:
    Task<> OnPreOpen() override {
        OnTap(closeButton, [this] { CloseModal(); });
        scrollView->OnPositionChanged().Subscribe(*this, [this](Vector2) { ShowArrows(); });
        const auto& [trainee, map, moveGoals] = Arguments();
        ShowAround(co_await mapUI->SetNormalMapDataAsync(trainee, map, DestroyToken()));
        mapUI->MarkMoveGoals(moveGoals);
    }

private:
    // Scrolls to the trainee's place. It is shown in the middle as far as there is more of the map on all sides. A
    // small map grows to the edges of its box.
    void ShowAround(const Rect& room) {
        constexpr float Edge = 24;
        Vector2 seen = scrollView->Viewport().Size();
        float scale = std::max(std::min((seen.x - Edge * 2) / room.width, (seen.y - Edge * 2) / room.height), 1.0f);
        Vector2 border = scale > 1 ? Vector2{Edge, Edge} : margin;
        Vector2 size = {std::max(seen.x, room.width * scale + border.x * 2),
                        std::max(seen.y, room.height * scale + border.y * 2)};
        Vector2 middle = room.Center() * scale;
        mapUI->GetTransform().SetLocalScale({scale, scale, 1});
        scrollView->content->SetSize(size);
        mapUI->GetTransform().SetLocalPosition(middle * -1);
        auto share = [](float place, float length, float seen) {
            return length > seen ? std::clamp((place + length / 2 - seen / 2) / (length - seen), 0.0f, 1.0f) : 0.5f;
        };
        scrollView->SetNormalizedPosition({share(-middle.x, size.x, seen.x), share(-middle.y, size.y, seen.y)});
        ShowArrows();
    }
    // Shows an arrow on each side where more of the map can be seen.
    void ShowArrows() {
        constexpr float NearlyAll = 0.999f;
        Vector2 position = scrollView->NormalizedPosition();
        Vector2 hidden = scrollView->content->Size() - scrollView->Viewport().Size();
        swipeArrowT->SetActive(hidden.y > 1 && position.y < NearlyAll);
        swipeArrowB->SetActive(hidden.y > 1 && position.y > 1 - NearlyAll);
        swipeArrowR->SetActive(hidden.x > 1 && position.x < NearlyAll);
        swipeArrowL->SetActive(hidden.x > 1 && position.x > 1 - NearlyAll);
    }

    Link<SugorokuBoardMapUI> mapUI;
    Link<ScrollView> scrollView;
    // The margin around the map.
    Vector2 margin = {80, 80};
    Link<SceneObject> swipeArrowT;
    Link<SceneObject> swipeArrowB;
    Link<SceneObject> swipeArrowR;
    Link<SceneObject> swipeArrowL;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingSugorokuBoardLargeMapModal, mapUI, scrollView, margin, swipeArrowT, swipeArrowB, swipeArrowR,
          swipeArrowL, closeButton)

}  // namespace engine_core::common_ui
