/*
 * Shows a campaign's widget under a root canvas and takes it away when the campaign ends. Display
 * blanks the canvas first and then loads the asset; on arrival, Place copies it, lets the
 * displayer's callback decide how it appears, and sets its expiry. The two displayers differ in
 * that callback: one keeps the root unseen until the item takes effect, the other shows it at once
 * and leaves the waiting to a cover on the widget. A counter shared by Blank and Load keeps a late
 * asset from appearing after a newer call.
 */
#include "outgame/stage/campaign/EffectWidgetDisplayers.h"
#include <filesystem>
#include "assets/AssetBundleLoader.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/base/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/shop/LimitedTermItem.h"
#include "model/treasure/LotteryTreasureTransform.h"

namespace Orbwell {

constexpr float FADE_TIME = 0.3f;

static TimeManager& ServerClock() { return GlobalDataManager::I()->Time; }
// The moment itself counts as come, so a campaign is already over at exactly its expiry date.
static bool HasCome(DateTime date) { return date <= ServerClock().CurrentTime(); }

// ---- Both

void EffectWidgetDisplayer::Blank() {
    // Makes any load still under way stale. If one began at count 1 and this raises it to 2, its
    // asset arrives with 1, differs from 2 and is not placed.
    ++displays;
    fade.Kill();
    // Only after the kill, or a running fade would go on writing its own alpha over this.
    rootCanvas->alpha = 0;
    if (widget) widget->DestroyNow();
}

void EffectWidgetDisplayer::Load(const std::string& rewardAssetName, DateTime expiredAt, Action<GameObject&> onShown) {
    // Nothing is shown in either case; the callers have blanked the root beforehand, so it simply
    // stays unseen.
    if (rewardAssetName.empty() || HasCome(expiredAt)) return;
    // Only the lower-case file name without folder or extension is asked for:
    // "Widgets/Sale.prefab" becomes "sale".
    const std::string name = ToLower(std::filesystem::path(rewardAssetName).stem().string());
    // Loading takes time, so the expiry is tested again on arrival, along with the count captured
    // when the load began.
    const auto arrive = [=, this, display = displays](Ref<GameObject> original) {
        if (!original)
            LogError(fmt::format("[LoadModel Error] The asset you want to load is null.(AssetPath:{})", name));
        else if (display == displays && !HasCome(expiredAt)) Place(*original, expiredAt, onShown);
    };
    AssetBundleLoader::I()->Load<GameObject>(name, {this, arrive});
}

// Its dates go with the widget itself, so that they can't touch the one that replaces it.
void EffectWidgetDisplayer::Place(GameObject& original, DateTime expiredAt, const Action<GameObject&>& onShown) {
    widget = Copy(original, rootCanvas->Object());
    onShown(*widget);
    ServerClock().SetExpireAction(*widget, expiredAt,
                                  [this] { FadeRoot(0).OnComplete({this, &EffectWidgetDisplayer::Blank}); });
}

Tween EffectWidgetDisplayer::FadeRoot(float alpha) {
    fade.Kill();
    // Starts from the present alpha, so a fade-out that cuts off a fade-in at 0.4 goes on from 0.4
    // without a jump.
    return fade = TweenField(*rootCanvas, rootCanvas->alpha, alpha, FADE_TIME);
}

// ---- An item for a limited time

void LimitedTermItemEffectWidgetDisplayer::Display(Shared<Net::LimitedTermItem> item) {
    if (item) Display(item->RewardAssetName, item->ExpiredAt, item->NextActiveAt);
    else Blank();
}

void LimitedTermItemEffectWidgetDisplayer::Display(const std::string& assetName, DateTime expiredAt,
                                                   DateTime nextActiveAt) {
    Blank();
    Load(assetName, expiredAt, [this, nextActiveAt](GameObject& shown) {
        // Before that date, alpha is still the 0 that Blank set, and the action tied to the widget
        // fades the root in later.
        if (HasCome(nextActiveAt)) rootCanvas->alpha = 1;
        else ServerClock().SetExpireAction(shown, nextActiveAt, [this] { FadeRoot(1); });
    });
}

// ---- Treasures that change

void LotteryTreasureTransformEffectWidgetDisplayer::Display(Shared<Net::LotteryTreasureTransform> campaign) {
    Blank();
    if (!campaign) return;
    Load(campaign->RewardAssetName, campaign->ExpiredAt, [this, campaign](GameObject& shown) {
        rootCanvas->alpha = 1;
        if (const auto own = shown.GetComponent<LotteryTreasureTransformEffectWidget>()) own->Setup(*campaign);
    });
}

void LotteryTreasureTransformEffectWidget::Setup(const Net::LotteryTreasureTransform& campaign) {
    if (HasCome(campaign.ExpiredAt)) return Object().SetActive(false);
    // The bool serves as alpha: 1 while the start is still ahead, 0 once it has come.
    intervalViewRoot->alpha = !HasCome(campaign.NextActiveAt);
    if (!HasCome(campaign.NextActiveAt)) StartRoutine(CountDown(campaign.NextActiveAt));
}

// Looks at the clock once a second, so the cover may stay up to about a second past the date
// before it fades.
Routine LotteryTreasureTransformEffectWidget::CountDown(DateTime nextActiveAt) {
    while (!HasCome(nextActiveAt)) {
        intervalText->text =
            TextOf(Message::LOTTERY_TREASURE_TRANSFORM_INTERVAL, ServerClock().GetRemainTimeText(nextActiveAt));
        co_await Seconds(1);
    }
    TweenField(*intervalViewRoot, intervalViewRoot->alpha, 0, FADE_TIME);
}

}
