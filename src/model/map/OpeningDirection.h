/*
 * Describes the directions shown at an opening and the music that replaces the usual, each with an
 * end. The kinds of music have scattered numbers listed out of order, so none can be used as a
 * position.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(DirectionType, int, None = 0, Event = 1, Guide = 2, Mission = 3, Treasure = 4, Shop = 5, CompletedMission = 6)

ENUM(BgmType, int, WorldMap = 0, TicketMenu = 400, Title = 1, CosmicMenu = 402, PrepareOpening = 4, GachaNormal = 403,
     TownDay = 100, GachaPremium = 404, TownNight = 101, GachaTopBgmId = 405, PuzzleFever = 201, GachaBgmId = 406,
     PuzzleClear = 202, Parade = 1101, PuzzleFailed = 213, CastleEntrance = 1214, ScoreAttackClear = 215,
     TownMiniGame = 2101, MyPommuMenu = 300, PuzzleClear2 = 9998, ScoreAttackClear2 = 9999)

struct OpeningDirection : Model<OpeningDirection> {
    std::uint32_t Id = 0;
    std::uint32_t EventId = 0;
    /* Net:: keeps the type apart from the member of the same name. */
    Net::DirectionType DirectionType{};
    std::string AssetName;
    std::uint32_t SoundId = 0;
    std::uint32_t JingleId = 0;
    std::string NewsUrl;
    DateTime StartAt;
    DateTime EndAt;

    bool IsExpire() const;
};

struct Bgm : Model<Bgm> {
    Net::BgmType BgmType{};
    int BgmId = 0;
    DateTime EndAt;

    /* Two entries of the same type have the same key, whatever their BgmId. */
    Net::BgmType GetKey() const { return BgmType; }
};

}
