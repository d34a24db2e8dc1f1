// The lobby's account forms, for those who send the player there. Absent while the lobby is not loaded.
#pragma once

#include <functional>

#include "foundation/ports/Port.h"

namespace casino {

class LobbyForms : public Port<LobbyForms> {
public:
    enum class LoginInterfaceType : uint8_t { Login, SignUp, UpdateEmail };

    // Calls `open` with the forms. A player who is in a game is taken to the lobby first.
    static void InLobby(const std::function<void(LobbyForms&)>& open);
    static void OpenInLobby(LoginInterfaceType type);

    // Shows this form and hides the other two.
    virtual void OpenLoginInterface(LoginInterfaceType type) = 0;
    virtual bool IsOpen(LoginInterfaceType type) const = 0;
    // The choice between the ways to sign in.
    virtual void OpenSignInSelection() = 0;
    virtual void OpenPhotoCrop() = 0;
};

}  // namespace casino
