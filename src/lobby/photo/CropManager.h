// The panel in which members make their own picture: they choose a file or drop one on the window, turn it,
// frame a square of it, and send that to the service.
#pragma once

#include <filesystem>

#include "engine/draw/Bitmap.h"
#include "foundation/dialogs/DialogPanel.h"

namespace engine {
class Picture;
}

namespace casino {

class GizmoController;
class ImagePicker;

class CropManager : public DialogPanel {
public:
    static inline engine::Ref<CropManager> instance;

    // A guest is asked to sign in instead.
    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void OnStart() override;
    void Disappear() override;

private:
    void OnFileDropped(const std::filesystem::path& file);
    void OnGalleryPicked(const std::filesystem::path& file);
    // An empty photo brings the hint back.
    void ShowPhoto(engine::Bitmap newPhoto);
    void SendPhoto();
    void SetAtWork(bool isSo);

    engine::Ref<engine::Button> captureButton, selectButton, confirmButton, rotateLButton, rotateRButton;
    engine::Ref<engine::SceneObject> infoText, rotateGroup;
    engine::Ref<engine::SceneObject> atWork;  // over the photo, until the service has it
    engine::Ref<engine::Picture> photoImage;  // as large as its parent allows
    engine::Ref<GizmoController> gizmoController;
    engine::Ref<ImagePicker> imagePicker;

    engine::Bitmap photo;  // as it is turned now
};

}  // namespace casino
