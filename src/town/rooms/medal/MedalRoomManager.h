#pragma once
#include "net/List.h"
#include "town/rooms/RoomManager.h"

namespace Orbwell {

namespace Net {
struct UserMedal;
}

class MedalRoomDisplays;
class RoomWall;
class SlidingPanel;
class UI_MedalRoomPictureInfo;

// The room behind the collection: all medals that the player has won, each with a picture of its event.
class MedalRoomManager : public RoomManager {
public:
    static Ref<MedalRoomManager> I() { return Ref<MedalRoomManager>::From(RoomManager::I()); }

    Routine Prepare(Shared<SceneParam> param) override;
    void MoveTo(SceneType neighbour) override;

    // Those with the highest order first.
    const std::vector<Shared<Net::UserMedal>>& UserMedals() const { return userMedals; }
    MedalRoomDisplays& Displays() const;
    Ref<SlidingPanel> Footer() const { return footer; }
    Ref<UI_MedalRoomPictureInfo> PictureInfo() const { return pictureInfo; }

private:
    Routine ReportNewMedals();

    Ref<MedalRoomDisplays> displays;
    Ref<RoomWall> wall;
    Ref<SlidingPanel> footer;
    Ref<UI_MedalRoomPictureInfo> pictureInfo;
    std::vector<Shared<Net::UserMedal>> userMedals;

    REFLECT(MedalRoomManager, RoomManager, displays, wall, footer, pictureInfo)
};

}
