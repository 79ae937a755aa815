#pragma once
#include <string>
#include <string_view>

// The device's preferences, where nobody can read names or values without the keys of this build.
namespace Orbwell::CryptoPrefs {

std::string GetString(std::string_view key, std::string_view defaultValue = {});
void SetString(std::string_view key, std::string_view value);
bool HasKey(std::string_view key);
void DeleteKey(std::string_view key);

std::string GetHash(std::string_view key);
std::string Encrypt(std::string_view text);
std::optional<std::string> Decrypt(std::string_view text);

}
