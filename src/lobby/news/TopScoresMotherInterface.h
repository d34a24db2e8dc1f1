// The ticker of the site's top scores, which shows one after the other.
#pragma once

#include "engine/core/Component.h"
#include "webclient/records/LobbyRecords.h"

namespace engine {
class Label;
}

namespace casino {

class TopScoresMotherInterface : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    // Without any entries the ticker is hidden.
    void TopScoresRetrieved(const std::vector<TopScoreEntry>& entries);
    engine::Routine RotateThroughScores(std::vector<TopScoreEntry> topScores);

    engine::Ref<engine::SceneObject> displayGroup;
    engine::Ref<engine::Label> displayText;
    engine::RunningRoutine topScoresRotater;
};

}  // namespace casino
