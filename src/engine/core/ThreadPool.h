// Threads that stand ready for work that several can share, or that can be done beside the game: drawing a
// large screen, making pictures. Work on different threads may share nothing that one of them writes.
#pragma once

#include <condition_variable>
#include <deque>
#include <exception>
#include <functional>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

class ThreadPool {
public:
    // With one core, work is still done beside the caller, but never shared.
    explicit ThreadPool(int cores);
    // What has not been begun by then is never done.
    ~ThreadPool();
    ThreadPool(const ThreadPool&) = delete;
    ThreadPool& operator=(const ThreadPool&) = delete;

    // For the whole process, and as many cores as it may use, up to eight.
    static ThreadPool& Shared();
    int Cores() const { return cores; }

    // Calls work(0) to work(count - 1), here and on the threads that are free, and returns when all are done.
    void Share(int count, std::function<void(int)> work);

    struct Job;
    // Begins it as soon as a thread is free.
    std::shared_ptr<Job> Start(std::function<void()> work);
    // Returns when it is done, and does here what nobody has begun. Throws what the work has thrown.
    void Await(Job& job);
    // Returns when nobody works on it any more, and what has not been begun never is.
    void Cancel(Job& job);

private:
    // One part of the job, if there is one left to begin.
    bool DoPart(Job& job, std::unique_lock<std::mutex>& held);
    void Serve();

    const int cores;
    std::mutex lock;  // for all that follows, and the jobs
    std::condition_variable hasWork, isDone;
    std::deque<std::shared_ptr<Job>> waiting;  // what has parts to begin; first what somebody awaits
    bool isEnding = false;
    std::vector<std::jthread> threads;
};

}  // namespace engine
