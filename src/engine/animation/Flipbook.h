// Shows a row of pictures, one after the other, in place of its object's own picture.
//
//     <Picture name="keno/egg"/>
//     <Flipbook frames="keno/egg-1..12" rate="24" marks="7 Cracked"/>
#pragma once

#include "engine/core/Component.h"
#include "engine/draw/Pictures.h"

namespace engine {

class Flipbook : public Component {
public:
    // The frame that a mark names now shows; the last frame of a run that does not loop has had its time.
    Event<const std::string&> OnMark;
    Event<> OnEnded;

    // Plays from the first frame.
    void Play();
    // Shows the object's own picture again.
    void Stop();
    bool IsPlaying() const { return isPlaying; }
    // The length of one run through its frames, in seconds.
    double Length() const { return static_cast<double>(pictures.size()) / rate; }

protected:
    void Describe(Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override { Stop(); }
    void OnFrame() override;

    float rate = 24;      // frames a second
    bool plays = true;    // as soon as it is enabled
    bool returns = true;  // at its end the object's own picture shows again, not the last frame

private:
    void Show(int index);
    double TimeOfFrame() const;

    std::string frames;
    bool loops = false;
    float loopDelay = 0;             // seconds for which the last frame stays before the next run
    std::vector<std::string> marks;  // "7 Cracked|12 Open": at which frame, counted from 1

    std::vector<PictureRef> pictures;
    bool isPlaying = false;
    int current = 0, runs = 0;
    double time = 0;
};

}  // namespace engine
