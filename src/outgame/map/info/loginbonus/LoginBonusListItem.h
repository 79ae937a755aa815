#pragma once
#include "core/Game.h"
#include "engine/object/Behaviour.h"
#include "engine/object/Transform.h"
#include "engine/template/Templates.h"
#include "net/Model.h"

namespace Engine {
class Animator;
class Label;
}

namespace Orbwell::Net {
struct Item;
struct LoginBonusReward;
}
namespace Orbwell {

class ItemIcon;

// The places for what a day gives: one large icon, or several small ones.
struct LoginBonusIconPlaces {
    Ref<GameObject> singleSpriteRoot;
    std::vector<Ref<GameObject>> twoSpriteRoot;

    // As far as there is room.
    std::vector<Ref<ItemIcon>> Show(const Net::List<Net::Item>& items, float sizeOfSeveral, bool showsAmounts) const;

    FIELDS(singleSpriteRoot, twoSpriteRoot)
};

// One day on the board of a login bonus.
class LoginBonusListItem : public Behaviour {
public:
    struct LoginBonusFontData {
        Color fontColor = WHITE, outLineColor = WHITE;
        int size = 1;

        FIELDS(fontColor, outLineColor, size)
    };

    struct ItemIconNumFontData {
        bool useDayFontColor = true;
        Color fontColor = WHITE, outLineColor = WHITE;

        FIELDS(useDayFontColor, fontColor, outLineColor)
    };

    // `done`: its stamp is from an earlier day.
    void Setup(const Net::LoginBonusReward& reward, bool done, bool isNormalLoginBonus);
    Routine GetStampAnimationProc();

private:
    void OnWake() override;

    LoginBonusFontData normalFontData, pickupFontData;
    ItemIconNumFontData normalItemNumFontData, pickupItemNumFontData;
    Ref<Label> loginBonusDateText;
    Ref<GameObject> normalBgSprite, pickupBgSprite, twoBgSprite;
    LoginBonusIconPlaces icons;
    Ref<GameObject> getSprite;  // the stamp
    Ref<Animator> itemAnimator;
    Template<Transform> effectResource;

    REFLECT(LoginBonusListItem, Behaviour, normalFontData, pickupFontData, normalItemNumFontData, pickupItemNumFontData,
            loginBonusDateText, normalBgSprite, pickupBgSprite, twoBgSprite, icons, getSprite, Own(itemAnimator),
            effectResource)
};

}
