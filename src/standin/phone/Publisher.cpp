#include "engine/android/JavaVm.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/reflect/FieldText.h"
#include "platform/native/NativeReceiver.h"
#include "platform/sdk/YbSdkManager.h"
#include "standin/StandIn.h"
#include "standin/phone/Phone.h"
#include "standin/shop/Orders.h"

// The publisher's SDK, behind the methods of the game's activity. It knows one account.
namespace Orbwell {

using Java::Call;
using enum Phone::Topic;

static void Publish(const char* message, Argument text = {}) {
    World::I().Send("YbSdkManager", message, std::move(text));
}

// ---- The account. Who has logged in once stays so until he switches.

static std::string LoginFile() { return Device::I().dataPath + "/phone/login"; }

void Phone::RememberLogin() { Files::Write(LoginFile(), std::string_view()); }

static void FinishLogin(Phone::Choice choice) {
    if (choice == Phone::NO) return Publish("onLoginGameCancel", "");
    if (choice == Phone::FAILURE) return Publish("onLoginGameFailed", "登录失败，请重试。");
    Phone::RememberLogin();
    YbSdkManager::LoginData login{Phone::USER_ID, "stand-in", "desk"};
    Publish("onLoginGameSucceed", WriteFields(login));
}

static void ShowLogin(const Call&) {
    if (Files::Exists(LoginFile())) FinishLogin(Phone::YES);
    else Phone::I().Ask({Login, "账号登录", "使用本机账号 10001 登录游戏。", "登录", "取消"}, &FinishLogin);
}

static void SwitchAccount(const Call&) {
    if (Files::Exists(LoginFile())) Files::Delete(LoginFile());
    Publish("onSwitchAccountCallback", "");
}

// The push service gives the phone's address for each player anew, to whoever listens.
static void SetRole(const Call& call) {
    if (std::exchange(Phone::I().roleName, call.Text(1)) != call.Text(1) && NativeReceiver::IsValid())
        World::I().Send("NativeReceiver", "setGCMRegistrationId", std::string("desk"));
}

// A minor also sleeps at night.
static bool IsCurfew(const Phone& phone) {
    const int hour = DateTime::Now().Hour();
    return phone.secondsAllowed < std::numeric_limits<int>::max() && (hour < 8 || hour >= 22);
}

static void AddGameTime(const Call& call) {
    Phone& phone = Phone::I();
    phone.secondsPlayed += call.Get<int>(0);
    YbSdkManager::GameTimeData report{
        .onlineTime = std::to_string(phone.secondsPlayed), .curfewStauts = "0", .addictionStatus = "0"};
    if (phone.secondsPlayed >= phone.secondsAllowed) {
        report.addictionStatus = "1";
        report.addictionMsg = "今天的游戏时间已经用完，\n请休息一下。";
    }
    if (IsCurfew(phone)) {
        report.curfewStauts = "1";
        report.curfewMsg = "夜深了，噗噗们也要睡觉啦。\n下次再来玩吧！";
    }
    Publish("onAddGameTimeCallBack", WriteFields(report));
}

// ---- Its other boxes

// Nobody pays for what has been sold out since he ordered it.
static bool TakeMoney(const std::string& order) {
    try {
        Orders::Pay(order);
        return true;
    } catch (const StandIn::Refusal& refusal) {
        Phone::I().Ask({Page, "没有付款", refusal.message + "，\n没有扣款。", "关闭"});
        return false;
    }
}

static void ShowPay(const Call& call) {
    const std::string order = call.Text(0);
    Phone::I().Ask({Pay, "确认支付", fmt::format("{}\n¥{}", call.Text(2), call.Text(3)), "支付", "取消"},
                   [order](Phone::Choice choice) {
                       constexpr const char* ANSWERS[] = {"onPurchaseProductSucceed", "onPurchaseProductFailed",
                                                          "onPurchaseProductUnknow"};
                       if (choice == Phone::YES && !TakeMoney(order)) choice = Phone::NO;
                       Publish(ANSWERS[choice], order);
                   });
}

static auto ShareTo(const char* app) {
    return [app](const Call& call) {
        Phone::I().Ask({Share, fmt::format("分享到{}", app), call.Text(0), "分享", "取消", call.Text(2)},
                       [](Phone::Choice choice) {
                           if (choice == Phone::YES) Publish("onShareSucceedCallBack", "0");
                           else Publish("onShareFailedCallBack", choice == Phone::NO ? "-100" : "-101");
                       });
    };
}

static auto ShowPage(const char* title, const char* text) {
    return [=](const Call&) { Phone::I().Ask({Page, title, text, "关闭"}); };
}

static void ShowQuit(const Call&) {
    Phone::I().Ask({Quit, "退出游戏", "确定要退出游戏吗？", "退出", "取消"}, [](Phone::Choice choice) {
        Publish(choice == Phone::YES ? "onQuitApplication" : "onQuitApplicationCancel");
    });
}

static void TellVersion(const Call&) {
    YbSdkManager::VersionData version{.needUpdate = "0", .versionName = Device::I().appVersion};
    Publish("onGetVersionInfoCallBack", WriteFields(version));
}

static const Java::Classes PUBLISHER_CLASSES([](Java::Vm& vm) {
    vm.Define(ACTIVITY_CLASS)
        .Method("initYbSDK", "(L;L;I)V", [](const Call&) { Publish("onInitYbsdkSucceed"); })
        .Method("setShowMI", "(Z)V", [](const Call&) {})
        .Method("isYbSDK", "()Z", [](const Call&) { return true; })
        .Method("showSplashView", "()V", [](const Call&) { Publish("onShowSplashViewSucceed"); })
        .Method("showLoginView", "()V", &ShowLogin)
        .Method("showLoginViewWx", "()V", &ShowLogin)
        .Method("switchAccount", "()V", &SwitchAccount)
        .Method("setRoleInfo", "(L;L;L;L;L;)V", &SetRole)
        .Method("addGameTime", "(I)V", &AddGameTime)
        .Method("showPayView", "(L;L;L;L;L;L;)V", &ShowPay)
        .Method("WechatShareScreenShot", "(L;L;L;)V", ShareTo("微信"))
        .Method("QQShareScreenShot", "(L;L;L;)V", ShareTo("QQ"))
        .Method("WeiboShareScreenShot", "(L;L;L;)V", ShareTo("微博"))
        .Method("SystemShareScreenShot", "(L;L;L;)V", ShareTo("其他应用"))
        .Method("showUserCenter", "()V",
                ShowPage("用户中心", "本机账号 10001 没有在线客服。\n有话想说，请写进菜单里的意见箱。"))
        .Method("showUserService", "()V", ShowPage("客服中心", "本机账号没有在线客服。"))
        .Method("ybShowPrivacyView", "()V", ShowPage("隐私政策", "本机账号的所有数据只保存在这台设备上。"))
        .Method("ybShowAgreementView", "()V", ShowPage("用户协议", "本机账号仅供试玩，不会产生任何费用。"))
        .Method("showOutView", "()V", &ShowQuit)
        .Method("getGameVersionInfo", "()V", &TellVersion);
});

}
