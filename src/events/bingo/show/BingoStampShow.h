#pragma once
#include "engine/template/Templates.h"
#include "events/framework/data/BingoEventData.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct BingoEventAchievedMission;
struct BingoEventLine;
}

class BingoPerformer;
class UIBingoEventCardBase;
class UIBingoEventNotice;

// The show over a bingo card: pomms come in, and one of them stamps what has been achieved. Lines light up, and a logo
// tells of a reach, a bingo or a full sheet. The top shows so what friends have done, and the result what a play has.
class BingoStampShow : public Behaviour {
public:
    void SetUp(UIBingoEventCardBase& card, BingoEventCommonData& data);
    UIBingoEventNotice& Notice() const;

    // ---- Pomms stand in groups, which are objects of the show's template. The first of a group can stamp

    Routine Invite(std::string group, std::vector<int> charaIds, bool withStamp = true);
    Routine WalkIn(std::string group);  // the others make room
    Routine Stamp(std::string group, std::vector<int> missionIds);
    void Cheer(std::string_view state) const;
    Routine Leave();

    // ---- The card

    void PointOut(const std::vector<int>& missionIds);  // below all that is on the cells
    void EndPointing();
    Routine PlayReach();
    Routine PlayBingo(Zelkor::Net::List<Net::BingoEventLine> lines);
    Routine PlayComplete();
    void RemoveBingoLogo();
    void VanishCompleteLogo() const;
    void RemoveCompleteLogo();
    void Clear();  // all that it has left on the card

private:
    using Performers = std::vector<Ref<BingoPerformer>>;

    Performers GroupOf(std::string_view group) const;
    Performers Everybody() const;
    Routine StampLine(Zelkor::Net::List<int> missionIds);
    Ref<GameObject> Put(const Template<Transform>& effect, int missionId);
    Ref<GameObject> MakeLogo(const Template<Transform>& effect) const;

    Ref<GameObject> groups, logoRoot;
    Ref<UIBingoEventNotice> notice;

    Ref<UIBingoEventCardBase> card;
    Ref<BingoEventCommonData> data;
    std::vector<Ref<GameObject>> pointers, effects;
    Ref<GameObject> reachLogo, bingoLogo, completeLogo;

    REFLECT(BingoStampShow, Behaviour, groups, logoRoot, notice)
};

}
