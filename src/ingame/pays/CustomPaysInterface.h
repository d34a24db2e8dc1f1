// Lets the player choose another pay table for the running poker game: first a game type, then one of its
// tables, each with its return. Phones and tablets have the same panel.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "foundation/dialogs/DialogPanel.h"
#include "ingame/GamePanels.h"
#include "poker/paytables/CustomPays.h"

namespace casino::poker {

class CustomPaysInterface : public DialogPanel, public CustomPays {
public:
    void ShowInterface(bool isShown) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { CustomPays::instance = this; }
    void OnEnable() override;
    void Dismiss() override { ClosePaytablesMode(); }

private:
    void ShowFamilies();
    void FamilySelected(const FamilyPaytable& family);
    void PaytableSelected(const CustomPaytableInfo& info);
    static void SelectPaytableInThisScene();
    static void ClosePaytablesMode();

    void BeginList(const std::string& heading, bool leadsBack);
    void AddEntry(const std::string& name, const std::string& detail, bool isActive,
                  std::function<void()> onPress);
    // Makes the panel high enough for the entries. While it is open, it only grows.
    void MakeRoom();

    engine::Ref<engine::Label> title, currentPaytableDescription;
    engine::Ref<engine::Button> backButton;
    engine::Ref<engine::ScrollView> scrollView;
    engine::Ref<engine::SceneObject> entryTemplate;
    std::vector<engine::Ref<engine::SceneObject>> entries;
    int rows = 0;
};

}  // namespace casino::poker
