#include "poker/framework/pays/PaytableNumHandBasedPercentageSetter.h"

#include "engine/core/Fields.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

REGISTER_COMPONENT(PaytableNumHandBasedPercentageSetter);

void PaytableNumHandBasedPercentageSetter::Describe(engine::Fields& fields) {
    fields("hands", handCounts)("percentages", percentages);
}

void PaytableNumHandBasedPercentageSetter::OnStart() {
    const auto count = std::ranges::find(handCounts, std::ssize(DealingSystem::instance->Hands));
    if (count != handCounts.end()) Need<Paytable>().percentage = percentages.at(count - handCounts.begin());
}

}  // namespace casino::poker
