#pragma once
#include "core/ui/Escapable.h"
#include "core/ui/MarkerName.h"
#include "engine/object/Hidden.h"
#include "ui/message/Dialog.h"

namespace Engine {
class Font;
}

namespace Orbwell::Net {
struct ShareParam;
}

namespace Orbwell {

class AgreeDialog;
class AppReviewDialog;
class DizuDadDialog;
class GuideComment;
class GuideCustomDialog;
class GuideDialog;
class InGameLoadingDialog;
class JewelDialog;
class KOLOShareDialog;
class LoadingDialog;
class LockableMarker;
class Marker;
class PommDetailDialog;
class PommShooter;
class PresentDontReceiveTreasureDialog;
class ScreenAnimationFade;
class UIAssistantCursor;
class UIAssistantCursorHand;
class UIAssistantSpotLight;
class UIDataLoading;
class UIEventItemGetDialog;
class UIMovieSizeConfirmDialog;
class UISimpleLoadingControl;
class UIStepOutDialog;
class UIWebView;
class WaitingDialog;
class WarningDialog;

// The UI that belongs to no scene and lies over all of them. Every screen opens its message boxes here, covers the
// screen while something runs, and registers for the back key and for tutorials.
class CommonUIManager : public Singleton<CommonUIManager> {
public:
    using MarkerName = Orbwell::MarkerName;
    using OnResult = Action<Dialog::Result>;

    // ---- Message boxes, taken in turn from a few. False, and nothing shows, while the next one is still in use.

    bool OpenDialog(Dialog::ButtonType buttonType, const std::string& title, const std::string& body,
                    OnResult onClick = {}, Action<> onOpen = {}, Action<> onClose = {}, Ref<UI_Base> prevUI = {},
                    std::optional<Dialog::Option> option = {}, Action<> onEscClick = {},
                    TextAnchor alignment = TextAnchor::MiddleCenter);
    void OpenOKDialog(const std::string& body, OnResult onClick = {}, bool isPlayCloseSE = true);

    // The option that the next box has anyway, to be changed and given to it.
    Dialog::Option GetDialogOption() const;

    // These are about the box that was opened last.
    void CloseDialog(Action<float> onUpdate = {}, Action<> onComplete = {});
    bool IsOpenDialog() const;

    // One more box, which belongs to the caller.
    Dialog& CreateDialog();

    // ---- Errors of server requests: each is shown, one after the other

    void OpenNetworkErrorDialog(Dialog::ButtonType buttonType, std::string body, OnResult onClick = {});
    void CloseNetworkErrorDialog(Action<float> onUpdate = {}, Action<> onComplete = {});
    bool IsOpenNetworkErrorDialog() const;

    // ---- Fades over the whole screen

    static constexpr float fadeTimeDefault = 0.2f;

    void ShowFade(float duration = 0.5f, float sAlpha = 0, float eAlpha = 1, Action<> onComplete = {});
    void ShowFade(Color color, float duration = 0.5f, float sAlpha = 0, float eAlpha = 1, Action<> onComplete = {});
    Routine ShowFadeAsync(float duration = fadeTimeDefault, float sAlpha = 0, float eAlpha = 1,
                          Action<> onComplete = {});
    Routine ShowFadeAsync(Color color, float duration = fadeTimeDefault, float sAlpha = 0, float eAlpha = 1,
                          Action<> onComplete = {});
    void HideFade(Action<> onComplete = {});
    bool IsFading() const;
    bool IsFadeShown() const;

    // ---- What shows that the game is busy

    Ref<UISimpleLoadingControl> SimpleLoading() const { return simpleLoading; }
    Ref<UIDataLoading> DataLoading() const { return dataLoading; }
    Ref<Orbwell::LoadingDialog> LoadingDialog() const { return loadingDialog; }
    Ref<Orbwell::InGameLoadingDialog> InGameLoadingDialog() const { return inGameloadingDialog; }

    // ---- The back key closes the screen that registered last, of those that can be closed now. Where nothing is left
    // to close, it asks whether to leave. Only a stage that is being played sees to it by itself.

    void AddEscapeUI(Ref<IEscapable> screen);
    void RemoveEscapeUI(Ref<IEscapable> screen);
    const std::vector<Ref<IEscapable>>& EscapeUIList();
    int ResistedUICount() const;
    Ref<IEscapable> GetEndEscapeUI();
    void CloseCurrentEscapeTargetUI();

    bool EnableInvokeEscape = true;
    bool GetDownEscape() const;  // in this frame

    // When the scenes go that the screens were in.
    void ClearUIList();

