#include "keno/cards/psl/PSLKenoGame.h"

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "foundation/Instance.h"
#include "foundation/WeightedValuePicker.h"
#include "keno/cards/psl/PSLKenoDrawAnimation.h"
#include "keno/cards/psl/PSLKenoPickScreen.h"
#include "keno/cards/psl/PSLKenoReel.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoDrawAnimation.h"
#include "services/GaffChecker.h"

namespace casino::keno {

REGISTER_COMPONENT(PSLKenoGame);

void PSLKenoGame::Describe(engine::Fields& fields) {
    KorvelleKenoGame::Describe(fields);
    fields("multipliers", multipliers)("weights", weights);
}

void PSLKenoGame::OnEnable() {
    KorvelleKenoGame::OnEnable();
    Listen(KenoDrawAnimation::OnChosenDrawn, &PSLKenoGame::OnChosenDrawn);
}

void PSLKenoGame::ClearLastGame() {
    multiplier = nextMultiplier = 1;
    KorvelleKenoGame::ClearLastGame();
}

int PSLKenoGame::DrawByWeights() const {
    std::vector<PSLMultiplierWeight> table;
    for (size_t index = 0; index < weights.size(); ++index)
        table.push_back({multipliers.at(index), weights[index]});
    return table.empty() ? 1 : WeightedValuePicker(std::move(table)).GetValue().Val;
}

double PSLKenoGame::AverageMultiplier() const { return AverageByWeight(multipliers, weights); }

void PSLKenoGame::SetBonusEligibility() {
    const auto* screen = Instance<PSLKenoPickScreen>();
    const int forced = screen && GaffChecker::CanGaff() ? screen->GetPSLMultiplier() : 1;
    nextMultiplier = forced > 1 ? forced : DrawByWeights();
    bonusStartValue = engine::TheRandom().Range(1, 11);
}

void PSLKenoGame::OnChosenDrawn(int) {
    if (nextMultiplier > 1 && Instance<PSLKenoDrawAnimation>()->GetDrawCount() == bonusStartValue)
        Start(DrawPSLMultiplier());
}

engine::Routine PSLKenoGame::DrawPSLMultiplier() {
    PSLKenoDrawAnimation& draw = *Instance<PSLKenoDrawAnimation>();
    draw.PauseDraw(true);
    co_await PSLKenoReel::instance->Spin(nextMultiplier);
    multiplier = std::exchange(nextMultiplier, 1);
    KorvelleKenoCardManager::instance->MarkChanged();
    co_await PSLKenoReel::instance->GoHome();
    draw.PauseDraw(false);
}

}  // namespace casino::keno
