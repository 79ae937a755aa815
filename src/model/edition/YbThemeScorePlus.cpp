/*
 * Names the fields of a theme's score bonus for serializing.
 */
#include "model/edition/YbThemeScorePlus.h"

namespace Orbwell::Net {

SERIALIZER(YbThemeScorePlus, ThemeId, MainCaptain, MainAssist, EventCaptain, EventAssist, CastleCaptain, CastleAssist)

}
