// What a player can press, drag and choose, and what keeps them from it.
#include "Ui.h"
#include "engine/devices/DeviceLife.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "support/AllocationCount.h"

using namespace engine;
using testing::ElementsAre;

TEST_F(Ui, OnlyWhatNothingCoversOrSwitchesOffIsPressed) {
    Open(R"(<use prefab="ui/button" name="Free" alpha="0.5" scale="1.5"/>
            <use prefab="ui/button" name="Dead" at="300 0"/>
            <object name="Group" at="600 0" size="200 76"><use prefab="ui/button" name="Grouped"/></object>
            <use prefab="ui/button" name="Covered" at="900 0"/>
            <object name="Cover" at="900 0" size="100 76" blocks="true"/>
            <object name="Ghost" at="0 0" size="1280 720" alpha="0" blocks="true"/>)");
    The<Button>("Dead").SetInteractable(false);
    TheWorld().Find("Group")->isInteractable = false;
    for (const float x : {100, 400, 700, 950, 1050}) TapAt({x, 40});
    EXPECT_THAT(Clicks(), ElementsAre("Free", "Covered")) << "a cover hides only what it lies on";

    // A finger that leaves presses nothing, unless it comes back.
    Press({100, 40});
    EXPECT_TRUE(The<Button>("Free").IsPressed());
    Move({100, 300});
    EXPECT_FALSE(The<Button>("Free").IsPressed());
    Release({100, 300});
    EXPECT_THAT(Clicks(), ElementsAre());
    Press({100, 40});
    Move({100, 300});
    Release({100, 40});
    EXPECT_THAT(Clicks(), ElementsAre("Free"));
    // A button that goes dead under the finger lets go of it.
    Press({100, 40});
    The<Button>("Free").SetInteractable(false);
    app.driver.Frame();
    The<Button>("Free").SetInteractable(true);
    Release({100, 40});
    EXPECT_THAT(Clicks(), ElementsAre());
    // A button that gets covered under the finger is not pressed when the finger lifts.
    Press({100, 40});
    TheWorld().Find("Ghost")->alpha = 1;
    Release({100, 40});
    EXPECT_THAT(Clicks(), ElementsAre());
    const SceneObject& free = *TheWorld().Find("Free");
    EXPECT_EQ(free.alpha, 0.5f) << "showing that it is dead takes nothing from the scene";
    EXPECT_EQ(free.scale, (Vec2{1.5f, 1.5f}));
}

TEST_F(Ui, ATapCountsThoughTheFingerSlipsOffTheButtonAsItLeaves) {
    Open(R"(<object name="Seven" size="69 56"><Button/></object>
            <object name="Eight" at="73 0" size="69 56"><Button/></object>)");
    Press({66, 30});
    Move({71, 30});
    EXPECT_TRUE(The<Button>("Seven").IsPressed());
    Release({71, 30});
    TapAt({80, 30});
    EXPECT_THAT(Clicks(), ElementsAre("Seven", "Eight")) << "the next one is heard, however soon it comes";
}

TEST_F(Ui, TheSecondTapOfAHurriedFingerIsNotMeantForWhatLayBelow) {
    Open(R"(<object name="Buy" size="200 100"><Button/></object>
            <object name="Close" size="200 100"><Button closes="Close"/></object>)");
    for (int tap = 0; tap < 3; ++tap) app.driver.TapAt({50, 50});
    EXPECT_THAT(clicks, ElementsAre("Close"));
    app.driver.Wait(0.3);
    app.driver.DoubleTapAt({50, 50});
    EXPECT_THAT(clicks, ElementsAre("Close", "Buy", "Buy"));
}

