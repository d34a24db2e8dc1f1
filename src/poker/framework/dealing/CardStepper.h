// The one loop that deals and draws, at every speed: slot by slot, and each hand's evaluation after its
// cards. Instant is the same loop without waiting, until something locks it. A game adapts it through the
// hooks below and never writes a loop of its own:
//
//     void BeforeCard(const DealCardRequest& card) override {
//         if (IsDealing() && card.Card == bonusSlot) LockWhile(*this, ShowBonusCard());
//     }
#pragma once

#include <optional>
#include <vector>

#include "foundation/Locks.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/round/Records.h"

namespace casino::poker {

class CardStepper : public BusListener {
public:
    // No step is taken while there is a lock; a lock ends with its component.
    void Lock(engine::Component& holder) { locks.Take(holder); }
    void Unlock(engine::Component& holder) { locks.Release(holder); }
    void LockWhile(engine::Component& holder, engine::Routine routine) {
        locks.TakeWhile(holder, std::move(routine));
    }
    std::string Holders() const { return locks.Holders(); }

    bool IsDealing() const { return phase == Phase::Deal; }
    bool IsDrawing() const { return phase == Phase::Draw; }
    // The rest of this deal or draw comes without waiting.
    bool IsInstant() const { return isInstant; }

    // One frame of the deal, or of the draw.
    virtual void UpdateDeal() { Update(); }
    virtual void UpdateDraw() { Update(); }
    // The rest comes without waiting, as when the player has pressed the button again.
    virtual void FinishDealingInstantly() { isInstant |= IsDealing(); }
    virtual void FinishDrawingInstantly() { isInstant |= IsDrawing(); }
    // The rest of this draw takes at most this long per card; 0 is instant.
    void JamDraw(float timePerCard);
    bool IsDrawJammed() const { return jammedTime.has_value(); }
    // Draws to the extra hands outside the round's draw, while a change of state is locked.
    engine::Routine DrawToExtraHands();
    // The next card comes in the next frame.
    void SkipNextDrawnCard() { AccumulatedTime = TimePerCard; }

    // The step that is being taken or waited for; a NextCard of 5 is the hand's evaluation.
    int NextHand = 0, NextCard = 0;

protected:
    struct Step {
        static constexpr int evaluation = cardsInHand;
        int hand = 0;
        int card = 0;  // a slot, or `evaluation`
    };

    // Extra hands that are drawn to in one go.
    struct Batch {
        std::vector<int> hands;
        bool keepsPace = false;  // the speed level's, even after an instant or jammed draw
    };

    // The hooks.

    // False while the game is paused. A game may decide to go on then, or to wait for a clip.
    virtual bool MayStep() const;
    virtual float GetTimePerCard() const;
    // Hand after hand, each from left to right.
    virtual std::vector<Step> OrderSteps(const std::vector<int>& hands) const;
    // Both are called once for every slot, even a held one, and may take a lock.
    virtual void BeforeCard(const DealCardRequest&) {}
    virtual void AfterCard(const DealCardRequest&) {}
    // Asked every frame until it says yes. Listeners to the result may take a lock.
    virtual bool MayEvaluate(int /*hand*/) const { return true; }
    // After each of these calls the next batch of extra hands is chosen, until there is none. A game may use
    // them to take a lock, and to put more hands in play.
    virtual void OnMainHandsDrawn() {}
    virtual void OnBatchDrawn() {}

    // What the dealing system does with the steps.
    virtual bool ShouldDraw(int iHand, int iCard) const = 0;
    virtual void OnDrawCard(const DealCardRequest& R) = 0;
    virtual Batch TakeNextBatch() = 0;
    virtual void EndDeal() = 0;
    virtual void EndDraw() = 0;

    void StartDeal(int handCount) { Begin(Phase::Deal, handCount); }
    void StartDraw(int handCount) { Begin(Phase::Draw, handCount); }
    // No further step is taken.
    void StopStepping();
    // Whether this answer of the evaluation manager is the one that the deal waits for.
    bool AwaitsAnswer() const { return awaitsAnswer; }
    // Ends the deal inside its last answer, unless something locks it.
    void OnAnswer();

    float AccumulatedTime = 0, TimePerCard = 0;  // seconds

private:
    enum class Phase { None, Deal, Draw };
    enum class Drawn { MainHands, ExtraHands };
    // What is done about the next step, in this order. A lock can come between any two.
    enum class Stage { Announce, Wait, Take };

    void Begin(Phase newPhase, int handCount);
    void Plan(const std::vector<int>& hands);
    void Update();
    bool GoOn(float& time);
    void Announce(const Step& step) const;
    bool WaitFor(const Step& step, float& time);
    void Take(const Step& step);
    void OnStepsTaken();
    void BeginNextBatch();
    DealCardRequest RequestFor(const Step& step) const;

    Locks locks;
    Phase phase = Phase::None;
    Drawn drawn = Drawn::MainHands;
    Stage stage = Stage::Announce;
    std::vector<Step> steps;
    size_t next = 0;
    int run = 0;  // grows with each beginning and end, so that the loop notices one that its own calls cause
    double lastUpdate = 0;
    float frameTime = 0;  // seconds since the last update
    std::optional<float> jammedTime;
    bool isInstant = false, awaitsAnswer = false, choosesBatch = false, keepsPace = false;
    bool isRoundsDraw = true;
};

}  // namespace casino::poker
