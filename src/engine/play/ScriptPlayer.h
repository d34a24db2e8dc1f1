// Plays the app from a script, as a player would. One step a line; a line that begins with # is a remark.
//
//     scene NAME                  opens that scene on its own
//     tap TARGET                  as a finger would
//     drag TARGET DX DY
//     wheel TARGET NUMBER         so many steps away from the player
//     drop FILE                   on the window
//     type "TEXT"                 into what has the focus
//     key NAME                    Return, Escape, Tab, Left, a, Ctrl+a ...
//     seed NUMBER                 what chance decides next is the same, whatever was played before
//     wait SECONDS                of game time, as all of this
//     until TARGET CONDITION      gives up after 120 s
//     expect TARGET CONDITION
//     print TARGET                the text that it shows
//     tree                        all objects
//     log                         the log so far
//     shot FILE.png               a picture of the screen
//     play SECONDS                a monkey, see Monkey.h
//
// TARGET is an object's name, a path (PlayBar/Start), or the "TEXT" that it shows; CONDITION is shown, gone,
// alive, dead, or the "TEXT" that it is to show. In a text, \" \\ and \n stand for ", \ and a line end.
#pragma once

#include <filesystem>
#include <functional>
#include <iosfwd>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Driver;

class ScriptPlayer {
public:
    // Reads the whole script. Throws a DriverFailure for a step that makes no sense.
    ScriptPlayer(std::istream& script, std::string name);
    ~ScriptPlayer();

    // Whether the script itself says what opens first.
    bool BeginsWithScene() const;
    // Ends at the first step that fails: "menu.play:12: tap Start: Start is covered by Menu/Shade".
    void Play(Driver& driver, uint64_t seed, std::ostream& output) const;

    // When set, `shot` hands its word to this instead of writing that file.
    std::function<void(const std::string&)> takeShot;

    struct Word {
        std::string text;
        bool isQuoted = false;
    };

private:
    struct Step;

    static void Parse(Step& step);
    // Does the work, so that a failure names the line of the step.
    template <class Work>
    void Guard(const Step& step, const Work& work) const;

    std::string name;
    std::vector<Step> steps;
};

std::string QuotedForScript(std::string_view text);

// Plays a script on the running engine, with the first scene open unless the script names another one. The
// last line that it prints is the driver's summary. Returns the exit code of the program.
int PlayScript(const std::filesystem::path& file, uint64_t seed, const std::string& firstScene);

}  // namespace engine
