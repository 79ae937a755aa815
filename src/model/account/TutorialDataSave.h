/*
 * Saves the player's tutorial progress on the server and fetches it again, both authorized. The
 * restore answer has the same two lists as the save request.
 */
#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct EventTutorialFlag;
struct TutorialFlag;

struct TutorialDataSaveRequest : Model<TutorialDataSaveRequest> {
    // Net:: keeps the template apart from the member, which is also called List.
    Net::List<TutorialFlag> List;
    Net::List<EventTutorialFlag> EventList;
};

struct TutorialDataSaveResponse : Model<TutorialDataSaveResponse> {};

struct TutorialDataRestoreRequest : Model<TutorialDataRestoreRequest> {};

struct TutorialDataRestoreResponse : Model<TutorialDataRestoreResponse> {
    Net::List<TutorialFlag> List;
    Net::List<EventTutorialFlag> EventList;
};

// The tutorials that the player has seen, a bit for each.
struct TutorialFlag : Model<TutorialFlag> {
    std::string Name;
    // Bits add up: with bits 0 and 2 set it is 1 + 4 = 5, so add a bit with OR to keep the others.
    int Value = 0;
};

struct ReleaseFlag : Model<ReleaseFlag> {
    bool IsReleaseSimplicityFriend = false;
    bool IsReleaseSupportItem = false;
    bool IsReleaseKoloCoordination = false;
};

struct ReleaseTime : Model<ReleaseTime> {
    DateTime ReleaseCL;
};

ENDPOINT(TutorialDataSaveApi, TutorialDataSaveRequest, TutorialDataSaveResponse, Post, "/api/tutorial-data/save",
         authorize)
ENDPOINT(TutorialDataRestoreApi, TutorialDataRestoreRequest, TutorialDataRestoreResponse, Get,
         "/api/tutorial-data/restore", authorize)

}
