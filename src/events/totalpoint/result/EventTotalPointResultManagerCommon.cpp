#include "events/totalpoint/result/EventTotalPointResultManagerCommon.h"
