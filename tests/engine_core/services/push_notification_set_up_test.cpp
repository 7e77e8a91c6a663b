/*
 * Runs the push notification setup against local replacements for the push service, the device's
 * notifications and the API connection. Connect() goes through the two steps of the setup in
 * order, and the tests then look at the permission, the posts to the server and the messages shown
 * on the device. Time only passes in Run(), which makes retries quick to test.
 */
#include "engine_core/services/push_notification_set_up.h"

#include <gmock/gmock.h>

#include "engine_core/save_data/local_save_manager.h"
#include "platform/loop/frame_loop.h"
#include "platform/services/notification_service.h"
#include "tests/framework/api/recording_connector.h"
#include "tests/support/own_folders.h"

namespace engine_core::services {
namespace {

class PushNotificationSetUpTest : public testing::Test {
protected:
    PushNotificationSetUpTest() {
        PushService::Use(push);
        NotificationService::Use(device);
        APIManager::Instance().SetConnector(connector);
    }
    ~PushNotificationSetUpTest() override {
        // The services are global, so they are emptied again for the tests that follow.
        PushService::Use({});
        NotificationService::Use({});
        APIManager::ReleaseInstance();
        save_data::LocalSaveManager::ReleaseInstance();
    }

    static void Run(double seconds) {
        for (; seconds > 0; seconds -= 0.1) FrameLoop::RunFrame(0.1);
    }
    void Connect() {
        // The lambda captures nothing and takes the setup as a parameter. The coroutine then holds
        // its own reference, while captures would be gone with the lambda at the end of this
        // statement.
        Task<> task = [](Ref<PushNotificationSetUp> setUp) static -> Task<> {
            co_await PushNotificationSetUp::PreInitializeNotification();
            co_await setUp->InitializePushStateAsync();
        }(setUp);
        Run(0.5);
        task.Result();
    }

    OwnFolders folders;
    Ref<LocalPush> push = New<LocalPush>();
    Ref<LocalNotifications> device = New<LocalNotifications>();
    Ref<RecordingConnector> connector = New<RecordingConnector>();
    Ref<PushNotificationSetUp> setUp = New<PushNotificationSetUp>();
};

TEST_F(PushNotificationSetUpTest, AsksOnceAndShowsEachMessageOnce) {
    Connect();
    EXPECT_EQ(device->Permission(), NotificationPermission::Allowed);
    EXPECT_THAT(connector->posts, testing::ElementsAre(testing::HasSubstr(R"("pushType":4)")));

    // A fresh device has never been asked. It stays that way after connecting again, so the
    // earlier request is remembered outside of the device.
    device = New<LocalNotifications>();
    NotificationService::Use(device);
    Connect();
    EXPECT_EQ(device->Permission(), NotificationPermission::NotRequested);

    push->MessageReceived().Send({.data = {{"only", "data"}}});
    push->MessageReceived().Send({.notification = PushMessage::Notification{"Match", "Kick-off!"}});
    Run(0.5);
    // Of the two messages only the one with a notification part is shown.
    ASSERT_EQ(device->Shown().Count(), 1);
    EXPECT_EQ(device->Shown()[0].text, "Kick-off!");

    setUp->UnregisterFirebaseMessageCallback();
    push->MessageReceived().Send({.notification = PushMessage::Notification{"Match", "Half-time!"}});
    Run(0.5);
    EXPECT_EQ(device->Shown().Count(), 1);
}

TEST_F(PushNotificationSetUpTest, TriesAgainForAnAddressButNotForEver) {
    push->failures = 5;
    Connect();
    Run(8);
    EXPECT_EQ(connector->posts.size(), 1u);

    push->failures = 100;
    Connect();
    Run(60);
    // 100 - 94 = 6 tries, then it gives up without another post. The five failures above still
    // left the sixth try to succeed.
    EXPECT_EQ(push->failures, 94);
    EXPECT_EQ(connector->posts.size(), 1u);
}

}  // namespace
}  // namespace engine_core::services
