#include "engine/animation/Flipbook.h"

#include "engine/animation/FrameList.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/ui/Picture.h"

namespace engine {

REGISTER_COMPONENT(Flipbook);

void Flipbook::Describe(Fields& fields) {
    fields("frames", frames)("rate", rate)("loops", loops)("loopDelay", loopDelay);
    fields("plays", plays)("marks", marks);
}

void Flipbook::OnWake() {
    pictures = ReadFrames(frames);
    rate = std::max(0.01f, rate);
    loopDelay = std::max(0.0f, loopDelay);
}

void Flipbook::OnEnable() {
    if (plays) Play();
}

void Flipbook::Play() {
    if (pictures.empty() || !IsActing()) return;
    isPlaying = true;
    time = 0;
    ++runs;
    Show(0);
}

void Flipbook::Stop() {
    isPlaying = false;
    if (auto* picture = Get<Picture>()) picture->ShowInstead({});
}

void Flipbook::Show(int index) {
    current = index;
    Need<Picture>().ShowInstead(pictures[index]);
    for (const std::string& mark : marks) {
        const size_t blank = mark.find(' ');
        int frame = 0;
        ReadField(frame, std::string_view(mark).substr(0, blank), Object());
        if (frame == index + 1 && blank != std::string::npos) OnMark.Raise(mark.substr(blank + 1));
    }
}

double Flipbook::TimeOfFrame() const {
    return 1.0 / rate + (loops && current + 1 == std::ssize(pictures) ? loopDelay : 0);
}

void Flipbook::OnFrame() {
    if (!isPlaying) return;
    time += TheWorld().FrameLength();
    const int run = runs;
    // Every frame is shown in turn, so that no mark is skipped; a handler may stop or restart the flipbook.
    while (isPlaying && run == runs && time >= TimeOfFrame() - 1e-7) {
        time -= TimeOfFrame();
        if (current + 1 < std::ssize(pictures)) {
            Show(current + 1);
        } else if (loops) {
            Show(0);
        } else {
            isPlaying = false;
            if (returns) Stop();
            OnEnded.Raise();
        }
    }
}

}  // namespace engine
