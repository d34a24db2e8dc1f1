// Scenes as their files describe them: what is built, in which order it lives, and how mistakes are reported.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/scene/Scenes.h"
#include "support/SmallApp.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

std::vector<std::string> history;

class Witness : public Component {
public:
    int number = 0;
    std::string word;
    Ref<SceneObject> friendly;
    std::vector<Ref<Witness>> others;

protected:
    void Describe(Fields& fields) override {
        fields("number", number)("word", word)("friendly", friendly)("others", others);
    }
    void OnWake() override { Note("wakes"); }
    void OnEnable() override { Note("enabled"); }
    void OnStart() override { Note("starts"); }
    void OnDestroy() override { Note("goes"); }

private:
    void Note(const std::string& what) { history.push_back(Object().name + " " + what); }
};
REGISTER_COMPONENT(Witness);

namespace left {
struct Wheel : Witness {
    int spokes = 0;
    void Describe(Fields& fields) override {
        Witness::Describe(fields);
        fields("spokes", spokes);
    }
};
REGISTER_COMPONENT(Wheel);
}  // namespace left

namespace right {
struct Wheel : Component {};
REGISTER_COMPONENT(Wheel);
}  // namespace right

class SceneFiles : public testing::Test {
protected:
    SceneFiles() {
        history.clear();
        log::Clear();
        driver.allowsErrors = true;
        TheScenes().OnLoaded.Add(
            [](const std::string& name, SceneMode) { history.push_back(name + " is announced"); });
    }

    // Opens a scene with this inside and returns the error that the log shows.
    std::string ErrorOf(const std::string& inside) {
        app.Write("scenes/Wrong.xml", "<scene>\n" + inside + "\n</scene>");
        TheSceneReader().Forget();
        log::Clear();
        const SceneLoad load = TheScenes().Load("Wrong");
        driver.Frame();
        return load.HasFailed() && log::ErrorCount() == 1 ? log::Lines().back().text : "";
    }

    SmallApp app;
    Driver& driver = app.driver;
};

TEST_F(SceneFiles, AUseReachesIntoItsPrefab) {
    app.Write("prefabs/table.xml", R"(<prefab><object name="Table">
      <object name="Board" size="10 10"><Witness number="1" word="kept" friendly="Machine"/>
        <grid count="3"><object name="Spot{n}"><Witness number="{n}"/></object></grid></object>
      <object name="Pays"><Witness/><object name="Machine"><Witness/></object></object>
    </object></prefab>)");
    app.Write("scenes/Eggs.xml", R"(<scene><use prefab="table">
      <change path="Table/Board" at="4 5"><Witness number="2" friendly="Nest"/><object name="Nest" before="Spot2"/></change>
      <change path="Spot*"><component type="left::Wheel" replaces="Witness" spokes="7"/></change>
      <remove path="Pays/Machine"/>
      <remove path="Pays" component="Witness"/>
    </use></scene>)");
    EXPECT_THAT(ErrorOf(R"(<object><Wheel/></object>)"), HasSubstr("Wrong.xml:2: 'Wheel' can mean"));
    EXPECT_THAT(ErrorOf("<use prefab='table'>\n<change path='Bord'/></use>"),
                HasSubstr("Wrong.xml:3: the prefab has no 'Bord'"));
    EXPECT_THAT(ErrorOf("<use prefab='table'><change path='Board'>\n<Witness eggs='3'/></change></use>"),
                HasSubstr("Wrong.xml:3: eggs"));
    driver.Open("Eggs");

    const SceneObject& board = *TheWorld().Find("Board");
    ASSERT_EQ(board.Components().size(), 1u);
    EXPECT_EQ(board.at, (Vec2{4, 5}));
    EXPECT_EQ(board.Need<Witness>().number, 2);
    EXPECT_EQ(board.Need<Witness>().word, "kept");
    EXPECT_EQ(board.Need<Witness>().friendly->Index(), 1);
    EXPECT_EQ(board.Need("Spot3").Need<left::Wheel>().number, 3);
    EXPECT_EQ(board.Need("Spot3").Need<left::Wheel>().spokes, 7);
    EXPECT_FALSE(TheWorld().Find("Machine"));
    EXPECT_TRUE(TheWorld().Find("Pays")->Components().empty());
}

TEST_F(SceneFiles, AListenerThatThrowsFailsAloneAndIsNamed) {
    app.Write("scenes/One.xml", R"(<scene><object name="Egg"><Witness/></object></scene>)");
    driver.Open("One");
    Event<> drawn;
    bool isHeard = false;
    drawn.Add(TheWorld().Find("Egg")->Get<Witness>(), [] { throw std::runtime_error("cracked"); });
    drawn.Add([&] { isHeard = true; });
    drawn.Raise();
    EXPECT_TRUE(isHeard);
    EXPECT_TRUE(log::Contains("Failure in Witness of Egg: cracked"));
}

