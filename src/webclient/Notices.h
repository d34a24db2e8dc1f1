// What the web client tells the player, in the app's own dialog.
#pragma once

#include <string>

namespace casino {

class Notices {
public:
    // False when there is nothing to say or no dialog to say it in.
    static bool Show(const std::string& message, bool allowCancel = false);
    // Goes to the lobby once the player has read why.
    static void ShowAndLeave(const std::string& message);
    static void GoToLobby();
};

}  // namespace casino
