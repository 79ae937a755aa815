/*
 * Keeps texts in the device's preferences under hashed names and with enciphered values. Writing
 * goes from the text through the cipher to Base64, and reading takes the same steps backwards.
 * Both use the key and vector from the build settings, so a build with other ones can't read what
 * was saved before.
 */
#include "data/save/CryptoPrefs.h"
#include "core/BuildSettings.h"
#include "engine/device/Crypto.h"
#include "engine/device/Preferences.h"

namespace Orbwell::CryptoPrefs {

namespace {

struct Keys {
    std::string key = BuildSettings::I().Get("save.key");
    std::string vector;

    Keys() {
        const auto bytes = FromBase64(BuildSettings::I().Get("save.iv"));
        if (bytes) vector.assign(bytes->begin(), bytes->end());
    }
};

// Only a view: the text has to outlive it.
std::span<const std::uint8_t> Bytes(std::string_view text) {
    return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()};
}

}

std::string GetString(std::string_view key, std::string_view defaultValue) {
    // Asking first tells a missing value, which quietly gives the default, from an unreadable one,
    // which is logged.
    if (!HasKey(key)) return std::string(defaultValue);
    if (const auto text = Decrypt(Preferences::I().GetString(GetHash(key)))) return *text;
    LogError(fmt::format("the saved value of {} can't be read", key));
    return std::string(defaultValue);
}

void SetString(std::string_view key, std::string_view value) {
    Preferences::I().SetString(GetHash(key), Encrypt(value));
}

bool HasKey(std::string_view key) { return Preferences::I().HasKey(GetHash(key)); }
void DeleteKey(std::string_view key) { Preferences::I().DeleteKey(GetHash(key)); }
// Values are found by this hash, so changing it would leave those already saved out of reach.
std::string GetHash(std::string_view key) { return Md5(key); }

std::string Encrypt(std::string_view text) {
    const Keys keys;
    return Base64(Encipher(Bytes(text), keys.key, keys.vector));
}

std::optional<std::string> Decrypt(std::string_view text) {
    const Keys keys;
    const auto secret = FromBase64(text);
    const auto plain = secret ? Decipher(*secret, keys.key, keys.vector) : std::nullopt;
    if (!plain) return std::nullopt;
    std::string result(plain->begin(), plain->end());
    // For "ab" and two zeros, the last other character is at 1, so 2 characters stay. With zeros
    // alone, npos + 1 wraps to 0 and the text is empty.
    result.resize(result.find_last_not_of('\0') + 1);  // what filled the last block
    return result;
}

}
