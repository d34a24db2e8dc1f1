#include "Secrets.h"

#include <stdexcept>

#include <fmt/format.h>
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

namespace service {

namespace {

std::string Hex(std::string_view bytes) {
    std::string text;
    for (const unsigned char byte : bytes) text += fmt::format("{:02x}", byte);
    return text;
}

std::string Digest(const EVP_MD* kind, std::string_view text) {
    std::string digest(EVP_MAX_MD_SIZE, '\0');
    unsigned length = 0;
    if (!EVP_Digest(text.data(), text.size(), reinterpret_cast<unsigned char*>(digest.data()), &length, kind,
                    nullptr))
        throw std::runtime_error("no digest");
    digest.resize(length);
    return Hex(digest);
}

std::string RandomBytes(int count) {
    std::string bytes(count, '\0');
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), count) != 1)
        throw std::runtime_error("no randomness");
    return bytes;
}

std::string HashWithSalt(std::string_view password, int cost, const std::string& salt) {
    std::string hash(32, '\0');
    constexpr uint64_t memoryLimit = 64 << 20;
    if (!EVP_PBE_scrypt(password.data(), password.size(), reinterpret_cast<const unsigned char*>(salt.data()),
                        salt.size(), uint64_t{1} << cost, 8, 1, memoryLimit,
                        reinterpret_cast<unsigned char*>(hash.data()), hash.size()))
        throw std::runtime_error("no password hash");
    return fmt::format("{}${}${}", cost, salt, Hex(hash));
}

}  // namespace

std::string Sha1(std::string_view text) { return Digest(EVP_sha1(), text); }
std::string Sha256(std::string_view text) { return Digest(EVP_sha256(), text); }
std::string RandomKey() { return Hex(RandomBytes(32)); }

std::string HashPassword(std::string_view password, int cost) {
    return HashWithSalt(password, cost, Hex(RandomBytes(16)));
}

bool IsPassword(std::string_view password, const std::string& hash) {
    const size_t first = hash.find('$'), second = hash.find('$', first + 1);
    if (first == std::string::npos || second == std::string::npos) return false;
    return IsSecret(HashWithSalt(password, std::stoi(hash), hash.substr(first + 1, second - first - 1)),
                    hash);
}

bool IsSecret(std::string_view guess, std::string_view secret) {
    return !secret.empty() && guess.size() == secret.size() &&
           CRYPTO_memcmp(guess.data(), secret.data(), secret.size()) == 0;
}

std::string Base64(std::string_view bytes) {
    std::string text(bytes.size() / 3 * 4 + 5, '\0');
    text.resize(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                                reinterpret_cast<const unsigned char*>(bytes.data()),
                                static_cast<int>(bytes.size())));
    return text;
}

std::string JpegFromDataUrl(std::string_view url) {
    constexpr std::string_view prefix = "data:image/jpeg;base64,";
    if (!url.starts_with(prefix)) return {};
    url.remove_prefix(prefix.size());
    std::string bytes(url.size() / 4 * 3 + 3, '\0');
    const int length =
        EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                        reinterpret_cast<const unsigned char*>(url.data()), static_cast<int>(url.size()));
    if (length < 3 || !bytes.starts_with("\xFF\xD8\xFF")) return {};
    bytes.resize(length);  // up to two padding zeros stay at the end: decoders stop before them
    return bytes;
}

}  // namespace service
