#include "engine/play/SceneQuery.h"

#include "engine/Engine.h"
#include "engine/Letters.h"
#include "engine/core/World.h"
#include "engine/draw/Markup.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"

namespace engine {

namespace {

// Whether the last part of the path is its name, and the earlier parts name objects around it, in that order.
bool IsCalled(const SceneObject& object, std::string_view path) {
    const size_t slash = path.rfind('/');
    if (object.name != path.substr(slash + 1)) return false;
    if (slash == std::string_view::npos) return true;
    const SceneObject* around = object.Parent();
    while (around && !IsCalled(*around, path.substr(0, slash))) around = around->Parent();
    return around;
}

bool Reads(const SceneObject& object, std::string_view text) {
    const auto* label = object.Get<Label>();
    return label && PlainText(label->Text()) == text;
}

void Visit(const SceneObject& object, const std::function<void(SceneObject&)>& visit) {
    visit(const_cast<SceneObject&>(object));
    for (const auto& child : object.Children()) Visit(*child, visit);
}

}  // namespace

Target::Target(std::string_view words, std::source_location where) : name(words), where(where) {
    const auto isQuoted = [&](char quote) {
        return name.size() > 1 && name.front() == quote && name.back() == quote;
    };
    isText = isQuoted('"') || isQuoted('\'');
    if (isText) name = name.substr(1, name.size() - 2);
}

std::vector<SceneObject*> FindAll(const Target& target) {
    std::vector<SceneObject*> found;
    for (const auto& outermost : TheWorld().Outermost())
        Visit(*outermost, [&](SceneObject& object) {
            if (target.isText ? Reads(object, target.name) : IsCalled(object, target.name))
                found.push_back(&object);
        });
    return found;
}

Rect VisibleArea(const SceneObject& object) {
    const Vec2 screen = TheWorld().screenSize;
    Rect area = {0, 0, screen.x, screen.y};
    for (const SceneObject* around = &object; around; around = around->Parent()) {
        if (!around->IsActive() || around->alpha <= 0) return {};
        if (around->clips && around != &object) area = area.Intersection(around->ScreenArea());
    }
    Vec2 size = object.Size();
    // A text also shows without an area of its own.
    if (object.Get<Label>()) size = {std::max(size.x, 1.0f), std::max(size.y, 1.0f)};
    area = area.Intersection(object.ToWorld().Bounds({0, 0, size.x, size.y}));
    // What has no area is where its parts are.
    for (const auto& child : object.Children()) {
        if (!area.IsEmpty()) break;
        area = VisibleArea(*child);
    }
    return area;
}

std::string WhyHidden(const SceneObject& object) {
    for (const SceneObject* around = &object; around; around = around->Parent()) {
        if (!around->IsSwitchedOn()) return "hidden: " + around->Path() + " is not active";
        if (around->alpha <= 0) return "hidden: " + around->Path() + " is transparent";
    }
    return "off the screen";
}

std::string PlainText(std::string_view text) {
    std::string plain;
    MarkupReader reader(text, {}, TheLook());
    while (const auto letter = reader.Next())
        if (*letter != MarkupReader::wordJoiner) plain += Utf8(*letter == '\n' ? ' ' : *letter);
    return plain;
}

std::vector<std::string> ShownTexts(const SceneObject& object) {
    std::vector<std::string> texts;
    Visit(object, [&](SceneObject& part) {
        const auto* label = part.Get<Label>();
        if (label && label->IsActing() && !label->Text().empty() && !VisibleArea(part).IsEmpty())
            texts.push_back(PlainText(label->Text()));
    });
    return texts;
}

Aim AimAt(const SceneObject& object) {
    Rect area = VisibleArea(object);
    if (area.IsEmpty()) return {{}, nullptr, WhyHidden(object)};

    // A finger presses the thing itself, a part of it, or what it is a part of: a text on a button.
    auto* touchable = object.Get<Touchable>();
    if (!touchable) {
        if (const auto inside = object.GetAll<Touchable>(false); inside.size() == 1) {
            touchable = inside.front();
            area = VisibleArea(touchable->Object());
        } else if (inside.empty()) {
            touchable = object.GetInParents<Touchable>();
        }
    }
    if (!touchable || (dynamic_cast<ScrollView*>(touchable) && &touchable->Object() != &object))
        return {area.Centre(), nullptr, "dead: nothing there can be pressed"};
    if (area.IsEmpty()) return {{}, touchable, WhyHidden(touchable->Object())};

    const Input::Hit hit = TheInput().At(area.Centre());
    if (hit.touchable != touchable)
        return {area.Centre(), touchable,
                hit.object ? "covered by " + hit.object->Path() : "out of a finger's reach"};
    if (!touchable->IsAlive()) return {area.Centre(), touchable, "dead: it cannot be pressed now"};
    return {area.Centre(), touchable, ""};
}

}  // namespace engine
