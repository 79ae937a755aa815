#pragma once
#include "result/exp/PommPauseGetDialog.h"

namespace Orbwell {

class UIResultCharaExp;

// Over the field, at the end of a stage: the pomms of the deck slide in and their gauges run. Then it closes by itself.
class UICharaExpWindow : public UI_Base {
public:
    // The results are in the order of the deck, without the pomms that the player doesn't own.
    void Set(const std::vector<int>& deckCharaIds, const Net::List<Net::AttractionUserCharaExp>& results);

    bool HasEscapeClose() const override { return false; }

protected:
    void OnOpen() override;
    void OnClose() override;

private:
    Routine BeginDirection();
    Routine SlideIn();
    Routine RunGauges();
    Routine TellOfNewFaces();

    Template<UIResultCharaExp> resultMyCharaExpResource, resultFriendCharaExpResource;
    Ref<GameObject> charaRoot;

    std::vector<Ref<UIResultCharaExp>> charaExps;
    std::vector<PommPauseGetDialog::LevelUpData> levelUpData;
    Ref<PommPauseGetDialog> pommPauseGetDialog;
    Guard countUpAudioObject;

    REFLECT(UICharaExpWindow, UI_Base, resultMyCharaExpResource, resultFriendCharaExpResource, charaRoot)
};

}
