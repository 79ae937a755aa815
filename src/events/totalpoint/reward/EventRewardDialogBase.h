#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Orbwell {

// The first that the player hasn't received yet, which then stands at the top of a list. Where he has all, the first
// one.
template<class Rewards>
int FirstWaiting(const Rewards& rewards) {
    int place = 0;
    for (const auto& reward : rewards) {
        if (!reward.IsAcquired) return place;
        ++place;
    }
    return 0;
}

// The list of all rewards of an event. Kinds derive from it for their records and rows.
class EventRewardDialogBase : public UIAutoDisplayFooterHeaderDialogBase {
public:
    void SetLogo(Ref<Sprite> sprite);  // none: there is no logo
    void SetBg(Ref<Sprite> sprite);    // none: the usual one
    void SetTotalPointText(const std::string& text);

protected:
    void OnInit() override { SetLogo(nullptr); }

private:
    Ref<Image> logoImage, bgImage;
    Ref<Label> pointText;

    REFLECT(EventRewardDialogBase, UIAutoDisplayFooterHeaderDialogBase, Optional(logoImage), Optional(bgImage),
            Optional(pointText))
};

}
