/*
 * Compares the present level of a building or decoration with the next one and answers 1 if the
 * player agrees to the step, 0 if he leaves. SetUpOpen lets the subclass fill the window before it
 * opens. A building also shows its price and star gauge, and turns the player back with a message
 * when coins are short. Nothing is paid or upgraded here: that is left to whoever awaits the
 * answer.
 */
#include "town/street/dialogs/UI_TownBuildingGradeUp.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "model/town/BuildingLevel.h"
#include "model/town/DecoLevel.h"
#include "town/SE_ID.h"
#include "town/street/building/StreetBuilding.h"
#include "town/street/deco/StreetDeco.h"
#include "ui/message/MessageBox.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

Ask<std::uint64_t> UI_TownGradeUpBase::SetUpOpen(const StreetSlotObject& object) {
    SetUp(object);
    return OpenForChoice();
}

void UI_TownGradeUpBase::OnClickGradeUp() {
    if (TakeTap()) Choose(1);
}

// The sound is tied to the open state, but the base gets the click in either case.
void UI_TownGradeUpBase::OnClickClose() {
    if (IsOpened()) PlaySE(SE_ID::CLOSE_TOWN_DIALOG);
    TownChoiceDialog::OnClickClose();
}

template<class Level>
void UI_TownGradeUpBase::GradeInfo::Set(const Level& level, bool isLast, bool isUseParamStyle) const {
    // The number is written even for the last level, but then hidden behind the mark for the
    // maximum.
    GradeTitleText->text = std::to_string(level.Level);
    GradeTitleText->Object().SetActive(!isLast);
    GradeLevelMax->SetActive(isLast);
    GoodsEffectText->text = level.GetCorrectionPrefix(false) + level.GetCorrectionText(isUseParamStyle);
}

// ---- A house

static int Coins() { return GlobalDataManager::I()->User().Coin; }

void UI_TownBuildingGradeUp::SetUp(const StreetSlotObject& object) {
    const Net::UserBuilding& building = static_cast<const StreetBuilding&>(object).Param();
    // Now and Next are read without a test, so both must be there; UI_TownBuildingInfo offers the
    // step only for such a building.
    prevGradeUpInfo.Set(*building.Now, false, false);
    afterGradeUpInfo.Set(*building.Next, building.Next->Level == building.Next->MaxLeval, true);
    prevExp->text = std::to_string(building.Now->AddExp);
    afterExp->text = std::to_string(building.Next->AddExp);
    cost = building.Cost;
    // Having exactly the price is enough: with 500 coins a cost of 500 stays plain, one of 501
    // turns red.
    priceText->text = Format(Coins() >= cost ? "{0}" : "<color=#FF0D38>{0}</color>", cost);
    canGradeUpButton->isInteractable = object.CanGradeUp();
    besideWindow->isInteractable = !object.CanGradeUp();
    yesObj->SetActive(object.CanGradeUp());
    noObj->SetActive(!object.CanGradeUp());
    SetUpStars(building);
}

void UI_TownBuildingGradeUp::SetUpStars(const Net::UserBuilding& building) {
    // Testing for full first also keeps a MaxStar of 0 out of the division. 3 of 12 stars fill
    // 0.25 of the gauge.
    const bool isFull = building.CurrentStar >= building.MaxStar;
    gauge->SetFillAmount(isFull ? 1 : float(building.CurrentStar) / float(building.MaxStar));
    starCountText->text = fmt::format("<color={}>{}</color>/{}", isFull ? "#1FC95BFF" : "#EC0F0F", building.CurrentStar,
                                      building.MaxStar);
    // The id is copied into the callback, which may run after this method has returned and the
    // reference is gone.
    const auto tell = [id = building.GuideId] { LogError(fmt::format("there is no picture Map_Icon_{}", id)); };
    areaIcon->Load(fmt::format("map_icon_{}", building.GuideId), {}, tell);
}

void UI_TownBuildingGradeUp::OnClickGradeUp() {
    // The same test as for the price colour. The base takes the tap itself, so it must not be
    // taken here first. Short of coins, the dialog stays open behind the message.
    if (Coins() >= cost) return UI_TownGradeUpBase::OnClickGradeUp();
    if (TakeTap()) MessageBox::Tell(TextOf(Message::TOWN_EXTEND_WARNING_COIN_NOT_ENOUGH));
}

// ---- A decoration

void UI_TownDecoGradeUp::SetUp(const StreetSlotObject& object) {
    const Net::UserDeco& deco = static_cast<const StreetDeco&>(object).Param();
    prevGradeUpInfo.Set(*deco.Now, false, false);
    afterGradeUpInfo.Set(*deco.Next, deco.Next->Level == deco.MaxLevel, true);
    description->text = TextOf(Message::TOWN_BUILDING_LEVEL_UP_CONFIRMATION, deco.Name);
}

}
