/*
 * Declares one row of a scrolling mission list and the scroll view made of such rows. A row gets
 * its mission through Set, which also answers with a bool; background, gauge and timer are private
 * parts of the row.
 */
#pragma once
#include "core/Game.h"
#include "ui/list/ScrollViewBase.h"

namespace Orbwell {

namespace Net {
struct Mission;
}

class LoadingImage;
class SlicedImageFillHorizon;

// A mission that gives ranking points.
class UIEventRankingMissionListItem : public UiBehaviour {
public:
    bool Set(Shared<Net::Mission> newMission);

private:
    void SetBackground(const std::string& path);
    void FitBackground();
    void SetGuage(int current, int required);
    void SetTimer();

    Ref<CanvasGroup> canvasGroup;  // unseen while its picture is on its way
    Ref<LoadingImage> backgroundImage;
    Ref<Label> missionText, rewardPointText, guageText, remainingTimeText;
    Ref<GameObject> clearImage, receivedObject, guageObject, rewardRoot;
    Ref<SlicedImageFillHorizon> guageImage;
    // Shared, so the row keeps the mission alive for as long as it holds it.
    Shared<Net::Mission> mission;

    // Lists each Ref above but not the mission, which is data given at run time.
    REFLECT(UIEventRankingMissionListItem, UiBehaviour, canvasGroup, backgroundImage, missionText, rewardPointText,
            guageText, remainingTimeText, clearImage, receivedObject, guageObject, rewardRoot, guageImage)
};

class UIEventRankingMissionScrollView : public ScrollViewBase<UIEventRankingMissionListItem> {
    REFLECT(UIEventRankingMissionScrollView, ScrollViewBase)
};

}
