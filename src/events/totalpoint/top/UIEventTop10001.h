#pragma once
#include "core/sound/SE_ID.h"
#include "engine/template/Templates.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

class CountBadge;
class EventTopTeamButton;
class EventTopViewModelBase;
class UIFooterButton;

// The screen of a total-point event. It decides nothing: its view model hears of each key by a name, and says what the
// screen shows. Editions derive from it for what only they have.
class UIEventTop10001 : public UI_Base {
public:
    // ---- For the view model

    void SetListener(Ref<EventTopViewModelBase> viewModel) { listener = viewModel; }
    void SetAllowBackFunc(std::function<bool()> allow) { allowClickBackFunc = std::move(allow); }
    void SetInputEnabled(bool enabled);
    void SetEscapeEnabled(bool enabled) { isEscapeEnabled = enabled; }

    void SetupExpire(bool isEnd);
    void SetEndDate(const std::string& text);
    void SetTotalPointText(const std::string& text);  // also of an event that has ended
    void SetBadgeCount(int count);                    // of its missions
    void SetHideButtonEnable(bool enabled);
    void SetEventFinishCompleteIcon(bool active);  // seen when the event is over

    void CreatePlayEffect();
    Ref<UIFooterButton> FooterButton() const { return footerButton; }
    Ref<EventTopTeamButton> TeamButton() const { return topTeamButton; }
    Ref<GameObject> GetStandByCharaRoot() const { return standByCharaRoot; }
    Ref<GameObject> GetUIRoot() const { return uiRoot; }

    // ---- The scenery, which is measured in units of the world and therefore lies beside the screen. An edition keeps
    // one, or all that it is given

    GameObject& Get3DRoot() const { return *Object().Parent(); }
    virtual void SetBackGround(GameObject& background);
    Ref<GameObject> GetBackgroundObject(int index = 0) const;
    void SetBackGroundActive(int index, bool active);

    // ---- Its keys

    void OnClickBack();
    void OnClickPlay();
    void OnClickShowReward() { Tell("ShowReward"); }
    void OnClickShowStandBy() { Tell("ShowStandBy"); }
    void OnClickHelp() { Tell("Help"); }
    void OnClickMission() { Tell("Mission"); }
    void OnClickShop() { Tell("Shop"); }
    void OnClickChangeDeck() { Tell("Team"); }
    void OnClickChangeRoot() { Tell("Root"); }
    virtual void OnClickHideUIButton();

    bool HasEscapeClose() const override { return isEscapeEnabled; }
    void EscapeClose() override;

protected:
    void Init() override;
    void OnDestroyAction() override;

    static constexpr std::uint32_t SILENT = 0;
    void Tell(const std::string& click, std::uint32_t sound = SE_ID::APPEAR_MENU_WINDOW);
    virtual void OnHideUI() {}  // only the scenery is left

private:
    bool AllowClickBack() const;
    Routine HideUIUntilTouch();
    void LeaveHideUI();

    Ref<GameObject> uiRoot, OpendRoot, FinishedRoot;
    Ref<Label> totalPointText, finishedTotalPointText, eventLimitDataText;
    Ref<UIFooterButton> footerButton;
    Ref<GameObject> standByCharaRoot, hideUIButton, eventFinishCompleteIcon;
    Ref<CountBadge> badge;
    Ref<EventTopTeamButton> topTeamButton;
    bool keepsBackgrounds = false;

    Ref<EventTopViewModelBase> listener;
    std::function<bool()> allowClickBackFunc;
    bool isEscapeEnabled = false;
    std::vector<Ref<GameObject>> bgObjects;
    RoutineHandle hidingUI;

    REFLECT(UIEventTop10001, UI_Base, uiRoot, OpendRoot, FinishedRoot, totalPointText, finishedTotalPointText,
            eventLimitDataText, footerButton, standByCharaRoot, Optional(hideUIButton),
            Optional(eventFinishCompleteIcon), Optional(badge), Optional(topTeamButton), keepsBackgrounds)
    METHODS(OnClickBack, OnClickPlay, OnClickShowReward, OnClickShowStandBy, OnClickHelp, OnClickMission, OnClickShop,
            OnClickChangeDeck, OnClickChangeRoot, OnClickHideUIButton)
};

}
