#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "net/List.h"
#include "ui/list/ScrollList.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Orbwell {

// The list of all rewards of an event. Kinds derive from it for their records and rows.
class EventRewardDialogBase : public UIAutoDisplayFooterHeaderDialogBase {
public:
    void SetLogo(Ref<Sprite> sprite);  // none: there is no logo
    void SetBg(Ref<Sprite> sprite);    // none: the usual one
    void SetTotalPointText(const std::string& text);

protected:
    void OnInit() override { SetLogo(nullptr); }

    // The first that the player hasn't received yet stands at the top.
    template<class Reward>
    static void ScrollToNext(ScrollList& list, const Zelkor::Net::List<Reward>& rewards) {
        int next = 0;
        while (next < int(rewards.size()) && rewards[std::size_t(next)].IsAcquired) ++next;
        list.SetContentPositionByIndex(next < int(rewards.size()) ? next : 0);
    }

private:
    Ref<Image> logoImage, bgImage;
    Ref<Label> pointText;

    REFLECT(EventRewardDialogBase, UIAutoDisplayFooterHeaderDialogBase, Optional(logoImage), Optional(bgImage),
            Optional(pointText))
};

}
