#include "engine/core/SceneObject.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/draw/Painter.h"

namespace engine {

SceneObject::SceneObject(std::string name) : name(std::move(name)) { ++TheWorld().objectCount; }

SceneObject::~SceneObject() { --TheWorld().objectCount; }

namespace {

Matrix Placement(const SceneObject& object, Vec2 size, Vec2 parentSize) {
    Vec2 corner = (parentSize - size) * object.anchor + object.at;
    if (object.stretch && !object.keepsWidth) corner.x = object.stretch->left;
    if (object.stretch && !object.keepsHeight) corner.y = object.stretch->top;
    if (object.rotation == 0 && object.scale == Vec2{1, 1}) return Matrix::Translation(corner);
    const Vec2 pivot = size * object.pivot;
    const Matrix turned = object.rotation == 0 ? Matrix{} : Matrix::Rotation(object.rotation);
    return Matrix::Translation(corner + pivot) * turned * Matrix::Scaling(object.scale) *
           Matrix::Translation(-pivot);
}

Vec2 Stretched(const SceneObject& object, Vec2 size, Vec2 parentSize) {
    const Insets& insets = *object.stretch;
    return {object.keepsWidth ? size.x : parentSize.x - insets.left - insets.right,
            object.keepsHeight ? size.y : parentSize.y - insets.top - insets.bottom};
}

}  // namespace

Vec2 SceneObject::Size() const {
    if (!stretch) return size;
    return Stretched(*this, size, parent ? parent->Size() : TheWorld().screenSize);
}

Rect SceneObject::Area() const {
    const Vec2 own = Size();
    return {0, 0, own.x, own.y};
}

bool SceneObject::Contains(Vec2 screenPoint) const {
    const auto inverse = ToWorld().Inverse();
    return inverse && Area().Contains(inverse->Apply(screenPoint));
}

Matrix SceneObject::ToParent() const {
    return Placement(*this, Size(), parent ? parent->Size() : TheWorld().screenSize);
}

Matrix SceneObject::ToWorld() const { return ParentToWorld() * ToParent(); }

Matrix SceneObject::ParentToWorld() const {
    if (parent) return parent->ToWorld();
    return layer < overlayLayer ? TheWorld().CameraMatrix() : Matrix{};
}

Rect SceneObject::ScreenArea() const { return ToWorld().Bounds(Area()); }

bool SceneObject::IsWithin(const SceneObject& around) const {
    const SceneObject* object = this;
    while (object && object != &around) object = object->parent;
    return object;
}

Vec2 SceneObject::Position() const { return ToParent().Apply(Size() * pivot); }

void SceneObject::SetPosition(Vec2 position) { at += position - Position(); }

Vec2 SceneObject::WorldPosition() const { return ToWorld().Apply(Size() * pivot); }

void SceneObject::SetWorldPosition(Vec2 position) {
    if (const auto inverse = ParentToWorld().Inverse()) SetPosition(inverse->Apply(position));
}

SceneObject::Objects& SceneObject::Siblings() const {
    return parent ? parent->children : TheWorld().outermost;
}

void SceneObject::SetParent(SceneObject* newParent, int index) {
    Objects& from = Siblings();
    const auto here = std::ranges::find(from, this, &std::unique_ptr<SceneObject>::get);
    if (here == from.end()) throw std::logic_error(Path() + " is not in the world and cannot be moved");
    if (newParent && newParent->IsWithin(*this))
        throw std::logic_error(Path() + " cannot be moved into itself");
    if (!newParent) scene = TheWorld().SceneOf(*this);
    std::unique_ptr<SceneObject> self = std::move(*here);
    from.erase(here);
    parent = newParent;
    isInWorld = !newParent;
    Objects& to = Siblings();
    const auto place = index < 0 || index >= static_cast<int>(to.size()) ? to.end() : to.begin() + index;
    to.insert(place, std::move(self));
    RefreshActive();
}

int SceneObject::Index() const {
    const Objects& among = Siblings();
    return static_cast<int>(std::ranges::find(among, this, &std::unique_ptr<SceneObject>::get) -
                            among.begin());
}

void SceneObject::SetIndex(int index) { SetParent(parent, index); }

std::string SceneObject::Path() const { return parent ? parent->Path() + "/" + name : name; }

void SceneObject::SetActive(bool on) {
    isOn = on;
    RefreshActive();
}

void SceneObject::RefreshActive() {
    const bool shallBeActive = isOn && !IsGone() && (parent ? parent->isActive : isInWorld);
    if (shallBeActive == isActive) return;
    // First all objects below are marked, then each component follows in order, and may change the tree.
    const auto mark = [](SceneObject& object, bool active, const auto& again) -> void {
        object.isActive = active;
        for (const auto& child : object.children) again(*child, active && child->isOn, again);
    };
    mark(*this, shallBeActive, mark);
    Visit([](SceneObject& object) {
        for (size_t index = 0; index < object.components.size(); ++index) object.components[index]->Refresh();
    });
}

void SceneObject::Visit(const std::function<void(SceneObject&)>& visit) {
    visit(*this);
    // When a child destroys itself meanwhile, the next one takes its index.
    for (size_t index = 0; index < children.size();) {
        SceneObject* child = children[index].get();
        child->Visit(visit);
        if (index < children.size() && children[index].get() == child) ++index;
    }
}

void SceneObject::SetGoneWithAll(bool isGone) {
    Visit([isGone](SceneObject& object) {
        object.SetGone(isGone);
        for (const auto& component : object.components) component->SetGone(isGone);
    });
}

SceneObject& SceneObject::AddChild(std::string childName) {
    return TheWorld().Add(std::make_unique<SceneObject>(std::move(childName)), this);
}

void SceneObject::Adopt(std::unique_ptr<SceneObject> child) {
    child->parent = this;
    children.push_back(std::move(child));
}

std::vector<std::unique_ptr<SceneObject>> SceneObject::ReleaseChildren() {
    for (const auto& child : children) child->parent = nullptr;
    return std::exchange(children, {});
}

void SceneObject::Discard(const Component& component) {
    std::erase_if(components, [&](const auto& one) { return one.get() == &component; });
}

void SceneObject::Discard(const SceneObject& child) {
    std::erase_if(children, [&](const auto& one) { return one.get() == &child; });
}

Component& SceneObject::Replace(const Component& component, const ComponentType& type) {
    Component& added = Add(type);
    added.isEnabled = component.isEnabled;
    added.serial = component.serial;
    std::ranges::find(components, &component, &std::unique_ptr<Component>::get)->swap(components.back());
    components.pop_back();
    return added;
}

Component& SceneObject::Add(const ComponentType& type) {
    components.emplace_back(type.make());
    Component& added = *components.back();
    added.object = this;
    added.type = &type;
    added.serial = ++TheWorld().lastSerial;
    if (isActive) added.Refresh();
    return added;
}

void SceneObject::LayOutNow() const {
    // By index: a component may add another one as it lays out.
    for (size_t index = 0; index < components.size(); ++index) components[index]->LayOutNow();
}

void SceneObject::Destroy() {
    if (IsGone()) return;
    Objects& among = Siblings();
    const auto here = std::ranges::find(among, this, &std::unique_ptr<SceneObject>::get);
    if (here == among.end()) return;  // on its way out already, with all of its scene
    // It stops acting while everything is still in its place.
    isOn = false;
    RefreshActive();
    const auto stillHere = std::ranges::find(among, this, &std::unique_ptr<SceneObject>::get);
    if (stillHere == among.end()) return;
    std::unique_ptr<SceneObject> self = std::move(*stillHere);
    among.erase(stillHere);
    TheWorld().MarkDestroyed(std::move(self));
}

SceneObject* SceneObject::Find(std::string_view path, bool withInactive) const {
    return FindAmong(children, path, withInactive);
}

SceneObject* SceneObject::FindAmong(const Objects& objects, std::string_view path, bool withInactive) {
    const size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    for (const auto& object : objects) {
        if (!withInactive && !object->isActive) continue;
        if (object->name == first) {
            if (slash == std::string_view::npos) return object.get();
            if (SceneObject* found = object->Find(path.substr(slash + 1), withInactive)) return found;
        }
    }
    // Objects of that name have been searched already: without the rest of the path below them, they cannot
    // hold all of it.
    for (const auto& object : objects)
        if (object->name != first && (withInactive || object->isActive))
            if (SceneObject* found = object->Find(path, withInactive)) return found;
    return nullptr;
}

SceneObject& SceneObject::Need(std::string_view path) const {
    if (SceneObject* found = Find(path)) return *found;
    throw std::runtime_error(Path() + " has no '" + std::string(path) + "' below it");
}

void SceneObject::FailToFind(const std::type_info& type) const {
    throw std::runtime_error(Path() + " has no " + TypeName(type));
}

std::vector<SceneObject*> SceneObject::FindAll(std::string_view pattern) const {
    if (const size_t slash = pattern.rfind('/'); slash != std::string_view::npos) {
        const SceneObject* around = Find(pattern.substr(0, slash));
        return around ? around->FindAll(pattern.substr(slash + 1)) : std::vector<SceneObject*>();
    }
    std::vector<SceneObject*> found;
    const bool isOpen = pattern.ends_with('*');
    if (isOpen) pattern.remove_suffix(1);
    const auto visit = [&](const SceneObject& object, const auto& again) -> void {
        for (const auto& child : object.children) {
            if (isOpen ? child->name.starts_with(pattern) : child->name == pattern)
                found.push_back(child.get());
            again(*child, again);
        }
    };
    visit(*this, visit);
    return found;
}

SceneObject& SceneObject::Copy(SceneObject* newParent) const {
    CopyMap copies;
    const auto copyTree = [&](const SceneObject& from, const auto& again) -> std::unique_ptr<SceneObject> {
        auto to = std::make_unique<SceneObject>(from.name);
        static_cast<SceneObjectSettings&>(*to) = from;
        to->size = from.size;
        to->isOn = from.isOn;
        copies[&from] = to.get();
        for (const auto& component : from.components) {
            Component& added = to->Add(*component->type);
            added.isEnabled = component->isEnabled;
            copies[component.get()] = &added;
        }
        for (const auto& child : from.children) to->Adopt(again(*child, again));
        return to;
    };
    auto copy = copyTree(*this, copyTree);
    for (const auto& [from, to] : copies) {
        const auto* source = dynamic_cast<const Component*>(from);
        if (!source) continue;
        const Fields sourceFields(const_cast<Component&>(*source)), copyFields(static_cast<Component&>(*to));
        for (size_t index = 0; index < sourceFields.all.size(); ++index)
            sourceFields.all[index].kind->copy(copyFields.all[index].value, sourceFields.all[index].value,
                                               copies);
    }
    return TheWorld().Add(std::move(copy), newParent ? newParent : parent, TheWorld().SceneOf(*this));
}

void SceneObject::Draw(Painter& painter, const Matrix& parentToWorld, float parentAlpha, Vec2 parentSize) {
    if (!isActive) return;
    const float seen = parentAlpha * alpha * effect.alpha;
    if (seen <= 0) return;
    const Vec2 ownSize = stretch ? Stretched(*this, size, parentSize) : size;
    Matrix toWorld = parentToWorld * Placement(*this, ownSize, parentSize);
    if (effect.scale != 1 || effect.shift != Vec2{})
        toWorld = toWorld * Matrix::Translation(effect.shift + ownSize / 2 * (1 - effect.scale)) *
                  Matrix::Scaling({effect.scale, effect.scale});
    for (const auto& component : components) {
        if (!(component->steps & Component::DrawStep) || !component->isActing) continue;
        painter.SetTransform(toWorld);
        painter.SetAlpha(seen);
        Guarded(component.get(), [&] { component->OnDraw(painter, ownSize); });
    }
    if (children.empty()) return;
    if (clips) {
        painter.SetTransform(toWorld);
        painter.PushClip({0, 0, ownSize.x, ownSize.y});
    }
    for (const auto& child : children) child->Draw(painter, toWorld, seen, ownSize);
    if (clips) painter.PopClip();
}

}  // namespace engine
