#pragma once
#include <string>

namespace Orbwell {

class ISavable {
public:
    virtual ~ISavable() = default;
    virtual bool IsDirty() const = 0;
    virtual void Save() = 0;
};

// A setting of a development tool. In the game it lives as long as its tool does.
template<class T>
class EditorPrefsProperty : public ISavable {
public:
    explicit EditorPrefsProperty(std::string prefsKey) : prefsKey(std::move(prefsKey)) {}

    bool IsDirty() const override { return Value != originValue; }
    void Save() override { originValue = Value; }

    const std::string prefsKey;
    T Value{};

private:
    T originValue{};  // as it was last saved
};

}
