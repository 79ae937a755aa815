#pragma once
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"

namespace Engine {

// A line or a few of text that the player writes.
class InputField : public Selectable, public IPointerClick {
public:
    MEMBER_ENUM(Content, int, Standard, Whole, Decimal, Alphanumeric, Name, Email, Password, Pin)

    Event<std::string> onValueChanged, onEndEdit;
    Ref<Label> label;
    Ref<Graphic> placeholder;
    Content content = Content::Standard;
    int characterLimit = 0;  // in UTF-16 units; 0: none
    bool isMultiLine = false;

    // Asked for each character that is added, also from an input method: gives it, another one, or 0 to refuse it.
    std::function<char32_t(const std::string& text, int place, char32_t added)> filter;

    const std::string& Text() const { return text; }
    void SetText(std::string text);

    // The player writes here until something else is touched or the line is ended.
    virtual void Activate();
    void Deactivate();
    bool IsFocused() const { return isFocused; }
    bool IsSecret() const { return content == Content::Password || content == Content::Pin; }  // shows only stars

    void OnPointerClick(Pointer& pointer) override;

protected:
    void OnWake() override { Show(); }
    void OnFrame() override;
    void OnDisable() override;

private:
    void TakeKeys();
    void Insert(std::string_view typed);
    void Erase(int place);
    void Change(std::u32string characters);
    char32_t Accepted(char32_t added, std::u32string_view written) const;

    void Show();
    std::u32string ShownCharacters() const;
    std::u32string Window(std::u32string characters);
    void PlaceCaret(int place);

    std::string text;
    std::string textBefore;  // the player wrote
    int caret = 0;           // in characters
    int firstShown = 0;      // of a line that is too long
    bool isFocused = false;
    double focusTime = 0;
    Ref<Image> caretImage;

    REFLECT(InputField, Selectable, Bindings(onValueChanged), Bindings(onEndEdit), label, Optional(placeholder),
            content, characterLimit, isMultiLine, text)
};

}
