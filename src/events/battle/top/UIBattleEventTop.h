/*
 * Declares the screen that joins the league header, the two user balloons and the league dialogs.
 * Whoever drives it calls SetBattle before the methods that show users, as these need the data it
 * stores.
 */
#pragma once
#include "engine/tween/Tween.h"
#include "events/framework/controller/UIEventTopScreen.h"

namespace Orbwell {

namespace Net {
struct BattleEventLeague;
}

class BattleEventOutGameData;
class LeagueEmblem;
class LoadingImage;
class UIBattleEventHeaderPanelSet;
class UIBattleEventLeagueListDialog;
class UIBattleEventLeagueReleaseConfirmDialog;
class UIBattleEventRewardDialog;
class UIBattleEventUserInfoBalloon;

// The top of the battle league: the player's league above, and below it who stands against whom.
class UIBattleEventTop : public UIEventTopScreen {
public:
    // Keeps the data for the later calls; the event response must already hold a BattleEvent.
    void SetBattle(Ref<BattleEventOutGameData> data);
    // Can be called again with another pomm, and the last one is remembered.
    void SetSelfUserInfo(int charaId);
    // Does nothing while the status has no rival.
    void ShowRival();
    void ShowExpired();  // the event is over: only looking back is left
    void OpenReleaseLeagueDialog(const Shared<Net::BattleEventLeague>& league);

    void OnClickLeagueButton();
    void OnClickRewardButton();

protected:
    void Init() override;

private:
    void SlideHeader(bool isShown);
    // Listens to the user data and to the closing of the profile dialog.
    void RefreshSelf();

    Ref<RectTransform> headerRect;
    Ref<LoadingImage> leagueFlagImage;
    Ref<LeagueEmblem> currentLeague;
    Ref<Label> leagueNameText, eventLimitDateText;
    Ref<UIBattleEventHeaderPanelSet> headerPanelSet;
    Ref<UIBattleEventUserInfoBalloon> selfUserInfoBalloon, rivalUserInfoBalloon;
    Ref<Image> versusImage;
    Ref<GameObject> eventFinishImage, howToButton, missionButton;
    Ref<UIBattleEventLeagueListDialog> leagueListDialog;
    Ref<UIBattleEventRewardDialog> leagueRewardDialog;
    Ref<UIBattleEventLeagueReleaseConfirmDialog> leagueReleaseDialog;

    Ref<BattleEventOutGameData> outGameData;
    // 0 until a pomm is set.
    int selfCharaId = 0;
    // Where the strip rests when shown, taken once in Init.
    Vec2 headerOriginalPosition{0};
    // Held so that a new slide can stop the one before.
    Tween headerSlide;

    REFLECT(UIBattleEventTop, UIEventTopScreen, headerRect, leagueFlagImage, currentLeague, leagueNameText,
            eventLimitDateText, headerPanelSet, selfUserInfoBalloon, rivalUserInfoBalloon, versusImage,
            eventFinishImage, howToButton, missionButton, leagueListDialog, leagueRewardDialog, leagueReleaseDialog)
    METHODS(OnClickLeagueButton, OnClickRewardButton)
};

}
