/*
 * Shows one decoration of the player and changes its model when it gets a better grade. SetUp and
 * ShowBetter both get a model from NewModel and put it on with Wear. NewModel builds from the
 * current record, so param must be replaced before a new grade's model is asked for. Loading is
 * kept apart from wearing, so a failed load leaves things as they were.
 */
#include "town/street/deco/StreetDeco.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "engine/physics/Physics3D.h"
#include "engine/template/Templates.h"
#include "model/town/StreetBuild.h"
#include "net/NetworkManager.h"
#include "town/SE_ID.h"
#include "town/street/StreetManager.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/street/deco/StreetDecoManager.h"
#include "town/ui/StreetEffectManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr Vec3 BEHIND_THE_CAMERA{0, 0, -1000};
constexpr float VANISHING = 0.01f;  // pomms that change their seats can't do with a scale of 0

// ---- The record

Routine StreetDeco::SetUp(Ref<StreetSlotRow> newRow, Shared<Net::UserDeco> record) {
    param = std::move(record);
    Initialize(*newRow, param->Location);
    const auto model = co_await NewModel();
    // Without a model the routine ends here and IsThere stays false, which is how the creator
    // learns that it failed.
    if (!model.value) co_return;
    Wear(*model.value);
    if (CanGradeUp()) ShowGradeUpIcon();
}

void StreetDeco::UpdatedByPresentReceive(Shared<Net::UserDeco> record) {
    SetParam(std::move(record));
    if (CanGradeUp()) ShowGradeUpIcon();
}

// ---- The model

static bool IsAnythingMoved() {
    // Moving a building counts too, not only moving a decoration.
    return StreetManager::I()->Deco()->IsMove() || StreetManager::I()->Building()->IsMove();
}

Ask<Ref<StreetDecoModel>> StreetDeco::NewModel() {
    return Ask<Ref<StreetDecoModel>>([&](auto reply) { StartRoutine(CreateNewModel(reply)); });
}

// Out of sight until its pomms are there. While it offers a game, that is all it can be tapped for.
Routine StreetDeco::CreateNewModel(Reply<Ref<StreetDecoModel>> reply) {
    const auto original = co_await LoadOptional<GameObject>(param->ModelAssetPath());
    // Only the model is indispensable. A sequence or a game that can't be loaded is handed on
    // empty.
    if (!original.value) co_return reply.Fail();
    const auto normal = co_await LoadOptional<DecoSequence>(param->NormalSequenceAssetPath());
    Ref<DecoSequence> game;
    Ref<GameObject> gameTemplate;
    if (param->IsPlayMiniGame()) {
        game = (co_await LoadOptional<DecoSequence>(param->MiniGameSequenceAssetPath())).value;
        gameTemplate = (co_await LoadOptional<GameObject>(param->MiniGameAssetPath())).value;
    }
    GameObject& object = Copy(*original.value, Object());
    // The pomms come during the model's SetUp, which takes time. Wear brings the finished model
    // back to the middle.
    object.Transform().position = BEHIND_THE_CAMERA;
    object.SetLayerOfAll(Object().layer);
    const Ref<StreetDecoModel> model = object.GetComponent<StreetDecoModel>();
    model->isDecoMove = &IsAnythingMoved;
    // Handed over as a question rather than a value, so the model gets the state at the time it
    // asks.
    model->isColliderEnable = [this] { return IsColliderEnabled(); };
    // A game needs both its sequence and its template. If either is missing, the decoration's own
    // collider isn't forced off.
    model->SetForceColliderOff(game && gameTemplate);
    // The reply waits for this, so whoever asked gets a model that is ready to be worn.
    co_await model->SetUp(param, normal.value, game, gameTemplate);
    reply(model);
}

void StreetDeco::Wear(StreetDecoModel& model) {
    // The old model goes only now that the new one is ready, so there is no gap between them.
    if (decoModel) decoModel->Object().Destroy();
    decoModel = model;
    model.Object().Transform().position = Vec3(0);
    boxCollider = model.BoxCollider();
    // The collider belongs to the new model, so the taps have to be connected again after a
    // change.
    TownTapEvent& taps = boxCollider->Object().AddComponent<TownTapEvent>();
    taps.onTapDownAction = {this, [this] { OnTapDown(); }};
    taps.onTapLeaveAction = {this, [this] { OnTapLeave(); }};
    taps.onTapUpAction = {this, [this] { OnTapUp(); }};
}

void StreetDeco::SetColliderEnabled(bool enabled) {
    StreetSlotObject::SetColliderEnabled(enabled);
    // Needs a model that is already worn. The things to tap in a game follow the decoration's own
    // collider.
    decoModel->SetMiniGameObjectsEnabled(enabled);
}

// ---- What happens to it

void StreetDeco::OnSelect() { row->onSelect(*this); }
void StreetDeco::OnPutAway() { decoModel->OnPutAway(); }
void StreetDeco::PlayBuildSound() { PlaySE(SE_ID::BUILD_TOWN_SHOP); }

void StreetDeco::PlayBuildEffect() {
    if (const auto effects = StreetManager::I()->Effect())
        effects->PlayDecoBuildEffect(Object().Transform().WorldPosition());
}

// ---- A better one

bool StreetDeco::CanGradeUp() const {
    // The record must have a present and a next grade, be below its last one, and have at least
    // one in stock.
    return param->Now && param->Next && !param->IsMaxEvolve() && param->StockCnt > 0;
}

Ask<> StreetDeco::RequestGradeUp() {
    return Ask<>([&](auto reply) {
        Net::DecoLevelUpApi api;
        api.Param.UserDecoId = param->Id;
        api.HoldWhileSent(&Waiting::Shielded);
        api.onSuccess.Add(this, [this, reply](const Net::DecoLevelUpResponse& response) {
            // An answer without a record counts as a failure, and the old record stays in place.
            if (!response.UserDeco) return reply.Fail();
            Data<UserDecoData>().Save(response.UserDeco);
            // Set before the reply, so that a model asked for after it is the one of the new
            // grade.
            SetParam(response.UserDeco);
            reply();
        });
        Net::NetworkManager::I()->Request(api);
    });
}

Routine StreetDeco::ShowBetter() {
    // Loaded before anything moves: if it fails, the old model simply stays on view.
    const auto better = co_await NewModel();
    if (!better.value) co_return;
    const Ref<Transform> transform = Object().Transform();
    // Shrinks the decoration's own object, not the model, so the new model takes over at the same
    // tiny size. It then grows to 1.2 and settles at 1; the three steps take 0.45 + 0.35 + 0.1 =
    // 0.9 seconds.
    co_await ScaleTo(transform, Vec3(VANISHING), 0.45f).SetEase(Ease::InBack);
    Wear(*better.value);
    better.value->Object().SetLayerOfAll(Object().layer);
    row->onGradeUp(*this);
    PlaySE(SE_ID::BUILDING_GRADE_UP);
    if (const auto effects = StreetManager::I()->Effect())
        effects->PlayBuildingGradeUpEffect(transform->WorldPosition());
    co_await ScaleTo(transform, Vec3(1.2f), 0.35f).SetEase(Ease::OutCubic);
    co_await ScaleTo(transform, Vec3(1), 0.1f).SetEase(Ease::InCubic);
}

// ---- A place for one

void StreetDecoLandSign::OnSelect() { row->onSelectLand(*this); }

}
