// Photographs the running game, without the bars around it, at the size that the operator's site shows.
#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/draw/Pictures.h"

namespace casino {

class CaptureScreenshot : public engine::Component {
public:
    static inline engine::Ref<CaptureScreenshot> instance;

    // At the end of this frame.
    engine::Routine CaptureScreen();

    // The last capture, and as text its JPEG file, which is filled up to the size of the site.
    engine::PictureRef Screenshot;
    std::string capturedBase64String;

protected:
    void OnWake() override { instance = this; }
};

}  // namespace casino
