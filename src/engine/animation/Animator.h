// Plays the clips of an animation file (see AnimationFile.h) on its object and the parts below it.
//
//     <Animator file="keno/egg" play="Idle"/>
//     animator->Play("Hatch");
#pragma once

#include "engine/animation/AnimationFile.h"
#include "engine/core/Component.h"

namespace engine {

class Animator : public Component {
public:
    // A mark of the clip has been reached; a clip that does not loop has come to its end.
    Event<const std::string&> OnMark, OnEnded;
    float speed = 1;

    // Plays the clip from its start, whatever is playing. Parts first go back to where they were before.
    void Play(std::string_view clip);
    void Stop();

    // The name of the current clip, empty when there is none. A clip that has ended stays current, at its
    // last moment.
    const std::string& Current() const;
    bool IsPlaying() const { return clip && !hasEnded; }
    float LengthOf(std::string_view clip) const;

protected:
    void Describe(Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void OnFrame() override;
    void OnDisable() override { Stop(); }

private:
    // A part as it stood when the clip began.
    struct Actor {
        Ref<SceneObject> object;
        const AnimatedPart* part;
        Vec2 at, scale;
        float rotation, alpha;
    };

    void Begin(const AnimationClip& next);
    void Pose(float now) const;
    bool RaiseMarks(float from, float to);

    std::string fileName, first;
    std::shared_ptr<const AnimationFile> file;
    const AnimationClip* clip = nullptr;
    std::vector<Actor> actors;
    float time = 0;
    int runs = 0;
    bool hasEnded = false;
};

}  // namespace engine
