#pragma once
#include "ui/list/ScrollViewBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct MainRankingUser;
struct MyRanking;
}

class ItemIcon;
class UserCharaIconWidget;

// A place in the main ranking: who holds it, and what it earns him.
class RankUIBaesItem : public Behaviour {
public:
    void Show(const Net::MainRankingUser& place, Action<int> onName = {});  // hears the user's id
    void OnClickName();

private:
    Ref<Label> rank_text_Num, rank_Name_Text, rank_score_Text;
    Ref<UserCharaIconWidget> rank_chara_Image;
    Ref<GameObject> nameSign;  // that it leads to a card
    Ref<GameObject> RankUI_Reward_Tr;
    std::vector<Ref<ItemIcon>> rewardItem;

    int userId = 0;
    Action<int> onClickName;
    RoutineHandle charaLoad;

    REFLECT(RankUIBaesItem, Behaviour, rank_text_Num, rank_Name_Text, rank_score_Text, rank_chara_Image, nameSign,
            RankUI_Reward_Tr, rewardItem)
    METHODS(OnClickName)
};

class RankUIViewScroll : public ScrollViewBase<RankUIBaesItem> {
    REFLECT(RankUIViewScroll, ScrollViewBase)
};

// The player's own place, or a note for one who takes no part.
class MyRankUIItem : public Behaviour {
public:
    void Show(Shared<Net::MyRanking> place, Action<int> onName = {});

private:
    Ref<RankUIBaesItem> _rankUIBaesItem;
    Ref<GameObject> myNotAddEvent;

    REFLECT(MyRankUIItem, Behaviour, _rankUIBaesItem, myNotAddEvent)
};

}
