#include "poker/features/bonus/FeatureWin.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/CreditsText.h"

namespace casino::poker {

REGISTER_COMPONENT(FeatureWin);

void FeatureWin::Describe(engine::Fields& fields) {
    fields("sign", sign)("words", words)("caption", caption);
}

void FeatureWin::OnEnable() {
    Listen(On<Message::HideWinnings>(), [this](auto) { sign->SetActive(false); });
}

void FeatureWin::Show(int credits) {
    words->SetText(fmt::format("{} {}", caption, CreditsText(credits)));
    sign->SetActive(true);
    engine::Punch(*sign, 0.12f, 0.3f);
}

}  // namespace casino::poker
