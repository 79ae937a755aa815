/*
 * Runs one pomm on the street: it builds his model, updates his controller every frame, and keeps
 * what hangs on him, such as the crown, the carried item, the quest effect and the name. Calls
 * like DoShopping and DoInteractive first store what the new state needs and then set that state
 * on the controller. SetUp has to come first, since owner, parts and controller are used without a
 * test.
 */
#include "town/pomm/TownPomm.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/tween/Tween.h"
#include "model/chara/CharaQuest.h"
#include "town/SE_ID.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownPommEmotion.h"
#include "town/pomm/TownPommManager.h"
#include "town/pomm/TownShopItem.h"
#include "town/quest/OpenWindowAbout.h"
#include "town/quest/UI_StreetPommQuest.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPommManager.h"
#include "town/street/building/StreetBuilding.h"
#include "town/street/slot/StreetSlotRow.h"
#include "town/ui/StreetEffectManager.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_TownPommName.h"
#include "town/view/TownCameraManager.h"

namespace Orbwell {

constexpr float HAND_OVER_TIME = 0.5f;

void TownPomm::SetUp(TownPommManager& newOwner, int newCharaId, GameObject& original, Ref<AnimatorController> motions,
                     Point point, bool isCalled) {
    // The order counts: the position is asked of the owner, and ChangeModel needs both the owner,
    // for the crown, and the parts, which follow the new model.
    owner = newOwner;
    parts = Object().GetComponent<TownPommParts>();
    IsCalled = isCalled;
    place = point;
    Object().Transform().position = owner->PointToRandomPosition(point);
    controller = std::make_shared<TownPommController>(*this, newOwner);
    ChangeModel(newCharaId, original, motions);
    parts->SetOnTap({this, [this] { controller->OnTap(); }});
}

TownPommManager& TownPomm::Owner() const { return *owner; }
TownCharaModel& TownPomm::Model() const { return *model; }
TownPommEmotion& TownPomm::PommEmotion() const { return parts->Emotion(); }

// The new one looks where the old one did.
void TownPomm::ChangeModel(int newCharaId, GameObject& original, Ref<AnimatorController> motions) {
    charaId = newCharaId;
    // Null on the first call from SetUp. Later the old model stays until the end, because its
    // rotation is still to be copied.
    const auto old = model;
    GameObject& object = Copy(original, Object());
    model = object.AddComponent<TownCharaModel>();
    model->Initialize(motions, true);
    model->PlayMotion(TownMotion::MotionIdle);
    if (old) object.Transform().rotation = old->Object().Transform().rotation;

    parts->Follow(*model, Object().Transform());
    // The new model has no crown yet. Forgetting the shown one makes RefreshPommEffect see a
    // change and build it again; otherwise a crowned pomm would lose his.
    shownCrown = Net::CharaCrown::NONE;
    RefreshPommEffect();
    // Comes after the copy and the crown, so that both get the layer.
    SetPommBlurLayer();
    if (pommName) pommName->UpdateNameText(DisplayName());
    // The new model may come with its renderers on, so a hidden pomm is hidden again.
    if (!IsShow()) Hide();
    if (old) old->Object().Destroy();
}

// The player may win it for him while he is here.
void TownPomm::RefreshPommEffect() {
    const Net::CharaCrown crown = Crown();
    // OnExecute asks this every frame, so an effect is made only when the crown differs from the
    // one shown.
    if (std::exchange(shownCrown, crown) != crown) model->CreateEffect(owner->CrownEffect(crown));
}

Net::CharaCrown TownPomm::Crown() const {
    // A pomm the player doesn't own has no entry here and counts as having no crown.
    const auto own = Data<UserCharaData>().Get(charaId);
    return own ? own->CharaCrown : Net::CharaCrown::NONE;
}

std::string TownPomm::DisplayName() const {
    const auto chara = Data<CharaData>().Get(charaId);
    return chara ? chara->Name : "";
}

void TownPomm::OnExecute() {
    controller->Update();
    RefreshPommEffect();
    OnUpdate();
}

// ---- Where he is

void TownPomm::UpdatePoint(Point newPoint) {
    // The grid needs the old place to take him from, so place is overwritten only afterwards.
    owner->Grid().MovePomm(this, place, newPoint);
    place = newPoint;
}

void TownPomm::Leave() {
    // A shopper is set to IDLE first, so that SHOPPING is no longer his state when the owner lets
    // him go.
    if (IsShopping()) controller->CreateSetState(State::IDLE);
    HideName();
    OnLeaveAction();
    controller->MoveStop();
    // The owner is told while the object still exists; destroying it comes last.
    owner->LeavePomm(*this);
    Object().Destroy();
}

// While the street is stopped he stays as he is, and LEAVE is set once it goes on.
Routine TownPomm::WalkOff() {
    while (StreetManager::I()->IsProcStopped()) co_await NextFrame();
    controller->CreateSetState(State::LEAVE);
}

// ---- How he is seen

void TownPomm::Show() {
    parts->Show();
    // The item and the effect are objects of their own, switched here along with the parts.
    if (carried) carried->Object().SetActive(true);
    if (questEffect) questEffect->SetActive(true);
}

void TownPomm::Hide() {
    parts->Hide();
    if (carried) carried->Object().SetActive(false);
    if (questEffect) questEffect->SetActive(false);
}

void TownPomm::SetColliderEnable(bool enabled) { parts->SetColliderEnable(enabled); }
void TownPomm::SetPommBlurLayer() { Object().SetLayerOfAll(TownCameraManager::BlurLayer); }
void TownPomm::SetPommNonBlurLayer() { Object().SetLayerOfAll(TownCameraManager::NonBlurLayer); }

void TownPomm::ShowName() {
    const auto street = StreetManager::I();
    // A second call keeps the name already shown. Without a street or its UI nothing is made, and
    // a later call can try again.
    if (!pommName && street && street->UI()) pommName = street->UI()->PommName()->ShowName(*this, DisplayName());
}

void TownPomm::HideName() {
    if (pommName) std::exchange(pommName, nullptr)->Removal();
}

// ---- What he carries

Routine TownPomm::Take(int itemId) {
    const auto item = co_await AssetBundleLoader::I()->LoadSync<GameObject>(TownShopItem::ShopItemModelPath(itemId));
    // The old item is dropped only once the new one has loaded, so a failed load leaves his hands
    // as they were.
    if (!item.value) co_return;
    Drop();
    GameObject& object = Copy(*item.value, *model->ShopItemRoot());
    object.SetLayerOfAll(Object().layer);
    // Asked after the wait, as he may have been hidden while the item loaded.
    object.SetActive(IsShow());
    carried = object.GetComponent<TownShopItem>();
}

void TownPomm::Drop() { Utility::DestroySceneObject(std::exchange(carried, nullptr)); }

Routine TownPomm::HandOver(Ref<TownPomm> receiver) {
    // His hands are empty from here on, so hiding him or dropping his item no longer touches what
    // is on its way.
    const Ref<TownShopItem> item = std::exchange(carried, nullptr);
    if (!item) co_return;
    Transform& goods = item->Object().Transform();
    // How the item sat in his hands is noted before it leaves them, so that it can sit the same
    // way in the receiver's.
    const Placement inHands = goods.LocalPlacement(), start = goods.WorldPlacement();
    // On the common root the item no longer moves with the giver, and keeping the world placement
    // avoids a jump.
    item->Object().SetParent(*owner->PommRoot(), Keep::WorldPlacement);
    co_await TweenFromTo(item, 0.f, 1.f, HAND_OVER_TIME, [=, &goods](float way) {
        // The goal is worked out anew at each step, so the item still meets hands that move. At a
        // way of 0.5 it is halfway between its start and where they are now.
        const Placement end = receiver->model->ShopItemRoot()->Transform().WorldPlacement().At(inHands);
        goods.SetWorldPose(glm::mix(start.position, end.position, way), glm::slerp(start.rotation, end.rotation, way));
    }).SetEase(Ease::OutCubic);
    // Whatever the receiver held stays with him until the new item arrives.
    receiver->Drop();
    receiver->carried = item;
    item->Object().SetParent(*receiver->model->ShopItemRoot(), Keep::LocalValues);
    // The parent has changed with the local values kept, and those belonged to the root. The noted
    // ones put the item in place.
    goods.position = inHands.position;
    goods.rotation = inHands.rotation;
    goods.scale = inHands.scale;
}

void TownPomm::ReleaseBalloon() {
    if (!carried) return;
    // It is moved off him before it flies, so that it doesn't follow his hands or go when he does.
    carried->Object().SetParent(*owner->PommRoot(), Keep::WorldPlacement);
    std::exchange(carried, nullptr)->Fly();
}

// ---- Shopping

void TownPomm::DoShopping(TownPurchase newPurchase) {
    // Stored before the state is set, so that SHOPPING finds its purchase from the start.
    purchase = std::move(newPurchase);
    controller->CreateSetState(State::SHOPPING);
}

// Somebody else comes in his place, unless the player has called one.
TownPommState TownPomm::ShoppingedAction() {
    if (!ReservLeave) StreetManager::I()->Pomm()->AddCreateRandomNextPommQueue(*this);
    return State::LEAVE;
}

void TownPomm::DoGoingOutFriend() {
    // Somebody is queued in his place in any case; unlike after shopping, ReservLeave isn't asked.
    StreetManager::I()->Pomm()->AddCreateRandomNextPommQueue(*this);
    controller->CreateSetState(State::VISIT_FRIEND);
}

static Ref<StreetEffectManager> StreetEffects() {
    const auto street = StreetManager::I();
    return street ? street->Effect() : nullptr;
}

void TownPomm::CreateGoodEffect() { CreateEffect(StreetEffects() ? StreetEffects()->GoodEffect() : nullptr); }
void TownPomm::CreateGreatEffect() { CreateEffect(StreetEffects() ? StreetEffects()->GreatEffect() : nullptr); }

void TownPomm::CreateEffect(Ref<GameObject> pattern) {
    // The old effect goes even if there is no new one, so he has at most one.
    DestroyEffect();
    if (!pattern) return;
    questEffect = Copy(*pattern, Object());
    questEffect->SetLayerOfAll(Object().layer);
    questEffect->SetActive(IsShow());
}

void TownPomm::DestroyEffect() { Utility::DestroySceneObject(std::exchange(questEffect, nullptr)); }

// ---- What others want of him

// He asks for something when he has rested. That can't be told while the server is asked for the time.
TownPommWish TownPomm::Wish() const {
    const auto own = Data<UserCharaData>().Get(charaId);
    const auto street = StreetManager::I();
    // Without a street nothing holds the clock back, so the time counts as known.
    const bool isTimeKnown = !street || !street->StreetTimeCheckStop;
    // He needs an entry of the player's with a quest in it, and no time left to wait: a remaining
    // interval of 0 is ready, 5 is not.
    const bool isReady = isTimeKnown && own && own->CharaQuest && own->CharaQuest->RemainInterval() <= 0;
    return isReady ? TownPommWish::QUEST : TownPommWish::NONE;
}

void TownPomm::OnStrollTap() {
    PlaySE(SE_ID::TAP_TOWN_POMMU_MESSAGE_ICON);
    DoQuest();
}

void TownPomm::DoQuest() {
    controller->FaceCamera();
    // He is in QUEST before the window's routine starts, so he doesn't stroll on while it opens.
    controller->CreateSetState(State::QUEST);
    StartRoutine(OpenQuestWindow());
}

Routine TownPomm::OpenQuestWindow() { return OpenWindowAbout<UI_StreetPommQuest>(this); }

void TownPomm::DoInteractive(TownPomm& target, bool isFirst) {
    // The controller's fields are filled before the state is set. The end of the move is cleared
    // too, or one left from an earlier meeting would count for this one.
    controller->interactiveTarget = target;
    controller->interactiveFirstSend = isFirst;
    controller->interactiveMoveEnd = false;
    controller->CreateSetState(State::INTERACTIVE);
}

}
