// A sign that names what a feature has won beside the hands, "WHEEL WIN 188". It shows until the winnings are
// cleared from the table.
#pragma once

#include <string>

#include "engine/ui/Label.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class FeatureWin : public BusListener {
public:
    static inline engine::Ref<FeatureWin> instance;

    void Show(int credits);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    engine::Ref<engine::SceneObject> sign;
    engine::Ref<engine::Label> words;
    std::string caption;
};

}  // namespace casino::poker
