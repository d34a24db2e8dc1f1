// Components by which one scene can serve several builds of the app.
#pragma once

#include <string>

#include "engine/core/Component.h"

namespace engine {
class Label;
}

namespace casino {

// One object for the keno builds, one for all others, one for partner sales. Each can be missing.
class AppSpecificObject : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    engine::Ref<engine::SceneObject> lmObject, kxObject, ormundObject;
};

// Words for the label beside it: the poker tablet has its own.
class AppSpecificText : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    std::string lumoraText, kestravaText;
};

// One object for phones, one for everything larger.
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

// What only developers are to see: gone from a release.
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
