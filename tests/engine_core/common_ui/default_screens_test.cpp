#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/pages/page_base.h"
#include "platform/objects/component_class.h"
#include "platform/render/screen.h"
#include "platform/ui/controls.h"
#include "tests/engine_core/game_screen_test.h"

// Screens of the game without a template of their own.
namespace engine_core::common_ui {

class LeagueTablePage : public pages::PageBase<> {
public:
    Link<OrnTextUI> seasonText;
    Link<ScrollView> rows;
    Link<CommonButton> joinButton;
};
COMPONENT(LeagueTablePage, seasonText, rows, joinButton)

class UserRegionSelectModal : public ModalBase<> {
public:
    Link<OrnTextUI> messageText;
    Link<Toggle> showFlagToggle;
    Link<InputField> commentInput;
};
COMPONENT(UserRegionSelectModal, messageText, showFlagToggle, commentInput)

namespace {

class DefaultScreensTest : public GameScreenTest {
protected:
    void SetUp() override {
        Screen::Open({.title = "Defaults", .width = 540, .height = 960});
        GameScreenTest::SetUp();
    }
    void TearDown() override {
        GameScreenTest::TearDown();
        Screen::Close();
    }
};

TEST_F(DefaultScreensTest, OpenAndClose) {
    Ref<SceneObject> canvas = SceneObject::CreateRectangle("Pages");
    canvas->Add<Canvas>()->sortingLayer = "Page";
    canvas->Add<CanvasScaler>();
    Ref<LeagueTablePage> page =
        Copy(Run(addressables::TessaroAddressableManager::Instance().LoadAssetAsync<LeagueTablePage>(
                 "LeagueTablePage.prefab")),
             canvas.get());
    page->Get<Animator>()->SetTrigger("Open");
    page->seasonText->SetText("Season 12, day 3");
    for (int i = 0; i < 12; ++i)
        controls::AddButton(page->rows->content->Owner(), "Row " + std::to_string(i), "secondary");
    Frames(40);
    Screen::SavePicture(testing::TempDir() + "default_page.png");

    Ref<ModalWindow> window = Run(ui->modalManager->OpenModalAsync(ModalType::UserRegionSelect));
    window->Get<UserRegionSelectModal>()->messageText->SetText(
        "Where do you play? Others see the flag beside your name.");
    Frames(2);
    Screen::SavePicture(testing::TempDir() + "default_modal.png");
    // It has no button of its own, so its frame gives it one.
    Tap(window->GetInChildren<ModalCloseButton>()->Owner());
    Run(window->WaitCloseAsync());
}

}  // namespace
}  // namespace engine_core::common_ui
