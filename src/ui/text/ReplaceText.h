#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

enum class Message : int;

// Templates carry no texts, only their names. Each of these fills its label when it wakes.
class ReplaceTextBase : public Behaviour {
public:
    const std::string& Text() const { return text; }
    void SetText(std::string newText);

protected:
    void OnWake() override;
    virtual std::string FindText() { return {}; }

    std::string keyString;

private:
    Ref<Label> _text;
    std::string text;

    REFLECT(ReplaceTextBase, Behaviour, keyString, _text)
};

// From the main table, by the name of its id.
class ReplaceText : public ReplaceTextBase {
public:
    void SetString(Message message);
    Message GetMessageKey();

private:
    std::string FindText() override;

    REFLECT(ReplaceText, ReplaceTextBase)
};

// From the texts of a campaign or event, by its number and a key.
class SubMessageReplaceText : public ReplaceTextBase {
    std::string FindText() override;

    int id = 0;

    REFLECT(SubMessageReplaceText, ReplaceTextBase, id)
};

}
