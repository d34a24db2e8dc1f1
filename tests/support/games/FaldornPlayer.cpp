// The keno games with eggs: a win that hatches all three, on the card or board that gets its eggs last.
#include "engine/core/Random.h"
#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/boards/faldorn/FaldornBoardFace.h"
#include "keno/cards/faldorn/KorvelleFaldornKenoCard.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoPickScreen.h"
#include "keno/features/EggField.h"
#include "support/KenoBoardsPlayer.h"
#include "support/KenoCardsPlayer.h"
#include "support/games/KenoBonus.h"

namespace casino::keno {
namespace {

template <class Player>
class EggPlayer : public Player {
public:
    void ForceFeature() override {
        std::vector<int> draw = this->WinningDraw(GamePlayer::Win::Good);
        const EggField coming = ComingEggs();
        std::erase_if(draw, [&](int number) { return coming.HasEgg(number); });
        while (draw.size() > KenoPickScreen::mostPicks - EggField::maxEggs) draw.erase(draw.begin() + 1);
        for (const EggField::Egg& egg : coming.Eggs()) draw.insert(draw.begin() + 1, egg.number);
        this->ForceDraw(draw);
    }

protected:
    virtual size_t CountFields() const { return 1; }

private:
    // The eggs are the first thing that the round draws from the generator.
    EggField ComingEggs() const {
        const engine::Random before = engine::TheRandom();
        std::vector<EggField> fields(CountFields());
        for (int wave = 0; wave < EggField::maxEggs; ++wave)
            for (EggField& field : fields) field.Lay([this](int number) { return this->IsPicked(number); });
        engine::TheRandom() = before;
        return fields.back();
    }
};

class FaldornPlayer : public EggPlayer<KenoPlayer> {
public:
    bool IsFeatureSeen() override { return KenoGame::instance->GetMultiplier() == 8; }
};

class FaldornCardsPlayer : public EggPlayer<KenoCardsPlayer> {
public:
    bool IsFeatureSeen() override {
        const auto cards = KorvelleKenoCardManager::instance->GetAvailableCards();
        return dynamic_cast<const KorvelleFaldornKenoCard&>(*cards.back()).GetMultiplier() == 8;
    }

protected:
    size_t CountFields() const override {
        return KorvelleKenoCardManager::instance->GetAvailableCards().size();
    }
};

class FaldornBoardsPlayer : public EggPlayer<KenoBoardsPlayer> {
public:
    bool IsFeatureSeen() override {
        return Faces().back()->Need<FaldornBoardFace>().GetAlternateMultiplier() == 8;
    }

protected:
    size_t CountFields() const override { return Faces().size(); }

private:
    static std::vector<BoardFace*> Faces() { return Instance<OBSorrelinKenoBoard>()->GetPlayingFaces(); }
};

using FaldornPlusPlayer = WithKenoBonus<FaldornPlayer>;
using FaldornPlusCardsPlayer = WithKenoBonus<FaldornCardsPlayer>;

REGISTER_PLAYER(FaldornPlayer, Game::FaldornKeno);
REGISTER_PLAYER(FaldornPlusPlayer, Game::FaldornPlusKeno);
REGISTER_PLAYER(FaldornCardsPlayer, Game::KorvelleFaldornKeno);
REGISTER_PLAYER(FaldornPlusCardsPlayer, Game::KorvelleFaldornPlusKeno);
REGISTER_PLAYER(FaldornBoardsPlayer, Game::OBFaldornKeno);

}  // namespace
}  // namespace casino::keno
