#pragma once
#include "engine/template/Templates.h"
#include "town/rooms/RoomDisplay.h"

namespace Orbwell {

namespace Net {
struct UserMedal;
}

class MedalRoomMedal : public RoomDisplay {
public:
    void SetUp(Shared<Net::UserMedal> medal);
    void OnTapUp() override;

private:
    Shared<Net::UserMedal> userMedal;

    REFLECT(MedalRoomMedal, RoomDisplay)
};

// A picture of the event, in its frame. The event's name shows while the player stands before it.
class MedalRoomPicture : public RoomDisplay {
public:
    void SetUp(Shared<Net::UserMedal> medal);
    const Net::UserMedal& UserMedal() const { return *userMedal; }

    void OnTapDown() override;
    void OnTapLeave() override;
    void OnTapUp() override;

private:
    void OnFrame() override;
    Routine Load() override;
    void Unload() override;
    bool HasLogo() const;

    Ref<SpriteRenderer> logoSpriteRenderer;
    Shared<Net::UserMedal> userMedal;

    REFLECT(MedalRoomPicture, RoomDisplay, Optional(logoSpriteRenderer))
};

class MedalRoomLight : public RoomDisplay {
public:
    void SetUp();
    REFLECT(MedalRoomLight, RoomDisplay)
};

// One of each for every medal. The first one is at the right end, where a visit begins.
class MedalRoomDisplays : public Behaviour {
public:
    void Create();

    float Spacing() const { return displayDeltaX; }
    float PosLeftX() const { return PlaceOf(int(medals.size()) - 1); }
    float PosRightX() const { return PlaceOf(0); }
    float PlaceOf(int index) const;

    const std::vector<Ref<MedalRoomMedal>>& Medals() const { return medals; }
    const std::vector<Ref<MedalRoomPicture>>& Pictures() const { return pictures; }

    // All names of events together, above their pictures.
    void ShowLogo() { MoveLogos(showLogoPosY); }
    void HideLogo() { MoveLogos(hideLogoPosY); }
    float LogoPosY = 0;

private:
    void MoveLogos(float height);

    Template<MedalRoomMedal> medalTemplate;
    Template<MedalRoomPicture> pictureTemplate;
    Template<MedalRoomLight> lightTemplate;
    Ref<GameObject> medalRoot, pictureRoot, lightRoot;
    float displayDeltaX = 1;
    float showLogoPosY = 0, hideLogoPosY = 0;

    std::vector<Ref<MedalRoomMedal>> medals;
    std::vector<Ref<MedalRoomPicture>> pictures;
    Tween logoTweener;

    REFLECT(MedalRoomDisplays, Behaviour, medalTemplate, pictureTemplate, lightTemplate, medalRoot, pictureRoot,
            lightRoot, displayDeltaX, showLogoPosY, hideLogoPosY)
};

}
