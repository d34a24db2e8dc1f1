#include "poker/framework/dealing/CardStepper.h"

#include <numeric>

#include "engine/core/World.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

bool CardStepper::MayStep() const { return !GameStateManagerBehaviour::IsPaused(); }
float CardStepper::GetTimePerCard() const { return GameStateManagerBehaviour::GetTimePerCard(keepsPace); }

void CardStepper::JamDraw(float timePerCard) {
    if (!IsDrawing()) return;
    jammedTime = timePerCard;
    if (timePerCard == 0) FinishDrawingInstantly();
}

engine::Routine CardStepper::DrawToExtraHands() {
    Begin(Phase::Draw, 0);
    isRoundsDraw = false;
    drawn = Drawn::ExtraHands;
    choosesBatch = true;
    for (const int thisRun = run; run == thisRun; Update()) co_await engine::NextFrame();
}

std::vector<CardStepper::Step> CardStepper::OrderSteps(const std::vector<int>& hands) const {
    std::vector<Step> ordered;
    ordered.reserve(hands.size() * (Step::evaluation + 1));
    for (const int hand : hands)
        for (int card = 0; card <= Step::evaluation; ++card) ordered.push_back({hand, card});
    return ordered;
}

void CardStepper::Begin(Phase newPhase, int handCount) {
    StopStepping();
    phase = newPhase;
    drawn = Drawn::MainHands;
    NextHand = NextCard = 0;
    AccumulatedTime = 0;
    TimePerCard = GetTimePerCard();
    lastUpdate = engine::TheWorld().Now();
    std::vector<int> hands(static_cast<size_t>(handCount));
    std::iota(hands.begin(), hands.end(), 0);
    Plan(hands);
}

void CardStepper::Plan(const std::vector<int>& hands) {
    steps = OrderSteps(hands);
    next = 0;
    stage = Stage::Announce;
}

void CardStepper::StopStepping() {
    ++run;
    phase = Phase::None;
    isInstant = awaitsAnswer = choosesBatch = keepsPace = false;
    isRoundsDraw = true;
    jammedTime.reset();
}

void CardStepper::Update() {
    const double now = engine::TheWorld().Now();
    frameTime = static_cast<float>(now - std::exchange(lastUpdate, now));
    const auto mayGoOn = [this, thisRun = run] {
        return run == thisRun && phase != Phase::None && MayStep() && !locks.IsLocked();
    };
    if (!mayGoOn()) return;
    AccumulatedTime += frameTime;
    // Cards that take less time than a frame can share one.
    float time = AccumulatedTime;
    while (GoOn(time) && mayGoOn()) {
    }
}

// False when there is something to wait for.
bool CardStepper::GoOn(float& time) {
    if (next == steps.size()) {
        OnStepsTaken();
        return true;
    }
    const Step step = steps[next];
    NextHand = step.hand;
    NextCard = step.card;
    const bool isCard = step.card != Step::evaluation;
    switch (stage) {
        case Stage::Announce:
            stage = Stage::Wait;
            if (IsDrawing()) Announce(step);
            break;
        case Stage::Wait:
            if (!WaitFor(step, time)) return false;
            stage = Stage::Take;
            if (isCard) BeforeCard(RequestFor(step));
            break;
        case Stage::Take:
            if (!isCard && !MayEvaluate(step.hand)) return false;
            stage = Stage::Announce;
            ++next;
            Take(step);
            break;
    }
    return true;
}

void CardStepper::Announce(const Step& step) const {
    const bool beginsHand = next > 0 ? steps[next - 1].card == Step::evaluation : drawn == Drawn::ExtraHands;
    if (beginsHand) Send<PublicMessage::HandWillBeEvaluated>(step.hand);
    if (step.card != Step::evaluation) Send<Message::AnnounceNextDrawnCard>(RequestFor(step));
}

bool CardStepper::WaitFor(const Step& step, float& time) {
    if (isInstant) return true;
    TimePerCard = GetTimePerCard();
    if (jammedTime) TimePerCard = std::min(TimePerCard, *jammedTime);
    const bool takesNoTime =
        IsDrawing() && (step.card == Step::evaluation || !ShouldDraw(step.hand, step.card));
    if (takesNoTime || TimePerCard == 0) return true;
    if (time <= TimePerCard) return false;
    // What earlier frames have waited is spent on this card, even if the pace has changed since.
    time = std::min(time - TimePerCard, frameTime);
    AccumulatedTime = 0;
    return true;
}

void CardStepper::Take(const Step& step) {
    const int thisRun = run;
    if (step.card == Step::evaluation) {
        awaitsAnswer = IsDealing();
        Send<Message::EvaluateDealtHands>(step.hand);
        awaitsAnswer = false;
    } else {
        const DealCardRequest request = RequestFor(step);
        if (IsDealing())
            Send<Message::PreDealCard>(request);
        else
            OnDrawCard(request);
        AfterCard(request);
    }
    if (run == thisRun && TimePerCard == 0) isInstant = true;
}

void CardStepper::OnAnswer() {
    if (std::exchange(awaitsAnswer, false) && next == steps.size() && !locks.IsLocked()) OnStepsTaken();
}

void CardStepper::OnStepsTaken() {
    if (IsDealing()) {
        StopStepping();
        EndDeal();
    } else if (drawn == Drawn::MainHands) {
        drawn = Drawn::ExtraHands;
        choosesBatch = true;
        OnMainHandsDrawn();
    } else if (std::exchange(choosesBatch, false)) {
        BeginNextBatch();
    } else {
        choosesBatch = true;
        OnBatchDrawn();
    }
}

void CardStepper::BeginNextBatch() {
    const Batch batch = TakeNextBatch();
    if (batch.hands.empty()) {
        const bool endsTheDraw = isRoundsDraw;
        StopStepping();
        if (endsTheDraw) EndDraw();
        return;
    }
    keepsPace = batch.keepsPace;
    if (keepsPace) {
        isInstant = false;
        jammedTime.reset();
    }
    Plan(batch.hands);
}

// A dealt card keeps its sound at any speed: the hand decides which sounds to leave out.
DealCardRequest CardStepper::RequestFor(const Step& step) const {
    return {step.hand, step.card, isInstant && IsDrawing()};
}

}  // namespace casino::poker
