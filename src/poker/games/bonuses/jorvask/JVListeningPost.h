// Listens for each Jorvask among a few hands, marks it and plays its clip. A hand that carries the Jorvask
// bet has card backs of its own.
#pragma once

#include "poker/cards/CategoryEvaluator.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/round/GameState.h"
#include "poker/framework/round/Records.h"

namespace casino::poker {

class JVListeningPost : public BusListener {
public:
    static inline engine::Ref<JVListeningPost> instance;

    std::string JVclip = "jorvask", JVAllheldClip = "jorvask-held";

    // Silences the clips until the next deal.
    void SilenceJVMan() { JVManSilent = true; }
    bool IsJVManSilent() const { return JVManSilent; }
    // In this round; infinite if there has been none.
    double SecondsSinceJV() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;

    virtual void GameStateCheck(const GameState& state);
    virtual void AnnounceJV(int hand);
    virtual void OnBetSet(const BetInfo& bet);
    void hideCardBadges();

private:
    void checkForJV(const JVInfo& info);

    std::string jvBack = "jorvask/back-sum", oldBack = "jorvask/back";
    bool JVManSilent = false;
    std::optional<double> jvSoundTime;
};

}  // namespace casino::poker
