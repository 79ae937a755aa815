#pragma once
#include "core/Game.h"
#include "model/banner/MiniBanner.h"
#include "model/friendmessage/FriendMessage.h"
#include "model/friendmessage/UserFriendMessageSubmit.h"

namespace Orbwell {

// What pomms carry between friends: which campaign runs, and what has come.
struct FriendMessages : Net::Model<FriendMessages> {
    static FriendMessages& I();

    int Running = 0;  // the campaign whose banner hangs in the street, or none
    Net::List<Net::FriendMessage> Campaigns;
    Net::List<Net::FriendMessageLayout> Layouts;
    Net::List<Net::FriendMessagePhrase> Phrases;
    Net::List<Net::UserFriendMessage> Received;
    DateTime NextAt;  // from then on a pomm has something new with it

    Shared<Net::FriendMessage> Campaign(int id) const;               // or the request is refused
    Shared<Net::MiniBanner> Banner() const;                          // with the number of those that are new
    Shared<Net::UserFriendMessage> BroughtFrom(int friendId) const;  // the next that his pomm has with him, or none
    void LetBring(int friendId);                                     // something, if it is time for that
};

}
