#pragma once
#include "outgame/profile/ProfileCard.h"
#include "outgame/profile/ProfileVisit.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

// The card that the hub opens for the player, a friend or a stranger. What its buttons do is the business of whoever
// opened it; only his own name and greeting are changed from here.
class UIUserProfileDialog : public ProfileCard {
public:
    void SetUp(int userId, Shared<Net::UserProfile> userProfile, ProfileVisit visit);

    void OnClickButton();
    void OnClickRefuse();
    bool HasRefused() const { return hasRefused; }  // for who gets the answer to a request
    void OnClickClose() override;
    void OnClickChangeNameButton();
    void OnClickChangeIntroductionButton();
    void OnClickItemEffectShowButton();

private:
    void SetFriendInfo(const Net::UserProfile& profile);
    void SetKoloInfo(const std::string& koloId);
    void ShowKoloRow(bool isShown);
    void ShowButtons(const ProfileVisit& visit);
    void Change(DialogBase& dialog);
    void UpdateText();
    Routine OpenPassportEffectBrowseDialog();

    Ref<RectTransform> windowTrans;
    Ref<GameObject> pointRoot, bestFriendPointImage;
    Ref<Label> normalFriendPointText, questCompletedNum, ticketSendNum;
    Ref<GameObject> koloUIRoot;
    Ref<Image> koloIcon;
    Ref<Label> koloNameText;
    Ref<GameObject> applyButton, cancelButton, deleteButton, okButton, closeButton, collectionRoomButton;
    Ref<GameObject> acceptButton, refuseButton;
    Ref<Label> applyButtonText;
    Ref<GameObject> changeNameButton, changeIntroductionButton;

    Action<> onButton;
    bool isClosingAnAnswer = false;  // that the opener waits for
    bool hasRefused = false;
    std::string shownKoloId;

    REFLECT(UIUserProfileDialog, ProfileCard, windowTrans, pointRoot, bestFriendPointImage, normalFriendPointText,
            questCompletedNum, ticketSendNum, koloUIRoot, koloIcon, koloNameText, applyButton, cancelButton,
            deleteButton, okButton, closeButton, collectionRoomButton, acceptButton, refuseButton, applyButtonText,
            changeNameButton, changeIntroductionButton)
    METHODS(OnClickButton, OnClickRefuse, OnClickChangeNameButton, OnClickChangeIntroductionButton,
            OnClickItemEffectShowButton)
};

}
