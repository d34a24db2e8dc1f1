#include <atomic>
#include <future>
#include <numeric>

#include <gtest/gtest.h>

#include "engine/core/ThreadPool.h"

namespace {

using engine::ThreadPool;

class Pool : public testing::TestWithParam<int> {
protected:
    ThreadPool pool{GetParam()};
};

INSTANTIATE_TEST_SUITE_P(, Pool, testing::Values(1, 2, 4), testing::PrintToStringParamName());

TEST_P(Pool, SharesAllPartsOnce) {
    std::vector<int> done(500);
    for (int round = 0; round < 100; ++round) pool.Share(500, [&](int part) { ++done[part]; });
    EXPECT_EQ(done, std::vector<int>(500, 100));
    pool.Share(0, [](int) { FAIL(); });

    std::atomic<int> inner = 0;
    pool.Share(4, [&](int) { pool.Share(4, [&](int) { ++inner; }); });
    EXPECT_EQ(inner, 16);
}

TEST_P(Pool, WorksBesideTheCaller) {
    std::promise<std::thread::id> worker;
    bool isDone = false;
    const auto begun = pool.Start([&] {
        worker.set_value(std::this_thread::get_id());
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        isDone = true;
    });
    EXPECT_NE(worker.get_future().get(), std::this_thread::get_id());
    pool.Cancel(*begun);
    EXPECT_TRUE(isDone) << "what it works with may be gone after this";

    std::vector<int> results(50);
    std::vector<std::shared_ptr<ThreadPool::Job>> jobs;
    for (int& result : results) jobs.push_back(pool.Start([&] { result = 7; }));
    for (const auto& job : jobs) pool.Await(*job);
    EXPECT_EQ(std::accumulate(results.begin(), results.end(), 0), 350);

    auto late = std::make_unique<int>();
    for (int round = 0; round < 50; ++round) {
        const auto job = pool.Start([&] { ++*late; });
        pool.Cancel(*job);
    }
    late.reset();  // nobody works on it any more
}

TEST_P(Pool, HandsFailuresToWhoeverWaits) {
    const auto fail = [] { throw std::runtime_error("no"); };
    EXPECT_THROW(pool.Share(10, [&](int part) { part == 5 ? fail() : void(); }), std::runtime_error);
    const auto job = pool.Start(fail);
    EXPECT_THROW(pool.Await(*job), std::runtime_error);
}

}  // namespace
