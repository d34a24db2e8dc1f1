// The check of a screen, as a test's expectation. With SHOTS=FOLDER the picture is kept there.
#pragma once

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/play/Driver.h"
#include "engine/play/ScreenCheck.h"

inline void ExpectTidy(engine::Driver& driver, const std::string& name) {
    driver.Wait(0.5);
    EXPECT_EQ(engine::CheckScreen(driver), std::vector<std::string>()) << name;
    const char* folder = std::getenv("SHOTS");
    if (!folder) return;
    // What is scaled gets its sharp pixels only after it has stood for some drawings.
    for (int drawing = 0; drawing < 4; ++drawing) engine::TheEngine().Draw();
    engine::Driver::Shot(std::filesystem::path(folder) / (name + ".png"));
}
