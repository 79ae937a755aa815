/*
 * Lists the members that an error report carries; its answer has none.
 */
#include "unneeded/model/account/ClientErrorRegister.h"

namespace Orbwell::Net {

SERIALIZER(ClientErrorRegisterRequest, Message, Trace)
SERIALIZER(ClientErrorRegisterResponse)

}
