/*
 * Places the pomms of the collection room and gives them their roles. The one whose wish comes
 * true now stands alone in row 0; behind him, row 1 takes those with later wishes first and then
 * random charas of the player. All ids are chosen and fetched before the first pomm is made, so
 * their indices must match in both loops.
 */
#include "town/rooms/collection/CollectionRoomPomms.h"
#include "town/rooms/collection/CollectionRoomManager.h"

namespace Orbwell {

constexpr float WISHING_PLACE = 1.02f;
constexpr float FIRST_ROW = 1.2f, ROW_DEPTH = 1.4f;
constexpr float ABOVE_FLOOR = 0.01f;

Vec3 CollectionRoomField::PointToPosition(Point point) const {
    if (point == Point::None) return StreetField::PointToPosition(point);
    // Row 0 ignores the column, so it has room for only one. Row 1 lies at a depth of 1.2 + 1.4 =
    // 2.6.
    return {point.y == 0 ? WISHING_PLACE : ColumnAt(point.x), ABOVE_FLOOR, FIRST_ROW + ROW_DEPTH * float(point.y)};
}

RoomPomm::Roles CollectionRoomPomm::OwnRoles() const {
    using enum TownPommState;
    return {COLLECTION_ROOM_WATCH, COLLECTION_ROOM_REWARD, COLLECTION_ROOM_NEXT_REWARD};
}

void CollectionRoomPomm::ShowReward(int decoId) {
    // The delay leaves time for his joy before the scene changes.
    CollectionRoomManager::I()->MoveToDecoViewer(decoId, true, JOY_TIME);
}

Routine CollectionRoomPommManager::CreatePomms() {
    const auto room = CollectionRoomManager::I();
    const auto [interval, count] = OnlookersOf(Field().MaxGridWidth());
    const auto wish = room->CurrentAvailableDecoReward();
    const auto next = room->NextAvailableDecoRewards();
    // Place 0 is kept even without a wish, so onlooker i is always at i + 1. The growing list also
    // keeps the random choice from taking somebody twice while others are left.
    std::vector<int> known{wish ? wish->CharaId : 0};
    for (int i = 0; i < count; ++i)
        known.push_back(i < int(next.size()) ? next[std::size_t(i)].CharaId : GetRandomUserCharaId(known));
    co_await Fetch(known);
    if (wish) {
        const Ref<RoomPomm> pomm = CreatePommObj<CollectionRoomPomm>();
        co_await CreatePomm(pomm, wish->CharaId, {0, 0});
        // The reference is empty if his model couldn't be loaded.
        if (pomm) pomm->SetReward(wish->DecoId);
    }
    for (int i = 0; i < count; ++i) {
        const bool isWaiting = i < int(next.size());
        const Ref<RoomPomm> pomm = CreatePommObj<CollectionRoomPomm>();
        // Waiting ones stand 2 cells apart, the others at the wide interval. With an interval of 4
        // and two waiting, the columns are 0, 2, 8, 12 and so on; as the interval is at least 2,
        // no two meet.
        co_await CreatePomm(pomm, known[std::size_t(i) + 1], {i * (isWaiting ? MinPommInterval : interval), 1});
        if (pomm && isWaiting) pomm->SetNextReward();
    }
}

}
