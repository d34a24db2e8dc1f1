#include "keno/core/CyclingPrompt.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"

namespace casino::keno {

REGISTER_COMPONENT(CyclingPrompt);

void CyclingPrompt::Describe(engine::Fields& fields) { fields("flashRate", flashRate)("gap", gap); }

void CyclingPrompt::Cycle(std::vector<std::string> messages) {
    Hold("");
    if (flashRate > 0 && !messages.empty()) cycling = Start(ShowByTurns(std::move(messages)));
}

void CyclingPrompt::Hold(std::string_view message) {
    cycling.Stop();
    Need<engine::Label>().SetText(message);
}

engine::Routine CyclingPrompt::ShowByTurns(std::vector<std::string> messages) {
    engine::Label& text = Need<engine::Label>();
    for (size_t index = 0;; index = (index + 1) % messages.size()) {
        text.SetText(messages[index]);
        co_await engine::Seconds(flashRate);
        if (gap <= 0) continue;
        text.SetText("");
        co_await engine::Seconds(gap);
    }
}

}  // namespace casino::keno
