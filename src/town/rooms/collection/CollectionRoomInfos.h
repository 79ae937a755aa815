#pragma once
#include "engine/flow/Guard.h"
#include "town/rooms/UI_RoomDisplayInfo.h"

namespace Orbwell {

// While one of these is open, nobody walks about, and nothing else can be touched.
class UI_CollectionRoomInfo : public UI_RoomDisplayInfo {
protected:
    void TakeOver() override;
    void GiveBack() override;

private:
    Guard bars, touches;

    REFLECT(UI_CollectionRoomInfo, UI_RoomDisplayInfo)
};

// What a decoration is called and does. From here it can be watched.
class UI_CollectionRoomDecoInfo : public UI_CollectionRoomInfo {
public:
    void OnClickPlay();

private:
    void TakeOver() override;
    void GiveBack() override;

    Ref<Label> nameText, descriptionText;
    int decoId = 0;

    REFLECT(UI_CollectionRoomDecoInfo, UI_CollectionRoomInfo, nameText, descriptionText)
    METHODS(OnClickPlay)
};

// Why the door stays closed.
class UI_CollectionRoomMedalRoomInfo : public UI_CollectionRoomInfo {
    void GoThere(Action<> onThere) override;
    void GoBack(Action<> onBack) override;

    REFLECT(UI_CollectionRoomMedalRoomInfo, UI_CollectionRoomInfo)
};

}
