#include "poker/framework/help/HelpScreenDeucesTextChanger.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(HelpScreenDeucesTextChanger);

void HelpScreenDeucesTextChanger::Describe(engine::Fields& fields) {
    fields("deucesString", deucesString)("jokerString", jokerString);
    fields("doubleDoubleString", doubleDoubleString);
}

void HelpScreenDeucesTextChanger::OnEnable() {
    auto& label = Need<engine::Label>();
    if (!standardString) standardString = label.Text();
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    const GameType type = paytable ? paytable->GetGameType() : GameType::None;
    const std::string ownString = AreDeucesWild(type)                   ? deucesString
                                  : type == GameType::JokerPoker        ? jokerString
                                  : type == GameType::DoubleDoubleBonus ? doubleDoubleString
                                                                        : "";
    label.SetText(ownString.empty() ? *standardString : ownString);
}

}  // namespace casino::poker
