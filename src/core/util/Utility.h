#pragma once
#include "core/Game.h"
#include "core/view/ScreenSafeArea.h"
#include "engine/base/Math.h"
#include "engine/base/Random.h"

namespace Engine {
class Image;
class Sprite;
}

// What nearly every screen does with its objects, texts and numbers.
namespace Orbwell::Utility {

// ---- Making objects. Copies have the template's name and keep its placement; without a parent they belong to no
// scene.

GameObject& CreateEmptyObject(std::string name, Ref<GameObject> parent = {});
GameObject& InstantiateSceneObject(GameObject& original, Ref<GameObject> parent = {}, bool active = true);

template<class T>
T& Instantiate(T& original, Ref<GameObject> parent = {}) {
    return *InstantiateSceneObject(original.Object(), parent).template GetComponent<T>();
}

template<class T>
Ref<T> InstantiateGetComponent(GameObject& original, Ref<GameObject> parent = {}, bool active = true) {
    return InstantiateSceneObject(original, parent, active).template GetComponent<T>();
}

template<class T>
T& InstantiateAddComponent(GameObject& original, Ref<GameObject> parent = {}, bool active = true) {
    return InstantiateSceneObject(original, parent, active).template AddComponent<T>();
}

// From what comes with the program. Throws when there is no such template.
GameObject& InstantiateFromResources(std::string_view path, Ref<GameObject> parent = {}, bool active = true);

// ---- Ending and hiding them. What is absent stays so.

void DestroySceneObject(Ref<GameObject> object, bool isImmediate = false);
void DestroySceneObjects(std::vector<Ref<GameObject>>& objects, bool isImmediate = false);  // leaves a list of nulls
void DestroyChildren(GameObject& parent);
void SetActiveSceneObject(Ref<GameObject> object, bool enable);
void SetActiveAllSceneObject(const std::vector<Ref<GameObject>>& objects, bool enable);

template<class T>
Ref<GameObject> ObjectOf(const Ref<T>& component) {
    return component ? Ref<GameObject>(component->Object()) : nullptr;
}

template<class T>
void DestroySceneObject(Ref<T> component, bool isImmediate = false) {
    DestroySceneObject(ObjectOf(component), isImmediate);
}

template<class T>
void DestroySceneObjects(std::vector<Ref<T>>& components, bool isImmediate = false) {
    for (Ref<T>& component : components) DestroySceneObject(std::exchange(component, nullptr), isImmediate);
}

template<class T>
void SetActiveSceneObject(Ref<T> component, bool enable) {
    SetActiveSceneObject(ObjectOf(component), enable);
}

template<class T>
void SetActiveAllSceneObject(const std::vector<Ref<T>>& components, bool enable) {
    for (const Ref<T>& component : components) SetActiveSceneObject(component, enable);
}

void DrawSprite(Image& image, Ref<Sprite> sprite, bool enabled = true, bool needsSetNativeSize = true);

// ---- Numbers as text

std::string FormatNumber(std::int64_t number);  // 1,234,567
std::string FormatRank(int rank);               // 第1名; nothing below 1
std::string GetSizeFormat(float bytes, int step = 1024, std::string_view format = "#,##0.##");  // 1.5KB

// ---- Texts from the server, of launch parameters, for requests

std::string ReplaceNewLine(std::string text);     // every kind of line break becomes "\n"
std::string ReplaceNewLineTag(std::string text);  // and so does "<br>"
std::string ParseStartParamCode(std::string_view text, std::string_view prefix);  // "a=1&b" gives 1 for "a="
std::vector<int> StrArray2IntArray(const std::vector<std::string>& texts);        // throws for what is no number
std::string GenerateRandomString(int size = 32);

// Control characters and the invisible space, which no name and no text of a player may have.
bool HasDisallowedCharacter(std::string_view text);

// ---- Colors

constexpr Color GetColor(float red, float green, float blue) { return {red / 255, green / 255, blue / 255, 1}; }
Color StringToColor(std::string_view text);  // white, and a line in the log, for what is no color

// ---- The shape of the screen

// The part to keep clear of, at the top and bottom in UI units.
const ScreenSafeArea::EdgeInsets& SafeArea();
void FetchSafeArea(ScreenSafeArea::EdgeInsets pixels);

float GetAspectRatioCoeff();            // how much higher than the design, for its width; at least 1
float GetShrinkScaleFromAspectRatio();  // what makes the design's height of it
float GetScaleRateFromAspectRatio();    // below 1 on the thinnest screens only

// ---- Motion

float RubberDelta(float overStretching, float viewSize);  // how far a list follows a pull beyond its end
float EaseInOutCubic(float start, float end, float value);

// ---- Chance

// Different ones, as far as there are enough.
std::vector<int> GetRandomIds(int needCount, const std::vector<int>& targetIds, const std::vector<int>& excludeIds);

// Without a generator they draw from one of their own: the game's random numbers stay as they would have been.
Random NewRandom();

template<class T>
void ShuffleSelf(std::vector<T>& items, Random& random) {
    for (int i = 0, count = int(items.size()); i < count; ++i) std::swap(items[i], items[random.Range(i, count)]);
}

template<class T>
void ShuffleSelf(std::vector<T>& items) {
    Random random = NewRandom();
    ShuffleSelf(items, random);
}

template<class T>
std::vector<T> Shuffle(std::vector<T> items) {
    ShuffleSelf(items);
    return items;
}

// ---- Waiting

// A tap ends it early.
Routine SkipableWait(float seconds, Action<> onSkip = {});

// ---- Only other editions call these

// Lets go of all pictures on and below the object.
void ReleaseAllSpriteReference(GameObject& object);
void ClearSafeArea();

}
