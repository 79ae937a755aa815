#pragma once
#include "engine/template/Templates.h"
#include "town/rooms/RoomDisplay.h"

namespace Orbwell {

namespace Net {
struct UserDeco;
}

class UI_CollectionRoomDecoInfo;
class UI_CollectionRoomMedalRoomInfo;

// One of the player's decorations, in its niche.
class CollectionRoomDeco : public RoomDisplay {
public:
    void SetUp(Shared<Net::UserDeco> deco, int index);
    const Net::UserDeco& UserDeco() const { return *userDeco; }
    void OnTapUp() override;

private:
    Shared<Net::UserDeco> userDeco;

    REFLECT(CollectionRoomDeco, RoomDisplay)
};

// The door to the medals. Its sign shows while the player is near it; from farther away, the footer has a button.
class CollectionRoomDoor : public RoomDisplay {
public:
    Routine Build() { return Load(); }
    void Open();
    float Place() const;

    void OnTapDown() override {}
    void OnTapLeave() override {}
    void OnTapUp() override;

private:
    void OnWake() override;
    void OnFrame() override;
    void ShowSign(bool shown);
    float PlaceOnScreen(float aside) const;

    Ref<SpriteRenderer> sign, arrow;
    bool isShown = true;
    float arrowHeight = 0;
    Sequence fading;

    REFLECT(CollectionRoomDoor, RoomDisplay, sign, arrow)
};

// All that is on the wall: the decorations in columns, the latest one first, and the door on their left.
class CollectionRoomDisplays : public Behaviour {
public:
    void Create();

    const std::vector<Ref<CollectionRoomDeco>>& Decos() const { return decos; }
    CollectionRoomDoor& Door() const { return *door; }
    Ref<UI_CollectionRoomDecoInfo> DecoInfo() const { return decoInfo; }
    Ref<UI_CollectionRoomMedalRoomInfo> UnderConstructionInfo() const { return underConstructionInfo; }
    Ref<UI_CollectionRoomMedalRoomInfo> GetMedalInfo() const { return getMedalInfo; }

    int Columns() const;
    float Spacing() const { return displayDeltaX; }
    float LastView() const { return displayDeltaX * float(Columns() - 1); }  // the last column is at its right
    float PlaceOf(int decoId) const;  // of one that isn't there, the place where a visit begins

private:
    Template<CollectionRoomDeco> decoTemplate;
    int displayNumMinX = 1;  // columns
    int displayNumY = 1;     // decorations in each
    float displayDeltaX = 1, displayDeltaY = 1;
    Ref<CollectionRoomDoor> door;
    Ref<UI_CollectionRoomDecoInfo> decoInfo;
    Ref<UI_CollectionRoomMedalRoomInfo> underConstructionInfo, getMedalInfo;
    std::vector<Ref<CollectionRoomDeco>> decos;

    REFLECT(CollectionRoomDisplays, Behaviour, decoTemplate, displayNumMinX, displayNumY, displayDeltaX, displayDeltaY,
            door, decoInfo, underConstructionInfo, getMedalInfo)
};

}
