// "My score" on a phone: the player's figures beside the picture of the running game.
#pragma once

#include "foundation/dialogs/DialogPanel.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace casino {

using MobilePanel = DialogPanel;

class MobileAccountPanel : public MobilePanel {
public:
    static inline engine::Ref<MobileAccountPanel> instance;

    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }

private:
    engine::Ref<engine::Picture> glass;
    engine::Ref<engine::Label> gameBadge;
};

}  // namespace casino
