#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct ScoreAttackProfile;
struct UserProfile;
}

class CastleTitleIconWidget;
class UICharaModel;

// Who a player is, what he has done, and which pomm is his partner.
class ProfileSheet : public Behaviour {
public:
    void Show(int userId, const Net::UserProfile& profile, bool hasPencil);

    static std::string GreetingOf(const std::string& introduction);  // something also for those who have written none

    // What he may change.
    void SetName(const std::string& name);
    void SetIntroduction(const std::string& text);

    Ref<UICharaModel> CharaModel() const { return charaModel; }

private:
    void MakeRoomForPencil(bool hasPencil);
    Routine SetRarity(int charaId);
    void SetCastleInfo(Shared<Net::ScoreAttackProfile> castle);

    Ref<GameObject> nameBG, nameBGBest;  // a best friend's name looks different
    Ref<Label> nameText, nameTextBest, introductionText, userIDTxt, pommLevelText, clearStarCountText;
    Ref<GameObject> pommRarityImage;
    Ref<Label> medalNum, collectionNum, playNum, castleScoreText;
    Ref<CastleTitleIconWidget> castleTitleIcon;
    Ref<UICharaModel> charaModel;
    RoutineHandle rarityLoad, titleLoad;

    REFLECT(ProfileSheet, Behaviour, nameBG, nameBGBest, nameText, nameTextBest, introductionText, userIDTxt,
            pommLevelText, clearStarCountText, pommRarityImage, medalNum, collectionNum, playNum, castleScoreText,
            castleTitleIcon, charaModel)
};

}
