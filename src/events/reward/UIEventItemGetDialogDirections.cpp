/*
 * Sets up the header and plays the animations around the items. LoadDirections has to run first,
 * as it fills the map of prefabs that the two playing routines look into; a prefab that failed to
 * load stays there as null and is skipped. PlayDirection also finds the EffectRoot inside the
 * animation of the whole reward, and without that root ShowDirectionImpl plays nothing. Both hold
 * up the caller until the animation's sound has ended.
 */
#include "assets/AssetBundleLoader.h"
#include "assets/binding/AssetBundleContext.h"
#include "core/Constant.h"
#include "core/animation/AnimationPlaySound.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/player/RewardData.h"
#include "ui/getchara/CharaGetCard.h"

// What frames the items: a header, an animation for the whole reward, and within that one that counts them.
namespace Orbwell {

constexpr const char* DIRECTION_PATH = "itemgetdirection/{0}{1}";
constexpr float HEADER_SECONDS = 0.2f, AFTER_HEADER = 0.05f;

// ---- The header

void UIEventItemGetDialog::SetHeader(const std::string& text, Ref<Sprite> header, Ref<Sprite> icon) {
    headerImage->Object().SetActive(true);
    headerImage->sprite = header ? header : defaultSprite;
    headerText->text = text;
    // Without an icon the image is left just as it was.
    if (icon) Utility::DrawSprite(*headerIconImage, icon, true, false);
}

void UIEventItemGetDialog::SetTotalPoint(int point, Ref<Sprite> header) {
    SetHeader(Format(MessageManager::I()->GetSubMessage("10000_TOTAL_POINT_EVENT_POINT_NUM"), point), header, {});
    // SetHeader puts the default sprite in place of a null one; this sets exactly what was given,
    // even null.
    headerImage->sprite = header;
}

static float OffsetFor(const Net::IGetCharaData& chara) { return CharaGetCard::GetNewLogoPositionOffset(chara).y; }

void UIEventItemGetDialog::SetHeaderEffect(GameObject& effect, const Net::List<Net::ResultRewardChara>& charas) {
    headerEffect = Utility::InstantiateSceneObject(effect, Object());
    headerEffect->SetLayerOfAll(Constant::LAYER_MASK_UI);
    // With several characters the first one decides the height.
    headerEffect->Transform().SetLocalPosition({0, charas.empty() ? 0 : OffsetFor(charas[0]), 0});
}

void UIEventItemGetDialog::SetAdditionalUI(GameObject& ui) {
    ui.SetParent(*uiAdditiveRoot, Keep::LocalValues);
    ui.Transform().SetLocalPosition(Vec3(0));
}

Routine UIEventItemGetDialog::ShowHeaderAnimation(float offset) {
    headerRoot->SetActive(true);
    headerRoot->Transform().SetLocalPosition({0, offset, 0});
    // Only x starts at zero, so the header unfolds sideways. The scaling isn't awaited itself; the
    // wait below covers its 0.2 seconds and 0.05 more.
    headerRoot->Transform().scale.x = 0;
    ScaleTo(headerRoot->Transform(), Vec3(1), HEADER_SECONDS);
    co_await Seconds(HEADER_SECONDS + AFTER_HEADER);
}

// ---- The animations. One that can't be had is left out

Routine UIEventItemGetDialog::LoadDirections(Shared<Net::RewardData> reward) {
    std::vector<std::string> keys{reward->AssetPath};
    for (const Net::RewardDataItem& item : reward->RewardDataItems) keys.push_back(item.DirectionAssetPath);
    for (const std::string& key : keys) {
        // A key that several items share is loaded once. One that failed is in the map too, so it
        // is neither tried nor logged again.
        if (key.empty() || directions.contains(key)) continue;
        const std::string path = Format(DIRECTION_PATH, key, ".ab");
        directions[key] = (co_await LoadOptional<GameObject>(path)).value;
        if (!directions[key]) LogError(Format("resource not found: {0}", key));
    }
}

// The dim of the dialog can't be seen meanwhile, but goes on keeping fingers off what lies below.
static Routine WaitForEnd(Ref<GameObject> direction, Ref<Image> fade) {
    const Color dim = std::exchange(fade->color, Color(0));
    // A direction without this component doesn't wait at all.
    if (const auto sound = direction->FindComponent<AnimationPlaySound>()) co_await sound->WaitEnd();
    fade->color = dim;
}

// It fills screens that are higher than the design.
Routine UIEventItemGetDialog::PlayDirection(std::string key, bool isWaitDelete) {
    if (key.empty() || !directions[key]) co_return;
    overallDirection = Utility::InstantiateSceneObject(*directions[key], Object());
    // On a screen 1.2 times as high as the design the scale is 1.2; on a lower one it stays 1.
    overallDirection->Transform().scale = Vec3(std::max(1.f, RectOf(Object()).Size().y / Constant::SCREEN_SIZE_BASE.y));
    if (const auto context = overallDirection->GetComponent<AssetBundleContext>())
        if (const auto binder = context->TryGetBinder("EffectRoot")) effectRoot = binder->Object();
    co_await WaitForEnd(overallDirection, fadeImage);
    // When it is kept, its EffectRoot stays as the parent for the items' own animations, and
    // OnClose removes it.
    if (!isWaitDelete) Utility::DestroySceneObject(std::exchange(overallDirection, nullptr));
}

// Of the children of what is bound as that, only one shows.
static void ShowOnly(const Ref<AssetBundleContext>& context, std::string_view key, int shown) {
    const auto binder = context->TryGetBinder(key);
    if (!binder) return;
    // An index that no child has, such as -1, hides them all.
    for (int i = 0; const auto& child : binder->Object().Children()) child->SetActive(i++ == shown);
}

Routine UIEventItemGetDialog::ShowDirectionImpl(std::string key, int number) {
    if (key.empty() || !directions[key] || !effectRoot) co_return;
    const Ref<GameObject> direction = Utility::InstantiateSceneObject(*directions[key], effectRoot);
    if (const auto context = direction->GetComponent<AssetBundleContext>()) {
        // The children have to stand in the order of their digits from 0. For 12, Digit2 shows
        // child 1, Digit1 child 2 and Suffix child 0; for 3, Digit2 shows none, and the other two
        // show child 3.
        ShowOnly(context, "Digit2", number > 9 ? number / 10 : -1);
        ShowOnly(context, "Digit1", number % 10);
        ShowOnly(context, "Suffix", number <= 3 ? number : 0);  // 1st, 2nd, 3rd, and th for all others
    }
    co_await WaitForEnd(direction, fadeImage);
    Utility::DestroySceneObject(direction);
}

}
