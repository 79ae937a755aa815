#include "net/Error.h"

namespace Orbwell::Net {

// Its words may quote what was sent, such as the token.
SERIALIZER(Error, Secret(Message), Code, Type, File, Line, Secret(Trace))

}
