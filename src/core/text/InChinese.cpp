/*
 * Answers with the table's entry for a text, or the text itself.
 */
#include "core/text/InChinese.h"
#include "core/text/MessageData.h"
#include "core/text/MessageManager.h"
#include "engine/content/Bundle.h"

namespace Orbwell {

std::string InChinese(std::string_view text) {
    // The manager is only tested for null; the table comes from Resources.
    if (const Ref<MessageData> table = MessageManager::I() ? Resources::Load<MessageData>("in_chinese") : nullptr)
        if (const auto said = table->messages.find(text); said != table->messages.end()) return said->second;
    return std::string(text);
}

}
