/*
 * Small helpers that screens call for objects, texts, colors, screen shape, motion, chance and
 * waiting. Most work on their arguments alone. The safe area is the exception: it is measured on
 * first use, converted to UI units and kept in the world for later calls. Random strings and
 * picked ids draw from the game's shared generator, while NewRandom makes a separate one.
 */
#include "core/util/Utility.h"
#include "core/Constant.h"
#include "core/time/Time.h"
#include "core/util/SceneObjects.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/content/Bundle.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/control/Selectable.h"

namespace Orbwell::Utility {

// ---- Objects

static GameObject& ParentOrWorld(const Ref<GameObject>& parent) { return parent ? *parent : World::I().Root(); }

GameObject& CreateEmptyObject(std::string name, Ref<GameObject> parent) {
    return ParentOrWorld(parent).AddChild(std::move(name));
}

GameObject& InstantiateSceneObject(GameObject& original, Ref<GameObject> parent, bool active) {
    GameObject& copy = Copy(original, ParentOrWorld(parent));
    // Only false changes anything: with true the copy stays as it was made, even if that is
    // inactive.
    if (!active) copy.SetActive(false);
    return copy;
}

GameObject& InstantiateFromResources(std::string_view path, Ref<GameObject> parent, bool active) {
    const auto original = Resources::Load<GameObject>(path);
    if (!original) throw std::runtime_error(fmt::format("there is no template {}", path));
    return InstantiateSceneObject(*original, parent, active);
}

void DestroySceneObject(Ref<GameObject> object, bool isImmediate) {
    if (!object) return;
    // Hidden first, so that it is out of sight even if its removal comes later.
    object->SetActive(false);
    if (isImmediate) object->DestroyNow();
    else object->Destroy();
}

void DestroySceneObjects(std::vector<Ref<GameObject>>& objects, bool isImmediate) {
    // Each place is emptied before its object is destroyed, so code that runs meanwhile finds null
    // there. The list keeps its length.
    for (Ref<GameObject>& object : objects) DestroySceneObject(std::exchange(object, nullptr), isImmediate);
}

void DestroyChildren(GameObject& parent) {
    for (const Ref<GameObject>& child : parent.Children()) DestroySceneObject(child);
}

void SetActiveSceneObject(Ref<GameObject> object, bool enable) { SetActiveCheck(object, enable); }

void SetActiveAllSceneObject(const std::vector<Ref<GameObject>>& objects, bool enable) {
    for (const Ref<GameObject>& object : objects) SetActiveCheck(object, enable);
}

void ReleaseAllSpriteReference(GameObject& object) {
    for (const auto& image : object.FindComponents<Image>(Inactive::Include)) image->sprite = nullptr;
    for (const auto& button : object.FindComponents<Button>(Inactive::Include)) button->targetGraphic = nullptr;
    for (const auto& drawn : object.FindComponents<SpriteRenderer>(Inactive::Include)) drawn->sprite = nullptr;
}

void DrawSprite(Image& image, Ref<Sprite> sprite, bool enabled, bool needsSetNativeSize) {
    image.sprite = sprite;
    image.SetEnabled(enabled);
    // Comes after the sprite is set, because the native size is the sprite's.
    if (needsSetNativeSize) image.SetNativeSize();
}

// ---- Texts

std::string FormatNumber(std::int64_t number) { return ToText(number, "#,0"); }

std::string FormatRank(int rank) {
    constexpr std::array<std::string_view, 4> BEST{"", "1st", "2nd", "3rd"};
    return rank > 3 ? fmt::format("{}th", rank) : std::string(BEST[std::size_t(std::max(rank, 0))]);
}

std::string GetSizeFormat(float bytes, int step, std::string_view format) {
    constexpr std::array<std::string_view, 4> UNITS{"", "K", "M", "G"};
    std::size_t unit = 0;
    // Divides while the number is above the step: 1536 becomes 1.5 with K, but exactly 1024 stays
    // in bytes. G is the last unit, so larger sizes just get larger numbers.
    for (; bytes > step && unit + 1 < UNITS.size(); ++unit) bytes /= step;
    return fmt::format("{}{}B", ToText(bytes, format), UNITS[unit]);
}

// The search goes on behind each replacement, so one that contains the old text isn't replaced
// again. The old text must not be empty, or the loop would never end.
static std::string ReplaceAll(std::string text, std::string_view old, std::string_view replacement) {
    for (auto place = text.find(old); place != text.npos; place = text.find(old, place + replacement.size()))
        text.replace(place, old.size(), replacement);
    return text;
}

std::string ReplaceNewLine(std::string text) {
    // The pair has to go first: otherwise "\r\n" would turn into two line breaks.
    return ReplaceAll(ReplaceAll(std::move(text), "\r\n", "\n"), "\r", "\n");
}

std::string ReplaceNewLineTag(std::string text) { return ReplaceAll(std::move(text), "<br>", "\n"); }

std::string ParseStartParamCode(std::string_view text, std::string_view prefix) {
    const auto start = text.find(prefix);
    if (start == text.npos) return {};
    const std::string_view rest = text.substr(start + prefix.size());
    // For the last parameter no '&' is found, and substr then takes all the rest: "a=1&b=2" gives
    // "2" for "b=".
    const auto end = rest.find('&');
    return std::string(end == 0 ? rest : rest.substr(0, end));
}

std::vector<int> StrArray2IntArray(const std::vector<std::string>& texts) {
    std::vector<int> numbers;
    for (const std::string& text : texts) {
        std::size_t length = 0;
        numbers.push_back(std::stoi(text, &length));
        // stoi stops at the first character that doesn't fit and would read "12a" as 12. Empty
        // text and numbers too big for an int make stoi itself throw.
        if (length != text.size()) throw std::invalid_argument("not a whole number: " + text);
    }
    return numbers;
}

std::string GenerateRandomString(int size) {
    constexpr std::string_view PASSWORD_CHARS = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";
    // Each character takes one draw from the game's generator, so a call shifts the numbers that
    // come after it.
    std::string text;
    while (int(text.size()) < size) text += PASSWORD_CHARS[GameRandom().Range(0, int(PASSWORD_CHARS.size()))];
    return text;
}

bool HasDisallowedCharacter(std::string_view text) {
    // Decoded first, because bytes from 0x80 to 0x9f are also parts of ordinary letters in UTF-8:
    // "À" is C3 80. Tabs and line breaks count as disallowed too.
    return std::ranges::any_of(Utf8::Decode(text), [](char32_t character) {
        return character < 0x20 || (character >= 0x7f && character < 0xa0) || character == 0x200b;
    });
}

// ---- Colors

Color StringToColor(std::string_view text) {
    if (const auto color = ReadColor(text)) return *color;
    LogError(fmt::format("Color convert fail : {}", text));
    return WHITE;
}

// ---- The screen

// The design's height in pixels, on the phone that the insets are measured on.
constexpr float SAFE_AREA_SCREEN_HEIGHT = 2436;

// Empty until the insets are first asked for or set.
struct SafeAreaEdge : Service {
    std::optional<ScreenSafeArea::EdgeInsets> insets;
};

const ScreenSafeArea::EdgeInsets& SafeArea() {
    auto& edge = World::I().Get<SafeAreaEdge>().insets;
    // FetchSafeArea fills the same service that edge refers to, so there is a value to return
    // afterwards.
    if (!edge) FetchSafeArea(ScreenSafeArea::GetSafeArea());
    return *edge;
}

void FetchSafeArea(ScreenSafeArea::EdgeInsets pixels) {
    // Only top and bottom are converted. An inset of 243.6 pixels, a tenth of 2436, becomes a
    // tenth of the design's height.
    constexpr float UNITS = Constant::SCREEN_SIZE_BASE.y / SAFE_AREA_SCREEN_HEIGHT;
    pixels.top *= UNITS;
    pixels.bottom *= UNITS;
    World::I().Get<SafeAreaEdge>().insets = pixels;
}

// Stores default insets rather than none, so that SafeArea doesn't measure again.
void ClearSafeArea() { World::I().Get<SafeAreaEdge>().insets = ScreenSafeArea::EdgeInsets(); }

float GetAspectRatioCoeff() {
    constexpr Vec2 DESIGN = Constant::SCREEN_SIZE_BASE;
    // The screen's height once its width is scaled to the design's. If that is 1.2 times the
    // design's height, the result is 1.2 and the shrink scale about 0.83; a wider screen gives 1
    // for both.
    const float heightForWidth = Constant::SCREEN_HEIGHT() / (Constant::SCREEN_WIDTH() / DESIGN.x);
    return std::max(heightForWidth / DESIGN.y, 1.f);
}

float GetShrinkScaleFromAspectRatio() { return std::min(1 / GetAspectRatioCoeff(), 1.f); }

float GetScaleRateFromAspectRatio() {
    constexpr float ThinAspectRatioMax = 2.1f;
    constexpr float ThinScreenTargetRate = 0.97f;
    const Vec2 screen = Device::I().screenSize;
    // A screen of 1080 by 2400 has a ratio of 2.22 and gets 0.945. At 1080 by 2280 the rate is
    // 0.995, which is not below 0.97, so it counts as 1.
    const float rate = ThinAspectRatioMax / (screen.y / screen.x);
    return rate < ThinScreenTargetRate ? rate : 1;
}

// ---- Motion

float RubberDelta(float overStretching, float viewSize) {
    // The further the pull, the less it adds: in a view of 1000, a pull of 100 gives about 52 and
    // one of 1000 about 355. The result stays below the view's size, which must not be 0.
    const float pull = std::abs(overStretching) * 0.55f / viewSize;
    return std::copysign((1 - 1 / (pull + 1)) * viewSize, overStretching);
}

float EaseInOutCubic(float start, float end, float value) {
    const float doubled = value * 2;
    const float half = (end - start) / 2;
    // Two cubic halves that meet in the middle. From 0 to 100, a value of 0.25 gives 6.25, 0.5
    // gives 50 and 0.75 gives 93.75. The value isn't clamped and should run from 0 to 1.
    return doubled < 1 ? half * std::pow(doubled, 3.f) + start : half * (std::pow(doubled - 2, 3.f) + 2) + start;
}

// ---- Chance

std::vector<int> GetRandomIds(int needCount, const std::vector<int>& targetIds, const std::vector<int>& excludeIds) {
    std::vector<int> left;
    std::ranges::copy_if(targetIds, std::back_inserter(left),
                         [&](int id) { return std::ranges::find(excludeIds, id) == excludeIds.end(); });
    // With nothing left to choose from, the loops below would have nothing to draw.
    if (left.empty()) return {};

    // Too short a list is first filled up with repeats of its own ids. Three wanted from 5 and 7
    // gives both, and one of them twice. Drawn entries are removed, so ids repeat only if the list
    // holds them more than once.
    const auto choose = [&] { return left.begin() + GameRandom().Range(0, int(left.size())); };
    while (int(left.size()) < needCount) left.push_back(*choose());
    std::vector<int> chosen;
    while (int(chosen.size()) < needCount) {
        const auto id = choose();
        chosen.push_back(*id);
        left.erase(id);
    }
    return chosen;
}

// The seed is the low 32 bits of the clock, so two generators made within the same tick give the
// same numbers.
Random NewRandom() { return Random(std::int32_t(DateTime::UtcNow().Ticks())); }

// ---- Waiting

Routine SkipableWait(float seconds, Action<> onSkip) {
    while (seconds > 0) {
        // The frame passes before the tap is looked at, so the press that started the wait doesn't
        // also end it. onSkip is called for a tap only, not when the time runs out.
        co_await NextFrame();
        seconds -= Time::DeltaTime();
        if (!Input::I().IsPointerDown()) continue;
        onSkip();
        co_return;
    }
}

}
