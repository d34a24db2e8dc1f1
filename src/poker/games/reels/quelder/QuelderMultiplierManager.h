// Quelder's two multipliers of each line: the one that waits at its right end, and the one at its left end
// that counts in this game. Both are played only with the bonus bet.
#pragma once

#include <string>
#include <vector>

#include "poker/features/multipliers/MultiplierBadge.h"
#include "poker/features/reels/SpinCardHighlightBehaviour.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/kit/CarriedOver.h"

namespace casino::poker {

class GameState;

class QuelderMultiplierManager : public BusListener {
public:
    static inline engine::Ref<QuelderMultiplierManager> instance;

    // 1 without the bonus bet.
    int GetCurrentMultiplier(int line) const;
    const std::vector<int>& GetWaiting() const { return waiting.numbers; }
    void ShowFlame(int line, bool isOn) const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

private:
    void TakeUpWaiting();
    void OnStateBegins(const GameState& state);
    engine::Routine MoveNextToCurrent();
    void PlayMultiplyShift(int count) const;
    void SetNextHandMultipliers();
    void ShowAtRest();
    void ShowWaiting();
    void ShowRails();
    void ActivateBonusActiveIndicator();
    MultiplierBadge& NextBadge(int line) const;
    MultiplierBadge& CurrentBadge(int line) const;

    engine::Ref<LineGame> game;
    engine::Ref<SpinCardHighlightBehaviour> lines;
    engine::Ref<engine::SceneObject> nowRail, nextRail;     // behind the badges, shown while there are any
    engine::Ref<engine::SceneObject> bonusActiveIndicator;  // plays each time that it is shown
    std::string litIcon, greyIcon;
    std::vector<std::string> shiftClips;  // three

    CarriedOver waiting;
    std::vector<int> current;
};

}  // namespace casino::poker
