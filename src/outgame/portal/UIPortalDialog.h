#pragma once
#include "engine/base/DateTime.h"
#include "engine/template/Templates.h"
#include "outgame/portal/PortalRows.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

namespace Net {
struct PortalTopResponse;
}

// A page of pictures that lead to all that goes on, in sections, each portal with a look of its own. The hub opens it,
// a fresh one each time.
class UIPortalDialog : public DialogBase {
public:
    void SetUp(const Net::PortalTopResponse& top, const PortalSettings& settings);
    void SetOnCloseStart(Action<> action) { onCloseStart = std::move(action); }

    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

protected:
    void OnClose() override;
    void OnFrame() override { CheckExpired(); }

private:
    void ShowCountDown(DateTime startAt, const PortalSettings& settings);
    void CreateItems(const Net::PortalTopResponse& top, const PortalSettings& settings);
    void OnClickItem(const std::string& urlAction);
    void CheckExpired();

    Ref<Image> backgroundImage, titleImage;
    Ref<Label> countDownText;
    Ref<OutlineAndShadow> countDownTextOutline;
    Ref<GameObject> listRoot;
    Ref<Image> scrollBarBackground, scrollBarHandle;
    Template<PortalHeaderItem> portalHeaderItemResource;
    Template<PortalListItem> portalListItemResource;

    DateTime expiredTime;
    Action<> onCloseStart;

    REFLECT(UIPortalDialog, DialogBase, backgroundImage, titleImage, countDownText, countDownTextOutline, listRoot,
            scrollBarBackground, scrollBarHandle, portalHeaderItemResource, portalListItemResource)
    METHODS(OnClickClose)
};

}
