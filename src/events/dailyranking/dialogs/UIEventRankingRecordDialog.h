/*
 * Declares the record dialog, its scroll view and the row they repeat. The dialog hands the day's
 * data to the scroll view, and the row remembers its record so that it isn't filled twice with the
 * same one.
 */
#pragma once
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct DailyRankingEventEnemy;
struct DailyRankingEventTop;
struct DailyRankingRecord;
}

class EventRankMark;
class LoadingImage;

class UIEventRankingRecordListItem : public Behaviour {
public:
    // Returns true if the row was filled, false if it already showed this record.
    bool Set(const Shared<Net::DailyRankingRecord>& record, const Shared<Net::DailyRankingEventEnemy>& enemy,
             int dailyEventId);

private:
    Ref<Label> dayText, highScoreText, winPointText, pointDetail, infoText, defeatCountText;
    Ref<EventRankMark> rankMark;
    Ref<GameObject> todayFrame, recordObject, defeatCountUI;
    Ref<LoadingImage> defeatTargetImage;
    // Compared at the start of Set; empty until the first call.
    Shared<Net::DailyRankingRecord> shown;

    REFLECT(UIEventRankingRecordListItem, Behaviour, dayText, highScoreText, winPointText, pointDetail, infoText,
            defeatCountText, rankMark, todayFrame, recordObject, defeatCountUI, defeatTargetImage)
};

class UIEventRankingRecordScrollView : public ScrollViewBase<UIEventRankingRecordListItem> {
    REFLECT(UIEventRankingRecordScrollView, ScrollViewBase)
};

// How the player has done, day by day. After the event it is all that is left of the top, and only leads away.
class UIEventRankingRecordDialog : public ClosableDialog {
public:
    void Set(const Net::DailyRankingEventTop& top);
    // After the event the escape key must not close the dialog, since there is no top left beneath
    // it.
    bool HasEscapeClose() const override { return !isEventEndRecord; }

private:
    Ref<UIEventRankingRecordScrollView> scrollRect;
    Ref<Label> totalCutPointText;
    // Comes from the reflected data; the dialog's own code reads it but doesn't set it.
    bool isEventEndRecord = false;

    REFLECT(UIEventRankingRecordDialog, ClosableDialog, scrollRect, totalCutPointText, isEventEndRecord)
};

}
