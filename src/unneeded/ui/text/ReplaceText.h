#pragma once
#include "ui/text/ReplaceText.h"

namespace Orbwell {

// From the texts of an event, by its number and a key.
class EventReplaceText : public ReplaceTextBase {
    std::string FindText() override;

    int eventId = 0;

    REFLECT(EventReplaceText, ReplaceTextBase, eventId)
};

// All of them for rich labels.
class ReplaceQuillmark : public ReplaceText {
    REFLECT(ReplaceQuillmark, ReplaceText)
};

class SubMessageReplaceQuillmark : public SubMessageReplaceText {
    REFLECT(SubMessageReplaceQuillmark, SubMessageReplaceText)
};

class EventReplaceQuillmark : public EventReplaceText {
    REFLECT(EventReplaceQuillmark, EventReplaceText)
};

}
