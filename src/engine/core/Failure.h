// What becomes of an exception that escapes from a component, a tween or a delayed call: a log line that
// names its owner. The run goes on; scripts and tests look at the log's errors.
#pragma once

#include <exception>
#include <string>
#include <utility>

namespace engine {

class Living;

// For log lines: "Picture of Table/Stage/Emblem", or "the frame" when there is no owner.
std::string PlaceOf(const Living* where);
void ReportFailure(std::exception_ptr failure, const Living* where);

// Whose step is running now, for log lines that say who has asked for something. Null between two steps.
inline const Living* runningOne = nullptr;

// Runs one step of a component, so that its failure ends the step and nothing else.
template <class Step>
void Guarded(const Living* where, Step&& step) {
    const Living* const outer = std::exchange(runningOne, where);
    try {
        step();
    } catch (...) {
        ReportFailure(std::current_exception(), where);
    }
    runningOne = outer;
}

}  // namespace engine
