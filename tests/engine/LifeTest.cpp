// What all games rely on in the life of objects: order, events, references, routines, tweens, delayed calls.
#include <gtest/gtest.h>

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"

using namespace engine;

namespace {

std::vector<std::string> diary;

class Diarist : public Component {
public:
    std::string who;
    Ref<SceneObject> friendly;
    std::vector<Ref<Diarist>> others;
    std::function<void()> onFrame, onWake, onLateFrame, onLayout, onFarewell;

    Routine NoteAfter(double seconds, std::string& where) {
        co_await Seconds(seconds);
        where += "routine ";
    }

protected:
    void Describe(Fields& fields) override { fields("who", who)("friendly", friendly)("others", others); }
    void OnWake() override {
        Note("wakes");
        if (onWake) onWake();
    }
    void OnEnable() override { Note("enabled"); }
    void OnStart() override { Note("starts"); }
    void OnFrame() override {
        if (onFrame) onFrame();
    }
    void OnDisable() override { Note("disabled"); }
    void OnLateFrame() override {
        if (onLateFrame) onLateFrame();
    }
    void OnLayout() override {
        if (onLayout) onLayout();
    }
    void OnDestroy() override {
        Note(friendly ? "dies beside " + friendly->name : "dies");
        if (onFarewell) onFarewell();
    }

private:
    void Note(const std::string& what) { diary.push_back(who + " " + what); }
};

class Life : public testing::Test {
protected:
    Life() {
        diary.clear();
        log::Clear();
    }
    Diarist& Make(const std::string& who, SceneObject* parent = nullptr) {
        auto object = std::make_unique<SceneObject>(who);
        Diarist& diarist = object->Add<Diarist>();
        diarist.who = who;
        world.Add(std::move(object), parent);
        return diarist;
    }
    void Run(double seconds, double frame = 1 / 60.0) {
        for (double left = seconds; left > 1e-9; left -= frame) world.Frame(std::min(frame, left));
    }

