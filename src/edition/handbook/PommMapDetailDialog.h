#pragma once
#include "net/List.h"
#include "outgame/chara/view/PommDetailDialog.h"
#include "ui/motion/SlideIn.h"

namespace Orbwell {

class CharaPageListMapDetail;

// A series of the handbook: one of its pomms at its best, and all of them below. Those that the player has met since
// are unlocked there.
class PommMapDetailDialog : public PommDetailDialog {
public:
    using Unlock = Action<int, Action<>>;  // gets a pomm, and what to do when that is unlocked

    void OpenSeries(const Zelkor::Net::List<Net::YbIllustrateChara>& charas, Unlock unlock);

protected:
    void OnInit() override;
    void OnOpen() override;

    float CameraWidth() const override { return 0.55f; }
    int ScoreOf(const Net::Chara& master) const override;
    void ShowMovie(const Net::YbIllustrateChara& chara) override;

private:
    void OnTapChara(Shared<Net::YbIllustrateChara> chara, const Action<>& onUnlocked);
    void SelectChara(int charaId);

    Ref<CharaPageListMapDetail> pageList;
    Ref<GameObject> noMovie;
    std::vector<SlideInBlock> blocks;

    std::vector<Shared<Net::YbIllustrateChara>> ybCharas;
    Unlock onUnlock;
    int standing = 0;    // whose model is there
    int selections = 0;  // since memory was last cleared

    REFLECT(PommMapDetailDialog, PommDetailDialog, pageList, noMovie, blocks)
};

}
