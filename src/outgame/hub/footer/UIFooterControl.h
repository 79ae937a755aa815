#pragma once
#include "core/scene/SceneType.h"
#include "model/chara/CharaChange.h"
#include "outgame/hub/bar/SlidingBar.h"

namespace Engine {
class Image;
}

namespace Orbwell {

class CountBadge;
class Entrance;
class PommQuestMark;

// The bar at the bottom of the out-game: map, town, the player's partner, draws and friends. It is as wide as the
// buttons that lead somewhere.
class UIFooterControl : public SlidingBar {
public:
    struct FooterButton {
        Ref<Entrance> rootObject;
        Ref<GameObject> notSelectedObject, selectedObject;
        Ref<CountBadge> badgeObject;

        void SetSelected(bool selected) const;
        void UpdateBadge(int count) const;
        FIELDS(rootObject, notSelectedObject, selectedObject, Optional(badgeObject))
    };

    // ---- The buttons

    const FooterButton& MapButton() const { return mapButton; }
    const FooterButton& MainStreetButton() const { return mainStreetButton; }
    const FooterButton& FriendButton() const { return friendButton; }
    Ref<GameObject> GetTreasureButton() const;
    Ref<RectTransform> PlayButtonRect() const { return playButtonRect; }  // where tickets fly to

    void SetCanClick(bool can) { canClick = can; }
    void SelectFooterButton(const FooterButton& button);
    void DeSelectAllButton();
    void ChangeMapOrStreetButton(SceneType type);  // moves only the sparkle
    void HideAllButton();                          // but the partner's, which goes into the corner
    void ShowAllButton();

    void UpdateTownBadge(int count) { mainStreetButton.UpdateBadge(count); }
    void UpdateFriendBadge();

    void OnClickMap();
    void OnClickTown();
    void VisitStreet(int charaId = 0);  // who sets out on his quest on arrival
    void OnClickTreasure();
    void OnClickFriendMenu();
    void OnClickNews();
    void OpenFriendMenu(Argument state = {});

    // ---- The partner

    void OnClickPomm();
    void ChangeMyChara(int charaId, Net::List<Net::CharaFavoriteStateApplier> favoriteLog = {},
                       Action<> onRefused = {});
    void ChangeCharaFavorite(Net::List<Net::CharaFavoriteStateApplier> favoriteLog);
    void UpdatePommButtonImage(int charaId);
    void ShowPommButton();
    void HidePommButton();

    // The server has confirmed this one. Those who listen hear it before the player's data change.
    Event<int> onUpdateMyChara;
    Event<> onOpenMyChara, onCloseMyChara;  // the list, when it is opened from here

    // The faces of the town's pomms that have a wish.
    void ShowPommQuestMark();
    void UpdatePommQuestMark();
    void HidePommQuestMark();

    // ---- What the rooms of the town add

    void SetActiveBackButton(bool active);
    void SetActiveMedalRoomButton(bool active);
    void SetActiveMedalRoomButtonBadge(bool active) { medalRoomButtonBadge->SetActive(active); }
    void SetMedalRoomButtonAlpha(float alpha);
    void SetOnClickBackButton(Action<> action) { onClickBackButton = std::move(action); }
    void SetOnClickMedalRoomButton(Action<> action) { onClickMedalRoomButton = std::move(action); }
    void OnClickBackButton() { onClickBackButton(); }
    void OnClickMedalRoomButton() { onClickMedalRoomButton(); }

protected:
    void Init() override;
    void OnFrame() override;

private:
    static constexpr float FooterHidePosYOffset = 400;

    struct Pickup {
        int id = 0;
        Ref<GameObject> object;
    };

    std::array<const FooterButton*, 5> Buttons() const;
    void OnChangeUser();
    void LayOut();
    void SetPartnerAlone(bool alone);
    bool CanBeTapped() const;
    void MoveEffectTo(const FooterButton& button);
    void SelectSubSceneButton();
    Routine GoToMap();
    void OnCloseOrganizer(int prevCharaId);
    void RequestCharaChange(int charaId, Net::List<Net::CharaFavoriteStateApplier> favoriteLog, Action<> onSuccess,
                            Action<> onRefused = {});
    void UpdatePickups();

    Ref<RectTransform> wholeBg;
    FooterButton mapButton, mainStreetButton, myPommButton, treasureButton, friendButton;
    Ref<Image> myPommButtonImage;
    Ref<RectTransform> playButtonRect;
    Ref<GameObject> selectedButtonEffect;
    Ref<PommQuestMark> pommMark;
    Ref<CanvasGroup> backButtonCanvasGroup, medalRoomButtonCanvasGroup;
    Ref<GameObject> medalRoomButtonBadge;

    bool canClick = true;
    bool isPartnerAlone = false;
    int loadedCharaId = 0;
    int confirmedCharaId = 0;                   // the partner, as the server knows him
    std::array<Pickup, 5> pickupFooterObjects;  // one for each button
    Action<> onClickBackButton, onClickMedalRoomButton;

    REFLECT(UIFooterControl, SlidingBar, wholeBg, mapButton, mainStreetButton, myPommButton, treasureButton,
            friendButton, myPommButtonImage, playButtonRect, selectedButtonEffect, pommMark, backButtonCanvasGroup,
            medalRoomButtonCanvasGroup, medalRoomButtonBadge)
    METHODS(OnClickMap, OnClickTown, OnClickPomm, OnClickTreasure, OnClickFriendMenu, OnClickNews, OnClickBackButton,
            OnClickMedalRoomButton)
};

}
