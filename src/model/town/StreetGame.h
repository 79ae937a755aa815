#pragma once
#include "net/Api.h"

// The small games of the street. All report in the same way.
namespace Orbwell::Net {

struct UserDeco;
struct UserParadePoint;

ENUM(MiniGameType, int, CountGame = 1, SelectGame = 2, HiddenChara = 3, LotGame = 4, LeftToRightChara = 5)
ENUM(MiniGameCategory, int, TapGame = 1, SearchGame = 2, DecoGame = 3, BackgroundCharaGame = 4)

// A pomm on the road offers it. There is none without a pomm.
struct TapGame : Model<TapGame> {
    int Id = 0;
    int CharaId = 0;
    MiniGameType Type{};
    int MaxScore = 0;  // of one play
    int HiScore = 0;
};

// Somebody hides in the scenery, perhaps several times.
struct HiddenChara : Model<HiddenChara> {
    int Id = 0;
    int CharaId = 0;
    int Count = 0;
    int ParadePoint = 0;  // for each that is found
};

// Somebody passes by behind the houses.
struct BackgroundCharaGame : Model<BackgroundCharaGame> {
    int Id = 0;
    Net::MiniGameType MiniGameType{};
    std::string AssetName;
    std::optional<DateTime> StartAt;
    std::optional<DateTime> EndAt;

    bool IsOpen(DateTime now) const;
};

struct MiniGameStartRequest : Model<MiniGameStartRequest> {
    int Id = 0;
};

struct MiniGameStartResponse : Model<MiniGameStartResponse> {};

struct MiniGameFinishRequest : Model<MiniGameFinishRequest> {
    int Id = 0;
    int Score = 0;
};

struct MiniGameFinishResponse : Model<MiniGameFinishResponse> {
    int AddParadePoint = 0;
    Shared<Net::UserParadePoint> UserParadePoint;
    Shared<Net::UserDeco> UserDeco;
};

ENDPOINT(MiniGameStartApi, MiniGameStartRequest, MiniGameStartResponse, Post, "/api/mini-game/start", authorize)
ENDPOINT(MiniGameFinishApi, MiniGameFinishRequest, MiniGameFinishResponse, Post, "/api/mini-game/finish", authorize)

}
