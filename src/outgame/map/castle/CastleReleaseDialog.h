/*
 * Declares the dialog that follows the castle's opening on the map, with the icon and the effect
 * that it needs again on closing.
 */
#pragma once

#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class AttractionIcon;

// The castle opens, with fireworks, and then this says so.
class CastleReleaseDialog : public ClosableDialog {
public:
    void ShowOpenCastle(Ref<AttractionIcon> icon, Action<> onClosed);

protected:
    void OnClose() override;

private:
    Routine PlayOpening(Action<> onClosed);

    Ref<RectTransform> dialogRect;
    Template<Transform> effectResource;

    Ref<AttractionIcon> attractionIcon;
    // Made anew by each ShowOpenCastle and destroyed in OnClose.
    Ref<Transform> effectObject;

    REFLECT(CastleReleaseDialog, ClosableDialog, dialogRect, effectResource)
};

}
