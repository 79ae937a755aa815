#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
struct UserParadePoint;
}

class UI_StreetGradeUpIcon;
class UI_StreetParadePoint;
class UI_StreetPommExp;
class UI_TownPommName;

// What lies over the street and moves with it. Its windows are the hub's, as everywhere.
class StreetUIManager : public Behaviour {
public:
    Ref<UI_TownPommName> PommName() const { return pommName; }
    Ref<UI_StreetPommExp> PommExp() const { return pommExp; }
    Ref<UI_StreetGradeUpIcon> GradeUpIcon() const { return gradeUpIcon; }
    Ref<UI_StreetParadePoint> ParadePoint() const { return paradePoint; }

    // For whatever covers the street. Names go with their pomms.
    void SetStreetWorldUICanvasEnable(bool enabled);

    // The points that the player sees: they follow those of his data, which answers have raised already.
    Shared<Net::UserParadePoint> NowParadePoint();
    void SetNowParadePoint(const Net::UserParadePoint& points);

private:
    Ref<UI_TownPommName> pommName;
    Ref<UI_StreetPommExp> pommExp;
    Ref<UI_StreetGradeUpIcon> gradeUpIcon;
    Ref<UI_StreetParadePoint> paradePoint;
    Shared<Net::UserParadePoint> nowParadePoint;

    REFLECT(StreetUIManager, Behaviour, pommName, pommExp, gradeUpIcon, paradePoint)
};

}
