#pragma once
#include "town/rooms/UI_RoomDisplayInfo.h"
#include "ui/motion/SlidingPanel.h"

namespace Orbwell {

// A picture from close by, with the music of its event. All else can be hidden.
class UI_MedalRoomPictureInfo : public UI_RoomDisplayInfo {
public:
    void OnClickHideUI();
    void OnClickShowUI();

private:
    void TakeOver() override;
    void GiveBack() override;
    void ShowUI(bool shown);
    bool IsUIHidden() const;

    Ref<Button> showButton;  // the whole screen, while all is hidden
    Ref<SlidingPanel> footer;
    Ref<Label> nameText, recordText;

    REFLECT(UI_MedalRoomPictureInfo, UI_RoomDisplayInfo, showButton, footer, nameText, recordText)
    METHODS(OnClickHideUI, OnClickShowUI)
};

}
