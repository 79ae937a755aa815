/*
 * Plays the scene that a mission may bring along for the result. The widget loads the mission's
 * asset, creates the effect in it and forwards Prepare and Perform. The fight loads its character
 * and sounds beforehand, and then lets the grade decide how the scene goes on after the hit.
 */
#include "events/party/result/MissionEffect.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/SoundManager.h"
#include "core/time/Waits.h"
#include "core/util/Utility.h"
#include "engine/base/Text.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/kit/EventEffectController.h"
#include "events/framework/kit/SoundsOf.h"
#include "model/event/party/PartyEventResult.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

using enum Net::MissionStep;

constexpr const char *HIT = "Damage", *WALKS_AWAY = "WalkA", *DRIVEN_OUT = "Play";
// Limits the wait for the end of the hit, so that the result goes on even if the animator never
// leaves that state.
constexpr double HIT_AT_MOST = 5;

// ---- Where it plays

Routine MissionEffectWidget::Prepare(Shared<Net::PartyEventResult> result) {
    const auto found =
        co_await LoadOptional<GameObject>(result->PartyLobbyInfo->PartyEventMission->MissionEffectAssetPath);
    // An asset that is missing or has no such component leaves missionEffect null, and Perform
    // then returns at once.
    if (!found.value || !found.value->GetComponent<MissionEffect>()) co_return;
    missionEffect = Utility::InstantiateGetComponent<MissionEffect>(*found.value, Object());
    co_await missionEffect->Prepare(result);
}

// Its pomms would stand before whatever comes next.
Routine MissionEffectWidget::Perform() {
    if (!missionEffect) co_return;
    co_await missionEffect->Perform();
    missionEffect->Object().SetActive(false);
}

// ---- The fight

Routine MissionEffectEnemyFight::Prepare(Shared<Net::PartyEventResult> result) {
    resultData = result;
    // The character's id is the number at the start of the attribute.
    const int charaId = LeadingNumber(result->PartyLobbyInfo->PartyEventMission->MissionEffectAttribute);
    const auto figure = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(charaId, CharaManager::TownCharaAnimatorPathById(charaId), figure);
    chara = figure->Instantiate(*charaRoot);
    // A character that isn't in the table leaves the effect's color as it is.
    for (const CharaAppearData& known : charaAppearDatas)
        if (known.CharaId == charaId) charaEffect->SetEffectColor(known.AppearColor);
    if (const auto sounds = SoundManager::I())
        co_await sounds->LoadSEsSync(SoundsOf(std::vector{charaRootAnimator, defeatRootAnimator}));
}

Routine MissionEffectEnemyFight::Perform() {
    const Net::MissionStep grade = resultData->GetMissionStep();
    charaRootAnimator->Object().SetActive(true);
    charaRootAnimator->PlayAnimation(HIT);
    const Ref<Animator> fight = charaRootAnimator->AnimatorUnit();
    fight->SetInteger("MissionStep", int(grade));
    // The animator needs a frame to enter the state just started. Without this wait the test below
    // could find it not there yet and take the hit for finished.
    co_await NextFrame();
    co_await UntilAtMost(HIT_AT_MOST, [fight] { return !fight->CurrentState().IsName(HIT); });
    // Grades below Success2 let him walk away, Success2 adds no motion, and only Success3 goes on
    // to the second animator.
    if (grade < Success2) PlayMotion(chara, WALKS_AWAY);
    co_await fight->OnePass();
    if (grade != Success3) co_return;
    charaRootAnimator->Object().SetActive(false);
    defeatRootAnimator->Object().SetActive(true);
    defeatRootAnimator->PlayAnimation(DRIVEN_OUT);
    co_await defeatRootAnimator->AnimatorUnit()->OnePass();
}

}
