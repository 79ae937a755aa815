#pragma once
#include "outgame/chara/window/UIDeckOrganize.h"

namespace Orbwell {

namespace Net {
struct EventTeamMember;
struct UserEventTeam;
}

class CharaPageListTeamPomm;

// The window in which the player puts a pomm into a place of an event's team. It changes the team here only: the
// event's screen, which opens it, keeps the members first and sends the team when they are others at the end.
//
//     hub.KeepCurrentTeamPomm();
//     window->OpenSetTeamPommWindow(place, {this, &Top::OnTeamChosen});
class UISetTeamPomm : public UIDeckOrganize {
public:
    bool OpenSetTeamPommWindow(int index, Action<> onCloseAction);
    void CloseUI(Action<> onCompleted = {}) override;

    std::string PieceName(int number) const;
    std::string CurrentPieceName() const { return PieceName(targetIndex + 1); }

protected:
    std::string BlueBaseBundleName() const override { return "pomm_base006"; }
    std::string CharaBaseBundleName() const override { return "pomm_base007"; }

    int OpenedSetupCharaId() const override;
    void OnSelectChara(int charaId) override;
    void OnClickSetMyPomm() override;

private:
    Routine Leave(Action<> onCompleted);

    // Tells whether the window may close then.
    Routine SetMyPomm(Shared<bool> isDone);
    Routine AskForSwap(int place, Shared<bool> isWanted);
    Routine WakeUp(Shared<bool> isAwake, Shared<bool> isDone);
    void UpdatePommData();

    Shared<Net::EventTeamMember> MemberOf(int charaId) const;
    int CharaIdInPlace() const;

    Ref<CharaPageListTeamPomm> teamList;

    int targetIndex = 0;
    RoutineHandle deciding;  // one question at a time

    REFLECT(UISetTeamPomm, UIDeckOrganize, teamList)
};

}
