#pragma once
#include "net/Model.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct UserMedal;
struct UserProfile;
}

class LoadingImage;

// A cell for a medal, or an empty place.
class UIUserMedalListItem : public Behaviour {
public:
    // False, and nothing changes, where it shows that one already.
    bool Setup(Shared<Net::UserMedal> medal, Action<const Net::UserMedal&> onSelect);
    void OnClick();

private:
    Ref<LoadingImage> medalImage;
    Ref<GameObject> placeholderImage;

    Shared<Net::UserMedal> userMedal;
    Action<const Net::UserMedal&> onSelect;

    REFLECT(UIUserMedalListItem, Behaviour, medalImage, placeholderImage)
    METHODS(OnClick)
};

class UIUserMedalListScrollView : public ScrollViewBase<UIUserMedalListItem> {
    REFLECT(UIUserMedalListScrollView, ScrollViewBase)
};

// The medals that a player has won in events. A tap shows one large.
class UIUserMedalListDialog : public ClosableDialog {
public:
    // It opens when the server has told them.
    void OpenDialog(int userId, Shared<Net::UserProfile> userProfile, Action<> onClosed = {});

protected:
    void OnOpen() override { PlayOpenSE(); }

private:
    static constexpr int minItemNum = 20;  // of cells

    void SetOwner(const Net::UserProfile& userProfile);
    void SetMedals(Net::List<Net::UserMedal> medals);

    Ref<GameObject> normalFriend, bestFriend, nonFriend;  // heads, of which one is shown
    Ref<Label> normalFriendNameText, bestFriendNameText, nonFriendNameText, medalCountText;
    Ref<UIUserMedalListScrollView> scrollView;

    REFLECT(UIUserMedalListDialog, ClosableDialog, normalFriend, bestFriend, nonFriend, normalFriendNameText,
            bestFriendNameText, nonFriendNameText, medalCountText, scrollView)
};

}
