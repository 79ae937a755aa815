/*
 * Loads a flat JSON object into a map when built, answers from that map, and writes it all back on
 * Save. Each value keeps its type, and a getter of another type returns its default.
 */
#include "engine/device/Preferences.h"
#include <nlohmann/json.hpp>
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"

namespace Engine {

static std::string FilePath() { return Device::I().dataPath + "/preferences.json"; }

Preferences::Preferences() {
    const std::string path = FilePath();
    const auto text = Files::ReadText(path);
    // No file at all is a normal first start. One that is there but can't be read must not be
    // overwritten, so Save then does nothing.
    isUnread = !text && !Files::IsMissing(path);
    if (isUnread) LogError("can't be read, so no settings are saved before the next start: " + path);
    if (!text) return;
    // With false, broken JSON doesn't throw but gives a value that is no object.
    const auto file = nlohmann::json::parse(*text, nullptr, false);
    if (!file.is_object()) {
        LogError("damaged, so all settings start anew: " + path);
        // Keeps the text under another name, as the next Save replaces the file.
        Files::Write(path + ".damaged", *text);
    } else
        for (const auto& [key, value] : file.items()) {
            // Integers are numbers, too, so they have to be asked for first, else each would
            // become a float. Values of other kinds, such as true or a list, are skipped and are
            // gone after the next Save.
            if (value.is_number_integer()) values[key] = value.get<int>();
            else if (value.is_number()) values[key] = value.get<float>();
            else if (value.is_string()) values[key] = value.get<std::string>();
        }
}

void Preferences::Save() {
    if (isUnread) return;
    nlohmann::json file = nlohmann::json::object();
    for (const auto& [key, value] : values) std::visit([&](const auto& plain) { file[key] = plain; }, value);
    // Texts that aren't UTF-8 would make it throw, and nothing be saved.
    Files::Write(FilePath(), file.dump(0, '\t', false, nlohmann::json::error_handler_t::replace));
}

// ---- A value of another type is none

template<class T>
static T Get(const auto& values, std::string_view key, T otherwise) {
    const auto found = values.find(key);
    // After SetInt, GetFloat for the same key finds no float here and returns the default.
    const T* const value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : std::move(otherwise);
}

int Preferences::GetInt(std::string_view key, int otherwise) const { return Get(values, key, otherwise); }
float Preferences::GetFloat(std::string_view key, float otherwise) const { return Get(values, key, otherwise); }
std::string Preferences::GetString(std::string_view key, std::string otherwise) const {
    return Get(values, key, std::move(otherwise));
}

void Preferences::SetInt(std::string key, int value) { values[std::move(key)] = value; }
void Preferences::SetFloat(std::string key, float value) { values[std::move(key)] = value; }
void Preferences::SetString(std::string key, std::string value) { values[std::move(key)] = std::move(value); }

void Preferences::DeleteKey(std::string_view key) {
    if (const auto found = values.find(key); found != values.end()) values.erase(found);
}

}
