#pragma once
#include "ingame/stage/InGameParam.h"

// What the server is told about one play. Stages of the map, the score attack and events each have endpoints of their
// own; what their answers change of the player's holdings is saved here.
namespace Orbwell {

namespace Net {
struct PuzzlePlayLog;
}

// Asks for a stage of the map, as the player's character would play it.
Ask<Shared<InGameParam>> RequestStage(int stageId);

// A play can't do without the answers to these two: where the server refuses for good, they leave the stage and
// never end.

// Gives the stage its token.
Routine RequestStart(Shared<InGameParam> stage);

struct FinishedPlay {
    int score = 0;
    int maxCombo = 0;
    int missionValue = 0;
    Shared<Net::PuzzlePlayLog> log;
};
Routine RequestFinish(Shared<InGameParam> stage, FinishedPlay play, Shared<SceneInGameResultParam> result);

// The boosts and the price of a continue, for its dialog. False when the server has no offer.
Ask<> RequestFailureOptions(const InGameParam& stage);

}
