/*
 * Opens the share panel, draws the card into a picture file, hands its path to the SDK and has the
 * server count the share. Show chooses the card and its position; a share button then starts Send,
 * which captures the card and calls the SDK. The SDK answers through the two callbacks that Init
 * registers: OnShared asks the server to count, and OnNotShared tells the player why nothing was
 * sent. The callbacks given to SetShareSucceed hear only the server's answer, so they have to be
 * set before a card is sent. CloseButton takes back what Show and the renders have switched on.
 */
#include "platform/share/ShareManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/animation/Animator.h"
#include "engine/content/Assets.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/draw/Camera.h"
#include "model/edition/YbShareUp.h"
#include "net/NetworkManager.h"
#include "platform/sdk/YbSdkManager.h"
#include "platform/share/ShareTools.h"

namespace Orbwell {

constexpr float DEPTH_WHEN_OPEN = 100, DEPTH_WHEN_CLOSED = -11;
constexpr int CAPTURE_WIDTH = 640, CAPTURE_HEIGHT = 1136;
constexpr int ROWS_OF_THE_BUTTONS = 126;  // at the bottom: they are cut off
constexpr int FIRST_ADVERTISED_POSITION = 2;

// Where screens stop a pomm for its picture.
constexpr const char* POSING_PLACES[] = {"Root3D/gacha_bg_single/Root/Locator/CharaPos",
                                         "Root3D/gacha_bg_ten/Root/Locator/CharaPos", "DizuDadDialog/Card/Pomm"};

constexpr const char* CANCELLED = "分享已取消。";
constexpr std::pair<std::string_view, const char*> FAILURES[] = {{"-1", "分享发生错误，请重试。"},
                                                                 {"-101", "没有发现相应的APP，\n请查看是否安装。"},
                                                                 {"-102", "分享失败，参数错误。"}};

// Its many pictures would hold up the start.
void BuildExtraShare::OnFirstFrame() {
    // Whether a panel exists is asked when the loading has ended, since one may have appeared
    // meanwhile.
    Assets::I().Prepare("ExtraShare", {this, [this] {
                                           if (!ShareManager::Instance()) Instantiate("ExtraShare", Object());
                                       }});
}

void ShareManager::Init() {
    instance = this;
    YbSdkManager::Instance().SetShereInit({this, &ShareManager::OnShared}, {this, &ShareManager::OnNotShared});
}

bool ShareManager::IsOffered() { return instance && YbSdkManager::Instance().isYbsdk(); }

// The pair replaces the former one and stays for later shares too. If `faac` is empty, OnShared
// shows a general message on failure instead.
void ShareManager::SetShareSucceed(Action<std::string> ac, Action<> faac) {
    ShareSucceed = std::move(ac);
    ShareFailed = std::move(faac);
}

void ShareManager::Show(ShareType type, std::int16_t newPosition) {
    position = newPosition;
    // Position 2 shows image 0 and position 5 image 3. Position 1 gives index -1, which matches
    // none, so all stay hidden.
    for (int i = 0; i < int(propagandaImages.size()); ++i)
        propagandaImages[i]->SetActive(i == position - FIRST_ADVERTISED_POSITION);
    for (int i = 0; i < int(contentPanels.size()); ++i) contentPanels[i]->SetActive(i == int(type));
    PlayOpenSE();
    panel->SetActive(true);
    canvasButton->SetActive(true);
    shareCamera->depth = DEPTH_WHEN_OPEN;
    shareCamera->SetEnabled(true);
    Open();
}

// ---- Sending

void ShareManager::ShareWeChatScreenShot() {
    StartRoutine(Send({&YbSdkManager::Instance(), &YbSdkManager::WechatShareScreenShot}));
}
void ShareManager::ShareQQScreenShot() {
    StartRoutine(Send({&YbSdkManager::Instance(), &YbSdkManager::QQShareScreenShot}));
}
void ShareManager::ShareWeiBoScreenShot() {
    StartRoutine(Send({&YbSdkManager::Instance(), &YbSdkManager::WeiboShareScreenShot}));
}

Routine ShareManager::Send(Action<std::string> share) {
    PlayOpenSE();
    // The SDK answers later, when another card may be open with another position. The server has
    // to count the one that was sent.
    sentPosition = position;
    // ShareBottom belongs on the picture but not on the open panel, and the buttons the other way
    // round, so both are switched for the capture and switched back after it.
    ShareBottom->SetActive(true);
    canvasButton->SetActive(false);
    const std::optional<std::string> path = Capture();
    co_await EndOfFrame();
    ShareBottom->SetActive(false);
    canvasButton->SetActive(true);
    // A failed capture is reported like the SDK's own code -1, so the player is asked to try
    // again.
    if (path) share(*path);
    else OnNotShared("-1");
}

std::optional<std::string> ShareManager::Capture() {
    RenderTexture target(CAPTURE_WIDTH, CAPTURE_HEIGHT);
    // The camera draws once into the texture, at once and not with the frame. Its target is then
    // reset, as the texture lives only as long as this call.
    shareCamera->target = target;
    shareCamera->Render();
    shareCamera->target = nullptr;

    Picture card = target.Read();
    // The cut below counts on a full picture; with fewer rows it could erase past the end.
    if (card.height != CAPTURE_HEIGHT) return std::nullopt;
    // Rows are stored from the bottom up, so the buttons come first: 126 * 640 * 4 = 322560 bytes
    // go, and 1136 - 126 = 1010 rows stay.
    card.pixels.erase(card.pixels.begin(), card.pixels.begin() + ROWS_OF_THE_BUTTONS * card.width * 4);
    card.height -= ROWS_OF_THE_BUTTONS;
    // The fourth byte of each pixel is its alpha. Set to 255, it keeps see-through layers of the
    // card from leaving holes in the PNG.
    for (std::size_t alpha = 3; alpha < card.pixels.size(); alpha += 4) card.pixels[alpha] = 255;

    const std::string path = Device::I().dataPath + "/Screenshot.png";
    return Files::Write(path, card.ToPng()) ? std::optional(path) : std::nullopt;
}

// ---- What the SDK answers

static void Tell(const std::string& text) { CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OK, "分享", text); }
static void LogAnswer(const std::string& text) { LogError("the SDK answers a share with " + text); }

