#pragma once
#include "outgame/hub/bar/SlidingBar.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct AdMission;
struct Guide;
struct TicketAvailableAmountsResponse;
}

class ClearStarGauge;
class CountBadge;
class Entrance;
class LoadingImage;
class ParadePointWidget;
class TicketRow;
enum class Feature : int;
enum class HeaderPlace : int;
struct Visit;

// The bar at the top of the out-game: what the player owns, and the entrances to features. Scenes say which of those
// they want; each shows when its feature is there, too, and the player has come far enough.
class UIGlobalHeader : public SlidingBar {
public:
    // Everything anew from the player's data. It does so by itself whenever those are saved.
    void UpdateHeader();

    // ---- Coins and diamonds

    void UpdateUserCoin();
    void AddCoin(int amount);  // only counts up: the player's data are the caller's to change
    void UseCoin(int amount) { AddCoin(-amount); }
    void StartHighLightCoin(int order);  // above what darkens the screen
    void EndHighLightCoin();
    Ref<GameObject> DiamondRoot() const { return diamondRoot; }

    // ---- Tickets

    int TicketCount() const;
    int ViewTicketCountMax() const;

    // Whether the player may play. One who lacks tickets is offered ways to get some, and may leave by them: then
    // `onCompleted` never hears anything, so hold nothing meanwhile. One ticket is spent, if `validCheckFunc` agrees.
    void CheckTicket(int count, Action<bool> onCompleted, std::function<bool()> validCheckFunc = {},
                     bool shouldUseTicket = true, Action<int> updateMissionBadgeAction = {});
    Event<> onLeaveForTickets;  // from there. Whatever would lie over that place closes
    void UseTicket(int useTicketCount, int prevTicketCount);
    void ReturnTicket();  // for a stage that the server has refused

    // The ticket that was spent bursts out of its slot, and flies to the play button.
    Routine PlayUseTicketAnimation(Action<> onCompleted = {}, bool shouldTicketThrowAnimation = true,
                                   std::optional<float> turn = {});
    void SetOerridePlayEffectPos(Vec3 worldPosition) { overridePlayButtonPos = worldPosition; }
    void UnsetOverridePlayEffectPos() { overridePlayButtonPos.reset(); }

    void OpenTicketCheckDialog(const Net::TicketAvailableAmountsResponse& response, Action<> onClosedAction,
                               Action<int> updateMissionBadgeAction);
    // Hears whether tickets were gained.
    void OpenTicketRequestDialog(Shared<Net::AdMission> adMission, Action<bool> onClosedAction);

    // ---- The keys. Scenes say where the player is, and HeaderPlace.h tells which of them are wanted there.

    void ShowKeys(HeaderPlace place);
    void ShowMenuButton();
    void ShowSwitchAttractionBtn(bool active);  // as the present guide has it
    Ref<GameObject> GetMissionButton() const;
    void SetActiveCollectionRoomButton(bool active);  // its house decides
    void SetCollectionRoomButtonAlpha(float alpha);

    // ---- The stars of the guide, and the points towards a parade

    void SetGuideClearStar(const Net::Guide& guide);
    Ref<ClearStarGauge> ClearStar() const { return clearStarObj; }
    Ref<ParadePointWidget> ParadePoint() const { return paradePointRoot; }

    // ---- Badges

    void UpdateMenuBadge();
    void UpdateMissionBadge();
    void UpdateMissionCheckTime();  // the player has looked at the missions
    void UpdatePassportBadge();
    void SetRankUIRewardNumText();
    void UpdateTreasureBadge();
    void ShowClearance(int redDotCount);

    // ---- A copy of the missions' button that only moves, for opening directions

    void DestroyOpeningDirectionMissionButton();

    // ---- Taps

    Event<> OnOpenMenu;
    void OnClickMenu();
    void OnClickDiamondPlus() { OpenDiamondShop({}); }
    void OpenDiamondShop(Action<> onComplete);
    void OnClickLifePlus();
    void OnClickMission();
    void OnClickPassport();
    void OnClickRankUI();
    void OnClickClearance();
    void OnClickTreasure();
    void OnClickClearStar();
    void OnClickSwitchAttraction();
    void OnClickShopCorrection();
    void OnClickPommCall();
    void OnClickMap();
    void OnClickCollectionRoom();
    void OnClickLink(const std::string& link);  // of a key that only content knows: "goto:portal"

