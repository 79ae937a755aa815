/*
 * Brings a decoration to life: pomms are chosen, loaded and put at their places, and then the
 * notes of a sequence are played one after the other. The notes act back on this object, where
 * they may set isPause or move currentEvent, and the loop looks at both after each note. When the
 * sequence of the small game ends, the usual one takes over. Sounds follow the distance to the
 * player on each frame.
 */
#include "town/street/deco/StreetDecoModel.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Physics3D.h"
#include "engine/template/Templates.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownPommParts.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/deco/DecoAnimationEventReceiver.h"
#include "town/street/deco/MiniGame.h"

namespace Orbwell {

constexpr float HEARD_WHOLLY = 2;  // units from the viewpoint
constexpr float LOST_EACH_UNIT = 0.25f;
constexpr float SHADOW_RATE = 8;  // they are never far above the ground

Routine StreetDecoModel::SetUp(Shared<Net::UserDeco> newDeco, Ref<DecoSequence> normal, Ref<DecoSequence> game,
                               Ref<GameObject> miniGameTemplate) {
    userDeco = std::move(newDeco);
    normalSequence = currentSequence = normal;
    co_await CreatePomms();
    if (game && miniGameTemplate) {
        miniGame = Copy(*miniGameTemplate, Object()).GetComponent<MiniGame>();
        miniGame->SetUp(*this);
        miniGameSequence = currentSequence = game;
    }
    // Comes after the pomms, since notes name them by index and pass over a place without a model.
    PlaySequence();
}

// ---- Its pomms

Routine StreetDecoModel::CreatePomms() {
    std::vector<int> chosen;
    std::vector<RoutineHandle> coming;
    for (int i = 0; i < PommCount(); ++i) {
        // Those already chosen are handed on, so that the next place can pick somebody else.
        chosen.push_back(choosePomm(*GetPomm(i), chosen));
        coming.push_back(StartRoutine(CreatePomm(i, chosen.back())));
    }
    // All of them are on their way by now, so this takes as long as the slowest and not the sum.
    for (const RoutineHandle& pomm : coming) co_await pomm;
}

Routine StreetDecoModel::CreatePomm(int index, int charaId) {
    // With the model gone first, ReplacePomm finds nobody whose motion and hung things it would
    // have to take over.
    pomms.at(std::size_t(index)).Remove();
    return ReplacePomm(index, charaId);
}

Routine StreetDecoModel::ReplacePomm(int index, int charaId) {
    StreetDecoPomm& pomm = pomms.at(std::size_t(index));
    // Checked again after the loading. If 5 is asked for and then 7, the routine for 5 finds 7
    // here and ends without placing anybody. An id of 0 also calls off whoever is on his way, but
    // leaves the one who is there.
    pomm.comingId = charaId;
    if (charaId <= 0) co_return;
    const auto chara = co_await Data<CharaData>().GetOrRequest(charaId);
    if (!chara.value) co_return;
    const auto original = co_await LoadOptional<GameObject>(chara.value->ModelLowAssetName());
    if (!original.value || pomm.comingId != charaId) co_return;

    // A copy, as TakePlace overwrites model and parts in the place itself. What hangs on the old
    // model must be handed over before that one is removed.
    StreetDecoPomm before = pomm;
    TakePlace(pomm, *original.value);
    pomm.charaId = charaId;
    if (!before.model) co_return;
    pomm.GoOnAs(before);
    HandOver(before.model->Object(), pomm.model->Object());
    before.Remove();
}

// What notes have hung on him.
void StreetDecoModel::HandOver(Ref<GameObject> from, Ref<GameObject> to) const {
    // Climbs from each thing to see whether it hangs somewhere below the old model. If so, it goes
    // to the joint of the same name in the new one, or to the new model itself if it hung directly
    // on the old. Without such a joint it stays where it is.
    for (const auto& thing : transforms) {
        const Ref<GameObject> holder = thing ? thing->Parent() : nullptr;
        Ref<GameObject> above = holder;
        while (above && above != from) above = above->Parent();
        const auto joint = !above ? nullptr : holder == from ? to : FindRecursively(to, holder->name);
        if (joint) thing->SetParent(*joint, Keep::LocalValues);
    }
}

void StreetDecoModel::TakePlace(StreetDecoPomm& pomm, GameObject& original) {
    GameObject& model = Copy(original, *pomm.rootTrans);
    pomm.model = model.AddComponent<TownCharaModel>();
    pomm.model->Initialize(pomm.animatorController, true);
    pomm.GetAnimator()->Object().AddComponent<DecoAnimationEventReceiver>();
    pomm.parts = Instantiate<TownPommParts>(Object());
    pomm.parts->Follow(*pomm.model, pomm.model->BaseJoint()->Transform(), SHADOW_RATE);
    if (!pomm.createWithShadow) pomm.parts->HideShadow();
    // Set last, so that what was added above is on the decoration's layer too.
    model.SetLayerOfAll(Object().layer);
    pomm.parts->Object().SetLayerOfAll(Object().layer);
}

StreetDecoPomm* StreetDecoModel::GetPomm(int index) {
    return index >= 0 && index < PommCount() ? &pomms[std::size_t(index)] : nullptr;
}

void StreetDecoModel::ShowPomms() {
    for (const StreetDecoPomm& pomm : pomms)
        if (pomm.model) pomm.parts->Show();
}

void StreetDecoModel::HidePomms() {
    for (const StreetDecoPomm& pomm : pomms)
        if (pomm.model) pomm.parts->Hide();
}

void StreetDecoModel::SetMiniGameObjectsEnabled(bool enabled) {
    if (miniGame && miniGame->IsPlay()) miniGame->SetEnableObjects(enabled);
}

// ---- Its notes

void StreetDecoModel::PlaySequence() {
    if (!currentSequence) return;
    if (!currentSequence->SetUp()) {
        // No loop is started then, and the places are emptied.
        LogError(currentSequence->name + " has a note of no known kind");
        for (StreetDecoPomm& pomm : pomms) pomm.Remove();
        return;
    }
    for (HeldSE& sound : currentSequence->HoldAudio()) heldSounds.push_back(std::move(sound));
    currentEvent = 0;
    if (currentSequence->EventCount() > 0) StartRoutine(SequenceLoop());
}

// Notes that jump or begin anew without ever waiting go on in the next frame.
Routine StreetDecoModel::SequenceLoop() {
    const Ref<DecoSequence> sequence = currentSequence;
    // The loop's own step follows each note, also one that has moved currentEvent.
    for (int playedNow = 0; sequence; ++currentEvent) {
        if (currentEvent >= sequence->EventCount()) {
            if (!sequence->isLoopSequence) break;
            currentEvent = 0;
        }
        sequence->notes[std::size_t(currentEvent)].PlayAction(*this);
        ++playedNow;
        // With 3 looping notes that don't wait, 0, 1, 2 and 0 are played, the count of 4 exceeds
        // 3, and the rest waits for the next frame.
        while (isPause || playedNow > sequence->EventCount()) {
            co_await NextFrame();
            playedNow = 0;
        }
    }
    // Reached only by a sequence that doesn't loop. After the small game the usual one starts;
    // after the usual one nothing more does.
    if (sequence != miniGameSequence) co_return;
    currentSequence = normalSequence;
    PlaySequence();
}

// ---- What is heard

float StreetDecoModel::GetDistanceVolumeRate() const {
    const auto street = StreetManager::I();
    if (!street) return 1;
    const float distance = std::abs(street->Player()->Position - Object().Transform().WorldPosition().x);
    // Whole up to 2 units, half at 4 and silent from 6 on, then scaled by the volume of the
    // street.
    return std::clamp(1 - (distance - HEARD_WHOLLY) * LOST_EACH_UNIT, 0.f, 1.f) * street->StreetWorldSEVolume;
}

void StreetDecoModel::OnFrame() { sounds.Update(GetDistanceVolumeRate()); }

void StreetDecoModel::OnPutAway() {
    // Keeps later notes from starting sounds once the others fade out.
    isPutAwayStart = true;
    sounds.FadeOutAll();
}

void StreetDecoModel::OnDestroy() { sounds.FadeOutAll(); }

// ---- What a finger meets

void StreetDecoModel::SetForceColliderOff(bool off) {
    forceColliderOff = off;
    // Lifting the ban doesn't switch the collider on again; whoever lifts it must see to that.
    if (off && boxCollider) boxCollider->SetEnabled(false);
}

// Repeated each late frame, as the collider may have been switched on since.
void StreetDecoModel::OnLateFrame() { SetForceColliderOff(forceColliderOff); }

}
