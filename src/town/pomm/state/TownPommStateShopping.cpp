/*
 * Takes a pomm through a purchase in one routine: queue up, choose, take the goods, judge them,
 * and show the gain. The queue is never stored here; place and cell are asked of the shop each
 * time, so he follows when others leave or the shop is moved. Update waits for the end of the
 * routine and then asks the owner what comes next. OnExit tidies up however far the visit got, and
 * arePointsShown tells it whether the parade points still have to be added.
 */
#include "assets/AssetBundleLoader.h"
#include "engine/base/Random.h"
#include "town/SE_ID.h"
#include "town/pomm/TownShopItem.h"
#include "town/pomm/state/TownPommState.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetSounds.h"
#include "town/street/building/StreetBuilding.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_StreetParadePoint.h"
#include "town/ui/UI_StreetPommExp.h"

namespace Orbwell {

// Places 0, 1 and 2 walk to their cells. The one at place 3 stays put until somebody before him is
// done.
constexpr int LAST_WHO_MOVES_UP = 2;  // in the queue. Those behind him wait where they are
constexpr float CHOOSING_TIME = 1.4f;
constexpr Vec3 OVER_CUSTOMER{0, 1.3f, 0};
constexpr int CUSTOMER_POINTS_SIZE = 32;
constexpr float CUSTOMER_POINTS_FLIGHT = 0.5f;

// Queues up before a shop, takes his goods, and is told what they bring him.
class TownPommStateShopping : public TownPommStateBase, public Referable {
public:
    using TownPommStateBase::TownPommStateBase;

    // Paired with PommShoppingEnd in OnExit. The shop must be set by now, as it is used unchecked.
    void OnEnter(IState*) override { Purchase().shop->PommShoppingStart(Owner()); }
    void Start() override {
        Emotion().HideEmotion();
        visit = Owner().StartRoutine(Visit());
    }

    Shared<IState> Update() override {
        return visit.IsRunning() ? TownPommStateBase::Update() : Create(Owner().ShoppingedAction(), Owner());
    }

    // Whoever is called away has his points all the same. One who leaves now is glad all the way.
    void OnExit(IState* next) override {
        // The routine works with this state's members and must not run on once the state is left.
        visit.Stop();
        // No next state at all counts like any state other than LEAVE: face and effect are
        // cleared.
        if (!next || next->GetStateID() != int(TownPommState::LEAVE)) {
            Model().ChangeFaceEnd();
            Owner().DestroyEffect();
        }
        // The shop may be gone by the end of the visit, and the points are due even then.
        if (Purchase().shop) Purchase().shop->PommShoppingEnd(Owner());
        // Added here only if their display was never started, for instance because he was called
        // away in the queue or there was no UI.
        if (!arePointsShown) StreetManager::I()->AddParadePoint(Purchase().paradePoint);
    }

private:
    const TownPurchase& Purchase() const { return Owner().Purchase(); }

    Routine Visit() {
        Model().PlayMotion(TownMotion::MotionShoppingStart);
        co_await EndOfMotion();
        // Being served is checked again after the choosing. If the shop was moved in that time he
        // queues once more instead of taking goods from afar.
        do {
            Model().PlayMotion(TownMotion::MotionIdle);
            while (!IsServed()) co_await MoveUp();
            Controller().RotationTo({0, 1});
            // The upper bound is left out, so this draws 0 or 1 and picks either shake.
            Model().PlayMotion(GameRandom().Range(0, 2) ? TownMotion::MotionIdleShakeMirror
                                                        : TownMotion::MotionIdleShake);
            co_await Seconds(CHOOSING_TIME);
        } while (!IsServed());  // the shop may have been moved meanwhile

        co_await Owner().Take(ShopId());
        Controller().FaceCamera();
        Model().PlayMotion(TownMotion::MotionShoppingComplete);
        co_await EndOfMotion();
        Judge();
        co_await ShowGain();
    }

