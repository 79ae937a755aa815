#pragma once
#include "outgame/chara/UIListCharaOrganize.h"
#include "outgame/chara/list/CharaPageList.h"

namespace Orbwell {

namespace Net {
struct Chara;
}

class PommSortBar;

// The player's own pomms, in whichever order he has put them. One of them may be selected: a frame lies behind its
// cell.
class CharaPageListMyPomm : public CharaPageList<UIListCharaOrganize, Shared<Net::UserChara>> {
public:
    // Whose keys give the order. They live as long as the list.
    void SortBy(const PommSortBar& keys);
    void ShowPageOf(int charaId, Action<> onComplete = {});  // the first one, if he isn't there
    void Refresh();                                          // after a change of the data; the page stays
    void PopPageOf(int charaId) { ShowPageOf(charaId, {this, &CharaPageListMyPomm::PunchScaleLeftToRight}); }

    // None has an id of -1. Only the frame follows; whoever listens hears of taps.
    void SelectCell(int charaId);
    int SelectedId() const { return selectedId; }

    // He is the player's partner from now on, and has the sign of it. The server hears of it from somebody else.
    void MakePartner(int charaId);

    // On the page in view; null for one that is on another page.
    Ref<UIListCharaOrganize> FindCell(int charaId) const;

    void PunchScaleLeftToRight() { PopCells({}); }

protected:
    virtual void SetCharaParam(UIListCharaOrganize& cell, Shared<Net::UserChara> chara);

private:
    float CharaIntervalX() const override { return 138; }
    float CharaIntervalY() const override { return 145; }
    void OnLoadPage() override;
    void SetCharaParam(UIListCharaOrganize& cell, const Shared<Net::UserChara>& chara, const Loading& loading) final;
    void ClearCell(UIListCharaOrganize& cell) override;
    void LoadFace(UIListCharaOrganize& cell, const Net::Chara* master, const Loading& loading) const;

    Ref<const PommSortBar> sortBar;
    int selectedId = -1;

    REFLECT(CharaPageListMyPomm, CharaPageList)
};

}
