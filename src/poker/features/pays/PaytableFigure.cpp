#include "poker/features/pays/PaytableFigure.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

void PaytableFigure::Describe(engine::Fields& fields) { fields("text", text); }

void PaytableFigure::OnEnable() {
    if (const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable())
        Need<engine::Label>().SetText(std::string(text).replace(text.find('#'), 1, FigureOf(*paytable)));
}

}  // namespace casino::poker