    World world;
};

TEST_F(Life, ComponentsLiveInOrderAndGoAsAFamily) {
    Diarist& a = Make("a");
    Diarist& b = Make("b", &a.Object());
    a.friendly = b.Object();
    EXPECT_EQ(diary, (std::vector<std::string>{"a wakes", "a enabled", "b wakes", "b enabled"}));
    diary.clear();
    world.Frame(0.1);
    const Ref<Diarist> held = b;
    const size_t objects = world.ObjectCount();
    a.Object().Destroy();
    EXPECT_FALSE(held);
    EXPECT_THROW(held->SetEnabled(false), EmptyRef);
    EXPECT_EQ(world.ObjectCount(), objects) << "the memory stays to the end of the frame";
    world.Frame(0.1);
    EXPECT_EQ(diary, (std::vector<std::string>{"a starts", "b starts", "a disabled", "b disabled",
                                               "a dies beside b", "b dies"}));
    EXPECT_EQ(world.ObjectCount(), objects - 2);
}

TEST_F(Life, AFarewellMayEndOthersOfTheFamily) {
    Diarist& parent = Make("parent");
    Diarist& first = Make("first", &parent.Object());
    Diarist& last = Make("last", &parent.Object());
    last.onFarewell = [&] {
        EXPECT_EQ(last.Object().Path(), "parent/last");
        first.Object().Destroy();
    };
    first.onFarewell = [&] { last.Object().Destroy(); };
    parent.Object().Destroy();
    diary.clear();
    world.Frame(0.1);
    EXPECT_EQ(diary, (std::vector<std::string>{"parent dies", "first dies", "last dies"}));
    EXPECT_EQ(world.ObjectCount(), 0u);
}

TEST_F(Life, WhatComesDuringAFrameIsLaidOutBeforeItIsDrawn) {
    Diarist& a = Make("a");
    int layouts = 0;
    a.onLateFrame = [&] {
        if (layouts == 0) Make("b").onLayout = [&] { ++layouts; };
    };
    world.Frame(0.1, {{}, [&] { EXPECT_EQ(layouts, 1); }, {}});
    EXPECT_EQ(diary.back(), "b enabled");
    world.Frame(0.1);
    EXPECT_EQ(diary.back(), "b starts");
}

TEST_F(Life, AnInactiveObjectWakesWhenItFirstBecomesActive) {
    auto object = std::make_unique<SceneObject>("sleeper");
    object->SetActive(false);
    object->Add<Diarist>().who = "sleeper";
    SceneObject& sleeper = world.Add(std::move(object));
    world.Frame(0.1);
    EXPECT_TRUE(diary.empty());
    sleeper.SetActive(true);
    sleeper.SetActive(false);
    sleeper.SetActive(true);
    world.Frame(0.1);
    EXPECT_EQ(diary, (std::vector<std::string>{"sleeper wakes", "sleeper enabled", "sleeper disabled",
                                               "sleeper enabled", "sleeper starts"}));
}

TEST_F(Life, WhatEndsItselfAsItWakesLeavesItsNeighboursAlone) {
    const auto make = [](const std::string& who) {
        auto object = std::make_unique<SceneObject>(who);
        object->Add<Diarist>().who = who;
        return object;
    };
    const auto makeShortLived = [&](const std::string& who) {
        auto object = make(who);
        object->Get<Diarist>()->onWake = [&self = *object] { self.Destroy(); };
        return object;
    };
    auto family = make("family");
    family->Adopt(makeShortLived("child"));
    family->Adopt(make("sister"));
    world.Prepare(makeShortLived("double"), 1);
    world.Prepare(std::move(family), 1);
    world.WakePrepared();
    EXPECT_EQ(diary, (std::vector<std::string>{"double wakes", "family wakes", "family enabled",
                                               "child wakes", "sister wakes", "sister enabled"}));
}

TEST_F(Life, ACopyIsALifeOfItsOwnWithReferencesIntoItself) {
    Diarist& original = Make("one");
    original.friendly = Make("part", &original.Object()).Object();
    original.others = {*original.friendly->Get<Diarist>(), original};
    const SceneObject& copy = original.Object().Copy();
    const auto* copied = copy.Get<Diarist>();
    EXPECT_EQ(copied->who, "one");
    EXPECT_TRUE(copied->friendly == copy.Find("part"));
    EXPECT_TRUE(copied->others.at(1) == copied);
}

TEST_F(Life, AFailureEndsOneStepAndIsLogged) {
    Diarist& bad = Make("bad");
    bad.onFrame = [] { throw std::runtime_error("oh no"); };
    bad.After(0, [] { throw std::runtime_error("too late"); });
    FadeTo(bad.Object(), 0, 0).OnDone([] { throw std::runtime_error("no end"); });
    int frames = 0;
    Make("good").onFrame = [&] { ++frames; };
    Run(0.2, 0.1);
    EXPECT_EQ(frames, 2);
    EXPECT_TRUE(log::Contains("Diarist of bad: oh no"));
    EXPECT_TRUE(log::Contains("Diarist of bad: too late"));
    EXPECT_TRUE(log::Contains("Failure in bad: no end"));
}

TEST_F(Life, EventsCallThoseWhoWereThereWhenTheyWereRaised) {
    Event<int> event;
    std::string heard;
    Subscription second;
    event.Add([&](int value) {
        heard += "a" + std::to_string(value);
        second.End();
        event.Add([&](int) { heard += "new"; });
        if (value > 0) event.Raise(value - 1);
    });
    second = event.Add([&](int) { heard += "b"; });
    Diarist& listener = Make("listener");
    event.Add(&listener, std::function<void(int)>([&](int) {
        heard += "L";
        listener.Object().Destroy();
    }));
    event.Raise(1);
    EXPECT_EQ(heard, "a1a0Lnewb");
    EXPECT_EQ(event.Count(), 4u);
}

class Listener : public Component {
public:
    Event<int>* event = nullptr;
    int sum = 0;
    bool endsItself = false;
    void Add(int value) { sum += value; }

protected:
    void OnEnable() override {
        if (!event) return;
        if (endsItself) SetEnabled(false);
        Listen(*event, &Listener::Add);
        Listen(*event, &Listener::Add);
    }
};

TEST_F(Life, ListeningEndsWithTheComponentAndSurvivesTheEvent) {
    auto event = std::make_unique<Event<int>>();
    auto& listener = world.Create("listener").Add<Listener>();
    listener.event = event.get();
    listener.SetEnabled(false);
    listener.SetEnabled(true);
    event->Raise(2);
    EXPECT_EQ(listener.sum, 4) << "added twice, it runs twice";
    listener.SetEnabled(false);
    event->Raise(2);
    EXPECT_EQ(listener.sum, 4);
    EXPECT_EQ(event->Count(), 0u);
    listener.endsItself = true;
    listener.SetEnabled(true);
    EXPECT_EQ(event->Count(), 0u) << "what switches itself off while coming on hears nothing";
    listener.endsItself = false;
    listener.SetEnabled(true);
    event.reset();
    listener.SetEnabled(false);
}

class Worker : public Component {
public:
    std::vector<double> times;
    std::string steps;

