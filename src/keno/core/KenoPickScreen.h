// The panel on which testers choose the numbers that the next round draws first. They hold for one round.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "foundation/Instance.h"
#include "keno/core/KenoGameStateManager.h"

namespace engine {
class Button;
}

namespace casino::keno {

class KenoPickScreenValue;

class KenoPickScreen : public engine::Component {
public:
    static inline engine::Ref<KenoPickScreen> instance;
    static constexpr size_t mostPicks = 20;

    // All of these do nothing, or answer with nothing, when the scene has no such panel.
    static void Open();
    static void Close();
    static void ClearPicks();
    static bool HasPicks() { return instance && !instance->pickedValues.empty(); }
    // Takes the next chosen number off the list; -1 when there is none.
    static int GetNextPick();
    static std::vector<int> GetPicks();
    // Replaces the first of `numbers` with the chosen ones.
    static void UpdateWithPicks(std::vector<int>& numbers);

    bool OnPick(int number);
    void OnUnpick(int number) { std::erase(pickedValues, number); }
    void RegisterPickValue(KenoPickScreenValue& value) { pickValues.emplace_back(value); }

    virtual void Clear();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

    virtual void OnGameStateBegins(KenoGameStateManager::GameState state);

private:
    engine::Ref<engine::Button> clearButton, closeButton;
    engine::Ref<engine::SceneObject> container;
    std::vector<int> pickedValues;
    std::vector<engine::Ref<KenoPickScreenValue>> pickValues;
};

// One number on the panel. A touch chooses it, and another takes it back.
class KenoPickScreenValue : public engine::Component {
public:
    void Show(bool picked);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override { KenoPickScreen::instance->RegisterPickValue(*this); }

private:
    void OnClick();

    int value = 0;
    bool isPicked = false;
    engine::Ref<engine::SceneObject> pickBadge;
};

}  // namespace casino::keno
