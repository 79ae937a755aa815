/*
 * Looks up a label's text by its key when the object wakes. OnWake() calls the FindText() of the
 * subclass, and SetText() keeps the result and writes it to the label; SetString() takes the same
 * way later with a new key.
 */
#include "ui/text/ReplaceText.h"
#include "core/text/MessageManager.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"

namespace Orbwell {

static std::string PathOf(const GameObject& object) {
    const auto parent = object.Parent();
    return parent ? PathOf(*parent) + "/" + object.name : object.name;
}

void ReplaceTextBase::OnWake() {
    // A lookup that throws is logged with the object's path and leaves the text alone.
    try {
        SetText(FindText());
    } catch (const std::exception& failure) {
        LogError(fmt::format("[ReplaceText] {} : {}", failure.what(), PathOf(Object())));
    }
}

void ReplaceTextBase::SetText(std::string newText) {
    text = std::move(newText);
    if (_text) _text->text = text;
}

// ---- From the main table

static std::optional<Message> ReadMessage(std::string_view key) {
    // Digits are tried first: "12" is taken as the id 12, not as a name.
    if (const auto number = ReadNumber<int>(key)) return Message(*number);
    return ValueOf<Message>(key);
}

Message ReplaceText::GetMessageKey() {
    if (keyString.empty()) keyString = NameOf(Message::MAX_NUM);
    if (const auto message = ReadMessage(keyString)) return *message;
    LogError("there is no message " + keyString);
    return Message::MAX_NUM;
}

std::string ReplaceText::FindText() { return MessageManager::I()->GetMessage(GetMessageKey()); }

void ReplaceText::SetString(Message message) {
    keyString = NameOf(message);
    SetText(FindText());
}

// ---- From those of campaigns and events

std::string SubMessageReplaceText::FindText() { return MessageManager::I()->GetSubMessage(id, keyString); }
}
