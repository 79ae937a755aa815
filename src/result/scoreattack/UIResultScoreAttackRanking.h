/*
 * Declares a ranking card whose images and labels are wired in through REFLECT and are all driven
 * by the one public call, Set.
 */
#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

// The card of the player, or of a friend, in the ranking.
class UIResultScoreAttackRanking : public Behaviour {
public:
    // The rank counts from 1. Calling it again overwrites what the card showed before.
    void Set(bool isFriend, const std::string& userName, int ranking, int charaId, int score);

private:
    void SetRanking(bool isFriend, int ranking);
    void SetCharaImage(int charaId);

    Ref<Image> friendBackgroundImage, userBackgroundImage, upArrowImage, charaImage;
    // At most one of these five is on after SetRanking.
    Ref<Image> ranking1Image, ranking2Image, ranking3Image, rankingUserImage, rankingFriendImage;
    Ref<Label> rankingText, userNameText, scoreText;

    REFLECT(UIResultScoreAttackRanking, Behaviour, friendBackgroundImage, userBackgroundImage, upArrowImage, charaImage,
            ranking1Image, ranking2Image, ranking3Image, rankingUserImage, rankingFriendImage, rankingText,
            userNameText, scoreText)
};

}
