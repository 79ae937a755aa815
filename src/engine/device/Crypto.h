#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Engine {

using Bytes = std::vector<std::uint8_t>;

std::string Base64(std::span<const std::uint8_t> bytes);
std::optional<Bytes> FromBase64(std::string_view text);
std::string Md5(std::string_view text);  // in lower-case hex
std::string Sha256(std::span<const std::uint8_t> bytes);

// AES in CBC mode, filled up with zeros; whole blocks stay as they are. The key has 16 or 32 bytes, the vector 16.
Bytes Encipher(std::span<const std::uint8_t> plain, std::string_view key, std::string_view vector);
std::optional<Bytes> Decipher(std::span<const std::uint8_t> secret, std::string_view key, std::string_view vector);

// For keys and tokens that nobody may guess.
Bytes SecureRandom(std::size_t count);

struct Certificate {
    std::string subject;
    std::string issuer;
    std::int64_t endTime = 0;  // seconds since 1970
    Bytes signature;
    Bytes bytes;

    static std::optional<Certificate> Read(std::span<const std::uint8_t> der);
    bool IsSignedBy(const Certificate& issuer) const;
};

}
