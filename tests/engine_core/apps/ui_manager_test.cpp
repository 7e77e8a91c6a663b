/*
 * Runs the UI manager frame by frame. An object moved in front of the pages leaves its page's
 * hierarchy but still shares the page's visibility and its end. The background changes colour in a
 * task that can be cancelled midway.
 */
#include "engine_core/apps/ui_manager.h"

#include "tests/engine_core/game_screen_test.h"

namespace engine_core::apps {
namespace {

using UIManagerTest = GameScreenTest;

TEST_F(UIManagerTest, WhatLiesBeforeThePagesFollowsItsPage) {
    Ref<SceneObject> page = SceneObject::CreateRectangle("Page");
    Ref<SceneObject> sign = SceneObject::Create("Sign", page.get());
    ui->MovePageUIToPageFrontLayer(sign, page);
    // A second move must leave the object where it is, still tied to its page.
    ui->MovePageUIToPageFrontLayer(sign, page);
    EXPECT_EQ(sign->Parent(), &ui->pageFrontUICanvas->Owner());
    page->SetActive(false);
    EXPECT_FALSE(sign->IsActiveSelf());
    page->SetActive(true);
    EXPECT_TRUE(sign->IsActiveSelf());
    // sign is no longer a child of page, so it doesn't go along with it by itself; the frames
    // leave time for it to follow.
    Destroy(page);
    Frames(2);
    EXPECT_FALSE(sign);
    EXPECT_THROW(ui->MovePageUIToPageFrontLayer(nullptr, page), ArgumentNullError);
    EXPECT_THROW(ui->CreatePageFrontUI(Ref<Image>(), page), ArgumentNullError);
}

TEST_F(UIManagerTest, TheBackgroundChangesItsColour) {
    Image& background = *ui->backgroundImage;
    ui->SetBackground(New<Sprite>(New<Texture>(Bitmap(2, 2, {}))));
    EXPECT_TRUE(background.Owner().IsActiveSelf());
    Run(ui->ChangeBackgroundColorAsync(colors::Black, 0.2f, {}));
    EXPECT_EQ(background.GetColor(), colors::Black);
    // A duration of zero must still set the final colour.
    Run(ui->ChangeBackgroundColorAsync(colors::White, 0, {}));
    EXPECT_EQ(background.GetColor(), colors::White);

    CancellationSource source;
    Task<> change = ui->ChangeBackgroundColorAsync(colors::Black, 1, source.Token());
    Frames(10);
    source.Cancel();
    EXPECT_THROW(Run(change), CancelledError);
    ui->SetBackground(nullptr);
    EXPECT_FALSE(background.Owner().IsActiveSelf());
}

}  // namespace
}  // namespace engine_core::apps
