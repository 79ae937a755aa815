#pragma once

#include "outgame/map/input/MapTouchHandler.h"

namespace Engine {
class Animator;
class Material;
class Sprite;
class Tween;
}

namespace Orbwell {

namespace Net {
struct Attraction;
}

// An attraction on the map. It wears the open or the locked look from the attraction's bundles, with a name plate below
// the one and a bubble around the other.
class AttractionIcon : public MapTouchHandler {
public:
    AttractionIcon();
    ~AttractionIcon() override;

    // Hidden until it gets a look. `isOpening`: it opens in this visit, and looks locked until then.
    void Create(Shared<Net::Attraction> attraction, Action<> onClick, bool isOpening);

    int AttractionId() const;
    int LocationId() const;
    const std::string& AssetSuffix() const;
    bool IsOpen() const;
    bool Unpublished() const;

    // ---- Its parts

    void SetLockTemplate(GameObject& look) { SetTemplate(attractionLockIconObject, look); }
    void SetOpenTemplate(GameObject& look) { SetTemplate(attractionIconObject, look); }
    void ShowSpriteObj() { SetLooksActive(true); }
    void HideSpriteObj() { SetLooksActive(false); }

    void SetNameSprite(Ref<Sprite> sprite);
    bool IsShowName() const;
    void ShowName();
    void ShowNameTween();
    void HideName();

    void ShowBubble();
    void HideBubble();

    // ---- Its place among the others

    void AddIconOrderInLayer(int n);
    void ResetOrderInLayer();
    void ChargeBubbleOrderInLayer(int value);

    // ---- Directions

    RoutineHandle PlayFallAnimation(Action<> onComplete) { return StartRoutine(Fall(std::move(onComplete))); }

    // Its opening: lifted above the shade with the open look ready, then changed to that in a flash, and put back.
    void SetOpenAttraction(GameObject& openLook);
    void OpenAttractionAnimation(Action<> onComplete);
    void OpenCastleAnimation(Action<> onComplete);
    void EndOpenAttraction();

    // ---- Only other editions call these

    void SetIsOpenLocationFlag(bool value) { isOpenLocation = value; }

private:
    void SetTemplate(Ref<GameObject>& instance, GameObject& look);
    void SetLooksActive(bool active);
    Routine Fall(Action<> onComplete);
    void ChangeToOpenLook();
    Tween FadeHighlight();

    Ref<Transform> rootTran;
    Ref<Animator> animator;
    Ref<GameObject> lockObj;  // the bubble
    Ref<SpriteRenderer> attractionNameSprite;
    Ref<Material> attractionMaterialResource;

    Shared<Net::Attraction> attraction;
    Ref<GameObject> attractionIconObject, attractionLockIconObject;
    bool isLock = false;
    bool isOpenLocation = false;
    int addOrderInLayer = 0;

    std::unique_ptr<Material> attractionMaterial;
    std::vector<Ref<Material>> beforeMaterial;
    std::vector<Ref<SpriteRenderer>> attractionSprites;

    REFLECT(AttractionIcon, MapTouchHandler, rootTran, animator, lockObj, attractionNameSprite,
            attractionMaterialResource)
};

}
