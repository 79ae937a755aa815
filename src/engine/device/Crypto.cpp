/*
 * Wraps OpenSSL for encoding, digests, AES, random bytes and certificates. What the library
 * allocates is held by a unique_ptr with the matching free function, so it goes on every way out.
 * Text, secrets and certificates that can't be read give nullopt, while a key or vector of the
 * wrong length throws.
 */
#include "engine/device/Crypto.h"
#include <memory>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <openssl/x509.h>
#include <stdexcept>

namespace Engine {

// ---- Base64

std::string Base64(std::span<const std::uint8_t> bytes) {
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // with the end mark that OpenSSL writes
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), bytes.data(), int(bytes.size()));
    text.pop_back();
    return text;
}

std::optional<Bytes> FromBase64(std::string_view text) {
    if (text.size() % 4) return std::nullopt;
    Bytes bytes(text.size() / 4 * 3);
    const auto* begin = reinterpret_cast<const unsigned char*>(text.data());
    // Filling is decoded as zero bytes and counted: "TQ==" gives 3 bytes, of which the 2 for the
    // filling are cut off below.
    if (EVP_DecodeBlock(bytes.data(), begin, int(text.size())) != int(bytes.size())) return std::nullopt;
    const std::size_t filling = text.size() - std::min(text.size(), text.find('='));
    // Counted from the first '=', so one with letters after it, as in "TQ=A", is refused.
    if (filling > 2 || (filling == 2 && text.back() != '=')) return std::nullopt;
    bytes.resize(bytes.size() - filling);
    return bytes;
}

// ---- Digests

static Bytes Digest(std::span<const std::uint8_t> bytes, const EVP_MD* kind) {
    Bytes digest(std::size_t(EVP_MD_get_size(kind)));
    if (!EVP_Digest(bytes.data(), bytes.size(), digest.data(), nullptr, kind, nullptr))
        throw std::runtime_error("OpenSSL has no such digest");
    return digest;
}

static std::string Hex(const Bytes& bytes) {
    std::string text;
    for (const std::uint8_t byte : bytes)
        for (const int digit : {byte >> 4, byte & 15}) text += "0123456789abcdef"[digit];
    return text;
}

std::string Md5(std::string_view text) {
    return Hex(Digest({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()}, EVP_md5()));
}

std::string Sha256(std::span<const std::uint8_t> bytes) { return Hex(Digest(bytes, EVP_sha256())); }

// ---- Ciphers

constexpr std::size_t BLOCK = 16;

// Works in place and needs whole blocks, which both callers see to. With OpenSSL's own padding
// left on, deciphering would hold back the last block until a final call, and there is none here.
static std::optional<Bytes> Cipher(Bytes bytes, std::string_view key, std::string_view vector, bool enciphers) {
    if ((key.size() != 16 && key.size() != 32) || vector.size() != BLOCK)
        throw std::invalid_argument("AES takes a key of 16 or 32 bytes and a vector of 16");
    const auto* keyBytes = reinterpret_cast<const unsigned char*>(key.data());
    const auto* vectorBytes = reinterpret_cast<const unsigned char*>(vector.data());
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    const EVP_CIPHER* kind = key.size() == 16 ? EVP_aes_128_cbc() : EVP_aes_256_cbc();
    int size = 0;
    if (!EVP_CipherInit_ex(context.get(), kind, nullptr, keyBytes, vectorBytes, enciphers) ||
        !EVP_CIPHER_CTX_set_padding(context.get(), 0) ||
        !EVP_CipherUpdate(context.get(), bytes.data(), &size, bytes.data(), int(bytes.size())))
        return std::nullopt;
    return bytes;
}

Bytes Encipher(std::span<const std::uint8_t> plain, std::string_view key, std::string_view vector) {
    Bytes filled(plain.begin(), plain.end());
    // 20 bytes grow to 32, while 16 stay 16 and none stay none.
    filled.resize((plain.size() + BLOCK - 1) / BLOCK * BLOCK);
    return Cipher(std::move(filled), key, vector, true).value();
}

// The zeros of the filling stay at the end, so the caller has to know the true length. A wrong key
// isn't noticed: it gives other bytes, not nullopt.
std::optional<Bytes> Decipher(std::span<const std::uint8_t> secret, std::string_view key, std::string_view vector) {
    if (secret.size() % BLOCK) return std::nullopt;
    return Cipher(Bytes(secret.begin(), secret.end()), key, vector, false);
}

Bytes SecureRandom(std::size_t count) {
    Bytes bytes(count);
    if (RAND_bytes(bytes.data(), int(count)) != 1) throw std::runtime_error("the system gives no random numbers");
    return bytes;
}

// ---- Certificates

using X509Pointer = std::unique_ptr<X509, decltype(&X509_free)>;

// d2i_X509 moves the pointer that it is given, hence one of its own. The result is null if the
// bytes are no certificate.
static X509Pointer Parse(std::span<const std::uint8_t> der) {
    const unsigned char* at = der.data();
    return {d2i_X509(nullptr, &at, long(der.size())), &X509_free};
}

// The text belongs to the BIO, so it is copied before that is freed.
static std::string NameText(const X509_NAME* name) {
    const std::unique_ptr<BIO, decltype(&BIO_free)> out(BIO_new(BIO_s_mem()), &BIO_free);
    X509_NAME_print_ex(out.get(), name, 0, XN_FLAG_RFC2253);
    char* text = nullptr;
    const long size = BIO_get_mem_data(out.get(), &text);
    return {text, std::size_t(size)};
}

// Certificates have their times in UTC, so timegm and not mktime, which would apply the local
// zone. An unreadable time gives 0, which is long past.
static std::int64_t Seconds(const ASN1_TIME* time) {
    tm parts{};
    return ASN1_TIME_to_tm(time, &parts) ? timegm(&parts) : 0;
}

std::optional<Certificate> Certificate::Read(std::span<const std::uint8_t> der) {
    const X509Pointer parsed = Parse(der);
    if (!parsed) return std::nullopt;
    const ASN1_BIT_STRING* signature = nullptr;
    // Points into the parsed certificate, so its bytes are copied below.
    X509_get0_signature(&signature, nullptr, parsed.get());
    return Certificate{NameText(X509_get_subject_name(parsed.get())), NameText(X509_get_issuer_name(parsed.get())),
                       Engine::Seconds(X509_get0_notAfter(parsed.get())),
                       Bytes(signature->data, signature->data + signature->length), Bytes(der.begin(), der.end())};
}

// Looks at the signature alone: names and endTime are for the caller to compare. X509_verify may
// also answer with a negative number, hence the 1.
bool Certificate::IsSignedBy(const Certificate& other) const {
    const X509Pointer self = Parse(bytes);
    const X509Pointer signer = Parse(other.bytes);
    return self && signer && X509_verify(self.get(), X509_get0_pubkey(signer.get())) == 1;
}

}
