#include "engine/animation/AnimationFile.h"

#include <pugixml.hpp>

#include "engine/Engine.h"
#include "engine/Letters.h"
#include "engine/animation/FrameList.h"
#include "engine/content/Content.h"
#include "engine/core/Fields.h"

namespace engine {

namespace {

std::string_view Trimmed(std::string_view text) {
    const size_t first = text.find_first_not_of(" \n\t");
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(" \n\t") - first + 1);
}

const std::map<std::string_view, PartValue> partValues{{"at", PartValue::At},
                                                       {"scale", PartValue::Scale},
                                                       {"rotation", PartValue::Rotation},
                                                       {"alpha", PartValue::Alpha}};

class Reader {
public:
    AnimationFile file;

    void Read(pugi::xml_node root) {
        for (const pugi::xml_node node : root.children()) {
            where = node;
            const std::string_view kind = node.name();
            if (kind == "clip")
                file.clips.push_back(ReadClip(node));
            else if (node.type() == pugi::node_element)
                throw FieldError("there is no element '" + std::string(kind) + "'");
        }
        for (const AnimationClip& clip : file.clips)
            if (!clip.then.empty() && !file.Find(clip.then))
                throw FieldError("there is no clip '" + clip.then + "'");
    }

    pugi::xml_node where;

private:
    const SceneObject nobody{"animation"};

    template <class T>
    T To(std::string_view text) {
        T value{};
        ReadField(value, Trimmed(text), nobody);
        return value;
    }

    // "0.2: 0 -20 OutBack"
    AnimationKey ReadKey(std::string_view text) {
        const size_t colon = text.find(':');
        if (colon == std::string_view::npos)
            throw FieldError("'" + std::string(text) + "' is not a key like '0.5: 1'");
        AnimationKey key{To<float>(text.substr(0, colon)), {}, Ease::InOutSine};
        std::string_view value = Trimmed(text.substr(colon + 1));
        if (value.empty()) throw FieldError("'" + std::string(text) + "' has no value");
        if (const size_t blank = value.rfind(' ');
            std::isalpha(static_cast<unsigned char>(value[blank + 1]))) {
            key.ease = To<Ease>(value.substr(blank + 1));
            value = value.substr(0, blank);
        }
        key.value = To<Vec2>(value);
        return key;
    }

    AnimatedPart ReadPart(pugi::xml_node node) {
        AnimatedPart part;
        for (const pugi::xml_attribute attribute : node.attributes()) {
            const std::string_view name = attribute.name(), value = attribute.value();
            if (name == "name") {
                part.name = value;
            } else if (name == "pictures") {
                part.pictures = ReadFrames(value);
            } else if (name == "rate") {
                part.rate = std::max(0.01f, To<float>(value));
            } else if (name == "from") {
                part.from = To<float>(value);
            } else if (const auto what = partValues.find(name); what != partValues.end()) {
                AnimatedPart::Track track{what->second, {}};
                for (const std::string_view key : SplitList(value, ',')) track.keys.push_back(ReadKey(key));
                if (!std::ranges::is_sorted(track.keys, {}, &AnimationKey::time) || track.keys.empty())
                    throw FieldError("the keys of " + std::string(name) + " are not in order");
                part.tracks.push_back(std::move(track));
            } else {
                throw FieldError("a part has no '" + std::string(name) + "'");
            }
        }
        return part;
    }

    AnimationClip ReadClip(pugi::xml_node node) {
        AnimationClip clip{.name = node.attribute("name").value(),
                           .then = node.attribute("then").value(),
                           .loops = node.attribute("loops").as_bool()};
        for (const pugi::xml_node child : node.children()) {
            where = child;
            if (std::string_view(child.name()) == "mark") {
                clip.marks.push_back(
                    {To<float>(child.attribute("at").value()), child.attribute("name").value()});
                clip.length = std::max(clip.length, clip.marks.back().time);
            } else if (std::string_view(child.name()) == "part") {
                const AnimatedPart& part = clip.parts.emplace_back(ReadPart(child));
                for (const auto& track : part.tracks)
                    clip.length = std::max(clip.length, track.keys.back().time);
                if (!part.pictures.empty())
                    clip.length = std::max(clip.length,
                                           part.from + static_cast<float>(part.pictures.size()) / part.rate);
            } else if (child.type() == pugi::node_element) {
                throw FieldError("a clip has only parts and marks");
            }
        }
        std::ranges::stable_sort(clip.marks, {}, &AnimationClip::Mark::time);
        if (const auto seconds = node.attribute("seconds")) clip.length = To<float>(seconds.value());
        return clip;
    }
};

}  // namespace

Vec2 AnimatedPart::Track::At(float time) const {
    const auto next = std::ranges::find_if(keys, [&](const AnimationKey& key) { return key.time > time; });
    if (next == keys.begin()) return next->value;
    const AnimationKey& before = *std::prev(next);
    if (next == keys.end()) return before.value;
    return Lerp(before.value, next->value,
                Eased(next->ease, (time - before.time) / (next->time - before.time)));
}

const AnimationClip* AnimationFile::Find(std::string_view clip) const {
    const auto found = std::ranges::find(clips, clip, &AnimationClip::name);
    return found == clips.end() ? nullptr : &*found;
}

std::shared_ptr<const AnimationFile> AnimationFile::Get(const std::string& name) {
    static std::map<std::string, std::weak_ptr<const AnimationFile>> known;
    if (auto held = known[name].lock()) return held;

    const std::string path = "animations/" + name + ".xml";
    const auto text = TheContent().Read(path);
    if (!text) throw std::runtime_error("there is no " + path);
    const auto fail = [&](std::ptrdiff_t offset, const char* what) {
        throw std::runtime_error(
            fmt::format("{}:{}: {}", TheContent().SourceOf(path), LineNumber(*text, offset), what));
    };
    pugi::xml_document document;
    const auto result = document.load_buffer(text->data(), text->size());
    if (!result) fail(result.offset, result.description());
    Reader reader;
    try {
        reader.Read(document.child("animations"));
    } catch (const FieldError& error) {
        fail(reader.where.offset_debug(), error.what());
    }
    auto read = std::make_shared<const AnimationFile>(std::move(reader.file));
    known[name] = read;
    return read;
}

}  // namespace engine
