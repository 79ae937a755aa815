/*
 * Declares the dialog shown once the castle has opened: ShowOpenCastle takes the icon and the
 * callback for closing, and a click and EscapeClose both end in OnClickClose, so there is one way
 * out.
 */
#pragma once

#include "ui/screen/DialogBase.h"

namespace Orbwell {

class AttractionIcon;

// The castle opens, with fireworks, and then this says so.
class CastleReleaseDialog : public DialogBase {
public:
    void ShowOpenCastle(Ref<AttractionIcon> icon, Action<> onClosed);

    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

protected:
    void OnClose() override;

private:
    Routine PlayOpening(Action<> onClosed);

    Ref<RectTransform> dialogRect;
    Template<Transform> effectResource;

    Ref<AttractionIcon> attractionIcon;
    Ref<Transform> effectObject;

    REFLECT(CastleReleaseDialog, DialogBase, dialogRect, effectResource)
    METHODS(OnClickClose)
};

}
