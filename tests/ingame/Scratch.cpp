// The shell around a keno game, with the real service behind it.
#include <gmock/gmock.h>

#include "Table.h"
#include "engine/draw/Window.h"

using namespace casino;
using namespace engine;

namespace {

TEST(Scratch, Look) {
    for (const auto& [width, height] :
         {std::pair{1280, 720}, std::pair{1440, 720}, std::pair{1600, 720}, std::pair{960, 720}}) {
        Table table(width, height);
        table.app.stage.drawsAll = true;
        const auto shot = [&](const char* name) {
            table.Enter();
            table.app.stage.Wait(0.5);
            table.app.stage.Shot(fmt::format("/tmp/b-ingame/{}{}.png", name, width));
            table.GoHome();
        };
        shot("nobody");
        UserAPI::RequestVirtualLogin();
        table.app.stage.Wait(1);
        shot("guest");
        table.SignIn("gold@example.com", "play-gold");
        shot("gold");
        UserAPI::LogOut();
        table.SignIn("silver@example.com", "play-silver");
        shot("silver");
        UserAPI::LogOut();
        table.SignIn("basic@example.com", "play-basic");
        shot("basic");
    }
}

}  // namespace
