/*
 * Holds together what outlasts the sub-scenes: the sounds of a place, banners, character cameras,
 * the fade and the links that start the game. Many calls just pass on to a part, and temporary
 * states are handed out as guards that undo them. Init switches the character camera off and adds
 * the touch receiver that SetPhysicsEvent needs, so it must run before that. OnFrame then looks
 * for a link now and then, and CheckStartParam follows it once the player is free.
 */
#include "outgame/hub/OutGameUI.h"
#include "core/scene/BootUtil.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/save/SaveData.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"
#include "outgame/banner/UIMiniBanner.h"
#include "outgame/banner/UITimePickBanner.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/stage/UIMapStage.h"
#include "platform/native/NativeManager.h"
#include "social/friends/FriendRequests.h"
#include "town/street/StreetManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/fade/UIMaskFade.h"
#include "ui/loading/OutGameShield.h"

namespace Orbwell {

// The reference is declared before ownFeatures, so it is bound first and the shared pointer then
// takes over the same object. In the other order the pointer would be made from an unbound
// reference.
OutGameUI::OutGameUI() : features(*new Features), ownFeatures(&features) {}

void OutGameUI::Init() {
    OutGameShield::present = shield;
    CharaCamera()->SetEnabled(false);
    physicsRaycaster = CharaCamera()->Object().AddComponent<TouchReceiver>();
    SetPhysicsEvent(false);
    AddFeatures();
}

Ref<MapManager> OutGameUI::ShownMap() {
    const auto scenes = SceneManager::I();
    if (!scenes || scenes->GetSubSceneType() != SceneType::Map) return nullptr;
    return scenes->GetSubScene()->Object().FindComponent<MapManager>(Inactive::Include);
}

// The preparation of a stage has silenced the map already.
Guard OutGameUI::HushPlace() {
    if (const auto street = StreetManager::I()) return street->HushWorld();
    const auto map = ShownMap();
    if (!map || map->State() == MapState::STAGE_SELECT) return {};
    map->FadeOutLocationAudio();
    return Guard({map.Get(), [map] { map->FadeInLocationAudio(); }});
}

void OutGameUI::SetNotificationsOpen(bool open) {
    if (!notificationMessage) return;
    if (open) notificationMessage->Open();
    else notificationMessage->Close();
}

Guard OutGameUI::HideBanners() {
    // Holds are counted, so that overlapping ones don't show the banners too early: two holds make
    // 2, the first release leaves 1 and they stay hidden, the second brings 0 and they show.
    banners->SetEnabled(++bannerHolds == 0);
    return Guard({this, [this] { banners->SetEnabled(--bannerHolds == 0); }});
}

// ---- Cameras and the fade

Ref<Camera> OutGameUI::CharaCamera() const { return charaStage->ViewCamera(); }
Ref<Canvas> OutGameUI::Chara3DCanvas() const { return charaStage->Chara3DCanvas(); }
Ref<RectTransform> OutGameUI::Chara2DRoot() const { return charaStage->Chara2DRoot(); }
Ref<Transform> OutGameUI::CharaRoot() const { return charaStage->CharaRoot(); }
Ref<Transform> OutGameUI::CharaModel() const { return charaStage->CharaModel(); }
void OutGameUI::SetPhysicsEvent(bool enabled) { physicsRaycaster->SetEnabled(enabled); }
void OutGameUI::Init3DCameraViewPort() { CharaCamera()->viewport = {{0, 0}, {1, 1}}; }

void OutGameUI::FadeOut(Action<> onComplete) { fade->FadeOut(std::move(onComplete)); }
void OutGameUI::HalfStopFadeOut(Action<> onComplete) { fade->HalfStopFadeOut(std::move(onComplete)); }
void OutGameUI::FadeIn(Action<> onComplete) { fade->FadeIn(std::move(onComplete)); }
bool OutGameUI::IsFading() const { return fade->IsPlaying(); }

// The fade covers all that our own cameras show without moving.
void OutGameUI::SetFadeCamera(Ref<Camera> camera) {
    // No camera, or one no deeper than the cover camera, leaves the fade on the cover camera.
    fade->SetCanvasCamera(camera && camera->depth > coverCamera->depth ? camera : coverCamera);
}

// ---- Diamonds

void OutGameUI::OpenGoldShortage(Action<> onComplete) {
    const auto answer = [this, onComplete](Dialog::Result result) {
        if (result == Dialog::Result::Yes) header->OpenDiamondShop(onComplete);
        else PlaySE(SE_ID::TAP_CLOSE);
    };
    // Without the shop no Yes is offered, so the answer can't lead into it.
    const auto buttons = features.Has(Feature::GoldShop) ? Dialog::ButtonType::YesNo : Dialog::ButtonType::OK;
    CommonUIManager::I()->OpenDialog(buttons, "", TextOf(Message::TREASURE_USE_GLOD_NOT_ENOUGH), {this, answer});
}

// ---- Links with which the game was started

void OutGameUI::OnFrame() {
    const double now = World::I().clock.Time();
    // The time moves on only after a check, so while a scene loads this is tried in each frame. A
    // check at 100 puts the next one just after 130; a reset to 0 brings it at the next chance.
    if (nextCheckStartParamTime >= now || !SceneManager::IsValid() || !SceneManager::I()->IsLoaded()) return;
    CheckStartParam();
    nextCheckStartParamTime = now + CheckStartParamInterval;
}

// A newcomer's friend waits until he knows what friends are. That may be on another day, so the device keeps the link.
constexpr auto FRIENDS_SLOT = SaveData::Key::Common;
constexpr const char* FRIENDS_LINK = "friends_link";

static std::string LinkToFollow() {
    const auto native = NativeManager::I();
    const std::string link = native ? native->LeatestStartParam() : "";
    // A new link goes before the kept one, which is read only when the device brings none.
    if (KnowsFriendList()) return link.empty() ? SaveData::GetString(FRIENDS_SLOT, FRIENDS_LINK) : link;
    if (!BootUtil::IsBootRegisterBestFriend(link)) return link;
    // Saved before the device forgets it, so the link is not lost between the two. The empty
    // string then tells the caller that there is nothing to follow yet.
    SaveData::SetString(FRIENDS_SLOT, FRIENDS_LINK, link);
    SaveData::Save();
    native->ResetLeatestStartParam();
    return "";
}

// A link stays for later while the player is busy with anything but a stage top. The map's gifts of a new day come
// first: over a question it would keep them for its next visit.
void OutGameUI::CheckStartParam() {
    // Asked before the checks below, so a newcomer's friend link is kept even during a tutorial.
    const std::string link = LinkToFollow();
    if (link.empty() || (TutorialManager::IsValid() && TutorialManager::I()->IsTutorialPlaying)) return;
    if (const auto map = ShownMap(); map && map->OwesGifts()) return;
    const auto& screens = CommonUIManager::I()->EscapeUIList();
    if (screens.size() > 1 || (screens.size() == 1 && !dynamic_cast<UIMapStage*>(screens[0].Get()))) return;
    if (BootUtil::IsBootRegisterBestFriend(link)) {
        OfferBestFriend(Utility::ParseStartParamCode(link, "?code="));
        // This also drops an older kept link when a newer one has been followed.
        SaveData::DeleteKey(FRIENDS_SLOT, FRIENDS_LINK);
        SaveData::Save();
    }
    // Reached by links of other kinds too, so one that offers no friend doesn't come up again at
    // each check.
    NativeManager::I()->ResetLeatestStartParam();
}

Ref<RenderTexture> OutGameUI::BreakTimeRenderTexture() {
    if (!breakRenderTexture) breakRenderTexture = std::make_shared<RenderTexture>(256, 128);
    return *breakRenderTexture;
}

}
