#pragma once
#include "core/Game.h"
#include "model/player/UserChara.h"
#include "town/field/StreetField.h"
#include "town/pomm/TownPommController.h"
#include "town/pomm/TownPommParts.h"

namespace Engine {
class AnimatorController;
}

namespace Orbwell {

namespace Net {
struct CharaQuestAddExp;
}

class StreetBuilding;
class TownPommManager;
class TownShopItem;
class UI_TownPommNameControl;

// The balloon above somebody's head.
ENUM(TownPommWish, int, QUEST, CAME_BACK, FRIEND_QUEST, FRIEND_FRIEND_MESSAGE, CAMEBACK_FRIEND_MESSAGE, CHARA_REWARD,
     NONE)

// What a pomm is to fetch from a shop, and what that brings him.
struct TownPurchase {
    Ref<StreetBuilding> shop;
    int matchPoint = 0;  // how many of his wishes it meets
    Shared<Net::CharaQuestAddExp> addExp = {};
    int prevLevel = 0, nextLevel = 0;
    int paradePoint = 0;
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
    Routine WalkOff();  // as soon as the view is back on the road

    // ---- How he is seen

    bool IsShow() const { return parts->IsShow(); }
    void Show();
    void Hide();
    void SetColliderEnable(bool enabled);
    void SetPommBlurLayer();  // with the rest of the town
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
    Routine HandOver(Ref<TownPomm> receiver);  // it flies into the other's hands
    void DoShopping(TownPurchase newPurchase);
    const TownPurchase& Purchase() const { return purchase; }
    virtual TownPommState ShoppingedAction();  // what he does then
    bool IsShopping() const { return controller->IsState(State::SHOPPING); }
    void ReleaseBalloon();
    void DoGoingOutFriend();  // floats off, and somebody else comes in his place

    // What shines round him, while he is glad.
    void CreateGoodEffect();
    void CreateGreatEffect();
    void DestroyEffect();

    // Beside another one, for a chat. One of them speaks first.
    void DoInteractive(TownPomm& target, bool isFirst);

    // Once a frame.
    void OnExecute();

    // ---- Only other editions call these

    void SetPommNonBlurLayer();  // sharp, while that is blurred

protected:
    virtual Routine OpenQuestWindow();  // where there is none, he goes on as before
    virtual void OnUpdate() {}
    virtual void OnLeaveAction() {}
    TownPommParts& Parts() const { return *parts; }

    Ref<UI_TownPommNameControl> pommName;

private:
    void RefreshPommEffect();
    void CreateEffect(Ref<GameObject> pattern);

    Ref<TownPommParts> parts;
    int charaId = 0;
    Ref<TownPommManager> owner;
    Shared<TownPommController> controller;
    Ref<TownCharaModel> model;
    Net::CharaCrown shownCrown{};
    Point place = Point::None;
    Ref<TownShopItem> carried;
    TownPurchase purchase;
    Ref<GameObject> questEffect;

    REFLECT(TownPomm, Behaviour)
};

}
