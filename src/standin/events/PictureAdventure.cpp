/*
 * Shows the stages of an adventure as pieces of jigsaw pictures. Both handlers go through PieceOf,
 * which turns a stage number into a picture and a place in it: the top tells the piece for the
 * present stage, a finished play those for the stages it reports.
 */
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/adventure/AdventureEventBehaviour.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/stage/AttractionResult.h"
#include "standin/events/Adventure.h"
#include "standin/events/Calendar.h"

// The adventure whose stages are pieces of pictures.
namespace Orbwell {

using Net::AdventureEventBehaviourType;

// The id of its picture, and its place there, from 0. Behind the last one it is that which the last picture lacks.
static Net::List<int> PieceOf(const RunningEvent& event, int stage) {
    Net::List<int> place;
    // Stages count from 1, and a picture that is passed takes its pieces off the number: with
    // pictures of 4 and 6 pieces, stage 7 starts as 6 and becomes place 2 in the second.
    int piece = stage - 1;
    for (const Net::AdventureEventBehaviour& picture : event.plan.Top->AdventureEvent->Behaviours) {
        if (picture.BehaviourType != AdventureEventBehaviourType::JigsawAsset) continue;
        // Set before the test, so that the last picture stays when there are no more: stage 11
        // gives place 6 there. Without pictures the list is empty.
        place = {picture.IntParams[0], piece};
        const int pieces = picture.IntParams[1];
        if (piece < pieces) break;
        piece -= pieces;
    }
    return place;
}

static void ShowPictures(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    const auto mine = PieceOf(event, AdventureStage(event));
    response.AdventureEvent->Behaviours.Add(Net::AdventureEventBehaviour{
        .BehaviourType = AdventureEventBehaviourType::JigsawStatus, .IntParams = mine});
}

static void FinishPieces(RunningEvent& event, const Net::EventFinishRequest&, Net::EventFinishResponse& response) {
    Net::AdventureEventResult& result = *response.AttractionResult->EventResult->AdventureEventResult;
    result.IntParams = {event.Id()};
    for (Net::AdventureEventStageProgress& piece : result.StageProgresses) piece.IntParams = PieceOf(event, piece.Stage);
}

static const EventKind PICTURE_ADVENTURE(10013, [](EventKind& kind) {
    kind.Also<Net::EventTopApi>(&ShowPictures);
    kind.Also<Net::EventFinishApi>(&FinishPieces);
});

}