void ShareManager::OnShared(std::string text) {
    LogAnswer(text);
    // Success is announced only here, after the server has counted the share, and not when the SDK
    // reports it.
    const auto counted = [this](const std::string& reward) {
        PlayOpenSE();
        ShareSucceed(reward);
        Tell("分享成功");
    };
    const auto refused = [this] { ShareFailed ? ShareFailed() : Tell("网络连接错误，请重试。"); };
    ShareYbShareUpApi(sentPosition, {this, counted}, {this, refused});
}

void ShareManager::OnNotShared(std::string code) {
    LogAnswer(code);
    const auto failure = std::ranges::find(FAILURES, code, [](const auto& each) { return each.first; });
    // A code that isn't in the table reads as a cancelled share.
    Tell(failure == std::end(FAILURES) ? CANCELLED : failure->second);
}

// ---- Rewards

void ShareManager::SetRewardedShare(Action<> onCounted) {
    // The count is lowered here without asking the server again, and before `onCounted`, which can
    // therefore show the new number. It stops at 0.
    const auto count = [onCounted](const std::string&) {
        if (auto& left = Data().RemainShareCount; left > 0) --left;
        onCounted();
    };
    SetShareSucceed(count, [] { Tell("分享失败"); });
}

void ShareManager::ShareYbShareInitApi(int type, const Action<shareVo>& onSuccess, const Action<int>&) {
    using namespace ShareTools;
    enum { Draws = 1, Stages };
    // The answer comes inside the call, with Type and Times left at 0. A type other than 1 or 2
    // gets no answer.
    if (type == Draws) onSuccess({.GiftType = lotteryGiftType, .First = lotteryFirst, .Left = lotteryLeft});
    if (type == Stages) onSuccess({.GiftType = levelGiftType, .First = levelFirst, .Left = levelLeft});
}

void ShareManager::ShareYbShareUpApi(std::int16_t position, Action<std::string> onSuccess, Action<> onError) {
    Net::YbShareUpApi api;
    api.Param.Position = position;
    // An answer without a reward text still counts as a success and passes on an empty string.
    api.onSuccess.Add([onSuccess](Net::YbShareUpResponse& response) { onSuccess(response.Res.value_or("")); });
    api.onEnd.Add([onError](Outcome outcome) {  // an error may be followed by another try
        if (outcome == Outcome::Failed) onError();
    });
    Net::NetworkManager::I()->Request(api);
}

// ---- Closing

void ShareManager::CloseButton() {
    PlayCloseSE();
    shareCamera->depth = DEPTH_WHEN_CLOSED;
    shareCamera->SetEnabled(false);
    // Each Render, as it is destroyed, turns off the cameras and images that still use its
    // texture.
    renders.clear();
    panel->SetActive(false);
    SetPommMoving(true);
    Close();
}

void ShareManager::SetPommMoving(bool isMoving) {
    // Places that aren't on the current screen are skipped, so one list serves all the screens.
    for (const char* path : POSING_PLACES)
        if (const auto place = World::I().FindActive(path))
            for (const Ref<Animator>& animator : place->FindComponents<Animator>()) animator->SetEnabled(isMoving);
}

}
