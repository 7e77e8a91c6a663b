#include <gmock/gmock.h>

#include "platform/device/device.h"
#include "platform/device/preferences.h"
#include "platform/loop/frame_loop.h"
#include "platform/services/ad_service.h"
#include "platform/services/attribution_service.h"
#include "platform/services/consent_service.h"
#include "platform/services/crash_log_service.h"
#include "platform/services/notification_service.h"
#include "platform/services/push_service.h"
#include "platform/services/report_filters.h"
#include "platform/services/review_service.h"
#include "platform/services/sign_in_service.h"
#include "tests/support/own_folders.h"

using namespace platform;
using testing::ElementsAre;

namespace {

// The result of a request. Stand-ins answer in the next frame.
template <class T>
T Answer(Task<T> request) {
    // A request must not be done at once, so callers can't come to rely on an immediate answer.
    // Result() throws what the request failed with, which lets the tests wrap Answer() in
    // EXPECT_THROW.
    EXPECT_FALSE(request.IsDone());
    FrameLoop::RunFrame(0.01);
    return request.Result();
}

void RunFrames(int count, double seconds) {
    for (int i = 0; i < count; ++i) FrameLoop::RunFrame(seconds);
}

}  // namespace

TEST(Services, AreReachedInOnePlaceAndCanBeReplaced) {
    auto own = New<LocalReview>();
    // The delay is in milliseconds: two frames of 0.04 seconds make 80, which is too early, and
    // four make 160.
    own->answerDelay = 100;
    own->launchError = 2;
    ReviewService::Use(own);
    Task<int32_t> launch = ReviewService::Instance().LaunchFlow({});
    RunFrames(2, 0.04);
    EXPECT_FALSE(launch.IsDone());
    RunFrames(2, 0.04);
    EXPECT_EQ(launch.Result(), 2);

    ReviewService::Use(nullptr);
    EXPECT_EQ(Answer(ReviewService::Instance().RequestFlow()).errorCode, 0);
    // No frame runs here: a token that is already cancelled ends the request at once.
    EXPECT_THROW(ReviewService::Instance().RequestFlow(CancellationToken::Cancelled()).Result(), CancelledError);
}

TEST(Ads, TellOfEveryStepOfAVideo) {
    auto ads = New<LocalAds>();
    std::vector<std::string> heard;
    ads->Available().Subscribe([&](const AdInfo&) { heard.push_back("available"); });
    ads->Unavailable().Subscribe([&](Unit) { heard.push_back("unavailable"); });
    ads->Opened().Subscribe([&](const AdInfo&) { heard.push_back("opened"); });
    ads->Closed().Subscribe([&](const AdInfo& info) { heard.push_back("closed " + info.auctionId); });
    ads->ShowFailed().Subscribe([&](const AdFailure&) { heard.push_back("failed"); });
    ads->Rewarded().Subscribe([&](const AdReward& reward) { heard.push_back("rewarded " + reward.info.auctionId); });
    auto heardAfter = [&](int frames) {
        RunFrames(frames, 0.1);
        // Hands over what was heard and empties the list, so each check sees only the events since
        // the one before.
        return std::exchange(heard, {});
    };

    // Before Initialize() both calls still answer, but through the events for failure and not with
    // an exception.
    ads->Load();
    ads->Show();
    EXPECT_THAT(heardAfter(1), ElementsAre("unavailable", "failed"));

    Answer(ads->Initialize("key"));
    ads->Load();
    EXPECT_THAT(heardAfter(1), ElementsAre("available"));
    EXPECT_TRUE(ads->IsAvailable());
    ads->Show();
    // The first call uses up the loaded video, so the second one fails. Its failure is heard after
    // all events of the first.
    ads->Show();
    EXPECT_THAT(heardAfter(1), ElementsAre("opened", "rewarded local-1", "closed local-1", "failed"));

    // The reward may come after the video is closed: 9 frames of 0.1 seconds are too short for a
    // delay of 1000 milliseconds, and 3 more pass it.
    ads->rewardDelay = 1000;
    ads->Load();
    // Takes the "available" of this load out of the list, so that the next check starts with
    // "opened".
    heardAfter(1);
    ads->Show();
    EXPECT_THAT(heardAfter(9), ElementsAre("opened", "closed local-2"));
    EXPECT_THAT(heardAfter(3), ElementsAre("rewarded local-2"));
}

