/*
 * Runs a skill's sequence as a timeline: OnFrame advances the clock and then plays the notes that
 * have come due, in the order of the list. The clock follows frame time, but takes its time from
 * the movie while that plays. An action that hasn't finished holds up both clock and notes, and
 * the status Stop marks this wait. Actions use the player to gather bubbles in named groups, draw
 * charas and jump to labels. Clear ends the use and unselects what the groups still hold.
 */
#include "ingame/skill/sequence/Player.h"
#include "core/time/Time.h"
#include "core/util/Utility.h"
#include "engine/base/Random.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/bubble/BubbleObject.h"
#include "ingame/skill/SkillMovie.h"
#include "ingame/skill/sequence/Action.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell::Skill {

constexpr int MoviePlayerKickWaitCount = 10;  // frames that a movie may stand still
constexpr int MoviePlayerTryCreateCount = 3;  // how often it is begun anew in one use of the skill

void Player::Play(Ref<Sequence> playedSequence) {
    // Ends a use that is still running, so that its bubbles are unselected and the release handler
    // isn't added twice.
    Clear();
    sequence = playedSequence;
    status = Status::PlayingBeforeMovie;
    elapsedTime = 0;
    nextNote = 0;
    movieWatch = {};
    // One seed serves the whole use of the skill: it goes into each Calc and into the draws that
    // ask for a repeatable result.
    seed = GameRandom().Range(0, std::numeric_limits<int>::max());
    BubbleManager::I()->onReleaseBubble.Add(this, &Player::OnReleaseBubble);
    SetEnabled(true);
}

void Player::Pause(bool pause) {
    isPause = pause;
    if (movie) movie->Pause(pause);
}

void Player::Clear() {
    StopRoutines();
    if (sequence) movie->Stop();
    BubbleManager::I()->onReleaseBubble.Remove(this, &Player::OnReleaseBubble);
    // The groups are emptied before the loop, so that nothing Unselect sets off can change the
    // lists being walked. Released bubbles are null by now.
    for (const auto& [name, bubbles] : std::exchange(groups, {}))
        for (const auto& bubble : bubbles)
            if (bubble) bubble->Unselect();
    sequence = nullptr;
    status = Status::Stop;
    SetEnabled(false);
}

void Player::OnFrame() {
    if (isPause) return;
    if (!sequence || elapsedTime > sequence->totalTime) return Clear();
    AdvanceClock();
    PlayDueNotes();
}

// ---- The clock

void Player::AdvanceClock() {
    if (status == Status::Stop) return;
    if (status == Status::PlayingMovie) return FollowMovie();
    elapsedTime += Time::DeltaTime();
    if (status == Status::PlayingAfterMovie || elapsedTime <= sequence->movieStartTime) return;
    movie->Play();
    // Drops what the frame ran over: with a start at 2.0 and the clock at 2.02, it goes back to
    // 2.0, where the movie begins.
    elapsedTime = sequence->movieStartTime;
    status = Status::PlayingMovie;
}

// A movie that doesn't come is done without; one that gets stuck has a few more tries first.
void Player::FollowMovie() {
    const std::optional<std::int64_t> time = movie->Microseconds();
    // The movie's own time counts from its start. At 2,500,000 microseconds, with a movieStartTime
    // of 1.5, the clock stands at 4.0.
    if (time) elapsedTime = float(*time) / 1000 / 1000 + sequence->movieStartTime;
    if (movie->HasEnded()) status = Status::PlayingAfterMovie;
    const bool hasMoved = time && std::exchange(movieWatch.lastTime, *time) != *time;
    movieWatch.stillFrames = hasMoved ? 0 : movieWatch.stillFrames + 1;
    if (movieWatch.stillFrames <= MoviePlayerKickWaitCount) return;
    // Reached in the 11th frame in a row without movement. A movie that gives no time is given up
    // at once, one that stands still is begun anew three times and given up at the fourth.
    if (!time || ++movieWatch.restarts > MoviePlayerTryCreateCount) {
        status = Status::PlayingAfterMovie;
        return;
    }
    movie->Stop();
    movie->Play();
    movieWatch.stillFrames = 0;
}

// ---- The notes

// What follows a jump is due by the time before it. Jumps that go round and round go on in the next frame.
void Player::PlayDueNotes() {
    // Taken once, because a jump changes elapsedTime during the loop.
    const float now = elapsedTime;
    // The limit of twice the number of notes lets a jump back replay much of the list, yet ends
    // the frame when labels and jumps form a loop.
    for (std::size_t rest = 2 * sequence->notes.size(); rest > 0 && nextNote < sequence->notes.size(); --rest) {
        const Note& note = sequence->notes[nextNote];
        if (note.time > now) return;
        // Setting Stop before Play marks the note as begun. If its action needs more frames, the
        // next pass finds Stop here, doesn't play it again and only asks whether it has finished.
        if (std::exchange(status, Status::Stop) != Status::Stop) note.action->Play(*this);
        if (!note.action->HasFinished()) return;
        status = Status::PlayingAfterMovie;
        // After a jump nextNote is the label itself, so this goes on with the note behind it.
        ++nextNote;
    }
}

