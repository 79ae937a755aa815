#pragma once
#include "town/quest/UI_TownPommQuestBase.h"

namespace Engine {
class Button;
}

namespace Orbwell {

namespace Net {
struct UserChara;
}

// One of the player's own pomms would like something, or tells how long he is content. The player buys it for him in
// one of the shops, where he then goes himself.
class UI_StreetPommQuest : public UI_TownPommQuestBase {
public:
    void OnClickQuest();  // to the shops
    void OnBack();        // from there, and then out
    void EscapeClose() override { OnBack(); }

protected:
    void SetQuestInfo() override;
    Routine OnExecuteQuest(Shared<const Net::UserBuilding> shop, int count) override;
    void OnFrame() override;

private:
    Routine ChangeState(bool toShops);
    void UpdateWish();

    Ref<GameObject> buttonsRoot;
    Ref<Button> shoppingButton;

    Shared<Net::UserChara> userChara;
    bool isInterval = false;  // he is content
    bool isAtShops = false;

    REFLECT(UI_StreetPommQuest, UI_TownPommQuestBase, buttonsRoot, shoppingButton)
    METHODS(OnClickQuest, OnBack)
};

}
