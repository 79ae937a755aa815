#pragma once
#include "net/List.h"
#include "ui/list/ScrollViewBase.h"

namespace Orbwell {

namespace Net {
struct CameraFrame;
}

// A frame in the picker.
class PhotoStudioFrameListItem : public UiBehaviour {
public:
    void Set(const Net::CameraFrame& frame, bool isSelected, int index, Action<int> onClick);
    void OnClick() { onClick(dataIndex); }

private:
    Ref<Image> icon;
    Ref<GameObject> selectedDot;

    int dataIndex = -1;
    bool isSelected = false;
    Action<int> onClick;

    REFLECT(PhotoStudioFrameListItem, UiBehaviour, icon, selectedDot)
    METHODS(OnClick)
};

class PhotoStudioFrameList : public ScrollViewBase<PhotoStudioFrameListItem> {
    REFLECT(PhotoStudioFrameList, ScrollViewBase)
};

// Where the player lays one of his frames over the photo.
class PhotoStudioFrame : public UiBehaviour {
public:
    void Init();   // when it opens
    void Clear();  // takes the frame away, too

    // Null for none. It counts as soon as the picker names it.
    Shared<Net::CameraFrame> CurrentFrame() const { return currentFrameData; }

private:
    bool UpdateView(int index, PhotoStudioFrameListItem& row);
    void OnClick(int index);
    void ShowName();

    Ref<Image> frameImage;  // over the photo, where it stays when the picker has closed
    Ref<Label> frameName;
    Ref<PhotoStudioFrameList> frameList;

    Zelkor::Net::List<Net::CameraFrame> haveCameraFrameList;
    Shared<Net::CameraFrame> currentFrameData;

    REFLECT(PhotoStudioFrame, UiBehaviour, Optional(frameImage), frameName, frameList)
};

}
