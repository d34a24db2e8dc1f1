// Writes a text into the label beside it, with a figure of the active pay table in place of its #.
#pragma once

#include <string>

#include "engine/core/Component.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class PaytableFigure : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    virtual std::string FigureOf(const Paytable& paytable) const = 0;

private:
    std::string text;
};

}  // namespace casino::poker
