#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Engine {
class Button;
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct Stage;
}

// One line for each of a stage's first bonuses.
struct StandByBonusRow {
    Ref<GameObject> BonusObj;
    Ref<Label> Text;

    // Hidden where the stage has none of that number. `valueFormat` dresses what the stage fills in.
    void Show(const Net::Stage& stage, std::size_t index, const std::string& valueFormat = "{0}") const;
    FIELDS(BonusObj, Text)
};

// The pomms that a stage expects, and what they bring. Those that the player owns sparkle.
class StandByPanel : public Behaviour {
public:
    void Set(const Net::Stage& stage, const Zelkor::Net::List<int>& charaIds);
    void SetStandbyRoot(bool isEvent);  // where one button stands for all of them
    void SetTouchable(bool touchable);
    void SetEffectsShown(bool shown);

    int CharaIdAt(int index) const { return pickUpcharas.at(index).CharaId; }  // 0: an empty place
    Ref<Sprite> FaceAt(int index) const;

protected:
    void OnWake() override;

private:
    static constexpr int StandByPommNum = 3;

    struct PickUpChara {
        Ref<Engine::Button> Button;
        Ref<Engine::Image> Image;
        Ref<GameObject> BadgeObj, Effect;
        int CharaId = 0;
        FIELDS(Button, Image, BadgeObj, Effect)
    };
    void Show(PickUpChara& slot, int charaId);
    void ShowOwned();

    std::array<PickUpChara, StandByPommNum> pickUpcharas;
    std::array<StandByBonusRow, 2> bonuses;
    Ref<GameObject> pickUpCharaObj, bonusObjParent, noPickUpCharaImage, eventPickUpCharaDialogButton;
    bool areEffectsShown = false;

    REFLECT(StandByPanel, Behaviour, pickUpcharas, bonuses, pickUpCharaObj, bonusObjParent, noPickUpCharaImage,
            eventPickUpCharaDialogButton)
};

}
