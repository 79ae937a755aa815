/*
 * Lets the player write into a label, one character at a time. Activate takes the focus; from then
 * on OnFrame feeds the keys to Insert, Erase and PlaceCaret until a touch elsewhere or Return ends
 * it. Changes of the text go through Change, which redraws by Show before it tells the listeners.
 * The caret counts characters of the whole text, while the label of a single line may hold only a
 * part that starts at firstShown, so places are converted between the two.
 */
#include "engine/ui/control/InputField.h"
#include "engine/base/Utf8.h"
#include "engine/device/Input.h"
#include "engine/object/GameObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/control/Writing.h"

namespace Engine {

constexpr double BLINK_TIME = 0.5;  // seconds that the caret is seen, and that it isn't
constexpr float CARET_WIDTH = 3;
constexpr float MIDDLE_OF_LINE = 0.35f;  // of the letters' height, above the pen

// ---- Whether the player writes here

void InputField::Activate() {
    // The exchange comes last, so a field that can't be used never gets the focus, and a second
    // call while it is focused changes nothing.
    if (!IsEnabled() || !CanBeUsed() || std::exchange(isFocused, true)) return;
    textBefore = text;
    Writing::I().Begin(*this, {this, [this] {
                                   if (!isMultiLine) SetText(textBefore);  // nobody writes a long text twice
                                   Deactivate();
                               }});
    caret = int(Utf8::Decode(text).size());
    Show();
}

void InputField::Deactivate() {
    // Ends only once: disabling a field that isn't focused calls no onEndEdit.
    if (!std::exchange(isFocused, false)) return;
    firstShown = 0;
    Show();
    onEndEdit(text);
}

void InputField::OnPointerClick(Pointer& pointer) {
    Activate();
    if (!isFocused || !label) return;
    const Vec2 touched = ScreenToLocal(label->Rectangle(), pointer.position);
    // The line comes first: beside a short one, a letter of the next may be nearer.
    const auto distance = [&](int place) {
        const Vec2 middle = label->PenAt(place) + Vec2(0, float(label->fontSize) * MIDDLE_OF_LINE);
        return std::pair(std::abs(middle.y - touched.y), std::abs(middle.x - touched.x));
    };
    int nearest = 0;
    // Up to and including CharacterCount, as the caret can also stand behind the last letter.
    for (int i = 0; i <= label->CharacterCount(); ++i)
        if (distance(i) < distance(nearest)) nearest = i;
    // The label counts from the first letter that it shows, the caret from the start of the text.
    caret = firstShown + nearest;
    Show();
}

void InputField::OnDisable() {
    Selectable::OnDisable();
    Deactivate();
}

void InputField::OnFrame() {
    if (!isFocused) return;
    for (const Touch& touch : Input::I().touches) {
        if (touch.phase != Touch::Phase::Began) continue;
        // A touch on a child of the field still belongs to it, so the search climbs from what was
        // hit. A touch elsewhere ends the writing before the keys of this frame are read.
        auto hit = EventSystem::I().HitAt(touch.position);
        while (hit && hit != &Object()) hit = hit->Parent();
        if (!hit) return Deactivate();
    }
    TakeKeys();
    if (caretImage) {
        const double time = World::I().clock.RealTime() - focusTime;
        // Seen for the first half of each second since focusTime. The focus is asked again,
        // because a Return in TakeKeys may just have ended it.
        caretImage->SetEnabled(isFocused && std::fmod(time, 2 * BLINK_TIME) < BLINK_TIME);
    }
}

// ---- What the player does

void InputField::TakeKeys() {
    // Works on a copy, so handlers that change the list of keys don't upset the loop. Places out
    // of range are fine here: Erase ignores them and PlaceCaret clamps them.
    for (const std::string& key : std::vector(Input::I().keys)) {
        if (key.starts_with(Input::WRITTEN)) Insert(key.substr(1));
        else if (key == "Backspace") Erase(caret - 1);
        else if (key == "Delete") Erase(caret);
        else if (key == "Left") PlaceCaret(caret - 1);
        else if (key == "Right") PlaceCaret(caret + 1);
        else if (key == "Home") PlaceCaret(0);
        else if (key == "End") PlaceCaret(INT32_MAX);
        else if (key == "Return" && isMultiLine) Insert("\n");
        else if (key == "Return") return Deactivate();
    }
}

void InputField::Insert(std::string_view typed) {
    std::u32string characters = Utf8::Decode(text);
    while (!typed.empty()) {
        // Each character is judged against what has been taken so far: "1.2.3" put into an empty
        // Decimal field becomes "1.23", as the second point is refused and the rest goes on. What
        // the filter returns isn't passed through Accepted again.
        char32_t added = Accepted(Utf8::Take(typed), characters);
        if (added && filter) added = filter(Utf8::Encode(characters), caret, added);
        if (!added) continue;
        std::u32string longer = characters;
        longer.insert(longer.begin() + caret, added);
        // Measured on the encoded text, since the limit isn't counted in characters like the
        // caret. One that is too long is skipped, and a shorter one after it may still fit.
        if (characterLimit > 0 && Utf8::Length(Utf8::Encode(longer)) > characterLimit) continue;
        characters = std::move(longer);
        ++caret;
    }
    Change(std::move(characters));
}

void InputField::Erase(int place) {
    std::u32string characters = Utf8::Decode(text);
    // Backspace at the start asks for -1 and Delete at the end for the length; both do nothing.
    if (place < 0 || place >= int(characters.size())) return;
    characters.erase(characters.begin() + place);
    // Moves the caret back by one for Backspace and leaves it where it is for Delete.
    caret = place;
    Change(std::move(characters));
}

char32_t InputField::Accepted(char32_t added, std::u32string_view written) const {
    const bool isDigit = added >= '0' && added <= '9';
    const bool isLetter = (added >= 'a' && added <= 'z') || (added >= 'A' && added <= 'Z');
    const auto isOneOf = [&](std::u32string_view others) { return others.find(added) != others.npos; };
    // A minus is taken only at the very start, and only if there is none yet.
    const bool isSign = added == '-' && caret == 0 && !written.starts_with('-');
    bool isRight = true;
    switch (content) {
        case Content::Standard: break;
        case Content::Password: isRight = added < 0x7f; break;  // behind stars, nobody sees what an input method makes
        case Content::Whole: isRight = isDigit || isSign; break;
        case Content::Decimal:
            isRight = isDigit || isSign || (added == '.' && written.find('.') == written.npos);
            break;
        case Content::Alphanumeric: isRight = isDigit || isLetter; break;
        case Content::Name: isRight = !isDigit && !isOneOf(U"<>@#$%^&*()_+={}[]|\\/\":;?!~`"); break;
        case Content::Email: isRight = isDigit || isLetter || isOneOf(U"@.!#$%&'*+-/=?^_`{|}~"); break;
        case Content::Pin: isRight = isDigit; break;
    }
    const bool isControl = added < ' ' || added == 0x7f;
    // A new line has to pass the switch as well, so a field for whole numbers refuses it even with
    // isMultiLine.
    return isRight && (!isControl || (added == '\n' && isMultiLine)) ? added : 0;
}

// Cuts to the limit, but asks neither Accepted nor the filter: text from code may hold what the
// player couldn't type.
void InputField::SetText(std::string newText) {
    if (characterLimit > 0) newText = Utf8::Cut(newText, characterLimit);
    std::u32string characters = Utf8::Decode(newText);
    caret = int(characters.size());
    Change(std::move(characters));
}

void InputField::Change(std::u32string characters) {
    const std::string before = std::exchange(text, Utf8::Encode(characters));
    // Before the event, so that listeners find label and caret up to date, and may set another
    // text themselves.
    Show();
    if (text != before) onValueChanged(text);
}

// ---- What is seen

void InputField::Show() {
    if (!label) return;
    const std::u32string characters = ShownCharacters();
    label->isRich = false;
    label->wraps = isMultiLine;
    label->text = Utf8::Encode(isMultiLine ? characters : Window(characters));
    if (placeholder) placeholder->SetEnabled(text.empty());
    // Comes after the label has its new text, because the caret's position is read from the label.
    PlaceCaret(caret);
}

std::u32string InputField::ShownCharacters() const {
    const std::u32string characters = Utf8::Decode(text);
    // One star for each character, so places in the stars are places in the text.
    return IsSecret() ? std::u32string(characters.size(), U'*') : characters;
}

// As much of a long line as fits, with the caret in it.
std::u32string InputField::Window(std::u32string characters) {
    const float room = label->Rectangle().Size().x;
    const auto fits = [&](int from, int to) {
        return label->PreferredSize(Utf8::Encode(characters.substr(from, to - from))).x <= room;
    };
    const int length = int(characters.size());
    // With letters 10 wide, room for 50 and the caret at 8 of 10, the start moves from 0 to 3 and
    // letters 3 to 7 show. A caret at 5 then leaves the start alone; one at 2 pulls it back to 2.
    firstShown = std::min(firstShown, caret);
    while (firstShown < caret && !fits(firstShown, caret)) ++firstShown;
    int end = std::max(caret, firstShown);
    while (end < length && fits(firstShown, end + 1)) ++end;
    return characters.substr(firstShown, end - firstShown);
}

void InputField::PlaceCaret(int place) {
    const int length = int(Utf8::Decode(text).size());
    place = std::clamp(place, 0, length);
    // Show comes back here with the same place, which then passes this line, so the two call each
    // other only once.
    if (std::exchange(caret, place) != place) return Show();
    if (!caretImage && !isFocused) return;
    if (!caretImage) {
        caretImage = label->Object().AddChild("Caret").AddComponent<Image>();
        caretImage->isTouchTarget = false;
    }
    caretImage->SetEnabled(isFocused);
    caretImage->color = label->color;
    // Starts the blinking anew, so the caret is visible right after each move.
    focusTime = World::I().clock.RealTime();

    RectTransform& rect = caretImage->Rectangle();
    const Vec2 pen = label->PenAt(caret - (isMultiLine ? 0 : firstShown));
    const float height = float(label->fontSize);
    rect.sizeDelta = {CARET_WIDTH, height};
    rect.SetLocalPosition({pen.x, pen.y + height * MIDDLE_OF_LINE, 0});
    if (!isMultiLine) return;
    // A long text moves up and down behind its field's mask, as little as brings this line into view.
    float& rise = label->Rectangle().position.y;
    // At most so high that this line stands where the first one did, and at least so high that its
    // foot is inside. With the first pen at 0, this one at -80, a lower edge at -50 and a font
    // size of 40, the rise stays between 36 and 80.
    rise = std::min(rise, label->PenAt(0).y - pen.y);
    rise = std::max(rise, label->Rectangle().LocalRect().min.y - (pen.y - height * 0.15f));
}

}
