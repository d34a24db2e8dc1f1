// Photographs the running game, without the bars around it, at the size that the operator's site shows.
#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/draw/Pictures.h"

namespace casino {

class CaptureScreenshot : public engine::Component {
public:
    static inline engine::Ref<CaptureScreenshot> instance;

    // Takes the photograph at the end of this frame.
    engine::Routine CaptureScreen();

    // The last capture, and a JPEG file of it as Base64 text. The file has dark bands, which fill it up to
    // the size that the site shows.
    engine::PictureRef Screenshot;
    std::string capturedBase64String;

protected:
    void OnWake() override { instance = this; }
};

}  // namespace casino
