#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

struct CharaFigure;
class TownCharaModel;
class TownCharaModelBubble;
class TownPommParts;

// One of the quiz's crowd. He comes down in a bubble; once that has burst, it depends on who he is where he falls. All
// ways that he goes are told by routines, of which the latest counts.
class StreetMiniGameMobPomm : public Behaviour {
public:
    Action<> onTap;  // a finger has burst his bubble

    void SetUp(const CharaFigure& figure, int layer);

    void ComeDown(Vec3 place, bool isUpFirst);  // to where he bobs until somebody taps him
    void LandOn(Vec3 place) { RestartRoutine(way, PlayLandOn(place)); }
    void Tumble(float middle) { RestartRoutine(way, PlayTumble(middle)); }      // he was the wrong one
    void DropOut(float middle) { RestartRoutine(way, PlayDropOut(middle)); }    // the other one was tapped
    void BlowAway(float middle) { RestartRoutine(way, PlayBlowAway(middle)); }  // off the pile

private:
    void Pop();
    void Shrink(float seconds, float delay = 0);
    float SideOf(float middle) const;

    Routine PlayComeDown(Vec3 place, float direction);
    Routine PlayLandOn(Vec3 place);
    Routine PlayTumble(float middle);
    Routine PlayDropOut(float middle);
    Routine FallAside(float middle, float leap, std::string bounceMotion);
    Routine PlayBlowAway(float middle);

    Ref<TownCharaModel> model;
    Ref<TownPommParts> parts;
    Ref<TownCharaModelBubble> bubble;
    RoutineHandle way;
    Tween descent;

    REFLECT(StreetMiniGameMobPomm, Behaviour)
};

}
