#pragma once
#include "town/rooms/RoomDisplay.h"
#include "town/ui/WorldWidget.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// Over something in a room.
class RoomWidget : public WorldWidget {
    Ref<TownCameraManager> TownCamera() const override;
    REFLECT(RoomWidget, WorldWidget)
};

// Tells of something that is shown in a room. The view goes there first, and back when the window closes.
class UI_RoomDisplayInfo : public UI_Base {
public:
    void SetUpOpen(RoomDisplay& newDisplay);
    void ForceClose();  // by its button or the back key, and only when it is all there
    void EscapeClose() override { ForceClose(); }

protected:
    void Init() override;

    // What it does with the room meanwhile. Close before the thing, unless it says otherwise.
    virtual void TakeOver() {}
    virtual void GiveBack() {}
    virtual void GoThere(Action<> onThere);
    virtual void GoBack(Action<> onBack);

    void OpenAction(Action<> onComplete) override;
    void CloseAction(Action<> onComplete) override;
    void ShowWindow(Action<> onShown = {});
    void HideWindow();
    RoomDisplay& Display() const { return *display; }

private:
    Ref<WorldWidget> place;
    Ref<RectTransform> scalingRoot;
    Ref<GameObject> backButton;
    Vec3 offset{0};  // from the thing to the window

    Ref<RoomDisplay> display;
    Tween tweener;

    REFLECT(UI_RoomDisplayInfo, UI_Base, place, scalingRoot, backButton, offset)
    METHODS(ForceClose)
};

}
