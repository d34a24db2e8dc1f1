// What a player sees of a scene: which objects show, where, and what they say.
#pragma once

#include <source_location>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Geometry.h"

namespace engine {

class SceneObject;
class Touchable;

// Something that a player points out: an object's name ("Start"), a path that leads to it ("PlayBar/Start",
// where other objects may lie between the two), or in quotes the text that it shows ("'START'").
struct Target {
    Target(const char* words, std::source_location where = std::source_location::current())
        : Target(std::string_view(words), where) {}
    Target(std::string_view words, std::source_location where = std::source_location::current());
    Target(const std::string& words, std::source_location where = std::source_location::current())
        : Target(std::string_view(words), where) {}

    std::string name;
    bool isText = false;
    std::source_location where;  // who asks, for the message when it fails
};

// All objects that the target can mean, in file order.
std::vector<SceneObject*> FindAll(const Target& target);

// Where an object shows on the screen; empty when no part of it does.
Rect VisibleArea(const SceneObject& object);
// Why it does not show, such as "hidden: Lobby/Menu is not active".
std::string WhyHidden(const SceneObject& object);

// The text of a label as it reads: without tags, in one line.
std::string PlainText(std::string_view text);
// The texts that an object and all below it show.
std::vector<std::string> ShownTexts(const SceneObject& object);

// What a finger does when it presses an object: where it goes down and what feels it, or why nothing does.
struct Aim {
    Vec2 point;
    Touchable* touchable = nullptr;
    std::string obstacle;
};
Aim AimAt(const SceneObject& object);

}  // namespace engine
