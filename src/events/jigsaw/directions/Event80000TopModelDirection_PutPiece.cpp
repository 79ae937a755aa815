#include "core/log/Debug.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "engine/draw/Camera.h"
#include "engine/tween/Tween.h"
#include "events/framework/kit/EventPommEquipmentController.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/jigsaw/board/UIJigsawPiece.h"
#include "events/jigsaw/directions/EventJigsawTopModelDirectionBase.h"
#include "events/jigsaw/top/EventJigsawTopManager.h"
#include "model/event/jigsaw/JigsawEventTop.h"
#include "model/event/jigsaw/JigsawEventUser.h"

// How the newest piece comes to its place.
namespace Orbwell {

constexpr float CLOSE = 3.5f;                   // how near the camera comes
constexpr float BESIDE = 0.2f, ABOVE = 0.011f;  // where the pomm stands on the board, as seen from the piece
constexpr Vec3 FROM_THE_RIGHT{0, 270, 90}, FROM_THE_LEFT{0, 90, 270}, TO_THE_FRONT{90, 0, 0};
// Hands turn as they reach out, and a piece is as large as its pomm: so it hangs at what they reach from.
constexpr const char* HELD_BY = "Root/Spine1Bottom/Spine1Top/ShopItemRoot";
constexpr Vec3 IN_FRONT{0, -0.3f, -0.8f};
constexpr const char* CharaMoveTweenId = "CharaMoveJigsaw";
constexpr float SECONDS_A_STEP = 15;
constexpr float LET_GO = 0.3f, TURN = 0.2f, TURN_HOME = 0.5f, CAMERA_BACK = 1, AFTER_WALK = 1;
constexpr float MOSTLY_PLAYED = 0.9f;

void Event80000TopModelDirection_PutPiece::Prepare() {
    EventJigsawTopModelDirectionBase::Prepare();
    const int missing = Event().PerformanceUserJigsaw().MissingPieces();
    performanceType = missing == 1 ? CompleteCharaState : missing == 2 ? LastOneCharaState : NormalCharaState;
}

// Friends for whom there is no place of their own take the first places of the event's pomms.
void Event80000TopModelDirection_PutPiece::PrepareCharaIdsData() {
    Cast(MyPomm, {EventMyCharaId()});
    CharaIds friends;
    if (const auto info = Event().AssistedUserInfo; info && IsComplete())
        friends.assign(info->CharaIds.begin(), info->CharaIds.end());
    Cast(SupportPomm, friends);
    const std::size_t seated = std::min(friends.size(), CharaGroup(SupportPomm).size());
    friends.erase(friends.begin(), friends.begin() + std::ptrdiff_t(seated));
    Cast(MitifPomm, WithEventCharas(friends));
}

const Event80000TopModelDirection_PutPiece::PutPieceEffect& Event80000TopModelDirection_PutPiece::Effect() const {
    static const PutPieceEffect NONE;
    return HasIndex(putPieceEffect, performanceType) ? putPieceEffect[std::size_t(performanceType)] : NONE;
}

Routine Event80000TopModelDirection_PutPiece::OnLoadAssets() {
    for (const std::string& path : Effect().effectAbString) {
        const auto effect = co_await EventUtilityBase::LoadModel<EventAnimatorGameObject>(*effectRoot, path);
        if (effect.value) AddOtherAnimatorObject(effect.value);
    }
}

// ---- The show. All but the pomms rest until the piece is in its place

void Event80000TopModelDirection_PutPiece::OnPlayDirection() {
    Show();
    ShowAllBg();
    AllCharaControllerPlayAnimation("");
}

Routine Event80000TopModelDirection_PutPiece::Perform() {
    const int placed = Event().PerformanceUserJigsaw().CurrentIndex;
    Jigsaw().ShowPiece(placed);
    co_await CharaPutPiece(placed);
    while (IsTweening(CharaMoveTweenId)) co_await NextFrame();
    co_await Seconds(AFTER_WALK);
    co_await PlayEffect();
}

Routine Event80000TopModelDirection_PutPiece::CharaPutPiece(int index) {
    const auto pomm = Find(CharaGroup(MyPomm), [](const auto& one) { return bool(one); });
    shinePiece = Jigsaw().GetPiece(index);
    if (!shinePiece || !pomm) co_return LogError("piece is null. index:" + std::to_string(index));
    GameObject& piece = shinePiece->Object();
    piece.SetActive(true);
    shinePiece->SetDefault();

    Transform& camera = BgCamera()->Object().Transform();
    const Vec3 view = camera.position;
    camera.SetWorldPosition(piece.Transform().WorldPosition());
    camera.position.z = CLOSE;

    Transform& walker = pomm->CharaRoot()->Parent()->Transform();
    const Ref<GameObject> home = walker.Object().Parent();
    const Vec3 standing = walker.LocalPosition(), facing = walker.EulerAngles();
    const Vec3 place = piece.Transform().LocalPosition();
    const bool isOnTheLeft = place.x < 0.01f;
    const Vec3 angles = isOnTheLeft ? FROM_THE_RIGHT : FROM_THE_LEFT;
    walker.Object().SetParent(*piece.Parent(), Keep::WorldPlacement);
    walker.SetEulerAngles(angles);
    walker.SetLocalPosition(place + Vec3(isOnTheLeft ? BESIDE : -BESIDE, 0, -ABOVE));

    // As it will lie: above its place, with the picture up.
    const Placement held = piece.Transform().WorldPlacement(), holder = pomm->Object().Transform().WorldPlacement();
    const auto hands = AddComponentIfNotExists<EventPommEquipmentController>(pomm->Object());
    hands->ChangeToCustomEquipment({{.EquipmentRootPath = HELD_BY,
                                     .LocalPositionOffset = IN_FRONT,
                                     .LocalRotation = glm::inverse(holder.rotation) * held.rotation,
                                     .LocalScale = held.scale / holder.scale,
                                     .equipmentObject = piece}});
    pomm->PlayAnimation("PiecePut");
    co_await NextFrame();
    co_await Seconds(pomm->CurrentAnimatorStateLength() - LET_GO);

    hands->ReleaseCurrentEquipment(false);
    Jigsaw().GetPiece(index);
    if (!IsComplete()) shinePiece->Shine(true);
    co_await Seconds(LET_GO);
    co_await RotateTo(walker, angles + TO_THE_FRONT, TURN);

    WalkHome(pomm, home, standing, facing);
    Cheer();
    co_await LocalMoveTo(camera, view, CAMERA_BACK);
}

void Event80000TopModelDirection_PutPiece::WalkHome(Ref<EventPommController> pomm, Ref<GameObject> home, Vec3 place,
                                                    Vec3 angles) {
    Transform& walker = pomm->CharaRoot()->Parent()->Transform();
    walker.Object().SetParent(*home, Keep::WorldPlacement);
    const Vec3 from = walker.LocalPosition(), middle = (from + place) * 0.5f;
    pomm->PlayAnimation("Com_WalkA");
    Sequence way;
    way.Append(PathTo(walker, {{from.x, middle.y, middle.z}, place}, glm::length(from) * SECONDS_A_STEP, true, 0.03f));
    way.Append(RotateTo(walker, IsComplete() ? Vec3(0, 180, 0) : angles, TURN_HOME));
    way.SetId(CharaMoveTweenId).OnComplete({this, [=, this] {
                                                pomm->PlayAnimation(IsComplete() ? "Joy_Complete_Mypomm_00" : "Joy_01");
                                            }});
}

void Event80000TopModelDirection_PutPiece::Cheer() const {
    const auto event = CharaGroup(MitifPomm), friends = CharaGroup(SupportPomm);
    if (!IsComplete()) return PlayJoy(event);
    for (std::size_t i = 0; i < event.size(); ++i) event[i]->PlayAnimation(Format("Joy_Complete_Motif_{0:D2}", int(i)));
    for (std::size_t i = 0; i < friends.size(); ++i)
        friends[i]->PlayAnimation(Format("Joy_Complete_Support_{0:D2}", int(i)));
}

Routine Event80000TopModelDirection_PutPiece::PlayEffect() {
    const std::string state = Effect().effectAnimatorStateName;
    if (state.empty()) co_return;
    AllOtherControllerPlayAnimation(state);
    co_await Until([&] {
        return std::ranges::all_of(OtherAnimatorObjects(), [&](const auto& object) {
            return !object || !object->AnimatorUnit() || !object->AnimatorUnit()->HasState(state) ||
                   object->IsAnimatorStatePlayOver(state, MOSTLY_PLAYED);
        });
    });
}

// With a whole picture it stays, until the UI has told all about that.
Routine Event80000TopModelDirection_PutPiece::ChangeToNextDirection() {
    if (IsComplete()) co_return;
    Event().SetDirectionPlayed();
    const auto stopShining = [piece = shinePiece] {
        if (piece) piece->SetDefault();
    };
    co_await EventJigsawTopManager::I()->EventTopModelManager()->ChangeDirection(
        int(EventJigsawTopModelManager::DirectionEnum::Normal), {.maskFadeType = 0, .onFading = stopShining});
}

}
