/*
 * Fills places with randomly drawn characters and keeps them moving. A place copies a character
 * once, caches the copy and later only switches it on again, so at most one copy per place is
 * active. Each motion is drawn by weight and followed by a rest of random length that counts from
 * the motion's end. Characters with a playState go on by themselves; a synchronised group leaves
 * it empty and starts the next motions of all its places together.
 */
#include "events/totalpoint/edition10010/direction/EventTotalPoint10010TopSpecialChara.h"
#include "core/time/Time.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/template/Templates.h"
#include "ui/model/CharaModelFaceControl.h"
#include "ui/model/CharaModelShadowControl.h"

namespace Orbwell {

constexpr const char* AT_REST = "IdleB";
constexpr float WITHOUT_MOTION = 3;  // until another one is looked for

// The clock starts at the first call with hasEnded true, and later values of hasEnded no longer
// matter. With an interval of 2 and an end seen at 10, it is over once the time passes 12.
bool CrowdRest::IsOver(bool hasEnded) {
    if (since < 0 && hasEnded) since = Time::Now();
    return since >= 0 && Time::Now() - since > interval;
}

// ---- One of them

void EventTotalPoint10010TopSpecialChara::Setup(int newCharaId, Ref<AnimatorController> motions) {
    charaId = newCharaId;
    AddComponentIfNotExists<Animator>(Object())->SetController(motions);
}

template<class T>
static const T* Draw(const std::vector<T>& all, Random& random) {
    float sum = 0;
    for (const T& one : all) sum += one.Weight;
    float drawn = random.Range(0.f, sum);
    for (const T& one : all)
        if (one.Weight > 0 && (drawn -= one.Weight) <= 0) return &one;
    return nullptr;
}

float EventTotalPoint10010TopSpecialChara::PlayMotion(const std::vector<CrowdMotion>& motions) {
    Random& random = GameRandom();
    const CrowdMotion* motion = Draw(motions, random);
    const auto animator = Object().GetComponent<Animator>();
    float seconds = WITHOUT_MOTION;
    if (motion && animator) {
        animator->Play(motion->StateName);
        animator->Advance(0);  // from now on it is the present one
        seconds = random.Range(motion->IntervalLowerLimit, motion->IntervalUpperLimit);
    }
    rest.Begin(seconds);
    return seconds;
}

// Not a mere query: a motion that has run through is replaced by AT_REST here. A character already
// in that state, or without an animator, counts as ended at once.
bool EventTotalPoint10010TopSpecialChara::HasEnded() {
    const auto animator = Object().GetComponent<Animator>();
    if (!animator || animator->CurrentState().IsName(AT_REST)) return true;
    if (animator->CurrentState().normalizedTime < 1) return false;
    animator->Play(AT_REST);
    return true;
}

void EventTotalPoint10010TopSpecialChara::OnFrame() {
    if (!playState.empty() && rest.IsOver(HasEnded())) PlayMotion(playState);
}

// ---- A place

void EventTotalPoint10010TopSpecialCharaPoint::Fill(const Crowd& crowd) {
    Random& random = GameRandom();
    // The test for weight <= 0 keeps such a place empty even when the random value is exactly 0.
    if (crowd.empty() || weight <= 0 || random.Value() > weight) return Clear();
    EventTotalPoint10010TopSpecialChara& chara = SetChara(*crowd[std::size_t(random.Range(0, int(crowd.size())))]);
    chara.playState = state;
    chara.PlayMotion(state);
}

EventTotalPoint10010TopSpecialChara& EventTotalPoint10010TopSpecialCharaPoint::SetChara(
    EventTotalPoint10010TopSpecialChara& original) {
    // All copies go off before one comes on, since GetActiveChara takes the first active one it
    // finds. A reused copy still has its old playState, so the callers set it anew.
    Clear();
    auto known = std::ranges::find(cacheCharas, original.CharaId(), &EventTotalPoint10010TopSpecialChara::CharaId);
    if (known == cacheCharas.end()) {
        GameObject& copy = Copy(original.Object(), Object());
        copy.SetLayerOfAll(Object().layer);
        cacheCharas.push_back(copy.GetComponent<EventTotalPoint10010TopSpecialChara>());
        known = cacheCharas.end() - 1;
    }
    (*known)->Object().SetActive(true);
    AddComponentIfNotExists<CharaModelFaceControl>((*known)->Object())->SetUp();
    if (const auto shadow = Object().GetComponent<CharaModelShadowControl>()) {
        shadow->Rebind((*known)->Object());
        shadow->ShowShadow();
    }
    return **known;
}

void EventTotalPoint10010TopSpecialCharaPoint::Clear() const {
    Utility::SetActiveAllSceneObject(cacheCharas, false);
    if (const auto shadow = Object().GetComponent<CharaModelShadowControl>()) shadow->HideShadow();
}

Ref<EventTotalPoint10010TopSpecialChara> EventTotalPoint10010TopSpecialCharaPoint::GetActiveChara() const {
    const auto active = std::ranges::find_if(cacheCharas, [](const auto& chara) { return chara->Object().IsActive(); });
    return active == cacheCharas.end() ? nullptr : *active;
}

// ---- Several

void EventTotalPoint10010TopSpecialCharaPointGroup::Fill(const Crowd& crowd) {
    Clear();
    const CrowdScene* scene = Draw(data, GameRandom());
    // A copy is shuffled, so the caller's crowd keeps its order. Without a scene the cast is empty
    // and all places stay clear; with 5 points and a cast of 3, the last two stay empty.
    Crowd cast = scene ? crowd : Crowd();
    Utility::ShuffleSelf(cast, GameRandom());
    for (std::size_t i = 0; i < std::min(points.size(), cast.size()); ++i)
        points[i]->SetChara(*cast[i]).playState = syncMotion      ? std::vector<CrowdMotion>()
                                                  : overrideState ? scene->state
                                                                  : points[i]->Motions();
    Play(scene);
}

void EventTotalPoint10010TopSpecialCharaPointGroup::Clear() const {
    for (const auto& point : points) point->Clear();
}

void EventTotalPoint10010TopSpecialCharaPointGroup::Play(const CrowdScene* scene) {
    float seconds = WITHOUT_MOTION;
    for (const auto& point : points)
        if (const auto chara = point->GetActiveChara(); chara && scene)
            seconds = chara->PlayMotion(overrideState ? scene->state : point->Motions());
    // The group rests as long as the last active character was told to, or WITHOUT_MOTION if
    // nobody played.
    rest.Begin(seconds);
}

void EventTotalPoint10010TopSpecialCharaPointGroup::OnFrame() {
    if (!syncMotion) return;
    // HasEnded stands before && so that it runs for each character, even after one was found still
    // moving; it also puts those who are done back to rest.
    bool haveEnded = true;
    for (const auto& point : points)
        if (const auto chara = point->GetActiveChara()) haveEnded = chara->HasEnded() && haveEnded;
    if (rest.IsOver(haveEnded)) Play(Draw(data, GameRandom()));
}

}
