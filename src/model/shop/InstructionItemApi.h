/*
 * Describes two calls on instruction items: one uses an item by its ItemId, the other buys
 * PurchaseCount of it. Both answer with the player's item record, the purchase also with the user.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct User;
struct YbUserInstructionItem;

struct InstructionItemUseRequest : Model<InstructionItemUseRequest> {
    int ItemId = 0;
};

struct InstructionItemUseResponse : Model<InstructionItemUseResponse> {
    Shared<YbUserInstructionItem> UserInstructionItem;
};

/* A Get call marked isDeed as well as authorize; the purchase below is a Post call without isDeed. */
ENDPOINT(InstructionItemUseApi, InstructionItemUseRequest, InstructionItemUseResponse, Get, "/api/instruction-item/use",
         authorize, isDeed)

struct InstructionItemPurchaseRequest : Model<InstructionItemPurchaseRequest> {
    int ItemId = 0;
    int PurchaseCount = 0;
};

struct InstructionItemPurchaseResponse : Model<InstructionItemPurchaseResponse> {
    Shared<Net::User> User;
    Shared<YbUserInstructionItem> UserInstructionItem;
};

ENDPOINT(InstructionItemPurchaseApi, InstructionItemPurchaseRequest, InstructionItemPurchaseResponse, Post,
         "/api/instruction-item/purchase", authorize)

}
