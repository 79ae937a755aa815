/*
 * Plays the note written in an animation clip's event on the StreetDecoModel above, decoding a
 * text when it first comes and keeping the note by that text.
 */
#include "town/street/deco/DecoAnimationEventReceiver.h"
#include "engine/base/Text.h"
#include "town/street/deco/StreetDecoModel.h"

namespace Orbwell {

using DecoAction::Note;

static Note ReadNote(const std::string& text) {
    Note note;
    note.args = Split(text);
    note.type = Note::EventType(ReadNumber<int>(Trim(note.args.front())).value_or(-1));
    note.args.erase(note.args.begin());
    if (!note.DecodeAction()) LogError("a clip of a decoration has an event that can't be read: " + text);
    return note;
}

void DecoAnimationEventReceiver::PlayAction(const std::string& text) {
    auto known = notes.find(text);
    // A text that can't be read is kept as well: its action stays empty, so playing it does
    // nothing and the error is logged only once.
    if (known == notes.end()) known = notes.emplace(text, ReadNote(text)).first;
    if (const auto owner = Object().FindComponentAbove<StreetDecoModel>()) known->second.PlayAction(*owner);
}

void DecoAnimationEventReceiver::PlaySE(int id) { PlayAction(fmt::format("{},{}", int(Note::EventType::PlaySE), id)); }

}
