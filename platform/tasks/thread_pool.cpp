#include "platform/tasks/thread_pool.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "platform/tasks/combine.h"

namespace platform {
namespace {

class Workers {
public:
    Workers() {
        unsigned count = std::max(2u, std::thread::hardware_concurrency());
        for (unsigned i = 0; i < count; ++i) threads.emplace_back([this] { Work(); });
    }
    ~Workers() {
        std::deque<std::function<void()>> dropped;
        {
            std::lock_guard lock(mutex);
            stopping = true;
            dropped.swap(queue);
        }
        wake.notify_all();
        for (std::thread& thread : threads) thread.join();
    }
    void Add(std::function<void()> work) {
        {
            std::lock_guard lock(mutex);
            queue.push_back(std::move(work));
        }
        wake.notify_one();
    }

private:
    void Work() {
        std::unique_lock lock(mutex);
        while (true) {
            wake.wait(lock, [this] { return stopping || !queue.empty(); });
            if (stopping) return;
            std::function<void()> work = std::move(queue.front());
            queue.pop_front();
            lock.unlock();
            work();
            work = nullptr;
            lock.lock();
        }
    }

    std::mutex mutex;
    std::condition_variable wake;
    std::deque<std::function<void()>> queue;
    std::vector<std::thread> threads;
    bool stopping = false;
};

std::unique_ptr<Workers> workers;

[[maybe_unused]] const int stopsAtTheEnd = FrameLoop::AddQuitHook(1000, [] { ThreadPool::Stop(); });

}  // namespace

void ThreadPool::Run(std::function<void()> work) {
    if (!workers) workers = std::make_unique<Workers>();
    workers->Add(std::move(work));
}

void ThreadPool::Stop() {
    workers.reset();
}

Task<> RunWorkers(int32_t count, std::function<void()> function, CancellationToken token) {
    List<Task<>> tasks;
    for (int32_t i = 0; i < count; ++i) tasks.Add(RunOnPool(function, token));
    co_await WhenAllEnded(std::move(tasks));
}

}  // namespace platform
