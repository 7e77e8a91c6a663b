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

TEST_F(LabelBadgeTest, ATextThatRunsIsReadToItsEnd) {
    Ref<SceneObject> canvas = SceneObject::CreateRectangle("Screen");
    canvas->Add<Canvas>();
    auto turns = canvas->Add<TakingTurns>();
    auto add = [&](const std::string& text) {
        Ref<SceneObject> part = SceneObject::CreateRectangle("Part", canvas.get());
        static_cast<RectTransform&>(part->GetTransform()).SetSizeDelta({100, 40});
        auto label = part->Add<Label>();
        label->SetWrap(false);
        label->SetMarquee(true);
        label->SetText(text);
        label->GetTextLayout();
        return Link<CanvasGroup>(part->Add<CanvasGroup>());
    };
    turns->secondsEach = turns->fadeSeconds = 0.1f;
    Link<CanvasGroup> news = add("Tonight the whole harbor comes to the lighthouse"), word = add("Go!");
    turns->SetParts({news, word});
    Frames(30);
    EXPECT_EQ(news->alpha, 1) << "It has hardly begun";
    bool wasRead = false;
    Until([&] {
        wasRead |= news->GetInChildren<Label>()->MarqueePosition() > 0.95f;
        return word->alpha == 1;
    });
    EXPECT_TRUE(wasRead);
}

}  // namespace
}  // namespace engine_core::common_ui
