#include "app/CommandLine.h"

#include <charconv>

#include <SDL.h>

namespace casino {

namespace fs = std::filesystem;

namespace {

template <class T>
T ToNumber(std::string_view text) {
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
        throw std::invalid_argument(std::string(text));
    return number;
}

// Where the system keeps what apps remember for their user.
fs::path UserFolder() {
    const std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetPrefPath("Corvane", "KestravaKeno"),
                                                            SDL_free);
    if (!folder) throw std::runtime_error("There is no folder to keep data in; name one with --data");
    return folder.get();
}

}  // namespace

const char* const CommandLine::usage = R"(casino [OPTION]...

  --scene NAME       open this scene, not the start-up scene
  --script FILE      play a script without a window, faster than real time
  --seed N           of the random generator; a script has 1 unless told otherwise
  --data FOLDER      what is to be remembered; a script keeps it in memory only
  --settings FILE    another settings.json
  --size 1280x720    of the window
)";

fs::path CommandLine::Home() { return fs::read_symlink("/proc/self/exe").parent_path().parent_path(); }

CommandLine CommandLine::Read(int count, char** words) {
    CommandLine read;
    const std::map<std::string_view, std::function<void(std::string_view)>> options = {
        {"--scene", [&](std::string_view value) { read.scene = value; }},
        {"--script", [&](std::string_view value) { read.script = value; }},
        {"--seed", [&](std::string_view value) { read.seed = ToNumber<uint64_t>(value); }},
        {"--data", [&](std::string_view value) { read.data = value; }},
        {"--settings", [&](std::string_view value) { read.settings = value; }},
        {"--size",
         [&](std::string_view value) {
             const size_t cross = std::min(value.find('x'), value.size() - 1);
             read.width = ToNumber<int>(value.substr(0, cross));
             read.height = ToNumber<int>(value.substr(cross + 1));
         }},
    };
    for (int at = 1; at < count; at += 2) {
        const auto option = options.find(words[at]);
        if (option == options.end() || at + 1 == count || !*words[at + 1])
            throw std::invalid_argument(words[at]);
        option->second(words[at + 1]);
    }
    if (read.settings.empty()) read.settings = Home() / "settings.json";
    if (read.data.empty() && read.script.empty()) read.data = UserFolder();
    return read;
}

}  // namespace casino
