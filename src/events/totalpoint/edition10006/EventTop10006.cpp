/*
 * Runs a top screen whose scenery is a team on a cart. Setup lets the base build the screen first,
 * then shows the road kept in the save data and sets the cart moving or at rest by the type of the
 * next reward. A click on "Root" offers the next road in a dialog, and TakeRoad saves the choice
 * before the scenery fades over. Cart may return null, so the scenery steps check it first.
 */
#include "events/totalpoint/edition10006/EventTop10006.h"
#include "data/save/SaveData.h"
#include "engine/template/Templates.h"
#include "events/framework/top/parts/UIEventPommParts.h"
#include "events/totalpoint/edition10006/EventTopBackGroundManager10006.h"
#include "events/totalpoint/edition10006/UIEventRootChangeDialog.h"
#include "events/totalpoint/top/UIEventTop10001.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/team/UserEventTeam.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"

namespace Orbwell {

Ref<EventTopBackGroundManager10006> EventTop10006::Cart() const { return SceneryAs<EventTopBackGroundManager10006>(); }

// None stands both for a finished event and for one without a next reward.
Net::TotalPointEventRewardType EventTop10006::NextType() const {
    return Top().isCompleteReward() || !Top().NextReward ? Net::TotalPointEventRewardType::None
                                                         : Top().NextReward->RewardType;
}

// ---- The team

// In the order of their turns, behind the one whose turn it is.
std::vector<int> EventTop10006::Companions() const {
    // Starts one past the current member and wraps round: with three members and current index 2
    // the result is members 0 and 1. Without a team the loop doesn't run and the list is empty.
    std::vector<int> others;
    const auto team = Team();
    for (std::size_t i = 1; team && i < team->Members.size(); ++i)
        others.push_back(
            int(team->Members[(std::size_t(team->CurrentIndexAddRetry()) + i) % team->Members.size()].CharaId));
    return others;
}

Routine EventTop10006::SetupCharacter(int charaId) {
    co_await TotalPointTopBase::SetupCharacter(charaId);
    co_await NextFrame();  // the one who stood there is gone by then
    // GivePickel looks for whoever stands in the first place, so it has to come after the
    // exchange.
    if (const auto cart = Cart()) cart->GivePickel();
}

Routine EventTop10006::OnSetup() {
    if (const auto key = Screen()->TeamButton(); key && IsTeamEvent()) key->SetMembersEnable(true);
    co_await TotalPointTopBase::OnSetup();
    const auto cart = Cart();
    if (!cart) co_return;
    // A saved number that fits no road is shown as road 0.
    cart->ShowRoad(SavedRoad());
    cart->StartBGLoopAnimation(IsOver(), NextType());
}

Routine EventTop10006::OnOpen() {
    if (const auto cart = Cart(); cart && Top().isCompleteReward()) co_await cart->PlayRewardComplete();
}

Routine EventTop10006::OnStart() {
    if (const auto cart = Cart()) co_await cart->PlayStart(NextType());
}

// ---- Roads

int EventTop10006::SavedRoad() const {
    return SaveData::GetInt(SaveData::Key::EventLastState, std::to_string(Event().Id));
}

void EventTop10006::OnClick(const std::string& name) {
    if (name == "Root") OpenRootChange();
    else TotalPointTopBase::OnClick(name);
}

void EventTop10006::OpenRootChange() {
    const auto cart = Cart();
    // With a single road there is nothing to change to.
    if (!cart || cart->RoadCount() < 2) return;
    // Made on first use and then kept; later clicks just fill it anew.
    if (!rootDialog) {
        rootDialog = Instantiate<UIEventRootChangeDialog>(Screen()->Get3DRoot());
        Adopt(*rootDialog);
    }
    // Goes round the roads, which count from 0 here but from 1 in the dialog: with three roads and
    // road 2 saved, next is 0 and the dialog gets 1.
    const int next = (SavedRoad() + 1) % cart->RoadCount();
    rootDialog->Set(Event().Id, next + 1, {this, [this, next] { TakeRoad(next); }});
    rootDialog->OpenDialog();
}

void EventTop10006::TakeRoad(int road) {
    // Saved before the fade begins, so the choice holds even if the screen is left midway.
    SaveData::SetInt(SaveData::Key::EventLastState, std::to_string(Event().Id), road);
    SaveData::Save();
    if (const auto cart = Cart()) StartRoutine(cart->ChangeRoad(road));
}

}
