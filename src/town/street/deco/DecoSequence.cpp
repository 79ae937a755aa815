/*
 * Turns a note's type and texts into a function that can be called on a decoration. DecodeAction
 * picks a decoder by the type; the decoder makes the action's struct, fills its listed fields from
 * the texts and binds it to one operation of IAction. The texts are parsed only then, so playing a
 * note is a plain call. Until a note is decoded, playing it does nothing.
 */
#include "town/street/deco/DecoSequence.h"
#include "core/sound/AudioData.h"
#include "core/text/NoteArguments.h"
#include "core/util/SceneObjects.h"
#include "town/street/deco/DecoActions.h"

namespace Orbwell {

namespace DecoAction {

// Arguments go to fields by their place. Reading ends at the first place without an argument, so
// the fields after it keep the values that the action began with, and texts beyond the last field
// are ignored.
static void Read(const NoteArguments& arguments, const Fields& fields) {
    for (std::size_t i = 0; i < fields.all.size() && arguments.Has(i); ++i) {
        const Field& field = fields.all[i];
        switch (field.type->kind) {
            case FieldKind::Bool: field.As<bool>() = arguments.Flag(i); break;
            case FieldKind::Float: field.As<float>() = arguments.Number(i); break;
            case FieldKind::List: field.As<Curve>() = ImportCurve(arguments.Text(i)); break;
            case FieldKind::Text: field.As<std::string>() = arguments.Text(i); break;
            default: field.SetNumber(arguments.Int(i));
        }
    }
}

// The unnamed parameter is there only so that the compiler can deduce Kind from the operation's
// signature.
template<auto Operation, class Kind>
static std::function<void(IAction&)> Bind(void (IAction::*)(const Kind&), const NoteArguments& arguments) {
    Kind action;
    Fields fields;
    action.ListFields(fields);
    Read(arguments, fields);
    // The action is captured by value, because the one that the fields refer to ends with this
    // call.
    return [action](IAction& deco) { (deco.*Operation)(action); };
}

template<auto Operation>
static std::function<void(IAction&)> Decode(const NoteArguments& arguments) {
    return Bind<Operation>(Operation, arguments);
}

using Decoder = std::function<void(IAction&)> (*)(const NoteArguments&);

// In the order of EventType.
constexpr Decoder DECODERS[] = {Decode<&IAction::Wait>,
                                Decode<&IAction::PlayMotion>,
                                Decode<&IAction::SetAnimationParam>,
                                Decode<&IAction::PlayPommMotion>,
                                Decode<&IAction::SetPommAnimationParam>,
                                Decode<&IAction::PommChangeParent>,
                                Decode<&IAction::PommChangeParentEnd>,
                                Decode<&IAction::PlaySE>,
                                Decode<&IAction::PlayJingle>,
                                Decode<&IAction::MiniGameStartWait>,
                                Decode<&IAction::MiniGameStart>,
                                Decode<&IAction::SetAnimationSpeed>,
                                Decode<&IAction::SetPommAnimationSpeed>,
                                Decode<&IAction::GoToEvent>,
                                Decode<&IAction::RandomGoToEvent>,
                                Decode<&IAction::RandomWait>,
                                Decode<&IAction::ChangeParent>,
                                Decode<&IAction::ChangeParentToPomm>,
                                Decode<&IAction::StopLoopAudio>,
                                Decode<&IAction::SetObjectActive>};

bool Note::DecodeAction() {
    // The table has 20 decoders, so 0 to 19 are known. The default type of -1 fails here and
    // leaves the action empty.
    const bool isKnown = int(type) >= 0 && int(type) < int(std::size(DECODERS));
    action = isKnown ? DECODERS[int(type)]({args}) : nullptr;
    return isKnown;
}

}

// Stops at the first note of an unknown kind, and the notes after it stay undecoded. A sequence
// without notes counts as set up.
bool DecoSequence::SetUp() { return std::ranges::all_of(notes, &DecoAction::Note::DecodeAction); }

std::vector<HeldSE> DecoSequence::HoldAudio() const {
    std::vector<HeldSE> held;
    for (const auto& sound : audioData) held.push_back(HoldSE(sound));
    return held;
}

}
