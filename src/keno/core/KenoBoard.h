// The keno card: the eighty spots, which of them the player picked, and which of the drawn numbers hit. The
// picks of every game are kept from one visit to the next.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "foundation/Instance.h"

namespace casino::keno {

class KenoBoardValue;
class SpotLook;

class KenoBoard : public engine::Component {
public:
    static inline engine::Ref<KenoBoard> instance;
    static inline engine::Event<int> OnUpdatePicks;
    static inline engine::Event<int> OnHit;
    // The player has touched one spot more than the game allows, or something that needs a bet or spots first.
    static inline engine::Event<> OnPickRefused;

    int NumPicked() const { return numPicked; }
    int Hits() const { return hits; }
    bool IsQuickPicking() const { return isQuickPicking; }
    bool IsChosenAHit(int number) const;
    const std::vector<engine::Ref<KenoBoardValue>>& GetValues() const { return values; }
    // Null for a number that is not on the board.
    KenoBoardValue* GetBoardValue(int number) const;

    void EnablePicking() { SetPicking(true); }
    void DisablePicking() { SetPicking(false); }
    bool IsPickValid() const;
    bool IsUnpickValid() const { return pickingEnabled && !isQuickPicking; }

    virtual void EraseAllPicks();
    virtual void EraseAllHits();
    // Marks as many random spots as the player last had, and then calls back.
    virtual engine::Routine QuickPick(std::function<void()> onComplete);

    // The spots that the player picked and that were drawn.
    std::vector<engine::Ref<KenoBoardValue>> GetHitValues() const;
    // A random spot that is not picked, or one that is. There must be one: these search until they find it.
    KenoBoardValue& GetRandomUnpickedValue() const { return GetRandomValue(false); }
    KenoBoardValue& GetRandomPickedValue() const { return GetRandomValue(true); }

    // Called by the spots.
    virtual void OnPicked(KenoBoardValue& spot);
    virtual void OnPickPressed(KenoBoardValue& spot);

    // Throws sparks from behind a spot.
    void ShowSparks(const KenoBoardValue& spot);
    // Sets the look of all spots. Null restores the board's own.
    void SetLook(SpotLook* look);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { TakeRole(instance, *this); }
    void OnEnable() override;
    void OnStart() override;
    void OnDestroy() override { SaveBoard(); }

    virtual void OnChosenDrawn(int number);
    virtual void Hit(int number);
    virtual void PlayHitSound(int number);
    virtual void PlayMissSound(int number);
    virtual void GetSavedBoard();
    void SaveBoard() const;

    std::vector<engine::Ref<KenoBoardValue>> values;
    float quickPickSpeed = 0.1f;
    int numPicked = 0;
    int numQuickPicks = 0;  // how many spots the next quick pick marks, if the game allows that many
    bool pickingEnabled = false;
    bool isQuickPicking = false;
    int hits = 0;

private:
    void SetPicking(bool enabled);
    KenoBoardValue& GetRandomValue(bool isPicked) const;

    engine::Ref<engine::SceneObject> sparks;  // the template
    std::string saveKey;
};

}  // namespace casino::keno
