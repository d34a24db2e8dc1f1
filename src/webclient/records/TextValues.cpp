#include "webclient/records/TextValues.h"

#include <charconv>
#include <ranges>

#include "engine/Letters.h"
#include "engine/Numbers.h"

namespace casino {

namespace {

// The names of consecutive characters, beginning with the one that has this code.
constexpr std::pair<uint32_t, std::string_view> namedCharacters[] = {
    {34, "quot"},
    {38, "amp apos"},
    {60, "lt"},
    {62, "gt"},
    {160,
     "nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo not shy reg macr deg plusmn "
     "sup2 sup3 acute micro para middot cedil sup1 ordm raquo frac14 frac12 frac34 iquest Agrave "
     "Aacute Acirc Atilde Auml Aring AElig Ccedil Egrave Eacute Ecirc Euml Igrave Iacute Icirc Iuml "
     "ETH Ntilde Ograve Oacute Ocirc Otilde Ouml times Oslash Ugrave Uacute Ucirc Uuml Yacute THORN "
     "szlig agrave aacute acirc atilde auml aring aelig ccedil egrave eacute ecirc euml igrave "
     "iacute icirc iuml eth ntilde ograve oacute ocirc otilde ouml divide oslash ugrave uacute ucirc "
     "uuml yacute thorn yuml"},
    {338, "OElig oelig"},
    {352, "Scaron scaron"},
    {376, "Yuml"},
    {913, "Alpha Beta Gamma Delta Epsilon Zeta Eta Theta Iota Kappa Lambda Mu Nu Xi Omicron Pi Rho"},
    {931, "Sigma Tau Upsilon Phi Chi Psi Omega"},
    {945,
     "alpha beta gamma delta epsilon zeta eta theta iota kappa lambda mu nu xi omicron pi rho sigmaf "
     "sigma tau upsilon phi chi psi omega"},
    {8211, "ndash mdash"},
    {8216, "lsquo rsquo sbquo"},
    {8220, "ldquo rdquo bdquo"},
    {8224, "dagger Dagger bull"},
    {8230, "hellip"},
    {8249, "lsaquo rsaquo"},
    {8364, "euro"},
    {8482, "trade"},
    {9824, "spades"},
    {9827, "clubs"},
    {9829, "hearts diams"}};

uint32_t CodeOf(std::string_view wanted) {
    for (auto [code, names] : namedCharacters)
        for (const auto name : std::views::split(names, ' ')) {
            if (std::ranges::equal(name, wanted)) return code;
            ++code;
        }
    return 0;
}

// The character that is named between & and ;, or nothing when there is no such character.
std::string Character(std::string_view name) {
    if (!name.starts_with('#')) {
        const uint32_t code = CodeOf(name);
        return code == 0 ? std::string() : engine::Utf8(code);
    }
    const bool isHex = name.starts_with("#x") || name.starts_with("#X");
    name.remove_prefix(isHex ? 2 : 1);
    uint32_t code = 0;
    const auto [end, error] = std::from_chars(name.data(), name.data() + name.size(), code, isHex ? 16 : 10);
    const bool isCharacter = code > 0 && code < 0x110000 && (code < 0xd800 || code > 0xdfff);
    const bool isWhole = error == std::errc() && end == name.data() + name.size();
    return isWhole && isCharacter ? engine::Utf8(code) : std::string();
}

}  // namespace

int ReadInt(std::string_view text) { return engine::ToMoney(engine::ParseNumber<int64_t>(text).value_or(0)); }

std::string DecodeHtml(std::string_view text) {
    std::string decoded;
    while (!text.empty()) {
        const size_t start = std::min(text.find('&'), text.size());
        decoded += text.substr(0, start);
        text.remove_prefix(start);
        if (text.empty()) break;
        const size_t end = text.find(';');
        const std::string character = end == text.npos ? std::string() : Character(text.substr(1, end - 1));
        decoded += character.empty() ? std::string(1, '&') : character;
        text.remove_prefix(character.empty() ? 1 : end + 1);
    }
    return decoded;
}

}  // namespace casino
