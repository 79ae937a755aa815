/*
 * Offers the next extension of the road, buys it through the server, and afterwards shows the old
 * and new number of slots. OnOpen compares the player's stars and coins with the price and picks
 * texts, groups and window height to match. The extend button starts Extend, which on success
 * saves the answer, plays the effect and closes with Extended; the guide button closes with Guide.
 * Any other way of closing gives Stay, which is 0.
 */
#include "town/street/dialogs/UI_TownExtend.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/map/Guide.h"
#include "model/player/User.h"
#include "model/town/StreetBuild.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapFromAfar.h"
#include "town/street/StreetManager.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_TownExtendIcon.h"
#include "ui/effect/EffectControl.h"
#include "ui/loading/Waiting.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr float DefaultHeight = 650;
constexpr float MinHeight = 490;  // with nothing to do about it here

Ask<std::uint64_t> UI_TownExtend::SetUpOpen() { return OpenForChoice(); }

// ---- What it takes

void UI_TownExtend::OnOpen() {
    TownChoiceDialog::OnOpen();
    ShowPrice();
    const bool hasStars = RoadPrice::HasStars(), hasCoins = RoadPrice::HasCoins(), canExtend = hasStars && hasCoins;
    confirmText->Object().SetActive(canExtend);
    warningText->Object().SetActive(!canExtend);
    confirmText->text = TextOf(Message::TOWN_EXTEND_DESCRIPT);
    // With both at hand this picks the coin text, which does no harm as the label is hidden then.
    warningText->text = TextOf(hasStars   ? Message::TOWN_EXTEND_WARNING_COIN_NOT_ENOUGH
                               : hasCoins ? Message::TOWN_EXTEND_WARNING_STAR_NOT_ENOUGH
                                          : Message::TOWN_EXTEND_WARNING_BOTH_NOT_ENOUGH);
    enableGroup->SetActive(canExtend);
    notEnoughGroup->SetActive(!canExtend);
    // ShowGuide reads the current guide without a test, so it may run only when this condition has
    // found one.
    clearStarNotEnoughGroup->SetActive(!hasStars && Data().CurrentGuide());
    if (clearStarNotEnoughGroup->IsActive()) ShowGuide();
    // Only missing coins alone make the window low: lacking both stars and coins gives 650,
    // lacking coins only 490.
    windowTrans->SetSize({windowTrans->Size().x, hasStars && !hasCoins ? MinHeight : DefaultHeight});
    // One above this dialog's own sorting order, for as long as it is open; CloseAction ends it.
    OutGameUI::I()->Header()->StartHighLightCoin(CachedCanvas()->sortingOrder + 1);
}

void UI_TownExtend::ShowPrice() {
    const Net::StreetTopResponse& top = StreetManager::I()->Top();
    const int needed = top.NextClearStarAmount, stars = GlobalDataManager::I()->User().ClearStarAmount;
    RoadPrice::Mark(*clearStarIcon, RoadPrice::HasStars());
    needClearStar->text = std::to_string(needed);
    clearStarNum->text = Format("<color=#FDE933>{0}</color>/{1}", stars, needed);
    // A need of 0 counts as full, which also avoids dividing by it. 30 of 40 stars give 0.75.
    clearStarGuage->SetFillAmount(needed > 0 ? float(stars) / float(needed) : 1);

    RoadPrice::Mark(*coinIcon, RoadPrice::HasCoins());
    needCoin->text =
        Format(RoadPrice::HasCoins() ? "<color=#00307EFF>{0:#,0}</color>" : "<color=#FE2B6BFF>{0:#,0}</color>",
               top.AddToBuildCountCoin);
    buttonCoinText->text = Format("{0:#,0}", top.AddToBuildCountCoin);
}

void UI_TownExtend::ShowGuide() {
    const Net::Guide& guide = *Data().CurrentGuide();
    buttonGuideText->text = TextOf(Message::TOWN_EXTEND_BUTTON_GUIDE, guide.Volume());
    guideImage->Load(MapFromAfar::GuideAssetPath(guide.AssetSuffix), {}, [] {}, false, true);
}

// ---- What the player does about it

void UI_TownExtend::OnGuideButton() {
    if (TakeTap()) Choose(Guide);
}

void UI_TownExtend::OnExtendButton() {
    // The handle blocks a second purchase while one still runs, from the request to the end of the
    // effect and the closing. Once a refused one has ended, the button works again.
    if (IsOpened() && !extending.IsRunning()) extending = StartRoutine(Extend());
}

// After a refusal he can try again, or leave it.
Routine UI_TownExtend::Extend() {
    Net::BuildingAddToBuildMaxCountApi api;
    api.Param = {.NowCoin = GlobalDataManager::I()->User().Coin,
                 .NowBuildMaxCount = StreetManager::I()->Top().BuildMaxCount};
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    // Without a good answer nothing has been changed here, and the dialog stays open.
    if (!answer) co_return;

    // Held until the routine ends, so the cover outlasts the effect and the closing window.
    const Guard covered = Waiting::Covered();
    // The price is read from Top() before SaveExtension takes in the answer, as that may bring
    // other figures.
    OutGameUI::I()->Header()->UseCoin(StreetManager::I()->Top().AddToBuildCountCoin);
    if (answer.value.User) SaveUser(answer.value.User);
    StreetManager::I()->SaveExtension(answer.value);
    PlaySE(SE_ID::USE_COIN);
    StreetManager::I()->UI()->ExtendIcon()->Hide();
    // Waits for the event that the effect raises; the handler is added before Play so that it
    // can't be missed.
    co_await Ask<>([&](auto played) {
        coinEffect->AddEvent({this, [played](EffectControl&) { played(); }});
        coinEffect->Play();
    });
    Choose(Extended);
    // Keeps the routine, and with it the cover, going until the window is fully closed.
    co_await IsAway(this);
}

void UI_TownExtend::CloseAction(Action<> onComplete) {
    TownChoiceDialog::CloseAction({this, [onComplete] {
                                       // The hub may already be gone when the closing ends;
                                       // onComplete has to run all the same.
                                       if (const auto hub = OutGameUI::I()) hub->Header()->EndHighLightCoin();
                                       onComplete();
                                   }});
}

// ---- Afterwards

Ask<std::uint64_t> UI_TownExtendComplete::SetUpOpen() {
    // Counts on the extension being saved already and on its adding one slot: a BuildMaxCount of 7
    // shows 6 and 7.
    const int slots = StreetManager::I()->Top().BuildMaxCount;
    prevNum->text = std::to_string(slots - 1);
    nextNum->text = std::to_string(slots);
    return OpenForChoice();
}

}
