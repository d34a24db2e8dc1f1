// A list of the device's folders and picture files, from which the player chooses one.
#pragma once

#include "engine/devices/DeviceGallery.h"
#include "foundation/dialogs/DialogPanel.h"

namespace engine {
class Label;
}  // namespace engine

namespace casino {

class ImagePicker : public DialogPanel {
public:
    engine::Event<const std::filesystem::path&> OnPicked;

    // Shows the folder where the player last was.
    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void ShowFolder(std::filesystem::path newFolder);
    void ShowPage(size_t newFirst);
    void Choose(size_t row);

    std::vector<engine::Ref<engine::Button>> rows;  // of one page
    engine::Ref<engine::Button> upButton, previousButton, nextButton;
    engine::Ref<engine::Label> folderText, pageText;

    std::filesystem::path folder;
    std::vector<engine::DeviceGallery::Entry> entries;
    size_t first = 0;  // of the page
};

}  // namespace casino
