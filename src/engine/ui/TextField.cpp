#include "engine/ui/TextField.h"

#include <SDL.h>

#include "engine/Engine.h"
#include "engine/Letters.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/ui/Clipboard.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"

namespace engine {

REGISTER_COMPONENT(TextField);

namespace {

constexpr double blink = 1.06;       // seconds, half of them dark
constexpr double doubleClick = 0.4;  // seconds at most from one of its presses to the next
constexpr float tremble = 12;        // no finger keeps quite still

// Copied text can bring these along, and nobody would see why an address with one of them is refused.
constexpr std::string_view unseenMarks =
    "\u00ad\u061c\u200b\u200e\u200f\u202a\u202b\u202c\u202d\u202e\u2060\u2066\u2067\u2068\u2069\ufeff";

}  // namespace

void TextField::Describe(Fields& fields) {
    Touchable::Describe(fields);
    fields("text", text)("allowed", allowed)("maxLength", maxLength)("password", password)("shown", shown)(
        "placeholder", placeholder)("error", error)("caret", caret)("selection", selection)("ring", ring)(
        "reveal", reveal)("submitButton", submitButton);
}

void TextField::OnWake() {
    if (reveal) reveal->Object().SetActive(password);
    if (SceneObject* window = shown ? shown->Object().Parent() : nullptr;
        window && window->stretch && reveal && password)
        window->stretch->right = reveal->Object().Size().x;
    SetText(std::exchange(text, {}));
}

void TextField::OnEnable() {
    if (reveal) {
        Listen(reveal->OnChange, std::function<void(bool)>([this](bool isOn) {
                   SetDots(!isOn);
                   // After a tap, the player goes on writing or presses Return. The keyboard stays at the eye.
                   if (!TheInput().IsFocusShown()) TheInput().Focus(this);
               }));
        // Hidden again each time: the next password may be somebody else's.
        reveal->SetOn(false);
    }
    hasDots = password;
    OnFocus(false);
}

void TextField::SetDots(bool dots) {
    hasDots = dots;
    Refresh();
}

void TextField::SetText(std::string_view newText) {
    text.clear();
    caretPlace = anchorPlace = 0;
    Insert(newText);
    isToBeReplaced = true;
    Refresh();
}

void TextField::ShowError(std::string_view message) {
    if (error) error->SetText(message);
    if (password && !message.empty()) ExpectNewPassword();
}

void TextField::ExpectNewPassword() {
    isToBeReplaced = true;
    if (hasDots && TheInput().Focused() == this) MoveCaret("Ctrl+a");
}

size_t TextField::Before(size_t place) const { return place == 0 ? 0 : StartOfLetter(text, place - 1); }
size_t TextField::Behind(size_t place) const { return EndOfLetter(text, place); }

// Dots do not tell where a password's words end.
bool TextField::IsInWord(size_t place) const {
    const auto byte = static_cast<unsigned char>(text[place]);
    return hasDots || byte >= 0x80 || std::isalnum(byte) || byte == '_';
}

size_t TextField::WordStart(size_t place) const {
    while (place > 0 && IsInWord(Before(place))) place = Before(place);
    return place;
}

size_t TextField::WordEnd(size_t place) const {
    while (place < text.size() && IsInWord(place)) place = Behind(place);
    return place;
}

size_t TextField::WordBefore(size_t place) const {
    while (place > 0 && !IsInWord(Before(place))) place = Before(place);
    return WordStart(place);
}

size_t TextField::WordBehind(size_t place) const {
    while (place < text.size() && !IsInWord(place)) place = Behind(place);
    return WordEnd(place);
}

bool TextField::IsAllowed(std::string_view letter) const {
    const char first = letter.front();
    if (first == '\n') return HasLines();
    if (static_cast<unsigned char>(first) < ' ' || first == 0x7f) return false;
    if (unseenMarks.find(letter) != std::string_view::npos) return false;
    if (allowed.empty()) return true;
    if (letter.size() > 1) return allowed.find(letter) != std::string::npos;
    for (size_t index = 0; index < allowed.size(); ++index) {
        const bool isRange = index + 2 < allowed.size() && allowed[index + 1] == '-';
        if (isRange ? first >= allowed[index] && first <= allowed[index + 2] : first == allowed[index])
            return true;
        if (isRange) index += 2;
    }
    return false;
}

// Replaces the selection. False when nothing was left to insert.
bool TextField::Insert(std::string_view typed) {
    const auto [first, last] = SelectedRange();
    const std::ptrdiff_t others =
        CountLetters(text) - CountLetters(std::string_view(text).substr(first, last - first));
    std::string fitting;
    while (!typed.empty()) {
        const size_t length = EndOfLetter(typed, 0);
        if (others + CountLetters(fitting) >= maxLength) break;
        std::string_view letter = typed.substr(0, length);
        typed.remove_prefix(length);
        if (letter == "\r" && typed.starts_with('\n')) continue;
        if (letter == "\r") letter = "\n";
        // Pasted lines and columns stay apart, and a web page's fixed blank is one like any other.
        if (!password && ((letter == "\n" && !HasLines()) || letter == "\t" || letter == "\u00a0"))
            letter = " ";
        if (IsAllowed(letter)) fitting += letter;
    }
    if (fitting.empty()) return false;
    text.replace(first, last - first, fitting);
    caretPlace = anchorPlace = first + fitting.size();
    return true;
}

// Erases the selection, or without one what lies between the caret and this place.
void TextField::Erase(size_t place) {
    if (caretPlace == anchorPlace) anchorPlace = place;
    const auto [first, last] = SelectedRange();
    text.erase(first, last - first);
    caretPlace = anchorPlace = first;
}

void TextField::Changed() {
    isToBeReplaced = false;
    lastPress = {};
    ShowError({});
    Refresh();
    OnChange.Raise(text);
}

void TextField::OnText(std::string_view typed) {
    if (Insert(typed)) Changed();
}

bool TextField::OnKey(std::string_view name) {
    if (name == "Return" || name == "Keypad Enter") {
        if (!submitButton || !TheInput().CanReach(*submitButton)) return true;
        if (password) ExpectNewPassword();  // whoever has to send it again may write it anew
        submitButton->Click();
        return true;
    }
    if (Edit(name) || MoveCaret(name)) return true;
    // Letters arrive as typed text; nobody else is to take them for commands.
    return name == "Space" || CountLetters(name) == 1;
}

bool TextField::Edit(std::string_view key) {
    const std::string before = text;
    if (key == "Backspace" || key == "Shift+Backspace") {
        Erase(Before(caretPlace));
    } else if (key == "Ctrl+Backspace") {
        Erase(WordBefore(caretPlace));
    } else if (key == "Delete") {
        Erase(Behind(caretPlace));
    } else if (key == "Ctrl+Delete") {
        Erase(WordBehind(caretPlace));
    } else if (key == "Ctrl+v" || key == "Shift+Insert") {
        std::string pasted = ClipboardText();
        OnPaste.Raise(pasted);
        Insert(pasted);
    } else if (key == "Ctrl+c" || key == "Ctrl+x") {
        // Nobody reads a password by way of the clipboard.
        if (hasDots || caretPlace == anchorPlace) return true;
        const auto [first, last] = SelectedRange();
        SetClipboardText(text.substr(first, last - first));
        if (key == "Ctrl+x") Erase(caretPlace);
    } else {
        return false;
    }
    if (text != before) Changed();
    return true;
}

bool TextField::MoveCaret(std::string_view key) {
    if (key == "Ctrl+a") {
        anchorPlace = 0;
        caretPlace = text.size();
        Refresh();
        return true;
    }
    // Whoever plays by the arrow keys comes through the chat's line, and goes on from there.
    if ((key == "Up" || key == "Down") && text.empty() && TheInput().IsPassing()) return false;
    const bool selects = key.starts_with("Shift+");
    if (selects) key.remove_prefix(6);
    const bool byWord = key.starts_with("Ctrl+");
    if (byWord) key.remove_prefix(5);
    const bool leavesSelection = caretPlace != anchorPlace && !selects && !byWord;
    if (key == "Left")
        caretPlace = leavesSelection ? std::min(caretPlace, anchorPlace)
                     : byWord        ? WordBefore(caretPlace)
                                     : Before(caretPlace);
    else if (key == "Right")
        caretPlace = leavesSelection ? std::max(caretPlace, anchorPlace)
                     : byWord        ? WordBehind(caretPlace)
                                     : Behind(caretPlace);
    else if (key == "Home" || key == "Up")  // as in a browser
        caretPlace = 0;
    else if (key == "End" || key == "Down")
        caretPlace = text.size();
    else
        return false;
    if (!selects) anchorPlace = caretPlace;
    Refresh();
    return true;
}

void TextField::OnFocus(bool hasIt) {
    if (ring) ring->SetActive(hasIt);
    if (caret) caret->SetActive(hasIt);
    // Whoever comes by the Tab key overwrites a single line, but continues a longer text.
    const bool isOverwritten = (hasDots && isToBeReplaced) || (TheInput().IsFocusShown() && !HasLines());
    caretPlace = hasIt ? text.size() : 0;
    anchorPlace = isOverwritten ? 0 : caretPlace;
    // Whoever looks at a half-written password by its eye goes on writing.
    if (!hasIt && password && TheInput().Focused() != reveal.Get()) isToBeReplaced = true;
    Refresh();
}

void TextField::OnTouchDown(const Touch& touch) {
    const bool isQuick = TheWorld().Now() - lastPress.time < doubleClick &&
                         (touch.position - lastPress.position).Length() < tremble;
    lastPress = {TheWorld().Now(), touch.position, isQuick ? lastPress.count + 1 : 1};
    const size_t place = PlaceAt(touch.position);
    const bool isRevealed = password && !hasDots;
    if (isToBeReplaced && !isRevealed) {
        isToBeReplaced = password;  // other texts are marked by the first click only
        anchorPlace = 0;
        caretPlace = text.size();
    } else if (lastPress.count == 2) {
        anchorPlace = WordStart(place);
        caretPlace = WordEnd(place);
    } else if (lastPress.count > 2) {
        anchorPlace = std::string_view(text).substr(0, place).rfind('\n') + 1;
        caretPlace = std::min(text.find('\n', place), text.size());
    } else {
        caretPlace = place;
        if (!(SDL_GetModState() & KMOD_SHIFT)) anchorPlace = caretPlace;
    }
    Refresh();
}

void TextField::OnTouchMove(const Touch& touch) {
    if (!touch.IsDrag() || (hasDots && isToBeReplaced)) return;
    caretPlace = PlaceAt(touch.position);
    Refresh();
}

bool TextField::WantsDrag(const Touch& touch) const {
    const Vec2 way = touch.position - touch.start;
    return std::abs(way.x) > std::abs(way.y);
}

std::string TextField::AsShown(size_t first, size_t end) const {
    const std::string_view part = std::string_view(text).substr(first, end - first);
    if (!hasDots) return TextBlock::WithoutTags(part);
    std::string dots;
    for (std::ptrdiff_t letter = CountLetters(part); letter > 0; --letter) dots += "•";
    return dots;
}

std::ptrdiff_t TextField::Length() const { return CountLetters(text); }

float TextField::WidthOf(size_t first, size_t end) {
    // The bar keeps blanks at the end from being left out, and no letter kerns with it.
    ruler.SetStyle(shown->Style());
    ruler.SetText("|");
    const float stop = ruler.Measure(ThePainter().GetFonts()).x;
    ruler.SetText(AsShown(first, end) + "|");
    return ruler.Measure(ThePainter().GetFonts()).x - stop;
}

size_t TextField::PlaceAt(Vec2 screenPoint) {
    if (!shown) return 0;
    const auto inverse = shown->Object().ToWorld().Inverse();
    if (!inverse) return 0;
    const float x = inverse->Apply(screenPoint).x;
    size_t place = 0;
    while (place < text.size()) {
        const size_t next = Behind(place);
        if (x < (XOf(place) + XOf(next)) / 2) break;
        place = next;
    }
    return place;
}

void TextField::Refresh() {
    lastMove = TheWorld().Now();
    if (!shown) return;
    shown->SetText(AsShown(0, text.size()));
    if (placeholder) placeholder->Object().SetActive(text.empty());
    const SceneObject* window = shown->Object().Parent();
    if (!window || !caret) return;
    constexpr float caretRoom = 3;
    const float x = XOf(caretPlace), width = XOf(text.size()), room = window->Size().x - caretRoom;
    scrolled = std::clamp(scrolled, x - room, x);
    scrolled = std::clamp(scrolled, 0.0f, std::max(0.0f, width - room));
    shown->Object().SetSize({width + caretRoom, shown->Object().Size().y});
    shown->Object().at.x = -scrolled;
    caret->at.x = x - scrolled;
    if (!selection) return;
    selection->SetActive(caretPlace != anchorPlace);
    const float other = XOf(anchorPlace);
    selection->at.x = std::min(x, other) - scrolled;
    selection->SetSize({std::abs(x - other), selection->Size().y});
}

void TextField::OnFrame() {
    if (caret && caret->IsSwitchedOn())
        caret->alpha = std::fmod(TheWorld().Now() - lastMove, blink) < blink / 2 ? 1 : 0;
}

}  // namespace engine
