/*
 * Decides whether a background game is open, and lists the fields of the street's games and their
 * messages.
 */
#include "model/town/StreetGame.h"

namespace Orbwell::Net {

SERIALIZER(TapGame, Id, CharaId, Type, MaxScore, HiScore)
SERIALIZER(HiddenChara, Id, CharaId, Count, ParadePoint)
SERIALIZER(BackgroundCharaGame, Id, MiniGameType, AssetName, StartAt, EndAt)

bool BackgroundCharaGame::IsOpen(DateTime now) const {
    using enum Net::MiniGameType;
    // An unset date leaves its side open, and both dates themselves still count. A type of 0, as
    // in a fresh object, or one above 5 is closed.
    return MiniGameType >= CountGame && MiniGameType <= LeftToRightChara && (!StartAt || *StartAt <= now) &&
           (!EndAt || now <= *EndAt);
}

SERIALIZER(MiniGameStartRequest, Id)
SERIALIZER(MiniGameStartResponse)
SERIALIZER(MiniGameFinishRequest, Id, Score)
SERIALIZER(MiniGameFinishResponse, AddParadePoint, UserParadePoint, UserDeco)

}
