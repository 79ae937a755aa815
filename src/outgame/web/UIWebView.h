#pragma once
#include "engine/flow/Guard.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

class WebPage;

// Web pages: news, help, terms, the store, and where their links lead. Those of the game's own server may open its
// screens.
class UIWebView : public UI_Base {
public:
    // The second action hears of every message that the news send.
    void OpenNews(const std::string& url, Action<> onClose = {}, Action<> onWebViewEvent = {});
    void OpenBStore(const std::string& url, Action<> onClose = {});
    void OpenCommon(const std::string& url, Action<> onClose = {}, const std::string& title = {});

    void EscapeClose() override;  // first goes back through the pages
    void OnClickClose();

protected:
    void Init() override;
    void OnClose() override;

private:
    MEMBER_ENUM(Frame, int, News, Store, Common)

    void Open(const std::string& url, Frame frame, Action<> whenClosed, Action<> onEvent = {});
    void OnWebViewEvent(const std::string& message);

    Ref<RectTransform> rootTrans;
    Ref<WebPage> page;
    Ref<GameObject> commonFrameObject;
    Ref<GameObject> bStoreFrameObject;
    Ref<Image> newsImage;
    Ref<Label> titleText;

    Guard hushedPlace;
    Action<> onClose;
    Action<> onWebViewEvent;

    REFLECT(UIWebView, UI_Base, rootTrans, page, commonFrameObject, bStoreFrameObject, newsImage, titleText)
    METHODS(OnClickClose)
};

}
