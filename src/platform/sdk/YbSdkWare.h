#pragma once
#include "core/Game.h"

namespace Orbwell {

struct SdkConfig {
    std::string GameId;
    std::string SdkEnv;
};

// The publisher's SDK on one platform. What a platform lacks does nothing.
class YbSdkWare {
public:
    using Text = const std::string&;

    virtual ~YbSdkWare() = default;
    virtual SdkConfig SdkSetting() const { return {"1009", "test"}; }
    std::string YbGameId() const { return SdkSetting().GameId; }
    std::string SdkEnv() const { return SdkSetting().SdkEnv; }

    // After each answer to a log-in, for a platform that has to tidy up then.
    Action<> LoginFinishAction;
    void LoginFinish() const { LoginFinishAction(); }

    virtual void Init() {}
    virtual void ShowSplashView() {}
    virtual void ShowLoginView() {}
    virtual void ShowLoginViewWX() {}
    virtual void SwitchAccount() {}
    virtual void ShowQuitGame() {}
    virtual void AddGameTime(int) {}
    virtual void ShowPayView(Text, Text, Text, Text, Text, Text) {}
    virtual void SetRoleInfo(Text, Text, Text, Text, Text) {}
    virtual void GetGameVersionInfo() {}
    virtual void ShowUserCenter() {}
    virtual void ShowUserCenterService() {}
    virtual void YbShowPrivacyView() {}
    virtual void YbShowAgreementView() {}
    virtual void WechatShareScreenShot(Text) {}
    virtual void QQShareScreenShot(Text) {}
    virtual void WeiboShareScreenShot(Text) {}
    virtual void SystemShareScreenShot(Text, Text, Text) {}
    virtual void SetFullScreen() {}
    virtual bool HasNotchScreen() { return false; }
    virtual bool isYbsdk() { return true; }
    virtual std::string GetPhoneLevel() const;  // "low" or "middle", by its memory
};

// The one of this edition: the game's activity drives the SDK.
std::unique_ptr<YbSdkWare> MakeYbsdkAndroid();

// For authoring, where there is no SDK.
class YbsdkEditor : public YbSdkWare {
public:
    void AddGameTime(int seconds) override;
    void GetGameVersionInfo() override;  // answers inside the call
    bool isYbsdk() override { return false; }
};

class YbsdkiOS : public YbSdkWare {
public:
    SdkConfig SdkSetting() const override { return {"1010", "release"}; }
};

}
