/*
 * Builds the ring from block templates spread evenly over the circle, and governs what of it is
 * drawn and which hidden marks wait in it. SetUp comes first, since the other methods work on the
 * blocks it creates, and their order in the list stands for their place in the ring. Drawing is
 * switched renderer by renderer, apart from whether an object is active. Marks start hidden; a
 * random choice of them is activated later, and a routine makes one flicker until all are found.
 */
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBG.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "engine/draw/Camera.h"
#include "engine/particles/ParticleSystem.h"
#include "events/framework/direction/EventDirectionBase.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/totalpoint/edition10012/EventTotalPointTopManager10012.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBGHiddenMark.h"

namespace Orbwell {

// 0.7 is about 45.6 degrees to either side of the line of sight. Only an object's position is
// tested, not its size.
constexpr float CONE = 0.7f;  // the cosine of how far aside something is still drawn
constexpr float FLASH_INTERVAL = 5;

// ---- A block

void EventTop10012RoundBGBlock::OnWake() {
    // Gathered once, inactive ones included, so that SetDrawn need not search again. Particle
    // systems are left out and keep their own state.
    for (const auto& renderer : obj->FindComponents<Renderer>(Inactive::Include))
        if (!Ref<ParticleSystem>::From(renderer)) objRenderer.push_back(renderer);
}

std::vector<Ref<EventTop10012RoundBGHiddenMark>> EventTop10012RoundBGBlock::HiddenMark() const {
    // Must include inactive objects, because SetUp deactivates the marks before anyone asks for
    // them.
    return obj->FindComponents<EventTop10012RoundBGHiddenMark>(Inactive::Include);
}

std::vector<Ref<GameObject>> EventTop10012RoundBGBlock::SpotsIn(const Ref<GameObject>& root) {
    return root ? root->Children() : std::vector<Ref<GameObject>>();
}

void EventTop10012RoundBGBlock::SetDrawn(const std::function<bool(Vec3)>& isDrawn) {
    for (const auto& renderer : objRenderer)
        if (renderer) renderer->SetEnabled(isDrawn(renderer->Object().Transform().WorldPosition()));
}

void EventTop10012RoundBGBlock::ShowProgress(int progress) const {
    for (const auto& thing : obj->FindComponents<EventAnimatorGameObject>(Inactive::Include)) {
        // A name without an area number gives -1, and such a thing plays "Idle" whatever the
        // progress.
        const int area = AreaInName(thing->Object());
        thing->PlayAnimation(area >= 0 && area < progress ? "Stay" : "Idle");
    }
}

// ---- The ring

void EventTop10012RoundBG::SetUp() {
    EventTopBackGroundBase::SetUp();
    for (std::size_t i = 0; i < bgBlockTemplate.size(); ++i) {
        EventTop10012RoundBGBlock& block = bgBlockTemplate[i].Instantiate(*bgBlockRoot);
        // With four templates the blocks stand at 0, 90, 180 and 270 degrees.
        block.Object().Transform().SetEulerAngles({0, 360 * float(i) / float(bgBlockTemplate.size()), 0});
        for (const auto& mark : block.HiddenMark()) mark->Object().SetActive(false);
        // Shows all areas as open until a direction reports its own progress.
        block.ShowProgress(EventTotalPointTopManager10012::AREAS);
        bgBlock.push_back(block);
    }
    const auto direction = Object().FindComponentAbove<EventDirectionBase>();
    const auto camera = direction ? direction->BgCamera() : nullptr;
    // Keeping the local values gives the sky the same offset from the camera that it had from its
    // old parent. Without a camera it stays where it is.
    if (sky && camera) sky->SetParent(camera->Object(), Keep::LocalValues);
}

void EventTop10012RoundBG::DrawAll() {
    for (const auto& block : bgBlock) block->SetDrawn([](Vec3) { return true; });
}

void EventTop10012RoundBG::DrawSeenFrom(const Transform& camera) {
    const Placement eye = camera.WorldPlacement();
    const Vec3 sight = eye.rotation * Vec3(0, 0, 1);
    // Both vectors have length 1, so their dot product is the cosine of the angle between them and
    // can be compared with CONE.
    for (const auto& block : bgBlock)
        block->SetDrawn([&](Vec3 place) { return glm::dot(sight, glm::normalize(place - eye.position)) > CONE; });
}

// ---- Marks

void EventTop10012RoundBG::SetActiveHiddenMark(int openedAreas, int count) {
    hiddenMarks.clear();
    const int newest = openedAreas / EventTop10012RoundBGBlock::AREAS;
    // With 4 areas open, block 0 offers all its marks and block 1 those whose Area() is at most 1.
    // The bound by the number of blocks matters once the ring is complete.
    for (int block = 0; block < std::min(newest + 1, int(bgBlock.size())); ++block)
        for (const auto& mark : bgBlock[std::size_t(block)]->HiddenMark())
            if (block < newest || mark->Area() <= openedAreas % EventTop10012RoundBGBlock::AREAS)
                hiddenMarks.push_back(mark);
    Utility::ShuffleSelf(hiddenMarks);
    // Shuffled first, so cutting the list leaves a random choice. A negative count is taken as 0,
    // and too high a count takes all there are.
    hiddenMarks.resize(std::min(hiddenMarks.size(), std::size_t(std::max(count, 0))));
    for (const auto& mark : hiddenMarks) mark->Object().SetActive(true);
    RestartRoutine(appealing, AppealMarks());
}

Routine EventTop10012RoundBG::AppealMarks() {
    for (;;) {
        co_await Seconds(FLASH_INTERVAL);
        // Asked anew at each interval, since marks may have been found meanwhile. When none is
        // left the routine ends.
        const auto left = FindAll(hiddenMarks, [](const auto& mark) { return mark->IsToBeFound(); });
        if (left.empty()) co_return;
        Utility::Shuffle(left).front()->Flicker();
    }
}

}
