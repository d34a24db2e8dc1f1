// A small screen, written in the test, with fingers, a mouse and a keyboard.
#pragma once

#include <SDL.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/WindowEvents.h"
#include "engine/core/World.h"
#include "engine/draw/Window.h"
#include "engine/scene/SceneReader.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "support/SmallApp.h"

class Ui : public testing::Test {
protected:
    void Open(const std::string& scene) {
        app.Write("scenes/Test.xml", "<scene>" + scene + "</scene>");
        engine::TheSceneReader().Forget();
        app.driver.Open("Test");
        for (engine::Button* button : Everything<engine::Button>())
            button->OnClick.Add([this, button] { clicks.push_back(button->Object().name); });
    }
    template <class T>
    static std::vector<T*> Everything() {
        std::vector<T*> all;
        for (const auto& object : engine::TheWorld().Outermost())
            for (T* one : object->GetAll<T>()) all.push_back(one);
        return all;
    }
    template <class T>
    static T& The(std::string_view name) {
        return engine::TheWorld().Find(name)->Need<T>();
    }
    void Press(engine::Vec2 at) {
        engine::TheInput().Press(at);
        app.driver.Frame();
    }
    void Move(engine::Vec2 to) {
        engine::TheInput().Move(to);
        app.driver.Frame();
    }
    void Release(engine::Vec2 at) {
        engine::TheInput().Release(at);
        app.driver.Frame();
    }
    void TapAt(engine::Vec2 at) {
        Press(at);
        Release(at);
    }
    // As the window system hands them over.
    static void Send(std::vector<SDL_Event> events) {
        auto next = events.begin();
        engine::TakeWindowEvents(engine::TheWindow(), engine::TheInput(), [&](SDL_Event* event) {
            if (next == events.end()) return 0;
            *event = *next++;
            return 1;
        });
    }
    std::vector<std::string> Clicks() { return std::exchange(clicks, {}); }

    SmallApp app;
    std::vector<std::string> clicks;
};
