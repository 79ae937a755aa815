/*
 * Reads and writes small values through a cache in memory, with CryptoPrefs behind it. A value is
 * fetched from the device the first time it is asked for and comes from the cache after that.
 * Setters change only the cache, and Save writes all of it out, so unsaved changes are lost when
 * the program ends. The token is the exception: a copy of it goes to a file of its own at once.
 */
#include "data/save/SaveData.h"
#include "core/Game.h"
#include "data/save/CryptoPrefs.h"
#include "engine/base/Text.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Preferences.h"
#include "engine/reflect/FieldText.h"

namespace Orbwell {

namespace {

template<class Value>
std::string ToText(const Value& value) {
    return fmt::format("{}", value);
}

// What is no number reads as 0.
template<class Value>
Value FromText(const std::string& text) {
    if constexpr (std::is_same_v<Value, std::string>) return text;
    else return Engine::LeadingNumber<Value>(text);
}

template<class Value>
using Values = std::map<std::string, Value, std::less<>>;

// One map for each type, so a name set as int isn't found when asked for as a string.
struct Cache : Service {
    std::tuple<Values<int>, Values<float>, Values<std::string>> all;
};

template<class Value>
Values<Value>& Cached() {
    return std::get<Values<Value>>(World::I().Get<Cache>().all);
}

// The default is cached as well: after a first call with 5 for a missing value, a second call with
// 7 still gets 5, and Save stores it. A value that can't be deciphered also gives the default, by
// way of its text.
template<class Value>
Value Get(std::string key, const Value& defaultValue) {
    Values<Value>& values = Cached<Value>();
    const auto found = values.find(key);
    if (found != values.end()) return found->second;
    return values[key] = CryptoPrefs::HasKey(key) ? FromText<Value>(CryptoPrefs::GetString(key, ToText(defaultValue)))
                                                  : defaultValue;
}

}

int SaveData::GetInt(Key key, std::string_view key2, int defaultValue) {
    return Get(KeyToKeystring(key, key2), defaultValue);
}

float SaveData::GetFloat(Key key, std::string_view key2, float defaultValue) {
    return Get(KeyToKeystring(key, key2), defaultValue);
}

std::string SaveData::GetString(Key key, std::string_view key2, std::string_view defaultValue) {
    return Get(KeyToKeystring(key, key2), std::string(defaultValue));
}

void SaveData::SetInt(Key key, std::string_view key2, int value) { Cached<int>()[KeyToKeystring(key, key2)] = value; }

void SaveData::SetFloat(Key key, std::string_view key2, float value) {
    Cached<float>()[KeyToKeystring(key, key2)] = value;
}

static std::string TokenFolder() { return Device::I().dataPath + "/Token"; }
static std::string TokenPath() { return TokenFolder() + "/TokenFile"; }
static std::string AgreementPath() { return Device::I().dataPath + "/agree"; }

// An empty token replaces the one in the cache but not the file, which keeps the last real one.
void SaveData::SetString(Key key, std::string_view key2, std::string_view value) {
    Cached<std::string>()[KeyToKeystring(key, key2)] = value;
    if (key != Key::LocalStoreKeyToken) return;
    if (value.empty()) LogError("[SaveToken] No Token. Don't Save");
    else Files::Write(TokenPath(), CryptoPrefs::Encrypt(value));
}

// Empty if the file is missing or can't be deciphered.
std::string SaveData::LoadTokenFromDataPath() {
    const auto text = Files::ReadText(TokenPath());
    return text ? CryptoPrefs::Decrypt(*text).value_or("") : "";
}

void SaveData::SaveAgreementState(bool agree) { Files::Write(AgreementPath(), agree ? "True" : "False"); }
// A missing file compares unequal and so counts as not agreed.
bool SaveData::GetAgreementState() { return Files::ReadText(AgreementPath()) == "True"; }

// A failure halfway can leave some fields already filled, which is why GetData starts over with a
// fresh T on false.
bool SaveData::ReadData(Key key, std::string_view key2, const Field& data) {
    const std::string text = GetString(key, key2);
    if (text.empty()) return false;
    try {
        ReadFields(text, data);
        return true;
    } catch (...) {
        LogException("the saved " + KeyToKeystring(key, key2));
        return false;
    }
}

void SaveData::WriteData(Key key, std::string_view key2, const Field& data) { SetString(key, key2, WriteFields(data)); }

void SaveData::DeleteKey(Key key, std::string_view key2) {
    const std::string name = KeyToKeystring(key, key2);
    // The type isn't known here, so the name is taken out of all three maps. Left in one, it would
    // be written again by the next Save.
    std::apply([&](auto&... values) { (values.erase(name), ...); }, World::I().Get<Cache>().all);
    CryptoPrefs::DeleteKey(name);
    // The copy of the token would otherwise outlive the token itself.
    if (key == Key::LocalStoreKeyToken) Files::DeleteFolder(TokenFolder());
}

void SaveData::DeleteAll() {
    // The cache has to go too, or the next Save would bring the old values back.
    World::I().Get<Cache>().all = {};
    Preferences::I().DeleteAll();
}

void SaveData::Save() {
    const auto write = [](const auto& values) {
        for (const auto& [key, value] : values) CryptoPrefs::SetString(key, ToText(value));
    };
    // Goes through int, float and string in this order, so for a name in several maps the last one
    // written stays.
    std::apply([&](const auto&... values) { (write(values), ...); }, World::I().Get<Cache>().all);
    Preferences::I().Save();
}

// EventGlobalRanking with "GlobalRankingDeck" gives "EventGlobalRanking:GlobalRankingDeck";
// without a second key the colon stays at the end. Saved values are found by this text, so its
// form has to stay the same.
std::string SaveData::KeyToKeystring(Key key, std::string_view key2) { return fmt::format("{}:{}", NameOf(key), key2); }

}
