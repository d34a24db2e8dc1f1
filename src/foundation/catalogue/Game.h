// Every game of the house. A poker game's place gives it the id by which the operator's service knows it (see
// Catalogue.cpp). So every new game, keno too, goes last, just before Null, and none ever moves.
#pragma once

#include <string>

#include "engine/EnumName.h"

namespace casino {

// clang-format off
enum class Game : uint8_t {
    SorrelinDraw, WendaroDraw, TamberloDraw, KellmarDraw, Obrelle, LissadelDraw, Yarrowen, Ostrevan,
    Kyrandel, Oskarel, Raskel, Quorrin, Cindrel, Jorvask, Jorvask100, PSL3510, PSL100, DoublePSL, Elvastra,
    Fennory, Quenlow, Ravensel, BlackJack, Garrowind, Zephrin, Tolvane, Gallowin, Mirabeth, Dorsenne,
    Tavrin, Lorrant, Peskovel, Zillane, Drelvin, Selvane, Vendrake, Norvell, Mendrix, Morvanth, Udrassin,
    PSL25, Velloran, Vantrel, OstrevanJackpots, Quelder, Hesparn, KenoClassic, FaldornKeno, NesbrynKeno,
    YseldeKeno, KorvelleKeno, CavrelleKeno, Jandrove, ABRWayKeno, CDWWayKeno, HalbrekKeno, HalvessaKeno,
    SuperPeskovel, Brenthos, FaldornPlusKeno, Tamsorel, ZorvathKeno, KorvelleFaldornKeno,
    KorvelleHalvessaKeno, KorvelleFaldornPlusKeno, CindrelDeluxe, Stalbrin, Ulvarde, OBClassicKeno,
    OBFaldornKeno, OBHalvessaKeno, Ibrandel, Brastow, Wintrebe, Ismeral, Lindmere, ZPKeno, PSLKeno,
    TavrinHigh, Wexmoor, PSLWheel, Null
};
// clang-format on

// The member's name as stored keys and log lines write it; the one that stands for no game is "NULL".
inline std::string NameOf(Game game) {
    return game == Game::Null ? "NULL" : std::string(engine::EnumName(game));
}

// The picture on a game's title card.
inline std::string GlassOf(Game game) { return "games/" + NameOf(game); }

}  // namespace casino
