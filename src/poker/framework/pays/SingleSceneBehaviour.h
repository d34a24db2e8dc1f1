// Changes the game type of a running table, say from Jacks or Better to Deuces Wild, without a new scene. The
// type that was asked for last outlives the scene, so that it survives a change of the number of hands.
#pragma once

#include <functional>

#include "engine/core/Component.h"
#include "foundation/Instance.h"
#include "foundation/catalogue/GameFamily.h"

namespace casino::poker {

class SingleSceneBehaviour : public engine::Component {
public:
    static inline engine::Ref<SingleSceneBehaviour> instance;
    // The table has been reset for a type.
    static inline engine::Event<> GameLoaded;

    static bool UseSingleScene() { return static_cast<bool>(instance); }
    static int ActiveHandCount();
    // None until a type has been asked for.
    static GameType ActiveGameType();
    // For the scene that opens next.
    static void SetNextGameType(GameType gameType);
    static void SetDefaultGameType() { SetNextGameType(GameType::None); }

    // The callback comes when the table is ready, even for a type that it does not offer.
    void LoadPaytable(GameType gameType, std::function<void()> callback = {});

protected:
    void OnWake() override { TakeRole(instance, *this); }
    void OnStart() override;

    // Clears the table; another type also starts with the first bet again.
    virtual void ResetGame(bool isOtherType);

private:
    engine::Routine LoadGameType(GameType gameType, std::function<void()> callback);
};

}  // namespace casino::poker
