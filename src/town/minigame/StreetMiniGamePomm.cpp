/*
 * Takes the host from his bubble through a whole game and off the street. The bubble state lets
 * him drift and hands the first tap to OnPop, which starts the MiniGame routine. That asks the
 * server for a start while he falls, opens the screen if it agrees, waits until the screen has
 * played, and lets him walk off. The tap state serves during the game and passes taps on to
 * whatever the game has hooked up.
 */
#include "town/minigame/StreetMiniGamePomm.h"
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "engine/template/Templates.h"
#include "engine/tween/Tween.h"
#include "model/town/StreetGame.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "town/SE_ID.h"
#include "town/minigame/TownCharaModelBubble.h"
#include "town/minigame/UI_StreetMiniGame.h"
#include "town/pomm/TownFall.h"
#include "town/pomm/state/TownPommState.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/ui/StreetUIManager.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float LEAP = 4;  // as the bubble bursts
constexpr float WAY_DOWN_TIME = 1;

// ---- In the air

void StreetMiniGamePomm::EnterBubble() {
    bubble = Instantiate<TownCharaModelBubble>(Object());
    // The new bubble must be on his layer, or it might be drawn and touched apart from him.
    bubble->Object().SetLayerOfAll(Object().layer);
    bubble->onTap = {this, [this] { Controller().OnTap(); }};
    Parts().HideShadow();
}

void StreetMiniGamePomm::OnUpdate() {
    // The bubble follows whether he himself is shown.
    if (bubble) SetActiveCheck(bubble->Object(), IsShow());
}

// ---- The game

void StreetMiniGamePomm::OnPop(float groundX) { StartRoutine(MiniGame(groundX)); }

// The server hears of it while he falls. Where it refuses, he goes his way.
Routine StreetMiniGamePomm::MiniGame(float groundX) {
    const Ref<StreetManager> street = StreetManager::I();
    // The street stands still from the pop until the game is over, also when the start is refused.
    Guard stopped = street->StopProc();
    Net::MiniGameStartApi api;
    api.Param.Id = Game->Id;
    // Not awaited yet: the request and the fall run side by side, and the answer is collected
    // after the landing.
    auto start = Net::WaitForApi(api, &Waiting::Shielded);
    co_await ComeDown(groundX);
    const bool isStarted = bool(co_await start);
    if (isStarted && street->UI()) {
        const auto screen = co_await street->UI()->Window<UI_StreetMiniGame>("streetgame");
        if (screen) co_await screen.value->Play(*this);
    }
    // Given back before he walks, so that the street goes on around him while he leaves.
    stopped.GiveBack();
    co_await WalkOff();
}

Routine StreetMiniGamePomm::ComeDown(float groundX) {
    // Held until this routine ends, so nothing else can be touched while he falls.
    const Guard shield = OutGameUI::I()->Shield()->Hold();
    PlaySE(SE_ID::TOWN_POMM_BUBBLE_BREAK);
    bubble->Pop();
    Parts().ShowShadow();
    Controller().FaceCamera();
    Transform& place = Object().Transform();
    TweenField(place, place.position.x, groundX, WAY_DOWN_TIME).SetEase(Ease::OutQuad);
    const auto player = StreetManager::I()->Player();
    // The view comes along in the same second. TargetDepth rather than the present depth keeps a
    // change of depth that is still under way.
    player->Move(groundX, player->TargetDepth, WAY_DOWN_TIME);
    co_await FallAndBounce(place, Model(), {LEAP});
    Model().PlayMotion(TownMotion::MotionIdle);
}

// ---- What he does

constexpr float HOVER_HEIGHT = 4.3f, HOVER_RANGE = 0.3f;  // just below the header
constexpr float DRIFT_RANGE = 1, DRIFT_SPEED = 0.1f;
constexpr float MOST_TURNED = 90;  // degrees
constexpr float DRIFT_TURN = 3;    // by how much the speed changes in a second

// Drifts to and fro above his place, and looks where he drifts.
class TownPommStateMiniGameBubble : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        Host().EnterBubble();
        Model().PlayMotion(TownMotion::MotionTapUpset);
        groundX = Place().x;
        Drift();
    }
    Shared<IState> Update() override {
        if (!isPopped) Drift();
        return TownPommStateBase::Update();
    }
    void OnTap() override {
        // The first tap counts and later ones do nothing. It also ends the drifting, which would
        // otherwise overwrite the position during the fall. He lands at the middle of his drift,
        // not below where he was tapped.
        if (!std::exchange(isPopped, true)) Host().OnPop(groundX);
    }

private:
    StreetMiniGamePomm& Host() const { return static_cast<StreetMiniGamePomm&>(Owner()); }
    Vec3& Place() const { return Owner().Object().Transform().position; }

    void Drift() {
        const float step = Time::DeltaTime();
        time += step;
        // The direction changes only at the edges. Between them it stays, so he crosses the whole
        // range each time.
        if (std::abs(Place().x - groundX) >= DRIFT_RANGE) isGoingLeft = Place().x > groundX;
        const float wanted = isGoingLeft ? -DRIFT_SPEED : DRIFT_SPEED;
        // The speed is led over gently: at 60 frames a second it changes by at most 0.05 a frame,
        // so turning from 0.1 to -0.1 takes four frames.
        speed += std::clamp(wanted - speed, -DRIFT_TURN * step, DRIFT_TURN * step);
        Place().x += speed * step;
        Place().y = HOVER_HEIGHT + HOVER_RANGE * std::sin(time);
        // The speed sets the angle: 90 at full speed to the right, 270 to the left, and 180 at the
        // moment when he stands still.
        Controller().RotationY(180 - MOST_TURNED * speed / DRIFT_SPEED);
    }

    float groundX = 0;
    float time = 0;
    float speed = 0;
    bool isGoingLeft = true;
    bool isPopped = false;
};

// Feels each tap while they count.
class TownPommStateMiniGameTap : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        Model().PlayMotion(TownMotion::MotionMiniGameEnlarge);
        Model().ChangeFace(Net::CharaModelFaceType::Glad);
    }
    void OnTap() override { static_cast<StreetMiniGamePomm&>(Owner()).onTapInGame(); }
};

// Constructing these two objects ties the state classes to their names, by which CreateSetState
// asks for them.
static const TownPommStateBase::Entry<TownPommStateMiniGameBubble> MINI_GAME_BUBBLE_STATE(
    TownPommState::MINI_GAME_BUBBLE);
static const TownPommStateBase::Entry<TownPommStateMiniGameTap> MINI_GAME_TAP_STATE(TownPommState::MINI_GAME_TAP);

}