TEST_F(Ui, AHurriedFingerIsHeardWhereItMayBeMeant) {
    Open(R"(<object name="Bar" size="400 100">
              <object name="Collect" size="200 100"><Button/></object>
              <object name="Draw" size="200 100"><Button closes="Draw"/></object>
              <object name="Bet" at="200 0" size="100 100"><Button/></object>
            </object>
            <use prefab="ui/text-field" name="Message" at="0 200" size="200 80"/>
            <object name="Topic" at="0 200" size="200 80"><Button closes="Topic"/></object>)");
    app.driver.DoubleTapAt({50, 50});
    EXPECT_THAT(clicks, ElementsAre("Draw", "Collect"));
    app.driver.Wait(0.3);
    app.driver.DragFrom({295, 50}, {20, 0});  // off the button
    app.driver.TapAt({290, 50});
    EXPECT_THAT(clicks, ElementsAre("Draw", "Collect", "Bet"));

    app.driver.DoubleTapAt({50, 240});
    app.driver.Type("Hello");
    EXPECT_EQ(The<TextField>("Message").Text(), "Hello");
}

TEST_F(Ui, ADoubleTapTurnsASwitchOnAndNotOffAgain) {
    Open(R"(<object name="Seven" size="30 30"><Toggle/></object>
            <object name="Eight" at="30 0" size="30 30"><Toggle/></object>)");
    app.driver.DoubleTapAt({25, 15});
    for (int further = 0; further < 2; ++further) {
        app.driver.Wait(0.15);
        app.driver.TapAt({25, 15});
    }
    EXPECT_TRUE(The<Toggle>("Seven").IsOn()) << "however many follow at once";
    app.driver.TapAt({35, 15});
    EXPECT_TRUE(The<Toggle>("Eight").IsOn()) << "its neighbour is meant";
    app.driver.Wait(0.3);
    app.driver.TapAt({25, 15});
    EXPECT_FALSE(The<Toggle>("Seven").IsOn());
}

TEST_F(Ui, AScrollViewTakesTheFingerOnceItDrags) {
    Open(R"(<use prefab="ui/scroll-view" size="400 300">
              <object name="Content" stretch="0 0 22 0" height="0">
                <ListLayout fills="true" spacing="0"/>
                <use prefab="ui/slider" name="Volume"/>
                <grid count="20"><use prefab="ui/list-row" name="Row{n}"/></grid>
              </object>
            </use>)");
    auto& view = The<ScrollView>("ScrollView");
    EXPECT_EQ(view.MaxOffset(), 56 + 20 * 60 - 300);
    The<Button>("Row3").SetInteractable(false);

    for (const float y : {100, 210}) {  // a living row and a dead one
        view.SetOffset(0);
        Press({100, y});
        for (int step = 1; step <= 5; ++step) Move({100, y - 16 * static_cast<float>(step)});
        EXPECT_EQ(view.Offset(), 80) << "it also follows the step that made it a drag";
        Release({100, y - 80});
        EXPECT_THAT(Clicks(), ElementsAre());
        const float left = view.Offset();
        app.driver.Wait(0.1);
        EXPECT_GT(view.Offset(), left + 20) << "it glides on";
    }
    TapAt({100, 100});
    const float stopped = view.Offset();
    app.driver.Wait(0.5);
    EXPECT_EQ(view.Offset(), stopped) << "a tap stops it";
    EXPECT_THAT(Clicks(), ElementsAre()) << "and presses nothing";

    // A swipe across it presses nothing, and leaves nothing for the keyboard to press.
    app.driver.DragFrom({100, 100}, {60, 0});
    app.driver.Key("Return");
    EXPECT_THAT(Clicks(), ElementsAre());

    // A finger that moves along a slider is the slider's, even if it strays later; one across it, the view's.
    view.SetOffset(0);
    app.driver.Frame();
    Press({100, 28});
    Move({130, 28});
    Move({200, 200});
    Release({200, 200});
    EXPECT_NEAR(The<Slider>("Volume").Value(), 0.54f, 0.02f);
    EXPECT_EQ(view.Offset(), 0);

    // Beyond its end the view gives way less and less, and springs back.
    Press({100, 100});
    Move({100, 200});
    Move({100, 290});
    EXPECT_LT(view.Offset(), -20);
    EXPECT_GT(view.Offset(), -75);
    Release({100, 290});
    app.driver.Wait(1);
    EXPECT_EQ(view.Offset(), 0);

    TheInput().Wheel({100, 100}, {0, -2});
    app.driver.Wait(1);
    EXPECT_EQ(view.Offset(), 180);
    view.ScrollTo(*TheWorld().Find("Row20"), true);
    EXPECT_EQ(view.Offset(), view.MaxOffset());
    app.driver.Frame();
    Press({390, 10});  // the upper end of its bar
    Release({390, 10});
    EXPECT_EQ(view.Offset(), 0);
    Press({398, 10});  // now the upper end of its thumb
    EXPECT_EQ(view.Offset(), 0);
    Move({398, 15});
    EXPECT_GT(view.Offset(), 0) << "the thumb stays under the finger";
}

