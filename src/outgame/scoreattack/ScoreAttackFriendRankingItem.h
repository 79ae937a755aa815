#pragma once

#include "ui/list/ScrollViewBase.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct Friend;
struct ScoreAttackRankingUser;
}

class CastleTitleIconWidget;
class MiniCharaIcon;

// A row of the week's ranking: the player, or one of his friends.
class ScoreAttackFriendRankingItem : public Behaviour {
public:
    // False, and nothing changes, where it shows that player already. Without a medal the rank is written.
    bool Set(const Net::ScoreAttackRankingUser& entry, Ref<Sprite> rankSprite);

    bool IsMine() const;
    void OnUpdateMyPomm(int charaId);
    void OnClick();

private:
    Ref<Image> bg, rankImage;
    Ref<Sprite> myBg, friendBg;
    Ref<Label> rankText, nameText, scoreText;
    Ref<MiniCharaIcon> pommImage, rankPommImage;  // his partner now, and the pomm with which he made the score
    Ref<GameObject> bestFriendMark;
    Ref<CastleTitleIconWidget> titleIcon;
    Color myScoreColor = WHITE, friendScoreColor = WHITE;

    Shared<Net::Friend> user;
    RoutineHandle pommLoad, rankPommLoad, titleLoad;

    REFLECT(ScoreAttackFriendRankingItem, Behaviour, bg, rankImage, myBg, friendBg, rankText, nameText, scoreText,
            pommImage, rankPommImage, bestFriendMark, titleIcon, myScoreColor, friendScoreColor)
    METHODS(OnClick)
};

class ScoreAttackFriendRankingList : public ScrollViewBase<ScoreAttackFriendRankingItem> {
    REFLECT(ScoreAttackFriendRankingList, ScrollViewBase)
};

}
