#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct BingoEventAchievedMission;
struct Friend;
}

// What has become of missions, until the player has read it: how many a play has achieved, or what friends have to do
// with one, whose face is shown then.
class UIBingoEventNotice : public ClosableDialog {
public:
    Routine TellCount(int achievedCount);
    Routine TellMission(Shared<Net::BingoEventAchievedMission> achieved);
    void OnClickClose() override;

private:
    Routine Tell(std::string title, std::string text, Shared<Net::Friend> who);

    Ref<Label> titleText, descriptionText;
    Ref<Image> friendCharaImage;
    Ref<GameObject> countImage, allFriendsImage;  // in place of a face

    bool tellsCount = false;

    REFLECT(UIBingoEventNotice, ClosableDialog, titleText, descriptionText, friendCharaImage, countImage,
            allFriendsImage)
};

}
