// What something costs in the processor's time, which other programs hardly change.
#pragma once

#include <ctime>

// In milliseconds: of this thread, or with CLOCK_PROCESS_CPUTIME_ID of the whole program.
inline double ProcessorTime(clockid_t clock = CLOCK_THREAD_CPUTIME_ID) {
    timespec time;
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}
