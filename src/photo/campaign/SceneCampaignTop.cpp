/*
 * Runs the scene of a chara present campaign, from asking for its data to handing the player back
 * to the hub. PrepareSync has to be through before Open: it instantiates the top manager from the
 * campaign's assets, and a null topManager is what tells Open that some step failed. Close awaits
 * the manager's exit and then dispatches the destination to the OutGame scene, and Unload restores
 * the header and footer.
 */
#include "photo/campaign/SceneCampaignTop.h"
#include "core/scene/SceneManager.h"
#include "core/sound/SoundManager.h"
#include "events/framework/scenes/EventCover.h"
#include "events/framework/top/EventUtilityBase.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/HeaderPlace.h"
#include "outgame/scene/EventSceneParams.h"
#include "photo/campaign/CampaignTop.h"
#include "photo/segment/SceneKit.h"

namespace Orbwell {

constexpr float MUSIC_FADE = 0.8f;

// ---- Making it. Whatever is missing here, the scene opens, and then leaves for the map

Routine SceneCampaignTop::PrepareSync() {
    co_await PrepareSetting({.light = SceneLightType::UI, .mixer = MIXER_TYPE::WORLD});
    const auto campaign = ParamAs<SceneCampaignParam>();
    if (!campaign) co_return;
    // Kept in a member, not a local, so that the view stays hidden after this routine ends, until
    // Unload gives it back.
    view = OutGameView{.dim = false}.Hide();
    ShowHeaderKeys(HeaderPlace::Elsewhere);
    co_await MakeTop(campaign->campaignId);
}

Routine SceneCampaignTop::MakeTop(int campaignId) {
    const auto answer = co_await AskForCampaign(campaignId);
    if (!answer || !answer.value.Campaign || !answer.value.CharaPresentCampaign) co_return;
    const Net::Campaign& campaign = *answer.value.Campaign;
    if (campaign.Type != Net::CampaignType::CharaPresent) co_return;
    const auto resource =
        co_await EventUtilityBase::LoadAssetRecord<EventTopDataBase>(SceneUtilityBase::BundleOf(campaign.OutGameAsset));
    if (!resource.value || !resource.value->EventTopManager) co_return;

    co_await MeetPresentCharas(answer.value.CharaPresentCampaign);
    topManager = Ref<SceneTopManagerBase>::From(Ref(&resource.value->EventTopManager.Instantiate(*mainRoot)));
    // Checked before the music starts, so a scene that is about to leave doesn't change what is
    // playing.
    if (!topManager) co_return;
    SoundManager::I()->PlayBGM(campaign.BgmId, MUSIC_FADE, MUSIC_FADE, false);
    const auto data = std::make_shared<CampaignSceneDataBase>();
    data->TopResponse = std::make_shared<Net::CampaignTopResponse>(answer.value);
    co_await topManager->SetupScene(mainRoot, data, resource.value);
}

// ---- Coming and going

void SceneCampaignTop::Open() {
    if (topManager) StartRoutine(topManager->OpenScene());
    else ForceBackMap();
}

// Not before what covers this scene has gone.
Routine SceneCampaignTop::LeaveForMap() {
    co_await UntilUncovered();
    Close(SceneType::Map);
}

void SceneCampaignTop::Close(SceneType backTo) {
    // None becomes the map. While one close is running, others are dropped, so the first
    // destination wins and the manager's exit isn't started twice.
    if (!closing.IsRunning()) closing = StartRoutine(CloseAsync(backTo == SceneType::None ? SceneType::Map : backTo));
}

Routine SceneCampaignTop::CloseAsync(SceneType backTo) {
    if (topManager) co_await topManager->ExitScene();
    SceneManager::I()->Dispatch(SceneType::OutGame, "BackFromCampaign", backTo);
}

void SceneCampaignTop::Unload() {
    SceneOutGameSubSceneBase::Unload();
    if (topManager) topManager->Close();
    view.GiveBack();
    // The hub may be gone before this scene is; then there is no header or footer to restore.
    if (!OutGameUI::IsValid()) return;
    ShowHeaderKeys(HeaderPlace::Park);
    OutGameUI::I()->Footer()->ShowAllButton();
    OutGameUI::I()->Footer()->Show();  // a guide event, from which a link may have led here, had none
}

}
