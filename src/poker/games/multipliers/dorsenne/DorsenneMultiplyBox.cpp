#include "poker/games/multipliers/dorsenne/DorsenneMultiplyBox.h"

#include <string>

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"

namespace casino::poker {

REGISTER_COMPONENT(DorsenneMultiplyBox);

void DorsenneMultiplyBox::Describe(engine::Fields& fields) {
    fields("number", number)("plus", plus)("lit", lit);
}

void DorsenneMultiplyBox::Show(int multiplier) {
    adding.Stop();
    Write(multiplier);
}

void DorsenneMultiplyBox::AddMultiplier(int addition, int sum) { adding = Start(Add(addition, sum)); }

engine::Routine DorsenneMultiplyBox::Add(int addition, int sum) {
    plus->SetText("+" + std::to_string(addition));
    plus->Object().SetActive(true);
    co_await engine::Seconds(0.8);
    Write(sum);
    engine::Punch(*lit->Parent(), 0.25f, 0.3f);
}

void DorsenneMultiplyBox::Write(int multiplier) const {
    plus->Object().SetActive(false);
    lit->SetActive(multiplier > 1);
    number->SetText(multiplier > 0 ? std::to_string(multiplier) + "X" : "");
}

}  // namespace casino::poker
