/*
 * Plays the animation that tells a party its mission, with or without a character appearing first.
 * SetUp must have finished before ShowPerformance, since it loads the sounds and, for a character,
 * the face, text and color. The animation states are played one after another by PlayThrough,
 * while their clips call back into the object to fire the stored actions. OnDestroy gives back the
 * sounds that SetUp loaded.
 */
#include "events/party/parts/PartyInGameMissionEffects.h"
#include "core/text/MessageManager.h"
#include "core/util/Collections.h"
#include "engine/base/Text.h"
#include "engine/flow/Answer.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/kit/EventEffectController.h"
#include "events/framework/top/EventSoundManager.h"
#include "events/party/top/EventPartyTopManager.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "ui/model/CharaSpriteFaces.h"

namespace Orbwell {

Ref<EventAnimatorGameObject> PartyInGameMissionEffectBase::Motion() const {
    return Object().GetComponent<EventAnimatorGameObject>();
}

// What it plays is loaded before, with all that is below it.
Routine PartyInGameMissionEffectBase::SetUp(Shared<Net::PartyEventMission>, Action<> showMissionContents) {
    showMissionContentsAction = std::move(showMissionContents);
    if (Motion()) usedSEs = Motion()->GetUsedSE();
    // Inactive effects count too, as the animation may switch them on later.
    for (const auto& effect : Object().FindComponents<EventEffectController>(Inactive::Include))
        std::ranges::copy(effect->GetUsedSE(), std::back_inserter(usedSEs));
    // Ask turns the loader's callback into something to wait for, so SetUp ends only when the
    // sounds are there.
    if (const auto top = EventPartyTopManager::I())
        co_await Ask<>([&](auto loaded) { top->EventTopSoundManager()->LoadSe(usedSEs, loaded); });
}

void PartyInGameMissionEffectBase::OnDestroy() {
    // The exchange leaves the list empty, so the same sounds can't be unloaded twice.
    if (const auto top = EventPartyTopManager::I()) top->EventTopSoundManager()->UnloadSe(std::exchange(usedSEs, {}));
}

Routine PartyInGameMissionEffectBase::PlayThrough(std::string state) {
    const auto motion = Motion();
    // A template without the state is no error: the routine ends at once and the caller goes on to
    // its next step.
    if (!motion || !motion->AnimatorUnit() || !motion->AnimatorUnit()->HasState(state)) co_return;
    motion->PlayAnimation(state);
    co_await motion->AnimatorUnit()->OnePass();
}

void PartyInGameMissionEffectBase::StopPerformance() {
    if (Motion()) Motion()->StopAnimation();
    Object().SetActive(false);
}

// Nobody appears here, so neither callback is kept or called.
Routine PartyInGameMissionEffectNormal::ShowPerformance(Action<>, Action<>) { return PlayThrough("DecideMission"); }

// ---- With somebody

static void LetShine(GameObject& chara, Color color) {
    if (const auto effect = chara.FindComponent<EventEffectController>(Inactive::Include))
        effect->SetEffectColor(color);
}

Routine PartyInGameMissionEffectChara::SetUp(Shared<Net::PartyEventMission> mission, Action<> showMissionContents) {
    const int charaId = LeadingNumber(mission->MissionEffectAttribute);
    co_await charaIconController->Load(charaId, Net::Chara::SpriteQuality(1), false);
    // Without a loaded sprite the image is switched off rather than drawn empty.
    charaIcon->SetEnabled(bool(charaIcon->sprite));
    // A character who isn't in the list leaves the template's own text and color. If an id is
    // listed twice, the later entry wins.
    for (const CharaAppearData& known : charaAppearDatas) {
        if (known.CharaId != charaId) continue;
        performanceText->text =
            MessageManager::I()->GetSubMessage("70000_EVENT_SP_MISSION_PERFORMANCE_TEXT", known.CharaName);
        LetShine(charaIcon->Object(), known.AppearColor);
    }
    co_await PartyInGameMissionEffectBase::SetUp(mission, std::move(showMissionContents));
}

Routine PartyInGameMissionEffectChara::ShowPerformance(Action<> onShow, Action<> onShowOver) {
    // Stored before playing, because the clips can call PerfomanceShow and PerfomanceShowOver as
    // soon as the first state runs.
    onPerformanceShowAction = std::move(onShow);
    onPerformanceShowOverAction = std::move(onShowOver);
    co_await PlayThrough("DecidePerformance");
    co_await PlayThrough("DecideMission");
}

}