TEST_F(Ui, TheScreenDarkensAndClearsWithinAMomentButADialogCatchesTouchesExactlyWhileItShows) {
    Open(
        R"(<object name="Table" size="1280 720"><Shade color="#FFFFFF"/><use prefab="ui/button" name="Deal" at="20 20"/>
            <use prefab="ui/dialog" name="First" active="false"/><use prefab="ui/dialog" name="Second" active="false"/></object>)");
    const auto brightness = [&](double seconds) {
        app.driver.Wait(seconds);
        TheEngine().Draw();
        return TheWindow().Pixels().At(1200, 700).g;
    };
    const size_t objects = TheWorld().ObjectCount();
    SceneObject &first = *TheWorld().Find("First"), &second = *TheWorld().Find("Second");
    first.SetActive(true);
    TapAt({60, 60});
    EXPECT_THAT(Clicks(), ElementsAre());
    EXPECT_GT(brightness(0.02), 100);
    const int dark = brightness(0.3);
    EXPECT_LT(dark, 70);
    first.SetActive(false);
    second.SetActive(true);
    EXPECT_LT(brightness(0.05), dark + 20) << "it stays dark between two";
    first.SetActive(true);
    second.SetActive(false);
    EXPECT_LT(brightness(0.05), dark + 20);
    first.SetActive(false);
    TapAt({60, 60});
    EXPECT_THAT(Clicks(), ElementsAre("Deal"));
    EXPECT_LT(brightness(0.02), 200);
    EXPECT_EQ(brightness(0.2), 255);
    EXPECT_EQ(TheWorld().ObjectCount(), objects);
}

TEST_F(Ui, OfAQuickMouseOnlyTheLastMoveCounts) {
    Open(R"(<use prefab="ui/slider" name="Volume"/>)");
    std::vector<float> values;
    The<Slider>("Volume").OnChange.Add([&](float value) { values.push_back(value); });
    std::vector<SDL_Event> events{
        {.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 40, .y = 28}}};
    const auto moveTo = [&](int end) {
        for (int x = end - 30; x <= end; ++x)
            events.push_back({.motion = {.type = SDL_MOUSEMOTION, .x = x, .y = 28}});
    };
    moveTo(100);
    events.push_back({.key = {.type = SDL_KEYDOWN, .keysym = {SDL_SCANCODE_F1, SDLK_F1}}});
    moveTo(200);
    Send(events);
    app.driver.Frame();
    EXPECT_EQ(values.size(), 3) << "the press, the last move before the key, the last of all";
    EXPECT_TRUE(std::ranges::is_sorted(values));
}

