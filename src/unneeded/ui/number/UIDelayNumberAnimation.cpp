/*
 * Shows a number as a row of pooled digit objects, each with its own animator. A show runs in a
 * fixed order: Init undoes the last layout, PlaceDigits fills the row and sums its width in
 * xOffset, PlacePrefixes shifts the prefixes, and Play starts the collected animators and a
 * routine that waits for the end.
 */
#include "unneeded/ui/number/UIDelayNumberAnimation.h"
#include "core/Constant.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "unneeded/ui/number/UINumber.h"

namespace Orbwell {

constexpr float LIFT = 50;

void UIDelayNumberAnimation::OnWake() {
    for (int i = 0; i < POOL_NUM; ++i) AddDigit();
}

UINumber& UIDelayNumberAnimation::AddDigit() {
    UINumber& digit = Utility::Instantiate(*comboNumberTemplate, pool->Object());
    numbers.push_back(digit);
    return digit;
}

void UIDelayNumberAnimation::Init() {
    for (const Ref<UINumber>& digit : numbers) digit->Object().SetParent(pool->Object(), Keep::LocalValues);
    // Has to run before xOffset is cleared, as it subtracts the shift that the last show added to
    // the prefixes.
    InitPrefixImages();
    number = 0;
    xOffset = 0;
    isPlaying = false;
    animators.clear();
}

void UIDelayNumberAnimation::InitPrefixImages() {
    for (const Ref<RectTransform>& prefix : prefixes) prefix->position.x -= xOffset;
}

void UIDelayNumberAnimation::ShowNumber(int newNumber, Action<> onComplete) {
    Init();
    PlaceDigits(newNumber);
    // Moves the row left by half its width: two digits of 40 go from 0 and 40 to -40 and 0.
    for (std::size_t i = 0; i < Length(); ++i) numbers[i]->Rectangle().position.x -= xOffset / 2;
    PlacePrefixes(xOffset);
    StayInField();
    Play(std::move(onComplete));
}

// ---- The layout

std::size_t UIDelayNumberAnimation::Length() const { return std::to_string(number).size(); }

// Expects xOffset at 0, as Init leaves it. Each character takes a digit, a minus sign too, and the
// pool grows when the text is longer.
void UIDelayNumberAnimation::PlaceDigits(int newNumber, Ref<Font> font) {
    number = newNumber;
    const std::string text = std::to_string(number);
    for (std::size_t i = 0; i < text.size(); ++i) {
        UINumber& digit = i < numbers.size() ? *numbers[i] : AddDigit();
        if (font) digit.SetFont(font);
        digit.SetNumber(text.substr(i, 1));
        digit.Object().SetParent(Object(), Keep::LocalValues);
        RectTransform& place = digit.Rectangle();
        place.SetLocalPosition({xOffset, place.LocalPosition().y, place.LocalPosition().z});
        xOffset += digit.GetWidth();
        if (const auto animator = digit.Object().GetComponent<Animator>()) animators.push_back(animator);
    }
}

void UIDelayNumberAnimation::PlacePrefixes(float offset) {
    for (const Ref<RectTransform>& prefix : prefixes) {
        prefix->position.x += offset;
        if (const auto animator = prefix->Object().GetComponent<Animator>()) animators.push_back(animator);
    }
}

// What would leave the field ends one digit inside it.
void UIDelayNumberAnimation::StayInField() {
    // In a field 1000 wide, a number of 4 digits and 200 across has a limit of 400 and digits of
    // 50, so an x of 450 becomes 350.
    const float digitWidth = xOffset / float(Length());
    const float limit = (Constant::SCREEN_SIZE_BASE.x - xOffset) / 2;
    Vec3 place = Rectangle().LocalPosition();
    if (place.x > limit) place.x = limit - digitWidth;
    else if (place.x < -limit) place.x = digitWidth - limit;
    // Adds to the present height, so a place not set anew before the next show would climb by
    // another 50.
    place.y += LIFT;
    Rectangle().SetLocalPosition(place);
}

// ---- The show

void UIDelayNumberAnimation::Play(Action<> onComplete) {
    isPlaying = true;
    for (const Ref<Animator>& animator : animators) animator->Play("Show");
    StartRoutine(WaitForEnd(std::move(onComplete)));
}

// Whoever waits for an earlier number is told as well, but only the last one ends the show.
Routine UIDelayNumberAnimation::WaitForEnd(Action<> onComplete) {
    const int play = ++plays;
    // Read before the wait, since a new show's Init clears the list.
    const auto count = float(animators.size());
    // With an animationTime of 2, a delay of 0.3 and 4 animators it waits 2 - 0.3 * 4 / 3 = 1.6
    // seconds. A single animator would divide by 0, so it waits the full time; a result of 0 or
    // less ends the show at once.
    const float rest = animationTime - (count > 1 ? animationDelayDuration * count / (count - 1) : 0);
    if (rest > 0) co_await Seconds(rest);
    if (play == plays) isPlaying = false;
    onComplete();
}

}
