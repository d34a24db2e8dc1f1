// A prompt that shows several messages in turn, on the label of its object.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace casino::keno {

class CyclingPrompt : public engine::Component {
public:
    // Starts with the first message, and repeats them all.
    void Cycle(std::vector<std::string> messages);
    // The message stays until another call replaces it.
    void Hold(std::string_view message);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Routine ShowByTurns(std::vector<std::string> messages);

    float flashRate = 3;  // seconds for each message; 0: Cycle shows none
    float gap = 0;        // seconds without text between two messages
    engine::RunningRoutine cycling;
};

}  // namespace casino::keno
