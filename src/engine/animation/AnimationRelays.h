// Two components that tell game code how far the Animator on their object has come.
#pragma once

#include <map>
#include <string>

#include "engine/core/Component.h"

namespace engine {

// Runs actions when the animation reaches a mark of their name.
class AnimationEventEmitter : public Component {
public:
    void On(const std::string& mark, std::function<void()> action) { events[mark].Add(std::move(action)); }
    // At the next mark of that name only, after the actions given to On.
    void OnOnce(const std::string& mark, std::function<void()> action) {
        onceActions[mark].push_back(std::move(action));
    }
    void Trigger(const std::string& mark);

protected:
    void OnEnable() override;

private:
    std::map<std::string, Event<>> events;
    std::map<std::string, std::vector<std::function<void()>>> onceActions;
};

// Reports that the animation has ended, with the object that it played on.
class OnAnimationCompleteListener : public Component {
public:
    Event<SceneObject&> OnAnimationComplete;

    void AnimationComplete() { OnAnimationComplete.Raise(Object()); }
    void UnsubscribeAllHandlers() { OnAnimationComplete.Clear(); }

protected:
    void OnEnable() override;
};

}  // namespace engine
