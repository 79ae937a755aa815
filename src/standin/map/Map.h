#pragma once

namespace Orbwell::Net {
struct Attraction;
struct AttractionDirection;
struct AttractionFinishResponse;
struct Guide;
struct InGameData;
struct Map;
struct ScoreAttack;
struct Stage;
}

// The map of the stand-in for the server. Each guide is a record, content/server/records/map_1.json and so on, which
// remembers the stars and what they have opened. The challenge of a guide is made from its record.
namespace Orbwell::StandInMap {

Net::Map& MapOf(int guideId);     // without attractions, where there is no such guide
Net::Guide GuideOf(int guideId);  // with its stars counted
Net::ScoreAttack& Castle();       // the same on all maps; it opens with the second location

// The number of the records "stage_N" and "puzzle_N". Each stage of a guide has its own; events share a few.
int PuzzleOf(int stageId);
int DifficultyOf(int stageId);  // of a guide event, from 1

// Null where the map has no such stage.
const Net::Stage* FindStage(int stageId);

// The first of them, told as that stage.
Net::InGameData DataOf(int stageId);

// Keeps the stars of a stage of that location, also of an event's, and opens the next one there. Tells how many it had.
int WinStage(Net::Attraction& attraction, int stageId, int stars, Net::AttractionDirection& direction);

// The same on the map, where it may open more. The answer tells all that has changed.
void RememberStage(int stageId, int stars, Net::AttractionFinishResponse& response);

}
