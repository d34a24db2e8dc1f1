// Two ways for game code to hear of what the Animator beside them plays.
#pragma once

#include <map>
#include <string>

#include "engine/core/Component.h"

namespace engine {

// Runs actions when the animation reaches a mark of their name.
class AnimationEventEmitter : public Component {
public:
    void On(const std::string& mark, std::function<void()> action) { events[mark].Add(std::move(action)); }
    // At the next mark of that name only, after the lasting ones.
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

// Tells that the animation has ended, and of which object.
class OnAnimationCompleteListener : public Component {
public:
    Event<SceneObject&> OnAnimationComplete;

    void AnimationComplete() { OnAnimationComplete.Raise(Object()); }
    void UnsubscribeAllHandlers() { OnAnimationComplete.Clear(); }

protected:
    void OnEnable() override;
};

}  // namespace engine
