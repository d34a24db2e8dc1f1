// A line of text that the player writes. It is put together from parts that a prefab lays out: the text
// itself inside a window that clips it, a caret, the mark of the selection, a ring while it has the focus, an
// error, an eye.
#pragma once

#include "engine/draw/TextBlock.h"
#include "engine/ui/Touchable.h"

namespace engine {

class Button;
class Label;
class Toggle;

class TextField : public Touchable {
public:
    // The player changed the text.
    Event<const std::string&> OnChange;
    // The player pastes this text, and a handler can change it first.
    Event<std::string&> OnPaste;

    const std::string& Text() const { return text; }
    // Does not raise OnChange. What is not allowed or too long is left out.
    void SetText(std::string_view newText);
    // Shown until the text changes. An empty message takes the error away.
    void ShowError(std::string_view message);

protected:
    void Describe(Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void OnFrame() override;
    void OnLayout() override { FadeWhileDead(); }
    void OnTouchDown(const Touch& touch) override;
    void OnTouchMove(const Touch& touch) override;
    bool WantsDrag(const Touch& touch) const override;
    bool CanHaveFocus() const override { return true; }
    // The field's own ring shows it.
    bool ShowsFocus() const override { return false; }
    void OnFocus(bool hasIt) override;
    bool OnKey(std::string_view name) override;
    void OnText(std::string_view typed) override;

    // Whether it can have several lines. Otherwise a new line becomes a blank.
    virtual bool HasLines() const { return false; }
    // Brings all parts in line with the text and the caret, which stays within the window.
    virtual void Refresh();

    // Places in the text count its bytes, and lie between two letters.
    size_t Before(size_t place) const;
    size_t Behind(size_t place) const;
    virtual size_t PlaceAt(Vec2 screenPoint);
    float WidthOf(size_t first, size_t end);
    std::string AsShown(size_t first, size_t end) const;
    std::pair<size_t, size_t> SelectedRange() const { return std::minmax({caretPlace, anchorPlace}); }
    // The length of the text in letters.
    std::ptrdiff_t Length() const;

    std::string text;
    int maxLength = 100;  // in letters
    Ref<Label> shown, placeholder;
    Ref<SceneObject> caret, selection;

    size_t caretPlace = 0, anchorPlace = 0;  // the selection lies between them
    float scrolled = 0;
    double lastMove = 0;

private:
    struct Press {
        double time = -1;
        Vec2 position;
        int count = 0;  // of quick ones in one place: two mark the word, three the line
    };

    // Words as a desktop counts them, for the Ctrl key and for double clicks.
    bool IsInWord(size_t place) const;
    size_t WordStart(size_t place) const;
    size_t WordEnd(size_t place) const;
    size_t WordBefore(size_t place) const;
    size_t WordBehind(size_t place) const;

    bool IsAllowed(std::string_view letter) const;
    bool Insert(std::string_view typed);
    void Erase(size_t place);
    bool Edit(std::string_view key);
    bool MoveCaret(std::string_view key);
    void Changed();
    void SetDots(bool dots);
    void ExpectNewPassword();
    float XOf(size_t place) { return WidthOf(0, place); }

    std::string allowed;  // such as "a-zA-Z0-9_"; everything when empty
    bool password = false;

    Ref<Label> error;
    Ref<SceneObject> ring;
    Ref<Toggle> reveal;        // shows a password while it is on
    Ref<Button> submitButton;  // pressed by Return

    // A click marks it all, and what the player writes replaces it: the text is the app's, such as somebody
    // else's email address, or a password that was refused, sent or left. Dots do not show what to mend, and
    // whoever wrote the same new password behind both old ones would join with one that they do not know.
    bool isToBeReplaced = false;
    bool hasDots = false;
    Press lastPress;
    TextBlock ruler;
};

}  // namespace engine
