// The player's account, as far as the dialogs of this module need it. The web client implements it.
#pragma once

#include "engine/core/Event.h"
#include "foundation/ports/Port.h"

namespace casino {

class Account : public Port<Account> {
public:
    // A fresh record of the player has arrived from the service.
    static inline engine::Event<> onRefreshed;

    // Asks the service for the player's record.
    virtual void Refresh() = 0;
    virtual bool IsEmailConfirmed() const = 0;
    // Calls `whenGone` once the player has signed out, which they may still decide against.
    virtual void LogOut(const std::function<void()>& whenGone) = 0;
};

}  // namespace casino
