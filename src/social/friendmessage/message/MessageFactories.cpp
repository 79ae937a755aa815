#include "social/friendmessage/message/MessageFactories.h"
