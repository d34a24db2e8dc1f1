// A prompt that shows several messages by turns, on the label of its object.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace casino::keno {

class CyclingPrompt : public engine::Component {
public:
    // From the first, round and round.
    void Cycle(std::vector<std::string> messages);
    // Stands until something else is asked for.
    void Hold(std::string_view message);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Routine ShowByTurns(std::vector<std::string> messages);

    float flashRate = 3;  // seconds for each message; 0: none shows
    float gap = 0;        // seconds without any between two
    engine::RunningRoutine cycling;
};

}  // namespace casino::keno
