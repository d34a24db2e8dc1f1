// uses: support
// What a whole frame of the engine costs. The goals: a full table drawn at 1280 x 720 in 4 ms, 2,000 objects
// of which 100 act in 0.2 ms without drawing, and scenes that leave no memory behind.
#include <benchmark/benchmark.h>
#include <malloc.h>

#include "engine/Log.h"
#include "engine/core/World.h"
#include "engine/scene/Scenes.h"
#include "support/SmallApp.h"

namespace {

using namespace engine;

// Acts in every frame, as little as it can.
class Worker : public Component {
public:
    int count = 0;

protected:
    void OnFrame() override { ++count; }
};
REGISTER_COMPONENT(Worker);

constexpr const char* table = R"(<scene>
  <object stretch="0"><Picture name="backgrounds/lobby" fit="Cover"/></object>
  <object name="Board">
    <grid count="499" columns="25" cell="51 36"><object size="50 35"><Picture name="ui/pill"/></object></grid>
    <grid count="150" columns="25" cell="51 72"><object size="50 35"><Label text="{n}" style="number"/></object></grid>
  </object>
</scene>)";
constexpr const char* crowd = R"(<scene><object name="Crowd">
  <grid count="100"><object><Worker/></object></grid>
  <grid count="950"><object><object><Picture/></object></object></grid>
</object></scene>)";

struct App : SmallApp {
    App() : SmallApp({{"scenes/Table.xml", table}, {"scenes/Crowd.xml", crowd}}) {}
};

void FullTable(benchmark::State& state) {
    App app;
    app.driver.Open("Table");
    for (auto _ : state) app.engine.Frame(1 / 60.0);
}
BENCHMARK(FullTable)->Unit(benchmark::kMillisecond);

void CrowdWithoutDrawing(benchmark::State& state) {
    App app;
    app.driver.Open("Crowd");
    for (auto _ : state) app.engine.Frame(1 / 60.0, false);
    state.counters["objects"] = static_cast<double>(TheWorld().ObjectCount());
}
BENCHMARK(CrowdWithoutDrawing)->Unit(benchmark::kMicrosecond);

void LoadScene(benchmark::State& state) {
    App app;
    const auto load = [&] {
        TheScenes().Load("Table");
        app.engine.Frame(1 / 60.0, false);
    };
    for (int time = 0; time < 10; ++time) load();
    log::Clear();
    const size_t objects = TheWorld().ObjectCount(), memory = mallinfo2().uordblks;
    for (auto _ : state) load();
    log::Clear();
    state.counters["more objects"] = static_cast<double>(TheWorld().ObjectCount() - objects);
    state.counters["more bytes"] = static_cast<double>(mallinfo2().uordblks) - static_cast<double>(memory);
}
BENCHMARK(LoadScene)->Iterations(10'000)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
