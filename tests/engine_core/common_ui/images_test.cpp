#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/web_assets/web_texture_loader.h"
#include "platform/render/bitmap.h"
#include "tests/engine_core/game_screen_test.h"
#include "tests/support/own_folders.h"

#include "tests/support/local_server.h"

namespace engine_core::common_ui {
namespace {

class ImagesTest : public GameScreenTest {
protected:
    // The object that is active below the picture: "Loading", "Failed" or none.
    static std::string StatusOf(const SceneObject& picture) {
        std::string status;
        if (Ref<LoadingStatusUI> shown = picture.GetInChildren<LoadingStatusUI>()) {
            for (const Ref<SceneObject>& part : shown->Owner().Children()) {
                if (part->IsActiveSelf()) status += part->Name();
            }
        }
        return status;
    }

    OwnFolders folders;
};

TEST_F(ImagesTest, WhatTakesItsTimeGleamsAndWhatIsMissingIsMarked) {
    std::atomic<bool> isHeldUp = true;
    LocalServer<> server;
    server.Get("/(.*)", [&](const httplib::Request& request, httplib::Response& response) {
        while (isHeldUp) std::this_thread::yield();
        response.status = request.path == "/missing.png" ? 404 : 200;
        if (response.status == 200) response.set_content(Bitmap(2, 3).ToPng(), "image/png");
    });
    Ref<SceneObject> object = SceneObject::CreateRectangle("Picture");
    Ref<CommonWebImage> picture = object->Add<CommonWebImage>();
    picture->targetImage = object->Add<Image>();
    auto load = [&](const char* path) {
        isHeldUp = true;
        Task<bool> loaded = picture->SetImageUrlAsync(server.Url(path), {});
        Frames(5);
        EXPECT_EQ(StatusOf(*object), "") << "most come at once";
        Frames(15);
        EXPECT_EQ(StatusOf(*object), "Loading");
        isHeldUp = false;
        return Run(loaded);
    };
    EXPECT_FALSE(load("/missing.png"));
    EXPECT_EQ(StatusOf(*object), "Failed");
    Run(picture->SetImageUrlAsync("", {}));
    EXPECT_TRUE(load("/there.png"));
    EXPECT_EQ(StatusOf(*object), "");
    web_assets::WebTextureLoader::ClearCaches();
}

}  // namespace
}  // namespace engine_core::common_ui
