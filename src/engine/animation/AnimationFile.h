// Named clips that move parts of an object, as an artist writes them down in animations/NAME.xml:
//
//     <animations>
//       <clip name="Idle" loops="true">
//         <part name="Star" rotation="0: 0, 4: 360"/>
//       </clip>
//       <clip name="Hatch" then="Idle">
//         <part name="Egg" at="0: 0 0, 0.2: 0 -20 OutBack, 0.5: 0 0 OutBounce" alpha="0.5: 1, 0.8: 0"/>
//         <part name="Flash" pictures="keno/flash-1..6" rate="12" from="0.2"/>
//         <mark name="Open" at="0.5"/>
//       </clip>
//     </animations>
//
// A key is "seconds: value", with the ease on the way there (InOutSine unless named). Parts move relative to
// where they stand when the clip begins: at is a distance, rotation an angle added, scale and alpha factors.
// The part "." is the object itself. A clip ends with its last key, picture or mark, unless it says how many
// `seconds` it lasts.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Tween.h"
#include "engine/draw/Pictures.h"

namespace engine {

enum class PartValue : uint8_t { At, Scale, Rotation, Alpha };

struct AnimationKey {
    float time;
    Vec2 value;
    Ease ease;
};

struct AnimatedPart {
    std::string name;
    struct Track {
        PartValue what;
        std::vector<AnimationKey> keys;
        Vec2 At(float time) const;
    };
    std::vector<Track> tracks;
    std::vector<PictureRef> pictures;
    float rate = 24, from = 0;
};

struct AnimationClip {
    struct Mark {
        float time;
        std::string name;
    };

    std::string name;
    std::string then;  // the clip that follows
    bool loops = false;
    float length = 0;
    std::vector<AnimatedPart> parts;
    std::vector<Mark> marks;  // in order of time
};

struct AnimationFile {
    std::vector<AnimationClip> clips;

    const AnimationClip* Find(std::string_view clip) const;

    // The file of that name, read once for all who use it at the same time. Throws an error that names file
    // and line.
    static std::shared_ptr<const AnimationFile> Get(const std::string& name);
};

}  // namespace engine
