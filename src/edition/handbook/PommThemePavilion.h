#pragma once
#include "model/edition/YbHandbook.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class CharaPageListThemePavilion;
class ItemIcon;
class SlicedImageFillHorizon;

// A goal of a theme: how far it is, and the place of what it brings.
class ThemeTrack : public UiBehaviour {
public:
    void Show(const std::string& goalText, const Net::ThemeGoal& goal, Action<> onReceive);
    GameObject& RewardRoot() const { return rewardRoot->Object(); }
    void OnClickReceive();

private:
    Ref<Label> infoText, progressText;
    Ref<GameObject> gaugeRoot, gotMark;
    Ref<SlicedImageFillHorizon> gauge;
    Ref<RectTransform> rewardRoot;
    Ref<Button> receiveButton;
    Action<> onReceive;

    REFLECT(ThemeTrack, UiBehaviour, infoText, progressText, gaugeRoot, gotMark, gauge, rewardRoot, receiveButton)
    METHODS(OnClickReceive)
};

// A theme with its pomms and its two goals.
class PommThemePavilionItem : public UiBehaviour {
public:
    using OnReceive = Action<Shared<Net::YbTheme>, Net::ThemeGoalType>;

    bool Setup(Shared<Net::YbTheme> theme, const OnReceive& onReceive);

private:
    void UpdateCollection();
    void UpdateCultivation();
    std::vector<int> SortIDs() const;

    Ref<Label> title, bonusText, bonusAmount;
    Ref<ThemeTrack> collection, cultivation;
    Ref<CharaPageListThemePavilion> charas;

    Shared<Net::YbTheme> theme;
    OnReceive onReceive;
    Ref<ItemIcon> rewardItem;

    REFLECT(PommThemePavilionItem, UiBehaviour, title, bonusText, bonusAmount, collection, cultivation, charas)
};

// All themes.
class PommThemePavilion : public ScrollViewBase<PommThemePavilionItem> {
public:
    void Setup(Net::List<Net::YbTheme> themes, PommThemePavilionItem::OnReceive onReceive);
    void Show(bool isShown);

private:
    Ref<Canvas> canvas;

    REFLECT(PommThemePavilion, ScrollViewBase, Own(canvas))
};

// What a pomm's theme adds to its score, in each kind of stage and each role.
class ThemePavilionPlusDialog : public ClosableDialog {
public:
    void Open(int charaId, Action<> onClosed);

private:
    Ref<Label> mainCaptainScore, mainSupportScore, eventCaptainScore, eventSupportScore, challengeCaptainScore,
        challengeSupportScore;

    REFLECT(ThemePavilionPlusDialog, ClosableDialog, mainCaptainScore, mainSupportScore, eventCaptainScore,
            eventSupportScore, challengeCaptainScore, challengeSupportScore)
};

}
