#include "model/puzzle/PartyProgress.h"

namespace Orbwell::Net {

SERIALIZER(PartyProgress, InGameMissionProgresses)

}
