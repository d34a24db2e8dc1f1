#include "lobby/club/DataHandler.h"

#include "engine/core/Fields.h"
#include "foundation/Counted.h"
#include "webclient/network/Connection.h"

namespace casino {

void DataHandler::Describe(engine::Fields& fields) {
    fields("infoButtons", infoButtons)("infoTexts", infoTexts)("infoPopUp", infoPopUp);
}

void DataHandler::OnEnable() {
    Listen(PlayersClubManager::OnPlayersClubDataUpdated, &DataHandler::SetData);
    Listen(Connection::onNetworkStateChange, [this](bool) { SetData(PlayersClubManager::Data()); });
    for (size_t index = 0; index < infoButtons.size(); ++index)
        Listen(infoButtons[index]->OnClick,
               [this, index] { SetInfo(infoTexts.at(index), infoButtons[index]->Object()); });
    if (infoPopUp) infoPopUp->Close();
    SetData(PlayersClubManager::Data());
}

std::string DataHandler::Points(int64_t points) { return Counted(points, "point"); }

// The bubble stands on its tail, which points at the button.
void DataHandler::SetInfo(const std::string& text, const engine::SceneObject& button) {
    constexpr float aboveButton = 34;
    infoPopUp->Open();
    const engine::SceneObject& around = infoPopUp->Object();
    engine::SceneObject& tail = around.Need("Tail");
    engine::SceneObject& bubble = around.Need("Bubble");
    bubble.Need<engine::Label>().SetText(text);
    tail.SetWorldPosition(button.WorldPosition());
    tail.at.y -= aboveButton - tail.Size().y;
    const float width = bubble.Size().x;
    bubble.at = {std::max(0.0f, std::min(tail.Position().x - width / 2, around.Size().x - width)),
                 tail.at.y + 2 - around.Size().y};
}

}  // namespace casino
