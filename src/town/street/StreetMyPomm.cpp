/*
 * Runs the partner: his change to another character, his way home, his call for a parade and the
 * reward he hands out. The footer's event leads to ChangeMyPomm, whose routine loads the new model
 * and ends in GoHome. OnUpdate looks each frame at the state of his controller, to start the
 * parade call and to show or hide his name. Wish decides both what he has to offer and whether a
 * tap fetches the reward or goes to the base class.
 */
#include "town/street/StreetMyPomm.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "events/reward/GiftShow.h"
#include "model/edition/YbUserShare.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/UserUpdateResource.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/ParadePointWidget.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "town/parade/offer/PartnerAtSign.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownPommEmotion.h"
#include "town/pomm/TownPommManager.h"
#include "town/ui/UI_TownPommName.h"
#include "ui/loading/Waiting.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

std::string StreetMyPomm::DisplayName() const { return TextOf(Message::TOWN_MY_POMM_NAME); }

void StreetMyPomm::OnWake() {
    if (OutGameUI::IsValid()) OutGameUI::I()->Footer()->onUpdateMyChara.Add(this, &StreetMyPomm::ChangeMyPomm);
}

// Whoever is here on a visit can't be in two places.
Routine StreetMyPomm::Change(int newCharaId) {
    // Only these two types are sent away; a friend's pomm may be the same character and stays.
    for (const auto type : {PommType::TownPomm, PommType::CameBack})
        if (const auto visitor = Owner().GetPommByIdAndType(newCharaId, type)) visitor->Leave();
    const auto figure = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(newCharaId, CharaManager::TownCharaAnimatorPathById(newCharaId), figure);
    // Without a resource he keeps his present model and place, and the parade call isn't offered
    // anew.
    if (!figure->charaResource) co_return;
    ChangeModel(newCharaId, *figure->charaResource, figure->charaController);
    hasCalledForParade = false;
    GoHome();
}

void StreetMyPomm::GoHome() {
    DestroyEffect();
    Drop();
    Model().ChangeFaceEnd();
    // The search starts at the lowest column and row of his range. If no cell is free, he keeps
    // the point he had.
    const Point home = Owner().Grid().NearFree({Controller().range.minX, Controller().range.minY}, true, true);
    if (home != Point::None) UpdatePoint(home);
    // Set in both cases, because a window may have moved the object away from the cell that
    // point() still names.
    Object().Transform().position = Owner().Field().PointToPosition(point());
    SetDefaultState();
}

void StreetMyPomm::ChangeMyPomm(int charaId) { RestartRoutine(changing, Change(charaId)); }

static bool CanHoldParade() {
    return OutGameUI::IsValid() && OutGameUI::I()->Header()->ParadePoint()->IsParadePointGaugeMax();
}

// His name is seen while he strolls about at home. Where somebody is at the sign, he goes there later.
void StreetMyPomm::OnUpdate() {
    const bool strolls = Controller().IsState(State::RANDOM_WALK) || Controller().IsState(State::QUEST_WALK);
    const TownGrid& grid = Owner().Grid();
    // The flag is set only once the sign's cell is free, so while somebody stands there the test
    // is made again each frame.
    if (strolls && !hasCalledForParade && CanHoldParade() && grid.IsFree(PlaceAtSign(grid))) {
        hasCalledForParade = true;
        Controller().CreateSetState(State::MY_POMM_PARADE);
    }
    if (!pommName) return;
    UpdateRewardTime();
    // At home but neither shopping nor strolling, he keeps the name as it is, shown or hidden.
    const bool isHome = Controller().range.Has(point());
    if (IsShopping() || !isHome) pommName->Hide();
    else if (strolls) pommName->Show();
}

// ---- What a purchase for him has started: below his name, until the reward can be taken

TownPommWish StreetMyPomm::Wish() const {
    const auto reward = GlobalDataManager::I()->ybUSerCharaReward;
    // A reward still counting down doesn't count as a wish yet, so the base class answers until it
    // can be received.
    return reward && reward->CanReceive() ? TownPommWish::CHARA_REWARD : TownPomm::Wish();
}

void StreetMyPomm::UpdateRewardTime() {
    const auto reward = GlobalDataManager::I()->ybUSerCharaReward;
    const bool isCounting = reward && reward->IsCounting();
    pommName->UpdateNameText(isCounting ? DisplayName() + "\n" + reward->LastTimeStr() : DisplayName());
}

void StreetMyPomm::OnStrollTap() {
    if (Wish() != TownPommWish::CHARA_REWARD) return TownPomm::OnStrollTap();
    // Further taps while the request or the gift window is running start nothing.
    if (!receiving.IsRunning()) receiving = StartRoutine(GetCharaReward());
}

Routine StreetMyPomm::GetCharaReward() {
    Net::YbUserCharaRewardReceiveApi api;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    // Without an answer nothing is changed, so the reward stays on offer and another tap asks
    // again.
    if (!answer) co_return;
    if (answer.value.UserUpdateResource) answer.value.UserUpdateResource->Save();
    // The local status is changed by hand before the gift is shown, so the wish and the countdown,
    // which read this same object, go by the new value from here on.
    GlobalDataManager::I()->ybUSerCharaReward->Status = 0;
    PommEmotion().HideEmotion();
    co_await ShowGift(answer.value.DialogMessage, answer.value.TreasuresReward, answer.value.ResultCharas);
}

}
