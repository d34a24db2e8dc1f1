#include "engine/core/ThreadPool.h"

#include <algorithm>
#include <utility>

#include <sched.h>

namespace engine {

namespace {

constexpr int mostCores = 8;

// The cores that this process may use, which `taskset` can limit.
int UsableCores() {
    cpu_set_t usable;
    return sched_getaffinity(0, sizeof usable, &usable) == 0 ? CPU_COUNT(&usable) : 1;
}

}  // namespace

struct ThreadPool::Job {
    int count;
    std::function<void(int)> work;
    int begun = 0, done = 0;
    std::exception_ptr failure{};
};

ThreadPool::ThreadPool(int cores) : cores(cores) {
    for (int index = 0; index < std::max(1, cores - 1); ++index) threads.emplace_back([this] { Serve(); });
}

ThreadPool::~ThreadPool() {
    {
        const std::lock_guard held(lock);
        isEnding = true;
    }
    hasWork.notify_all();
}

ThreadPool& ThreadPool::Shared() {
    static ThreadPool pool(std::min(UsableCores(), mostCores));
    return pool;
}

void ThreadPool::Share(int count, std::function<void(int)> work) {
    if (count <= 0) return;
    const auto job = std::make_shared<Job>(count, std::move(work));
    if (count > 1 && cores > 1) {
        {
            const std::lock_guard held(lock);
            waiting.push_front(job);
        }
        hasWork.notify_all();
    }
    Await(*job);
}

std::shared_ptr<ThreadPool::Job> ThreadPool::Start(std::function<void()> work) {
    auto job = std::make_shared<Job>(1, [work = std::move(work)](int) { work(); });
    {
        const std::lock_guard held(lock);
        waiting.push_back(job);
    }
    hasWork.notify_one();
    return job;
}

void ThreadPool::Await(Job& job) {
    std::unique_lock held(lock);
    while (DoPart(job, held)) {
    }
    isDone.wait(held, [&] { return job.done == job.count; });
    if (job.failure) std::rethrow_exception(job.failure);
}

void ThreadPool::Cancel(Job& job) {
    std::unique_lock held(lock);
    std::erase_if(waiting, [&](const auto& one) { return one.get() == &job; });
    job.count = job.begun;
    isDone.wait(held, [&] { return job.done == job.count; });
}

bool ThreadPool::DoPart(Job& job, std::unique_lock<std::mutex>& held) {
    if (job.begun == job.count) return false;
    const int part = job.begun++;
    if (job.begun == job.count) std::erase_if(waiting, [&](const auto& one) { return one.get() == &job; });
    held.unlock();
    std::exception_ptr failure;
    try {
        job.work(part);
    } catch (...) {
        failure = std::current_exception();
    }
    held.lock();
    if (failure) job.failure = failure;
    if (++job.done == job.count) isDone.notify_all();
    return true;
}

void ThreadPool::Serve() {
    std::unique_lock held(lock);
    while (true) {
        hasWork.wait(held, [this] { return isEnding || !waiting.empty(); });
        if (isEnding) return;
        const std::shared_ptr<Job> job = waiting.front();
        DoPart(*job, held);
    }
}

}  // namespace engine
