// The settings: ways to the player's photo, theme, email address and privacy, and to deleting what the device
// keeps. The panel closes while another one or a question that it leads to is open.
#pragma once

#include "engine/scene/Scenes.h"
#include "foundation/dialogs/DialogPanel.h"

namespace engine {
class ListLayout;
}

namespace casino {

class SettingsInterface : public DialogPanel {
public:
    static inline engine::Ref<SettingsInterface> instance;

    static inline engine::Event<> OnGamesDeleted;

    void Open() override;
    // Deletes all games that were downloaded. From inside a game it goes to the lobby first.
    static void DeleteGames();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void ChangeLogin();
    void PurgeGamesOnFirstUpdateOpen(const std::string& scene, engine::SceneMode mode);
    void DeleteGamesPressed();
    void DeleteLocalSaveDataPressed();
    void GDPRPressed();
    void AskBeforeDeleting(const std::string& question, void (*deletion)());
    // Opens the panel again after a question or another panel, unless a change of scene is on its way.
    void ComeBack();

    engine::Ref<engine::ListLayout> rows;  // the panel is as high as they are
    engine::Ref<engine::Button> changePhotoButton, themeBtn, updateEmailBtn, gdprSettingsBtn,
        deleteGamesButton, deleteLocalSaveButton;
    engine::Subscription privacyClosed;
};

}  // namespace casino
