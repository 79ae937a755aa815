/*
 * Declares the dialog with the pomms behind a player's total, and its row. The dialog decides how
 * many rows there are, and calls either Set or SetEmpty on each, which switch between the two
 * roots of the row.
 */
#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct UserFixedTermRankingEventChara;
}

class UserCharaIconWidget;

// One of a player's best pomms, or a place that is still free.
class UIEventGlobalRankingScoreInfoItem : public UiBehaviour {
public:
    // The rank counts from 1. The last row goes without the dotted line.
    void Set(const Net::UserFixedTermRankingEventChara& chara, int rank, bool isLast);
    void SetEmpty(int rank);

private:
    Ref<GameObject> rankEmptyRoot, rankIconRoot;
    Ref<Label> rankText;
    Ref<UserCharaIconWidget> pommIcon;
    Ref<Label> pommPlusText, scoreText;
    Ref<GameObject> dotsLine;
    // Holds the routine that loads the face, so that Set can restart it.
    RoutineHandle faceLoad;

    REFLECT(UIEventGlobalRankingScoreInfoItem, UiBehaviour, rankEmptyRoot, rankIconRoot, rankText, pommIcon,
            pommPlusText, scoreText, dotsLine)
};

// The pomms whose scores make up the player's total.
class UIEventGlobalRankingScoreInfoDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    void SetUp(int maxRankCount, const Zelkor::Net::List<Net::UserFixedTermRankingEventChara>& charas);

private:
    Ref<GameObject> contentsRoot, emptyRoot;
    // Copied once for each place, under contentsRoot.
    Template<UIEventGlobalRankingScoreInfoItem> scoreInfoItemTemplate;

    REFLECT(UIEventGlobalRankingScoreInfoDialog, UIAutoDisplayFooterHeaderDialogBase, contentsRoot, emptyRoot,
            scoreInfoItemTemplate)
};

}
