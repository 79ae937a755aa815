/*
 * Runs the two sides of one view, reading a code with the camera and showing one's own. While the
 * camera is on, OnFrame tries its picture at intervals, and a code with the right address goes to
 * the hub's RegisterBestFriend, after which the camera starts again. On the other side Generate
 * asks the server for an address and draws it, and ExpireQrCode takes it back when its time is up,
 * the app pauses, or the player turns to something else. The camera texture and qrCodeState tell
 * the frame handler which side is at work.
 */
#include "social/friends/qr/UIFriendQRView.h"
#include "assets/sprite/LoadingImage.h"
#include "core/BuildSettings.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/FriendData.h"
#include "engine/http/Address.h"
#include "model/social/BestFriend.h"
#include "model/social/Friend.h"
#include "model/social/FriendCampaign.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/web/UIWebView.h"
#include "platform/device/QR.h"
#include "social/friends/UIFriendCampaignCount.h"
#include "tutorial/LocalTutorials.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr const char* ValidAbsolutePath = "/r/ow/bf";
constexpr const char* ValidStartWith = "?code=";
constexpr double ReadQrCodeInterval = 0.5;
constexpr int CAMPAIGN = int(Net::FriendCampaignType::RealFriendFirstOrderQuest);

// A phone that sleeps shows nothing.
void UIFriendQRView::OnWake() {
    World::I().onPause.Add({this, [this](bool isPaused) {
                                if (isPaused) ExpireQrCode();
                            }});
}

// The flag has to be set before the camera is started, since StartWebCamera does nothing without
// it.
void UIFriendQRView::ShowQrCodeView() {
    isShowQrCodeView = true;
    SetupRealFriendCampaign();
    ShowCameraModeUI();
}

// The flag falls first. A registration or message that ends later calls StartWebCamera, which then
// leaves the camera off.
void UIFriendQRView::CloseQrCodeView() {
    isShowQrCodeView = false;
    qrRootObject->SetActive(false);
    StopWebCamera();
    ExpireQrCode();
}

void UIFriendQRView::OnFrame() {
    if (!isShowQrCodeView) return;
    // Camera mode means that there is a texture, which ReadQrCode relies on. A code counts as
    // expired from the very moment of qrCodeExpireAt.
    if (IsQrCameraMode()) ReadQrCode();
    else if (qrCodeState == QRCodeState::Generated && GlobalDataManager::I()->Now() >= qrCodeExpireAt) ExpireQrCode();
}

// ---- Reading

void UIFriendQRView::ShowCameraModeUI() {
    // Both objects are made active before the camera starts, because StartWebCamera checks the
    // second of them.
    qrRootObject->SetActive(true);
    qrCameraModeRootObject->SetActive(true);
    qrReceiveModeRootObject->SetActive(false);
    StartWebCamera();
}

