/*
 * Carries the requests to the publisher's SDK by calling Java methods of the current activity by
 * name. YbsdkAndroid fetches that activity in Init, which therefore has to run before its other
 * methods. YbsdkEditor works without Java: it only logs the play time, and answers the question
 * about the version itself.
 */
#include "platform/sdk/YbSdkWare.h"
#include <iostream>
#include "engine/android/JavaObject.h"
#include "engine/device/Device.h"
#include "engine/reflect/FieldText.h"
#include "platform/sdk/YbSdkManager.h"

namespace Orbwell {

constexpr float GIGABYTES_OF_A_MIDDLE_PHONE = 3.9f;

std::string YbSdkWare::GetPhoneLevel() const {
    // 3072 MB is 3.0 and "low"; 4096 MB is 4.0 and "middle". As the limit lies a little under 4, a
    // phone that reports 4000 MB, about 3.91, is still "middle".
    return Device::I().memoryMegabytes / 1024.f < GIGABYTES_OF_A_MIDDLE_PHONE ? "low" : "middle";
}

// Shared by both classes, so play time is logged alike with and without Java.
static void LogGameTime(int seconds) { std::clog << "time of play ++" << seconds << '\n'; }

namespace {

class YbsdkAndroid : public YbSdkWare {
    SdkConfig SdkSetting() const override { return {"1012", "release"}; }
    void Init() override {
        // Everything below calls through jo, so it has to be set first.
        jo = CurrentActivity();
        jo.Call("initYbSDK", YbGameId(), SdkEnv(), 1);
        jo.Call("setShowMI", false);
    }
    void ShowSplashView() override { jo.Call("showSplashView"); }
    void ShowLoginView() override { jo.Call("showLoginView"); }
    void ShowLoginViewWX() override { jo.Call("showLoginViewWx"); }
    void SwitchAccount() override { jo.Call("switchAccount"); }
    // The Java names are plain text that the compiler can't check, and some differ from the C++
    // ones, as here. Renaming a method on one side must not change the text by accident.
    void ShowQuitGame() override { jo.Call("showOutView"); }
    void AddGameTime(int seconds) override {
        LogGameTime(seconds);
        jo.Call("addGameTime", seconds);
    }
    void ShowPayView(Text orderId, Text pId, Text pName, Text money, Text extInfo, Text gameNotifyUrl) override {
        jo.Call("showPayView", orderId, pId, pName, money, extInfo, gameNotifyUrl);
    }
    void SetRoleInfo(Text roleId, Text roleName, Text serviceAreaId, Text serviceAreaName, Text roleLevel) override {
        jo.Call("setRoleInfo", roleId, roleName, serviceAreaId, serviceAreaName, roleLevel);
    }
    void GetGameVersionInfo() override { jo.Call("getGameVersionInfo"); }
    void ShowUserCenter() override { jo.Call("showUserCenter"); }
    void ShowUserCenterService() override { jo.Call("showUserService"); }
    void YbShowPrivacyView() override { jo.Call("ybShowPrivacyView"); }
    void YbShowAgreementView() override { jo.Call("ybShowAgreementView"); }
    // These three send two empty texts before the path, in the places where SystemShareScreenShot
    // has its text and address.
    void WechatShareScreenShot(Text imagePath) override { jo.Call("WechatShareScreenShot", "", "", imagePath); }
    void QQShareScreenShot(Text imagePath) override { jo.Call("QQShareScreenShot", "", "", imagePath); }
    void WeiboShareScreenShot(Text imagePath) override { jo.Call("WeiboShareScreenShot", "", "", imagePath); }
    void SystemShareScreenShot(Text targetText, Text targetUrl, Text imagePath) override {
        jo.Call("SystemShareScreenShot", targetText, targetUrl, imagePath);
    }
    void SetFullScreen() override { jo.Call("SetFullScreen"); }
    // The template argument names the type that the Java method returns.
    bool HasNotchScreen() override { return jo.Call<bool>("hasNotchScreen"); }
    bool isYbsdk() override { return jo.Call<bool>("isYbSDK"); }

    JavaObject jo;
};

}

// The class is hidden in the unnamed namespace, so others get it only here, as a YbSdkWare. The
// caller owns it and still has to call Init.
std::unique_ptr<YbSdkWare> MakeYbsdkAndroid() { return std::make_unique<YbsdkAndroid>(); }

void YbsdkEditor::AddGameTime(int seconds) { LogGameTime(seconds); }

void YbsdkEditor::GetGameVersionInfo() {
    YbSdkManager::VersionData version{"0", "2.1.0", "test", "https://download.example/pomms"};
    // The answer goes straight to the manager's message method, so the callback runs before this
    // request returns.
    YbSdkManager::Instance().onGetVersionInfoCallBack(WriteFields(version));
}

}