// The search begins at nextNote, which is still the note being played when an action asks from its
// Play. It can therefore find itself.
Ref<Action> Player::FindComing(Note::EventType type) const {
    const auto& notes = sequence->notes;
    const auto found = std::ranges::find(notes.begin() + std::ptrdiff_t(nextNote), notes.end(), type, &Note::type);
    return found == notes.end() ? nullptr : found->action.get();
}

bool Player::IsWaitingFor(const Action& action) const {
    return sequence && status == Status::Stop && sequence->notes[nextNote].action.get() == &action;
}

// ---- For actions

float Player::Calc(const VersatileFloat& value) const { return value.CalcFloat(seed); }
// Rounds down, also below zero: 2.9 gives 2, and -0.5 gives -1.
int Player::CalcCount(const VersatileFloat& value) const { return int(std::floor(Calc(value))); }
Vec3 Player::Calc(const VersatileVector3& value) const { return value.CalcVector3(seed); }

Player::Bubbles Player::Selected(const std::string& groupName) const {
    const auto group = groups.find(groupName);
    Bubbles bubbles = group == groups.end() ? Bubbles() : group->second;
    std::erase_if(bubbles, std::logical_not());
    return bubbles;
}

// Makes sure that the group exists, even if empty, and leaves the members of an existing one
// alone.
Player::Bubbles Player::OpenGroup(const std::string& groupName) {
    groups.try_emplace(groupName);
    return Selected(groupName);
}

bool Player::HasAnyMember(const std::string& groupName) const {
    return HasGroup(groupName) && !groups.at(groupName).empty();
}

// The place of a released bubble stays in the group as null. Selected leaves such places out, but
// HasAnyMember still counts them.
void Player::OnReleaseBubble(Ref<BubbleObject> bubble) {
    for (auto& [name, bubbles] : groups) std::ranges::replace(bubbles, bubble, Ref<BubbleObject>());
}

void Player::Add(const std::string& groupName, const Bubbles& bubbles) {
    Bubbles& group = groups[groupName];
    for (const auto& bubble : bubbles) {
        group.push_back(bubble);
        bubble->Select();
    }
}

// A count of 0 or less takes all candidates. With 8 candidates and a count of 3, the shuffle makes
// it a random three.
void Player::Select(const std::string& groupName, Bubbles candidates, int count) {
    Utility::ShuffleSelf(candidates, GameRandom());
    if (count > 0 && count < int(candidates.size())) candidates.resize(count);
    Add(groupName, candidates);
}

void Player::Replace(const std::string& groupName, const Bubbles& replacements) {
    // Selected gives a copy, so a bubble that is released while it fades can't disturb this loop.
    for (const auto& bubble : Selected(groupName)) {
        bubble->Unselect();
        bubble->FadeOut();
    }
    groups.erase(groupName);
    Add(groupName, replacements);
}

Shared<const BubbleCharaData> Player::FindChara(int charaId) {
    const CharaList& charas = GameManager::I()->CharaDataList();
    const auto found = std::ranges::find(charas, charaId, [](const auto& data) { return data->CharaId; });
    return found == charas.end() ? nullptr : *found;
}

// An index past the end gives the last chara: with 5 of them, 9 gives the one at 4. A negative
// index or an empty list gives null.
Shared<const BubbleCharaData> Player::CharaAt(int index) {
    const CharaList& charas = GameManager::I()->CharaDataList();
    return index < 0 || charas.empty() ? nullptr : charas[std::min<std::size_t>(index, charas.size() - 1)];
}

// The targetIndexes are places in the shuffled deckIndexes, not in the deck. If 4, 7, 9 is
// shuffled to 9, 4, 7, the targets 0 and 2 draw the deck's charas 9 and 7. One index out of range
// makes the whole result empty.
CharaList Player::DrawCharas(int randomSeed, std::vector<int> deckIndexes,
                             const std::vector<int>& targetIndexes) const {
    const CharaList& deck = GameManager::I()->DeckCharaDataList();
    const auto isWithin = [](const std::vector<int>& indexes, std::size_t size) {
        return std::ranges::all_of(indexes, [=](int index) { return index >= 0 && index < int(size); });
    };
    if (!isWithin(deckIndexes, deck.size()) || !isWithin(targetIndexes, deckIndexes.size())) return {};
    // The same positive randomSeed repeats the same shuffle within one use of the skill, given the
    // same indexes. Since seed is never negative, the difference can't overflow.
    Random random = randomSeed > 0 ? Random(seed - randomSeed) : Utility::NewRandom();
    Utility::ShuffleSelf(deckIndexes, random);
    CharaList drawn;
    for (const int index : targetIndexes) drawn.push_back(deck[deckIndexes[index]]);
    return drawn;
}

// Takes the first label of that name. An unknown one is logged and leaves clock and place as they
// are.
void Player::JumpTo(const std::string& label) {
    const auto& notes = sequence->notes;
    const auto found = std::ranges::find_if(notes, [&](const Note& note) {
        return note.type == Note::EventType::Label && !note.args.empty() && note.args[0] == label;
    });
    if (found == notes.end()) return LogError(fmt::format("the skill {} has no label {}", sequence->name, label));
    nextNote = found - notes.begin();
    elapsedTime = found->time;
    OnJumpSkillAction(label);
}

}