    Routine EndOfMotion() {
        while (Model().IsPlayMotion()) co_await NextFrame();
    }

    // ---- The queue: one cell for each, from the counter to the left

    int ShopId() const { return Purchase().shop->Param().BuildingId; }
    int PlaceInQueue() const { return Purchase().shop->ShoppingWaitNum(Owner()); }
    // At the counter the place is 0; place 2 stands two cells to the left of it, in the same last
    // row of the grid.
    Point QueueCell() const {
        return {StreetField::SpaceLeftGrid + Purchase().shop->position * StreetField::BUILDING_GRID - PlaceInQueue(),
                Manager().Grid().MaxY()};
    }
    // Being first is not enough, he must also have reached the counter.
    bool IsServed() const { return PlaceInQueue() == 0 && Owner().point() == QueueCell(); }

    // One attempt to get on: either a whole walk to his cell or a single frame of waiting. Visit
    // repeats it until he is served.
    Routine MoveUp() {
        const Point cell = QueueCell();
        const bool canMove = PlaceInQueue() <= LAST_WHO_MOVES_UP && cell != Owner().point();
        // The reservation comes before the walk, and each refusal ends in NextFrame. Without that
        // frame the loop in Visit would spin without ever giving way.
        if (!canMove || !Manager().Grid().Reserve(cell) || !Controller().MoveToPoint(cell, false)) {
            co_await NextFrame();
            co_return;
        }
        while (!Controller().MoveUpdate()) {
            // The queue may move up while he walks. He is redirected only once the new cell is
            // his; until then he heads for the old one and asks again next frame.
            if (QueueCell() != Controller().TargetPoint() && Manager().Grid().Reserve(QueueCell()))
                Controller().ChangeTargetPoint(QueueCell());
            co_await NextFrame();
        }
        Controller().RotationTo({1, 0});
        Model().PlayMotion(TownMotion::MotionIdle);
    }

    // ---- What he thinks of it, and what he gets

    void Judge() {
        const bool isGlad = Purchase().matchPoint > 0;
        // With 0 points or less he is disappointed, with 1 he gets the good effect, from 2 on the
        // great one. Motion, sound and face are the same for 1 and 2.
        if (Purchase().matchPoint > 1) Owner().CreateGreatEffect();
        else if (isGlad) Owner().CreateGoodEffect();
        Model().PlayMotion(isGlad ? TownMotion::MotionGladQuest : TownMotion::MotionBadQuest);
        PlayOnStreet(isGlad ? SE_ID::TOWN_POMM_GRAD : SE_ID::TOWN_POMM_NOT_GOODS);
        if (isGlad) Model().ChangeFace(Net::CharaModelFaceType::Glad);
    }

    Routine ShowGain() {
        const auto ui = StreetManager::I()->UI();
        // Without a UI nothing is shown and the flag stays false, so OnExit adds the points.
        if (!ui) co_return;
        const TownPurchase& gain = Purchase();
        const auto goods = co_await AssetBundleLoader::I()->LoadSync<Sprite>(TownShopItem::ShopItemIconPath(ShopId()));
        // Experience first: the points below do not fly until this display has reported back.
        co_await Ask<>([&](auto counted) {
            ui->PommExp()->Show(Owner(), gain.addExp, goods.value, gain.prevLevel, gain.nextLevel, counted);
        });
        if (gain.paradePoint <= 0) co_return;
        // Set before the wait, not after: if he is called away while the points are flying, OnExit
        // must not take them for unshown.
        arePointsShown = true;
        co_await Ask<>([&](auto arrived) {
            ui->ParadePoint()->Show(Owner().Object().Transform(), OVER_CUSTOMER, gain.paradePoint, CUSTOMER_POINTS_SIZE,
                                    CUSTOMER_POINTS_FLIGHT, arrived);
        });
    }

    RoutineHandle visit;
    bool arePointsShown = false;
};

static const TownPommStateBase::Entry<TownPommStateShopping> SHOPPING_STATE(TownPommState::SHOPPING);

}