    // ---- Only other editions call these

    void HideMenuButton();
    bool IsMenuButtonActive() const;
    void SetActiveMissionButton(bool active);  // with the two next ones
    void SetActivePassportButton(bool active);
    void SetActiveRankUIButton(bool active);
    void SetActiveClearanceButton(bool active);
    void showTreasureBtn(bool active);
    void ShowClearStar();
    void HideClearStar();
    bool IsClearStarActive() const;
    void SetActiveShopCorrectionButton(bool active);
    void SetActivePommCallButton(bool active);
    void SetActiveMapButton(bool active);
    bool GetLimitGiftBag() const;
    bool IsActiveShopCorrectionButton() const;
    bool IsActivePommCallButton() const;
    bool IsActiveMapButton() const;
    bool IsActiveCollectionRoomButton() const;
    void CreateOpeningDirectionMissionButton();
    void PlayOpeningDirectionMissionAnim(const std::string& stateName);
    bool HasCoin(int amount) const { return currentTmpCoin >= amount; }

protected:
    void Init() override;
    void OnFrame() override;

private:
    static constexpr float HidePositionY = 540;

    void ShowCoin(int amount);
    void UpdateClearance();
    void UpdatePassportBadgeCount();
    void UpdateMissionBadgeNew();
    bool CanOpenOverScene() const;
    void Enter(Feature feature);
    void Enter(Feature feature, const Visit& visit);
    void SetUpKeys();
    Routine SwitchGuide();

    Ref<TicketRow> ticketRow;
    std::optional<Vec3> overridePlayButtonPos;

    Ref<Canvas> coinCanvas;
    Ref<GameObject> diamondRoot, campaignRoot;
    Ref<Label> coinText, jewelText;
    int currentTmpCoin = 0;  // what the label shows or counts towards
    Tween coinTween;

    Ref<Entrance> menuButtonObj, missionButton, passportButton, rankuiButton, clearanceButton, treasureBtn;
    Ref<Entrance> shopCorrectionButton, pommCallButton, mapButton, collectionRoomButton, switchKey, starsKey;
    Ref<CountBadge> menuBadge, badge, passportBadge, rankUIBadge, clearanceBadge;
    Ref<GameObject> newMissionObj, redPointRoot, clearanceBtnName;
    Ref<Label> clearanceLevelRewardText;
    Ref<LoadingImage> buttonDecoration;  // a reward that the missions still have
    Ref<Image> switchAttractionBtn;
    Ref<Sprite> normalSp, challengeSp;
    Ref<ClearStarGauge> clearStarObj;
    Ref<ParadePointWidget> paradePointRoot;
    Ref<GameObject> openingDirectionMissionObject;
    HeaderPlace place{};

    REFLECT(UIGlobalHeader, SlidingBar, ticketRow, coinCanvas, diamondRoot, campaignRoot, coinText, jewelText,
            menuButtonObj, missionButton, passportButton, rankuiButton, clearanceButton, treasureBtn,
            shopCorrectionButton, pommCallButton, mapButton, collectionRoomButton, switchKey, starsKey, menuBadge,
            badge, passportBadge, rankUIBadge, clearanceBadge, newMissionObj, redPointRoot, clearanceBtnName,
            clearanceLevelRewardText, buttonDecoration, switchAttractionBtn, normalSp, challengeSp, clearStarObj,
            paradePointRoot)
    METHODS(OnClickMenu, OnClickDiamondPlus, OnClickLifePlus, OnClickMission, OnClickPassport, OnClickRankUI,
            OnClickClearance, OnClickTreasure, OnClickClearStar, OnClickSwitchAttraction, OnClickShopCorrection,
            OnClickPommCall, OnClickMap, OnClickCollectionRoom, OnClickLink)
};

}
