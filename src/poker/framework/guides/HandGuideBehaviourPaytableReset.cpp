#include "poker/framework/guides/HandGuideBehaviourPaytableReset.h"

#include "engine/core/Fields.h"
#include "poker/framework/guides/HandGuideBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(HandGuideBehaviourPaytableReset);

void HandGuideBehaviourPaytableReset::Describe(engine::Fields& fields) {
    fields("families", families)("result", eval)("text", evalName);
}

void HandGuideBehaviourPaytableReset::OnEnable() {
    ListenTo<Message::OnPaytableSet>(&HandGuideBehaviourPaytableReset::OnPaytableSet);
}

void HandGuideBehaviourPaytableReset::OnPaytableSet(const Paytable& paytable) {
    if (std::ranges::find(families, paytable.family) == families.end()) return;
    Need<HandGuideBehaviour>().Initialise(eval, evalName);
    Send<Message::UpdateBetPreviews>();
}

}  // namespace casino::poker
