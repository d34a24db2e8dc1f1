// What becomes of an exception that a component, a tween or a delayed call let out: a log line that names its
// owner. The run goes on; scripts and tests look at the log's errors.
#pragma once

#include <exception>

namespace engine {

class Living;

void ReportFailure(std::exception_ptr failure, const Living* where);

// Runs one step of a component, so that its failure ends the step and nothing else.
template <class Step>
void Guarded(const Living* where, Step&& step) {
    try {
        step();
    } catch (...) {
        ReportFailure(std::current_exception(), where);
    }
}

}  // namespace engine
