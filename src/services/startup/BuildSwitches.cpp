#include "services/startup/BuildSwitches.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "foundation/App.h"
#include "foundation/Settings.h"
#include "services/startup/VersionText.h"

namespace casino {

REGISTER_COMPONENT(AppSpecificObject);
REGISTER_COMPONENT(AppSpecificText);
REGISTER_COMPONENT(AppTypeActivator);
REGISTER_COMPONENT(BrandPicture);
REGISTER_COMPONENT(DevCanvasController);
REGISTER_COMPONENT(ReleaseBuildDestroy);

void AppSpecificObject::Describe(engine::Fields& fields) {
    fields("lmObject", lmObject)("kxObject", kxObject)("ormundObject", ormundObject);
}

void AppSpecificObject::OnWake() {
    if (lmObject) lmObject->SetActive(!App::IsKenoOrKenoMobile());
    if (kxObject) kxObject->SetActive(App::IsKenoOrKenoMobile());
    if (ormundObject) ormundObject->SetActive(App::IsOrmund());
}

void AppSpecificText::Describe(engine::Fields& fields) {
    fields("lumoraText", lumoraText)("kestravaText", kestravaText);
}

void AppSpecificText::OnWake() { Need<engine::Label>().SetText(App::IsLumora() ? lumoraText : kestravaText); }

void AppTypeActivator::Describe(engine::Fields& fields) {
    fields("lmObject", lmObject)("mobileObject", mobileObject);
}

void AppTypeActivator::OnWake() {
    lmObject->SetActive(!App::IsMobile());
    mobileObject->SetActive(App::IsMobile());
}

void BrandPicture::Describe(engine::Fields& fields) { fields("name", name); }

std::string SharedAppSpriteManager::GetSpriteForApp(const std::string& name) {
    return fmt::format("brand/{}/{}", App::BuildOf().brand, name);
}

void BrandPicture::OnWake() {
    Need<engine::Picture>().SetName(SharedAppSpriteManager::GetSpriteForApp(name));
}

void ReleaseBuildDestroy::OnWake() {
    if (!Settings::current.development) Object().Destroy();
}

void DevCanvasController::Describe(engine::Fields& fields) { fields("label", label); }

void DevCanvasController::OnWake() {
    label->SetText(VersionText::Short());
    ReleaseBuildDestroy::OnWake();
}

}  // namespace casino
