#pragma once
#include "town/quest/UI_TownPommQuestBase.h"

namespace Engine {
class Button;
class Label;
}

namespace Orbwell {

namespace Net {
struct UserChara;
}

class UI_StreetQuestPommList;

// What is said of one who is content for so many seconds.
std::string ContentFor(const Net::UserChara& who, int seconds);

// One of the player's own pomms would like something, or tells how long he is content. The player buys it for him in
// one of the shops, where he then goes himself. Whoever isn't the partner can also visit a friend.
class UI_StreetPommQuest : public UI_TownPommQuestBase {
public:
    void OnClickQuest();  // to the shops
    void OnClickFriendRequest();
    void OnBack();  // from the shops, and then out
    void EscapeClose() override { OnBack(); }

protected:
    void SetQuestInfo() override;
    Routine OnExecuteQuest(Shared<const Net::UserBuilding> shop, int count) override;
    void OnFrame() override;

private:
    Routine ChangeState(bool toShops);
    void UpdateWish();
    void UpdateRewardTime();
    Routine QuestRequestFriendSelect();
    void GoingOutFriend();

    Ref<GameObject> buttonsRoot;
    Ref<Button> shoppingButton, requestButton;
    Ref<UI_StreetQuestPommList> questPommList;
    Ref<Label> charaRewardTimeText;  // until the partner has something for the player

    Shared<Net::UserChara> userChara;
    bool isInterval = false;  // he is content
    bool isAtShops = false;
    RoutineHandle asking;  // for the friends

    REFLECT(UI_StreetPommQuest, UI_TownPommQuestBase, buttonsRoot, shoppingButton, requestButton, questPommList,
            charaRewardTimeText)
    METHODS(OnClickQuest, OnClickFriendRequest, OnBack)
};

}
