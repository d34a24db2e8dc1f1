// The settings: ways to the player's photo, theme, e-mail address and privacy, and to deleting what the
// device keeps. It steps aside for whatever it leads to.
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
    // All that were downloaded. From inside a game it goes to the lobby first.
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
    // After a question or another panel, unless the player is on the way to another scene.
    void ComeBack();

    engine::Ref<engine::ListLayout> rows;  // the panel is as high as they are
    engine::Ref<engine::Button> changePhotoButton, themeBtn, updateEmailBtn, gdprSettingsBtn,
        deleteGamesButton, deleteLocalSaveButton;
    engine::Subscription privacyClosed;
};

}  // namespace casino
