/*
 * Registers the empty time request and its answer's Time.
 */
#include "model/account/TimeTopApi.h"

namespace Orbwell::Net {

SERIALIZER(TimeTopRequest)
SERIALIZER(TimeTopResponse, Time)

}
