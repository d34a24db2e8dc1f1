#include "engine/animation/FrameList.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"

namespace engine {

std::vector<PictureRef> ReadFrames(std::string_view text) {
    constexpr int most = 1000;
    constexpr std::string_view digits = "0123456789";
    std::vector<PictureRef> frames;
    for (const std::string_view part : SplitList(text, ' ')) {
        const size_t dots = part.find("..");
        if (dots == std::string_view::npos) {
            frames.push_back(ThePictures().Get(part));
            continue;
        }
        const std::string_view start = part.substr(0, dots);
        const size_t number = start.find_last_not_of(digits) + 1;
        int first = 0, last = 0;
        const SceneObject nobody("frames");
        ReadField(first, start.substr(number), nobody);
        ReadField(last, part.substr(dots + 2), nobody);
        if (last < first || last - first > most)
            throw FieldError("'" + std::string(part) + "' is not a row of pictures");
        const auto width = static_cast<int>(start.size() - number);
        for (int index = first; index <= last; ++index)
            frames.push_back(
                ThePictures().Get(fmt::format("{}{:0{}}", start.substr(0, number), index, width)));
    }
    return frames;
}

}  // namespace engine
