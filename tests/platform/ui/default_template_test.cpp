#include <gtest/gtest.h>

#include "platform/assets/built_in_content.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/render/screen.h"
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
};
COMPONENT(MatchResultModal, titleText, messageText, score, showReplay, comment, closeButton, decideButton)

class LeagueTablePage : public Component {
public:
    Link<Label> titleText;
    Link<Label> seasonText;
    Link<ScrollView> rows;
    Link<TapButton> joinButton;
};
COMPONENT(LeagueTablePage, titleText, seasonText, rows, joinButton)

namespace {

TEST(DefaultTemplate, GivesEveryClassAScreenWithAllItsParts) {
    Screen::Open({.title = "Defaults"});
    {
        Ref<SceneObject> canvas = SceneObject::CreateRectangle("Canvas");
        canvas->Add<CanvasScaler>();
        canvas->Add<Canvas>();
        Ref<LeagueTablePage> page =
            Copy(BuiltInContent::MakeDefaultTemplate("LeagueTablePage").get(), canvas.get())->Get<LeagueTablePage>();
        page->seasonText->SetText("Season 12, day 3");
        for (int i = 0; i < 12; ++i) controls::AddButton(page->rows->content->Owner(), "Row " + std::to_string(i));
        Ref<MatchResultModal> modal =
            Copy(BuiltInContent::MakeDefaultTemplate("MatchResultModal").get(), canvas.get())->Get<MatchResultModal>();
        modal->messageText->SetText("What a match! Your team has won the derby in the last minute.");
        modal->score->scoreText->SetText("3 - 2");
        modal->score->rival->scoreText->SetText("Rival: 12 shots");
        EXPECT_EQ(modal->closeButton->longTap, 500);
        EXPECT_NE(modal->closeButton->Owner().GetInChildren<Label>()->Text(), "");
        EXPECT_TRUE(modal->showReplay && modal->comment && modal->decideButton && page->joinButton);
        for (int i = 0; i < 3; ++i) FrameLoop::RunFrame(1.0 / 60);
        EXPECT_GT(modal->decideButton->Rectangle().Size().y, 50);
        Screen::SavePicture(testing::TempDir() + "default_template.png");
    }
    World::DestroyScene(true);
    Screen::Close();
}

}  // namespace
}  // namespace platform
