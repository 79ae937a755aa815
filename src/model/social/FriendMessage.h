/*
 * Describes a kind of message between friends: the assets that draw it, a news page and its dates.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct FriendMessage : Model<FriendMessage> {
    int Id = 0;
    int Type = 0;
    std::string ListUiAsset;
    std::string TemplateUiAsset;
    std::string ListBannerAsset;
    std::string ReceiveDialogAsset;
    std::string NewsUrl;
    DateTime StartAt;
    DateTime EndAt;
    /* Held apart from EndAt, so the two can differ. */
    DateTime AccessEndAt;
};

}
