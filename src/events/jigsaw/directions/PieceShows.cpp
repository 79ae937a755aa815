/*
 * Moves pieces and pomms for the jigsaw scenes. CarryPiece brings the camera close, stands the
 * pomm beside the piece's place, has him put it down and sends him home. The walk home is a tween
 * that CarryPiece starts but doesn't wait for; IsCarrierWalking finds it by the id they share.
 * PutOnPlaces hangs grey pieces on the objects that will fall, and PlayJoy lets a group cheer,
 * each pomm with a variant drawn for him.
 */
#include "events/jigsaw/directions/PieceShows.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/draw/Camera.h"
#include "engine/tween/Tween.h"
#include "events/framework/kit/EventPommController.h"
#include "events/framework/kit/EventPommEquipmentController.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/jigsaw/board/UIJigsawPiece.h"

namespace Orbwell {

constexpr float CLOSE = 3.5f;                   // how near the camera comes
constexpr float BESIDE = 0.2f, ABOVE = 0.011f;  // where the pomm stands on the board, as seen from the piece
constexpr Vec3 FROM_THE_RIGHT{0, 270, 90}, FROM_THE_LEFT{0, 90, 270}, TO_THE_FRONT{90, 0, 0}, TO_THE_PLAYER{0, 180, 0};
// Hands turn as they reach out, and a piece is larger than its pomm: so it hangs at what they reach from, as low as his
// feet, where it doesn't hide him.
constexpr const char* HELD_BY = "Root/Spine1Bottom/Spine1Top/ShopItemRoot";
constexpr Vec3 BEFORE_FEET{0, -1.23f, -0.69f};
constexpr const char* CharaMoveTweenId = "CharaMoveJigsaw";
// Multiplied by the distance from the home's origin: 0.2 away makes a walk of 3 seconds.
constexpr float SECONDS_A_STEP = 15;
// LET_GO is how long before the end of the putting animation the hands open.
constexpr float LET_GO = 0.3f, TURN = 0.2f, TURN_HOME = 0.5f, CAMERA_BACK = 1;

constexpr int MOST_FALLING_PIECES = 25;
constexpr float HELD_SCALE = 0.01f;  // the places of the falling pieces are as much larger
constexpr float JOY_FADE = 0.3f;

// ---- Carrying

static void WalkHome(const PieceCarrier& carrier, Ref<GameObject> home, Vec3 place, Vec3 angles) {
    Transform& walker = carrier.pomm->CharaRoot()->Parent()->Transform();
    // Back under his home first, so that his local position can be compared with the remembered
    // place.
    walker.Object().SetParent(*home, Keep::WorldPlacement);
    const Vec3 from = walker.LocalPosition(), middle = (from + place) * 0.5f;
    carrier.pomm->PlayAnimation("Com_WalkA");
    Sequence way;
    // He keeps his x for the first half of the way and only then heads for his place. From {0.2,
    // 0, 1} to the origin, the point between is {0.2, 0, 0.5}.
    way.Append(PathTo(walker, {{from.x, middle.y, middle.z}, place}, glm::length(from) * SECONDS_A_STEP, true, 0.03f));
    way.Append(RotateTo(walker, carrier.looksAtPlayer ? TO_THE_PLAYER : angles, TURN_HOME));
    // The carrier is copied into the callback, because the one passed in belongs to CarryPiece,
    // which can end before the walk does.
    way.SetId(CharaMoveTweenId).OnComplete({carrier.pomm.Get(), [carrier] {
                                                carrier.pomm->PlayAnimation(carrier.joy);
                                                carrier.onHome();
                                            }});
}

Routine CarryPiece(PieceCarrier carrier, int index) {
    const Ref<EventPommController> pomm = carrier.pomm;
    const Ref<UIJigsawPiece> carried = carrier.board->GetPiece(index);
    // None of the callbacks runs in this case, so they may rely on the piece being there.
    if (!carried || !pomm) co_return LogError("piece is null. index:" + std::to_string(index));
    GameObject& piece = carried->Object();
    piece.SetActive(true);
    // Takes away a grey look or a shine left from earlier use.
    carried->SetDefault();

    Transform& camera = carrier.camera->Object().Transform();
    const Vec3 view = camera.position;
    // The camera goes to the piece, then only its depth is replaced. The old local position in
    // view is what the last move returns to.
    camera.SetWorldPosition(piece.Transform().WorldPosition());
    camera.position.z = CLOSE;

    Transform& walker = pomm->CharaRoot()->Parent()->Transform();
    // Home, place and angles are read before he moves to the board, since WalkHome needs them to
    // bring him back.
    const Ref<GameObject> home = walker.Object().Parent();
    const Vec3 standing = walker.LocalPosition(), facing = walker.EulerAngles();
    const Vec3 place = piece.Transform().LocalPosition();
    // He stands on the side towards the middle: for a piece at x -0.3 he is at -0.1, for one at
    // 0.3 at 0.1. A piece in the middle counts as left.
    const bool isOnTheLeft = place.x < 0.01f;
    const Vec3 angles = isOnTheLeft ? FROM_THE_RIGHT : FROM_THE_LEFT;
    // Under the piece's own parent, place means the same spot for him as for the piece. This must
    // happen before the hands take the piece away from there.
    walker.Object().SetParent(*piece.Parent(), Keep::WorldPlacement);
    walker.SetEulerAngles(angles);
    walker.SetLocalPosition(place + Vec3(isOnTheLeft ? BESIDE : -BESIDE, 0, -ABOVE));

    // As it will lie: above its place, with the picture up.
    const Placement held = piece.Transform().WorldPlacement(), holder = pomm->Object().Transform().WorldPlacement();
    const auto hands = AddComponentIfNotExists<EventPommEquipmentController>(pomm->Object());
    // Rotation and scale are taken relative to the pomm, after he was moved and turned, so that
    // the piece looks in his hands as it did on the board. A piece of world scale 1 with a pomm of
    // scale 2 gets 0.5.
    hands->ChangeToCustomEquipment({{.EquipmentRootPath = HELD_BY,
                                     .LocalPositionOffset = BEFORE_FEET,
                                     .LocalRotation = glm::inverse(holder.rotation) * held.rotation,
                                     .LocalScale = held.scale / holder.scale,
                                     .equipmentObject = piece}});
    pomm->PlayAnimation("PiecePut");
    // The animator gets a frame to enter "PiecePut", whose length is asked for next. If that is 2
    // seconds, the piece is released after 1.7.
    co_await NextFrame();
    co_await Seconds(pomm->CurrentAnimatorStateLength() - LET_GO);

    hands->ReleaseCurrentEquipment(false);
    // Called for its effect alone: it puts the piece exactly into its place. It has to come before
    // onPut, as Shine measures the piece's world scale.
    carrier.board->GetPiece(index);
    carrier.onPut();
    co_await Seconds(LET_GO);
    co_await RotateTo(walker, angles + TO_THE_FRONT, TURN);

    WalkHome(carrier, home, standing, facing);
    carrier.onLeave();
    // Runs beside the walk home and ends this routine after a second, whether or not he has
    // arrived.
    co_await LocalMoveTo(camera, view, CAMERA_BACK);
}

bool IsCarrierWalking() { return IsTweening(CharaMoveTweenId); }

// ---- Falling, and the joy of all

void PutOnPlaces(JigsawController& board, GameObject& parent, int first) {
    const auto places = parent.Children();
    Random random = Utility::NewRandom();
    // This is where the indices end, not how many fall: with 40 pieces, 30 places and first at 1,
    // pieces 1 to 24 are hung up.
    const int count = std::min({board.PieceCount(), MOST_FALLING_PIECES, int(places.size())});
    for (int i = first; i < count; ++i) {
        const auto piece = board.GetPiece(i);
        if (!piece) continue;
        piece->SetGray();
        // Piece i goes to child i, so a piece that can't be had leaves its place empty and moves
        // no other.
        piece->Object().SetParent(*places[std::size_t(i)], Keep::LocalValues);
        Transform& transform = piece->Object().Transform();
        transform.SetLocalPosition(Vec3(0));
        // About half of them hang turned round by 180 degrees.
        transform.SetEulerAngles({0, random.Value() < 0.5f ? 180 : 0, 0});
        transform.scale = Vec3(HELD_SCALE);
        piece->Object().SetActive(true);
    }
}

void PlayJoy(const std::vector<Ref<EventPommController>>& charas, std::string_view joy) {
    Random random = Utility::NewRandom();
    // The number is drawn anew for each pomm and written with two digits, so 2 after "Joy" plays
    // "Joy_02". Empty places in the group are skipped.
    for (const auto& chara : charas)
        if (chara) chara->PlayAnimationCrossFade(fmt::format("{}_{:02}", joy, random.Range(1, 4)), 0, JOY_FADE);
}

}
