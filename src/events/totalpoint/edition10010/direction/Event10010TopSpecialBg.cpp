/*
 * Builds a street out of copies of one piece, fills it with pomms and scrolls it each frame. The
 * root loads one low model for each id and keeps it in chara, the crowd from which the pieces fill
 * their places. All loads are awaited before a piece is made, as each is filled at once. A
 * scrolling street takes pieces from its far end back to the near one, while a still one is
 * cleared once of those out of view.
 */
#include "events/totalpoint/edition10010/direction/Event10010TopSpecialBg.h"
#include "core/time/Time.h"
#include "core/util/OutGameUtil.h"
#include "core/util/Utility.h"
#include "engine/draw/Camera.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopModelManagerBase.h"

namespace Orbwell {

constexpr float BESIDE_THE_VIEW = 0.1f;  // of its width: how far away a pomm can still be seen

// ---- A piece

std::vector<Ref<EventTotalPoint10010TopSpecialCharaPoint>> EventTotalPoint10010TopSpecialRepeatBg::SinglePoints()
    const {
    auto points = Object().FindComponents<EventTotalPoint10010TopSpecialCharaPoint>(Inactive::Include);
    // Points that belong to a group are left to that group, which SetupChara fills separately.
    // Otherwise they would be filled twice.
    std::erase_if(points, [](const auto& point) { return point->Group; });
    return points;
}

void EventTotalPoint10010TopSpecialRepeatBg::SetupChara(const Crowd& crowd) {
    // Cleared again on each filling, so that a piece that has come round can be emptied once more
    // when it gets far away.
    farDisableChara = false;
    for (const auto& point : SinglePoints()) point->Fill(crowd);
    for (const auto& group : Object().FindComponents<EventTotalPoint10010TopSpecialCharaPointGroup>(Inactive::Include))
        group->Fill(crowd);
}

void EventTotalPoint10010TopSpecialRepeatBg::DisableChara() {
    farDisableChara = true;
    for (const auto& point : Object().FindComponents<EventTotalPoint10010TopSpecialCharaPoint>(Inactive::Include))
        point->Clear();
}

void EventTotalPoint10010TopSpecialRepeatBg::ChechFrustum(const Camera& camera) const {
    for (const auto& point : Object().FindComponents<EventTotalPoint10010TopSpecialCharaPoint>(Inactive::Include)) {
        const Vec3 seen = camera.WorldToViewport(point->Object().Transform().WorldPosition());
        // The view spans 0 to 1 from left to right. With the margin of 0.1, a point at 1.05 keeps
        // its pomm and one at 1.2 loses it. A negative z lies behind the camera. Height isn't
        // looked at.
        if (seen.z < 0 || seen.x < -BESIDE_THE_VIEW || seen.x > 1 + BESIDE_THE_VIEW) point->Clear();
    }
}

// ---- The street

Routine EventTotalPoint10010TopSpecialBgRoot::Setup(std::vector<int> charaIds) {
    std::vector<RoutineHandle> loads;
    // The set drops ids that come twice. The loads run side by side, and the loop below goes on
    // when the last of them is done.
    for (const int id : std::set(charaIds.begin(), charaIds.end())) loads.push_back(StartRoutine(LoadChara(id)));
    for (const RoutineHandle& load : loads) co_await load;
    SetupBgObjects();
}

Routine EventTotalPoint10010TopSpecialBgRoot::LoadChara(int charaId) {
    const auto keep = [this, charaId](GameObject& model) {
        auto& original = Utility::InstantiateAddComponent<EventTotalPoint10010TopSpecialChara>(model, Object(), false);
        // The model joins the crowd only when it arrives, so the order of chara follows the
        // loading and not the ids.
        original.Setup(charaId, controller);
        chara.push_back(original);
    };
    co_await OutGameUtil::LoadLowCharacter(charaId, {this, keep});
}

void EventTotalPoint10010TopSpecialBgRoot::SetupBgObjects() {
    const auto top = EventTopManagerBase::I();
    const auto camera = top ? top->EventTopModelManager()->CurrentDirectionCamera() : nullptr;
    for (int i = 0; i < createCount; ++i) {
        repeatBg.push_back(bgBase.Instantiate(Object()));
        Transform& place = repeatBg.back()->Object().Transform();
        place.position.z = range * float(i);
        // Pieces that start too far away stay empty until they have come round to the near end.
        if (place.position.z > disableDistance) {
            repeatBg.back()->DisableChara();
            continue;
        }
        repeatBg.back()->SetupChara(chara);
        // Only for a still street: in a moving one, a place emptied here could later scroll into
        // view with nobody in it.
        if (!IsValidScroll() && camera) repeatBg.back()->ChechFrustum(*camera);
    }
}

void EventTotalPoint10010TopSpecialBgRoot::OnFrame() {
    if (IsValidScroll()) UpdateBgPos();
}

void EventTotalPoint10010TopSpecialBgRoot::UpdateBgPos() {
    for (const auto& piece : repeatBg) {
        float& z = piece->Object().Transform().position.z;
        z += Time::DeltaTime() * scrollZ;
        if (z > range * float(createCount - 1)) {
            // Moves the piece back by the length of the whole row, which keeps the spacing even
            // and carries over what it went too far. With three pieces of range 1, one at 2.1 goes
            // to -0.9.
            z -= range * float(createCount);
            piece->SetupChara(chara);
        } else if (!piece->FarDisableChara() && z > disableDistance) {
            piece->DisableChara();
        }
    }
}

}
