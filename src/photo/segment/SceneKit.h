#pragma once
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/top/EventUtilityBase.h"

// Where places without an event differ in what moves and is shown there.
namespace Orbwell {

class AnimatorGameObject : public EventAnimatorGameObject {
public:
    float CurrentAnimatorStateLength() const;  // how many clips play now: two, while they blend

protected:
    bool IsFirstRandomStartMeant() const override { return true; }

private:
    REFLECT(AnimatorGameObject, EventAnimatorGameObject)
};

namespace SceneUtilityBase {

using EventUtilityBase::SpriteSizeApply;

// The bundle of an asset that the server names by its file, with folders and ending.
std::string BundleOf(const std::string& path);

// With one side of the image kept, the other one is by the sprite's sides, but the wrong way round: contents count on
// it.
void SetSprite(Image& image, Ref<Sprite> sprite, SpriteSizeApply size);

}

}
