// The sign over DRAW. It asks a newcomer to hold cards while a hand waits with none held, until cards have
// been held in a few rounds on this device. Once the trainer has refused a draw, it says why while the same
// cards are held, and no longer asks for any in that hand: the best may be to hold none.
#pragma once

#include "engine/ui/Label.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/round/Records.h"

namespace casino::poker {

class HoldSign : public BusListener {
public:
    static inline engine::Ref<HoldSign> instance;

    void ShowVerdict(std::string verdict);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;
    void OnLateFrame() override;

private:
    void OnDrawBegins();
    bool IsDue();

    engine::Ref<engine::SceneObject> sign;
    engine::Ref<engine::Label> words;
    bool asksForHolds = true;  // false where the table does so in its own way
    std::string request;       // its words while there is no verdict
    std::optional<std::array<bool, cardsInHand>> refusedHolds;
};

}  // namespace casino::poker
