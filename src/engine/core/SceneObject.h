// One thing in a scene: a place among its parent's children, a rectangle, and the components that make it
// something. Children are drawn after their parent, in their order.
//
// Placement: the point `anchor` of the object (0 0 its upper left corner, 1 1 its lower right) lies on the
// same point of its parent, moved by `at`. It scales and turns about its `pivot`, which is its middle unless
// set otherwise.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/draw/Geometry.h"

namespace engine {

class Component;
class ComponentType;
class Painter;
class World;

// Distances from the four edges of the parent, for an object that grows with it.
struct Insets {
    float left = 0, top = 0, right = 0, bottom = 0;
};

// What a scene says about an object, apart from its name, size and components. A copy takes over all of it.
struct SceneObjectSettings {
    Vec2 anchor{0, 0};
    Vec2 at{0, 0};
    Vec2 pivot{0.5f, 0.5f};
    Vec2 scale{1, 1};
    float rotation = 0;             // degrees, clockwise
    std::optional<Insets> stretch;  // takes the place of anchor, at and size
    bool keepsWidth = false;        // stretches in its height only,
    bool keepsHeight = false;       // or in its width only, like a bar at the top of the screen
    float alpha = 1;                // of the object with all below it
    bool isInteractable = true;     // false: nothing below it can be pressed
    bool blocksTouches = false;     // true: a press on it does not reach what lies behind
    bool clips = false;             // true: nothing below it shows outside its rectangle
    int layer = 0;                  // of an outermost object: higher ones are drawn later
};

class SceneObject final : public Living, public SceneObjectSettings {
public:
    explicit SceneObject(std::string name);
    ~SceneObject() override;

    std::string name;

    // How the object looks for the moment, on top of its settings: a button that is pressed in, or pale. Only
    // drawing uses the effect, so it does not get in the way of tweens, of the scene's values or of touches.
    struct DrawEffect {
        Vec2 shift{};
        float scale = 1, alpha = 1;
    };
    DrawEffect effect;

    Vec2 Size() const;
    void SetSize(Vec2 newSize) { size = newSize; }
    // Its own rectangle, from (0, 0) to its size, and whether a point of the screen lies in that.
    Rect Area() const;
    bool Contains(Vec2 screenPoint) const;
    // The pivot's place, in the parent's rectangle and on the screen.
    Vec2 Position() const;
    void SetPosition(Vec2 position);
    Vec2 WorldPosition() const;
    void SetWorldPosition(Vec2 position);
    // From this object's rectangle to its parent's, and to the screen.
    Matrix ToParent() const;
    Matrix ToWorld() const;
    // From its parent's rectangle to the screen; for an outermost object, what the camera does to it.
    Matrix ParentToWorld() const;
    // The upright rectangle that it takes on the screen.
    Rect ScreenArea() const;

    SceneObject* Parent() const { return parent; }
    // Whether it is `around` itself, or lies anywhere below it.
    bool IsWithin(const SceneObject& around) const;
    const std::vector<std::unique_ptr<SceneObject>>& Children() const { return children; }
    const std::vector<std::unique_ptr<Component>>& Components() const { return components; }
    // An index below 0 puts it last, that is on top.
    void SetParent(SceneObject* newParent, int index = -1);
    int Index() const;
    void SetIndex(int index);
    // "Scene/Table/Board", for log lines.
    std::string Path() const;

    // The object's own switch, and whether it and all its parents are on.
    bool IsSwitchedOn() const { return isOn; }
    bool IsActive() const { return isActive; }
    void SetActive(bool on);

    SceneObject& AddChild(std::string childName);
    // Adds an object that has no parent yet as the last child, without waking it.
    void Adopt(std::unique_ptr<SceneObject> child);
    // The next four are only for objects that have not been awake yet. Released children have no parent; what
    // is discarded or replaced is freed at once.
    std::vector<std::unique_ptr<SceneObject>> ReleaseChildren();
    void Discard(const SceneObject& child);
    void Discard(const Component& component);
    Component& Replace(const Component& component, const ComponentType& type);
    // A new object like this one with all below it, beside it unless another parent is given. Its components
    // start new lives, with the same values in the fields that scenes can set.
    SceneObject& Copy(SceneObject* newParent = nullptr) const;
    // Destroys the object with all below it. It is gone for everybody at once; its memory is freed at the end
    // of the frame.
    void Destroy();

    template <class T>
    T& Add() {
        return static_cast<T&>(Add(ComponentTypeOf<T>()));
    }
    Component& Add(const ComponentType& type);
    // Does its components' part of the layout ahead of their turn, for what needs to know its size.
    void LayOutNow() const;

    template <class T>
    T* Get() const;
    template <class T>
    T& Need() const;
    template <class T>
    T* GetInParents() const;
    // All components of this class in this object and below it, in file order.
    template <class T>
    std::vector<T*> GetAll(bool withInactive = true) const;

    // The first object below this one with that name or path ("Bar/Start"), in file order, but a child before
    // anything deeper. Null when there is none.
    SceneObject* Find(std::string_view path, bool withInactive = true) const;
    // Like Find, but throws an error that names what is missing.
    SceneObject& Need(std::string_view path) const;
    // All objects below this one whose name matches; a final * stands for any ending. In a path, only the
    // last part can mean several.
    std::vector<SceneObject*> FindAll(std::string_view pattern) const;

private:
    friend class Component;
    friend class World;
    using Objects = std::vector<std::unique_ptr<SceneObject>>;

    template <class T>
    static const ComponentType& ComponentTypeOf();
    static SceneObject* FindAmong(const Objects& objects, std::string_view path, bool withInactive);
    [[noreturn]] void FailToFind(const std::type_info& type) const;
    // The list that it is in: its parent's, or the world's.
    Objects& Siblings() const;
    void RefreshActive();
    void SetGoneWithAll(bool isGone);
    void Visit(const std::function<void(SceneObject&)>& visit);
    void Draw(Painter& painter, const Matrix& parentToWorld, float parentAlpha, Vec2 parentSize);

    Vec2 size{0, 0};
    SceneObject* parent = nullptr;
    std::vector<std::unique_ptr<SceneObject>> children;
    std::vector<std::unique_ptr<Component>> components;
    bool isOn = true;
    bool isActive = false;
    bool isInWorld = false;  // of an outermost object
    int scene = 0;  // of an outermost object: the scene that it goes with; 0 when it survives them all
};

}  // namespace engine

#include "engine/core/ComponentType.h"

namespace engine {

template <class T>
const ComponentType& SceneObject::ComponentTypeOf() {
    return ComponentType::Of<T>();
}

template <class T>
T* SceneObject::Get() const {
    for (const auto& component : components)
        if (auto* found = dynamic_cast<T*>(component.get())) return found;
    return nullptr;
}

template <class T>
T& SceneObject::Need() const {
    if (T* found = Get<T>()) return *found;
    FailToFind(typeid(T));
}

template <class T>
T* SceneObject::GetInParents() const {
    for (const SceneObject* object = this; object; object = object->parent)
        if (T* found = object->Get<T>()) return found;
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetAll(bool withInactive) const {
    std::vector<T*> found;
    const auto visit = [&](const SceneObject& object, const auto& again) -> void {
        if (!withInactive && !object.IsActive()) return;
        for (const auto& component : object.components)
            if (auto* match = dynamic_cast<T*>(component.get())) found.push_back(match);
        for (const auto& child : object.children) again(*child, again);
    };
    visit(*this, visit);
    return found;
}

}  // namespace engine
