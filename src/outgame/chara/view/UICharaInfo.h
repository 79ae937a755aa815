#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Button;
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct Chara;
struct CharaSkill;
struct UserChara;
}

enum class Feature : int;

class CharaInfoAdditional;
class SlicedImageFillHorizon;
class UICharaModel;

// All there is to know about one of the player's pomms, which stands beside it. The window around it takes the hub's
// character stage first, and gives it back after DestroyModel.
class UICharaInfo : public UiBehaviour {
public:
    // Each time the window opens. The pedestal and what is below it are bundles; without a name those of before stay.
    void Init(const std::string& blueBase = {}, const std::string& pedestal = {});

    // One that the player has. `onLoaded` is called when it stands there, which may be at once.
    void SetupChara(int charaId, Action<> onLoaded = {});
    void Refresh();  // it may have grown
    void DestroyModel();

    int CharaId() const { return charaId; }
    Ref<UICharaModel> CharaModel() const { return charaModel; }  // plays its motions

    void ClearRemainTime();  // it isn't busy any more

    // ---- Favourites

    // For the window's list, which is sorted by them: the new favourite, or -1 when one has stopped being it.
    Event<int> onFavoriteChanged;

    // None can be made while the list is turning a page.
    void SetFavoriteButtonEnabled(bool isBusy);
    void SetFavoriteImage(bool isFavorite);

    // ---- Its keys

    void OnClickFavoriteButton();
    void ClickSkillDetail();
    void OnFace();
    void OnPhoto();

private:
    void SetCharaStatus(const Net::Chara& master, const Net::UserChara& chara);
    void SetName(const std::string& name);
    void SetLevel(const Net::UserChara& chara);
    void SetSkill(const Net::Chara& master, const Net::UserChara& chara);
    void SetStackCount(int count);
    void SetCharaFavoriteStatus(Net::UserChara& chara, bool isFavorite);
    Routine ShowSkillDetail(Shared<Net::CharaSkill> skill);
    void OpenFeatureOfPomm(Feature feature);

    Color StartColor{0, 1, 66 / 255.f, 1}, EndColor{8 / 255.f, 182 / 255.f, 119 / 255.f, 1};  // of the stack's pulse

    Ref<UICharaModel> charaModel;
    Ref<CharaInfoAdditional> additional;
    Ref<Image> headerImage;
    Ref<Sprite> pommStackCntMaxSprite, pommStackCntNormalSprite;
    Ref<Label> nameText, IPText;
    Ref<Image> rarityImage;
    Ref<Label> currentLevelText, maxLevelText, levelScoreText, samePommNum, nextLevelNeedExpText;
    Ref<SlicedImageFillHorizon> levelGuage;
    Ref<Label> currentSkillLevelText, maxSkillLevelText, nextSkillLevelNeedPommCountText;
    Ref<SlicedImageFillHorizon> skillLevelGuage;
    Ref<Label> skillDescriptionText, skillLevelUpText;
    Ref<Button> skillDetailButton, favoriteButton;
    Ref<Image> favoriteImage, unfavoriteImage;
    Ref<Button> goToBtn;

    int charaId = 0;
    Shared<Net::UserChara> shown;
    int resetCount = 0;  // pomms since memory was last cleared
    Tween stackPulse;
    RoutineHandle skillDetail;

    REFLECT(UICharaInfo, UiBehaviour, StartColor, EndColor, charaModel, Optional(additional), headerImage,
            pommStackCntMaxSprite, pommStackCntNormalSprite, nameText, IPText, rarityImage, currentLevelText,
            maxLevelText, levelScoreText, samePommNum, nextLevelNeedExpText, levelGuage, currentSkillLevelText,
            maxSkillLevelText, nextSkillLevelNeedPommCountText, skillLevelGuage, skillDescriptionText, skillLevelUpText,
            skillDetailButton, favoriteButton, favoriteImage, unfavoriteImage, Optional(goToBtn))
    METHODS(OnClickFavoriteButton, ClickSkillDetail, OnFace, OnPhoto)
};

}
