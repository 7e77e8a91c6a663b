/*
 * Makes a default template for a class whose links lead to controls and to other components, using
 * a small frame, and copies it under a canvas. The checks then follow the links of the copy to see
 * that parts of the frame were reused and that what the frame lacks was added.
 */
#include <gtest/gtest.h>

#include "platform/assets/built_in_content.h"
#include "platform/assets/template_text.h"
#include "platform/objects/component_class.h"
#include "platform/ui/controls.h"

namespace platform {

// As the game's own classes are: controls derived from the platform's, parts in parts.
class TapButton : public Button {
public:
    int32_t longTap = 500;
};
COMPONENT(TapButton, longTap)

class ScoreView : public Component {
public:
    Link<Label> scoreText;
    // A link to its own class, so the parts of this class can't be built by following links
    // without end. The test looks one step down, at score->rival->scoreText.
    Link<ScoreView> rival;
};
COMPONENT(ScoreView, scoreText, rival)

class MatchResultModal : public Component {
public:
    Link<Label> titleText;
    Link<Label> messageText;
    Link<ScoreView> score;
    Link<Toggle> showReplay;
    Link<InputField> comment;
    Link<TapButton> closeButton;
    Link<Button> decideButton;
    Link<CanvasGroup> group;
};
COMPONENT(MatchResultModal, titleText, messageText, score, showReplay, comment, closeButton, decideButton, group)

namespace {

// A frame as content has it, in small.
Ref<SceneObject> MakeFrame() {
    // The size 20 marks this label, so that the test can tell that messageText was given the
    // frame's own text.
    return TemplateText(R"(
Modal: stretch
    + CanvasGroup
    Title: top 100
        + Label
    Body: stretch 0 100 0 100
        + VerticalLayoutGroup  expandsWidth=true
        Text:
            + Label  fontSize=20
    Buttons: bottom 100
        + HorizontalLayoutGroup
        Close:
            + Button
)",
                        "frame")
        .Build();
}

TEST(DefaultTemplate, PutsTheFieldsOfAClassIntoTheFrame) {
    Ref<SceneObject> canvas = SceneObject::CreateRectangle("Canvas");
    canvas->Add<Canvas>();
    // The template is a temporary that lives until the end of this statement, long enough to be
    // copied.
    Ref<SceneObject> window =
        Copy(BuiltInContent::MakeDefaultTemplate("MatchResultModal", MakeFrame()).get(), canvas.get());
    Ref<MatchResultModal> modal = window->Get<MatchResultModal>();
    EXPECT_EQ(modal->titleText->Owner().Parent(), window.get());
    EXPECT_EQ(modal->titleText->Text(), "Match result");
    EXPECT_EQ(modal->messageText->GetTextStyle().size, 20);
    EXPECT_EQ(&modal->group->Owner(), window.get());
    EXPECT_TRUE(modal->showReplay && modal->comment && modal->score->rival->scoreText);
    EXPECT_EQ(modal->closeButton->longTap, 500);
    EXPECT_NE(modal->closeButton->Owner().GetInChildren<Label>()->Text(), "");
    // The frame's own button has made room for those of the class.
    EXPECT_FALSE(window->Find("Buttons/Close"));
    // The two children are for closeButton and decideButton.
    EXPECT_EQ(window->Find("Buttons")->Children().Count(), 2);
    window = canvas = nullptr;
    World::DestroyScene(true);
}

}  // namespace
}  // namespace platform
