// Components by which one scene can serve several builds of the app.
#pragma once

#include <string>

#include "engine/core/Component.h"

namespace engine {
class Label;
}

namespace casino {

// Shows one object in the keno builds, one in all others, and one in the partner's. Each can be missing.
class AppSpecificObject : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    engine::Ref<engine::SceneObject> lmObject, kxObject, ormundObject;
};

// Sets the text of the label beside it: one for the poker tablet, and one for all other builds.
class AppSpecificText : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    std::string lumoraText, kestravaText;
};

// Shows one object on phones, and another on everything larger.
class AppTypeActivator : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    engine::Ref<engine::SceneObject> lmObject, mobileObject;
};

// Names the build's own "wordmark", "emblem" or "icon".
struct SharedAppSpriteManager {
    static std::string GetSpriteForApp(const std::string& name);
};

// Gives one of those to the picture beside it.
class BrandPicture : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    std::string name;
};

using SharedAppImage = BrandPicture;

// Removes its object from a release: only developers are to see it.
class ReleaseBuildDestroy : public engine::Component {
protected:
    void OnWake() override;
};

// Shows the version over every screen of a development build.
class DevCanvasController : public ReleaseBuildDestroy {
protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    engine::Ref<engine::Label> label;
};

}  // namespace casino
