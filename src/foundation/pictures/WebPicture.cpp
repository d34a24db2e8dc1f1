#include "foundation/pictures/WebPicture.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "foundation/pictures/WebImageCache.h"

namespace casino {

using namespace engine;

REGISTER_COMPONENT(WebPicture);

void WebPicture::Describe(Fields& fields) { fields("neverChanges", neverChanges); }

void WebPicture::Show(const std::string& url) {
    if (url == address && isLoaded) return;
    Picture& picture = Need<Picture>();
    // By its name: a Picture that has not been awake yet has not looked it up.
    if (!standIn) standIn = picture.Name().empty() ? PictureRef() : ThePictures().Get(picture.Name());
    picture.SetPicture(*standIn);
    address = url;
    isLoaded = false;
    if (url.empty()) return;
    const auto show = [self = Ref(this), url](const PictureRef& loaded) {
        if (!self || self->address != url || !loaded) return;
        self->isLoaded = true;
        self->Need<Picture>().SetPicture(loaded);
    };
    if (neverChanges)
        WebImageCache::RequestPicture(url, show);
    else
        WebImageCache::RequestLatestPicture(url, show);
}

}  // namespace casino
