/*
 * Loads a decoration with its sequence, fills its places with pomms and later exchanges them one
 * by one. Init comes first: the methods that ask about places need the model that it makes. The
 * two effects are separate from that: one follows a joint of the newest pomm, the other plays for
 * a reward.
 */
#include "town/decoviewer/DecoViewerDecoManager.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "engine/template/Templates.h"
#include "model/player/UserBuilding.h"
#include "town/SE_ID.h"
#include "town/pomm/TownCharaModel.h"
#include "town/rooms/RoomPommManager.h"
#include "town/street/deco/StreetDecoModel.h"

namespace Orbwell {

Routine DecoViewerDecoManager::Init(int decoId, int guestCharaId) {
    const auto deco = Data<UserDecoData>().Get(decoId);
    // Each early end leaves decoModel empty, which is how DecoViewerManager learns that there is
    // nothing to show.
    if (!deco) co_return;
    const auto original = co_await LoadOptional<GameObject>(deco->ModelAssetPath());
    const auto sequence = co_await LoadOptional<DecoSequence>(deco->NormalSequenceAssetPath());
    if (!original.value || !sequence.value) co_return;
    decoModel = Copy(*original.value, Object()).GetComponent<StreetDecoModel>();
    // Set before SetUp, where the places are filled. The guest is given away once: with guest 12
    // the first free place gets 12 and the following ones somebody random. A place that keeps its
    // own pomm doesn't use the guest up.
    decoModel->choosePomm = [guestCharaId](const StreetDecoPomm& place, const std::vector<int>& others) mutable {
        if (place.IsKeepPommInCorrection()) return place.KeptPommIDInCorrection();
        if (const int guest = std::exchange(guestCharaId, 0)) return guest;
        return RoomPommManager::GetRandomUserCharaId(others);
    };
    co_await decoModel->SetUp(deco, sequence.value);
}

// ---- Who acts

int DecoViewerDecoManager::CharaAt(int place) const { return decoModel->GetPomm(place)->charaId; }

std::vector<int> DecoViewerDecoManager::CharaIds() const {
    std::vector<int> charas;
    for (int place = 0; place < decoModel->PommCount(); ++place) charas.push_back(CharaAt(place));
    return charas;
}

// Gives numbers of places, which may have gaps: if place 1 of three keeps its pomm, the result is
// 0 and 2.
std::vector<int> DecoViewerDecoManager::ChangeablePlaces() const {
    std::vector<int> places;
    for (int place = 0; place < decoModel->PommCount(); ++place)
        if (!decoModel->GetPomm(place)->IsKeepPommInCorrection()) places.push_back(place);
    return places;
}

Routine DecoViewerDecoManager::ReplaceChara(int place, int charaId) {
    co_await decoModel->ReplacePomm(place, charaId);
    // If he couldn't be had, somebody else is in the place, and no effect may play for him.
    if (CharaAt(place) != charaId) co_return;
    pommReplaceEffectFollowTarget = decoModel->GetPomm(place)->model->FollowJoint();
    // In between OnLateFrame moves the effect to the new joint. Otherwise it would begin where the
    // last one was.
    co_await NextFrame();
    Restart(*pommReplaceEffect);
}

// ---- Effects

void DecoViewerDecoManager::OnLateFrame() {
    if (pommReplaceEffectFollowTarget)
        pommReplaceEffect->Transform().SetWorldPosition(pommReplaceEffectFollowTarget->Transform().WorldPosition());
}

void DecoViewerDecoManager::PlayRewardAnimation() {
    Restart(*decoRewardEffect);
    PlaySE(SE_ID::DECO_VIEWER_DECO_REWARD);
}

// Switching on what is on already would do nothing, so an effect that has played before has to go
// off first.
void DecoViewerDecoManager::Restart(GameObject& effect) {
    effect.SetActive(false);
    effect.SetActive(true);
}

}
