/*
 * Sends values through subjects, properties and shared streams and checks who gets them and when.
 * Subscribers run during Send(), so most results can be compared straight away; frames are needed
 * only for tasks and for objects that are being destroyed. Much of it is about the end of a
 * subscription: by hand, with a token, a bag or a component, or with the last user of a shared
 * source.
 */
#include "platform/streams/stream.h"

#include <gtest/gtest.h>

#include "platform/loop/frame_loop.h"
#include "platform/objects/component.h"

namespace platform {
namespace {

void Frame() {
    FrameLoop::RunFrame(1.0 / 60);
}

TEST(Stream, SubscribersOfTheMomentGetTheValue) {
    Subject<int> subject;
    std::string got;
    // Declared before the first subscriber, which ends it from inside a send.
    Subscription second;
    subject.Subscribe([&](int value) {
        got += 'a';
        if (value == 1) {
            second.End();
            subject.Subscribe([&](int) { got += 'n'; });
        }
        throw InvalidOperationError("a fails, others go on");
    });
    second = subject.Subscribe([&](int) { got += 'b'; });
    subject.Subscribe([&](int) { got += 'c'; });
    // The first subscriber ends the second before its turn and adds a new one, which must wait for
    // the next send: "ac". The send of 2 then gives "acn".
    subject.Send(1);
    subject.Send(2);
    EXPECT_EQ(got, "acacn");
}

TEST(Stream, PropertyGivesItsValueThenRealChanges) {
    Property<int> property(3);
    List<int> got;
    property.AsStream().Where([](int v) { return v != 5; }).Select([](int v) { return v * 10; }).Subscribe([&](int v) {
        got.Add(v);
    });
    // The stream starts with 3. Setting 3 and the second 4 change nothing, and 5 is filtered out,
    // which leaves 30, 40 and 30.
    for (int value : {3, 4, 4, 5, 3}) property.Set(value);
    EXPECT_EQ(got, (List<int>{30, 40, 30}));
    List<int> pairs;
    // Skip(1) leaves out the current value, and the 0 stands in as the first partner: (0, 7), then
    // (7, 8).
    property.AsStream().Skip(1).Pairwise(0).Subscribe(
        [&](auto& pair) { pairs.AddRange(List<int>{pair.first, pair.second}); });
    int32_t calls = 0;
    property.Subscribe([&](int) {
        ++calls;
        throw InvalidOperationError("fails each time, and stays");
    });
    property.Set(7);
    property.Set(8);
    EXPECT_EQ(pairs, (List<int>{0, 7, 7, 8}));
    // One call on subscribing and one for each change. An exception doesn't end the subscription,
    // not even in the first call.
    EXPECT_EQ(calls, 3);
}

TEST(Stream, SubscriptionsEndWithWhatTheyAreBoundTo) {
    Subject<int> subject;
    int sum = 0;
    auto add = [&](int value) { sum += value; };
    CancellationSource source;
    subject.Subscribe(source.Token(), add);
    {
        SubscriptionBag bag;
        subject.Subscribe(bag, add);
        Ref<SceneObject> object = SceneObject::Create("o");
        Ref<Component> component = As<Component>(Ref<Component>(object->Components()[0]));
        subject.Subscribe(*component, add);
        subject.Send(1);
        EXPECT_EQ(sum, 3);
        // Takes effect in the next frame, so the send below still reaches all three subscribers.
        Destroy(object);
        subject.Send(1);
        EXPECT_EQ(sum, 6);
        Frame();
        // The component is gone, though still held here, so this adds no subscriber. Only the
        // token and the bag are left: 6 + 2 = 8.
        subject.Subscribe(*component, add);
        subject.Send(1);
        EXPECT_EQ(sum, 8);
    }
    source.Cancel();
    // A cancelled token ends a subscription before it gets a value.
    subject.Subscribe(source.Token(), add);
    subject.Send(1);
    EXPECT_EQ(sum, 8);
    EXPECT_FALSE(subject.HasSubscribers());
}

TEST(Stream, TasksDropOrQueueWhatComesWhileTheyRun) {
    struct Case {
        // Each value is added as a digit: 1 means that the 2 was dropped, 12 that it ran after the
        // 1.
        WhileRunning whileRunning;
        int afterEnd;
    };
    for (Case c : {Case{WhileRunning::Drop, 1}, Case{WhileRunning::Queue, 12}}) {
        Subject<int> subject;
        int got = 0, cancelled = 0;
        Subscription subscription =
            subject.AsStream().SubscribeTask({}, c.whileRunning, [&](int value, CancellationToken token) {
                // What the coroutine needs is passed as parameters, which are kept in its frame.
                // Captures would be gone with the lambda before it resumes.
                return [](int value, int* got, int* cancelled, CancellationToken token) static -> Task<> {
                    *got = *got * 10 + value;
                    try {
                        co_await WaitFrames(2, token);
                    } catch (const CancelledError&) {
                        ++*cancelled;
                    }
                }(value, &got, &cancelled, token);
            });
        subject.Send(1);
        subject.Send(2);
        EXPECT_EQ(got, 1);
        for (int i = 0; i < 3; ++i) Frame();
        EXPECT_EQ(got, c.afterEnd);
        subject.Send(3);
        // In both cases one task is running here, and ending the subscription cancels just that
        // one. A queued value isn't started any more.
        subscription.End();
        for (int i = 0; i < 3; ++i) Frame();
        EXPECT_EQ(cancelled, 1);
    }
}

TEST(Stream, SharedSourcesRunOnce) {
    Subject<int> subject;
    int starts = 0;
    Stream<int> counted([&](Observer<int> observer) {
        ++starts;
        return subject.AsStream().Subscribe(observer.next, observer.completed);
    });
    List<int> got;
    Stream<int> shared = Share(counted);
    Subscription a = shared.Subscribe([&](int v) { got.Add(v); });
    Subscription b = shared.Subscribe([&](int v) { got.Add(-v); });
    subject.Send(1);
    EXPECT_EQ(got, (List<int>{1, -1}));
    EXPECT_EQ(starts, 1);
    a.End();
    // The source is let go with the last subscriber, not with the first.
    b.End();
    EXPECT_FALSE(subject.HasSubscribers());
}

}  // namespace
}  // namespace platform
