#pragma once
#include "town/quest/UI_TownPommQuestBase.h"

namespace Engine {
class Image;
}

namespace Orbwell {

class ExpCollection;
class QuestFriendPanel;
class StreetFriendPomm;

// A friend's pomm would like something. The player buys it, and his partner brings it; he learns from that, and the two
// players become closer.
class UI_FriendPommQuest : public UI_TownPommQuestBase {
public:
    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

protected:
    float DefaultTilt() const override { return ShopSelectTilt; }
    void SetQuestInfo() override;
    Routine OnExecuteQuest(Shared<const Net::UserBuilding> shop, int count) override;
    void OnFrame() override;
    void OnClose() override;
    void OpenAction(Action<> onComplete) override;
    void CloseAction(Action<> onComplete) override;

private:
    Routine TellThatHeIsGone();
    Routine Deliver(int itemId);

    Ref<Label> questFriendPointText;
    Ref<GameObject> questFriendBestFriendObject;
    Ref<TownPommStatus> partnerStatus;
    Ref<ExpCollection> exp;
    Ref<Image> goodChoiceIcon;  // in the sign for the right goods
    Ref<QuestFriendPanel> friendPanel;

    Ref<StreetFriendPomm> friendPomm;
    Guard partnerTaken;  // while he is here, too
    Guard partnerKey;    // alone in the footer
    RoutineHandle farewell;

    REFLECT(UI_FriendPommQuest, UI_TownPommQuestBase, questFriendPointText, questFriendBestFriendObject, partnerStatus,
            exp, goodChoiceIcon, friendPanel)
    METHODS(OnClickClose)
};

}
