/*
 * Runs the window in which a pomm on the street asks for something. SetUpOpen collects the
 * player's shops, lets the subclass fill in its part through SetQuestInfo and then opens. The
 * window's movement hangs on one number, shown, which Slide tweens and Place turns into the
 * inventory's position and the status's growth. A shop picked in the list goes to the item detail,
 * whose onPresent leads back to Present and on to the subclass's OnExecuteQuest. A guard holds the
 * street from SetUpOpen until OnClose.
 */
#include "town/quest/UI_TownPommQuestBase.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "town/pomm/TownPomm.h"
#include "town/quest/TownPommStatus.h"
#include "town/quest/UI_TownPommQuestItemDetail.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetView.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/street/slot/StockScrollView.h"

namespace Orbwell {

constexpr float InventoryDefaultY = -1040;
constexpr float OpenDuration = 0.3f, CloseDuration = 0.2f;
constexpr float FocusPommTime = 0.6f;
constexpr float COIN_COUNT_TIME = 0.5f;
constexpr float HIGHEST_HOUSE = 220;

void UI_TownPommQuestBase::Init() {
    // The layout holds the open position. It has to be read before Place first moves the root
    // down.
    inventoryMovedY = inventoryRoot->AnchoredPosition().y;
    buildingList->onSelectIndexAction = {this, &UI_TownPommQuestBase::SelectOnList};
    itemDetail->onPresent = {this, &UI_TownPommQuestBase::Present};
}

// ---- Opening

bool UI_TownPommQuestBase::SetUpOpen(TownPomm& newPomm) {
    if (!IsClosed()) return false;
    pomm = newPomm;
    shops = {};
    for (const auto& building : StreetManager::I()->Building()->GetBuildings()) shops.Add(building->Param());
    // Hidden before SetQuestInfo runs, so that a subclass can show the shops from there and have
    // them stay.
    ShowShops(false);
    SetQuestInfo();
    taken = StreetView{.sharp = pomm->Object()}.TakeOver();
    Place(0);
    return Open();
}

Routine UI_TownPommQuestBase::OnOpenRequest() { co_await Look(DefaultTilt(), FocusPommTime); }

Ask<> UI_TownPommQuestBase::Look(float tilt, float seconds) {
    return Ask<>([&](auto there) {
        const Vec3 place = pomm->Object().Transform().WorldPosition() + cameraOffset;
        StreetManager::I()->Player()->FixedMove(place, FromEuler({tilt, 0, 0}), seconds, there);
    });
}

void UI_TownPommQuestBase::OpenAction(Action<> onComplete) {
    if (pomm) status->Show(*pomm);
    // OutBack overshoots, so shown passes 1 for a moment and the inventory rises a little above
    // its place before it settles.
    Slide(1, OpenDuration, Ease::OutBack, std::move(onComplete));
}

// ---- Closing

void UI_TownPommQuestBase::EscapeClose() {
    if (IsOpened()) Close();
}

void UI_TownPommQuestBase::OnFrame() {
    if (IsOpened() && !pomm) Close();  // he has left the town
}

void UI_TownPommQuestBase::OnClose() {
    // Only a pomm still in the quest state is sent back to his default. A state he has been given
    // meanwhile stays.
    if (pomm && pomm->Controller().IsState(TownPommState::QUEST)) pomm->SetDefaultState();
    taken.GiveBack();
}

void UI_TownPommQuestBase::CloseAction(Action<> onComplete) {
    Slide(0, CloseDuration, Ease::InOutCubic, {this, [this, onComplete] {
                                                   // Released only at the end, since Place sets the
                                                   // status's growth all the way down.
                                                   status->Release();
                                                   onComplete();
                                               }});
}

void UI_TownPommQuestBase::Slide(float to, float seconds, Ease ease, Action<> onComplete) {
    // Two running tweens would both write the position. The new one starts from the current shown,
    // so closing halfway through opening doesn't jump.
    sliding.Kill();
    sliding = TweenFromTo(this, shown, to, seconds, [this](float now) { Place(now); })
                  .SetEase(ease)
                  .OnComplete(std::move(onComplete));
}

void UI_TownPommQuestBase::Place(float newShown) {
    shown = newShown;
    // With a layout y of -40, a shown of 0.5 puts the root at -540, halfway from -1040.
    inventoryRoot->SetAnchoredPosition({0, glm::mix(InventoryDefaultY, inventoryMovedY, shown)});
    status->SetGrowth(shown);
}

// ---- The shops

void UI_TownPommQuestBase::ShowShops(bool isShown) {
    shopRoot->SetActive(isShown);
    if (!isShown) return;
    itemRoot->SetActive(!shops.empty());
    itemNoneRoot->SetActive(shops.empty());
    shownCoins = GlobalDataManager::I()->User().Coin;
    coinText->text = Utility::FormatNumber(shownCoins);
    if (shops.empty()) return;
    buildingList->Set(CardsOf(shops), HIGHEST_HOUSE);
    itemDetail->SetUp(shops.Share(0), true);
}

void UI_TownPommQuestBase::SelectOnList(int index) {
    if (index >= 0 && index < int(shops.size())) itemDetail->SetUp(shops.Share(std::size_t(index)), false);
}

bool UI_TownPommQuestBase::IsExecurtableQuest() const {
    // The count outlives the hiding of the shops, so the detail must be visible as well.
    return itemDetail->Object().IsActiveInHierarchy() && itemDetail->IsExecutable();
}

void UI_TownPommQuestBase::Present(int count) {
    // Presses are dropped while a purchase is still running, so one can't start on top of another.
    if (IsOpened() && !presenting.IsRunning()) presenting = StartRoutine(OnExecuteQuest(itemDetail->Shop(), count));
}

Ask<> UI_TownPommQuestBase::UseCoin() {
    // The user's coins must already be reduced when this is called. With 500 shown and 380 left,
    // the text counts from 500 down to 380, while the caller waits for the coin effect and not for
    // the count.
    const int left = GlobalDataManager::I()->User().Coin;
    TweenFromTo(this, std::exchange(shownCoins, left), left, COIN_COUNT_TIME,
                [this](int now) { coinText->text = Utility::FormatNumber(now); });
    return Ask<>([&](auto played) { itemDetail->PlayUseCoinEffect(played); });
}

}