TEST(Consent, IsAskedForWhereRequiredAndRemembered) {
    // Declared first so that it outlives both services, the second of which must find the consent
    // given to the first.
    OwnFolders folders;
    auto consent = New<LocalConsent>();
    EXPECT_EQ(consent->PrivacyOptions(), PrivacyOptionsStatus::Unknown);
    EXPECT_FALSE(consent->CanRequestAds());
    // The result holds an error if there is one, so HasValue() means failure. A form can't be
    // loaded before the first Refresh().
    EXPECT_TRUE(Answer(consent->LoadForm()).HasValue());
    EXPECT_FALSE(Answer(consent->Refresh()).HasValue());
    EXPECT_TRUE(consent->CanRequestAds());

    EXPECT_FALSE(Answer(consent->Refresh({.isInEuropeanArea = true})).HasValue());
    EXPECT_EQ(consent->PrivacyOptions(), PrivacyOptionsStatus::Required);
    EXPECT_FALSE(consent->CanRequestAds());
    EXPECT_TRUE(Answer(consent->ShowForm()).HasValue()) << "no form was loaded";
    // The first pass shows the form and gets the consent. The second finds it given and shows
    // nothing, so the count stays at 1.
    for (int i = 0; i < 2; ++i) {
        Task<ConsentService::Result> form = consent->ShowFormIfRequired();
        RunFrames(2, 0.1);
        EXPECT_FALSE(form.Result().HasValue());
        EXPECT_EQ(consent->formsShown, 1);
    }

    // A new object stands for the next start of the application. It requires consent too, yet may
    // request ads, because the earlier answer was stored.
    auto nextRun = New<LocalConsent>();
    nextRun->requiresConsent = true;
    Answer(nextRun->Refresh());
    EXPECT_TRUE(nextRun->CanRequestAds());
    // Forgets the stored answer as well as the status: after the next Refresh() consent is missing
    // again.
    nextRun->Reset();
    EXPECT_EQ(nextRun->PrivacyOptions(), PrivacyOptionsStatus::Unknown);
    Answer(nextRun->Refresh());
    EXPECT_FALSE(nextRun->CanRequestAds());
}

TEST(Push, GivesATokenOnceChecked) {
    auto push = New<LocalPush>();
    EXPECT_THROW(Answer(push->GetToken()), InvalidOperationError);
    EXPECT_TRUE(Answer(push->CheckDependencies()));
    // Makes just one request fail; the next one gives a token.
    push->failures = 1;
    EXPECT_THROW(Answer(push->GetToken()), Error);
    std::string token = Answer(push->GetToken());
    EXPECT_EQ(Answer(push->GetToken()), token);
    // A token stays the same between requests until it is deleted, after which a new one is made.
    Answer(push->DeleteToken());
    EXPECT_NE(Answer(push->GetToken()), token);
}

TEST(Notifications, AreShownWhenDueAndCancelledTogether) {
    auto notifications = New<LocalNotifications>();
    EXPECT_THROW(notifications->Schedule({}, "news"), KeyNotFoundError);
    EXPECT_FALSE(notifications->FindChannel("news").HasValue());
    notifications->RegisterChannel({.id = "news", .name = "News", .importance = 4});
    EXPECT_EQ(notifications->FindChannel("news")->name, "News");
    EXPECT_EQ(Answer(notifications->RequestPermission()), NotificationPermission::Allowed);

    // Due in an hour, so it stays scheduled while the one without a delay is shown in the next
    // frame.
    notifications->Schedule({.title = "later", .delay = TimeSpan(1, 0, 0)}, "news");
    RunFrames(1, 0.1);
    notifications->Schedule({.title = "now"}, "news");
    RunFrames(1, 0.1);
    ASSERT_EQ(notifications->Shown().Count(), 1);
    EXPECT_EQ(notifications->Shown()[0].title, "now");
    EXPECT_EQ(notifications->Scheduled().Count(), 1);
    notifications->CancelAll();
    EXPECT_TRUE(notifications->Scheduled().IsEmpty());
    EXPECT_TRUE(notifications->Shown().IsEmpty());
    // Cancelling leaves the channel registered. A count of 1 also shows that nothing cancelled
    // comes back.
    notifications->Schedule({.title = "again"}, "news");
    RunFrames(2, 0.1);
    EXPECT_EQ(notifications->Shown().Count(), 1);
}

TEST(SignIn, EndsWithATokenAFailureOrACancellation) {
    auto signIn = New<LocalSignIn>();
    EXPECT_THROW(Answer(signIn->SignIn()), SignInError);
    signIn->Configure({.webClientId = "client"});
    EXPECT_EQ(Answer(signIn->SignIn()), signIn->account);
    signIn->failure = SignInStatus::NetworkError;
    try {
        Answer(signIn->SignIn());
        // Reached only if nothing was thrown.
        FAIL();
    } catch (const SignInError& error) {
        EXPECT_EQ(NameOf(error.Status()), "NetworkError");
    }
    // The failure from above is still set, so this also shows that a cancellation goes before a
    // failure.
    signIn->isCancelled = true;
    EXPECT_THROW(Answer(signIn->SignIn()), CancelledError);
}

