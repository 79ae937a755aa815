/*
 * Looks the text up by the event's number and the key.
 */
#include "unneeded/ui/text/ReplaceText.h"
#include "core/text/MessageManager.h"

namespace Orbwell {

std::string EventReplaceText::FindText() { return MessageManager::I()->GetSubMessage(eventId, keyString); }

}
