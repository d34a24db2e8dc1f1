#include "engine/ui/ForeignText.h"

#include <algorithm>

#include "engine/Letters.h"

namespace engine {

REGISTER_COMPONENT(ForeignText);

namespace {

// A side of no length sets no limit.
bool FitsItsObject(Label& label) {
    constexpr float slack = 0.5f;
    const Vec2 room = label.Object().Size();
    const Rect ink = label.GetLetters().ink;
    return (room.x <= 0 || ink.w <= room.x + slack) && (room.y <= 0 || ink.h <= room.y + slack);
}

}  // namespace

void ForeignText::Show(Label& label, std::string_view text, std::string before, std::string after) {
    ForeignText* known = label.Object().Get<ForeignText>();
    ForeignText& self = known ? *known : label.Object().Add<ForeignText>();
    self.text = text;
    if (!label.Style().wrap) std::ranges::replace(self.text, '\n', ' ');
    self.before = std::move(before);
    self.after = std::move(after);
    self.fittedTo.reset();
    self.Write(label, text.size());
}

void ForeignText::Write(Label& label, size_t length) {
    length = StartOfLetter(text, length);
    const char* dots = length < text.size() ? "…" : "";
    written = before + TextBlock::WithoutTags(text.substr(0, length)) + dots + after;
    label.SetText(written);
}

// Only here is the object's size known.
void ForeignText::OnLayout() {
    Label& label = Need<Label>();
    const bool isReplaced = label.Text() != written;
    if (isReplaced || fittedTo == Object().Size()) return;
    fittedTo = Object().Size();
    Write(label, text.size());
    if (FitsItsObject(label)) return;
    size_t fits = 0, tooLong = text.size();
    while (tooLong - fits > 1) {
        const size_t middle = (fits + tooLong) / 2;
        Write(label, middle);
        (FitsItsObject(label) ? fits : tooLong) = middle;
    }
    Write(label, fits);
}

}  // namespace engine
