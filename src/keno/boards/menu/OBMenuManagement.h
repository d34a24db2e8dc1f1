// The menu of a family of games, with the family's credits and its last win. It is the whole screen of the
// family's first scene, and lies hidden over each of its tables.
#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/ui/Label.h"

namespace casino::keno {

class OBMenuManagement : public engine::Component {
public:
    static inline engine::Ref<OBMenuManagement> instance;

    static bool IsRootScene();
    void Show(bool shown);
    // Stores the family's credits, which its tables begin with too.
    void StoreCredits(int credits);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = *this; }
    void OnStart() override { Show(IsRootScene()); }

private:
    std::string storageKey;
    engine::Ref<engine::Label> creditsText, paysText;
    engine::Ref<engine::SceneObject> menu;
};

}  // namespace casino::keno
