/*
 * Names to the serializer the fields of message summaries and of the calls that list and open
 * them.
 */
#include "model/inbox/MessageSummary.h"

namespace Orbwell::Net {

SERIALIZER(MessageSummary, Id, Title, UnReadFlag, CreatedAt)
SERIALIZER(MessageListRequest)
SERIALIZER(MessageListResponse, MessageSummaries)
SERIALIZER(MessageOpenRequest, MessageId)
SERIALIZER(MessageOpenResponse, MessageBody, Url)

}