    // ---- Open screens over which notifications may show; twice open is twice listed

    void AddCanNotificationUI(Ref<UI_Base> screen);
    void RemoveCanNotificationUI(Ref<UI_Base> screen);
    int CanNotificationUICount() const { return int(canNotificationUIList.size()); }
    bool HasWindowOpen() const { return ResistedUICount() > CanNotificationUICount(); }  // any other screen

    // ---- Places that tutorials point at and lock. An id tells apart the rows of a list, which share a name

    void AddMarker(Marker& marker);
    void RemoveMarker(Marker& marker);
    bool CheckMarkerExitsMarkerList(const Marker& marker) const;
    Ref<Marker> GetMarker(MarkerName name, int uniqueId = 0) const;
    std::vector<Ref<Marker>> GetMarkers(MarkerName name) const;
    bool CheckRegistMarker(MarkerName name, int uniqueId = 0) const { return bool(GetMarker(name, uniqueId)); }
    void ResetMarkersClick();

    void Lock(LockableMarker& marker);
    void UnLock(LockableMarker& marker);
    void Lock(MarkerName name);
    void UnLock(MarkerName name);

    // All that are there now, for as long as it is held.
    Guard HoldAllLocks();

    // ---- Sharing a text, with a picture of the screen where there is a file name. Hears whether it went out.

    // `photoAction` hears false before the picture is taken and true afterwards, to hide what shouldn't be on it.
    void Share(Shared<Net::ShareParam> param, Action<bool> onCompleteShare, Action<bool> photoAction = {},
               bool canOpenSetting = true);
    void ClearShareUtility();  // what the phone keeps of the last share

    // Asks the player, and explains where he has said no.
    void PhotoAccessPermission(Action<bool> resultHandler, bool canOpenSetting);
    void PhotoReadPermission(Action<bool> resultHandler, bool canOpenSetting);

    // ---- Fonts: the first one stands in for those that are missing

    std::vector<Ref<Font>> ProjectFonts;
    std::vector<Ref<Font>> ProjectFontAssets;  // of rich labels
    Ref<Font> GetFont(std::string_view fontName) const;
    Ref<Font> GetFont(int fontIndex) const;
    Ref<Font> GetFontAsset(std::string_view fontName) const;
    Ref<Font> GetFontAsset(int fontIndex) const;

    // ---- The player has chosen another main character

    Event<> onUpdateMyPomm;
    void InvokeUpdateMyPommIconEvent() { onUpdateMyPomm(); }

    // ---- What other parts of the game have written. Whoever opens it includes its header, which tells the arguments.

    // The one of its class. It is made from its template when somebody asks for it first.
    template<class T>
    T& Common() {
        const std::string name(T::StaticClass().name);
        if (const auto made = Object().Find(name)) return *made->template GetComponent<T>();
        T& widget = Create<T>();
        widget.Object().name = name;
        return widget;
    }
    template<class T>
    bool IsOpen() const {
        const auto made = Object().Find(T::StaticClass().name);
        return made && made->template GetComponent<T>()->IsOpen();
    }

    // Another one at each call, which belongs to the caller.
    template<class T>
    T& Create() {
        return Instantiate<T>(Object());
    }

    // Over `prevUI`, which opens again when the page is closed.
    template<class T = UIWebView>
    void OpenWebViewNews(const std::string& url, Action<> onClose = {}, Ref<UI_Base> prevUI = {},
                         Action<> onWebViewEvent = {}) {
        Common<T>().SetPrevUI(prevUI);
        Common<T>().OpenNews(url, std::move(onClose), std::move(onWebViewEvent));
    }
    template<class T = UIWebView>
    void OpenWebViewBStore(const std::string& url, Action<> onClose = {}, Ref<UI_Base> prevUI = {}) {
        Common<T>().SetPrevUI(prevUI);
        Common<T>().OpenBStore(url, std::move(onClose));
    }
    template<class T = UIWebView>
    void OpenWebViewCommon(const std::string& url, Action<> onClose = {}, const std::string& title = {},
                           Ref<UI_Base> prevUI = {}) {
        Common<T>().SetPrevUI(prevUI);
        Common<T>().OpenCommon(url, std::move(onClose), title);
    }
    template<class T = UIWebView>
    bool IsOpenWebView() const {
        return IsOpen<T>();
    }

