// Reports how long the app is used. The reports on games, downloads and pay tables are ready, but nothing
// sends them. These events need no cloud services, and development builds send them too.
#pragma once

#include "engine/core/Component.h"
#include "foundation/catalogue/Game.h"
#include "foundation/catalogue/GameFamily.h"

namespace casino {

class AnalyticsSender : public engine::Component {
public:
    static void SendAppSessionStartEvent();
    static void SendAppSessionEndEvent();

    static void SendGameSessionStartEvent();
    static void SendGameSessionEndEvent();
    static void SendGameDownloadStartEvent(Game game);
    static void SendGameDownloadCompleteEvent(Game game);
    static void SendPaytableChangeEvent(GameFamily family);

protected:
    void OnEnable() override;
    void OnStart() override { SendAppSessionStartEvent(); }
};

}  // namespace casino
