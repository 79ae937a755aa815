/*
 * Keeps an icon over the plot for sale that marks whether the player has the stars and coins for
 * it. Show ties it to a sign and lets it grow, and Hide shrinks and releases it. While sellSign is
 * set, taps go to the sign and the coins are watched; it is cleared only when the shrinking has
 * ended.
 */
#include "town/ui/UI_TownExtendIcon.h"
#include "core/Constant.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Graphic.h"
#include "model/player/User.h"
#include "town/street/StreetManager.h"
#include "town/street/building/StreetSigns.h"
#include "ui/marker/ButtonMarker.h"

namespace Orbwell {

constexpr Color LACKING{0.62f, 0.58f, 0.7f, 0.75f};
constexpr float SHOW_DURATION = 0.35f, HIDE_DURATION = 0.2f;

bool RoadPrice::HasStars() {
    return GlobalDataManager::I()->User().ClearStarAmount >= StreetManager::I()->Top().NextClearStarAmount;
}
bool RoadPrice::HasCoins() {
    return GlobalDataManager::I()->User().Coin >= StreetManager::I()->Top().AddToBuildCountCoin;
}
void RoadPrice::Mark(Image& icon, bool isEnough) { icon.color = isEnough ? WHITE : LACKING; }

void UI_TownExtendIcon::Show(StreetSellSign& newSign) {
    sellSign = newSign;
    Follow(newSign.Object().Transform(), aboveSign);
    ShowMarks();
    // Stops a hiding that still runs, whose end would clear the new sign and release the icon.
    tweener.Kill();
    Rectangle().scale = Constant::VECTOR3_SMALL_UI;
    tweener = ScaleTo(Rectangle(), Vec3(1), SHOW_DURATION).SetEase(Ease::OutBack);
}

void UI_TownExtendIcon::ShowMarks() {
    coinComplete = RoadPrice::HasCoins();
    RoadPrice::Mark(*star, RoadPrice::HasStars());
    RoadPrice::Mark(*coin, coinComplete);
    starCheck->SetActive(RoadPrice::HasStars());
    coinCheck->SetActive(coinComplete);
    if (const auto marker = Object().FindComponent<ButtonColorChangeableMarker>())
        for (const auto& sign : {star, coin}) marker->ChangeDefaultColor(*sign);
}

void UI_TownExtendIcon::OnFrame() {
    // Draws again only when the coins cross the price: at a price of 500, going from 600 to 500
    // changes nothing, but 499 does.
    if (sellSign && coinComplete != RoadPrice::HasCoins()) ShowMarks();
}

void UI_TownExtendIcon::Hide() {
    tweener.Kill();
    tweener = ScaleTo(Rectangle(), Constant::VECTOR3_SMALL_UI, HIDE_DURATION)
                  .SetEase(Ease::InBack)
                  .OnComplete({this, [this] {
                                   sellSign = nullptr;
                                   Release();
                               }});
}

void UI_TownExtendIcon::OnClickIcon() {
    if (sellSign) sellSign->TapAction();
}

}