void UIFriendQRView::OnClickCameraMode() {
    if (IsQrCameraMode()) return;
    // This also turns Generating back to Disabled, so that an answer still on its way finds itself
    // unwanted.
    ExpireQrCode();
    ShowCameraModeUI();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

// Whatever it has made way for may end when the player is elsewhere.
void UIFriendQRView::StartWebCamera() {
    const DeviceCamera* const camera = DeviceCameras::I().Find(false);
    // Without a camera the image stays off and the view isn't in camera mode, so OnFrame reads
    // nothing.
    if (!isShowQrCodeView || !qrCameraModeRootObject->IsActive() || !camera) return;
    webCameraTexture = std::make_shared<CameraTexture>(*camera);
    qrCameraImage->texture = *webCameraTexture;
    qrCameraImage->SetEnabled(true);
    // Turns the picture against the camera's own angle: 90 gives -90 about z. An upside-down
    // picture is also flipped by 180 about x.
    RectOf(qrCameraImage->Object()).SetEulerAngles({camera->isUpsideDown ? 180 : 0, 0, -camera->angle});
}

void UIFriendQRView::StopWebCamera() {
    qrCameraImage->SetEnabled(false);
    qrCameraImage->texture = {};
    webCameraTexture = {};
}

static bool IsOurs(const std::optional<Address>& address) {
    // The query comes without its question mark, which is put back for the comparison. So
    // "code=AB12" passes, and "x=1&code=AB12" doesn't, as the code must come first.
    return address && address->host == BuildSettings::I().Get("friends.validHost") &&
           address->path == ValidAbsolutePath && ("?" + address->query).starts_with(ValidStartWith);
}

void UIFriendQRView::ReadQrCode() {
    const double now = World::I().clock.RealTime();
    // After a try at 10.0 the next is at 10.5 or later. A running registration bars reading
    // altogether.
    if (now - qrCodeReadAtTime < ReadQrCodeInterval || registration.IsRunning()) return;
    qrCodeReadAtTime = now;
    const std::optional<std::string> text = QR::Read(*webCameraTexture);
    if (!text) return;
    // Any readable code stops the camera, ours or not, so the same one isn't read again behind a
    // dialog.
    StopWebCamera();
    if (IsOurs(ParseAddress(*text))) {
        registration = StartRoutine(Register(Utility::ParseStartParamCode(*text, ValidStartWith)));
    } else {
        // Lets the camera read again without waiting out the interval once the message is closed.
        qrCodeReadAtTime = 0;
        MessageBox::Tell(
            InChinese("正しく読み取れませんでした"),
            {.sound = 0, .buttons = Dialog::ButtonType::OK, .onClosed = {this, &UIFriendQRView::StartWebCamera}});
    }
}

// A refusal ends it once the player has read that: the camera still sees the same code.
Routine UIFriendQRView::Register(std::string code) {
    // The code is taken by value because the routine outlives its caller's temporary. The camera
    // comes back after the lesson, or straight away where Ask brings no result.
    if (co_await Ask<>([&](auto closed) { OutGameUI::I()->OutgameDialog()->RegisterBestFriend(code, closed); }))
        co_await LocalTutorials::PlayOnce(BEST_FRIEND_LESSON);
    StartWebCamera();
}

// ---- Showing one

void UIFriendQRView::OnClickShowQrCodeButton() {
    StopWebCamera();
    qrReceiveModeRootObject->SetActive(true);
    qrCameraModeRootObject->SetActive(false);
    // Leaves the state at Disabled, so this side begins with the group for generating a code.
    ExpireQrCode();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

void UIFriendQRView::OnClickGenerateQRCode() {
    // A press while a code is being made or shown does nothing.
    if (qrCodeState != QRCodeState::Disabled) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    ShowCodeState(QRCodeState::Generating);
    generating = StartRoutine(Generate());
}

// A code that comes when nobody waits for it any more is given back at once.
Routine UIFriendQRView::Generate() {
    Net::BestFriendGenerateUrlApi api;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    // The state isn't Generated yet, so this only resets the view and sends nothing.
    if (!answer) co_return ExpireQrCode();
    // Has to be read before the state is overwritten below. ExpireQrCode tells the server only
    // about a code in the state Generated, so even an unwanted one must enter that state to be
    // given back.
    const bool isWanted = qrCodeState == QRCodeState::Generating;
    qrCode = Utility::ParseStartParamCode(answer.value.Url, ValidStartWith);
    qrCodeExpireAt = answer.value.ExpiresAt;
    qrCodeState = QRCodeState::Generated;
    if (!isWanted) co_return ExpireQrCode();
    try {
        // Level L has the least redundancy and so leaves the most room for the address. If it
        // still doesn't fit, the code is given back like an unwanted one.
        codeTexture = QR::Generate(answer.value.Url, QR::ErrorCorrectionLevel::L);
    } catch (const std::exception& tooLong) {
        LogError(tooLong.what());
        co_return ExpireQrCode();
    }
    qrCodeImage->texture = *codeTexture;
    ShowCodeState(QRCodeState::Generated);
}

// Can be called at any time: it sends a request only from Generated and ends in Disabled, so a
// second call sends nothing. The code must go into the request before it is cleared.
void UIFriendQRView::ExpireQrCode() {
    if (qrCodeState == QRCodeState::Generated) {
        Net::BestFriendExpireCodeApi api;
        api.Param.Code = qrCode;
        Net::NetworkManager::I()->Request(api);
    }
    qrCode.clear();
    qrCodeImage->texture = {};
    codeTexture = {};
    ShowCodeState(QRCodeState::Disabled);
}

// While a code is being generated both groups are hidden.
void UIFriendQRView::ShowCodeState(QRCodeState state) {
    qrCodeState = state;
    qrGenerateGroup->SetActive(state == QRCodeState::Disabled);
    qrGeneratedGroup->SetActive(state == QRCodeState::Generated);
}

// ---- The campaign for friends in the real world

void UIFriendQRView::SetupRealFriendCampaign() {
    const auto campaign = Data<FriendCampaignData>().Get(CAMPAIGN);
    // Without a campaign the count is 0, and then the next line doesn't touch the pointer.
    const int rewards = campaign ? campaign->RemainingCount : 0;
    realFriendCampaignImage->Load(rewards > 0 ? campaign->BannerPath : "", {}, [] {});
    realFriendCampaignCount->SetCount(rewards);
}

void UIFriendQRView::OnClickRealFriendCampaign() {
    const auto campaign = Data<FriendCampaignData>().Get(CAMPAIGN);
    if (!campaign) return;
    // Must be asked before the camera stops, as stopping clears the texture that the answer comes
    // from.
    const bool wasReading = IsQrCameraMode();
    StopWebCamera();
    Object().SetActive(false);
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto onClosed = [this, wasReading] {
        Object().SetActive(true);
        if (wasReading) StartWebCamera();
    };
    CommonUIManager::I()->OpenWebViewNews(Net::NetworkManager::I()->EventNewsUrl(campaign->WebUrl), {this, onClosed});
}

}