    Routine Beat(int count, double pause) {
        for (int beat = 0; beat < count; ++beat) {
            co_await Seconds(pause);
            times.push_back(TheWorld().Now());
        }
    }
    Routine Outer() {
        steps += "1";
        co_await Inner("2");
        steps += "3";
        try {
            co_await Fails();
        } catch (const std::runtime_error&) {
            steps += "!";
        }
        co_await EndOfFrame();
        steps += "e";
        co_await Until([this] { return steps.size() > 6; });
        steps += "4";
    }
    Routine Inner(std::string text) {
        steps += text;
        co_await NextFrame();
        steps += "n";
    }
    Routine Fails() {
        co_await NextFrame();
        throw std::runtime_error("inner");
    }
    Routine Awaits(std::function<bool()> condition) {
        co_await Until(condition);
        steps += "never";
    }
    Routine EndsItself() {
        co_await NextFrame();
        SetEnabled(false);
        steps += "still";
        co_await NextFrame();
        steps += "never";
    }
};

TEST_F(Life, WaitsForATimeFollowExactlyWhateverTheFrameRate) {
    for (const double frame : {1 / 60.0, 0.013, 0.3}) {
        auto& worker = world.Create("worker").Add<Worker>();
        const double start = world.Now();
        worker.Start(worker.Beat(20, 0.05));
        Run(1 + 1e-6 - 1e-9, frame);
        ASSERT_EQ(worker.times.size(), 20u) << frame;
        EXPECT_NEAR(worker.times.back() - start, 1, frame);
    }
    auto& idler = world.Create("idler").Add<Worker>();
    idler.Start(idler.Beat(1000, 0));
    Run(0.05, 0.01);
    EXPECT_EQ(idler.times.size(), 5u) << "a wait of no time still takes a frame";
}

TEST_F(Life, RoutinesNestFailAndEndWithTheirComponent) {
    auto& worker = world.Create("worker").Add<Worker>();
    RunningRoutine running = worker.Start(worker.Outer());
    EXPECT_EQ(worker.steps, "12") << "it runs at once up to its first wait";
    Run(0.3, 0.1);
    EXPECT_EQ(worker.steps, "12n3!e");
    worker.steps += "+";
    Run(0.1, 0.1);
    EXPECT_EQ(worker.steps, "12n3!e+4");
    EXPECT_FALSE(running.IsRunning());

    worker.steps.clear();
    worker.Start(worker.EndsItself());
    Run(0.3, 0.1);
    EXPECT_EQ(worker.steps, "still");
    worker.SetEnabled(true);
    running = worker.Start(worker.Beat(5, 0.1));
    running.Stop();
    Run(0.3, 0.1);
    EXPECT_TRUE(worker.times.empty());
    EXPECT_EQ(world.routines.Count(), 0u);
}

TEST_F(Life, AConditionMayFailOrEndItsOwnRoutine) {
    auto& worker = world.Create("worker").Add<Worker>();
    RunningRoutine ending = worker.Start(worker.Awaits([&] {
        worker.SetEnabled(false);
        return true;
    }));
    Run(0.2, 0.1);
    EXPECT_FALSE(ending.IsRunning());
    worker.SetEnabled(true);
    RunningRoutine failing = worker.Start(worker.Awaits([]() -> bool { throw std::runtime_error("lost"); }));
    Run(0.3, 0.1);
    EXPECT_FALSE(failing.IsRunning());
    EXPECT_EQ(log::ErrorCount(), 1);
    EXPECT_EQ(worker.steps, "");
    EXPECT_EQ(world.routines.Count(), 0u);
}

TEST_F(Life, TweensEndExactlyTogetherAndReplaceEachOther) {
    SceneObject& a = world.Create("a");
    SceneObject& b = world.Create("b");
    std::vector<std::string> done;
    MoveTo(a, {50, 0}, 1).OnDone([&] { done.push_back("replaced"); });
    MoveTo(a, {100, 0.1f}, 0.7f).Ease(Ease::OutBack).OnDone([&] { done.push_back("a"); });
    FadeTo(b, 0, 0.7f).OnDone([&] { done.push_back("b"); });
    EXPECT_EQ(a.at, Vec2{});
    Run(0.69, 0.1);
    EXPECT_TRUE(done.empty());
    world.Frame(0.02);
    EXPECT_EQ(a.at, (Vec2{100, 0.1f}));
    EXPECT_EQ(done, (std::vector<std::string>{"a", "b"}));

    a.rotation = 90;
    RotateTo(a, 180, 1).Ease(Ease::Linear).Delay(0.3);
    Run(0.3, 0.1);
    EXPECT_NEAR(a.rotation, 90, 1) << "when the delay is over";
    Run(0.7, 0.1);

    std::vector<int> counted;
    Tween count = CountTo(a, 0, 2'000'000'000, 1, [&](int value) { counted.push_back(value); });
    world.Frame(0.5);
    count.Complete();
    EXPECT_EQ(counted, (std::vector<int>{1'000'000'000, 2'000'000'000}));
    a.rotation = 350;
    RotateTo(a, 10, 1).Ease(Ease::Linear);
    ScaleTo(a, 2, 0);
    world.Frame(0.5);
    EXPECT_FLOAT_EQ(a.rotation, 360);
    EXPECT_EQ(a.scale, (Vec2{2, 2}));
    Shake(a, 8, 1);
    world.Frame(0.3);
    EXPECT_NE(a.effect.shift, Vec2{});
    Shake(a, 8, 1);
    world.Frame(1);
    EXPECT_EQ(a.effect.shift, Vec2{});
    EXPECT_EQ(a.at, (Vec2{100, 0.1f}));
    Tween stopped = MoveTo(b, {0, 0}, 1).OnDone([&] { done.push_back("stopped"); });
    stopped.Stop();
    MoveTo(a, {0, 0}, 1).OnDone([&] { done.push_back("destroyed"); });
    a.Destroy();
    Run(1, 0.1);
    CountTo(b, 0, 1, 0, [&](int) { b.Destroy(); }).OnDone([&] { done.push_back("gone"); });
    Run(0.1, 0.1);
    EXPECT_EQ(done.size(), 2u);
    EXPECT_EQ(world.tweens.Count(), 0u);
}

TEST_F(Life, DelayedCallsOutliveADisabledComponentButNotADestroyedOne) {
    auto& worker = world.Create("worker").Add<Worker>();
    int once = 0, often = 0;
    worker.After(0.25, [&] { ++once; });
    DelayedCall repeated = worker.Every(0.1, [&] { ++often; });
    worker.After(0.05, [&] { worker.After(0, [&] { once += 10; }); });
    worker.SetEnabled(false);
    Run(0.5, 0.25);
    EXPECT_EQ(once, 11);
    EXPECT_EQ(often, 5);
    repeated.Cancel();
    EXPECT_FALSE(repeated.IsWaiting());
    worker.Every(0.1, [&] { ++often; });
    worker.Object().Destroy();
    Run(0.5, 0.25);
    EXPECT_EQ(often, 5);
}

TEST_F(Life, AFrameKeepsItsOrder) {
    std::string order;
    Diarist& diarist = Make("a");
    diarist.Start(diarist.NoteAfter(0, order));
    diarist.onLateFrame = [&] { order += "late "; };
    diarist.onLayout = [&] { order += "layout "; };
    diarist.onFrame = [&] {
        order += "frame ";
        Animate(diarist, TweenProperty::Other, 0, [&] { return [&](float) { order += "tween "; }; });
        diarist.After(0, [&] { order += "call "; });
        world.AtEndOfFrame([&] { order += "end "; });
    };
    world.Frame(0.1, {[&] { order += "input "; }, [&] { order += "draw "; }, [&] { order += "scenes"; }});
    EXPECT_EQ(order, "input frame tween call routine late layout draw end scenes");
}

TEST_F(Life, OneSceneRunsAheadWhileAllElseStandsStill) {
    Diarist& inside = world.Add(std::make_unique<SceneObject>("inside"), nullptr, 7).Add<Diarist>();
    Diarist& outside = Make("outside");
    std::string ahead, still;
    const auto begin = [](Diarist& diarist, std::string& notes) {
        FadeTo(diarist.Object(), 0, 1).OnDone([&notes] { notes += "tween "; });
        diarist.After(1, [&notes] { notes += "call "; });
        diarist.Start(diarist.NoteAfter(1, notes));
    };
    begin(inside, ahead);
    inside.After(5, [&] { begin(outside, still); });
    outside.onFrame = [&] { still += "frame "; };
    world.RunAhead(7, 0.25, [&] { return world.Now() < 10; });
    EXPECT_EQ(ahead, "tween call routine ");
    EXPECT_EQ(still, "");
    EXPECT_EQ(world.Now(), 0);

    world.Frame(1);
    EXPECT_EQ(still, "frame tween call routine ") << "what began meanwhile counts from the time before it";
}

TEST_F(Life, PlacesFollowAnchorSizeAndPivot) {
    SceneObject& outer = world.Create("outer");
    outer.at = {100, 50};
    outer.SetSize({400, 200});
    SceneObject& inner = outer.AddChild("inner");
    inner.SetSize({100, 40});
    inner.anchor = {1, 1};
    inner.at = {-10, -10};
    EXPECT_EQ(inner.ToWorld().Apply({0, 0}), (Vec2{390, 200}));
    EXPECT_EQ(inner.WorldPosition(), (Vec2{440, 220}));
    inner.scale = {2, 2};
    EXPECT_EQ(inner.WorldPosition(), (Vec2{440, 220})) << "it scales about its middle";
    inner.SetWorldPosition({300, 150});
    EXPECT_EQ(inner.Position(), (Vec2{200, 100}));
    inner.stretch = Insets{10, 20, 30, 40};
    EXPECT_EQ(inner.Size(), (Vec2{360, 140}));
}

}  // namespace
