#include "poker/games/bonuses/ravensel/RVS_DealingSystem.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/CreditsText.h"
#include "foundation/WeightedValuePicker.h"
#include "foundation/widgets/Transitions.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/bonuses/ravensel/RVS_Rules.h"

namespace casino::poker {

REGISTER_COMPONENT(RVS_DealingSystem);
REGISTER_COMPONENT(RVS_BettingSystem);
REGISTER_COMPONENT(RVS_MostExtraHands);

namespace {

constexpr float fadeTime = 0.3f;
constexpr float showTime = 3;  // seconds, of each sign and pause

}  // namespace

void RVS_DealingSystem::Describe(engine::Fields& fields) {
    DealingSystem::Describe(fields);
    fields("shoal", shoal)("restRoom", restRoom)("frenzyRoom", frenzyRoom)("frenzyPlates", frenzyPlates);
    fields("sign", sign)("countScreen", countScreen)("congratsScreen", congratsScreen);
    fields("givesWay", givesWay)("betButtons", betButtons)("handCounts", handCounts)("totals", totals);
    fields("lastFrenzy", lastFrenzy)("forcedHands", forcedHands);
    fields("startClip", startClip)("countClip", countClip)("congratsClip", congratsClip);
    fields("musicClip", musicClip);
}

void RVS_DealingSystem::OnEnable() {
    DealingSystem::OnEnable();
    ListenTo<Message::HideWinnings>(&RVS_DealingSystem::StopBlinking);
    ListenTo<Message::OnPaytableSet>(&RVS_DealingSystem::StopBlinking);
    Listen(On<PublicMessage::FinalEvaluationReceived>(), [this](HandResultType) {
        if (isInFrenzy) ShowTotal();
    });
}

void RVS_DealingSystem::OnStart() {
    DealingSystem::OnStart();
    LayOut(GetOtherMainHands(), *restRoom, 0);
    Listen(GameStateController::instance->OnChange, [this](GameStateType next) {
        if (isInFrenzy && next == GameStateType::WaitingForDeal)
            GameStateController::instance->LockWhile(*this, CloseFrenzy());
    });
}

void RVS_DealingSystem::OnDealEnded(bool isTopAward) {
    const std::optional<int> rank = FrenzyRank(GetHand(0).GetCodes());
    if (rank && BettingSystem::instance->EveryHandHasBonus())
        drawButtonLocks.TakeWhile(*this, OpenFrenzy(*rank));
    DealingSystem::OnDealEnded(isTopAward);
}

engine::Routine RVS_DealingSystem::OpenFrenzy(int rank) {
    isInFrenzy = true;
    tapLocks.Take(*this);
    for (const auto& button : betButtons) button->SetActive(false);
    sign->SetActive(true);
    AudioManagerBehaviour::instance->PlayClip(startClip);
    music = engine::TheSounds().Play(musicClip, {.loop = true});
    co_await engine::Seconds(showTime);

    shoal->PutInPlay(DrawExtraHandCount(), GetHand(0).GetStake());
    std::vector<Hand*> others = GetAllHands();
    for (const auto& label : handCounts) label->SetText(std::to_string(others.size()));
    others.erase(others.begin());
    // The extra hands swim in from the right.
    for (ExtraHand* hand : shoal->InPlay()) hand->Object().at = {frenzyRoom->Size().x * 1.2f, 0};
    MakeRoom(true);
    LayOut(others, *frenzyRoom, 0.7f);
    ShowTotal();
    Send<Message::HideAllHandIndicators>();
    FadeOut(*sign, fadeTime);
    countScreen->SetActive(true);
    AudioManagerBehaviour::instance->PlayClip(countClip);
    co_await engine::Seconds(showTime);

    FadeOut(*countScreen, fadeTime);
    HoldEverywhere(rank);
}

engine::Routine RVS_DealingSystem::CloseFrenzy() {
    co_await engine::Seconds(showTime);
    MakeRoom(false);
    LayOut(GetOtherMainHands(), *restRoom, 0.4f);
    congratsScreen->SetActive(true);
    AudioManagerBehaviour::instance->PlayClip(congratsClip);
    co_await engine::Seconds(showTime);

    FadeOut(*congratsScreen, fadeTime);
    for (const auto& button : betButtons) button->SetActive(true);
    Send<Message::HideAllHandIndicators>();
    Send<Message::HideAllHeldIndicators>();
    engine::TheSounds().Stop(music);
    lastFrenzy->Blink();
    tapLocks.Release(*this);
    isInFrenzy = false;
}

int RVS_DealingSystem::DrawExtraHandCount() const {
    if (const std::optional<int> forced = forcedHands->Take()) return *forced;
    const FrenzyLadder ladder = FrenzyLadderFor(GameStateManagerBehaviour::GetActivePaytable()->family,
                                                static_cast<int>(Hands.size()));
    return ladder.fewest + DrawByWeight(ladder.weights);
}

// Only hand 0 has thrown two cards away: the others draw from all 49.
void RVS_DealingSystem::HoldEverywhere(int rank) {
    Hand& dealt = GetHand(0);
    for (int slot = 0; slot < cardsInHand; ++slot) {
        if (dealt.GetCard(slot)->ToEval(true) != rank) continue;
        dealt.ToggleHold(slot);
        shoal->Keep(slot, *dealt.GetCard(slot));
    }
    for (Hand* hand : GetOtherMainHands()) hand->ReplaceAllUnheldCardsAndShuffle();
}

// The extra hands stay in play, out of sight, since their wins count until the round is posted.
void RVS_DealingSystem::MakeRoom(bool isMade) const {
    // The plates and the pays share one place: one is gone before the other comes.
    for (const auto& object : givesWay)
        engine::FadeTo(*object, isMade ? 0 : 1, fadeTime).Delay(isMade ? 0 : fadeTime);
    if (isMade)
        FadeIn(*frenzyPlates, fadeTime).Delay(fadeTime);
    else
        FadeOut(*frenzyPlates, fadeTime);
    for (const auto& hand : Hands) hand->Object().Need("BetIndicator").alpha = isMade ? 0 : 1;
    engine::FadeTo(shoal->Object(), isMade ? 1 : 0, fadeTime);
}

void RVS_DealingSystem::LayOut(const std::vector<Hand*>& hands, const engine::SceneObject& room,
                               float seconds) const {
    constexpr engine::Vec2 gap{38, 6};
    const int count = static_cast<int>(hands.size());
    const engine::Vec2 size = hands.front()->Object().Size(), cell = size + gap;
    const auto rowsWith = [count](int columns) { return (count + columns - 1) / columns; };
    const auto scaleWith = [&](int columns) {
        return std::min(room.Size().x / (columns * cell.x), room.Size().y / (rowsWith(columns) * cell.y));
    };
    int columns = 1;
    for (int tried = 2; tried <= count; ++tried)
        if (scaleWith(tried) > scaleWith(columns)) columns = tried;

    const float scale = scaleWith(columns);
    // Few hands have large cards, but no larger words than hand 0.
    const float scaleOfWords = std::min(1.f, 0.85f / scale);
    const engine::Vec2 middle = room.at + room.Size() * 0.5f - size * 0.5f;
    for (int place = 0; place < count; ++place) {
        // The rows fill from the bottom up, and each is centred.
        const int row = place / columns, inRow = std::min(columns, count - row * columns);
        const engine::Vec2 cells{place % columns - (inRow - 1) / 2.f, (rowsWith(columns) - 1) / 2.f - row};
        const engine::Vec2 at = middle + cells * cell * scale;
        engine::SceneObject& hand = hands[place]->Object();
        for (const char* name : {"BetIndicator", "Result"})
            if (engine::SceneObject* words = hand.Find(name)) words->effect.scale = scaleOfWords;
        if (seconds > 0 && hands[place]->HandIndex < std::ssize(Hands))
            engine::ScaleTo(hand, scale, seconds);
        else
            hand.scale = {scale, scale};
        if (seconds > 0)
            engine::MoveTo(hand, at, seconds * (1 + 1.f * place / count)).Ease(engine::Ease::OutQuad);
        else
            hand.at = at;
    }
}

std::vector<Hand*> RVS_DealingSystem::GetOtherMainHands() const {
    std::vector<Hand*> others;
    for (int index = 1; index < std::ssize(Hands); ++index) others.push_back(&GetHand(index));
    return others;
}

void RVS_DealingSystem::ShowTotal() const {
    for (const auto& label : totals) label->SetText(CreditsText(GetGameWinnings()));
}

void RVS_DealingSystem::PlayWinSound(int, HandResultType Result) { ResultSounds::PlayWinOrLoss(Result); }

BetLadder RVS_BettingSystem::Ladder() const {
    BetLadder ladder = SplitBetBettingSystem::Ladder();
    ladder.bonusGoes = BetLadder::Bonus::AllAtOnce;
    ladder.handsShowBonus = false;
    return ladder;
}

std::string RVS_MostExtraHands::FigureOf(const Paytable& paytable) const {
    return std::to_string(
        FrenzyLadderFor(paytable.family, BettingSystem::instance->GetNumberOfHandsAvailable()).Most());
}

}  // namespace casino::poker
