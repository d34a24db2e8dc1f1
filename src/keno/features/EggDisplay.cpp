#include "keno/features/EggDisplay.h"

#include "engine/animation/Animator.h"
#include "engine/core/Fields.h"
#include "engine/ui/Label.h"

namespace casino::keno {

REGISTER_COMPONENT(EggDisplay);

void EggDisplay::Describe(engine::Fields& fields) { fields("egg", egg); }

void EggDisplay::Lay(int number, engine::SceneObject& spot) {
    auto free = std::ranges::find(shown, 0, &Shown::number);
    if (free == shown.end()) free = shown.insert(free, Shown{egg->Copy()});
    free->number = number;
    engine::SceneObject& object = *free->object;
    object.SetParent(&spot);
    object.SetActive(true);
    if (engine::SceneObject* label = object.Find("Number"))
        label->Need<engine::Label>().SetText(std::to_string(number));
    object.Need<engine::Animator>().Play("Lay");
}

void EggDisplay::Hatch(int number) {
    const auto found = std::ranges::find(shown, number, &Shown::number);
    if (found != shown.end()) found->object->Need<engine::Animator>().Play("Hatch");
}

void EggDisplay::Clear() {
    for (Shown& one : shown) {
        one.number = 0;
        one.object->SetActive(false);
    }
}

}  // namespace casino::keno
