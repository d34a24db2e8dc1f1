#include "lobby/partner/OrmundPDFButton.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"

namespace casino {

REGISTER_COMPONENT(OrmundPDFButton);

void OrmundPDFButton::Describe(engine::Fields& fields) { fields("pdfName", pdfName)("pdfPath", pdfPath); }

void OrmundPDFButton::OnEnable() {
    Listen(Need<engine::Button>().OnClick, [this] { engine::log::Info("URL = {}{}", pdfPath, pdfName); });
}

}  // namespace casino