TEST(Notices, DoNothingBeforeTheStartAndNeverFail) {
    auto attribution = New<LocalAttribution>();
    // Dropped, not kept for later: after the start only the second event is in the list.
    attribution->Track({.token = "early"});
    attribution->Start("app", AttributionService::Environment::Production);
    attribution->Track({.token = "purchase", .revenue = 1200, .currency = "JPY"});
    ASSERT_EQ(attribution->Events().Count(), 1);
    EXPECT_EQ(attribution->Events()[0].token, "purchase");

    // Starts well, but fails at everything it is told. The base class must catch this, since a
    // failing report must not stop the code that sends it.
    struct Broken : CrashLogService {
        Task<bool> OnStart(CancellationToken) override { co_return true; }
        void OnUser(const std::string&) override { throw Error("no user"); }
        void OnBreadcrumb(const std::string&) override { throw Error("no breadcrumb"); }
        void OnEvent(const std::string&) override { throw Error("no event"); }
    };
    auto broken = New<Broken>();
    std::vector<std::string> logged;
    int listener = Log::AddListener([&](const LogLine& line) { logged.push_back(line.text); });
    broken->SendEvent("early");
    EXPECT_TRUE(logged.empty());
    // OnStart() has nothing to wait for, so the result is there without a frame.
    EXPECT_TRUE(broken->Start().Result());
    broken->SendEvent("HomePage");
    broken->SetUser("1");
    // The listener refers to a local list, so it has to go before the test ends.
    Log::RemoveListener(listener);
    EXPECT_THAT(logged, ElementsAre("Failed to send log to Analytics: no event", testing::HasSubstr("no user")));

    auto unavailable = New<LocalCrashLog>();
    unavailable->isAvailable = false;
    EXPECT_FALSE(Answer(unavailable->Start()));
    unavailable->SendEvent("HomePage");
    EXPECT_TRUE(unavailable->Events().IsEmpty());
}

TEST(ReportFilters, ApplyAsOftenAsTheirRulesSay) {
    // Kept to put the real device back at the end, since the simulated one is shared by the whole
    // process.
    DeviceInfo device = Device::Info();
    auto useVersion = [&](std::string version) {
        DeviceInfo info = device;
        info.applicationVersion = std::move(version);
        Device::Simulate(info);
    };
    useVersion("1.0");
    // Counts of filters with an id outlive a run and would change the numbers below.
    Preferences::Delete("ORN_CRASHLOG_DATA");
    ReportFilters players(ReportEnvironment::PROD), developers(ReportEnvironment::ALL);
    EXPECT_TRUE(players.CanSkip({.text = "lost"}));
    EXPECT_FALSE(developers.CanSkip({.text = "lost"}));

    // The first filter fits any text but is for environment 1. That "others" is never sent shows
    // that it is left out for players.
    constexpr const char* rules = R"({"filters": [
        {"Environment": 1, "RegexList": ["."], "IsAllowSend": true},
        {"Environment": 0, "RegexList": ["^twice", "^two"], "MaxRecord": 2, "PersistentID": "two", "IsAllowSend": true},
        {"Environment": 0, "RegexList": ["hour"], "ReportIntervalTime": 3600, "IsAllowSend": true},
        {"Environment": 0, "RegexList": ["thrice"], "MaxRecord": 2, "MaxRecordResetTime": 3600, "IsAllowSend": true},
        {"Environment": 0, "FilterType": 1, "RegexList": ["Version"], "ResetOnAppVersionChange": true,
         "PersistentID": "version", "IsAllowSend": true}]})";
    players.Load(rules);
    // How many of five equal failures are reported.
    auto sent = [&](const LogLine& failure) {
        int count = 0;
        // CanSkip() is more than a question: each call that lets a failure through is counted by
        // the filter, so the order of the checks below matters.
        for (int i = 0; i < 5; ++i) count += !players.CanSkip(failure);
        return count;
    };
    EXPECT_EQ(sent({.text = "others"}), 0);
    EXPECT_EQ(sent({.text = "twice"}), 2);
    // All five calls fall into the same interval of 3600 seconds, so only the first gets through.
    EXPECT_EQ(sent({.text = "an hour"}), 1);
    // The count of a filter starts again after the first report.
    EXPECT_EQ(sent({.text = "thrice"}), 3);
    // This filter has type 1 and looks at the stack, not at the text.
    EXPECT_EQ(sent({.text = "Version"}), 0);
    EXPECT_EQ(sent({.stack = "Version"}), 1);
    // The filter asks for a reset on a new version, so its one report is allowed again.
    useVersion("1.1");
    EXPECT_EQ(sent({.stack = "Version"}), 1);

    // A wrong filter changes nothing, and filters with an id remember their counts.
    EXPECT_THROW(players.Load(R"({"filters": [{"RegexList": ["("]}]})"), FormatError);
    players.Load("");
    EXPECT_EQ(sent({.text = "twice"}), 0);
    players.Load(rules);
    // Fits the same filter as "twice", whose 2 reports are used up and stored under its id. The
    // filter for "hour" has no id and starts again after loading.
    EXPECT_EQ(sent({.text = "two"}), 0);
    EXPECT_EQ(sent({.text = "an hour"}), 1);
    EXPECT_EQ(sent({.stack = "Version"}), 0);
    // Stored counts that can't be read are treated as none, so the full 2 reports are allowed
    // again.
    Preferences::Set("ORN_CRASHLOG_DATA", "damaged");
    players.Load(rules);
    EXPECT_EQ(sent({.text = "two"}), 2);
    Device::Simulate(device);
}
