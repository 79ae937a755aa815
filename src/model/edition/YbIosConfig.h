/*
 * Plain data for the iOS switches, instruction items and home messages. The three don't refer to
 * each other.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct YbIosConfig : Model<YbIosConfig> {
    /* The switches start as false, so nothing is closed unless the data says so. */
    bool CloseDownload = false;
    bool CloseGift = false;
    bool CloseBattlePass = false;
};

struct YbInstructionItem : Model<YbInstructionItem> {
    int Id = 0;
    std::string ItemIcon;
    std::string UseDescription;
    int UnLockStageID = 0;
    std::string LockDesc;
    std::string Attribute;
    int Price = 0;
};

struct YbHomeMessage : Model<YbHomeMessage> {
    int Id = 0;
    std::string Content;
    int IntervalSeconds = 0;
    DateTime EndAt;
};

}
