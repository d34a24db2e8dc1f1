// Highlights the results of a win in turn, once it has been counted. The message LorrantHighlight names the
// result that is bright, or Nothing when all of them are.
#include <optional>

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "poker/features/manyhands/KM100HandInterface.h"
#include "poker/features/manyhands/KM100_WinIndicatorController.h"
#include "poker/framework/dealing/Hand.h"

namespace casino::poker {

namespace {

constexpr double timeToDisplay = 2;  // seconds of a highlight, and of the rest after it
constexpr engine::Color shade{128, 128, 128};

}  // namespace

class LorrantWinIndicators : public KM100_WinIndicatorController {
protected:
    void OnEnable() override {
        KM100_WinIndicatorController::OnEnable();
        ListenTo<Message::RollUpFinished>(&LorrantWinIndicators::StartFlash);
        ListenTo<Message::JamRollup>(&LorrantWinIndicators::StartFlash);
    }

    void OnFrame() override {
        if (!beat) return KM100_WinIndicatorController::OnFrame();
        if ((beatTime += engine::TheWorld().FrameLength()) >= timeToDisplay) ShowBeat(*beat + 1);
    }

    void EvaluationsBegin() override {
        if (beat) Highlight(HandResultType::Nothing);
        beat.reset();
        KM100_WinIndicatorController::EvaluationsBegin();
    }

private:
    void StartFlash() {
        if (!WinIndicators.empty()) ShowBeat(0);
    }

    // Even beats highlight a plate, odd ones rest.
    void ShowBeat(int number) {
        beat = number % (2 * static_cast<int>(WinIndicators.size()));
        beatTime = 0;
        const int plate = *beat / 2;
        SetPage(std::max(plate / rowsOnPage, 1));
        Highlight(*beat % 2 == 0 ? WinIndicators[plate]->ResultShown : HandResultType::Nothing);
    }

    void Highlight(HandResultType result) const {
        for (KM100_DoubleWinIndicator* plate : WinIndicators) {
            const bool isBright = result == HandResultType::Nothing || plate->ResultShown == result;
            const engine::Color color = GetResultColor(plate->ResultShown);
            plate->SetColor(isBright ? color : color * shade);
        }
        Send<PublicMessage::LorrantHighlight>(result);
    }

    std::optional<int> beat;
    double beatTime = 0;
};
REGISTER_COMPONENT(LorrantWinIndicators);

// A small hand lies in the shade while another result is highlighted. Where there is room, its win stands
// below it.
class LorrantHandInterface : public KM100HandInterface {
public:
    void HideHandIndicator() override {
        if (ResultWinText) ResultWinText->SetText("");
        KM100HandInterface::HideHandIndicator();
    }

protected:
    void Describe(engine::Fields& fields) override {
        KM100HandInterface::Describe(fields);
        fields("ResultWinText", ResultWinText);
    }

    void OnEnable() override {
        KM100HandInterface::OnEnable();
        Listen(On<PublicMessage::LorrantHighlight>(), [this](HandResultType result) {
            const bool isBright =
                GetHandIndex() == 0 || result == HandResultType::Nothing || result == GetHand().GetResult();
            for (const auto& card : cardSprites) card->SetInShade(!isBright || Bet == 0);
            const engine::Color color = GetResultColor(GetHand().GetResult());
            ResultSprite->style.tint = isBright ? color : color * shade;
            if (ResultWinText) ResultWinText->Object().alpha = isBright ? 1 : 0.5f;
        });
    }

    void LightWinningCards(HandResultType result) override {
        KM100HandInterface::LightWinningCards(result);
        if (ResultWinText && result != HandResultType::Nothing)
            ResultWinText->SetText(CreditsText(GetHand().WinFor(result)));
    }

private:
    engine::Ref<engine::Label> ResultWinText;
};
REGISTER_COMPONENT(LorrantHandInterface);

}  // namespace casino::poker
