#include "engine/store/Seal.h"

#include <memory>
#include <stdexcept>

#include <fmt/format.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

#include "engine/store/Digest.h"

namespace engine {

namespace {

// A sealed text is a random start value, a mark that proves it unchanged, and the encrypted bytes.
constexpr size_t startSize = 12;
constexpr size_t markSize = 16;

using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;
Cipher NewCipher() { return {EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free}; }

unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }
const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

void Require(bool worked) {
    if (!worked) throw std::runtime_error("The system's cryptography library fails");
}

}  // namespace

Seal::Seal(std::string_view password, std::string_view salt) {
    constexpr int cost = 1 << 12, blockSize = 8, lanes = 1;
    std::array<unsigned char, 64> derived;
    Require(EVP_PBE_scrypt(password.data(), password.size(), Bytes(salt), salt.size(), cost, blockSize, lanes,
                           0, derived.data(), derived.size()));
    std::copy_n(derived.begin(), 32, nameKey.begin());
    std::copy_n(derived.begin() + 32, 32, textKey.begin());
}

std::string Seal::NameOf(std::string_view key) const {
    std::string name(32, '\0');
    Require(HMAC(EVP_sha256(), nameKey.data(), nameKey.size(), Bytes(key), key.size(), Bytes(name), nullptr));
    return ToHex(name);
}

StoredEntry Seal::Close(std::string_view key, std::string_view text) const {
    const std::string name = NameOf(key);
    const std::string open = fmt::format("{}:{}{}", key.size(), key, text);
    std::string start(startSize, '\0'), mark(markSize, '\0'), closed(open.size(), '\0');
    const Cipher cipher = NewCipher();
    int size = 0;
    Require(
        RAND_bytes(Bytes(start), startSize) == 1 &&
        EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, textKey.data(), Bytes(start)) &&
        EVP_EncryptUpdate(cipher.get(), nullptr, &size, Bytes(std::string_view(name)), name.size()) &&
        EVP_EncryptUpdate(cipher.get(), Bytes(closed), &size, Bytes(std::string_view(open)), open.size()) &&
        EVP_EncryptFinal_ex(cipher.get(), nullptr, &size) &&
        EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, markSize, mark.data()));
    return {name, ToHex(start + mark + closed)};
}

std::optional<StoredEntry> Seal::Open(const StoredEntry& sealed) const {
    const auto* digits = std::get_if<std::string>(&*sealed.value);
    std::string bytes = digits ? FromHex(*digits) : std::string();
    if (bytes.size() < startSize + markSize) return std::nullopt;

    const std::string_view closed = std::string_view(bytes).substr(startSize + markSize);
    std::string open(closed.size(), '\0');
    const Cipher cipher = NewCipher();
    int size = 0;
    if (!EVP_DecryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, textKey.data(), Bytes(bytes)) ||
        !EVP_DecryptUpdate(cipher.get(), nullptr, &size, Bytes(sealed.name), sealed.name.size()) ||
        !EVP_DecryptUpdate(cipher.get(), Bytes(open), &size, Bytes(closed), closed.size()) ||
        !EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, markSize, bytes.data() + startSize) ||
        EVP_DecryptFinal_ex(cipher.get(), nullptr, &size) <= 0)
        return std::nullopt;

    const size_t keyStart = open.find(':') + 1;
    const size_t keySize = std::stoul(open);
    return StoredEntry{open.substr(keyStart, keySize), open.substr(keyStart + keySize)};
}

}  // namespace engine
