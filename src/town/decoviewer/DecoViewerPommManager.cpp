/*
 * Places up to two pomms before the decoration and lets them step aside and return. The field is a
 * single row of points in which each standing place is followed by its place aside, so x + 1 is
 * the way out. The manager creates the pomms on the even points, and each remembers his own as the
 * point to come back to.
 */
#include "town/decoviewer/DecoViewerPommManager.h"
#include "model/town/CollectionRoom.h"
#include "town/decoviewer/DecoViewerManager.h"

namespace Orbwell {

// In pairs: where somebody stands, and where he steps aside.
constexpr Vec3 PLACES[] = {{-0.3f, 0.01f, -2.2f}, {-2, 0.01f, -2.2f},      {0.57f, 0.01f, -1.64f},
                           {2, 0.01f, -1.64f},    {-0.57f, 0.01f, -1.84f}, {-2, 0.01f, -1.84f}};
// So points 0 to 3 turn over one shoulder, 4 and 5 over the other.
constexpr int FIRST_TO_THE_RIGHT = 4;  // from here on one turns round over the other shoulder

// The last x and not the number of places: 5 for six of them.
DecoViewerField::DecoViewerField() { maxGridWidth = int(std::size(PLACES)) - 1; }

Vec3 DecoViewerField::PointToPosition(Point point) const {
    // None is no index into PLACES, so the base class answers for it.
    return point == Point::None ? StreetField::PointToPosition(point) : PLACES[std::size_t(point.x)];
}

// ---- One of them

void DecoViewerPomm::SetDefaultState() {
    // He has to stand on an even point by now, as PlaceAside is reckoned from this one.
    comeBackPoint = point();
    RoomPomm::SetDefaultState();
}

RoomPomm::Roles DecoViewerPomm::OwnRoles() const {
    using enum TownPommState;
    return {DECO_VIEWER_WATCH, DECO_VIEWER_REWARD, DECO_VIEWER_NEXT_REWARD};
}

std::string_view DecoViewerPomm::TapMotion() const {
    return point().x < FIRST_TO_THE_RIGHT ? TownMotion::MotionDecoWantBack : TownMotion::MotionDecoWantBackRight;
}

void DecoViewerPomm::ShowReward(int decoId) { DecoViewerManager::I()->ReloadDecoViewer(decoId, true, JOY_TIME); }

// Some of him would still be seen there, at the edge of the screen.
void DecoViewerPomm::OnUpdate() {
    // Only when he has arrived and stands still. Hidden earlier, he would vanish on his way.
    if (IsShow() && !Controller().IsMove() && point() == PlaceAside()) Hide();
}

void DecoViewerPomm::ComeBack() {
    // He was hidden on arriving aside, so he has to be seen again before he walks.
    Show();
    GoTo(comeBackPoint);
}

void DecoViewerPomm::GoTo(Point target) {
    if (point() == target) return;
    // He may still be on his way to the other point. That walk ends first, then the new point is
    // reserved before he sets out for it.
    Controller().MoveStop();
    Owner().Grid().Reserve(target);
    Controller().MoveToPoint(target, false);
}

// ---- All of them

Routine DecoViewerPommManager::Init(std::vector<int> actors, std::vector<Shared<Net::DecoReward>> rewards) {
    InitializeGrid(std::make_shared<DecoViewerField>());
    // Collects everybody who is taken: those who act and all who wish. The random choice below
    // leaves them out, so nobody appears twice.
    std::vector<int> others = std::move(actors);
    for (const auto& reward : rewards) others.push_back(reward->CharaId);
    const bool isWanted = !rewards.empty();
    if (isWanted) {
        const Ref<DecoViewerPomm> pomm = CreatePommObj<DecoViewerPomm>();
        co_await CreatePomm(pomm, rewards[0]->CharaId, {0, 0});
        // Creating him takes time, and he may be gone when it ends.
        if (pomm) pomm->SetReward(rewards[0]->DecoId);
    }
    // With a wish, its pomm stands at 0 and one more at 2: the next who wishes, or else somebody
    // random. Without any, two random ones stand at 2 and 4.
    for (int i = 0; i < (isWanted ? 1 : 2); ++i) {
        const bool waits = rewards.size() > 1;
        others.push_back(waits ? rewards[1]->CharaId : GetRandomUserCharaId(others, i == 0));
        const Ref<DecoViewerPomm> pomm = CreatePommObj<DecoViewerPomm>();
        co_await CreatePomm(pomm, others.back(), {2 + 2 * i, 0});
        if (pomm && waits) pomm->SetNextReward();
    }
}

void DecoViewerPommManager::GoAway() {
    for (const auto& pomm : GetAllPomm()) static_cast<DecoViewerPomm&>(*pomm).GoAway();
}

void DecoViewerPommManager::ComeBack() {
    for (const auto& pomm : GetAllPomm()) static_cast<DecoViewerPomm&>(*pomm).ComeBack();
}

}
