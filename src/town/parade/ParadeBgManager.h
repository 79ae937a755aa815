#pragma once
#include "core/scene/ReadAhead.h"
#include "engine/base/Math.h"
#include "engine/template/Templates.h"

namespace Orbwell {

class StreetBackgroundData;

// The player's own street, dressed for the parade, with his houses.
class ParadeBgManager : public Behaviour, public INeedsBundles {
public:
    std::vector<std::string> Needs(const Shared<SceneParam>& param) const override;

    // Each ends when all is there, or can't be had.
    Routine CreateBGAsync(std::string dataPath, float roadLength);
    Routine CreateBuildingsAsync();

    bool ShowFinishEffect();  // false where it is shown already

private:
    using Piece = Template<GameObject> StreetBackgroundData::*;
    float WidthOf(Piece piece) const;
    void Add(Piece piece, Vec3 place);

    Ref<GameObject> roadRoot, buildingRoot, finishEffect;
    Color buildingColor = WHITE;
    Ref<StreetBackgroundData> backgroundData;

    REFLECT(ParadeBgManager, Behaviour, roadRoot, buildingRoot, finishEffect, buildingColor)
};

}
