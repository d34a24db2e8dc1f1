// Shows a picture from the web in the Picture beside it. Until the download has come, and for good if it
// never does, that Picture shows what the scene gave it. Only the address asked for last is ever shown.
#pragma once

#include <string>

#include "engine/ui/Picture.h"

namespace casino {

class WebPicture : public engine::Component {
public:
    // An empty address shows the stand-in. The one that shows already is not loaded again.
    void Show(const std::string& url);
    bool IsLoaded() const { return isLoaded; }

protected:
    void Describe(engine::Fields& fields) override;

private:
    bool neverChanges = false;  // what has come once is never asked for again
    std::optional<engine::PictureRef> standIn;
    std::string address;
    bool isLoaded = false;
};

}  // namespace casino
