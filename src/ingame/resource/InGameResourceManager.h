#pragma once
#include "assets/AssetBundleLoader.h"

namespace Engine {
class Sprite;
}
#include "ingame/direction/StartDirections.h"

namespace Orbwell {

struct InGameParam;

// Holds what a stage needs from content for as long as it is played: its characters, items and gimmicks.
class InGameResourceManager : public Singleton<InGameResourceManager> {
public:
    Routine Load(std::shared_ptr<InGameParam> param);

    Ref<Sprite> CurtainSpriteResource() const { return curtainSpriteResource; }

    StartDirections startDirections;

private:
    Ref<Sprite> curtainSpriteResource;
    std::vector<BundleHolder> bundles;

    REFLECT(InGameResourceManager, Behaviour)
};

}
