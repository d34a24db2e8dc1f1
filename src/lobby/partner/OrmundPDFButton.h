// Names a document of the partner's in the log when the button beside it is pressed.
#pragma once

#include <string>

#include "engine/core/Component.h"

namespace casino {

class OrmundPDFButton : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    std::string pdfName, pdfPath;
};

}  // namespace casino
