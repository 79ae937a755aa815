/*
 * Switches a scenery between its levels of light, a look for missions and one for the end, and
 * plays the passages between them. A look joins backgrounds with animation states, which are
 * started together for the charas, the lights and the background objects. SetStageLevel hides all
 * looks and shows the new one at once, and SetStageMission and PlayStageFin build on it.
 * PlayChangeStageLevel instead fades from currentStageBG, which SetStageLevel or an earlier change
 * has left.
 */
#include "events/totalpoint/edition10008/EventTopBackGroundManager10008.h"
#include "core/log/Debug.h"
#include "core/sound/PlaySE.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "events/framework/direction/EventTopBackGroundBase.h"
#include "events/framework/kit/EventPommController.h"

namespace Orbwell {

constexpr std::uint32_t SE_Mission_Comp_Light1 = 201180, SE_Mission_Comp_Light2 = 201178;
constexpr float CHARAS_CHANGE_FOR = 0.5f, OBJECTS_CHANGE_FOR = 0.2f;
constexpr float MISSION_ENDS_FOR = 2, DIRECTION_LASTS = 3;
constexpr float BEFORE_ITS_END = 0.5f;

// What all do at each level of the light. The contents have these names.
struct LightStates {
    const char* state;
    // For the lights after a fade to this level, where SetStageLevel takes state instead.
    const char* lightLoop;
    // For the objects it is the other way round: SetStageLevel takes this one, and the fade takes
    // state.
    const char* objectLoop;
};
constexpr LightStates LIGHTS[] = {{"Idle_Light1", "Idle_Light1_loop", "Idle_Light1_loop"},
                                  {"Idle_Light2", "Idle_Light2_loop", "Idel_Light2_loop"},
                                  {"Idle_Light3", "Idle_Light3_loop", "Idel_Light3_loop"}};

static const LightStates& StatesOf(int level) {
    // Level 0 counts as 1 and 5 as 3, so LIGHTS needs a row for each level up to StageLevelMax.
    return LIGHTS[std::clamp(level, 1, EventTopBackGroundManager10008::StageLevelMax) - 1];
}

// ---- Who and what is there

EventTopBackGroundManager10008::Objects EventTopBackGroundManager10008::Charas() const {
    Objects charas;
    for (const auto& chara : Object().FindComponents<EventPommBase>()) charas.push_back(chara);
    return charas;
}

void EventTopBackGroundManager10008::PlayAnimationTogether(const Objects& objects, const std::string& state, float fade,
                                                           bool keepsTime) {
    for (const auto& object : objects)
        if (object) object->PlayAnimationCrossFade(state, 0, fade, keepsTime);
}

Ref<EventTopBackGroundBase> EventTopBackGroundManager10008::GetStageLevelBG(int level) const {
    // Levels count from 1: level 3 is entry 2. Without an entry the result is null, and
    // SetStageLevel and PlayChangeStageLevel then leave the scenery as it is.
    if (HasIndex(stageLevelBg, level - 1)) return stageLevelBg[std::size_t(level) - 1];
    Debug::LogError("Can't find the BG of level {0}", level);
    return nullptr;
}

void EventTopBackGroundManager10008::HideAll() {
    for (const auto& look : stageLevelBg) look->HideBackGround();
    if (stageMissionBG) stageMissionBG->HideBackGround();
    for (const auto& guest : {cat2DChara, rabbitChara}) SetActiveCheck(guest, false);
}

// ---- At once

Routine EventTopBackGroundManager10008::SetStageLevel(int level) {
    const auto look = GetStageLevelBG(level);
    if (!look) co_return;
    HideAll();
    look->ShowBackGround();
    currentStageBG = look;
    PlayAnimationTogether(Charas(), StatesOf(level).state);
    PlayAnimationTogether(lightControllers, StatesOf(level).state);
    PlayAnimationTogether(bgObjectControllers, StatesOf(level).objectLoop);
    co_await NextFrame();
}

Routine EventTopBackGroundManager10008::SetStageMission(int previousLevel) {
    // Brings the level's look and hides the guests, so the mission's look and the cat have to come
    // after it.
    co_await SetStageLevel(previousLevel);
    if (!stageMissionBG) co_return;
    stageMissionBG->ShowBackGround();
    SetActiveCheck(cat2DChara, true);
    PlayAnimationTogether(Charas(), "Special_Start");
}

Routine EventTopBackGroundManager10008::PlayStageFin() {
    co_await SetStageLevel(StageLevelMax);
    SetActiveCheck(rabbitChara, true);
    for (const Objects& objects : {Charas(), bgObjectControllers, lightControllers})
        PlayAnimationTogether(objects, "Comp_Start");
}

// ---- Shows

Routine EventTopBackGroundManager10008::PlayChangeStageLevel(int level) {
    const auto next = GetStageLevelBG(level), old = currentStageBG;
    // A change to the level already shown ends here, without sound or wait.
    if (!next || next == old) co_return;
    if (level > 1) PlaySE(level == 2 ? SE_Mission_Comp_Light1 : SE_Mission_Comp_Light2);
    next->FadeInBackGround(changeStageLevelTime);
    if (old) old->FadeOutBackGround(changeStageLevelTime);
    currentStageBG = next;
    co_await Seconds(changeStageLevelTime);
    // The motions change when the backgrounds have finished fading; of the three groups only the
    // charas are told to keep their time.
    PlayAnimationTogether(Charas(), StatesOf(level).state, CHARAS_CHANGE_FOR, true);
    PlayAnimationTogether(bgObjectControllers, StatesOf(level).state, OBJECTS_CHANGE_FOR);
    PlayAnimationTogether(lightControllers, StatesOf(level).lightLoop, OBJECTS_CHANGE_FOR);
}

// As long as its motion takes, but for the last moment.
static Routine WaitFor(Ref<EventAnimatorGameObject> object, float otherwise) {
    // The frame comes first so that the length read is that of the motion just started. A length
    // of 2.5 seconds waits 2; one of 0.5 or less, or no object, waits otherwise.
    co_await NextFrame();
    const float length = object ? object->CurrentAnimatorStateLength() : 0;
    co_await Seconds(length > BEFORE_ITS_END ? length - BEFORE_ITS_END : otherwise);
}

Routine EventTopBackGroundManager10008::PlayStageMissionComp() {
    SetActiveCheck(rabbitChara, true);
    PlayAnimationTogether(Charas(), "Special_Comp");
    PlayAnimationTogether(lightControllers, StatesOf(StageLevelMax).lightLoop);
    PlayAnimationTogether(bgObjectControllers, StatesOf(StageLevelMax).objectLoop);
    co_await WaitFor(rabbitChara ? rabbitChara->FindComponent<EventPommBase>() : nullptr, MISSION_ENDS_FOR);
}

// state is taken by value because the coroutine can outlive the string made from "OP" or "Spiral"
// for the call.
Routine EventTopBackGroundManager10008::PlayDirection(std::string state) {
    for (const Objects& objects : {Charas(), bgObjectControllers, lightControllers})
        PlayAnimationTogether(objects, state);
    // The first background object sets the length for all.
    co_await WaitFor(bgObjectControllers.empty() ? nullptr : bgObjectControllers[0], DIRECTION_LASTS);
}

}