TEST_F(SceneFiles, ASceneWakesInFileOrderIsAnnouncedAndStarts) {
    app.Write("scenes/One.xml", R"(<scene>
      <object name="A"><object name="B"><Witness/></object><Witness/></object>
      <object name="C" active="false"><Witness/></object>
      <object name="D" keep="true"><Witness enabled="false"/></object>
    </scene>)");
    app.Write("scenes/Two.xml", R"(<scene><object name="E"><Witness/></object></scene>)");
    driver.Open("One");
    EXPECT_THAT(history, ElementsAre("A wakes", "A enabled", "B wakes", "B enabled", "D wakes",
                                     "One is announced", "A starts", "B starts"));
    history.clear();
    driver.Open("Two");
    EXPECT_THAT(history,
                ElementsAre("A goes", "B goes", "E wakes", "E enabled", "Two is announced", "E starts"));
    EXPECT_TRUE(TheWorld().Find("D")) << "what is kept survives";
    EXPECT_EQ(TheScenes().Active(), "Two");
}

TEST_F(SceneFiles, AddedScenesLieOverTheActiveOneAndGoWithIt) {
    for (const std::string name : {"Base", "Over", "Next"})
        app.Write("scenes/" + name + ".xml", "<scene><object name='In" + name + "'/></scene>");
    driver.Open("Base");
    const SceneLoad load = TheScenes().LoadInBackground("Over", SceneMode::Add);
    EXPECT_EQ(load.Progress(), 0);
    driver.Frame();
    EXPECT_THAT(load.Progress(), testing::AllOf(testing::Gt(0), testing::Lt(1)));
    driver.Until([&] { return load.IsDone(); });
    EXPECT_TRUE(TheWorld().Find("InBase") && TheWorld().Find("InOver"));
    EXPECT_EQ(TheScenes().Active(), "Base");

    EXPECT_FALSE(TheScenes().Unload("Base")) << "there is always an active scene";
    EXPECT_TRUE(TheScenes().Unload("Over"));
    driver.Frame();
    EXPECT_FALSE(TheWorld().Find("InOver"));

    TheScenes().Load("Over", SceneMode::Add);
    driver.Open("Next");
    EXPECT_FALSE(TheWorld().Find("InOver"));
    EXPECT_FALSE(TheScenes().IsOpen("Over"));
}

TEST_F(SceneFiles, PrefabsTakeParametersPlacesAndContent) {
    app.Write("prefabs/spot.xml", R"(<prefab number="0" word="none">
      <object name="Spot" size="10 10"><Witness number="{number}" word="{word}{number}"/></object></prefab>)");
    app.Write("prefabs/board.xml", R"(<prefab kind="spot">
      <object name="Board"><Witness others="Spot*"/>
        <grid count="6" columns="3" cell="20 30" at="5 5" first="10">
          <use prefab="{kind}" name="Spot{n}" number="{n}"/></grid></object></prefab>)");
    app.Write("scenes/Game.xml", R"(<scene>
      <use prefab="board" at="100 0"><object name="Extra"><Witness friendly="Elsewhere"/></object></use>
      <object name="Elsewhere"/></scene>)");
    driver.Open("Game");
    const auto& others = driver.Get<Witness>("Board").others;
    ASSERT_EQ(others.size(), 6u);
    EXPECT_EQ(others[4]->word, "none14");
    EXPECT_EQ(others[4]->Object().at, (Vec2{25, 35}));
    EXPECT_EQ(driver.Find("Board").at, (Vec2{100, 0}));
    EXPECT_TRUE(driver.Get<Witness>("Board/Extra").friendly == driver.Find("Elsewhere"))
        << "a reference finds everything in its scene";

    EXPECT_EQ(TheSceneReader().ReadPrefab("spot", {{"word", "w"}}).at(0)->Get<Witness>()->word, "w0");
    EXPECT_THROW(TheSceneReader().ReadPrefab("spot", {{"wrd", "w"}}), SceneError);
}

TEST_F(SceneFiles, ADefaultFollowsTheParameterThatItIsMadeFrom) {
    app.Write("prefabs/card.xml", R"(<prefab look="house" back="{look}/back">
      <object><Witness word="{back}"/></object></prefab>)");
    app.Write("scenes/Game.xml", R"(<scene><use prefab="card" name="Plain"/>
      <use prefab="card" name="Own" look="ruby"/><use prefab="card" name="Given" look="ruby" back="x"/></scene>)");
    driver.Open("Game");
    EXPECT_EQ(driver.Get<Witness>("Plain").word, "house/back");
    EXPECT_EQ(driver.Get<Witness>("Own").word, "ruby/back");
    EXPECT_EQ(driver.Get<Witness>("Given").word, "x");
}

