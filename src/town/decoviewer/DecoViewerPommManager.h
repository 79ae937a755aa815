#pragma once
#include "town/rooms/RoomPommManager.h"

namespace Orbwell {

namespace Net {
struct DecoReward;
}

// Three places before the decoration, each with another one at its side.
class DecoViewerField : public StreetField {
public:
    DecoViewerField();
    int MaxGridHeight() const override { return 0; }
    Vec3 PointToPosition(Point point) const override;
};

// He looks at the decoration, or wants to be in one. While the player wants to see nothing else, he steps aside.
class DecoViewerPomm : public RoomPomm {
public:
    PommType pommType() const override { return PommType::DecoViewerPomm; }
    void SetDefaultState() override;

    void GoAway() { GoTo(PlaceAside()); }
    void ComeBack();

    void FaceShow() override { Controller().RotationToPosition(Vec3(0)); }
    std::string_view TapMotion() const override;

private:
    Roles OwnRoles() const override;
    void ShowReward(int decoId) override;
    void OnUpdate() override;
    Point PlaceAside() const { return comeBackPoint + Point{1, 0}; }
    void GoTo(Point target);

    Point comeBackPoint = Point::None;

    REFLECT(DecoViewerPomm, RoomPomm)
};

// Who stands before the decoration: the next who wish for something, and else anybody.
class DecoViewerPommManager : public RoomPommManager {
public:
    Routine Init(std::vector<int> actors, std::vector<Shared<Net::DecoReward>> rewards);

    void GoAway();
    void ComeBack();

    REFLECT(DecoViewerPommManager, RoomPommManager)
};

}
