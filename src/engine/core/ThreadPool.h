// Threads for work that several can share, or that can be done beside the game: drawing a large screen,
// making pictures. Work on different threads may share nothing that one of them writes.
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
    // Work that has not begun by then is never done.
    ~ThreadPool();
    ThreadPool(const ThreadPool&) = delete;
    ThreadPool& operator=(const ThreadPool&) = delete;

    // The pool of the whole process, for as many cores as it may use, up to eight.
    static ThreadPool& Shared();
    int Cores() const { return cores; }

    // Calls work(0) to work(count - 1), here and on the threads that are free, and returns when all are done.
    void Share(int count, std::function<void(int)> work);

    struct Job;
    // Begins the work as soon as a thread is free.
    std::shared_ptr<Job> Start(std::function<void()> work);
    // Returns when the job is done, and does here what nobody has begun. Throws what the work has thrown.
    void Await(Job& job);
    // Returns when nobody works on the job any more. What has not begun by then is never done.
    void Cancel(Job& job);

private:
    // Does one part of the job. False when none is left to begin.
    bool DoPart(Job& job, std::unique_lock<std::mutex>& held);
    void Serve();

    const int cores;
    std::mutex lock;  // for all that follows, and the jobs
    std::condition_variable hasWork, isDone;
    std::deque<std::shared_ptr<Job>> waiting;  // jobs with parts left to begin, shared ones first
    bool isEnding = false;
    std::vector<std::jthread> threads;
};

}  // namespace engine
