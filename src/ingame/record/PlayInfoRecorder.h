#pragma once
#include <initializer_list>
#include <map>
#include <string>
#include "net/Model.h"

namespace Orbwell {

namespace Net {
enum class PlayInfoReason : int;
}

struct ComboInfo;

// A short text that tells what brought points, in the order in which it happened, with the combo at that moment. The
// server says for each stage which kinds of events it wants to know.
class PlayInfoRecorder {
public:
    void PrepareStage(const Net::List<Net::PlayInfoReason>& reasons);

    void ReceiveSkillInfo(int score);
    void ReceiveBubbleItemInfo(int score, int itemId);
    void ReceiveGimmickInfo(int score, int gimmickId);
    void ReceiveShootInfo(int score);
    void ReceiveComboInfo(const ComboInfo& info);
    void ReceiveGainSkillPointInfo(float current, float gain);
    void ReceiveSkillInvokeInfo(float required, float current);
    void ReceiveChangeSelectedSkillActionInfo(int bubbles, float skillPointRate);
    void ReceiveShootTimingInfo(int charaIndex, float seconds);
    void ReceiveInitialChangeSelectedActionInfo(float skillPointRate);
    void ReceiveResumeInfo();
    void ReceiveChangeSelectedActionArgInfo(const std::vector<std::string>& arguments);

    const std::string& GetPlayInfoSequence() const { return sequence; }

private:
    void Append(Net::PlayInfoReason reason, std::initializer_list<int> values);
    void Append(Net::PlayInfoReason reason, const std::string& text);

    std::map<Net::PlayInfoReason, int> wanted;  // as often as it was asked for
    std::string sequence;
};

}
