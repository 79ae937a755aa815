#include "net/Error.h"

namespace Orbwell::Net {

SERIALIZER(Error, Message, Code, Type, File, Line, Trace)

}
