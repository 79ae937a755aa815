#pragma once
#include "engine/flow/Guard.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

namespace Net {
struct CharaQuestFinishOrderedToFriendResponse;
struct RequestCharaQuest;
struct UserChara;
}

class ExpCollection;
class QuestFriendPanel;
class TownPomm;
class TownPommStatus;

// One of the player's pomms has been with a friend. He tells what he has brought, and leaves. Where the server refuses,
// he goes on waiting.
class UI_StreetPommCameBack : public UI_Base {
public:
    bool SetUpOpen(TownPomm& newPomm);  // false, unless he has been away and the screen is closed
    void EscapeClose() override {}      // it ends by itself

protected:
    Routine OnOpenRequest() override;
    void OnClose() override;
    void OpenAction(Action<> onComplete) override;
    void CloseAction(Action<> onComplete) override;

private:
    void Save();
    Routine ShowGain();
    bool IsWishMet() const;
    void Grow(float to, float seconds, Ease ease, Action<> onComplete);

    Ref<TownPommStatus> status;
    Ref<ExpCollection> exp;
    Ref<QuestFriendPanel> friendPanel;
    Ref<Transform> captionRoot, windowRoot;
    Vec3 cameraOffset{0, 1, -9};

    Ref<TownPomm> pomm;
    Guard taken;  // of the street
    Shared<const Net::UserChara> before;
    Shared<const Net::RequestCharaQuest> outing;
    Shared<Net::CharaQuestFinishOrderedToFriendResponse> gain;  // none where the server has refused
    float grown = 0;
    Tween growing;

    REFLECT(UI_StreetPommCameBack, UI_Base, status, exp, friendPanel, captionRoot, windowRoot, cameraOffset)
};

}
