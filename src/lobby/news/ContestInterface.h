// The site's contests: a card for each, and the panel that holds the four.
#pragma once

#include <array>

#include "foundation/dialogs/DialogPanel.h"
#include "webclient/records/LobbyRecords.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace casino {

class ContestInterface : public engine::Component {
public:
    void SetupContest(const ContestData& data);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<engine::Label> gameNameText, blurbText;
    engine::Ref<engine::Picture> gameImage;
};

// The panel of all contests. It shows what was last known, even offline.
class ContestInterfaceManager : public DialogPanel {
public:
    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void RefreshContests() const;
    void RetrievePersistedContestData();

    std::array<engine::Ref<ContestInterface>, 4> cards;  // in the order of ContestData::Contest
    engine::Ref<engine::SceneObject> noContests;
};

}  // namespace casino
