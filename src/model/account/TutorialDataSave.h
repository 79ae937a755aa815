#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct EventTutorialFlag;
struct TutorialFlag;

struct TutorialDataSaveRequest : Model<TutorialDataSaveRequest> {
    Net::List<TutorialFlag> List;
    Net::List<EventTutorialFlag> EventList;
};

struct TutorialFlag : Model<TutorialFlag> {
    std::string Name;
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

}
