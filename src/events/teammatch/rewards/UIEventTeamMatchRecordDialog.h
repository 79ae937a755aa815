#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "ui/list/ScrollViewBase.h"

namespace Engine {
class Button;
class Image;
class Sprite;
}

namespace Orbwell {

namespace Net {
enum class DailyRankingEventEntryStatus : int;
enum class TeamMatchEventDailyResultType : int;
struct TeamMatchEventDailyRecord;
struct TeamMatchEventTop;
}

class UIEventTeamMatchDailyEventPointDetail;

// One day. A tap on one that has ended leads there.
class UIEventTeamMatchRecordListItem : public Behaviour {
public:
    MEMBER_ENUM(ResultState, int, Win, Lose, Draw, NoEntry, NoOpen, Playing, Aggregate)

    bool Setup(const Net::TeamMatchEventTop& match, const Shared<Net::TeamMatchEventDailyRecord>& shown);
    void OnClick();

    static ResultState GetResultState(Net::DailyRankingEventEntryStatus entry,
                                      Net::TeamMatchEventDailyResultType result);

private:
    Ref<Sprite> normalFrameSprite, playingFrameSprite;
    Ref<Image> frameImage;
    Ref<GameObject> arrow;
    Ref<Button> button;
    Ref<Label> dayText, acquirePointText, resultText;
    Ref<UIEventTeamMatchDailyEventPointDetail> eventPointDetail;
    Shared<Net::TeamMatchEventDailyRecord> record;

    REFLECT(UIEventTeamMatchRecordListItem, Behaviour, normalFrameSprite, playingFrameSprite, frameImage, arrow, button,
            dayText, acquirePointText, resultText, eventPointDetail)
    METHODS(OnClick)
};

class UIEventTeamMatchRecordScrollView : public ScrollViewBase<UIEventTeamMatchRecordListItem> {
    REFLECT(UIEventTeamMatchRecordScrollView, ScrollViewBase)
};

// How the days of the match have gone, and what they have brought to the player.
class UIEventTeamMatchRecordDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    void SetUp(Shared<Net::TeamMatchEventTop> match, Action<> onClosing);

protected:
    Vec2 ShowPos() const override { return {0, -72}; }  // below the board of the challenge that runs

private:
    Ref<UIEventTeamMatchRecordScrollView> scrollView;
    Ref<Label> totalPointText;

    REFLECT(UIEventTeamMatchRecordDialog, UIAutoDisplayFooterHeaderDialogBase, scrollView, totalPointText)
};

// Behind a key or, after the match, by itself. Then it is all that is left, and leads back to the map.
class UIEventTeamMatchOpenRecordParts : public UIEventOpenDialogButtonParts<UIEventTeamMatchRecordDialog> {
    Routine SetUpDialog(UiEventNotification notification) override;

    REFLECT(UIEventTeamMatchOpenRecordParts, UIEventOpenDialogButtonParts)
};

}
