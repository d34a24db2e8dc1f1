#include "poker/framework/help/HelpScreenDeucesTextChanger.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/guides/GameTypeSpecific.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(HelpScreenDeucesTextChanger);

void HelpScreenDeucesTextChanger::Describe(engine::Fields& fields) { fields("deucesString", deucesString); }

void HelpScreenDeucesTextChanger::OnEnable() {
    auto& label = Need<engine::Label>();
    if (!standardString) standardString = label.Text();
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    label.SetText(paytable && AreDeucesWild(*paytable) ? deucesString : *standardString);
}

}  // namespace casino::poker
