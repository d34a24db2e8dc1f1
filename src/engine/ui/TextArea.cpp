#include "engine/ui/TextArea.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/ui/Label.h"

namespace engine {

REGISTER_COMPONENT(TextArea);

void TextArea::Describe(Fields& fields) {
    TextField::Describe(fields);
    fields("counter", counter);
}

size_t TextArea::LineOf(size_t place) const {
    return static_cast<size_t>(std::ranges::upper_bound(lineStarts, place) - lineStarts.begin()) - 1;
}

float TextArea::XInLine(size_t place) { return WidthOf(lineStarts[LineOf(place)], place); }

// The end of a line is also the start of the next one, where the caret would show.
size_t TextArea::LastPlaceIn(size_t line) const {
    return line + 1 < lineStarts.size() ? Before(EndOf(line)) : text.size();
}

size_t TextArea::PlaceInLine(size_t line, float x) {
    const size_t first = lineStarts[line], last = LastPlaceIn(line);
    size_t place = first;
    while (place < last && x >= (WidthOf(first, place) + WidthOf(first, Behind(place))) / 2)
        place = Behind(place);
    return place;
}

size_t TextArea::PlaceAt(Vec2 screenPoint) {
    const auto inverse = shown->Object().ToWorld().Inverse();
    if (!inverse || lineHeight <= 0) return 0;
    const Vec2 point = inverse->Apply(screenPoint);
    const auto line = static_cast<size_t>(std::max(0.0f, point.y / lineHeight));
    return PlaceInLine(std::min(line, lineStarts.size() - 1), point.x);
}

// Up in the first line and Down in the last one lead to the ends of the text, not out of it.
bool TextArea::OnKey(std::string_view name) {
    const bool selects = name.starts_with("Shift+");
    const std::string_view key = selects ? name.substr(6) : name;
    if (key == "Return" || key == "Keypad Enter") {
        OnText("\n");
        return true;
    }
    const size_t line = LineOf(caretPlace);
    if (key == "Up")
        caretPlace = line > 0 ? PlaceInLine(line - 1, XInLine(caretPlace)) : 0;
    else if (key == "Down")
        caretPlace = line + 1 < lineStarts.size() ? PlaceInLine(line + 1, XInLine(caretPlace)) : text.size();
    else if (key == "Home")
        caretPlace = lineStarts[line];
    else if (key == "End")
        caretPlace = LastPlaceIn(line);
    else
        return TextField::OnKey(name);
    if (!selects) anchorPlace = caretPlace;
    Refresh();
    return true;
}

// A line ends where the player has ended it, after the last blank that fits, or within a word that is wider
// than a line.
void TextArea::BreakIntoLines(float width) {
    lineStarts = {0};
    float x = 0;
    const auto beginLine = [&](size_t place) {
        lineStarts.push_back(place);
        x = 0;
    };
    for (size_t word = 0; word < text.size();) {
        const size_t end = std::min(text.find_first_of(" \n", word), text.size()),
                     next = std::min(end + 1, text.size());
        if (x > 0 && text[word] != '\n' && x + WidthOf(word, end) > width) beginLine(word);
        if (const float whole = WidthOf(word, next); whole <= width) {
            x += whole;
        } else {
            for (size_t place = word; place < next; place = Behind(place)) {
                const float letter = WidthOf(place, Behind(place));
                if (x > 0 && x + letter > width) beginLine(place);
                x += letter;
            }
        }
        word = next;
        if (text[word - 1] == '\n') beginLine(word);
    }
}

void TextArea::ScrollTo(float offset) {
    const float most = TopOf(lineStarts.size()) - shown->Object().Parent()->Size().y;
    scrolled = std::clamp(offset, 0.0f, std::max(0.0f, most));
    shown->Object().at.y = -scrolled;
    caret->at.y = TopOf(LineOf(caretPlace)) - scrolled;
    selection->at.y = TopOf(LineOf(SelectedRange().first)) - scrolled;
}

bool TextArea::OnWheel(Vec2 steps) {
    const float before = scrolled;
    ScrollTo(scrolled - 3 * lineHeight * steps.y);
    return scrolled != before;
}

void TextArea::Refresh() {
    lastMove = TheWorld().Now();
    constexpr float caretRoom = 12;
    const Vec2 room = shown->Object().Parent()->Size();
    BreakIntoLines(room.x - caretRoom);
    shown->SetText("X");
    const float oneLine = shown->Measure().y;
    shown->SetText("X\nX");
    lineHeight = shown->Measure().y - oneLine;

    std::string lines;
    for (size_t line = 0; line < lineStarts.size(); ++line)
        lines += (line > 0 && !lines.ends_with('\n') ? "\n" : "") + AsShown(lineStarts[line], EndOf(line));
    shown->SetText(lines);
    placeholder->Object().SetActive(text.empty());
    if (counter) counter->SetText(fmt::format("{}/{}", Length(), maxLength));

    const float y = TopOf(LineOf(caretPlace));
    shown->Object().SetSize({room.x, TopOf(lineStarts.size()) + oneLine});
    caret->at.x = XInLine(caretPlace);
    ScrollTo(std::min(std::max(scrolled, y + lineHeight - room.y), y));

    // The selection covers the rest of its first line, the lines between, and the beginning of its last one.
    const auto [first, last] = SelectedRange();
    const size_t further = LineOf(last) - LineOf(first);
    selection->SetActive(first != last);
    const auto mark = [&](const char* part, size_t line, size_t lines, float from, float to) {
        SceneObject& shade = selection->Need(part);
        shade.at = {from, TopOf(line)};
        shade.SetSize({to - from, TopOf(lines)});
    };
    mark("First", 0, 1, XInLine(first), further > 0 ? room.x : XInLine(last));
    mark("Between", 1, further > 0 ? further - 1 : 0, 0, room.x);
    mark("Last", further, 1, 0, further > 0 ? XInLine(last) : 0);
}

}  // namespace engine
