/*
 * Carries one start direction through its life. Setup gives it its record and stage, Play shows
 * it, Stop lets the next one begin, and Hide takes it off the screen. Play starts separate timers
 * for Stop and Hide, and a clip may call either of them earlier. PauseGame marks a direction that
 * holds the game, which StartDirections asks about.
 */
#include "ingame/direction/StartDirectionControl.h"
#include "core/sound/AudioData.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/time/RoutineManager.h"
#include "ingame/stage/GameManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/InGameParam.h"

namespace Orbwell {

RoutineHandle StartDirectionControl::Setup(Shared<const Net::PuzzleStartDirection> direction,
                                           Shared<InGameParam> param) {
    cachedDirection = std::move(direction);
    stage = std::move(param);
    for (const auto& sound : audioData) sounds.push_back(HoldSE(sound));
    return RoutineManager::Start(OnSetup(), Object());
}

// The shared empty object spares subclasses a null check on the event itself, though its members
// may still be empty.
const InGameEventParam& StartDirectionControl::EventParam() const {
    static const InGameEventParam none;
    return stage->eventParam ? *stage->eventParam : none;
}

void StartDirectionControl::Play(GameObject& host) {
    Object().SetParent(host, Keep::LocalValues);
    Object().Transform().SetLocalPosition(Vec3(0));
    Object().Transform().scale = Vec3(1);
    Protect(*this, [this] { OnPlay(); });
    // OnPlay may have destroyed this object, and then nothing below may touch it.
    if (IsDestroyed()) return;
    Object().SetActive(!isSwitchedOff);

    // With endTime 2 and lifeTime 5, the next direction may start after 2 seconds while this one
    // stays until 5. With both 0, its turn ends at once and it stays on the screen.
    if (endTime > 0) endTimer = CallAfter(endTime, {this, &StartDirectionControl::Stop});
    else Stop();
    if (lifeTime > 0) lifeTimer = CallAfter(lifeTime, {this, &StartDirectionControl::Hide});
}

static Routine WaitAndCall(float seconds, Action<> action) {
    co_await Seconds(seconds);
    action();
}

// Its own routines would end when it hides.
RoutineHandle StartDirectionControl::CallAfter(float seconds, Action<> action) {
    return RoutineManager::Start(WaitAndCall(seconds, std::move(action)), Object());
}

void StartDirectionControl::Stop() {
    isPlayEnd = true;
    OnStop();
    // If a clip called Stop first, the timer must not call it again, or OnStop would run twice.
    endTimer.Stop();
}

void StartDirectionControl::Hide() {
    OnHide();
    Object().SetActive(false);
    lifeTimer.Stop();
}

// ---- Pause

void StartDirectionControl::PauseGame() {
    if (const auto game = GameManager::I(); game && game->Pause()) isPausedGame = true;
}

void StartDirectionControl::ResumeGame() {
    isPausedGame = false;
    if (const auto pause = PauseManager::I()) pause->Resume();
}

// ---- Sounds

std::uint32_t StartDirectionControl::SoundId(std::size_t index) const {
    return index < audioData.size() && audioData[index] ? audioData[index]->id : 0;
}

void StartDirectionControl::PlaySE(std::uint32_t id) {
    if (id != 0) Orbwell::PlaySE(id);
}

void StartDirectionControl::PlayJingle(std::uint32_t id) {
    if (const auto sound = SoundManager::I()) sound->PlayJingle(id);
}

}
