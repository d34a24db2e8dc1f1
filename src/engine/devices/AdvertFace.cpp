#include "engine/devices/AdvertFace.h"

#include "engine/animation/Animator.h"
#include "engine/core/Fields.h"

namespace engine {

REGISTER_COMPONENT(AdvertFace);

void AdvertFace::Describe(Fields& fields) { fields("picture", picture)("title", title)("slogan", slogan); }

void AdvertFace::Show(const std::string& pictureName, const std::string& titleText,
                      const std::string& sloganText) {
    picture->SetName(pictureName);
    title->SetText(titleText);
    slogan->SetText(sloganText);
    if (auto* animator = Get<Animator>()) animator->Play("Enter");
}

}  // namespace engine
