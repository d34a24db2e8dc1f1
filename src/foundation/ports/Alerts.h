// The app's one modal dialog, as seen by those who have something to say or to ask.
#pragma once

#include <functional>
#include <string>

#include "foundation/ports/Port.h"

namespace casino {

class Alerts : public Port<Alerts> {
public:
    struct Options {
        std::string header = "Alert";
        std::string yes = "Confirm";
        std::string no = "Cancel";
        bool showCancel = true;
        bool showClose = false;
        bool pauseGame = false;
        bool hasTags = false;       // only for texts that are all our own
        bool outlastsGame = false;  // stays even when another game opens
    };

    virtual void ShowAlert(const std::string& text, bool showCancel) = 0;
    // The handlers are called for the answer to this question only.
    virtual void Ask(const std::string& text, const Options& options, std::function<void()> onYes,
                     std::function<void()> onNo = {}) = 0;

    // "An email has been sent to ...": pressing "Confirm" checks again whether the address is confirmed.
    virtual void OpenEmailConfirmation(const std::string& email) = 0;
    // A locked prompt stays until the app has been updated.
    virtual void OpenUpdateAppVersionAlert(const std::string& text, const std::string& upgradeUrl,
                                           bool forceLockApp) = 0;
    virtual void CloseAlert() = 0;

    // Says that something takes a while. There is nothing to answer: the text stays until it is withdrawn.
    virtual void ShowWait(const std::string& text) = 0;
    // Takes back a text that is no longer true, whether it shows or waits its turn. No handler is called.
    virtual void Withdraw(const std::string& text) = 0;
};

}  // namespace casino
