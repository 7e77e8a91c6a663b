#include "platform/animation/timeline_director.h"
#include "platform/data/format.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component.h"
#include "platform/objects/component_class.h"

// Components for scenes in which somebody tries something out.
namespace tools::debug {

using namespace platform;

// Writes a line to the log each second, in three levels by turns.
class RuntimeConsoleSample : public Component {
public:
    float logIntervalSeconds = 1;

protected:
    void OnUpdate() override {
        elapsed += static_cast<float>(Clock::DeltaTime());
        if (elapsed < logIntervalSeconds) return;
        elapsed = 0;
        ++count;
        std::string time = Format("経過時間: {0:F2}秒", Clock::Time());
        switch (count % 3) {
            case 1: return Log::Message(Format("[{0}] 通常ログ - {1}", count, time));
            case 2: return Log::Warning(Format("[{0}] ワーニング - {1}", count, time));
            default: return Log::Error(Format("[{0}] 例外ログ - {1}", count, time));
        }
    }

private:
    float elapsed = 0;
    int32_t count = 0;
};
COMPONENT(RuntimeConsoleSample, logIntervalSeconds)

// Ends the game at the end of a timeline: that of its own object, unless another one is named.
class SandBoxStopGameOnTimelineEnd : public Component {
public:
    Maybe<TimelineDirector> directorToMonitor;

protected:
    void OnEnabled() override {
        Ref<TimelineDirector> director = directorToMonitor ? &*directorToMonitor : Get<TimelineDirector>().get();
        if (!director) return Log::Warning("There is no timeline with which the game could end");
        stopped = director->Stopped().Subscribe([](const Ref<TimelineDirector>&) {
            Log::Message("The timeline has ended, and so does the game");
            FrameLoop::Quit();
        });
    }
    void OnDisabled() override { stopped.End(); }

private:
    Subscription stopped;
};
COMPONENT(SandBoxStopGameOnTimelineEnd, directorToMonitor)

}  // namespace tools::debug
