// The prompt of a keno table that tells the player what to do next: bet, pick, pick more, start. It blinks by
// turning pale, so that it can always be read. A banner beside it shows its children in turn.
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
    // These hide the banner while something else takes its place, and bring it back.
    void HideTopBetNag();
    void ShowTopBetNag();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnStart() override { UpdateText(); }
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
    // Shows the text bright, or pale if `shown` is false.
    virtual void ShowText(bool shown);
    virtual std::string ChooseText() const;
    // The scene's text for a state.
    std::string TextOf(State state) const;
    static bool IsAfterRound();
    void SetBannerDisabled(bool disabled);

    // By state. While START would begin a round, the texts in `textsWhenReady` replace the first ones.
    std::vector<std::string> texts;
    std::vector<std::string> textsWhenReady;
    std::string winText;     // while a win is counted
    std::string unpaidText;  // follows a number of spots that can win nothing
    bool disableBannerOnMaxBet = false;
    float flashRate = 0.8f;

    engine::Ref<engine::Label> text;
    State currentState = State::PreBet;
    bool quickPickActive = false;

private:
    void UpdateBanner();

    engine::Ref<engine::SceneObject> banner;
    bool bannerSwings = false;  // goes back through its children, instead of starting again with the first
    size_t flashCount = 0;
    engine::RunningRoutine flashing;
    bool isTextShown = true;
    bool bannerDisabled = false;
    bool forceHidden = false;
};

}  // namespace casino::keno
