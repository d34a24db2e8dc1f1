// Where the keys go, and what they press and write.
#include "Ui.h"
#include "engine/ui/Clipboard.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"

using namespace engine;
using testing::ElementsAre;

namespace {

class Keyboard : public Ui {};

TEST_F(Keyboard, TheKeyboardGoesWhereAFingerCould) {
    Open(R"(<use prefab="ui/button" name="A"/><use prefab="ui/button" name="B" at="300 0"/>
            <use prefab="ui/button" name="Dead" at="600 0" interactable="false"/>
            <use prefab="ui/button" name="C" at="0 100"/>
            <use prefab="ui/scroll-view" at="0 300" size="400 100"><object name="Content" size="300 900">
              <use prefab="ui/button" name="Far" at="0 800"/></object></use>
            <use prefab="ui/dialog" active="false"><use prefab="ui/button" name="Yes" at="20 100"/></use>)");
    const auto press = [&](std::initializer_list<const char*> keys) {
        for (const char* key : keys) app.driver.Key(key);
        return Clicks();
    };
    TapAt({100, 40});
    EXPECT_FALSE(TheInput().IsFocusShown()) << "a tap shows no ring";
    EXPECT_THAT(press({"Return", "Tab", "Space", "Tab", "Return"}), ElementsAre("A", "A", "B", "C"));
    EXPECT_TRUE(TheInput().IsFocusShown());
    EXPECT_THAT(press({"Up", "Return", "Right", "Return", "Right", "Return"}), ElementsAre("A", "B", "B"));
    EXPECT_THAT(press({"Shift+Tab", "Shift+Tab", "Return"}), ElementsAre("Far"));
    app.driver.Wait(1);
    EXPECT_GT(The<ScrollView>("ScrollView").Offset(), 700) << "it is brought into sight";

    TheWorld().Find("Dialog")->SetActive(true);
    app.driver.Wait(0.5);
    EXPECT_THAT(press({"Return"}), ElementsAre()) << "what a dialog covers hears no keys";
    EXPECT_THAT(press({"Tab", "Return", "Tab", "Return"}), ElementsAre("Yes", "Yes"));
    int backs = 0;
    TheInput().OnBack.Add([&] { ++backs; });
    press({"Escape"});
    EXPECT_EQ(backs, 1);
}

TEST_F(Keyboard, TheKeyboardStaysInThePlaceOfAButtonThatGoesDeadOrMakesWay) {
    Open(R"(<object name="Bar" size="600 100"><use prefab="ui/button" name="Deal"/>
              <use prefab="ui/button" name="Draw" active="false"/>
              <use prefab="ui/button" name="Speed" at="300 0"/></object>)");
    SceneObject &deal = *TheWorld().Find("Deal"), &draw = *TheWorld().Find("Draw");
    const auto pressReturn = [&] {
        app.driver.Frame();
        app.driver.Key("Return");
        return Clicks();
    };
    app.driver.Key("Tab");
    deal.Need<Button>().SetInteractable(false);
    EXPECT_THAT(pressReturn(), ElementsAre());
    deal.SetActive(false);
    draw.SetActive(true);
    EXPECT_THAT(pressReturn(), ElementsAre("Draw"));
    deal.Need<Button>().SetInteractable(true);
    draw.SetActive(false);
    deal.SetActive(true);
    EXPECT_THAT(pressReturn(), ElementsAre("Deal"));

    deal.SetActive(false);
    app.driver.Frame();
    app.driver.Key("Right");
    EXPECT_THAT(pressReturn(), ElementsAre("Speed"));
    app.driver.Key("Left");
    EXPECT_THAT(pressReturn(), ElementsAre("Speed")) << "nothing is there yet";
    deal.SetActive(true);
    app.driver.Key("Left");
    deal.SetActive(false);
    app.driver.Frame();
    TapAt({500, 400});
    deal.SetActive(true);
    EXPECT_THAT(pressReturn(), ElementsAre()) << "a tap takes the focus away for good";
}

TEST_F(Keyboard, TabGoesBackAfterADialogAndOnFromADeadButton) {
    Open(R"(<object name="Shade" size="1280 720"><Shade/><Button/></object>
            <object name="Bar" size="900 100"><use prefab="ui/button" name="Bet"/>
              <use prefab="ui/button" name="BetMax" at="300 0" opens="Dialog"/>
              <use prefab="ui/button" name="Deal" at="600 0"/></object>
            <use prefab="ui/dialog" active="false" hasCloseButton="true"/>)");
    const auto press = [&](std::initializer_list<const char*> keys) {
        for (const char* key : keys) {
            app.driver.Key(key);
            app.driver.Wait(0.1);
        }
        return Clicks();
    };
    EXPECT_THAT(press({"Tab", "Tab", "Return", "Tab", "Return", "Return"}),
                ElementsAre("BetMax", "CloseButton"))
        << "the last key was meant for the dialog";
    press({"Tab"});
    EXPECT_EQ(TheInput().Focused(), &The<Button>("BetMax"));
    The<Button>("BetMax").SetInteractable(false);
    EXPECT_THAT(press({"Tab", "Return"}), ElementsAre("Deal"));
}

TEST_F(Keyboard, TabGoesFromFieldToFieldPastTheEyeOfAPassword) {
    Open(R"(<use prefab="ui/text-field" name="Password" password="true"/>
            <use prefab="ui/text-field" name="Again" at="0 200" password="true"/>)");
    app.driver.Tap("Password");
    for (const char* text : {"one", "two"}) {
        app.driver.Type(text);
        app.driver.Key("Tab");
    }
    EXPECT_EQ(The<TextField>("Password").Text(), "one");
    EXPECT_EQ(The<TextField>("Again").Text(), "two");
    app.driver.Tap("Password/Reveal");
    app.driver.Key("Tab");
    EXPECT_EQ(TheInput().Focused(), &The<TextField>("Again"));
}

TEST_F(Keyboard, TheArrowKeysPassAnEmptyFieldUnlessSomebodyWritesThere) {
    Open(R"(<object name="Bar" size="500 500"><use prefab="ui/button" name="Above" size="420 80"/>
              <use prefab="ui/text-field" at="0 150"/>
              <use prefab="ui/button" name="Below" at="0 350" size="420 80"/></object>)");
    const auto press = [this](std::initializer_list<const char*> keys) {
        for (const char* key : keys) app.driver.Key(key);
        return TheInput().Focused()->Object().name;
    };
    EXPECT_EQ(press({"Tab", "Down", "Down"}), "Below");
    EXPECT_EQ(press({"Up", "Up"}), "Above");
    EXPECT_EQ(press({"Tab", "Down"}), "TextField") << "they want to write: a blank would press what is below";
    auto& field = The<TextField>("TextField");
    press({"Tab", "Up", "Left Shift"});
    for (const bool isAlive : {false, true}) {
        field.SetInteractable(isAlive);
        app.driver.Frame();
    }
    EXPECT_EQ(press({"Up"}), "Above") << "nobody has written yet";
    press({"Down"});
    app.driver.Tap("TextField");
    EXPECT_EQ(press({"Down"}), "TextField");
    app.driver.Type("x");
    EXPECT_EQ(press({"Tab", "Up", "Up"}), "TextField") << "the arrows move the caret";
    EXPECT_EQ(press({"Delete", "Up"}), "TextField");
}

TEST_F(Keyboard, APasswordThatWasLeftIsReplacedAsAWhole) {
    Open(R"(<use prefab="ui/text-field" name="Password" password="true"/>
            <use prefab="ui/text-field" name="Again" at="0 200" password="true" submit="Send"/>
            <use prefab="ui/button" name="Send" at="600 0"/>)");
    const auto write = [this](const char* field, const char* text) {
        app.driver.Wait(0.5);
        app.driver.Tap(field);
        app.driver.Type(text);
        return The<TextField>("Password").Text();
    };
    for (const char* text : {"old", "new"})
        for (const char* field : {"Password", "Again"}) write(field, text);
    EXPECT_EQ(The<TextField>("Password").Text(), "new");
    EXPECT_EQ(The<TextField>("Again").Text(), "new");
    app.driver.Key("Return");
    app.driver.Type("newer");
    EXPECT_EQ(The<TextField>("Again").Text(), "newer") << "what was sent counts as left";
    app.driver.Key("Return");
    write("Again/Reveal", "");
    write("Again/Reveal", "newest");
    EXPECT_EQ(The<TextField>("Again").Text(), "newest") << "nor does a look at it by its eye change that";
    EXPECT_EQ(write("Password/Reveal", "e"), "newe") << "what shows can be mended";
    EXPECT_EQ(write("Password/Reveal", "s"), "newes") << "the eye is no other field";
    EXPECT_EQ(write("Password", "t"), "newest") << "nor does a click there end the writing";
}

TEST_F(Keyboard, ReturnSendsAFormFromItsEyesAndBoxesToo) {
    Open(R"(<use prefab="ui/text-field" name="Password" password="true" submit="Send"/>
            <use prefab="ui/checkbox" name="Terms" at="0 200" submit="Send"/>
            <use prefab="ui/button" name="Send" at="600 0"/>)");
    app.driver.Tap("Password/Reveal");
    app.driver.Type("open");
    app.driver.Key("Return");
    EXPECT_THAT(Clicks(), ElementsAre("Reveal", "Send"));
    EXPECT_EQ(Driver::Text("Password"), "open") << "the eye stays open";

    const auto& terms = The<Toggle>("Terms");
    app.driver.Tap("Terms");
    app.driver.Key("Return");
    EXPECT_THAT(Clicks(), ElementsAre("Terms", "Send"));
    EXPECT_TRUE(terms.IsOn());
    app.driver.Key("Space");
    EXPECT_FALSE(terms.IsOn());
    app.driver.Key("Return");
    EXPECT_TRUE(terms.IsOn());
    EXPECT_THAT(Clicks(), ElementsAre("Terms", "Terms")) << "a form without it would be refused";
}

TEST_F(Keyboard, TheSpaceKeyThatPressesSomethingWritesNoBlank) {
    Open(R"(<use prefab="ui/text-field" name="Password" password="true"/>
            <use prefab="ui/button" name="Send" at="600 0"/>)");
    // A key also arrives as text, after it.
    const auto pressSpace = [this] {
        app.driver.Key("Space");
        app.driver.Type(" ");
    };
    app.driver.Tap("Password");
    app.driver.Type("secret");
    app.driver.Key("Tab");
    app.driver.Key("Left");
    pressSpace();
    pressSpace();
    EXPECT_THAT(Clicks(), ElementsAre("Reveal", "Reveal"));
    auto& password = The<TextField>("Password");
    EXPECT_EQ(password.Text(), "secret");

    The<Button>("Send").OnClick.Add([&] { TheInput().Focus(&password); });
    app.driver.Key("Tab");
    pressSpace();
    app.driver.Type(" ");
    EXPECT_EQ(password.Text(), "secret") << "the key is still held";
    app.driver.Key("End");
    pressSpace();
    EXPECT_EQ(password.Text(), "secret ");
}

TEST_F(Keyboard, WhoeverWritesGoesOnWhenTheFieldWasDeadForAMoment) {
    Open(R"(<object name="Chat" size="600 200"><use prefab="ui/text-field" name="Message"/></object>)");
    auto& message = The<TextField>("Message");
    const auto typeAcrossAPause = [&] {
        message.SetText("");
        app.driver.Type("Hello every");
        message.SetInteractable(false);
        app.driver.Frame();
        TheInput().LeaveButton();
        message.SetInteractable(true);
        app.driver.Frame();
        app.driver.Type("body");
        return message.Text();
    };
    app.driver.Key("Tab");
    EXPECT_EQ(typeAcrossAPause(), "Hello everybody");
    app.driver.Tap("Message");
    EXPECT_EQ(typeAcrossAPause(), "Hello everybody");
}

TEST_F(Keyboard, APressBesideTheFieldDoesNotEndTheWriting) {
    Open(R"(<object name="Form" size="500 400" blocks="true"><use prefab="ui/text-field" name="Email"/>
              <use prefab="ui/text-field" name="Password" at="0 200" submit="BetOne"/>
              <use prefab="ui/scroll-view" at="400 300" size="100 100">
                <object name="Content" size="80 900"/></use></object>
            <use prefab="ui/button" name="BetOne" at="600 0"/>)");
    app.driver.Tap("Email");
    app.driver.Type("greta@");
    TapAt({460, 380});
    app.driver.Type("example.com");
    TapAt({460, 380});
    app.driver.Key("PageDown");
    app.driver.Wait(1);
    EXPECT_GT(The<ScrollView>("ScrollView").Offset(), 0) << "whoever writes can read on";
    app.driver.Key("Tab");
    app.driver.Type("secret");
    EXPECT_EQ(The<TextField>("Email").Text(), "greta@example.com");
    EXPECT_EQ(The<TextField>("Password").Text(), "secret");
    TapAt({1000, 600});
    app.driver.Key("Return");
    EXPECT_THAT(Clicks(), ElementsAre()) << "nor does one at the table send what is written";

    app.driver.Tap("BetOne");
    app.driver.Key("i");
    app.driver.Key("Space");
    app.driver.Key("Return");
    EXPECT_THAT(Clicks(), ElementsAre("BetOne")) << "whoever writes places no bet";
}

TEST_F(Keyboard, ATextFieldTakesWhatIsAllowedAndEditsWholeLetters) {
    Open(R"(<use prefab="ui/text-field" name="Name" maxLength="8" submit="Send"/>
            <use prefab="ui/text-field" name="Age" at="0 200" allowed="0-9" text="x4y2"/>
            <use prefab="ui/text-field" name="Password" at="0 400" password="true"/>
            <use prefab="ui/button" name="Send" at="600 0"/>)");
    auto& name = The<TextField>("Name");
    std::string heard;
    name.OnChange.Add([&](const std::string& text) { heard += text + "|"; });
    const auto edit = [&](std::initializer_list<const char*> keys) {
        for (const char* key : keys) app.driver.Key(key);
        return name.Text();
    };
    app.driver.Tap("Name");
    app.driver.Type("Zoë\b<b>");
    EXPECT_EQ(name.Text(), "Zoë<b>");
    EXPECT_EQ(edit({"Left", "Left", "Left", "Backspace"}), "Zo<b>");
    EXPECT_EQ(edit({"Home", "Delete", "End", "Shift+Left", "Shift+Left", "Shift+Left", "Ctrl+x"}), "o");
    EXPECT_EQ(edit({"Home", "Ctrl+v", "Ctrl+v", "Ctrl+v"}), "<b><b><o") << "no longer than allowed";
    heard.clear();
    EXPECT_EQ(edit({"Ctrl+a", "a"}), "<b><b><o") << "a key alone is no text";
    app.driver.Type("Ann");
    EXPECT_EQ(heard, "Ann|");
    name.SetText("Bob");
    EXPECT_EQ(heard, "Ann|") << "only the player's changes are reported";

    name.ShowError("taken");
    EXPECT_EQ(Driver::Text("Name/Error"), "taken");
    app.driver.Key("Backspace");
    EXPECT_EQ(The<Label>("Name/Error").Text(), "");
    EXPECT_EQ(Clicks().size(), 0u);
    EXPECT_EQ(edit({"Return"}), "Bo");
    EXPECT_THAT(Clicks(), ElementsAre("Send"));

    app.driver.Drag("Age", {2, 0});  // no finger keeps quite still
    app.driver.Type("a7");
    EXPECT_EQ(The<TextField>("Age").Text(), "7") << "in place of what stood there";
    app.driver.Tap("Age");
    app.driver.Type("5");
    EXPECT_EQ(The<TextField>("Age").Text(), "75");

    SetClipboardText("nothing");
    app.driver.Tap("Password");
    app.driver.Type("söt");
    EXPECT_EQ(Driver::Text("Password"), "•••");
    app.driver.Key("Ctrl+a");
    app.driver.Key("Ctrl+c");
    EXPECT_EQ(ClipboardText(), "nothing") << "hidden letters stay hidden";
    app.driver.Tap("Password/Reveal");
    EXPECT_EQ(Driver::Text("Password"), "söt");
    for (const bool isOpen : {false, true}) The<TextField>("Password").Object().SetActive(isOpen);
    EXPECT_EQ(Driver::Text("Password"), "•••") << "the eye closes with the field";
    app.driver.Tap("Password/Reveal");
    EXPECT_EQ(Driver::Text("Password"), "söt");
}

TEST_F(Keyboard, ATextFieldKnowsWordsAndKeepsPastedLinesApart) {
    Open(R"(<use prefab="ui/text-field" name="Note"/>
            <use prefab="ui/text-field" name="Password" at="0 200" password="true"/>)");
    const auto press = [this](const char* field, float x, int times, SDL_Keymod with = KMOD_NONE) {
        app.driver.Wait(1);
        SDL_SetModState(with);
        for (; times > 0; --times) TapAt(TheWorld().Find(field)->ToWorld().Apply({x, 56}));
        SDL_SetModState(KMOD_NONE);
    };
    const auto textAfter = [this](const char* field, std::initializer_list<const char*> keys) {
        for (const char* key : keys) app.driver.Key(key);
        app.driver.Type("|");
        return The<TextField>(field).Text();
    };
    constexpr float start = 20, end = 400;
    press("Note", start, 1);
    const struct {
        std::initializer_list<const char*> keys;
        const char* text;
    } cases[] = {
        {{"Ctrl+Left"}, "Zoë won 30.|5"},
        {{"Ctrl+Left", "Ctrl+Left", "Ctrl+Left"}, "Zoë |won 30.5"},
        {{"Home", "Ctrl+Right", "Ctrl+Right"}, "Zoë won| 30.5"},
        {{"Home", "Shift+Ctrl+Right"}, "| won 30.5"},
        {{"Home", "Ctrl+Delete"}, "| won 30.5"},
        {{"Up"}, "|Zoë won 30.5"},
        {{"Home", "Shift+Down"}, "|"},
        {{"Ctrl+Backspace", "Ctrl+Backspace"}, "Zoë won |"},
    };
    for (const auto& it : cases) {
        app.driver.Key("Ctrl+a");
        app.driver.Type("Zoë won 30.5");
        EXPECT_EQ(textAfter("Note", it.keys), it.text);
    }
    press("Note", start, 2);
    EXPECT_EQ(textAfter("Note", {}), "| won |");
    The<TextField>("Note").SetText("two words");
    press("Note", start, 2);
    EXPECT_EQ(textAfter("Note", {}), "| words") << "not the last word of what the app has put there";
    press("Note", start, 1);
    press("Note", end, 1, KMOD_SHIFT);
    EXPECT_EQ(textAfter("Note", {}), "|");

    SetClipboardText("\u200bBal\u00adance: 500\r\n30 rounds\tlost\u00a0");
    EXPECT_EQ(textAfter("Note", {"Ctrl+a", "Shift+Insert"}), "Balance: 500 30 rounds lost |");
    SetClipboardText("no one\n");
    press("Password", start, 1);
    EXPECT_EQ(textAfter("Password", {"Ctrl+v"}), "no one|");
    press("Password", start, 2);
    EXPECT_EQ(textAfter("Password", {}), "|") << "dots do not tell where words end";
}

TEST_F(Keyboard, InATextAreaHomeAndEndStayInTheLineThatShows) {
    // The first two words do not fit beside each other.
    Open(R"(<use prefab="ui/text-area" name="Message" size="240 220"/>)");
    const struct {
        std::initializer_list<const char*> keys;
        const char* text;
    } cases[] = {
        {{"Home"}, "Wonderful wonderful\n|last"},
        {{"Up", "Home"}, "Wonderful |wonderful\nlast"},
        {{"Up", "End"}, "Wonderful wonderful|\nlast"},
        {{"Up", "Up", "End"}, "Wonderful| wonderful\nlast"},
        {{"Up", "End", "Shift+Home"}, "Wonderful |\nlast"},
        {{"Ctrl+Home"}, "|Wonderful wonderful\nlast"},
        {{"Ctrl+Home", "Ctrl+End"}, "Wonderful wonderful\nlast|"},
    };
    app.driver.Tap("Message");
    for (const auto& it : cases) {
        app.driver.Key("Ctrl+a");
        app.driver.Type("Wonderful wonderful\nlast");
        for (const char* key : it.keys) app.driver.Key(key);
        app.driver.Type("|");
        EXPECT_EQ(The<TextField>("Message").Text(), it.text);
    }

    app.driver.Key("Ctrl+a");
    app.driver.Type("1\n2\n3\n4\n5\n6\n7\n8\n9\n10\n11\n12\n13\n14\n15");
    const Vec2 top = TheWorld().Find("Message")->ToWorld().Apply({20, 24});
    TheInput().Wheel(top, {0, 20});
    app.driver.Frame();
    TapAt(top);
    app.driver.Type("|");
    EXPECT_THAT(The<TextField>("Message").Text(), testing::StartsWith("|1\n2")) << "the wheel leads back";
}

TEST_F(Keyboard, ThreeQuickClicksInOnePlaceMarkTheLineAlsoWhereItWraps) {
    Open(R"(<use prefab="ui/text-area" name="Message" size="240 220"/>)");
    struct Click {
        float x = 20;
        double pause = 0;
    };
    const auto textAfter = [this](std::initializer_list<Click> clicks) {
        app.driver.Key("Ctrl+a");
        app.driver.Type("first\nWonderful wonderful\nlast");
        for (const Click& click : clicks) {
            app.driver.Wait(click.pause);
            TapAt(TheWorld().Find("Message")->ToWorld().Apply({click.x, 95}));
        }
        app.driver.Type("|");
        return The<TextField>("Message").Text();
    };
    app.driver.Tap("Message");
    EXPECT_EQ(textAfter({{}, {}, {}}), "first\n|\nlast");
    EXPECT_EQ(textAfter({{}, {}, {}, {}}), "first\n|\nlast");
    EXPECT_EQ(textAfter({{}, {}, {.pause = 1}}), "first\nWonderful |wonderful\nlast");
    EXPECT_EQ(textAfter({{}, {}, {.x = 220}}), "first\nWonderful wonderful|\nlast");
}

TEST_F(Keyboard, WithRussianLettersACommandGoesByTheKeysPlace) {
    Open(R"(<use prefab="ui/text-field" name="Note"/>)");
    app.driver.Tap("Note");
    SetClipboardText("pasted ");
    // Ctrl and the letter, then the letter alone. All are up again when the app looks.
    const SDL_Event letter{.text = {.type = SDL_TEXTINPUT, .text = "м"}};
    Send({{.key = {.type = SDL_KEYDOWN, .keysym = {SDL_SCANCODE_V, 0x43c, KMOD_LCTRL}}},
          letter,
          {.key = {.type = SDL_KEYDOWN, .keysym = {SDL_SCANCODE_V, 0x43c, KMOD_NONE}}},
          letter});
    app.driver.Frame();
    EXPECT_EQ(The<TextField>("Note").Text(), "pasted м");
}

TEST_F(Keyboard, HoldingAKeyPressesAButtonOnce) {
    Open(R"(<use prefab="ui/button" name="Deal"/>)");
    TheInput().Focus(&The<Button>("Deal"));
    for (const SDL_Keycode key : {SDLK_RETURN, SDLK_SPACE}) {
        for (const Uint8 repeat : {0, 1, 1}) {
            Send({{.key = {.type = SDL_KEYDOWN, .repeat = repeat, .keysym = {.sym = key}}}});
            app.driver.Frame();
        }
        EXPECT_THAT(Clicks(), ElementsAre("Deal"));
    }
    Send({{.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_RETURN, .mod = KMOD_LALT}}}});
    app.driver.Frame();
    EXPECT_THAT(Clicks(), ElementsAre()) << "the desktop's own command";
}

}  // namespace
