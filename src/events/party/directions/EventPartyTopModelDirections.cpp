/*
 * Stages the place of the party: it sets up the background seen last beside the current one,
 * sweeps from one to the other, and casts the pomms of the opening and of the end. Prepare finds
 * out whether a sweep is due, OnLoadAssets loads the effect only in that case, and
 * SwitchBackGround plays it, so they have to run in that order. The asset name kept by
 * EventPartyUtility for each event carries the state from one visit to the next.
 */
#include "events/party/directions/EventPartyTopModelDirections.h"
#include "data/GlobalDataManager.h"
#include "engine/draw/Renderer.h"
#include "events/framework/data/PartyEventData.h"
#include "events/framework/direction/EventTopBackGroundBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/party/top/EventPartyUtility.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/party/PartyEventTop.h"
#include "model/player/User.h"

namespace Orbwell {

constexpr float BEFORE_HIGHLIGHT = 0.5f, HIGHLIGHT_BEGINS = 0.5f, HIGHLIGHT_CHECK = 0.3f;

// ---- The background

void EventPartyTopModelDirectionBase::Prepare() {
    const int eventId = EventTopResponse()->Event->Id;
    const std::string& current = EventTopResponse()->PartyEvent->BackgroundAsset;
    std::string last = EventPartyUtility::GetLastBackGroundAsset(eventId);
    // On a first visit nothing is stored, so the current asset counts as seen: with "" and "B",
    // "B" is stored, both names are equal and no sweep follows. With "A" stored, the flag becomes
    // true.
    if (last.empty()) EventPartyUtility::SetBackGroundAsset(eventId, last = current);
    canSwitchBackGround = last != current;
    if (current.empty()) return;
    AddBackGround(last, int(BgStateEnum::LastBgState));
    AddBackGround(current, int(BgStateEnum::CurrentBgState));
}

Routine EventPartyTopModelDirectionBase::OnLoadAssets() {
    if (!isSwitchBackGround()) co_return;
    const auto effect =
        co_await EventUtilityBase::LoadModel<EventAnimatorGameObject>(Object(), switchBgStateEffectAbString);
    switchBgStateEffectAnimatorObject = effect.value;
    // Without a loaded effect the backgrounds still change, only without its animation and delay.
    if (effect.value) AddOtherAnimatorObject(effect.value);
}

Routine EventPartyTopModelDirectionBase::PlayChangeDirectionStateEffect() {
    if (!switchBgStateEffectAnimatorObject) co_return;
    switchBgStateEffectAnimatorObject->PlayAnimation(switchBgAnimatorStateName);
    co_await Seconds(switchBgDelayTime);
}

Routine EventPartyTopModelDirectionBase::SwitchBackGround() {
    if (!isSwitchBackGround()) co_return;
    co_await ChangeDirectionBgState(int(BgStateEnum::CurrentBgState),
                                    {.onFadeStart = [this] { return PlayChangeDirectionStateEffect(); }});
    co_await Seconds(BEFORE_HIGHLIGHT);
    // Tested again each frame, so the wait also ends when the effect is gone.
    const auto effect = switchBgStateEffectAnimatorObject;
    while (effect && effect->IsPlayingTargetAnimationState(switchBgAnimatorStateName)) co_await NextFrame();
    // Stored only after the effect has played. A player who leaves before this point gets the
    // sweep again next time.
    EventPartyUtility::SetBackGroundAsset(EventTopResponse()->Event->Id,
                                          EventTopResponse()->PartyEvent->BackgroundAsset);
    AllBgControllerPlayAnimation(switchBgHighLightAnimatorStateName);
    // The highlight gets half a second to begin before it is asked for. One of 0.7 seconds is
    // still found at 0.5 and ends the wait at 0.8.
    co_await Seconds(HIGHLIGHT_BEGINS);
    while (IsHighlighted()) co_await Seconds(HIGHLIGHT_CHECK);
}

bool EventPartyTopModelDirectionBase::IsHighlighted() const {
    // A single object still in the highlight state is enough to keep the wait going.
    for (const auto& background : BackGrounds())
        for (const auto& object : background->BgAnimatorObjects())
            if (object && object->IsPlayingTargetAnimationState(switchBgHighLightAnimatorStateName)) return true;
    return false;
}

// ---- The opening

static std::vector<int> EventPomms(Ref<EventTopDataBase> resource) {
    // A resource of another type gives an empty list, and then no event pomm is cast.
    const auto data = Ref<EventPartyOutGameData>::From(resource);
    return data ? std::vector{data->OpEventPomm1ID, data->OpEventPomm2ID, data->OpEventPomm3ID} : std::vector<int>();
}

void EventPartyTopModelDirectionCommon_Op::Prepare() { AddBackGround(EventTopResponse()->PartyEvent->BackgroundAsset); }

void EventPartyTopModelDirectionCommon_Op::PrepareCharaIdsData() {
    Cast(0, {GlobalDataManager::I()->User().CharaId});
    int group = 0;
    // Group 0 is the player's, so the event's pomms take 1 to 3 here. At the end, without the
    // player, they take 0 to 2.
    for (const int id : EventPomms(EventTopResource())) Cast(++group, {id});
}

Routine EventPartyTopModelDirectionCommon_Op::OnSetUp() {
    if (const auto data = Ref<EventPartyOutGameData>::From(EventTopResource()); data && logoSprite)
        logoSprite->sprite = data->EventLogo;
    return {};
}

// ---- The end

void EventPartyTopModelDirectionCommon_Expired::PrepareCharaIdsData() {
    int group = 0;
    for (const int id : EventPomms(EventTopResource())) Cast(group++, {id});
}

Routine EventPartyTopModelDirectionCommon_Expired::PlayDirection() {
    co_await EventPartyTopModelDirectionBase::PlayDirection();
    co_await SwitchBackGround();
}

}
