// The view of every hand beside hand 0. Among 34 of them no name may be long, and a win above the three of a
// kind that they all have gets a plate that stands out.
#include "engine/core/Fields.h"
#include "engine/ui/Picture.h"
#include "poker/framework/dealing/Hand.h"
#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

namespace casino::poker {

template <class View>
class InTheShoal : public View {
public:
    std::string_view SetHandIndicatorLabel(HandResultType result) const override {
        if (result == HandResultType::FourOfAKind_AceKicker) return "4 Aces + Kicker";
        if (result == HandResultType::FourOfAKind_234Kicker) return "4 2s-4s + Kicker";
        return View::SetHandIndicatorLabel(result);
    }

    void ShowHandIndicator() override {
        const Hand& hand = this->GetHand();
        const bool isHigh = hand.PayFor(hand.GetResult()) > hand.PayFor(HandResultType::ThreeOfAKind);
        this->handIndicatorObject->template Need<engine::Picture>().SetName(isHigh ? highPlate : plate);
        View::ShowHandIndicator();
    }

protected:
    void Describe(engine::Fields& fields) override {
        View::Describe(fields);
        fields("plate", plate)("highPlate", highPlate);
    }

private:
    std::string plate, highPlate;
};

class RVS_HandInterface : public InTheShoal<StandardSplitHandInterfaceBehaviour> {};
class RVS_ExtraHandInterface : public InTheShoal<HandInterfaceBehaviour> {};

REGISTER_COMPONENT(RVS_HandInterface);
REGISTER_COMPONENT(RVS_ExtraHandInterface);

}  // namespace casino::poker
