/*
 * Sends the game's requests to the publisher's SDK and turns its answers into calls of the stored
 * callbacks. Instance makes the object on first use, and Init must create ybsdkware before any
 * request, since they all go through it. The three login answers end in FinishLogin, while a
 * routine reports the play time in the background.
 */
#include "platform/sdk/YbSdkManager.h"
#include "engine/device/Device.h"
#include "engine/reflect/FieldText.h"
#include "platform/native/NativeReceiver.h"

namespace Orbwell {

constexpr int SECONDS_BETWEEN_TIME_REPORTS = 300;

YbSdkManager& YbSdkManager::Instance() {
    GameObject& kept = World::I().Kept();
    if (const auto object = kept.Find("YbSdkManager")) return *object->GetComponent<YbSdkManager>();
    auto& instance = kept.AddChild("YbSdkManager").AddComponent<YbSdkManager>();
    // Only a new object gets here, so the SDK is started once and a single routine reports the
    // time.
    instance.Init();
    return instance;
}

void YbSdkManager::Init() {
    ybsdkware = MakeYbsdkAndroid();
    ybsdkware->Init();
    StartRoutine(IEAddited());
}

void YbSdkManager::SetPhoneLevel(const Action<int>& ua) const {
    const std::string level = ybsdkware->GetPhoneLevel();
    // "middle", like any other text, gives 45.
    ua(level == "low" ? 30 : level == "high" ? 60 : 45);
}

// ---- The account

void YbSdkManager::ShowSplashView(Action<> finishedAction) {
    OnShowSplashViewFinished = std::move(finishedAction);
    // exchange returns the old flag, which is false only on the first call, so the view is asked
    // for once.
    if (!std::exchange(hasShowsplashView, true)) ybsdkware->ShowSplashView();
}

void YbSdkManager::ShowLoginView(OnText succeedAction, OnText cancelAction, OnText faileAction) {
    SetLoginActions(std::move(succeedAction), std::move(cancelAction), std::move(faileAction));
    ybsdkware->ShowLoginView();
}

void YbSdkManager::ShowLoginViewWX(OnText succeedAction, OnText cancelAction, OnText faileAction) {
    SetLoginActions(std::move(succeedAction), std::move(cancelAction), std::move(faileAction));
    ybsdkware->ShowLoginViewWX();
}

void YbSdkManager::SetLoginActions(OnText succeedAction, OnText cancelAction, OnText faileAction) {
    OnLoginGameSucceed = std::move(succeedAction);
    OnLoginGameCancel = std::move(cancelAction);
    OnLoginGameFaile = std::move(faileAction);
}

// Both call a copy: the action may well set another one in its own place.
void YbSdkManager::FinishLogin(OnText action, Text json, bool isIn) {
    // The action runs first: inside it HasLogined still has its old value. LoginFinish follows a
    // cancelled or failed login too.
    action(json);
    ybsdkware->LoginFinish();
    HasLogined = isIn;
}

void YbSdkManager::onSwitchAccountCallback() {
    const Action<> action = OnSwitchAccountCallBack;
    action();
    HasLogined = false;
}

// ---- Play time

Routine YbSdkManager::IEAddited() {
    for (;;) {
        // The wait comes first, so the first report is sent after 300 seconds. Each one tells the
        // length of one interval, not the sum.
        co_await Seconds(SECONDS_BETWEEN_TIME_REPORTS);
        AddGameTime(SECONDS_BETWEEN_TIME_REPORTS);
    }
}

void YbSdkManager::onAddGameTimeCallBack(std::string json) {
    GameTimeData report;
    ReadFields(json, report);
    // The whole text is compared: the same JSON a second time stops here, but one changed field
    // makes it a new notice.
    if (std::ranges::count(AddictedActionStateList, json)) return;
    OnAddGameTimeCallBack(report);
    // Copied before the next line moves the text away.
    fcmState = json;
    AddictedActionStateList.push_back(std::move(json));
}

// ---- The rest

void YbSdkManager::SetShereInit(OnText succeed, OnText failed) {
    OnSucceed = std::move(succeed);
    OnFailed = std::move(failed);
}

// The publisher's own notices show as the game's push messages do.
void YbSdkManager::onPrivateCallback(std::string content) {
    struct MessageReceiverData {
        std::string title, message, action;
        FIELDS(title, message, action)
    } notice;
    ReadFields(content, notice);
    PushNotificationMessage push{.title = notice.title, .body = notice.message + "！", .action = notice.action};
    // For action "1" the message travels in actionargs, without the added mark, and the body is a
    // fixed text.
    if (notice.action == "1") {
        push.body = "TestMessage";
        push.actionargs = notice.message;
    }
    // Written back to JSON because the receiver takes text. From there it reaches the same
    // listeners as a real push message.
    NativeReceiver::I()->OnFcmMessageReceived(WriteFields(push));
}

void YbSdkManager::onQuitApplication() { Device::I().isClosing = true; }

}
