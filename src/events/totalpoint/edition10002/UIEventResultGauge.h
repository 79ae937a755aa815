/*
 * Declares a result gauge on top of UIEventResultGaugeBase, and the row in which its dialog lists
 * one source of points. The overrides give the base this gauge's own look and timing, while the
 * private routines are its steps and work on PointWalk stretches. Rows are made from
 * eventResultPointListItemResource and are brought into sight one by one through Show().
 */
#pragma once
#include "events/totalpoint/result/GaugeParts.h"
#include "events/totalpoint/result/PointWalk.h"
#include "events/totalpoint/result/UIEventResultGaugeBase.h"

namespace Orbwell {

// One of the sources of the points. It can't be seen until its turn.
class UIEventResultPointListItem : public Behaviour {
public:
    void SetPointDetail(const Net::TotalPointEventResultPointData& point);
    // SetShown is private, so from outside a row can be shown but not hidden again.
    void Show() { SetShown(true); }

private:
    void SetShown(bool isShown);

    Ref<Label> captionText, pointText;

    REFLECT(UIEventResultPointListItem, Behaviour, captionText, pointText)
};

// The new year: points are rice cakes, and each reward is one that is pounded.
class UIEventResultGauge : public UIEventResultGaugeBase {
protected:
    std::vector<std::uint32_t> UsedSE() const override;
    Routine PrepareSync() override;
    void SetPoint() override;
    Routine ShowPointUp() override;
    void HideGauge() override;
    float CountUpDuration() const override { return 0.5f; }

private:
    // Has no body here, so it can be used only where its definition can be seen too.
    template<class... Values>
    std::string EventText(std::string_view key, const Values&... values) const;

    Routine ShowPointDialog();
    // Takes its stretch by value: a routine goes on after its caller's variables may be gone. The
    // plain functions below end at once, so a reference is enough for them.
    Routine Charge(PointWalk way);
    void ShowCharge(const PointWalk& way, double points);
    void BeginNext(const PointWalk& way);
    void CompleteView();
    Routine GetRiceCake(std::size_t index, int row);
    Routine ShowRiceCake();

    Ref<GameObject> pointObject, guageTextRoot, completeImageObject, riceCakeImage, riceCakeRoot;
    Ref<ResultGauge> guage;
    Ref<Label> pointText;
    Ref<Sprite> itemGetSprite, itemGetIconSprite;

    Ref<GameObject> pointDialogRect, pointContentRoot;
    Ref<Label> sumPointText;
    Template<UIEventResultPointListItem> eventResultPointListItemResource;

    Ref<GameObject> riceCakeObject;  // none where it hasn't come

    REFLECT(UIEventResultGauge, UIEventResultGaugeBase, pointObject, guageTextRoot, completeImageObject, riceCakeImage,
            riceCakeRoot, guage, pointText, itemGetSprite, itemGetIconSprite, pointDialogRect, pointContentRoot,
            sumPointText, eventResultPointListItemResource)
};

}
