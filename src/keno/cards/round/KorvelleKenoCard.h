// One card of a game with several: its own picks, its hits in this round and what they pay. The picks are
// kept from one visit to the next. A card shows nothing itself; the displays read it.
#pragma once

#include <array>
#include <string>
#include <string_view>

#include "engine/core/Component.h"
#include "keno/cards/round/KorvelleKenoCardValue.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

class KorvelleKenoCard : public engine::Component {
public:
    // What a game has put on a spot of the card, such as an egg.
    struct Ornament {
        enum class Place { Edge, UnderNumber, OverNumber };

        std::string_view picture;
        Place place = Place::Edge;
        std::string_view cornerPicture = {};  // replaces a picture that covers a spot, on the shared board

        bool CoversSpot() const { return place != Place::Edge; }
    };

    int GetIndex() const { return cardIndex; }
    std::string GetLetter() const { return {static_cast<char>('A' + cardIndex)}; }
    engine::Color GetColor() const;
    int GetBet() const;
    // Whether the card has a bet, and does not sit out a bonus of other cards.
    bool IsPlaying() const;
    int Picks() const { return picks; }
    int Draws() const { return draws; }  // the hits
    bool HasEnoughPicks() const;
    const KorvelleKenoCardValue& GetValue(int number) const {
        return cardValues.at(static_cast<size_t>(number - 1));
    }

    // The player's touch: picks the number or takes it back.
    void Toggle(int number);
    void QuickPick() { PickByChance(GetQuickPicks()); }
    void PickByChance(int count);
    virtual void ClearPicks();

    virtual void ValueDrawn(int number);
    virtual void ClearDrawn();
    virtual int GetPayout() const;
    // Includes a multiplier that the displays show apart from the payout.
    virtual int GetWinnings() const { return GetPayout(); }
    virtual Ornament GetOrnament(int /*number*/) const { return {}; }

protected:
    friend class KorvelleKenoCardManager;

    void OnDestroy() override { SaveCard(); }

    virtual void LoadCard();
    virtual void OnPicked() { quickPicks = picks; }
    virtual int GetQuickPicks() const;

    int quickPicks = 0;

private:
    void SetPicked(int number, bool picked);
    void SaveCard() const;

    int cardIndex = 0;
    std::array<KorvelleKenoCardValue, KenoGame::highestNumber> cardValues;
    int picks = 0;
    int draws = 0;
    std::string saveKey;  // the state manager may be gone when the card is saved
};

}  // namespace casino::keno
