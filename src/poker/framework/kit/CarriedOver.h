// Numbers that a game carries from one round to the next and from one run of the app to the next, such as a
// multiplier for each hand. Tracked play saves them at each change; training plays on numbers of its own,
// which are never saved. What is read is checked: a damaged entry is the resting value.
#pragma once

#include <string>
#include <vector>

namespace casino::poker {

class CarriedOver {
public:
    // How the numbers 4, 8, 1, 1 stand in the preferences.
    enum class Form {
        List,     // KEY: "4 8 1 1"
        Numbers,  // KEY0: 4, KEY1: 8 ...
        Rows,     // KEY0: "/4/8", KEY1: "/1/1"
    };
    struct Rules {
        int resting = 0;  // where nothing is carried
        int lowest = 0, highest = 0;
        Form form = Form::List;
        size_t rowLength = 1;
    };

    // Reads so many numbers from the stored preferences; training starts at rest. For each new paytable, when
    // the key names it.
    void Open(std::string newKey, int count, Rules newRules);

    // Those of the mode that is being played.
    const std::vector<int>& All() const;
    int Get(int index) const { return All().at(static_cast<size_t>(index)); }
    void Set(int index, int value);
    // As one change.
    void SetAll(std::vector<int> values);
    // Puts all of them at rest.
    void Reset();

private:
    std::vector<int>& Current();
    int Checked(int value) const;
    void Read(std::string text, size_t first, size_t count);
    void Save() const;

    std::string key;
    Rules rules;
    std::vector<int> tracked, training;
};

}  // namespace casino::poker
