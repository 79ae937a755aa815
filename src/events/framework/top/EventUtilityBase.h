#pragma once
#include "assets/AssetBundleLoader.h"
#include "engine/base/Text.h"
#include "engine/tween/Ease.h"

namespace Engine {
class Image;
class Sprite;
class SpriteRenderer;
}

namespace Orbwell::Net {
struct EventTopResponse;
}

// What all tops and results of events do alike.
namespace Orbwell::EventUtilityBase {

// ---- The cover of the top that is shown. Without one they are dropped, so await them with Ask

constexpr float FADE_SECONDS = 0.5f;

void ShowFade(Color color, Action<> onComplete = {}, float seconds = FADE_SECONDS, Ease ease = Ease::InOutQuad);
void ShowFade(int maskFadeType, Action<> onComplete = {}, float seconds = FADE_SECONDS, Ease ease = Ease::InOutQuad);
void HideFade(Action<> onComplete = {}, float seconds = FADE_SECONDS, Ease ease = Ease::InOutQuad);

// ---- What the player has seen of an event, on this device

bool IsPlayedOp(int eventId);
bool IsPlayedEd(int eventId);
void SaveOpPlayed(int eventId);
void SaveEdPlayed(int eventId);

// All that a top's answer brings and others read, too.
void SaveTop(const Net::EventTopResponse& top);

// ---- Content, by the path of its bundle. What the content server doesn't know is logged, and comes as nothing

template<class T>
Ask<Ref<T>> LoadAssetRecord(const std::string& path) {
    return LoadOptional<T>(ToLower(path));
}
inline Ask<Ref<GameObject>> LoadModelPrefab(const std::string& path) { return LoadAssetRecord<GameObject>(path); }

// A copy of the template there, by its object or one of its components.
void LoadModel(Ref<GameObject> parent, const std::string& path, bool isActive, Action<Ref<GameObject>> onLoaded);

template<class T>
Ask<Ref<T>> LoadModel(GameObject& parent, const std::string& path, bool isActive = true) {
    return Ask<Ref<T>>([&](Reply<Ref<T>> reply) {
        LoadModel(parent, path, isActive,
                  [reply](Ref<GameObject> model) { reply(model ? model->GetComponent<T>() : nullptr); });
    });
}

// ---- Pictures. Without a path, the target is hidden

ENUM(SpriteSizeApply, int, None, NativeSize, WithHeight, WithWidth)  // which side of the image stays

void SetSprite(Image& image, Ref<Sprite> sprite, SpriteSizeApply size = SpriteSizeApply::None);
Routine LoadSpriteToImage(Ref<Image> image, std::string path, SpriteSizeApply size = SpriteSizeApply::None);

// ---- Only other editions call these

Routine LoadSpriteToSpriteRenderer(Ref<SpriteRenderer> renderer, std::string path);

}
