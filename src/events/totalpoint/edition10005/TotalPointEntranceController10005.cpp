/*
 * Plays the scenes of the garden: thorns, running, a meeting and the change to the party. The
 * methods without a wait set a state at once, while the routines animate towards a state and
 * finish when it is reached, so a caller can await them one after another. Act moves the player's
 * character and its friend together, and the others are animated singly through ActToEnd.
 */
#include "events/totalpoint/edition10005/TotalPointEntranceController10005.h"
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "engine/tween/Tween.h"
#include "events/framework/direction/EventTopBackGroundBase.h"
#include "events/framework/kit/EventPommController.h"
#include "events/framework/kit/PlayToEnd.h"
#include "events/totalpoint/SE_ID.h"

namespace Orbwell {

constexpr const char *IbaraShowAnimation = "thornEncount", *IbaraHideAnimation = "thornExtinction";
constexpr float bgFadeTime = 3.5f, ACTORS_CHANGE_FOR = 0.2f, RUNS_TO = -55;

// Null for an unset place as well as for one without a controller. Act and ActToEnd both pass over
// null, so a missing character doesn't hold up a scene.
Ref<EventPommController> TotalPointEntranceController10005::PommAt(const Ref<GameObject>& place) {
    return place ? place->FindComponent<EventPommController>(Inactive::Include) : nullptr;
}

void TotalPointEntranceController10005::Act(const char* state) const {
    for (const auto& place : {myPomm, corvinn})
        if (const auto pomm = PommAt(place)) pomm->PlayAnimationCrossFade(state, 0, ACTORS_CHANGE_FOR);
}

// The state is a std::string by value so that the text lives in the coroutine's frame for as long
// as the animation runs.
static Routine ActToEnd(Ref<EventPommController> pomm, std::string state) {
    if (pomm) co_await PlayToEnd(pomm->AnimatorUnit(), state);
}

// ---- At once

void TotalPointEntranceController10005::SetIbaraActive(bool active) {
    SetActiveCheck(ibaraObject, active);
    SetActiveCheck(grimhelda, active);
}

void TotalPointEntranceController10005::ShowBackGround(bool isParty) {
    const auto shown = isParty ? backGroundSwitch : backGroundBase, other = isParty ? backGroundBase : backGroundSwitch;
    shown->ShowBackGround();
    other->HideBackGround();
    SetActiveCheck(ylvara, isParty);
    // The garden by day sets no animation; the characters keep the one they have.
    if (!isParty) return;
    Act("party");
    if (const auto host = PommAt(ylvara)) host->PlayAnimation("party");
}

// ---- Thorns

Routine TotalPointEntranceController10005::ShowIbara() {
    SetIbaraActive(true);
    PlaySE(SE_ID::EVENT_ENEMY_APPEAR);
    // Started without waiting, so the enemy and the thorns appear at the same time. The await at
    // the end makes the routine last as long as the longer of the two.
    const auto enemy = StartRoutine(ActToEnd(PommAt(grimhelda), "appear"));
    PlaySE(SE_ID::EVENT_STOPPER_APPEAR);
    co_await PlayToEnd(thornAnimator, IbaraShowAnimation);
    co_await enemy;
}

// Unlike their coming, they leave one after the other: thorns first, then the enemy. Each is
// switched off only after its animation has ended, or the end would be cut.
Routine TotalPointEntranceController10005::HideIbara() {
    PlaySE(SE_ID::EVENT_STOPPER_FIGHT);
    Act("fight");
    co_await PlayToEnd(thornAnimator, IbaraHideAnimation);
    SetActiveCheck(ibaraObject, false);
    PlaySE(SE_ID::EVENT_ENEMY_LEAVE);
    co_await ActToEnd(PommAt(grimhelda), "leave");
    SetActiveCheck(grimhelda, false);
}

// ---- On the way

// Everything rolls by, so they look ahead.
void TotalPointEntranceController10005::SetScroll(float speed) {
    for (const auto& moving : bgAnimators) moving->speed = speed;
    for (const auto& place : {myPomm, corvinn})
        RotateTo(place->Transform(), Vec3(0, speed > 0 ? RUNS_TO : 0, 0), ACTORS_CHANGE_FOR);
}

// Leaves the two idle and the scenery halted, which is where the next scene picks up.
Routine TotalPointEntranceController10005::Run(float seconds) {
    PlaySE(SE_ID::EVENT_POMM_RUN);
    Act("run");
    StartScroll();
    co_await Seconds(seconds);
    EndScroll();
    Act("idle");
}

// The length is that of Ylvara's animation; the other two play theirs alongside and aren't waited
// for. She is there only for this scene.
Routine TotalPointEntranceController10005::Meet() {
    SetActiveCheck(ylvara, true);
    PlaySE(SE_ID::EVENT_TARGET_APPEAR);
    Act("meet");
    co_await ActToEnd(PommAt(ylvara), "meet");
    SetActiveCheck(ylvara, false);
    Act("idle");
}

Routine TotalPointEntranceController10005::SwitchBackGround() {
    Act("partyReady");
    backGroundBase->FadeOutBackGround(bgFadeTime);
    backGroundSwitch->FadeInBackGround(bgFadeTime);
    // The two fades run side by side, and this wait is as long as they are. Only then does
    // ShowBackGround set the final state, the same one that a later visit gets at once.
    co_await Seconds(bgFadeTime);
    PlaySE(SE_ID::EVENT_FIRWORK);
    ShowBackGround(true);
}

}
