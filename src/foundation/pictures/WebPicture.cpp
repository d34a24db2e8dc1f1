#include "foundation/pictures/WebPicture.h"

#include "engine/Engine.h"
#include "foundation/pictures/WebImageCache.h"

namespace casino {

using namespace engine;

REGISTER_COMPONENT(WebPicture);

void WebPicture::Show(const std::string& url) {
    if (url == address && isLoaded) return;
    Picture& picture = Need<Picture>();
    // By its name: a Picture that has not been awake yet has not looked it up.
    if (!standIn) standIn = picture.Name().empty() ? PictureRef() : ThePictures().Get(picture.Name());
    picture.SetPicture(*standIn);
    address = url;
    isLoaded = false;
    if (url.empty()) return;
    WebImageCache::Request(url, [self = Ref(this), url](const ImageRequestData& data) {
        if (!self || self->address != url || self->isLoaded) return;
        const PictureRef loaded = WebImageCache::Decode(url, data);
        if (!loaded) return;
        self->isLoaded = true;
        self->Need<Picture>().SetPicture(loaded);
    });
}

}  // namespace casino
