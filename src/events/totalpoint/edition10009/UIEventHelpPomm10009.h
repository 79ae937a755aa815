#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct TotalPointEventSubChallenge;
}

class MiniCharaIcon;
class UIEventTop10009Submission;

// The card of a prisoner. What the play has done for him counts down, and at the end he leaps out of his bubble.
class UIEventHelpPomm10009 : public Behaviour {
public:
    Routine Set(Shared<Net::TotalPointEventSubChallenge> prisoner);
    Routine Proc();

private:
    Routine AnimCountUp();
    Routine AnimRescue();
    void SetActiveStatus(bool isJailed);

    Ref<UIEventTop10009Submission> mission;
    Ref<GameObject> charaBubbleUIRoot, charaRoot;
    Ref<MiniCharaIcon> charaImage;

    Shared<Net::TotalPointEventSubChallenge> challenge;

    REFLECT(UIEventHelpPomm10009, Behaviour, mission, charaBubbleUIRoot, charaRoot, charaImage)
};

}
