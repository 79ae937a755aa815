/*
 * Names the fields of the portal page's request, which goes by portal id, and of its answer.
 */
#include "model/banner/PortalTop.h"

namespace Orbwell::Net {

SERIALIZER(PortalTopRequest, PortalId)
SERIALIZER(PortalTopResponse, Portal, StartAt)

}
