// Invites the player to the full bet, while a deal is awaited at a lower one.
#pragma once

#include <string>

#include "poker/framework/kit/BusListener.h"

namespace engine {
class Label;
}

namespace casino::poker {

class BetReminder : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    virtual bool IsDue() const;
    void Refresh();

private:
    engine::Ref<engine::SceneObject> invitation;
    engine::Ref<engine::Label> label;
    std::string text = "PLAY # CREDITS";  // # stands for the full bet
};

}  // namespace casino::poker
