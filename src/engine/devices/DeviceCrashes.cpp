#include "engine/devices/DeviceCrashes.h"

#include <csignal>
#include <fstream>

#include <execinfo.h>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include "engine/Engine.h"
#include "engine/store/Digest.h"

namespace engine {

namespace {

constexpr size_t keptCrashes = 5;

struct FatalSignal {
    int number;
    std::string_view line;
    struct sigaction before = {};
};
FatalSignal fatalSignals[] = {{SIGSEGV, "Invalid access to memory\n"},
                              {SIGBUS, "Bus error\n"},
                              {SIGFPE, "Arithmetic error\n"},
                              {SIGILL, "Illegal instruction\n"},
                              {SIGABRT, "Aborted\n"}};
char crashFile[4096], firstLine[100];
// For the handler, when the usual stack is full.
alignas(16) char spareStack[128 << 10];

// Memory may be in any state here, so nothing is allocated.
void LeaveReport(std::string_view what) {
    const int file = open(crashFile, O_WRONLY | O_CREAT | O_EXCL, 0600);
    void* calls[32];
    if (file >= 0 && write(file, firstLine, strlen(firstLine)) >= 0 &&
        write(file, what.data(), what.size()) >= 0)
        backtrace_symbols_fd(calls, backtrace(calls, std::size(calls)), file);
    close(file);
}

void OnFatalSignal(int number) {
    for (const FatalSignal& fatal : fatalSignals) {
        if (fatal.number != number) continue;
        sigaction(number, &fatal.before, nullptr);
        LeaveReport(fatal.line);
    }
    raise(number);
}

}  // namespace

void DeviceCrashes::Report::Remove() const {
    std::error_code ignored;
    remove(file, ignored);
}

void DeviceCrashes::Watch(std::string_view version) {
    const std::filesystem::path& folder = TheEngine().DataFolder();
    if (folder.empty() || crashFile[0]) return;
    const std::vector<Report> reports = Reports();
    for (size_t index = 0; index + keptCrashes <= reports.size(); ++index) reports[index].Remove();

    (folder / (SecureRandomHex(8) + ".crash")).string().copy(crashFile, sizeof crashFile - 1);
    fmt::format("{} ", version).copy(firstLine, sizeof firstLine - 1);
    // The first call of backtrace loads a library, which a crashed process could not do.
    void* call;
    backtrace(&call, 1);
    if (stack_t present; sigaltstack(nullptr, &present) == 0 && (present.ss_flags & SS_DISABLE)) {
        const stack_t spare{.ss_sp = spareStack, .ss_size = sizeof spareStack};
        sigaltstack(&spare, nullptr);
    }
    struct sigaction action = {};
    action.sa_handler = OnFatalSignal;
    action.sa_flags = SA_ONSTACK;
    for (FatalSignal& fatal : fatalSignals) sigaction(fatal.number, &action, &fatal.before);
}

void DeviceCrashes::Leave(const std::exception& failure) {
    if (crashFile[0]) LeaveReport(fmt::format("{}\n", failure.what()));
}

std::vector<DeviceCrashes::Report> DeviceCrashes::Reports() {
    std::vector<Report> reports;
    std::error_code withoutFolder;
    for (const std::filesystem::path& file :
         std::filesystem::directory_iterator(TheEngine().DataFolder(), withoutFolder)) {
        struct stat facts;
        if (file.extension() != ".crash" || stat(file.c_str(), &facts) != 0) continue;
        std::ifstream stream(file);
        reports.push_back({facts.st_mtime, {std::istreambuf_iterator<char>(stream), {}}, file});
    }
    std::ranges::sort(reports, {}, &Report::time);
    return reports;
}

}  // namespace engine
