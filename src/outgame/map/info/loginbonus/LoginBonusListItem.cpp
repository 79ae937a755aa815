/*
 * Fills one day's cell of a login bonus with its background, day text and reward icons, and plays
 * the stamp when asked to. The icon places choose between one large icon and several smaller ones,
 * and hand back what they made so that the cell can colour the amounts.
 */
#include "outgame/map/info/loginbonus/LoginBonusListItem.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "model/account/UserLoginBonus.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float SINGLE_ICON_SIZE = 140;
constexpr float SMALL_ICON_SIZE = 100;

std::vector<Ref<ItemIcon>> LoginBonusIconPlaces::Show(const Net::List<Net::Item>& items, float sizeOfSeveral,
                                                      bool showsAmounts) const {
    // An empty list counts as several: the single place is hidden and no icon is made. Items
    // beyond the number of places are left out.
    const bool isSingle = items.size() == 1;
    singleSpriteRoot->SetActive(isSingle);
    Utility::SetActiveAllSceneObject(twoSpriteRoot, !isSingle);
    const auto places = isSingle ? std::vector{singleSpriteRoot} : twoSpriteRoot;
    std::vector<Ref<ItemIcon>> icons;
    for (std::size_t i = 0; i < std::min(items.size(), places.size()); ++i) {
        icons.push_back(ItemIcon::Create(*places[i]));
        icons.back()->SetItem(items[i], isSingle ? SINGLE_ICON_SIZE : sizeOfSeveral, showsAmounts);
    }
    return icons;
}

// Kept off until the stamp, so that it can't drive what Setup has switched.
void LoginBonusListItem::OnWake() { itemAnimator->SetEnabled(false); }

void LoginBonusListItem::Setup(const Net::LoginBonusReward& reward, bool done, bool isNormalLoginBonus) {
    const bool hasSeveral = reward.Rewards.size() > 1;
    const bool looksPickup = reward.IsPickup && !hasSeveral;
    twoBgSprite->SetActive(hasSeveral);
    pickupBgSprite->SetActive(looksPickup);
    normalBgSprite->SetActive(!hasSeveral && !looksPickup);
    getSprite->SetActive(done);

    // The flag alone decides the day's text, but background and amounts also need a single reward:
    // a pickup day with two items has pickup text on the ground for several, with normal amounts.
    const LoginBonusFontData& day = reward.IsPickup ? pickupFontData : normalFontData;
    loginBonusDateText->text = TextOf(Message::DAY_NUMBER, reward.DayCount);
    loginBonusDateText->color = day.fontColor;
    loginBonusDateText->outlineColor = day.outLineColor;
    loginBonusDateText->fontSize = day.size;

    const ItemIconNumFontData& amount = looksPickup ? pickupItemNumFontData : normalItemNumFontData;
    const LoginBonusFontData& like = looksPickup ? pickupFontData : normalFontData;
    for (const Ref<ItemIcon>& icon : icons.Show(reward.Rewards, SMALL_ICON_SIZE, !(done && isNormalLoginBonus))) {
        icon->SetNumTextColor(amount.useDayFontColor ? like.fontColor : amount.fontColor);
        icon->SetNumOutLineColor(amount.useDayFontColor ? like.outLineColor : amount.outLineColor);
    }
}

Routine LoginBonusListItem::GetStampAnimationProc() {
    getSprite->SetActive(true);
    itemAnimator->SetEnabled(true);
    itemAnimator->Play("Get");
    const Ref<Transform> effect = effectResource.Instantiate(Object());
    // The wait ends only in the state "End", and until then the effect stays and the caller is
    // held.
    co_await Until([this] { return itemAnimator->CurrentState().IsName("End"); });
    Utility::DestroySceneObject(effect);
}

}
