/*
 * Shows an icon flying from one place to another with a burst effect, and tells the caller on
 * arrival. SetItemSprite has to come before each flight, because Fly hides the icon at its end
 * point and Play doesn't show it again.
 */
#include "unneeded/town/ui/CollectBuildingItem.h"
#include "assets/sprite/LoadingImage.h"
#include "engine/tween/Tween.h"
#include "town/pomm/TownShopItem.h"
#include "ui/effect/EffectControl.h"

namespace Orbwell {

constexpr float BURST_TIME = 0.5f, FLIGHT_TIME = 0.5f, COLLECTED_TIME = 3;

void CollectBuildingItem::OnWake() { itemIcon->SetEnabled(false); }
bool CollectBuildingItem::EnableIcon() const { return itemIcon->IsEnabled(); }

void CollectBuildingItem::SetItemSprite(int itemId) {
    // Hidden until the new picture has loaded, so the former one isn't seen meanwhile.
    itemIcon->SetEnabled(false);
    itemIcon->Load(TownShopItem::ShopItemIconPath(itemId), {this, [this] { itemIcon->SetEnabled(true); }}, {}, true);
}

void CollectBuildingItem::Play(Vec2 from, Vec2 to, Action<> onShoot) {
    // While one flies, a further call is dropped together with its onShoot.
    if (std::exchange(play, true)) return;
    Object().SetActive(true);
    Rectangle().SetAnchoredPosition(from);
    StartRoutine(Fly(to, std::move(onShoot)));
}

Routine CollectBuildingItem::Fly(Vec2 to, Action<> onShoot) {
    const Guard flying({this, [this] { play = false; }});
    breakEffect->Play();
    co_await Seconds(BURST_TIME);
    co_await AnchoredMoveTo(Rectangle(), to, FLIGHT_TIME);
    itemIcon->SetEnabled(false);
    onShoot();
    co_await Seconds(COLLECTED_TIME);
    breakEffect->Stop();
    Object().SetActive(false);
}

}
