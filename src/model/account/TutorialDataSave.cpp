/*
 * Names the serialized fields for saving and restoring tutorial progress, and those of the release
 * flags and the release time.
 */
#include "model/account/TutorialDataSave.h"

namespace Orbwell::Net {

SERIALIZER(TutorialDataSaveRequest, List, EventList)
SERIALIZER(TutorialDataSaveResponse)
SERIALIZER(TutorialDataRestoreRequest)
SERIALIZER(TutorialDataRestoreResponse, List, EventList)
SERIALIZER(TutorialFlag, Name, Value)
SERIALIZER(ReleaseFlag, IsReleaseSimplicityFriend, IsReleaseSupportItem, IsReleaseKoloCoordination)
SERIALIZER(ReleaseTime, ReleaseCL)

}
