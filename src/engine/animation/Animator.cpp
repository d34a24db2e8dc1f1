#include "engine/animation/Animator.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/ui/Picture.h"

namespace engine {

REGISTER_COMPONENT(Animator);

void Animator::Describe(Fields& fields) { fields("file", fileName)("play", first)("speed", speed); }

void Animator::OnWake() { file = AnimationFile::Get(fileName); }

void Animator::OnEnable() {
    if (!first.empty()) Play(first);
}

const std::string& Animator::Current() const {
    static const std::string none;
    return clip ? clip->name : none;
}

float Animator::LengthOf(std::string_view name) const {
    const AnimationClip* found = file ? file->Find(name) : nullptr;
    return found ? found->length : 0;
}

void Animator::Play(std::string_view name) {
    if (!IsActing() || !file) return;
    const AnimationClip* next = file->Find(name);
    if (!next) throw std::runtime_error("there is no clip '" + std::string(name) + "' in " + fileName);
    Begin(*next);
}

void Animator::Begin(const AnimationClip& next) {
    Stop();
    clip = &next;
    time = 0;
    hasEnded = false;
    ++runs;
    for (const AnimatedPart& part : next.parts) {
        SceneObject& object = part.name == "." ? Object() : Object().Need(part.name);
        actors.push_back({object, &part, object.at, object.scale, object.rotation, object.alpha});
    }
    Pose(0);
    RaiseMarks(-1, 0);
}

void Animator::Stop() {
    for (const Actor& actor : actors) {
        if (!actor.object) continue;
        for (const auto& track : actor.part->tracks) {
            if (track.what == PartValue::At) actor.object->at = actor.at;
            if (track.what == PartValue::Scale) actor.object->scale = actor.scale;
            if (track.what == PartValue::Rotation) actor.object->rotation = actor.rotation;
            if (track.what == PartValue::Alpha) actor.object->alpha = actor.alpha;
        }
        if (auto* picture = actor.object->Get<Picture>(); picture && !actor.part->pictures.empty())
            picture->ShowInstead({});
    }
    actors.clear();
    clip = nullptr;
}

void Animator::Pose(float now) const {
    for (const Actor& actor : actors) {
        if (!actor.object) continue;
        for (const auto& track : actor.part->tracks) {
            const Vec2 value = track.At(now);
            if (track.what == PartValue::At) actor.object->at = actor.at + value;
            if (track.what == PartValue::Scale) actor.object->scale = actor.scale * value;
            if (track.what == PartValue::Rotation) actor.object->rotation = actor.rotation + value.x;
            if (track.what == PartValue::Alpha) actor.object->alpha = actor.alpha * value.x;
        }
        const auto& pictures = actor.part->pictures;
        if (pictures.empty() || now < actor.part->from) continue;
        const auto frame = static_cast<size_t>((now - actor.part->from) * actor.part->rate + 1e-3f);
        actor.object->Need<Picture>().ShowInstead(pictures[std::min(frame, pictures.size() - 1)]);
    }
}

// Raises the marks after `from` and up to `to`. False when a handler has begun or stopped a clip.
bool Animator::RaiseMarks(float from, float to) {
    const int run = runs;
    const std::shared_ptr<const AnimationFile> held = file;
    for (const AnimationClip::Mark& mark : clip->marks) {
        if (mark.time <= from || mark.time > to) continue;
        OnMark.Raise(mark.name);
        if (run != runs || !clip) return false;
    }
    return true;
}

void Animator::OnFrame() {
    if (!IsPlaying()) return;
    float before = std::exchange(time, time + static_cast<float>(TheWorld().FrameLength()) * speed);
    while (clip->loops && clip->length > 0 && time >= clip->length) {
        if (!RaiseMarks(before, clip->length)) return;
        time -= clip->length;
        before = -1;
    }
    const bool isOver = !clip->loops && time >= clip->length;
    if (isOver) time = clip->length;
    Pose(time);
    if (!RaiseMarks(before, time) || !isOver) return;

    hasEnded = true;
    const int run = runs;
    const AnimationClip& ended = *clip;
    OnEnded.Raise(ended.name);
    if (run == runs && clip && !ended.then.empty()) Begin(*file->Find(ended.then));
}

}  // namespace engine
