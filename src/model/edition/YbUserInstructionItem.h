/*
 * Plain data for owned instruction items, constants, chara supports, time packs and billing
 * entries.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;

struct YbUserInstructionItem : Model<YbUserInstructionItem> {
    std::uint64_t Id = 0;
    int ItemId = 0;
    int Amount = 0;

    /* The key is ItemId and not Id, so two records of the same item share one key. */
    int GetKey() const { return ItemId; }
};

struct YbConstant : Model<YbConstant> {
    std::string Key;
    /* Stays text whatever it holds; the reader has to convert it. */
    std::string Value;
};

struct YbCharaSupport : Model<YbCharaSupport> {
    int Id = 0;
    int PositionNum = 0;
    int Condition1 = 0;
};

struct YbTimePack : Model<YbTimePack> {
    std::string ProductId;
    std::string TitleImg;
    std::string ShowValue;
    List<Item> RewardItems;
    float Price = 0;
    DateTime EntAt;
};

struct YbBillingMenu : Model<YbBillingMenu> {
    std::string ProductId;
    float Price = 0;
};

}
