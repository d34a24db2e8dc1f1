#include "engine/ui/DialogShade.h"

#include <algorithm>

#include "engine/core/ComponentType.h"
#include "engine/core/RunState.h"
#include "engine/core/World.h"

namespace engine {

REGISTER_COMPONENT(DialogShade);

struct DialogShade::Latest {
    Ref<DialogShade> opened;
    Ref<SceneObject> clearing;  // what is left of one whose dialog has gone
};

float DialogShade::Depth() const {
    return std::clamp(static_cast<float>(TheWorld().Now() - since) / seconds, 0.0f, 1.0f);
}

void DialogShade::StartAt(float depth) { since = TheWorld().Now() - depth * seconds; }

void DialogShade::OnEnable() {
    Latest& latest = RunState<Latest>();
    StartAt(latest.clearing ? latest.clearing->alpha : 0);
    if (latest.clearing) latest.clearing->Destroy();
    latest.opened = this;
}

void DialogShade::OnDisable() {
    const float depth = Depth() * Object().alpha;
    Latest& latest = RunState<Latest>();
    if (latest.opened == this) latest.opened = nullptr;
    if (latest.opened && latest.opened->Depth() < depth) return latest.opened->StartAt(depth);

    const SceneObject* gone = &Object();
    while (gone->Parent() && !gone->Parent()->IsActive()) gone = gone->Parent();
    if (!gone->Parent()) return;
    SceneObject& rest = gone->Parent()->AddChild("ClearingShade");
    rest.SetIndex(gone->Index());
    rest.stretch = Insets{-2000, -2000, -2000, -2000};
    rest.alpha = depth;
    rest.Add<Shade>().color = color;
    FadeTo(rest, 0, seconds * depth).OnDone([&rest] { rest.Destroy(); });
    latest.clearing = rest;
}

void DialogShade::OnDraw(Painter& painter, Vec2 size) {
    painter.FillRect({0, 0, size.x, size.y}, color.WithAlpha(static_cast<uint8_t>(color.a * Depth())));
}

}  // namespace engine
