/*
 * Builds one growing text of comma-separated entries, each a reason number and its values joined
 * with colons. PrepareStage has to come before the first event, since Append drops a reason that
 * isn't in the map. The Receive methods turn an event into values for Append, some adding the
 * combo that GameManager holds at that moment, and InGameRecorder copies the text into its log.
 */
#include "ingame/record/PlayInfoRecorder.h"
#include "ingame/stage/GameManager.h"
#include "model/puzzle/InGameData.h"

namespace Orbwell {

using Net::PlayInfoReason;

void PlayInfoRecorder::PrepareStage(const Net::List<PlayInfoReason>& reasons) {
    // Reasons outside this enum range are ignored. One that is listed twice counts 2, and its
    // events are then written twice.
    for (const PlayInfoReason reason : reasons)
        if (reason >= PlayInfoReason::Skill && reason <= PlayInfoReason::ChangeSelectedActionArg) ++wanted[reason];
}

void PlayInfoRecorder::Append(PlayInfoReason reason, const std::string& text) {
    const auto times = wanted.find(reason);
    for (int i = 0; times != wanted.end() && i < times->second; ++i)
        sequence += fmt::format("{}{}:{}", sequence.empty() ? "" : ",", int(reason), text);
}

void PlayInfoRecorder::Append(PlayInfoReason reason, std::initializer_list<int> values) {
    // Tested here too, so that no text is formatted for an unwanted reason. Values 500, 3 and 12
    // become 500:3:12.
    if (wanted.contains(reason)) Append(reason, fmt::format("{}", fmt::join(values, ":")));
}

static int Combo() { return GameManager::I()->CurrentCombo(); }
// Cuts off instead of rounding: 12.5 becomes 1250, but 0.125 becomes 12.
static int Hundredths(float value) { return int(value * 100); }

void PlayInfoRecorder::ReceiveSkillInfo(int score) {
    Append(PlayInfoReason::Skill, {score, Combo(), GameManager::I()->CurrentComboSerialNumber()});
}

void PlayInfoRecorder::ReceiveBubbleItemInfo(int score, int itemId) {
    Append(PlayInfoReason::Item, {score, Combo(), itemId});
}

void PlayInfoRecorder::ReceiveGimmickInfo(int score, int gimmickId) {
    Append(PlayInfoReason::Gimmick, {score, Combo(), gimmickId});
}

void PlayInfoRecorder::ReceiveShootInfo(int score) { Append(PlayInfoReason::ShootScore, {score, Combo()}); }

void PlayInfoRecorder::ReceiveComboInfo(const ComboInfo& info) {
    // A combo of three elements writes three entries, which share its combo and serial number.
    for (const auto& element : info.elements)
        Append(PlayInfoReason::Combo, {element.TotalScore(), info.Combo, info.ComboSerialNumber, element.CharaIndex,
                                       element.InnerCount, element.BubbleCount});
}

void PlayInfoRecorder::ReceiveGainSkillPointInfo(float current, float gain) {
    Append(PlayInfoReason::GainSkillPoint, {Hundredths(current), Hundredths(gain)});
}

void PlayInfoRecorder::ReceiveSkillInvokeInfo(float required, float current) {
    Append(PlayInfoReason::SkillInvoke, {Hundredths(required), Hundredths(current)});
}

void PlayInfoRecorder::ReceiveChangeSelectedSkillActionInfo(int bubbles, float skillPointRate) {
    Append(PlayInfoReason::ChangeSelectedSkillAction, {bubbles, Hundredths(skillPointRate)});
}

void PlayInfoRecorder::ReceiveShootTimingInfo(int charaIndex, float seconds) {
    // Whole seconds here, not hundredths: 7.9 is written as 7.
    Append(PlayInfoReason::ShootTiming, {charaIndex, int(seconds)});
}

void PlayInfoRecorder::ReceiveInitialChangeSelectedActionInfo(float skillPointRate) {
    Append(PlayInfoReason::InitialChangeSelectedAction, {Hundredths(skillPointRate)});
}

void PlayInfoRecorder::ReceiveResumeInfo() { Append(PlayInfoReason::Resume, {0}); }

// Of a note with many arguments the seventh is the one that was chosen.
void PlayInfoRecorder::ReceiveChangeSelectedActionArgInfo(const std::vector<std::string>& arguments) {
    constexpr std::size_t MANY = 8, CHOSEN = 6;
    // Eight or more arguments give index 6, fewer give the first, and an empty list writes
    // nothing.
    if (!arguments.empty())
        Append(PlayInfoReason::ChangeSelectedActionArg, arguments[arguments.size() >= MANY ? CHOSEN : 0]);
}

}
