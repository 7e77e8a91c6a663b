#include "tools/debug/stage.h"

#include "platform/render/screen.h"
#include "platform/ui/canvas.h"
#include "platform/ui/image.h"
#include "tools/debug/widgets.h"

namespace tools::debug {

Stage::Stage() : canvas(SceneObject::CreateRectangle("DebugStage")) {
    canvas->SurviveSceneChanges();
    canvas->Add<Canvas>()->sortingLayer = "DebugUI";
    canvas->Add<CanvasScaler>()->SetMode(CanvasScaler::Mode::Constant);
    back = SceneObject::CreateRectangle("Back", canvas.get());
    back->Add<Image>()->SetColor(Color::Hex(0x2B3140));
}

Stage::~Stage() {
    Destroy(canvas);
}

void Stage::PlaceBelowWindow() {
    auto& rectangle = static_cast<RectTransform&>(back->GetTransform());
    float height = std::max(WindowArea().y, Screen::Size().y * 0.2f);
    rectangle.SetAnchors({0, 0}, {1, 0});
    rectangle.SetPivot({0.5f, 0});
    rectangle.SetAnchoredPosition({0, 0});
    if (rectangle.SizeDelta() != Vector2(0, height)) rectangle.SetSizeDelta({0, height});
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

}  // namespace tools::debug
