// Base of all that shows the club's data: it is given the data when it appears and whenever the data changes.
// Its info buttons each open a bubble with their text.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/dialogs/DialogPanel.h"
#include "services/club/PlayersClubManager.h"

namespace casino {

class DataHandler : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    virtual void SetData(const ClubData& data) = 0;

    // "5,000 points"
    static std::string Points(int64_t points);

    std::vector<std::string> infoTexts;  // of the info buttons

private:
    void SetInfo(const std::string& text, const engine::SceneObject& button);

    std::vector<engine::Ref<engine::Button>> infoButtons;
    engine::Ref<DialogPanel> infoPopUp;
};

}  // namespace casino
