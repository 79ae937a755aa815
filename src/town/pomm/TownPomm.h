#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "model/player/UserChara.h"
#include "town/field/StreetField.h"
#include "town/pomm/TownPommController.h"

namespace Engine {
class AnimatorController;
}

namespace Orbwell {

class TownCharaModel;
class TownCharaModelShadow;
class TownPommEmotion;
class TownPommManager;
class TownShopItem;
class TownTapEvent;
class UI_TownPommNameControl;

// The balloon above somebody's head.
ENUM(TownPommWish, int, QUEST, CAME_BACK, FRIEND_QUEST, FRIEND_FRIEND_MESSAGE, CAMEBACK_FRIEND_MESSAGE, CHARA_REWARD,
     NONE)

// What everybody brings from the template besides his model.
class TownPommParts : public Behaviour {
public:
    Ref<TownTapEvent> body;  // what a finger meets; it goes with the model
    Ref<TownCharaModelShadow> shadow;
    Ref<TownPommEmotion> emotion;

    REFLECT(TownPommParts, Behaviour, body, shadow, emotion)
};

// Somebody who lives in a scene of the town. His state says what he does.
class TownPomm : public Behaviour {
public:
    using Point = StreetField::Point;
    using State = TownPommState;

    MEMBER_ENUM(PommType, int, MyPomm, FriendPomm, TownPomm, TutorialFriend, CameBack, MiniGamePomm, CollectionRoomPomm,
                DecoViewerPomm, MedalRoomPomm, DecoModelPomm, None)

    static constexpr float DefaultMoveSpeed = 2;  // units a second

    // Puts the model there. The cells of the manager stay as they are: whoever creates him knows whether he stands on
    // one yet.
    void SetUp(TownPommManager& owner, int charaId, GameObject& model, Ref<AnimatorController> motions, Point point,
               bool isCalled);
    void ChangeModel(int charaId, GameObject& model, Ref<AnimatorController> motions);
    virtual void SetDefaultState() { Controller().CreateSetState(State::QUEST_WALK); }

    int CharaId() const { return charaId; }
    virtual PommType pommType() const { return PommType::TownPomm; }
    virtual std::string DisplayName() const;
    TownPommManager& Owner() const;
    TownPommController& Controller() const { return *controller; }
    TownCharaModel& Model() const;
    TownPommEmotion& PommEmotion() const;

    // ---- Where he is. He stands on a cell from the moment in which he sets out for it.

    Point point() const { return place; }
    void UpdatePoint(Point newPoint);
    float speed = DefaultMoveSpeed;

    bool IsCalled = false;        // he has come in since the street was entered
    bool IsCalledByMenu = false;  // and is there at once
    bool ReservLeave = false;     // he leaves as soon as he is done
    void Leave();

    // ---- How he is seen

    bool IsShow() const { return isShow; }
    void Show();
    void Hide();
    void SetColliderEnable(bool enabled);
    void SetPommBlurLayer();     // with the rest of the town
    void SetPommNonBlurLayer();  // sharp, while that is blurred
    virtual Net::CharaCrown Crown() const;

    // His name below his feet, where there is a street.
    virtual void ShowName();
    void HideName();
    Ref<UI_TownPommNameControl> PommName() const { return pommName; }

    // What he tells by a balloon while he strolls about, and what a tap on him begins then.
    virtual TownPommWish Wish() const;
    virtual void OnStrollTap();
    virtual void DoQuest();

    // What he carries, in place of what he had. Ends when he has it, or it can't be had.
    Routine Take(int itemId);
    void Drop();
    bool IsShopping() const { return controller->IsState(State::SHOPPING); }
    void ReleaseBalloon();

    // Beside another one, for a chat. One of them speaks first.
    void DoInteractive(TownPomm& target, bool isFirst);

    // Once a frame.
    void OnExecute();

protected:
    virtual void OnUpdate() {}
    virtual void OnLeaveAction() {}

    Ref<UI_TownPommNameControl> pommName;

private:
    void Wear(GameObject& model, Ref<AnimatorController> motions);
    void Swell(float scale, float seconds);
    void OnTapDown();
    void OnTapLeave();
    void OnTapUp();

    Ref<TownPommParts> parts;
    int charaId = 0;
    Ref<TownPommManager> owner;
    Shared<TownPommController> controller;
    Ref<TownCharaModel> model;
    Point place = Point::None;
    bool isShow = true;
    Tween swelling;
    Ref<TownShopItem> carried;

    REFLECT(TownPomm, Behaviour)
};

}
