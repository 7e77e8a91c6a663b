#include "engine_core/common_ui/badges/label_badge_ui.h"

#include "platform/assets/assets.h"
#include "platform/render/screen.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::common_ui {
namespace {

class LabelBadgeTest : public GameScreenTest {};

TEST_F(LabelBadgeTest, SeveralLabelsTakeTurns) {
    Ref<SceneObject> canvas = SceneObject::CreateRectangle("Screen");
    canvas->Add<Canvas>();
    auto load = Assets::Load<SceneObject>("Controls/LabelBadgeUI.prefab");
    Until([&] { return load.IsDone(); });
    Ref<LabelBadgeUI> badge = Copy(load.Result().get(), canvas.get())->Get<LabelBadgeUI>();

    auto visibleText = [&] {
        std::string text;
        for (const Ref<CanvasGroup>& label : badge->Owner().GetAllInChildren<CanvasGroup>()) {
            if (label->alpha > 0.5f) text += label->GetInChildren<Label>()->Text();
        }
        return text;
    };
    badge->SetLabelBadge({LabelBadgeType::New, LabelBadgeType::Captain});
    Frames(1);
    std::string first = visibleText();
    EXPECT_FALSE(first.empty());
    Frames(3 * 60);
    EXPECT_NE(visibleText(), first);
    EXPECT_FALSE(visibleText().empty());
    Frames(3 * 60);
    EXPECT_EQ(visibleText(), first);

    badge->SetLabelBadge(List<LabelBadgeType>::Empty());
    EXPECT_FALSE(badge->Owner().IsActiveSelf());
}

}  // namespace
}  // namespace engine_core::common_ui