TEST_F(Ui, TheMousePointerTellsWhatAClickWouldDo) {
    Open(R"(<use prefab="ui/button" name="Free"/>
            <use prefab="ui/button" name="Dead" at="300 0"/>
            <use prefab="ui/button" name="Early" at="300 100"/>
            <object name="BehindADialog" at="600 0" size="200 76"><Shade/><Button/></object>
            <use prefab="ui/text-field" at="0 200" password="true"/>)");
    The<Button>("Dead").SetInteractable(false);
    The<Button>("Early").isReady = false;
    const auto pointerAt = [this](Vec2 position) {
        Move(position);
        return TheInput().PointerShape();
    };
    EXPECT_EQ(pointerAt({100, 40}), Pointer::Hand);
    EXPECT_EQ(pointerAt({400, 40}), Pointer::Arrow);
    EXPECT_EQ(pointerAt({400, 140}), Pointer::Arrow);
    EXPECT_EQ(pointerAt({700, 40}), Pointer::Arrow);
    EXPECT_EQ(pointerAt({390, 256}), Pointer::Hand) << "the eye that shows the password";
    EXPECT_EQ(pointerAt({100, 256}), Pointer::Caret);
    Press({100, 256});
    EXPECT_EQ(pointerAt({100, 40}), Pointer::Caret) << "while the mouse marks a text";
}

TEST_F(Ui, AWindowThatIsLeftLetsGoOfWhatIsDragged) {
    Open(R"(<use prefab="ui/scroll-view" size="400 300"><object name="Content" size="300 900"/></use>)");
    Press({100, 250});
    Move({100, 200});
    Send({{.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}}});
    app.driver.Wait(2);
    const float offset = The<ScrollView>("ScrollView").Offset();
    EXPECT_GT(offset, 0);
    Move({100, 100});
    EXPECT_EQ(The<ScrollView>("ScrollView").Offset(), offset);
}

TEST_F(Ui, TheAppHearsWhenItIsMinimisedAndWhenItIsBack) {
    std::string heard;
    Subscription paused = DeviceLife::OnPause.Add([&] { heard += "away "; });
    Subscription resumed = DeviceLife::OnResume.Add([&] { heard += "back "; });
    for (const Uint8 event : {SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_MINIMIZED,
                              SDL_WINDOWEVENT_MAXIMIZED})
        Send({{.window = {.type = SDL_WINDOWEVENT, .event = event}}});
    EXPECT_EQ(heard, "away back away back ");
    paused.End();
    resumed.End();
}

TEST_F(Ui, ADropDownOpensAboveEverythingAndClosesOnAPressElsewhere) {
    Open(R"(<use prefab="ui/drop-down" options="One|Two|Three" prompt="Choose"/>
            <use prefab="ui/button" name="Under" at="0 80" size="320 300"/>
            <use prefab="ui/button" name="Aside" at="600 0"/>)");
    auto& field = The<DropDown>("DropDown");
    std::vector<int> chosen;
    field.OnChange.Add([&](int index) { chosen.push_back(index); });
    int backs = 0;
    TheInput().OnBack.Add([&] { ++backs; });
    EXPECT_EQ(Driver::Text("DropDown"), "Choose");

    app.driver.Tap("DropDown");
    app.driver.Tap("'Two'");
    EXPECT_FALSE(field.IsOpen());
    EXPECT_EQ(Driver::Text("DropDown"), "Two");
    app.driver.Tap("DropDown");
    TapAt({700, 40});
    EXPECT_FALSE(field.IsOpen());
    EXPECT_THAT(Clicks(), ElementsAre("DropDown", "DropDown")) << "that press does nothing else";

    for (const char* key : {"Down", "Down", "Return", "Return", "Escape"}) app.driver.Key(key);
    EXPECT_FALSE(field.IsOpen());
    EXPECT_EQ(backs, 0) << "Escape closes the list alone";
    EXPECT_THAT(chosen, ElementsAre(1, 2));

    // An open list disappears with its field, and with its scene.
    app.driver.Tap("DropDown");
    field.Object().SetActive(false);
    app.driver.Frame();
    EXPECT_EQ(TheWorld().Find("DropDownCover"), nullptr);
    field.Object().SetActive(true);
    app.driver.Tap("DropDown");
    Open("");
    EXPECT_EQ(TheWorld().ObjectCount(), 0u);
}

