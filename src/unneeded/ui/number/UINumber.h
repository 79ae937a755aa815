#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Font;
class Label;
}

namespace Orbwell {

// One digit of a number, an object of its own so that it can move by itself.
class UINumber : public UiBehaviour {
public:
    virtual void SetNumber(const std::string& text);
    virtual void SetNumber(int number) { SetNumber(std::to_string(number)); }

    void SetFont(Ref<Font> font);
    float GetWidth() const;

protected:
    Ref<Label> numberText;

    REFLECT(UINumber, UiBehaviour, numberText)
};

}
