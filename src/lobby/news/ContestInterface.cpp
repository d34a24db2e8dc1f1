#include "lobby/news/ContestInterface.h"

#include "engine/core/Fields.h"
#include "engine/ui/ForeignText.h"
#include "engine/ui/Picture.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(ContestInterface);
REGISTER_COMPONENT(ContestInterfaceManager);

void ContestInterface::Describe(engine::Fields& fields) {
    fields("gameNameText", gameNameText)("blurbText", blurbText)("gameImage", gameImage);
}

void ContestInterface::SetupContest(const ContestData& data) {
    engine::ForeignText::Show(*gameNameText, data.gamename);
    engine::ForeignText::Show(*blurbText, data.blurb);
    gameImage->SetPicture(data.contestImage);
    gameImage->Object().SetActive(!!data.contestImage);
}

void ContestInterfaceManager::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("dailyContestInterface", cards[0])("weeklyContestInterface", cards[1]);
    fields("monthlyContestInterface", cards[2])("kenoWeeklyContestInterface", cards[3]);
    fields("noContests", noContests);
}

void ContestInterfaceManager::OnEnable() {
    DialogPanel::OnEnable();
    Listen(MotherAPI::onContestsResponse, &ContestInterfaceManager::RetrievePersistedContestData);
    Listen(APIInterface::onContestImageDownloaded,
           [this](const ContestData&) { RetrievePersistedContestData(); });
    Listen(Connection::onNetworkStateChange, [this](bool) { RefreshContests(); });
}

void ContestInterfaceManager::Open() {
    DialogPanel::Open();
    RefreshContests();
    MotherAPI::FetchContestImages();
    RetrievePersistedContestData();
}

void ContestInterfaceManager::RefreshContests() const {
    if (Connection::IsConnected() && !MotherAPI::ContestsSet()) MotherAPI::RequestContests();
}

void ContestInterfaceManager::RetrievePersistedContestData() {
    const std::vector<ContestData*> contests = APIInterface::GetContestResponse().Contests();
    for (size_t index = 0; index < cards.size(); ++index) {
        const auto found =
            std::ranges::find(contests, static_cast<ContestData::Contest>(index), &ContestData::contestType);
        cards[index]->Object().SetActive(found != contests.end());
        if (found != contests.end()) cards[index]->SetupContest(**found);
    }
    noContests->SetActive(contests.empty());
}

}  // namespace casino
