#pragma once
#include "events/bingo/UIBingoEventMission.h"
#include "events/framework/data/BingoEventData.h"
#include "net/Model.h"

namespace Engine {
class Button;
}

namespace Orbwell {

// One cell of a card.
class UIBingoEventMissionListItemBase : public Behaviour {
public:
    using Mission = UIBingoEventMission::Mission;
    using Request = UIBingoEventMission::Request;

    virtual void Setup(Mission mission, Request requestingMission);
    void SetMissionAchievedSprite(Ref<Sprite> sprite);
    void SetSelected(bool isSelected);

    const Mission& BingoMission() const { return bingoMission; }
    const Request& BingoRequestingMission() const { return bingoRequestingMission; }

    Action<UIBingoEventMissionListItemBase&> onClick;
    void OnClick() { onClick(*this); }

protected:
    Ref<GameObject> EnableAchievedEffect;  // this stage can achieve it

private:
    Ref<Image> WholeBackgroundImage, achievedImage;
    Ref<Sprite> SelectedSprite, NonSelectedSprite;
    Ref<Label> bingoMissionNumberText;
    Ref<Image> friendIconImage, nonFriendIconImage;  // in the mark of a request: one friend, or all
    Ref<Label> requestedText, acceptedText;

    Mission bingoMission;
    Request bingoRequestingMission;

    REFLECT(UIBingoEventMissionListItemBase, Behaviour, EnableAchievedEffect, WholeBackgroundImage, achievedImage,
            SelectedSprite, NonSelectedSprite, bingoMissionNumberText, friendIconImage, nonFriendIconImage,
            requestedText, acceptedText)
    METHODS(OnClick)
};

// A bingo card: a cell for each mission, a button for that of a friend, and one panel for whichever is selected.
class UIBingoEventCardBase : public Behaviour {
public:
    using Request = UIBingoEventMission::Request;

    static constexpr std::uint32_t SE_SELECT = 201238;

    void SetAssetBundleUI(Ref<BingoEventCommonData> resourceData);
    void InitilizeMissions(const Net::List<Net::BingoEventMission>& missions,
                           const Net::List<Net::BingoEventRequestMission>& requestMissions, Request challengingMission);

    void OnClickFriendMissionConfirm();

protected:
    Ref<GameObject> ListItemRoot;
    Ref<UIBingoEventMission> SelectedMissionUI;
    Ref<Button> FriendMissionConfirmButton;

private:
    using Cell = UIBingoEventMissionListItemBase;

    void SetupFriendMission();
    void OnClickCell(Cell& cell);
    void Select(Ref<Cell> cell, bool isFriendMission);

    Ref<Image> ListItemRootFrameImage;
    Template<Cell> listItemTemplate;
    Ref<Image> FriendPommIconImage;
    Ref<Image> FriendMissionInteractiveCoverImage;  // the button is pressed, or has nothing to show
    Ref<GameObject> FriendMissionCommentObject;
    Ref<Label> FriendMissionCommentText;

    Ref<BingoEventCommonData> BingoCommonResourceData;
    Request ChallengingMission;
    Ref<Cell> SelectedMissionListItem;

    REFLECT(UIBingoEventCardBase, Behaviour, ListItemRoot, SelectedMissionUI, FriendMissionConfirmButton,
            ListItemRootFrameImage, listItemTemplate, FriendPommIconImage, FriendMissionInteractiveCoverImage,
            FriendMissionCommentObject, FriendMissionCommentText)
    METHODS(OnClickFriendMissionConfirm)
};

}
