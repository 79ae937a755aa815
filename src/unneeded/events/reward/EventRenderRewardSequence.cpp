/*
 * Renders snapshots of posed characters and stores them through EventUtil. Proc loads the bundle
 * with the poses, TakeAll builds the scene and goes through the shots, and Stand swaps in the
 * character for each shot. The character of one shot stays in the scene until the next replaces
 * it, so the shots must be taken one after the other.
 */
#include "unneeded/events/reward/EventRenderRewardSequence.h"
#include "assets/AssetBundleLoader.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/animation/Animator.h"
#include "engine/base/Text.h"
#include "engine/draw/Camera.h"
#include "model/event/party/SnapReward.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaModelFaceControl.h"
#include "unneeded/events/framework/scenes/EventUtil.h"

namespace Orbwell {

constexpr int PICTURE_SIZE = 256;

// In the place of the last one, whose motions it takes over.
static Routine Stand(Ref<GameObject> place, int charaId, std::string state, Shared<bool> isThere) {
    const auto chara = co_await Data<CharaData>().GetOrRequest(charaId);
    const Ref<GameObject> last = place->Find("mychara");
    if (!chara.value || !last) co_return;
    const auto model = co_await LoadOptional<GameObject>(chara.value->ModelMiddleAssetName());
    // The old figure is checked again, as it may have gone during the wait.
    if (!model.value || !last) co_return;

    GameObject& pomm = Utility::InstantiateSceneObject(*model.value, place);
    // The next call finds the figure to replace by this name.
    pomm.name = "mychara";
    pomm.SetLayerOfAll(place->layer);
    pomm.Transform().SetWorldPose(last->Transform().WorldPosition(), last->Transform().WorldPlacement().rotation);
    const auto motions = last->FindComponent<Animator>(Inactive::Include);
    if (motions) AddComponentIfNotExists<Animator>(pomm)->SetController(motions->Controller());
    AddComponentIfNotExists<CharaModelFaceControl>(pomm)->SetUp();
    // Only now, since its pose and its motions were read above.
    Utility::DestroySceneObject(last, true);
    PlayMotion(pomm, state);
    *isThere = true;
}

static Routine TakeAll(Shared<Net::SnapReward> reward, Ref<EventRenderRewardData> data) {
    RenderTexture picture(PICTURE_SIZE, PICTURE_SIZE);
    GameObject& scene = data->RenderSceneObject.Instantiate(CommonUIManager::I()->Object()).Object();
    // Removes the scene on each way out, also when the camera or the place is missing.
    const Guard remove([scene = Ref<GameObject>(scene)] { Utility::DestroySceneObject(scene); });
    const auto camera = scene.FindComponent<Camera>(Inactive::Include);
    const auto place = FindRecursively(scene, "CharaRoot");
    if (!camera || !place) co_return;
    camera->target = picture;

    const auto& shots = reward->SnapShots;
    // Shots and poses belong together by index, and the shorter list ends the loop: of 5 shots
    // with 3 poses, the first 3 are looked at.
    for (std::size_t i = 0; i < std::min(shots.size(), data->RenderRewardInfos.size()); ++i) {
        // Ends the loop instead of skipping, so no shot after the first one that is not acquired
        // is taken.
        if (shots[i].CharaId < 1 || !shots[i].IsAcquired) break;
        if (EventUtil::IsExistAchieveRenderTexture(reward->EventId, shots[i].Id)) continue;
        const auto& pose = data->RenderRewardInfos[i];
        // Stand sets this as its last step, so each early return there leaves it false and the
        // shot is not saved.
        const auto isThere = std::make_shared<bool>(false);
        co_await Stand(place, shots[i].CharaId, pose.MyPommStateName, isThere);
        if (!*isThere) continue;
        PlayMotion(place->Find("buddy"), pose.BuddyStateName);
        // Gives the motions just started a frame to take effect before the camera draws.
        co_await NextFrame();
        camera->Render();
        EventUtil::SaveAchieveTexture(picture, reward->EventId, shots[i].Id);
    }
}

Routine EventRenderRewardSequence::Proc(Shared<Net::SnapReward> reward, Action<> onComplete) {
    const std::string& name = reward->SnapShotAsset;
    // The bundle's name is in lower case, the asset's is not: "SnapA" is sought in "snapa_asset".
    const BundleHolder bundle =
        (co_await AssetBundleLoader::I()->LoadSync(ToLower(name) + "_asset", {.isOptional = true})).value;
    const auto data = bundle ? bundle->LoadAsset<EventRenderRewardData>(name) : nullptr;
    if (data) co_await TakeAll(reward, data);
    // Called even when there was no bundle or no data.
    onComplete();
}

}
