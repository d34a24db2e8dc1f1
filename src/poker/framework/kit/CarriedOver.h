// Numbers that a game carries from one round to the next and from one run of the app to the next, such as a
// multiplier for each hand. Tracked play saves them at each change; training plays on numbers of its own,
// which are never saved. What is read is checked: a damaged entry is the resting value.
#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace casino::poker {

class CarriedOver {
public:
    // How the numbers 4, 8, 1, 1 stand in the preferences.
    enum class Form {
        List,     // KEY: "4 8 1 1", or with another separator
        Numbers,  // KEY0: 4, KEY1: 8 ...
        Rows,     // KEY0: "/4/8", KEY1: "/1/1"
    };
    struct Rules {
        int resting = 0;  // where nothing is carried
        int lowest = 0, highest = 0;
        Form form = Form::List;
        size_t rowLength = 1;
        char separator = ' ';
        // These two refer to constants. The values that there are, in place of the range; and for a number
        // with a key of its own the words that are stored for 0, 1, 2 ...
        std::span<const int> allowed = {};
        std::span<const std::string_view> words = {};
    };
    struct Entry {
        std::string key;
        Rules rules;
    };

    // Reads so many numbers from the stored preferences; training starts at rest. For each new paytable, when
    // the key names it.
    void Open(std::string newKey, int count, Rules newRules);
    // The same for numbers that each have a key and rules of their own.
    void Open(std::vector<Entry> newEntries);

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
    const Rules& RulesOf(size_t index) const { return entries.empty() ? rules : entries.at(index).rules; }
    std::vector<int> AtRest(size_t count) const;
    int Checked(size_t index, int value) const;
    void Read(std::string text, size_t first, size_t count);
    void Save() const;

    std::string key;
    Rules rules;
    std::vector<Entry> entries;  // none for a list or rows
    std::vector<int> tracked, training;
};

}  // namespace casino::poker
