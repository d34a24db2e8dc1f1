// Where players rate the app.
#pragma once

#include "engine/devices/DeviceBrowser.h"
#include "webclient/PublicConstants.h"

namespace casino {

struct AppRating {
    // A device without a store app shows the listing in its browser.
    static void OpenStoreReviewPage() {
        if (!engine::DeviceBrowser::OpenInStoreApp(PublicConstants::AppStoreUrl()))
            engine::DeviceBrowser::Open(PublicConstants::StoreURL());
    }
};

}  // namespace casino
