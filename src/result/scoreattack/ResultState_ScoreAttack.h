#pragma once
#include "result/ResultState.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct FriendCharaTrainingResult;
struct ScoreAttackResult;
struct ScoreAttackTitle;
}

class OutlineAndShadow;
class TextGradient;

// Shows what the training of a friend's pomm has brought, and hides itself again.
class IFriendCharaTrainingResult {
public:
    virtual ~IFriendCharaTrainingResult() = default;
    virtual Routine Prepare(Shared<Net::FriendCharaTrainingResult> result) = 0;
    virtual Routine PlayDirection() = 0;
};

// The numbers of a play for the high score, in whichever panel a step shows them.
class ResultState_HighScore : public ResultState {
public:
    struct Param {
        Ref<Label> ScoreText, CoinText, ComboText, HighScoreUpText;
        Ref<GameObject> HighScoreObj, HighScoreEffectRoot, CoinEffectRoot;
        Template<Transform> HighScoreEffectResource, CoinEffectResource;

        FIELDS(ScoreText, CoinText, ComboText, HighScoreUpText, HighScoreObj, HighScoreEffectRoot, CoinEffectRoot,
               HighScoreEffectResource, CoinEffectResource)
    };

    using ResultState::ResultState;

protected:
    void InitParam(const Param& param);

    Routine ScoreCountUp();
    Routine ShowUpdateHighScore();
    Routine HideUpdateHighScore();
    Routine ComboCountUp();
    Routine CoinCountUp();
    Routine CommonCountUp(int from, int to, Ref<Label> text, std::uint32_t finishSEId, float delay = 0.3f);
    Routine Rest();  // after the last of them

private:
    Param numbers;
    Ref<GameObject> HighScoreEffectObj;
};

// The result of the score attack: its numbers, and the title that the high score has earned.
class ResultState_ScoreAttack : public ResultState_HighScore {
public:
    struct Param {
        ResultState_HighScore::Param numbers;
        Ref<GameObject> Root;

        // The title's name and badge go from one root to the other while the title changes.
        Ref<GameObject> TitleRectTrans, TitleDefaultRoot, TitleGradeUpRoot, TitleGradeUpObject;
        Ref<Label> TitleText, TitleIconText;
        Ref<Image> TitleIconImage, defaultFadeImage;
        Ref<TextGradient> TitleIconTextGradient;
        Ref<OutlineAndShadow> TitleIconTextOutline;
        Ref<Transform> TitleFadeRect;
        Ref<GameObject> TitleEffectRoot;
        Template<Transform> TitleRibbonEffectResource, TitleGradeUpEffectResource;

        FIELDS(numbers, Root, TitleRectTrans, TitleDefaultRoot, TitleGradeUpRoot, TitleGradeUpObject, TitleText,
               TitleIconText, TitleIconImage, defaultFadeImage, TitleIconTextGradient, TitleIconTextOutline,
               TitleFadeRect, TitleEffectRoot, TitleRibbonEffectResource, TitleGradeUpEffectResource)
    };

    explicit ResultState_ScoreAttack(UIResultControl& owner);

private:
    Routine Proc() override;
    Routine ShowNotHighscoreText();
    void SetTitle(const Shared<Net::ScoreAttackTitle>& title, Ref<Sprite> icon);
    void SetTitleAlpha(float alpha);
    Routine Flash();
    Routine ChangeTitle(Ref<Sprite> icon);
    Routine BeginFriendCharaTrainingDirection(Shared<Net::FriendCharaTrainingResult> training);

    const Param& param;
};

}