TEST_F(SceneFiles, MistakesNameTheFileAndTheLine) {
    app.Write("prefabs/bad.xml", "<prefab><object>\n\n<Witness numbr='1'/></object></prefab>");
    app.Write("prefabs/pair.xml", "<prefab><object/><object/></prefab>");
    const std::pair<const char*, const char*> cases[] = {
        {"<object>\n<Witnes/></object>", "Wrong.xml:3: there is no component 'Witnes'"},
        {"<object><Witness number='ten'/></object>", "Wrong.xml:2: number: 'ten' is not a number"},
        {"<object><Witness friendly='Nobody'/></object>",
         "Wrong.xml:2: friendly: there is no object 'Nobody'"},
        {"<object><Witness friendly='No*'/></object>",
         "Wrong.xml:2: friendly: there is no object like 'No*'"},
        {"\n<use prefab='bad'/>", "bad.xml:3: numbr: Witness has no such field"},
        {"<use prefab='none'/>", "Wrong.xml:2: there is no prefabs/none.xml"},
        {"<use prefab='pair' at='1 1'/>", "Wrong.xml:2: 'pair' has no parameter 'at'"},
        {"<use prefab='pair'><Witness/></use>", "Wrong.xml:2: 'pair' has 2 outermost objects, not one"},
        {"<object sise='1 1'/>", "Wrong.xml:2: there is no attribute 'sise'"},
        {"<object name='{x}'/>", "Wrong.xml:2: there is no parameter 'x'"},
        {"<object><object keep='true'/></object>", "Wrong.xml:2: only an outermost object can be kept"},
        {"<Witness/>", "Wrong.xml:2: a component needs an object"},
        {"<object>", "Wrong.xml:3: "},
    };
    app.Write("scenes/Good.xml", "<scene><object name='Good'/></scene>");
    driver.Open("Good");
    for (const auto& [inside, error] : cases) EXPECT_THAT(ErrorOf(inside), HasSubstr(error));
    EXPECT_TRUE(TheWorld().Find("Good")) << "what was open stays open";
}

// Bundles are downloaded: a file must not be able to fill the memory or to take for ever.
TEST_F(SceneFiles, FilesFromOutsideAreBounded) {
    app.Write("prefabs/self.xml", "<prefab><use prefab='self'/></prefab>");
    app.Write("prefabs/twice.xml", "<prefab><use prefab='twice'/><use prefab='twice'/></prefab>");
    app.Write("prefabs/longer.xml",
              "<prefab x='0123456789'><use prefab='longer' x='{x}{x}{x}{x}'/></prefab>");
    std::string deep;
    for (int depth = 0; depth < 100; ++depth) deep = "<object>" + deep + "</object>";
    std::string path = "nothing";
    for (int part = 0; part < 25; ++part) path = "a/" + path;
    std::string manyWays = "<Witness friendly='" + path + "'/>";
    for (int depth = 0; depth < 50; ++depth) manyWays = "<object name='a'>" + manyWays + "</object>";
    const std::string manyGrids =
        "<grid count='90000'><grid count='90000'><grid count='90000'/></grid></grid>";
    for (const std::string& inside :
         {std::string("<use prefab='self'/>"), std::string("<use prefab='twice'/>"),
          std::string("<use prefab='longer'/>"), deep, manyWays, manyGrids, std::string(2 << 20, ' ')})
        EXPECT_NE(ErrorOf(inside), "") << inside.substr(0, 40);
}

TEST_F(SceneFiles, ReloadingShowsTheFileAsItIsNow) {
    app.Write("scenes/Draft.xml", "<scene><object name='First'/></scene>");
    driver.Open("Draft");
    app.Write("scenes/Draft.xml", "<scene><object name='Second'/></scene>");
    TheScenes().Reload();
    driver.Frame();
    EXPECT_TRUE(TheWorld().Find("Second"));
    EXPECT_FALSE(TheWorld().Find("First"));
}

TEST_F(SceneFiles, LoadingAgainAndAgainLeavesNothingBehind) {
    app.Write("scenes/Full.xml", R"(<scene><object name="Top"><Witness/>
      <grid count="50"><object size="9 9"><Label text="{n}"/><Button/><Picture name="ui/panel"/></object></grid>
      </object></scene>)");
    const auto load = [&](int times) {
        for (int time = 0; time < times; ++time) {
            TheScenes().Load("Full");
            driver.Frame();
        }
        history.clear();
        return TheWorld().ObjectCount();
    };
    EXPECT_EQ(load(3), load(300));
}

}  // namespace
