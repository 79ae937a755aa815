#pragma once
#include "platform/sdk/YbSdkWare.h"

namespace Orbwell {

// The publisher's side: accounts, payments, shares, and the rules about how long may be played. It answers by messages
// to the object "YbSdkManager", which survives every scene. Each kind of answer has one callback, the last one set.
class YbSdkManager : public Behaviour {
public:
    using Text = const std::string&;
    using OnText = Action<std::string>;

    // ---- What its answers say, as JSON: ReadFields(text, data)

    struct LoginData {
        std::string userid, token, channel;
        FIELDS(userid, token, channel)
    };
    struct GameTimeData {
        std::string onlineTime, curfewStauts, curfewMsg, addictionStatus, addictionMsg, gameTime,
            isKid;  // "1": it applies
        FIELDS(onlineTime, curfewStauts, curfewMsg, addictionStatus, addictionMsg, gameTime, isKid)
    };
    struct VersionData {
        std::string needUpdate, versionName, versionDes, downloadUrl;
        FIELDS(needUpdate, versionName, versionDes, downloadUrl)
    };

    static YbSdkManager& Instance();

    // ---- The account

    void ShowSplashView(Action<> finishedAction);  // once a run
    void ShowLoginView(OnText succeedAction, OnText cancelAction, OnText faileAction);
    void ShowLoginViewWX(OnText succeedAction, OnText cancelAction, OnText faileAction);
    bool HasLogined = false;

    // The answer comes by the callback, once the player has switched.
    void SwitchAccount() { ybsdkware->SwitchAccount(); }
    void SetSwitchAccountCallBack(Action<> ua) { OnSwitchAccountCallBack = std::move(ua); }

    // Who plays, for the publisher's records.
    void SetRoleInfo(Text roleId, Text roleName, Text serviceAreaId, Text serviceAreaName, Text roleLevel) {
        ybsdkware->SetRoleInfo(roleId, roleName, serviceAreaId, serviceAreaName, roleLevel);
    }

    // ---- Its own pages

    void ShowUserCenter() { ybsdkware->ShowUserCenter(); }
    void ShowUserCenterService() { ybsdkware->ShowUserCenterService(); }
    void YbShowPrivacyView() { ybsdkware->YbShowPrivacyView(); }
    void YbShowAgreementView() { ybsdkware->YbShowAgreementView(); }
    void ShowQuitGame() { ybsdkware->ShowQuitGame(); }

    // ---- How long was played today, and what the law says about it. The manager reports by itself.

    void AddGameTime(int time) { ybsdkware->AddGameTime(time); }
    void SetOnAddGameTimeCallBack(Action<GameTimeData> ua) { OnAddGameTimeCallBack = std::move(ua); }

    // ---- Paying: exactly one of the three answers comes

    void ShowPayView(Text orderId, Text pId, Text pName, Text money, Text extInfo, Text gameNotifyUrl) {
        ybsdkware->ShowPayView(orderId, pId, pName, money, extInfo, gameNotifyUrl);
    }
    void SetOnPurchaseProductSucceed(OnText ua) { OnPurchaseProductSucceed = std::move(ua); }
    void SetOnPurchaseProductFailed(OnText ua) { OnPurchaseProductFailed = std::move(ua); }
    void SetOnPurchaseProductUnknow(OnText ua) { OnPurchaseProductUnknow = std::move(ua); }

    // ---- Sharing pictures, where isYbsdk

    bool isYbsdk() const { return ybsdkware->isYbsdk(); }
    void SetShereInit(OnText succeed, OnText failed);
    void WechatShareScreenShot(Text path) { ybsdkware->WechatShareScreenShot(path); }
    void QQShareScreenShot(Text path) { ybsdkware->QQShareScreenShot(path); }
    void WeiboShareScreenShot(Text path) { ybsdkware->WeiboShareScreenShot(path); }
    void SystemShareScreenShot(Text targetText, Text targetUrl, Text imagePath) {
        ybsdkware->SystemShareScreenShot(targetText, targetUrl, imagePath);
    }

    // ---- The phone and the program

    void SetPhoneLevel(const Action<int>& ua) const;  // calls at once with the frame rate that suits it
    bool HasNotchScreen() const { return ybsdkware->HasNotchScreen(); }
    void SetFullScreen() { ybsdkware->SetFullScreen(); }
    void GetGameVersionInfo() { ybsdkware->GetGameVersionInfo(); }

    Action<> OnInitYbsdkSucceed, OnInitYbsdkFailed;

    // ---- Messages: the Java side knows their names

    void onInitYbsdkSucceed() { OnInitYbsdkSucceed(); }
    void onInitYbsdkFailed() { OnInitYbsdkFailed(); }
    void onShowSplashViewSucceed() { OnShowSplashViewFinished(); }
    void onShowSplashViewFailed() { OnShowSplashViewFinished(); }
    void onLoginGameSucceed(std::string json) { FinishLogin(OnLoginGameSucceed, json, true); }
    void onLoginGameCancel(std::string json) { FinishLogin(OnLoginGameCancel, json, false); }
    void onLoginGameFailed(std::string json) { FinishLogin(OnLoginGameFaile, json, false); }
    void onSwitchAccountCallback();
    void onAddGameTimeCallBack(std::string json);
    void onPurchaseProductSucceed(std::string text) { OnPurchaseProductSucceed(text); }
    void onPurchaseProductFailed(std::string text) { OnPurchaseProductFailed(text); }
    void onPurchaseProductUnknow(std::string text) { OnPurchaseProductUnknow(text); }
    void onShareSucceedCallBack(std::string text) { OnSucceed(text); }
    void onShareFailedCallBack(std::string text) { OnFailed(text); }
    void onGetVersionInfoCallBack(std::string json) { OnGetVersionInfoCallBack(json); }
    void onPrivateCallback(std::string content);
    void onQuitApplication();
    void onQuitApplicationCancel() {}

    // ---- Only other editions call these

    void SetGetVersionCallBack(OnText ua) { OnGetVersionInfoCallBack = std::move(ua); }

private:
    void Init();
    Routine IEAddited();
    void SetLoginActions(OnText succeedAction, OnText cancelAction, OnText faileAction);
    void FinishLogin(OnText action, Text json, bool isIn);

    std::unique_ptr<YbSdkWare> ybsdkware;
    bool hasShowsplashView = false;
    std::vector<std::string> AddictedActionStateList;  // each notice counts once
    std::string fcmState;                              // the last of them

    Action<> OnShowSplashViewFinished, OnSwitchAccountCallBack;
    OnText OnLoginGameSucceed, OnLoginGameCancel, OnLoginGameFaile;
    OnText OnPurchaseProductSucceed, OnPurchaseProductFailed, OnPurchaseProductUnknow;
    OnText OnSucceed, OnFailed, OnGetVersionInfoCallBack;
    Action<GameTimeData> OnAddGameTimeCallBack;

    REFLECT(YbSdkManager, Behaviour)
    METHODS(onInitYbsdkSucceed, onInitYbsdkFailed, onShowSplashViewSucceed, onShowSplashViewFailed, onLoginGameSucceed,
            onLoginGameCancel, onLoginGameFailed, onSwitchAccountCallback, onAddGameTimeCallBack,
            onPurchaseProductSucceed, onPurchaseProductFailed, onPurchaseProductUnknow, onShareSucceedCallBack,
            onShareFailedCallBack, onGetVersionInfoCallBack, onPrivateCallback, onQuitApplication,
            onQuitApplicationCancel)
};

}