    template<class T = WarningDialog, class... Args>
    bool OpenWarringDialog(Args&&... args) {
        return Common<T>().Open(std::forward<Args>(args)...);
    }
    template<class T = WarningDialog>
    void CloseWarningDialog() {
        Common<T>().Close();
    }
    template<class T = JewelDialog, class... Args>
    bool OpenJewelDialog(Args&&... args) {
        return Common<T>().Open(std::forward<Args>(args)...);
    }
    template<class T = JewelDialog>
    bool IsOpenJewelDialog() const {
        return IsOpen<T>();
    }
    template<class T = JewelDialog>
    void CloseJewelDialog() {
        Common<T>().Close();
    }
    template<class T = UIMovieSizeConfirmDialog>
    bool OpenMovieSizeConfirmDialog(Action<bool> onClosed) {
        return Common<T>().OpenMovieSizeConfirmDialog(std::move(onClosed));
    }
    template<class T = UIStepOutDialog, class OnClosed>
    bool StepOutDialogDialog(OnClosed onClosed) {
        return Common<T>().OpenStepOutDialog(std::move(onClosed));
    }
    template<class T = AgreeDialog>
    void OpenAgreeDialog(Action<> onOk, Action<> onClose) {
        Common<T>().Open(std::move(onOk), std::move(onClose));
    }
    template<class T = WaitingDialog, class... Args>
    void OpenWaitingDialog(Args&&... args) {
        Common<T>().Open(std::forward<Args>(args)...);
    }
    template<class T = WaitingDialog>
    void CloseWaitingDialog() {
        Common<T>().Close();
    }
    template<class T = AppReviewDialog>
    void OpenAppReview() {
        Common<T>().OpenDialog();
    }
    template<class T = PresentDontReceiveTreasureDialog, class... Args>
    void OpenPresentDontReceiveTreasureDialog(Args&&... args) {
        if (!IsOpen<T>()) Common<T>().OpenDialog(std::forward<Args>(args)...);
    }
    template<class T = KOLOShareDialog, class PostType, class Params>
    void OpenKoloShareDialog(PostType type, const Params& params, const std::string& body,
                             Action<bool> onComplete = {}) {
        if (IsOpen<T>()) onComplete(false);
        else Common<T>().Open(type, params, body, std::move(onComplete));
    }

    // The guide that was made last is the one that tutorials talk about.
    template<class T = GuideDialog>
    T& CreateGuideDialog(const std::string& text = {}) {
        T& dialog = Create<T>();
        guideDialog = dialog;
        if (!text.empty()) dialog.SetText(text);
        return dialog;
    }
    template<class T = GuideCustomDialog>
    T& CreateGuideCustomDialog(const std::string& text = {}) {
        return CreateGuideDialog<T>(text);
    }
    template<class T = GuideComment>
    T& CreateGuideComment(const std::string& text = {}) {
        T& comment = Create<T>();
        guideComment = comment;
        if (!text.empty()) comment.SetText(text);
        return comment;
    }
    bool IsOpenGuideDialog() const { return guideDialog || guideComment; }

    // ---- Only other editions call these

    void DialogSetOnClosedAction(Action<> onClosed);
    void DialogSetOnClosedOpenAction(Action<> onClosedOpen);
    bool IsEnabledEscapeCloseAndNoneResistedUI();
    Ref<Font> DefaultFont() const { return GetFont(0); }
    Ref<Font> DefaultFontAsset() const { return GetFontAsset(0); }
    template<class T = UIWebView>
    void ResetPrevUI() {
        Common<T>().SetPrevUI({});
    }
    template<class T = WarningDialog>
    bool IsOpenWarningDialog() const {
        return IsOpen<T>();
    }
    void AllLock();
    void AllUnLock();

private:
    void Init() override;
    void OnFrame() override;
    void OpenNextNetworkErrorDialog();

    std::vector<Ref<Dialog>> dialogList;
    Ref<Dialog> networkErrorDialog;
    Ref<ScreenAnimationFade> animationFade;
    Ref<Orbwell::LoadingDialog> loadingDialog;
    Ref<Orbwell::InGameLoadingDialog> inGameloadingDialog;
    Ref<UISimpleLoadingControl> simpleLoading;
    Ref<UIDataLoading> dataLoading;
    std::vector<Ref<UI_Base>> canNotificationUIList;
    Ref<Component> guideDialog, guideComment;

    // What the files CommonUIManager*.cpp keep for themselves, each at its head.
    struct MessageBoxes;
    struct BackKey;
    struct MarkerList;
    struct Sharing;
    Hidden<MessageBoxes> boxes;
    Hidden<BackKey> backKey;
    Hidden<MarkerList> markers;

    REFLECT(CommonUIManager, Behaviour, dialogList, networkErrorDialog, animationFade, loadingDialog,
            inGameloadingDialog, simpleLoading, dataLoading, ProjectFonts, ProjectFontAssets)
};

}
