#include "tools/debug/stage.h"

#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/ui/canvas.h"
#include "platform/ui/image.h"
#include "platform/ui/mask.h"
#include "tools/debug/widgets.h"

namespace tools::debug {
namespace {

// Hides its object when the window of the menu is hidden.
class HidesWithWindow : public Component {
public:
    Link<SceneObject> back;
    int64_t placedIn = 0;

protected:
    void OnUpdate() override {
        if (back && Clock::FrameCount() > placedIn + 1) back->SetActive(false);
    }
};

}  // namespace

Cover::Cover() : top(SceneObject::CreateRectangle("DebugCover")) {
    top->SurviveSceneChanges();
    top->Add<Canvas>()->sortingLayer = "DebugUI";
    // The canvas has the same scale as the game's.
    top->Add<CanvasScaler>();
}

Cover::~Cover() {
    Destroy(top);
}

Stage::Stage() {
    Ref<SceneObject> made = SceneObject::CreateRectangle("Back", &cover.Top());
    made->Add<Image>()->SetColor(Color::Hex(0x2B3140));
    back = made;
    cover.Top().Add<HidesWithWindow>()->back = made;
}

void Stage::PlaceBelowWindow() {
    cover.Top().Get<HidesWithWindow>()->placedIn = Clock::FrameCount();
    back->SetActive(true);
    auto& rectangle = static_cast<RectTransform&>(back->GetTransform());
    float height = std::max(WindowArea().y / Screen::Size().y, 0.2f);
    if (rectangle.AnchorMax() == Vector2(1, height)) return;
    rectangle.SetAnchors({0, 0}, {1, height});
    rectangle.SetOffsets({0, 0}, {0, 0});
}

Ref<SceneObject> Stage::Add(std::string name, const Rect& area) {
    return Add(SceneObject::CreateRectangle(std::move(name), back.get()), area);
}

Ref<SceneObject> Stage::Add(const Ref<SceneObject>& made, const Rect& area) {
    made->SetParent(back.get(), false);
    auto& rectangle = static_cast<RectTransform&>(made->GetTransform());
    rectangle.SetAnchors(area.Min(), area.Max());
    rectangle.SetOffsets({0, 0}, {0, 0});
    return made;
}

Ref<SceneObject> Stage::AddScreen(std::string name) {
    Ref<SceneObject> screen = SceneObject::CreateRectangle(std::move(name), back.get());
    auto& rectangle = static_cast<RectTransform&>(screen->GetTransform());
    Vector2 page = static_cast<RectTransform&>(cover.Top().GetTransform()).Size();
    float share = static_cast<RectTransform&>(back->GetTransform()).Size().y / page.y;
    rectangle.SetSize(page);
    rectangle.SetLocalScale({share, share, 1});
    screen->Add<RectMask>();
    return screen;
}

}  // namespace tools::debug
