/*
 * Registers the time request, which has no fields, and its answer.
 */
#include "model/TimeTopApi.h"

namespace Orbwell::Net {

SERIALIZER(TimeTopRequest)
SERIALIZER(TimeTopResponse, Time)

}