TEST_F(Ui, ExactlyOneOfAGroupIsOn) {
    Open(R"(<use prefab="ui/tabs">
              <use prefab="ui/tab" name="A" page="PageA"/><use prefab="ui/tab" name="B" page="PageB"/>
              <use prefab="ui/tab" name="C" page="PageC"/></use>
            <object name="PageA"/><object name="PageB"/><object name="PageC"/>
            <use prefab="ui/checkbox" name="Single" at="0 300"/>)");
    auto& group = The<ToggleGroup>("Tabs");
    std::vector<int> chosen;
    group.OnChange.Add([&](int index) { chosen.push_back(index); });
    const auto pages = [] {
        std::string shown;
        for (const char* page : {"PageA", "PageB", "PageC"})
            if (TheWorld().Find(page)->IsActive()) shown += page;
        return shown;
    };
    EXPECT_EQ(pages(), "PageA") << "the first, when the scene names none";
    app.driver.Tap("B");
    app.driver.Tap("B");
    EXPECT_EQ(pages(), "PageB") << "it cannot be switched off by itself";
    The<Toggle>("C").SetOn(true);
    The<Toggle>("C").SetOn(false);
    EXPECT_EQ(pages(), "PageC");
    EXPECT_THAT(chosen, ElementsAre(1)) << "only the player's choices are reported";
    app.driver.Tap("Single");
    EXPECT_TRUE(The<Toggle>("Single").IsOn());
    app.driver.Tap("Single");
    EXPECT_FALSE(The<Toggle>("Single").IsOn());
}

TEST_F(Ui, LayoutsFollowWhatTheyHold) {
    Open(R"(<object name="List" size="300 0"><ListLayout fills="true" spacing="10" padding="5 5 5 5"/>
              <object name="First" size="0 50"/>
              <object name="Hidden" size="0 50" active="false"/>
              <object name="Row"><ListLayout padding="0 2 0 2"/><object size="10 30"/><object size="10 30"/></object>
              <object name="Words"><Label grows="true" wraps="true" text="Several words that need more than a line"/></object>
              <object name="Last" size="0 20"/>
            </object>
            <object name="Grid" size="250 0"><GridLayout cell="50 40" spacing="10 10"/>
              <grid count="6"><object name="Cell{n}"/></grid></object>)");
    const auto place = [](std::string_view name) {
        const SceneObject& object = *TheWorld().Find(name);
        return Rect{object.at.x, object.at.y, object.Size().x, object.Size().y};
    };
    const Rect words = place("Words");
    EXPECT_EQ(place("First"), (Rect{5, 5, 290, 50}));
    EXPECT_EQ(place("Row"), (Rect{5, 65, 290, 72})) << "what is hidden takes no room";
    EXPECT_GT(words.h, 40) << "two lines";
    EXPECT_EQ(place("Last"), (Rect{5, words.Bottom() + 10, 290, 20}))
        << "the inner sizes are known in one frame";
    EXPECT_EQ(place("List").h, place("Last").Bottom() + 5);
    EXPECT_EQ(place("Cell5"), (Rect{10, 50, 50, 40})) << "four fit, with their row in the middle";
    EXPECT_EQ(place("Grid").h, 90);
}

TEST_F(Ui, TheGalleryIdlesWithoutAskingForMemory) {
    if (!AllocationCount::isAvailable) GTEST_SKIP();
    app.driver.Open("Gallery");
    for (const char* page : {"'Forms'", "'Lists'", "'Look'", "'Buttons'"}) {
        app.driver.Tap(page);
        for (int frame = 0; frame < 150; ++frame) app.engine.Frame(1 / 60.0);
        const AllocationCount allocations;
        for (int frame = 0; frame < 30; ++frame) app.engine.Frame(1 / 60.0);
        EXPECT_EQ(allocations.Get(), 0) << page;
    }
}
