#include "poker/framework/lines/PaylineRenderer.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "poker/cards/HandResults.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/guides/ResultName.h"
#include "poker/framework/lines/PaylineEvaluator.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(PaylineRenderer);

namespace {

engine::SceneObject& CardOnLine(const PaylineConfig& line, int column) {
    return DealingSystem::instance->GetHand(line.evalIndices[column])
        .GetInterface()
        .GetCardSprite(column)
        .Object();
}

}  // namespace

void PaylineConfig::Show() const { paylineParent->SetActive(true); }
void PaylineConfig::Hide() const { paylineParent->SetActive(false); }

void ReadField(PaylineConfig& line, std::string_view text, const engine::SceneObject& from) {
    const auto parts = engine::SplitList(text, ':');
    const auto hands = engine::SplitList(parts.at(0), ',');
    if (parts.size() != 2 || hands.size() != cardsInHand)
        throw engine::FieldError(fmt::format("'{}' is not a line like \"1,0,2,0,1:#ff5060\"", text));
    for (int column = 0; column < cardsInHand; ++column)
        engine::ReadField(line.evalIndices[column], hands[column], from);
    engine::ReadField(line.lineColor, parts[1], from);
}

void PaylineRenderer::Describe(engine::Fields& fields) {
    fields("paylines", paylines)("yOffsets", yOffsets)("boxPrefab", boxPrefab)("evalText", evalText);
}

void PaylineRenderer::OnStart() {
    for (int number = 0; number < std::ssize(paylines); ++number) RenderPayline(paylines[number], number);
    evalText->SetText("");
}

void PaylineRenderer::RenderPayline(PaylineConfig& line, int number) {
    line.paylineParent = Object().AddChild(fmt::format("Payline {}", number));
    line.Hide();
    for (int column = 0; column < cardsInHand; ++column) {
        const engine::SceneObject& card = CardOnLine(line, column);
        engine::SceneObject& box = boxPrefab->Copy(line.paylineParent.Get());
        box.Need<engine::Picture>().style.tint = line.lineColor;
        box.SetSize(card.Size() + boxPrefab->Size());
        box.SetWorldPosition(card.WorldPosition());
        if (const int hand = line.evalIndices[column]; hand < std::ssize(yOffsets))
            box.at.y -= yOffsets[hand];
        box.SetActive(true);
    }
}

void PaylineRenderer::HideAllPaylines() const {
    for (const PaylineConfig& line : paylines) line.Hide();
}

engine::Routine PaylineRenderer::CyclePaylines(std::vector<PaylineWinInfo> wins) {
    for (const PaylineWinInfo& win : wins) {
        const PaylineConfig& line = paylines.at(win.paylineIndex);
        line.Show();
        evalText->SetColor(line.lineColor);
        ShowResultName(*evalText, fmt::format("{} - {}", GetHandName(win.eval), CreditsText(win.wins)));
        co_await PulseCardsInPayline(win.paylineIndex);
        co_await engine::Seconds(1);
        line.Hide();
    }
    evalText->SetText("");
    PaylineEvaluator::instance->OnPaylineWinCycleComplete();
}

engine::Routine PaylineRenderer::PulseCardsInPayline(int paylineIndex) {
    constexpr float swell = 0.1f, seconds = 0.16f;
    const PaylineConfig& line = paylines[paylineIndex];
    for (int column = 0; column < cardsInHand; ++column) {
        engine::Punch(*line.paylineParent->Children()[column], swell, seconds);
        co_await engine::Punch(CardOnLine(line, column), swell, seconds);
    }
}

}  // namespace casino::poker
