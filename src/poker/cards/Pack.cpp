#include "poker/cards/Pack.h"

#include <algorithm>

#include "engine/Log.h"
#include "engine/core/Random.h"
#include "poker/cards/EvaluationCode.h"

namespace casino::poker {

Pack Pack::Standard() {
    Pack pack;
    for (int suit = 0; suit < 4; ++suit)
        for (int value = 0; value < ranksInSuit; ++value)
            pack.Cards.emplace_back(static_cast<Card::Value>(value), static_cast<Card::Suit>(suit));
    return pack;
}

Card Pack::Deal() {
    Card card = Cards.at(0);
    Cards.erase(Cards.begin());
    card.Unhold();
    return card;
}

std::span<const Card> Pack::Peek(int iNumCardsToPeek) const {
    const int count = std::clamp(iNumCardsToPeek, 0, static_cast<int>(Cards.size()));
    return std::span(Cards).first(static_cast<size_t>(count));
}

void Pack::Shuffle() { engine::TheRandom().Shuffle(std::span(Cards)); }

Card Pack::FindMatchingCard(const Card& Other, bool doDebug) {
    const int index = GetCardIndex(Other);
    if (index < 0) {
        if (doDebug) engine::log::Error("CAN'T FIND REPLACEMENT FOR {}", Other.ToString());
        Card madeUp(Other.GetValue(), Other.GetSuit());
        madeUp.Replace = false;
        return madeUp;
    }
    Card found = Cards[static_cast<size_t>(index)];
    if (doDebug) engine::log::Error("FOUND REPLACEMENT FOR {} AT {}", Other.ToString(), found.ToString());
    Cards.erase(Cards.begin() + index);
    found.Unhold();
    return found;
}

void Pack::ReplaceCard(const Card& card) {
    if (card.Replace) Cards.push_back(card);
}

void Pack::RemoveCard(const Card& card) {
    if (const int index = GetCardIndex(card); index >= 0) Cards.erase(Cards.begin() + index);
}

void Pack::AddCopies(Card card, int count) {
    card.Replace = false;
    Cards.insert(Cards.end(), static_cast<size_t>(count), card);
}

void Pack::SetAside(const Card& card) {
    if (GetCardIndex(card) >= 0) aside.push_back(FindMatchingCard(card));
}

void Pack::Restore() {
    Cards.insert(Cards.end(), aside.begin(), aside.end());
    aside.clear();
    std::erase_if(Cards, [](const Card& card) { return !card.Replace; });
}

int Pack::GetCardIndex(const Card& card) const {
    const auto found = std::ranges::find(Cards, card);
    return found == Cards.end() ? -1 : static_cast<int>(found - Cards.begin());
}

}  // namespace casino::poker
