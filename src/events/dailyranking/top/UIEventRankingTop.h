#pragma once
#include "events/framework/controller/UIEventTopScreen.h"

namespace Engine {
class Animator;
class Image;
class RichLabel;
class ScrollView;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct DailyRankingEventTop;
struct DailyRankingRecord;
struct EventTopResponse;
}

class EventRankMark;
class EventRankingStage;
class EventRankingTopResource;
class UIEventRankingList;
class UIEventRankingRecordDialog;
class UIEventRankingRewardDialog;

// A day of the event on the strip of the top. When it is over, its rank and its points take turns.
class UIEventRankingTopUserRecord : public Behaviour {
public:
    void Set(int day, const Shared<Net::DailyRankingRecord>& record);  // none: it hasn't come yet
    void PlayFadeAnimation();

private:
    Ref<GameObject> activeBackground, disactiveBackground;
    Ref<Label> dayText, winPointText;
    Ref<EventRankMark> rankMark;
    std::vector<Ref<Sprite>> crowns;  // for the first places
    Ref<Image> crown;
    Ref<CanvasGroup> rankCanvasGroup, winPointCanvasGroup;
    float fadeInToOutDuration = 2, fadeOutDuration = 2, fadeInDuration = 1;
    bool isOver = false;

    REFLECT(UIEventRankingTopUserRecord, Behaviour, activeBackground, disactiveBackground, dayText, winPointText,
            rankMark, crowns, crown, rankCanvasGroup, winPointCanvasGroup, fadeInToOutDuration, fadeOutDuration,
            fadeInDuration)
};

// The top of a daily ranking: the player's points, his days, and how his group stands. The forms with an enemy or a
// craft derive from it.
class UIEventRankingTop : public UIEventTopScreen {
public:
    // ---- As the event sees it

    Routine PrepareEventTopByInfo(Shared<Net::EventTopResponse> response, Ref<EventRankingTopResource> resource,
                                  Ref<EventRankingStage> scenery);
    Routine OpenEventRankingTop();
    void SetInputEnabled(bool enabled);

    // ---- Taps

    void OnClickStart() override;
    void OnClickRankingRecord();
    void OnClickRankingReward();
    void OnClickWinPointList();
    void OnClickBack() override;

protected:
    // ---- What the forms add

    virtual Routine OnPrepare() { return {}; }
    virtual void OnCompleteOpen() {}

    Ref<UIEventRankingList> RankingList() const { return rankingList; }

    void Init() override;
    void OnOpen() override;
    void OnDestroyAction() override;

    Shared<Net::DailyRankingEventTop> dailyRankingEventTop;
    Ref<EventRankingTopResource> rankingResource;
    Ref<EventRankingStage> stage;

private:
    bool IsEnded() const;
    void ApplyConfigures();
    void SetRecord();
    void CreateChara(int charaId);
    void OnOpenMyChara();
    void OnCloseMyChara();
    Routine RequestRanking();
    Routine ShowRewards();
    Routine ShowToday();

    Ref<GameObject> root;  // what an ended event lacks
    Ref<RichLabel> winPointText, nextRewardPointText;
    Ref<Label> nextRewardLabel;
    Ref<Image> cupPointFrame;
    Ref<Animator> missionButtonAnimator;
    Ref<ScrollView> dayScroll;
    Ref<GameObject> dayRoot;
    std::array<Template<UIEventRankingTopUserRecord>, 3> dayCells;  // the first, those between, the last
    Ref<UIEventRankingList> rankingList;
    Ref<UIEventRankingRecordDialog> recordDialog, eventEndRecordDialog;
    Ref<UIEventRankingRewardDialog> rewardDialog;

    std::vector<Ref<UIEventRankingTopUserRecord>> userRecords;

    REFLECT(UIEventRankingTop, UIEventTopScreen, root, winPointText, nextRewardPointText, nextRewardLabel,
            cupPointFrame, missionButtonAnimator, dayScroll, dayRoot, dayCells, rankingList, recordDialog,
            eventEndRecordDialog, rewardDialog)
    METHODS(OnClickRankingRecord, OnClickRankingReward, OnClickWinPointList)
};

}
