// Stands in for Facebook's sign-in client, which a desktop does not have. Its sheet says what it is and takes
// any name and email address; the same address is the same profile. It stays signed in from run to run.
#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/core/Component.h"

namespace engine {

class Button;
class TextField;

class FacebookStandIn : public Component {
public:
    // By "id", "name", "first_name", "last_name" and "email".
    using Profile = std::map<std::string, std::string>;

    bool IsLoggedIn() const;
    // Calls back when the sheet has closed, whatever the player did.
    void LogIn(std::function<void()> onDone);
    void LogOut();
    Profile GetProfile() const;
    void LogAppEvent(const std::string& name, const std::string& detail = {}) const;

protected:
    void Describe(Fields& fields) override;
    void OnEnable() override;

private:
    void Accept();
    void Finish();

    Ref<SceneObject> sheet;
    Ref<TextField> nameField, addressField;
    Ref<Button> continueButton, cancelButton;
    std::function<void()> whenDone;
};

}  // namespace engine
