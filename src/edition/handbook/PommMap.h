/*
 * Lists the series in rows that lead on to a preview of their pomms and, through a callback, to
 * the details. The rows hold what they need for later taps, so the list isn't asked again.
 */
#pragma once
#include "model/edition/YbIllustrate.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class LoadingImage;

// A series of pomms, and how many of them the player has.
class PommMapItem : public UiBehaviour {
public:
    using OnDetail = Action<const Net::YbIllustrate&>;

    // Returns whether the row showed another series before.
    bool Setup(Shared<Net::YbIllustrate> series, const OnDetail& onDetail);
    static bool HasUnlockChara(const Net::YbIllustrate& series);

    void OnClickPreviewButton();
    // Needs Setup to have come first, as `series` is empty until then.
    void OnClickMapDetailButton() { onDetail(*series); }

private:
    Ref<LoadingImage> icon;
    Ref<Label> title, progress;
    Ref<GameObject> badge;
    Ref<Button> previewButton;

    Shared<Net::YbIllustrate> series;
    OnDetail onDetail;

    REFLECT(PommMapItem, UiBehaviour, icon, title, progress, badge, previewButton)
    METHODS(OnClickPreviewButton, OnClickMapDetailButton)
};

// All series.
class PommMap : public ScrollViewBase<PommMapItem> {
public:
    void Setup(Net::List<Net::YbIllustrate> maps, PommMapItem::OnDetail onDetail);
    // Switches only the canvas, so the rows stay as they are while hidden.
    void Show(bool isShown);

private:
    Ref<Canvas> canvas;

    REFLECT(PommMap, ScrollViewBase, Own(canvas))
};

// Who belongs to a series, beside the key that asks.
class PommMapPreviewDialog : public ClosableDialog {
public:
    void Open(const Transform& key, const Net::List<int>& charaIds);

private:
    Ref<RectTransform> dialogRoot;
    Ref<GameObject> icons;

    REFLECT(PommMapPreviewDialog, ClosableDialog, dialogRoot, icons)
};

}
