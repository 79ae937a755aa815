/*
 * Fills a ranking card in one call to Set: the background and arrow follow whose card it is, the
 * rank chooses a badge, and the character id fetches a face that is drawn once it has loaded.
 */
#include "result/scoreattack/UIResultScoreAttackRanking.h"
#include "core/resource/ResourceManager.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void UIResultScoreAttackRanking::Set(bool isFriend, const std::string& userName, int ranking, int charaId, int score) {
    friendBackgroundImage->SetEnabled(isFriend);
    userBackgroundImage->SetEnabled(!isFriend);
    upArrowImage->SetEnabled(!isFriend);
    userNameText->text = userName;
    scoreText->text = Format("{0:N0}", score);
    SetRanking(isFriend, ranking);
    SetCharaImage(charaId);
}

void UIResultScoreAttackRanking::SetRanking(bool isFriend, int ranking) {
    rankingText->text = fmt::format("第{}名", ranking);
    ranking1Image->SetEnabled(ranking == 1);
    ranking2Image->SetEnabled(ranking == 2);
    ranking3Image->SetEnabled(ranking == 3);
    // From rank 4 on the badge depends on whose card it is. Rank 0 or less leaves all five badges
    // off, though the text still prints the number.
    rankingFriendImage->SetEnabled(ranking > 3 && isFriend);
    rankingUserImage->SetEnabled(ranking > 3 && !isFriend);
}

void UIResultScoreAttackRanking::SetCharaImage(int charaId) {
    // Hidden first, so that a card set again doesn't keep the former face while the new one loads.
    charaImage->SetEnabled(false);
    const auto show = [this](Ref<Sprite> face) { Utility::DrawSprite(*charaImage, face, true, false); };
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(charaId, {this, show});
}

}
