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
    // None is right too: then all is done by those who ask for it.
    explicit ThreadPool(int threads);
    // What has not been begun by then is never done.
    ~ThreadPool();
    ThreadPool(const ThreadPool&) = delete;
    ThreadPool& operator=(const ThreadPool&) = delete;

    // For the whole process: with the calling thread, as many as it has cores, and no more than eight.
    static ThreadPool& Shared();
    int Threads() const { return static_cast<int>(threads.size()); }

    // Calls work(0) to work(count - 1), here and on the threads that are free, and returns when all are done.
    void Share(int count, std::function<void(int)> work);

    struct Job;
    // Begins it as soon as a thread is free; at once, on this one, where there is no other.
    std::shared_ptr<Job> Start(std::function<void()> work);
    // Returns when it is done, and does here what nobody has begun. Throws what the work has thrown.
    void Await(Job& job);

private:
    // One part of the job, if there is one left to begin.
    bool DoPart(Job& job, std::unique_lock<std::mutex>& held);
    void Serve();

    std::mutex lock;  // for all that follows, and the jobs
    std::condition_variable hasWork, isDone;
    std::deque<std::shared_ptr<Job>> waiting;  // what has parts to begin; first what somebody awaits
    bool isEnding = false;
    std::vector<std::jthread> threads;
};

}  // namespace engine
