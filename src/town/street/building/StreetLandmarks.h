#pragma once
#include "town/street/building/StreetSigns.h"

// What the town has built for everybody.
namespace Orbwell {

// On the way to the park: shows where the player has played last.
class StreetAttractionSign : public StreetSign {
public:
    Vec3 LocalPlace() const override;
    void OnExecute() override;

protected:
    void OnWake() override;

private:
    Routine LoadPicture(int attractionId);
    void ShowIcon(bool shown);

    Ref<Transform> moveRoot;
    Ref<SpriteRenderer> attraction, label, arrow;
    bool isShowIcon = false;
    Tween iconTweener;

    REFLECT(StreetAttractionSign, StreetSign, moveRoot, attraction, label, arrow)
};

// The collection room. Who has a wish there looks out, and the header leads to it while it is out of sight.
class StreetCollectionRoom : public StreetSign {
public:
    void OnExecute() override;

protected:
    void OnWake() override;
    void OnDestroy() override;
    float LocalPositionZ() const override { return 0; }
    float OffsetPosition() const override { return -0.4f; }

private:
    void ShowWishes();
    void LookThere();

    Ref<Sprite> released, underConstruction;
    Ref<GameObject> decoRewardSign;
    std::vector<Ref<SpriteRenderer>> decoRewardPommImages;

    REFLECT(StreetCollectionRoom, StreetSign, released, underConstruction, decoRewardSign, decoRewardPommImages)
};

// The store, with a notice board.
class StreetBrevantStore : public StreetSign {
protected:
    void OnWake() override;
    float LocalPositionZ() const override { return 0; }
    float OffsetPosition() const override { return -0.8f; }

private:
    Routine LoadNotice(std::string path);

    Ref<SpriteRenderer> noticeRenderer;

    REFLECT(StreetBrevantStore, StreetSign, noticeRenderer)
};

}
