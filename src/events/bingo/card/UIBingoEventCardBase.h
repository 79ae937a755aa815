#pragma once
#include "events/bingo/card/UIBingoEventMission.h"
#include "events/framework/data/BingoEventData.h"
#include "net/Model.h"

namespace Engine {
class Button;
}

namespace Orbwell {

// One cell of a card.
class UIBingoEventMissionListItem : public Behaviour {
public:
    using Mission = UIBingoEventMission::Mission;
    using Request = UIBingoEventMission::Request;

    void Setup(Mission mission, Request requestingMission);
    void SetMissionAchievedSprite(Ref<Sprite> sprite);
    void SetSelected(bool isSelected);
    void SetAchievedImageEnable(bool isAchieved);  // its stamp
    void SetEnableAchievedEffect(bool enable);     // where the player can do it now, and has asked nobody
    void SetEnableButton(bool enable);

    const Mission& BingoMission() const { return bingoMission; }
    const Request& BingoRequestingMission() const { return bingoRequestingMission; }

    Action<UIBingoEventMissionListItem&> onClick;
    void OnClick() { onClick(*this); }

private:
    Ref<Button> listItemButton;
    Ref<Image> WholeBackgroundImage, achievedImage;
    Ref<Sprite> SelectedSprite, NonSelectedSprite;
    Ref<Label> bingoMissionNumberText;
    Ref<GameObject> EnableAchievedEffect;
    Ref<GameObject> currentAchievedEffect;           // the play under way has done it
    Ref<Image> friendIconImage, nonFriendIconImage;  // in the mark of a request: one friend, or all
    Ref<Label> requestedText, acceptedText;

    Mission bingoMission;
    Request bingoRequestingMission;

    REFLECT(UIBingoEventMissionListItem, Behaviour, Own(listItemButton), WholeBackgroundImage, achievedImage,
            SelectedSprite, NonSelectedSprite, bingoMissionNumberText, EnableAchievedEffect, currentAchievedEffect,
            friendIconImage, nonFriendIconImage, requestedText, acceptedText)
    METHODS(OnClick)
};

// A bingo card: a cell for each mission, a button for that of a friend, and one panel for whichever is selected. So it
// is shown in a stage and in the result; that of the top derives from it.
class UIBingoEventCardBase : public Behaviour {
public:
    using Cell = UIBingoEventMissionListItem;
    using Request = UIBingoEventMission::Request;
    using Missions = Zelkor::Net::List<Net::BingoEventMission>;
    using Requests = Zelkor::Net::List<Net::BingoEventRequestMission>;

    void SetAssetBundleUI(Ref<BingoEventCommonData> resourceData);
    void SetMissionBonusPercentage(int percentage) { SelectedMissionUI->SetMissionBonusPercentage(percentage); }
    void InitilizeMissions(const Missions& missions, const Requests& requestMissions, Request challengingMission);
    void HideSelectedMissionUI() { Select(nullptr, false); }
    void Close();

    Ref<Cell> FindMissionItem(int missionId) const;
    void SetEnableBingoMass(bool enable);  // whether it can be tapped
    void SetEnableAchievedEffect(bool enable);

    void OnClickFriendMissionConfirm();

protected:
    void CreateItems(GameObject& root, const Missions& missions, const Requests& requestMissions);
    void UpdateMissions(const Missions& missions, const Requests& requestMissions, Request challengingMission);
    virtual void SetupFriendMission();
    virtual void OnSelect(Cell&) {}

    Ref<GameObject> ListItemRoot;
    Ref<UIBingoEventMission> SelectedMissionUI;
    Ref<Button> FriendMissionConfirmButton;
    Ref<GameObject> friendMissionButtonRoot;
    Ref<GameObject> FriendMissionCommentObject;
    Ref<Label> FriendMissionCommentText;
    Request ChallengingMission;

private:
    void OnClickCell(Cell& cell);
    void Select(Ref<Cell> cell, bool isFriendMission);
    void ShowSelected();

    Ref<Image> ListItemRootFrameImage;
    Template<Cell> listItemTemplate;
    Ref<Image> FriendPommIconImage;
    Ref<Image> FriendMissionInteractiveCoverImage;  // the button is pressed, or has nothing to show
    Ref<GameObject> friendMissionAchievedEffect, friendMissionAchievableEffect;
    Ref<Sprite> missionConfirmButtonSprite;             // with a friend's mission
    Ref<Sprite> missionConfirmButtonSpriteInteractive;  // without

    Ref<BingoEventCommonData> BingoCommonResourceData;
    std::vector<Ref<Cell>> Items;
    Ref<Cell> SelectedMissionListItem;

    REFLECT(UIBingoEventCardBase, Behaviour, ListItemRoot, SelectedMissionUI, FriendMissionConfirmButton,
            friendMissionButtonRoot, FriendMissionCommentObject, FriendMissionCommentText, ListItemRootFrameImage,
            listItemTemplate, FriendPommIconImage, FriendMissionInteractiveCoverImage, friendMissionAchievedEffect,
            friendMissionAchievableEffect, missionConfirmButtonSprite, missionConfirmButtonSpriteInteractive)
    METHODS(OnClickFriendMissionConfirm)
};

}
