#pragma once
#include "core/Game.h"
#include "engine/flow/Routine.h"

namespace Engine {
class Camera;
}

// What pomms and pieces do in the scenery of a jigsaw.
namespace Orbwell {

class EventPommController;
class JigsawController;

// A pomm brings a piece to its place on the board: the camera comes near, he lays it down, and walks home.
struct PieceCarrier {
    Ref<EventPommController> pomm;
    Ref<JigsawController> board;
    Ref<Camera> camera;
    std::string joy;             // his motion at home
    bool looksAtPlayer = false;  // there, in place of where he looked before
    Action<> onPut, onLeave, onHome;
};
Routine CarryPiece(PieceCarrier carrier, int index);  // ends with the camera back, while he may still walk
bool IsCarrierWalking();

// Grey and with either side up, they lie on the places of their numbers, which may then fall.
void PutOnPlaces(JigsawController& board, GameObject& places, int first);

// Each in one of three ways: "Joy_01" to "Joy_03".
void PlayJoy(const std::vector<Ref<EventPommController>>& charas, std::string_view joy = "Joy");

}
