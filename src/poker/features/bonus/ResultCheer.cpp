#include "poker/features/bonus/ResultCheer.h"

#include <algorithm>
#include <utility>

#include "engine/animation/Animator.h"
#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(ResultCheer);

void ResultCheer::Describe(engine::Fields& fields) { fields("results", results)("dealClip", dealClip); }

void ResultCheer::OnEnable() {
    ListenTo<PublicMessage::FinalEvaluationReceived>(&ResultCheer::Cheer);
    ListenTo<PublicMessage::HideAllWinIndicators>(&ResultCheer::Rest);
    ListenTo<PublicMessage::DealEvaluationsBegin>(&ResultCheer::GreetDeal);
}

void ResultCheer::Cheer(HandResultType result) {
    const bool isAwaited =
        results.empty() ? result != HandResultType::Nothing : std::ranges::count(results, result) > 0;
    if (isAwaited && !std::exchange(isCheering, true)) Need<engine::Animator>().Play("Win");
}

void ResultCheer::Rest() {
    if (std::exchange(isCheering, false)) Need<engine::Animator>().Play("Rest");
}

void ResultCheer::GreetDeal() {
    if (!dealClip.empty()) Need<engine::Animator>().Play(dealClip);
}

}  // namespace casino::poker
