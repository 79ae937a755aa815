#pragma once
#include "net/List.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct BattleEventLeague;
}

class ItemIcon;
class LeagueEmblem;

// Some of what a league brings. Its first row also tells its name, and whether the player has got all that.
class UIBattleEventRewardListItem : public UiBehaviour {
public:
    static constexpr int ITEMS_IN_ROW = 3;

    bool Setup(const Shared<Net::BattleEventLeague>& league, int row);

private:
    Ref<GameObject> getFadeImage, underLine;
    Ref<RectTransform> getIconImage;
    Ref<Label> leagueText;
    Ref<LeagueEmblem> emblem;
    std::array<Ref<ItemIcon>, ITEMS_IN_ROW> rewards;

    REFLECT(UIBattleEventRewardListItem, UiBehaviour, getFadeImage, underLine, getIconImage, leagueText, emblem,
            rewards)
};

class UIBattleEventRewardScrollView : public ScrollViewBase<UIBattleEventRewardListItem> {
    REFLECT(UIBattleEventRewardScrollView, ScrollViewBase)
};

// What each league brings to whoever comes up into it, beginning with the player's next one.
class UIBattleEventRewardDialog : public ClosableDialog {
public:
    void Open(const Zelkor::Net::List<Net::BattleEventLeague>& leagues, int currentLeagueId);

private:
    Ref<UIBattleEventRewardScrollView> scrollView;

    REFLECT(UIBattleEventRewardDialog, ClosableDialog, scrollView)
};

}
