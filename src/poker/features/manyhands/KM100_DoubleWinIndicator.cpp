#include "poker/features/manyhands/KM100_DoubleWinIndicator.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100_DoubleWinIndicator);

void KM100_DoubleWinIndicator::Describe(engine::Fields& fields) {
    KM100_SingleWinIndicator::Describe(fields);
    fields("count", NumInstancesLabel)("frame", frame);
}

void KM100_DoubleWinIndicator::Show(HandResultType result, int winnings) {
    if (result == HandResultType::Nothing) return Object().SetActive(true);
    ResultShown = result;
    KM100_SingleWinIndicator::Show(result, winnings);
}

void KM100_DoubleWinIndicator::SetColor(engine::Color color) { frame->style.tint = color; }

void KM100_DoubleWinIndicator::AddInstance() { NumInstancesLabel->SetText(std::to_string(++NumInstances)); }

}  // namespace casino::poker
