// Builds objects from the XML of scenes and prefabs. A lower-case element is structure (object, use, grid), a
// PascalCase element is a component of the object around it, and its attributes are the component's fields;
// enabled="false" switches it off.
//
//     <scene name="ClassicKeno">
//       <use prefab="keno/table" speeds="0.25 0.12 0.05"/>
//     </scene>
//
//     <prefab name="keno/board" spot="keno/spot">           attributes are parameters with their defaults
//       <object name="Board" at="40 96" size="800 520">
//         <KenoBoard values="Spot*"/>
//         <grid count="80" columns="10" cell="80 64">        {n} runs from 1, or from `first`
//           <use prefab="{spot}" name="Spot{n}" number="{n}"/>
//         </grid>
//       </object>
//     </prefab>
//
// An object is placed by name, at, size, anchor, pivot, scale, rotation, alpha, layer, active, interactable,
// blocks, clips (see SceneObject.h), and outermost ones by keep. stretch="left top right bottom" lets it grow
// with its parent; with height="58" it does so in its width only, with width="300" in its height only. anchor
// and pivot also take names: top-left, top, top-right, left, center and so on.
//
// An attribute of `use` that the prefab names as a parameter goes there; any other places its outermost
// object. What stands inside `use` goes into that object, except for `change` and `remove`, which reach into
// what the prefab made:
//
//     <use prefab="keno/table" game="NesbrynKeno" paytable="Nesbryn">
//       <change path="Board" at="16 100">           changes the object's place
//         <Picture name="nesbryn/board"/>           sets fields of the component that it has, or adds one
//         <NesbrynKenoBoard replaces="KenoBoard"/>  takes another's place, and the fields given to it
//         <object name="Bolt" before="Sparks"/>     a new child: the last, or before the one named
//       </change>
//       <remove path="PlayBar/Speed"/>              an object, or with component="Animator" only that
//     </use>
//
// A path is a name, or names with "/" between them, at any depth; with a final * it means all that match. One
// that matches nothing is an error. Where two classes have one name, <component type="poker::Wheel"/> tells
// them apart. Scene files may come from outside: depth, count and size are bounded.
#pragma once

#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/ComponentType.h"
#include "engine/core/SceneObject.h"

namespace engine {

class Content;

// "content/core/scenes/Menu.xml:12: there is no component 'Buton'"
class SceneError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

class SceneReader {
public:
    explicit SceneReader(const Content& content);
    ~SceneReader();

    using Objects = std::vector<std::unique_ptr<SceneObject>>;
    struct Scene {
        Objects objects;
        std::vector<SceneObject*> kept;  // those that outlive the scene
    };
    Scene ReadScene(const std::string& name);
    using Parameters = std::map<std::string, std::string, std::less<>>;
    Objects ReadPrefab(const std::string& name, const Parameters& parameters = {});

    // The files are read again next time.
    void Forget();

private:
    struct Document;
    struct Scope;
    struct GivenFields;
    class Building;

    const Document& Open(const std::string& path, const char* rootName);

    const Content& content;
    std::map<std::string, std::unique_ptr<Document>> documents;
};

}  // namespace engine
