/*
 * Runs the small window that follows an object on the street and reports what the player wants
 * with it. SetUpOpen fills the window, ties it to the object and keeps the reply; a button leads
 * through Choose to CloseFor, which starts closing and sends the wish at once. Opening and closing
 * share one tween, so each kills the other's before starting its own.
 */
#include "town/street/dialogs/UI_TownBuildingInfo.h"
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "town/street/building/StreetBuilding.h"
#include "town/street/deco/StreetDeco.h"
#include "town/street/dialogs/TownDetails.h"
#include "town/ui/WorldWidget.h"

namespace Orbwell {

constexpr float OPEN_DURATION = 0.2f;
constexpr float CLOSE_DURATION = 0.1f;

Ask<TownWish> UI_TownBuildingInfoBase::SetUpOpen(StreetSlotObject& object) {
    SetUp(object);
    place->Follow(object.Object().Transform());
    return Ask<TownWish>([&](Reply<TownWish> reply) {
        // Kept before Open, so the reply is in place once a wish can be chosen.
        onChosen = reply;
        Open();
    });
}

void UI_TownBuildingInfoBase::OpenAction(Action<> onComplete) {
    scalingRoot->scale = Constant::VECTOR3_SMALL_UI;
    tweener.Kill();
    tweener = ScaleTo(*scalingRoot, Vec3(1), OPEN_DURATION).SetEase(Ease::OutBack).OnComplete(std::move(onComplete));
}

void UI_TownBuildingInfoBase::CloseAction(Action<> onComplete) {
    tweener.Kill();
    tweener = ScaleTo(*scalingRoot, Constant::VECTOR3_SMALL_UI, CLOSE_DURATION)
                  .SetEase(Ease::InOutCubic)
                  .OnComplete(std::move(onComplete));
}

void UI_TownBuildingInfoBase::Choose(TownWish wish) {
    // CloseFor uses up the reply, so a wish counts only while the window is open.
    if (!IsOpened()) return;
    PlaySE(wish == TownWish::None    ? SE_ID::TAP_CLOSE
           : wish == TownWish::Visit ? SE_ID::TAP_FOOTER_MENU
                                     : SE_ID::APPEAR_MENU_WINDOW);
    CloseFor(wish);
}

// Answers None like ForceClose, but without a sound.
void UI_TownBuildingInfoBase::MakeRoom() {
    if (IsOpened()) CloseFor(TownWish::None);
}

void UI_TownBuildingInfoBase::CloseFor(TownWish wish) {
    Close();
    // The member is emptied before the call, so a reply that opens this window again can store a
    // new one without losing it.
    std::exchange(onChosen, {})(wish);
}

// A house tells what it still lacks; a decoration lacks nothing but another one.
void UI_TownBuildingInfo::SetUp(const StreetSlotObject& object) {
    const Net::UserBuilding& building = static_cast<const StreetBuilding&>(object).Param();
    detail->SetUp(building);
    // Shown even if the building can't be upgraded yet, since the next dialog tells what is
    // missing.
    gradeUpButton->Object().SetActive(building.Now && building.Next && !building.IsMaxEvolve());
}

void UI_TownDecoInfo::SetUp(const StreetSlotObject& object) {
    detail->SetUp(static_cast<const StreetDeco&>(object).Param());
    gradeUpButton->Object().SetActive(object.CanGradeUp());
}

}
