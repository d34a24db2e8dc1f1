// What a poker game has kept for its next rounds, as it stands in the device's secret store:
//
//     CarriedEntry{"Vantrel_3H"}.Set("8 4 1 1 1  1 1 1 1 1  1 1 1 1 1");
//     EXPECT_EQ(CarriedEntry{"Vantrel_3H"}.Get(), "4 1 1 1 1 ...");
#pragma once

#include <string>

#include "engine/Engine.h"
#include "engine/store/SecretStore.h"

struct CarriedEntry {
    std::string scene;
    std::string table = "F0SF0";  // empty where all pay tables share the numbers
    std::string owner = "free";   // or the number of a member, who won them on his balance

    std::string Key() const {
        return "carriedover_" + scene + "_" + owner + (table.empty() ? "" : "_" + table);
    }
    std::string Get() const { return engine::TheSecrets().GetText(Key()); }
    void Set(std::string_view numbers) const { engine::TheSecrets().SetText(Key(), numbers); }
};
