#include "poker/games/changedcard/jandrove/JandroveBonusFeature.h"

#include "engine/EnumName.h"
#include "engine/core/Fields.h"
#include "poker/features/cards/ExchangeCard.h"
#include "poker/features/pays/PlaceInPays.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/framework/guides/FlashingRow.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/games/changedcard/jandrove/JandroveAudio.h"

namespace casino::poker {

REGISTER_COMPONENT(JandroveBonusFeature);

namespace {

Hand& MainHand() { return DealingSystem::instance->GetHand(0); }

}  // namespace

void JandroveBonusFeature::Describe(engine::Fields& fields) {
    fields("flipBoxWaiting", flipBoxWaiting)("flipBoxActive", flipBoxActive)("crane", crane)("lotus", lotus);
    fields("originalCard", originalCard)("flipCard", flipCard)("caption", caption);
    fields("flipButton", flipButton)("unflipButton", unflipButton)("payRows", payRows);
    fields("cardMark", cardMark)("cardFold", cardFold)("flap", flap)("underFlap", underFlap);
}

void JandroveBonusFeature::OnEnable() {
    Listen(flipButton->OnClick, &JandroveBonusFeature::Flip);
    Listen(unflipButton->OnClick, &JandroveBonusFeature::Unflip);
    // The box keeps the last flip on view for as long as the table keeps its win.
    Listen(On<Message::HideWinnings>(), [this](auto) { ShowBox(false); });
    Listen(On<Message::DrawBegins>(), [this](auto) { cardMark->SetActive(false); });
    Listen(GameStateController::instance->OnChange, [this](GameStateType next) {
        if (next == GameStateType::Drawing && isFlipping)
            GameStateController::instance->LockWhile(*this, WaitForFlip());
    });
}

void JandroveBonusFeature::OnLateFrame() {
    const bool maySwitch = GameStateManagerBehaviour::GetState() == GameStateType::WaitingForDraw;
    flipButton->Object().SetActive(maySwitch);
    unflipButton->Object().SetActive(maySwitch);
    flipButton->SetInteractable(!isFlipping && !isFlipped);
    unflipButton->SetInteractable(!isFlipping && isFlipped);
    lotus->SetActive(!maySwitch);
}

void JandroveBonusFeature::ShowBox(bool hasFlip) {
    flipBoxWaiting->SetActive(!hasFlip);
    flipBoxActive->SetActive(hasFlip);
    cardMark->SetActive(hasFlip);
}

std::optional<JandroveBonusHand> JandroveBonusFeature::AnalyseHands() {
    if (!BettingSystem::instance->EveryHandHasBonus()) return std::nullopt;
    const Hand& hand = MainHand();
    const Paytable& paytable = *GameStateManagerBehaviour::GetActivePaytable();
    const auto resultOf = [&](const JandroveBonusHand::Cards& cards) {
        return EvalManagerBehaviour::instance->FindResult(cards, hand.GetWildcards());
    };
    const auto payOf = [&](HandResultType result) { return paytable.CalculateWinnings(result, 5); };
    const JandroveJudge judge{resultOf, payOf};
    const JandroveBonusHand::Cards dealt = hand.GetCodes();

    auto* overrides = paytable.Object().Get<JandroveOverrides>();
    std::optional<JandroveBonusHand> flip = overrides ? overrides->PerformOverride(dealt) : std::nullopt;
    if (!flip) {
        if (const auto best = BestFlips(dealt, judge); !best.empty()) flip = best.back();
    } else if (flip->flipFound) {
        flip->eval = judge.resultOf(*flip->AppliedTo(dealt));
    }
    return flip && flip->flipFound && flip->eval != hand.GetResult() ? flip : std::nullopt;
}

void JandroveBonusFeature::ActivateFlipFeature(const JandroveBonusHand& flip) {
    const JandroveBonusHand::Cards dealt = MainHand().GetCodes();
    flipCardIndex = flip.flipCard;
    cardOriginal = dealt[flipCardIndex];
    cardFlip = flip.AppliedTo(dealt).value()[flipCardIndex];
    originalCard->SetName(DealingSystem::instance->GetFrontSprite(Card(cardOriginal), 0));
    flipCard->SetName(DealingSystem::instance->GetFrontSprite(Card(cardFlip), 0));
    cardMark->SetParent(&MainHand().GetInterface().GetCardSprite(flipCardIndex).Object());
    ShowBox(true);
    isFlipped = false;
    Flip();
}

void JandroveBonusFeature::Switch(bool toFlipped) {
    if (isFlipping || isFlipped == toFlipped) return;
    isFlipped = toFlipped;
    caption->SetText(isFlipped ? "FLIPPED TO" : "CAN FLIP TO");
    originalCard->Object().alpha = isFlipped ? 0.55f : 1;
    flipCard->Object().alpha = isFlipped ? 1 : 0.55f;

    const HandResultType oldResult = MainHand().GetResult();
    ExchangeCard(flipCardIndex, Card(isFlipped ? cardFlip : cardOriginal));
    if (isFlipped)
        JandroveAudio::PlayFlipFromTargetEval(MainHand().GetResult());
    else
        JandroveAudio::PlayUnflip();
    Start(ShowSwitch((isFlipped ? originalCard : flipCard)->Name(), oldResult));
}

engine::Routine JandroveBonusFeature::WaitForFlip() {
    while (isFlipping) co_await engine::NextFrame();
}

engine::Routine JandroveBonusFeature::ShowSwitch(std::string oldFace, HandResultType oldResult) {
    isFlipping = true;
    cardFold->SetActive(false);
    engine::Punch(*crane, 0.18f, 0.7f);
    co_await FoldCard(oldFace);
    cardFold->SetActive(isFlipped);
    ShowExchangedResult();
    co_await ScrollHandGuideHighlights(oldResult, MainHand().GetResult());
    isFlipping = false;
}

// The new card lies there already. The upper half of the old face folds down over its lower half, and has the
// new face on its back.
engine::Routine JandroveBonusFeature::FoldCard(std::string oldFace) {
    constexpr float pause = 0.25f, halfFold = 0.22f;
    constexpr engine::Color shaded{150, 140, 150};
    underFlap->SetName(oldFace);
    flap->SetName(oldFace);
    flap->style.fillFrom = engine::FillFrom::Top;
    underFlap->Object().SetActive(true);
    co_await engine::Seconds(pause);

    engine::TintTo(*flap, shaded, halfFold);
    co_await engine::ScaleTo(flap->Object(), {1.08f, 0.02f}, halfFold).Ease(engine::Ease::InSine);
    flap->SetName((isFlipped ? flipCard : originalCard)->Name());
    flap->style.fillFrom = engine::FillFrom::Bottom;
    engine::TintTo(*flap, engine::white, halfFold);
    co_await engine::ScaleTo(flap->Object(), 1, halfFold).Ease(engine::Ease::OutSine);
    underFlap->Object().SetActive(false);
}

engine::Routine JandroveBonusFeature::ScrollHandGuideHighlights(HandResultType current,
                                                                HandResultType target) {
    constexpr float secondsOnRow = 0.1f;
    const Paytable& paytable = *GameStateManagerBehaviour::GetActivePaytable();
    const Paytable::Rows rows = paytable.GetValues();
    // A result without a row has its place one below the last.
    const auto placeOf = [&](HandResultType result) {
        return PlaceInPays(paytable, result).value_or(paytable.CountPayCats());
    };
    const auto light = [&](int place, bool isOn) {
        if (place == std::ssize(rows)) return;
        auto& row = payRows->Need(engine::EnumName(rows[place].eval)).Need<FlashingRow>();
        isOn ? row.Flash() : row.StopFlashing();
    };
    for (int place = placeOf(current), end = placeOf(target); place != end;) {
        light(place, false);
        place += place < end ? 1 : -1;
        light(place, true);
        JandroveAudio::PlaySideCatHighlighted(static_cast<int>(rows.size()) - place);
        if (place != end) co_await engine::Seconds(secondsOnRow);
    }
}

}  // namespace casino::poker
