// The view of a hand that can earn the wheel. Such a result has a plate of its own, with "125 + spin" and
// later "125 + 400", and a sign beside it flashes while the spin is awaited.
#pragma once

#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class CindrelHandInterface : public StandardSplitHandInterfaceBehaviour {
public:
    void ShowStandardEvaluation(HandResultType result) override;
    void ShowFinalEvaluation(HandResultType result) override;

    virtual void ShowSpinButton(bool isShown);
    // An empty text leaves only the win.
    virtual void replaceSpinText(const std::string& text);

protected:
    void Describe(engine::Fields& fields) override;
    bool EarnsSpin(HandResultType result) const;

private:
    engine::Ref<engine::SceneObject> spinSign;
    std::string bonusResult;  // the plate's picture
};

}  // namespace casino::poker
