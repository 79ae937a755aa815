#pragma once
#include "core/Game.h"
#include "model/social/Friend.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct FriendMessage;
struct MiniBanner;
}

class CountBadge;
class LoadingImage;

// In the header, while a campaign runs in the street: how much is new, and the way to the list.
class FriendMessageMiniBanner : public Behaviour {
public:
    // For as long as the result is held. Without a campaign there is none.
    static Guard Show(Shared<Net::MiniBanner> banner);
    static void UpdateBadgeCount(const Shared<Net::MiniBanner>& banner);  // null changes nothing
    static void UpdateBadgeCount(int count);

    void OnClick();

private:
    Ref<LoadingImage> buttonImage;
    Ref<CountBadge> badge;

    Shared<Net::FriendMessage> campaign;
    RoutineHandle list;

    REFLECT(FriendMessageMiniBanner, Behaviour, buttonImage, badge)
    METHODS(OnClick)
};

// Beside a friend to whom a pomm may go: whether he still wants something.
class FriendMessageStatusBalloon : public Behaviour {
public:
    // Without a campaign, and while no pomm can go there, there is none.
    void ChangeState(const Shared<Net::FriendMessage>& campaign, Net::FriendMessageStatus state, bool canSend);

private:
    Ref<GameObject> root;
    Ref<Label> wantedLabel, notWantedLabel;

    REFLECT(FriendMessageStatusBalloon, Behaviour, root, wantedLabel, notWantedLabel)
};

}
