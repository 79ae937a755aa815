#pragma once
#include "outgame/chara/list/CharaPageListMyPomm.h"

namespace Orbwell {

class CountDown;

// On the cell of a pomm that may become a member of the team: whether it is one, and whether it can play.
class UIListTeamCharaOrganize : public Behaviour {
public:
    void SetMemberParam(const Shared<Net::UserChara>& chara, int targetIndex);
    void ClearBreakTime();

private:
    void OnDisable() override { shownBreakLogo = {}; }
    void ShowMember(int index, int targetIndex);
    void ShowBreak(int charaId, int memberIndex);
    void ShowRest();

    Ref<UIListCharaOrganize> cell;

    Ref<Image> memberMark;
    Ref<Label> memberText;
    Ref<RawImage> breakLogo;
    Ref<Label> remainTimeText;

    Guard shownBreakLogo;
    Ref<CountDown> countDown;

    REFLECT(UIListTeamCharaOrganize, Behaviour, Own(cell), memberMark, memberText, breakLogo, remainTimeText)
};

// The player's pomms, one of whom is chosen for a place in the team.
class CharaPageListTeamPomm : public CharaPageListMyPomm {
public:
    void SetData(const std::string& text, int index);
    Ref<UIListTeamCharaOrganize> FindMember(int charaId) const;  // in view

protected:
    void SetCharaParam(UIListCharaOrganize& cell, Shared<Net::UserChara> chara) override;

private:
    Ref<Label> caption;
    int targetIndex = 0;

    REFLECT(CharaPageListTeamPomm, CharaPageListMyPomm, caption)
};

}
