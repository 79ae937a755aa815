/*
 * Works out the way of a shot and moves a row of dots along it. Show sweeps a circle of the pomm's
 * size through the field and notes a point at each turn, until the length is used up or something
 * stops it. The late frame step then places the dots along those points. SetBubbleChara must come
 * before Show, since the sweep needs the pomm's radius and body. Hide only switches the dots off
 * and keeps their progress.
 */
#include "ingame/player/BallisticGuide.h"
#include "core/Constant.h"
#include "core/time/Time.h"
#include "engine/physics/Physics2D.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldLayers.h"
#include "ingame/item/Gimmick.h"
#include "ingame/stage/GameManager.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

constexpr int StarDotPerDot = 3;
constexpr float DotInterval = 0.417f;
constexpr float DotMoveSpeed = 0.8f;
constexpr float DotFadeHeight = 1;
constexpr float DOT_SCALE = 0.6f;
constexpr int DOT_ORDER = -30;  // behind the pomm in the sling
constexpr std::uint32_t SEEN_LAYERS = LayersOf({Constant::LAYER_MASK_FIELD, LAYER_GIMMICK_PLAYER});

// Only whole groups of three are made, so that the pattern closes where the row wraps round. A
// length of 10 gives 10 / 1.251, cut to 7 groups, which is 21 dots.
int BallisticGuide::DotCount() const { return int(maxGuideLength / (DotInterval * StarDotPerDot)) * StarDotPerDot; }

void BallisticGuide::ChangeGuideLengthRatio(float lengthRatio, float heightRatio) {
    // The ratios apply to the defaults, so repeated calls do not add up: a ratio of 1.5 gives 15
    // each time.
    maxGuideLength = DefaultMaxGuideLength * lengthRatio;
    maxGuideHeight = DefaultMaxGuideHeight * heightRatio;
    dotSprite = specialDotSprite;
    starSprite = specialStarSprite;
    // The old dots keep their old sprites, so they are replaced. The list is emptied first, since
    // MakeDots only adds what is missing.
    for (const auto& dot : std::exchange(dots, {})) dot->Object().Destroy();
    MakeDots();
}

void BallisticGuide::MakeDots() {
    while (int(dots.size()) < DotCount()) {
        auto& dot = Object().AddChild("Dot").AddComponent<SpriteRenderer>();
        // Dots 0, 3, 6 and so on are stars.
        dot.sprite = dots.size() % StarDotPerDot == 0 ? starSprite : dotSprite;
        dot.sortingOrder = DOT_ORDER;
        dot.Object().layer = Object().layer;
        dot.Object().Transform().scale = Vec3(DOT_SCALE);
        dot.Object().SetActive(false);
        dots.push_back(dot);
    }
}

void BallisticGuide::SetBubbleChara(Ref<BubbleChara> chara) {
    bubbleChara = chara;
    colliderRadius = chara->CalcColliderRealRadius();
}

// ---- The way

void BallisticGuide::Show(Vec2 origin, float degrees) {
    points = {origin};
    const float angle = glm::radians(degrees);
    // At 0 degrees this is (0, 1), at 90 degrees (-1, 0), which is to the left.
    Sweep(origin, {-std::sin(angle), std::cos(angle)}, maxGuideLength);
    MakeDots();
    if (!std::exchange(isShow, true)) onChangeShowing(true);
}

void BallisticGuide::Hide() {
    for (const auto& dot : dots) dot->Object().SetActive(false);
    if (std::exchange(isShow, false)) onChangeShowing(false);
}

void BallisticGuide::Sweep(Vec2 from, Vec2 direction, float length) {
    while (length > 0) {
        const auto hits = Physics2D::I().CircleCast(from, colliderRadius, direction, length, SEEN_LAYERS,
                                                    bubbleChara->CachedRigidbody2D());
        // Whatever the shot passes through is skipped. The first hit left over ends this leg,
        // which relies on the hits being sorted from near to far.
        const auto hit =
            std::ranges::find_if(hits, [this](const auto& hit) { return !CanPenetrate(hit.collider->Object()); });
        if (hit == hits.end()) {
            points.push_back(from + direction * length);
            return;
        }
        // The centre of the circle at the hit, not the point of contact, so the line shows the way
        // of the pomm's middle.
        points.push_back(hit->center);
        const float way = glm::distance(from, hit->center);
        const bool isWall = hit->collider->Object().tag == Constant::TAG_NAME_WALL;
        // With two points this is the first leg, which may have no length if the pomm starts
        // against a wall. A later leg without length ends the sweep.
        const bool hasTurned = points.size() == 2 || way > 0;  // in a corner it could turn for ever
        if (!isWall || !hasTurned || hit->center.y > maxGuideHeight) return;
        length -= way;
        from = hit->center;
        // Only x is turned round, so walls are taken to be upright.
        direction.x = -direction.x;
    }
}

bool BallisticGuide::CanPenetrate(const GameObject& object) const {
    if (object.tag == Constant::TAG_NAME_GIMMICK) {
        const auto gimmick = object.GetComponent<Gimmick>();
        return gimmick && gimmick->ShotCollideReactionType() == Net::ShotCollideReactionType::None;
    }
    if (object.tag != Constant::TAG_NAME_BUBBLE) return false;
    const auto bubble = object.GetComponent<BubbleObject>();
    // A bubble without a reaction still stops the shot if the pomm can chain with it.
    return bubble && bubble->ShotCollideReactionType() == Net::ShotCollideReactionType::None &&
           !bubbleChara->CanChainWith(*bubble);
}

// ---- The dots, which go on from where they were when the guide comes back

static std::optional<Vec2> Along(const std::vector<Vec2>& points, float way) {
    // Walks leg by leg and takes off each length. On the points (0, 0), (0, 3) and (2, 3), a way
    // of 4 leaves 1 for the second leg and gives (1, 3). Beyond the last point there is no place,
    // and the dot is hidden.
    for (std::size_t i = 1; i < points.size(); ++i) {
        const float length = glm::distance(points[i - 1], points[i]);
        if (way <= length) return length > 0 ? glm::mix(points[i - 1], points[i], way / length) : points[i];
        way -= length;
    }
    return std::nullopt;
}

void BallisticGuide::OnLateFrame() {
    if (!isShow || dots.empty()) return;
    const float row = DotInterval * float(dots.size());
    march = std::fmod(march + Time::DeltaTime() * DotMoveSpeed, row);
    for (std::size_t i = 0; i < dots.size(); ++i) {
        // Each dot keeps its distance to the one before. The remainder sends a dot that has passed
        // the end of the row back to the start.
        const auto place = Along(points, std::fmod(march + DotInterval * float(i), row));
        const bool shown = place && place->y <= maxGuideHeight;
        dots[i]->Object().SetActive(shown);
        if (!shown) continue;
        dots[i]->Object().Transform().SetWorldPosition({*place, Object().Transform().WorldPosition().z});
        // Fades over the last unit below the limit: with a limit of 0.5, a dot at 0 has alpha 0.5,
        // and from -0.5 down it is opaque.
        dots[i]->color.a = std::min(1.f, (maxGuideHeight - place->y) / DotFadeHeight);
    }
}

}
