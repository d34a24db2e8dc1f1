// Where players praise the app.
#pragma once

#include "engine/devices/DeviceBrowser.h"
#include "webclient/PublicConstants.h"

namespace casino {

struct AppRating {
    static void OpenStoreReviewPage() { engine::DeviceBrowser::Open(PublicConstants::StoreURL()); }
};

}  // namespace casino
