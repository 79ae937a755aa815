/*
 * Runs a skill as a list of timed notes, one frame at a time. OnFrame advances the clock, starts
 * each note that is due and waits for its action to finish before the next. Actions call back into
 * the player to select bubbles, draw characters or jump to a label. Play sets up a fresh run and
 * enables the component; Clear lets go of the bubbles and disables it.
 */
#include "ingame/skill/Player.h"
#include "core/time/Time.h"
#include "core/util/Utility.h"
#include "engine/Random.h"
#include "ingame/bubble/BubbleObject.h"
#include "ingame/skill/Action.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell::Skill {

void Player::Play(Ref<Sequence> playedSequence) {
    Clear();
    sequence = playedSequence;
    elapsedTime = 0;
    nextNote = 0;
    isWaitingForAction = false;
    // Drawn once for each use, so that calculations with the same value agree within it.
    seed = GameRandom().Range(0, std::numeric_limits<int>::max());
    SetEnabled(true);
}

void Player::Clear() {
    for (const auto& [name, bubbles] : std::exchange(groups, {}))
        for (const auto& bubble : bubbles)
            if (bubble) bubble->Unselect();
    sequence = nullptr;
    SetEnabled(false);
}

void Player::OnFrame() {
    if (isPause) return;
    // Checked before the clock moves on, so the frame that passes the end still plays its notes.
    // With a total of 2 and a step from 1.99 to 2.02, a note at 2 gets its turn, and the next
    // frame clears.
    if (!sequence || elapsedTime > sequence->totalTime) return Clear();
    if (!isWaitingForAction) elapsedTime += Time::DeltaTime();

    // What follows a jump is due by the time before it. Jumps that go round and round go on in the next frame.
    const float now = elapsedTime;
    // The budget bounds a loop of jumps: 5 notes allow 10 steps in a frame.
    for (std::size_t rest = 2 * sequence->notes.size(); rest > 0 && nextNote < sequence->notes.size(); --rest) {
        const Note& note = sequence->notes[nextNote];
        if (note.time > now) return;
        // The flag also tells that the note has been started, so an action that takes several
        // frames is played once and afterwards just asked whether it has finished.
        if (!std::exchange(isWaitingForAction, true)) note.action->Play(*this);
        if (!note.action->HasFinished()) return;
        isWaitingForAction = false;
        ++nextNote;
    }
}

// ---- For actions

float Player::Calc(const VersatileFloat& value) const { return value.CalcFloat(seed); }
// Rounds down: 2.7 gives 2, and -0.5 gives -1.
int Player::CalcCount(const VersatileFloat& value) const { return int(std::floor(Calc(value))); }
Vec3 Player::Calc(const VersatileVector3& value) const { return value.CalcVector3(seed); }

Player::Bubbles Player::Selected(const std::string& groupName) const {
    const auto group = groups.find(groupName);
    return group == groups.end() ? Bubbles() : group->second;
}

void Player::Select(const std::string& groupName, Bubbles candidates, int count) {
    // Shuffling comes before the cut, or the first candidates would win each time. What is left is
    // added to the group, not put in place of it.
    Utility::ShuffleSelf(candidates, GameRandom());
    if (count > 0 && count < int(candidates.size())) candidates.resize(count);
    Bubbles& group = groups[groupName];
    for (const auto& bubble : candidates) {
        group.push_back(bubble);
        bubble->Select();
    }
}

void Player::Replace(const std::string& groupName, const Bubbles& replacements) {
    for (const auto& bubble : std::exchange(groups[groupName], replacements)) {
        bubble->Unselect();
        bubble->FadeOut();
    }
    for (const auto& bubble : replacements) bubble->Select();
}

std::shared_ptr<const BubbleCharaData> Player::FindChara(int charaId) {
    const CharaList& charas = GameManager::I()->CharaDataList();
    const auto found = std::ranges::find(charas, charaId, [](const auto& data) { return data->CharaId; });
    return found == charas.end() ? nullptr : *found;
}

std::shared_ptr<const BubbleCharaData> Player::CharaAt(int index) {
    const CharaList& charas = GameManager::I()->CharaDataList();
    // With 3 characters, index 5 gives the third and -1 gives null.
    return index < 0 || charas.empty() ? nullptr : charas[std::min<std::size_t>(index, charas.size() - 1)];
}

CharaList Player::DrawCharas(int randomSeed, std::vector<int> deckIndexes,
                             const std::vector<int>& targetIndexes) const {
    const CharaList& deck = GameManager::I()->DeckCharaDataList();
    const auto isWithin = [](const std::vector<int>& indexes, std::size_t size) {
        return std::ranges::all_of(indexes, [=](int index) { return index >= 0 && index < int(size); });
    };
    // The targets count within deckIndexes, not within the deck. If {1, 2, 4} is shuffled to {4,
    // 1, 2}, the targets {0, 2} give the characters at 4 and 2 of the deck.
    if (!isWithin(deckIndexes, deck.size()) || !isWithin(targetIndexes, deckIndexes.size())) return {};
    Random random = randomSeed > 0 ? Random(seed - randomSeed) : Utility::NewRandom();
    Utility::ShuffleSelf(deckIndexes, random);
    CharaList drawn;
    for (const int index : targetIndexes) drawn.push_back(deck[deckIndexes[index]]);
    return drawn;
}

void Player::JumpTo(const std::string& label) {
    const auto& notes = sequence->notes;
    const auto found = std::ranges::find_if(notes, [&](const Note& note) {
        return note.type == Note::EventType::Label && !note.args.empty() && note.args[0] == label;
    });
    // An unknown label leaves clock and position as they are, so the skill goes on with the next
    // note.
    if (found == notes.end()) return LogError(fmt::format("the skill {} has no label {}", sequence->name, label));
    // When a note's action jumps, OnFrame still adds one afterwards. A label at 3 therefore goes
    // on with note 4.
    nextNote = found - notes.begin();
    elapsedTime = found->time;
}

}
