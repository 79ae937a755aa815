#include "ingame/skill/Player.h"
#include "core/time/Time.h"
#include "core/util/Utility.h"
#include "engine/Random.h"
#include "ingame/bubble/BubbleObject.h"
#include "ingame/skill/Action.h"

namespace Orbwell::Skill {

void Player::Play(Ref<Sequence> playedSequence) {
    Clear();
    sequence = playedSequence;
    elapsedTime = 0;
    nextNote = 0;
    isWaitingForAction = false;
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
    if (!sequence || elapsedTime > sequence->totalTime) return Clear();
    if (!isWaitingForAction) elapsedTime += Time::DeltaTime();
    for (; nextNote < sequence->notes.size() && sequence->notes[nextNote].time <= elapsedTime; ++nextNote) {
        const Note& note = sequence->notes[nextNote];
        if (!std::exchange(isWaitingForAction, true)) note.action->Play(*this);
        if (!note.action->HasFinished()) return;
        isWaitingForAction = false;
    }
}

// ---- For actions

float Player::Calc(const VersatileFloat& value) const { return value.CalcFloat(seed); }
int Player::CalcCount(const VersatileFloat& value) const { return int(std::floor(Calc(value))); }
Vec3 Player::Calc(const VersatileVector3& value) const { return value.CalcVector3(seed); }

Player::Bubbles Player::Selected(const std::string& groupName) const {
    const auto group = groups.find(groupName);
    return group == groups.end() ? Bubbles() : group->second;
}

void Player::Select(const std::string& groupName, Bubbles candidates, int count) {
    Utility::ShuffleSelf(candidates, GameRandom());
    if (count > 0 && count < int(candidates.size())) candidates.resize(count);
    Bubbles& group = groups[groupName];
    for (const auto& bubble : candidates) {
        group.push_back(bubble);
        bubble->Select();
    }
}

}
