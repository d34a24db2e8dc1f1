// The shade behind a dialog. The screen darkens and clears within a moment; touches are blocked from the
// first frame on, and only while the dialog is open. Where one dialog follows another, the screen stays dark.
#pragma once

#include "engine/core/Ref.h"
#include "engine/ui/Picture.h"

namespace engine {

class DialogShade : public Shade {
public:
    static constexpr float seconds = 0.16f;  // how long the screen takes to darken, and to clear

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnDraw(Painter& painter, Vec2 size) override;

private:
    struct Latest;

    // How dark it has got, from 0 to 1.
    float Depth() const;
    void StartAt(float depth);

    double since = 0;
};

}  // namespace engine
