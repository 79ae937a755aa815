#pragma once

namespace Orbwell::Net {
struct UserProfile;
}

// What the cards of players tell.
namespace Orbwell {

struct OtherPlayer;

Net::UserProfile OwnProfile();
Net::UserProfile ProfileOf(const OtherPlayer& player);

}
