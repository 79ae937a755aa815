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
class OutlineAndShadow;

// A row of the week's ranking: the player, or one of his friends, in the colours of what he is to the player.
class ScoreAttackFriendRankingItem : public Behaviour {
public:
    MEMBER_ENUM(FriendType, int, POMM_FRIEND, BEST_FRIEND, ONLY_KOLO_FRIEND, MINE)

    // False, and nothing changes, where it shows that player already. Without a medal the rank is written.
    bool Set(const Net::ScoreAttackRankingUser& entry, Ref<Sprite> rankSprite, bool isFromKolo = false);

    bool IsMine() const { return friendType == FriendType::MINE; }
    void OnUpdateMyPomm(int charaId);
    void OnClick();
    void OnClickAddExternalFriend();

private:
    struct Look {
        Ref<Sprite> background, mark;
        Color rank = WHITE, score = WHITE, outline = WHITE, shadow = WHITE;
        FIELDS(background, Optional(mark), rank, score, outline, shadow)
    };

    FriendType TypeOf(const Net::Friend& other, bool isFromKolo) const;
    void Colour(const Look& look);
    Routine ShowPartner(int charaId);

    std::array<Look, 4> looks;  // by FriendType
    Ref<Image> bg, rankImage, friendTypeImage;
    Ref<Image> pommBGImage;  // behind his partner
    Ref<Sprite> normalRarityBGSprite, superRarityBGSprite;
    Ref<Label> rankText, nameText, scoreText;
    Ref<OutlineAndShadow> outlineAndShadow;       // of the name
    Ref<MiniCharaIcon> pommImage, rankPommImage;  // his partner now, and the pomm with which he made the score
    Ref<GameObject> addButton;
    Ref<CastleTitleIconWidget> titleIcon;

    FriendType friendType = FriendType::POMM_FRIEND;
    Shared<Net::Friend> user;
    RoutineHandle pommLoad, rankPommLoad, titleLoad;

    REFLECT(ScoreAttackFriendRankingItem, Behaviour, looks, bg, rankImage, friendTypeImage, rankText, nameText,
            scoreText, outlineAndShadow, pommBGImage, normalRarityBGSprite, superRarityBGSprite, pommImage,
            rankPommImage, addButton, titleIcon)
    METHODS(OnClick, OnClickAddExternalFriend)
};

class ScoreAttackFriendRankingList : public ScrollViewBase<ScoreAttackFriendRankingItem> {
    REFLECT(ScoreAttackFriendRankingList, ScrollViewBase)
};

}
