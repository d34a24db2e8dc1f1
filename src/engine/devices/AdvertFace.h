// Where one advert of DeviceAdverts shows: its picture, its title and its slogan.
#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace engine {

class AdvertFace : public Component {
public:
    void Show(const std::string& pictureName, const std::string& titleText, const std::string& sloganText);

protected:
    void Describe(Fields& fields) override;

private:
    Ref<Picture> picture;
    Ref<Label> title, slogan;
};

}  // namespace engine
