/*
 * Keeps a player's house in step with its server record, upgrades it and tracks who is shopping in
 * it. A step up has two halves: RequestGradeUp sends the request and stores the new record, and
 * ShowBetter then picks the picture by that record and plays the change. The list of shoppers
 * keeps the order of arrival, which gives each his place in the queue, and a tap on the house
 * counts only while nobody is in it.
 */
#include "town/street/building/StreetBuilding.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "data/cache/UserCharaData.h"
#include "engine/draw/Renderer.h"
#include "model/player/User.h"
#include "model/town/BuildingLevel.h"
#include "model/town/StreetBuild.h"
#include "net/NetworkManager.h"
#include "town/SE_ID.h"
#include "town/pomm/TownPomm.h"
#include "town/street/StreetManager.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/ui/StreetEffectManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float CROSS_FADE_TIME = 0.4f;

void StreetBuilding::SetUp(StreetSlotRow& newRow, Shared<Net::UserBuilding> record, Ref<Sprite> sprite) {
    // The record has to be there first: the slot is read from it, and so is what CanGradeUp
    // compares.
    param = std::move(record);
    Initialize(newRow, param->Location);
    SetSprite(sprite);
    if (CanGradeUp()) ShowGradeUpIcon();
}

void StreetBuilding::UpdatedByPresentReceive(Shared<Net::UserBuilding> record) {
    SetParam(std::move(record));
    if (CanGradeUp()) ShowGradeUpIcon();
}

void StreetBuilding::OnSelect() {
    if (IsEnableOpenUI()) row->onSelect(*this);
}

// ---- A better one

bool StreetBuilding::CanGradeUp() const {
    const auto user = Data().GetUser();
    // Now and Next may be null and are tested before use. Level 2 of 5 with 100 coins at a price
    // of 80 and 3 of 3 stars passes; with 2 stars it doesn't.
    return param->Now && param->Next && param->Now->Level < param->Now->MaxLeval && user &&
           user->Coin >= param->Now->PurchasePrice && param->CurrentStar >= param->MaxStar;
}

Ask<> StreetBuilding::RequestGradeUp() {
    return Ask<>([&](auto reply) {
        Net::BuildingLevelUpApi api;
        api.Param.UserBuidingId = param->Id;
        api.HoldWhileSent(&Waiting::Shielded);
        api.onSuccess.Add(this, [this, reply](const Net::BuildingLevelUpResponse& response) {
            ServerDataManager& data = Data();
            if (response.User) data.SaveUser(response.User);
            data.UserChara.Save(response.UserCharas);
            // The user and the characters are saved even if the house is missing from the answer.
            // The request then fails, and param stays the old record.
            if (!response.UserBuilding) return reply.Fail();
            data.UserBuilding.Save(response.UserBuilding);
            SetParam(response.UserBuilding);
            reply();
        });
        Net::NetworkManager::I()->Request(api);
    });
}

Routine StreetBuilding::ShowBetter() {
    const auto better = co_await Houses().GetSprite(*param);
    // Without a picture the old one stays, and onGradeUp isn't raised.
    if (!better.value) co_return;
    const Ref<Transform> transform = Object().Transform();
    PlaySE(SE_ID::BUILDING_GRADE_UP);
    // The old picture moves to fadeRenderer at full alpha and the new one starts at alpha 0 in its
    // place, so the change can't be seen until the cross-fade.
    fadeRenderer->sprite = spriteRenderer->sprite;
    fadeRenderer->color = WHITE;
    fadeRenderer->Object().SetActive(true);
    spriteRenderer->color = Color(1, 1, 1, 0);
    SetSprite(better.value);

    co_await ScaleTo(transform, Vec3(1.2f), 0.2f).SetEase(Ease::OutCubic);
    co_await Seconds(0.25);
    if (const auto effects = StreetManager::I()->Effect())
        effects->PlayBuildingGradeUpEffect(transform->WorldPosition());
    co_await Seconds(0.1);
    row->onGradeUp(*this);
    // Not awaited, so the 0.4 seconds of cross-fade run beside the two scalings of 0.2 below,
    // which take the house to 1.3 and back to 1.
    TweenFromTo(this, 0.f, 1.f, CROSS_FADE_TIME, [this](float share) {
        spriteRenderer->color.a = share;
        fadeRenderer->color.a = 1 - share;
    }).OnComplete({this, [this] { fadeRenderer->Object().SetActive(false); }});
    co_await ScaleTo(transform, Vec3(1.3f), 0.2f).SetEase(Ease::OutCubic);
    co_await ScaleTo(transform, Vec3(1), 0.2f).SetEase(Ease::InCubic);
}

// ---- Customers

void StreetBuilding::PommShoppingStart(TownPomm& pomm) { shoppingPomms.push_back(pomm); }
void StreetBuilding::PommShoppingEnd(TownPomm& pomm) { std::erase(shoppingPomms, Ref<TownPomm>(pomm)); }

// Whoever has left the town waits no longer.
int StreetBuilding::ShoppingWaitNum(TownPomm& pomm) const {
    // Counts those before him who are still there: with one present, one gone and then him, the
    // answer is 1. If he isn't in the list, find gives its end and everyone present counts.
    const auto own = std::ranges::find(shoppingPomms, Ref<TownPomm>(pomm));
    return int(std::count_if(shoppingPomms.begin(), own, [](const auto& other) { return bool(other); }));
}
bool StreetBuilding::IsEnableOpenUI() const {
    return std::ranges::none_of(shoppingPomms, [](const auto& pomm) { return bool(pomm); });
}

}
