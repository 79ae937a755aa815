#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "ui/input/SceneInputManager.h"

namespace Engine {
class Collider3D;
class SpriteRenderer;
}

namespace Orbwell {

// Something that is shown in a room. It has its pictures only while it is near the screen, and swells under a finger.
class RoomDisplay : public Behaviour, public ITapHandler {
public:
    bool IsLoaded() const { return isLoaded; }  // or being loaded
    bool isTapUp = false;                       // since a lesson has last asked
    void SetColliderEnabled(bool enabled);
    bool IsColliderEnabled() const;

    void OnTapDown() override { Swell(1.1f, Ease::OutCubic); }
    void OnTapLeave() override { Swell(1, Ease::InBack); }
    void OnTapUp() override;

protected:
    // Names of what is behind it, and of its picture. Either may be missing, here or in the layout.
    void Init(std::string background, std::string picture);

    void OnFrame() override;
    virtual Routine Load();
    virtual void Unload();

    Ref<GameObject> Background() const { return background; }
    static Routine LoadSprite(Ref<SpriteRenderer> renderer, std::string name);

private:
    void Swell(float scale, Ease ease);

    Ref<Transform> backgroundRoot;
    Ref<SpriteRenderer> displaySpriteRenderer;
    Ref<Collider3D> displayCollider;

    std::string backgroundName, pictureName;
    Ref<GameObject> background;
    bool isLoaded = false;
    RoutineHandle loading;
    Tween swelling;

    REFLECT(RoomDisplay, Behaviour, Optional(backgroundRoot), Optional(displaySpriteRenderer),
            Optional(displayCollider))
};

}
