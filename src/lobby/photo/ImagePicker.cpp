#include "lobby/photo/ImagePicker.h"

#include "engine/Engine.h"
#include "engine/Letters.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"

namespace casino {

REGISTER_COMPONENT(ImagePicker);

namespace {

// Long names differ at their ends, so the middle is left out.
std::string ShortName(const std::filesystem::path& path) {
    constexpr size_t kept = 11;
    std::string name = path.has_filename() ? path.filename() : path;
    if (name.size() > 2 * kept + 2)
        name = name.substr(0, engine::StartOfLetter(name, kept)) + "…" +
               name.substr(engine::StartOfLetter(name, name.size() - kept));
    return engine::TextBlock::WithoutTags(name);
}

}  // namespace

void ImagePicker::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("rows", rows)("upButton", upButton)("previousButton", previousButton)("nextButton", nextButton);
    fields("folderText", folderText)("pageText", pageText);
}

void ImagePicker::OnEnable() {
    DialogPanel::OnEnable();
    Listen(upButton->OnClick, [this] { ShowFolder(folder.parent_path()); });
    Listen(previousButton->OnClick, [this] { ShowPage(first - rows.size()); });
    Listen(nextButton->OnClick, [this] { ShowPage(first + rows.size()); });
    for (size_t row = 0; row < rows.size(); ++row) Listen(rows[row]->OnClick, [this, row] { Choose(row); });
}

void ImagePicker::Open() {
    DialogPanel::Open();
    ShowFolder(folder.empty() ? engine::DeviceGallery::FirstFolder() : folder);
}

void ImagePicker::ShowFolder(std::filesystem::path newFolder) {
    folder = std::move(newFolder);
    entries = engine::DeviceGallery::List(folder);
    folderText->SetText(ShortName(folder));
    upButton->SetInteractable(folder.has_relative_path() && folder != engine::DeviceGallery::root);
    ShowPage(0);
}

void ImagePicker::ShowPage(size_t newFirst) {
    first = newFirst;
    for (size_t index = first; const auto& row : rows) {
        row->Object().SetActive(index < entries.size());
        if (index >= entries.size()) continue;
        engine::Label& text = row->Object().Need("Text").Need<engine::Label>();
        text.SetText(ShortName(entries[index].path));
        text.SetIcon(entries[index].isFolder ? "icons/folder" : "icons/portrait");
        ++index;
    }
    previousButton->SetInteractable(first > 0);
    nextButton->SetInteractable(first + rows.size() < entries.size());
    pageText->SetText(entries.empty() ? "No pictures in this folder"
                                      : fmt::format("Page {} of {}", first / rows.size() + 1,
                                                    (entries.size() - 1) / rows.size() + 1));
}

void ImagePicker::Choose(size_t row) {
    const engine::DeviceGallery::Entry entry = entries[first + row];
    if (entry.isFolder) {
        engine::TheInput().IgnoreSecondTap();  // many open a folder by a double click
        return ShowFolder(entry.path);
    }
    Close();
    OnPicked.Raise(entry.path);
}

}  // namespace casino
