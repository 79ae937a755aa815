#pragma once
#include "engine/tween/Tween.h"
#include "net/List.h"
#include "ui/screen/UI_Base.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell::Net {
struct Guide;
}

namespace Orbwell {

class GuideListScrollView;
class GuidePageTurn;
class MapManager;
class SlicedImageFillHorizon;

// All guides, as a row of pages. A tap on the one in the middle lifts its corner while that guide's map is fetched, and
// then turns it over, with the map below.
class GuideListWindow : public UI_Base {
public:
    // It opens when its pages are there. `onClosed` runs once, also where the server gives no list and the window never
    // opens.
    void OpenRequest(MapManager& manager, Action<> onClosed);
    void OnBack();
    void EscapeClose() override;

    void OnClickLeft() { ToIndex(currentIdx - 1); }
    void OnClickRight() { ToIndex(currentIdx + 1); }
    void OnReward();

private:
    Routine RequestList();

    void SelectOnList(int index);
    void ToIndex(int index);
    void ShowDetails(bool isShown);
    void SetClearStar(const Net::Guide& guide);

    void OnClickPage(int index);
    Routine OnClickChange(int index);
    Routine OpenPage(Shared<Net::Guide> guide);
    void ShowGuideOpen();
    void HideGuideOpen();
    Routine TweenPage();

    Ref<GuideListScrollView> scrollWindow;
    Ref<GameObject> hideObject;  // all but the page that turns
    Ref<GameObject> rightArrowObject, leftArrowObject, clearStarObj, guideRewardButtonObj;
    Ref<Label> gauideIdText, currentClearStarText, totalClearStarText;
    Ref<SlicedImageFillHorizon> clearStarRateImage;

    Ref<CanvasGroup> GuideOpenCanvasGroup;
    Ref<RectTransform> GuideOpenRect;  // the corner that is pulled
    Ref<Image> GuideOpenImage, bgImage;
    Ref<GuidePageTurn> pageTurn;

    Ref<MapManager> mapManager;
    Action<> onClosed;
    Zelkor::Net::List<Net::Guide> guides;
    int currentIdx = 0;
    RoutineHandle request, change;
    Tween pageTween;

    REFLECT(GuideListWindow, UI_Base, scrollWindow, hideObject, rightArrowObject, leftArrowObject, clearStarObj,
            guideRewardButtonObj, gauideIdText, currentClearStarText, totalClearStarText, clearStarRateImage,
            GuideOpenCanvasGroup, GuideOpenRect, GuideOpenImage, bgImage, pageTurn)
    METHODS(OnClickLeft, OnClickRight, OnReward)
};

}
