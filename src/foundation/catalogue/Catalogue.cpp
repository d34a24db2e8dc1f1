#include "foundation/catalogue/Catalogue.h"

#include <algorithm>
#include <array>

#include "engine/Letters.h"

namespace casino {

namespace {

struct KenoRow {
    Game game;
    int id;
    const char *sceneNamePrefix, *formattedName, *assetBundleName, *rootSceneName;
};

struct PokerRow {
    Game game;
    const char* formattedName;
    std::array<int, 4> handCounts;  // a scene <Game>_<N>H for each
};

// clang-format off
constexpr KenoRow kenoRows[] = {
    {Game::KenoClassic, 113, "ClassicKeno", "Keno Classic", "", "ClassicKeno"},
    {Game::FaldornKeno, 100, "FaldornKeno", "Faldorn Keno", "faldornkeno", "FaldornKeno"},
    {Game::NesbrynKeno, 111, "NesbrynKeno", "Nesbryn Keno", "nesbrynkeno", "NesbrynKeno"},
    {Game::YseldeKeno, 123, "YseldeKeno", "Yselde", "yseldekeno", "YseldeKeno"},
    {Game::KorvelleKeno, 114, "KorvelleKeno", "Korvelle", "korvellekeno", "KorvelleKeno"},
    {Game::CavrelleKeno, 112, "CavrelleKeno", "Cavrelle", "cavrellekeno", "CavrelleKeno"},
    {Game::ABRWayKeno, 125, "AbrimoKeno", "Abrimo Keno", "abrwaykeno", "AbrimoKeno"},
    {Game::CDWWayKeno, 124, "CendrowKeno", "Cendrow Keno", "cdwwaykeno", "CendrowKeno"},
    {Game::HalbrekKeno, 130, "HalbrekKeno", "Halbrek Keno", "halbrekkeno", "HalbrekKeno"},
    {Game::HalvessaKeno, 99, "HalvessaKeno", "Halvessa Keno", "halvessakeno", "HalvessaKeno"},
    {Game::FaldornPlusKeno, 132, "FaldornPlusKeno", "Faldorn Plus Keno", "faldornpluskeno", "FaldornPlusKeno"},
    {Game::ZorvathKeno, 131, "ZorvathKeno", "Zorvath Keno", "zorvathkeno", "ZorvathKeno"},
    {Game::KorvelleFaldornKeno, 137, "KorvelleFaldornKeno", "Korvelle Faldorn Keno", "korvellefaldornkeno", "KorvelleFaldornKeno"},
    {Game::KorvelleFaldornPlusKeno, 139, "KorvelleFaldornPlusKeno", "Korvelle Faldorn Plus Keno", "korvellefaldornpluskeno", "KorvelleFaldornPlusKeno"},
    {Game::KorvelleHalvessaKeno, 136, "KorvelleHalvessaKeno", "Korvelle Halvessa Keno", "korvellehalvessakeno", "KorvelleHalvessaKeno"},
    {Game::OBFaldornKeno, 144, "OBFaldorn", "Quillane Faldorn Keno", "obfaldornkeno", "OBFaldorn_ROOT"},
    {Game::OBClassicKeno, 143, "OBClassic", "Quillane Keno", "obclassickeno", "OBClassic_ROOT"},
    {Game::OBHalvessaKeno, 145, "OBHalvessa", "Quillane Halvessa Keno", "obhalvessakeno", "OBHalvessa_ROOT"},
    {Game::ZPKeno, 149, "ZPKeno", "ZP Keno", "zpkeno", "ZPKeno"},
    {Game::PSLKeno, 150, "PSLKeno", "PSL Keno", "pslkeno", "PSLKeno"},
};

constexpr PokerRow pokerRows[] = {
    // Plain draw poker.
    {Game::SorrelinDraw, "Sorrelin Draw", {3}},
    {Game::WendaroDraw, "Wendaro Draw", {5}},
    {Game::TamberloDraw, "Tamberlo Draw", {10}},
    {Game::KellmarDraw, "Kellmar Draw", {100}},
    {Game::Obrelle, "Obrelle", {3}},

    // With multipliers.
    {Game::Zephrin, "Zephrin", {3, 5, 10}},
    {Game::Vantrel, "Vantrel", {3, 5, 10}},
    {Game::Garrowind, "Garrowind", {3}},
    {Game::Gallowin, "Gallowin", {3}},
    {Game::Brenthos, "Brenthos", {5, 10}},
    {Game::Tamsorel, "Tamsorel", {3, 5, 10}},
    {Game::Dorsenne, "Dorsenne", {3, 5, 10}},
    {Game::Udrassin, "Udrassin", {3, 5, 10}},
    {Game::Mirabeth, "Mirabeth", {3, 5, 10}},
    {Game::Zillane, "Zillane", {3, 5, 10}},

    // With bonus hands and bonus games.
    {Game::Jorvask, "Jorvask", {3}},
    {Game::Jorvask100, "Jorvask 100", {100}},
    {Game::Yarrowen, "Yarrowen", {3, 5, 10}},
    {Game::Ostrevan, "Ostrevan", {3}},
    {Game::OstrevanJackpots, "Ostrevan Jackpots", {3}},
    {Game::Tolvane, "Tolvane", {3}},
    {Game::Ibrandel, "Ibrandel", {3}},
    {Game::Hesparn, "Hesparn", {3, 5, 10}},
    {Game::Lorrant, "Lorrant", {10, 25, 100}},
    {Game::BlackJack, "Black Jack", {3}},
    {Game::Quenlow, "Quenlow", {3}},
    {Game::Ravensel, "Ravensel", {3, 5, 10}},
    {Game::Fennory, "Fennory", {3}},
    {Game::Ismeral, "Ismeral", {1, 3, 5}},
    {Game::Morvanth, "Morvanth", {3, 5, 10}},
    {Game::Mendrix, "Mendrix", {3}},

    // With more rows, or more cards to reach them.
    {Game::Velloran, "Velloran", {3, 5, 10}},
    {Game::Stalbrin, "Stalbrin", {3, 5, 10}},
    {Game::Ulvarde, "Ulvarde", {3}},

    // With a prize wheel.
    {Game::Cindrel, "Cindrel", {3}},
    {Game::CindrelDeluxe, "Cindrel Deluxe", {3, 5}},
    {Game::Brastow, "Brastow", {3, 5}},
    {Game::Wexmoor, "Wexmoor", {3}},
    {Game::Elvastra, "Elvastra", {3}},
    {Game::Drelvin, "Drelvin", {3}},
    {Game::Lindmere, "Lindmere", {3, 5}},

    // With more cards.
    {Game::Norvell, "Norvell", {3}},
    {Game::Selvane, "Selvane", {3, 5, 10}},
    {Game::Peskovel, "Peskovel", {3}},
    {Game::SuperPeskovel, "Super Peskovel", {3}},
    {Game::Vendrake, "Vendrake", {3}},

    // With hands above each other.
    {Game::Tavrin, "Tavrin", {5}},
    {Game::TavrinHigh, "Tavrin High", {5}},

    // On reels, paid along lines. The number counts grids.
    {Game::Raskel, "Raskel", {1}},
    {Game::Quorrin, "Quorrin", {1}},
    {Game::Oskarel, "Oskarel", {3}},
    {Game::Quelder, "Quelder", {1}},

    // With a card that changes.
    {Game::Jandrove, "Jandrove", {1, 3, 5}},
    {Game::Wintrebe, "Wintrebe", {3, 5, 10}},

    // The Pastrel family.
    {Game::PSL3510, "Pastrel", {3, 5, 10}},
    {Game::DoublePSL, "Double Pastrel", {3, 5, 10}},
    {Game::PSLWheel, "Pastrel Wheel", {3, 5, 10}},
    {Game::PSL25, "Pastrel 25", {25}},
    {Game::PSL100, "Pastrel 100", {100}},
    {Game::LissadelDraw, "Lissadel Draw", {25}},
};
// clang-format on

constexpr int firstPokerId = 200;

}  // namespace

Catalogue KenoCatalogue() {
    Catalogue games;
    for (const KenoRow& row : kenoRows)
        games.emplace_back(row.game, GameInformation{.id = row.id,
                                                     .sceneNamePrefix = row.sceneNamePrefix,
                                                     .formattedName = row.formattedName,
                                                     .assetBundleName = row.assetBundleName,
                                                     .rootSceneName = row.rootSceneName});
    return games;
}

Catalogue PokerCatalogue() {
    Catalogue games;
    for (const PokerRow& row : pokerRows) {
        const std::string name = NameOf(row.game);
        games.emplace_back(
            row.game,
            GameInformation{.id = firstPokerId + static_cast<int>(row.game),
                            .sceneNamePrefix = name,
                            .formattedName = row.formattedName,
                            .assetBundleName = row.game == freePokerGame ? "" : engine::InLowerCase(name),
                            .rootSceneName = name + "_" + std::to_string(row.handCounts.front()) + "H",
                            .isKeno = false,
                            .handCounts = {row.handCounts.begin(), std::ranges::find(row.handCounts, 0)}});
    }
    return games;
}

}  // namespace casino
