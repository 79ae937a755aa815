#pragma once
#include "engine/object/World.h"

namespace Engine {

// Small values that outlive the program. They stay in memory until Save, which replaces the file as a whole: after a
// crash at any moment it is the old one or the new one. Where the old one can't be read, it stays, and nothing is saved
// before the next start.
class Preferences : public Service {
public:
    Preferences();  // reads the file in the device's data folder
    static Preferences& I() { return World::I().Get<Preferences>(); }

    int GetInt(std::string_view key, int otherwise = 0) const;
    float GetFloat(std::string_view key, float otherwise = 0) const;
    std::string GetString(std::string_view key, std::string otherwise = {}) const;
    void SetInt(std::string key, int value);
    void SetFloat(std::string key, float value);
    void SetString(std::string key, std::string value);

    bool HasKey(std::string_view key) const { return values.contains(key); }
    void DeleteKey(std::string_view key);
    void DeleteAll() { values.clear(); }
    void Save();

private:
    std::map<std::string, std::variant<int, float, std::string>, std::less<>> values;
    bool isUnread = false;
};

}
