// The prompt above a keno table that tells the player what to do next: bet, pick, pick more, start. It
// blinks, by turns with a banner if there is one.
#pragma once

#include <string>

#include "engine/core/Component.h"
#include "keno/core/KenoGameStateManager.h"

namespace engine {
class Label;
}

namespace casino::keno {

class KenoBetNag : public engine::Component {
public:
    enum class State : uint8_t { PreBet, Bet, Pick, PickMinSpots, PickMaxSpots, Game };

    bool IsFlashing() const { return flashing.IsRunning(); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnStart() override { StartFlash(); }
    void OnEnable() override;

    virtual void UpdateState(State newState);
    virtual void UpdateText();
    virtual void StartFlash();
    virtual void StopFlash();
    virtual engine::Routine AltFlash(float rate);
    virtual void Flash();
    virtual void OnPick(int numPicks);
    virtual void OnBetChanged(int bet);
    virtual void OnBetMaxPressed();
    virtual void OnQuickpickBegan();
    virtual void OnQuickpickEnded();
    virtual void OnGameStateBegins(KenoGameStateManager::GameState state);
    // Either the text or the banner.
    virtual void ShowText(bool shown);

    engine::Ref<engine::SceneObject> banner;

private:
    std::string ChooseText() const;

    // By state. The first two have another text once a round has been played.
    std::vector<std::string> texts;
    std::vector<std::string> textsAfterRound;
    std::string winText;     // while a win is counted
    std::string unpaidText;  // behind a number of spots that can win nothing
    // Added to the texts of these states while the bet is below its maximum.
    std::string appendText;
    std::vector<State> appendTo, appendAfterRoundTo;
    bool disableBannerOnMaxBet = false;
    float flashRate = 0.8f;

    engine::Ref<engine::Label> text;
    State currentState = State::PreBet;
    engine::RunningRoutine flashing;
    bool isTextShown = true;
    bool quickPickActive = false;
    bool bannerDisabled = false;
};

}  // namespace casino::keno
