// Waits for something that takes real time, however fast the game's passes: a chat server, another thread.
#pragma once

#include <chrono>
#include <functional>
#include <stdexcept>
#include <string>
#include <thread>

// The limit only keeps a failure from hanging.
inline void AwaitInRealTime(const std::function<bool()>& isSo, const std::string& what) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(1);
    while (!isSo()) {
        if (std::chrono::steady_clock::now() > end) throw std::runtime_error("waited in vain for " + what);
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
}
