/*
 * Shows a single item: its light and keys, then a model, picture or jigsaw piece with text and
 * jingle, or the card of a character. Show decides the way: characters go to ShowChara, a
 * character's stack goes through ShowThing first unless that is to be skipped, and the rest end
 * with ShowThing. The Create routines leave what they made in itemObject and showEffectObj.
 * DestroyItemObjects has to clear these before the next item, since CreateThing draws the picture
 * only while itemObject is null.
 */
#include "assets/AssetBundleLoader.h"
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Label.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/reward/EventItemGet3D.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "outgame/treasure/SE_ID.h"
#include "outgame/treasure/TreasureBubble3D.h"
#include "ui/effect/DrawAboveCanvas.h"
#include "ui/getchara/CharaGetCard.h"
#include "ui/widget/ItemIcon.h"
#include "ui/widget/ItemTreasure.h"

// How each kind of item is shown.
namespace Orbwell {

using Net::ItemType;

constexpr const char* COMMON_REWARD_EFFECT_ASSET = "EventItemGet3D_Reward_Effect";
constexpr const char* RECOVERABLDETICKET_EFFECT_ASSET_NAME = "EventItemGetRewardRecoverableTiket";
constexpr std::string_view TICKET_WORD = "チケット";
// The no-break space keeps the amount on the same line as the x.
constexpr const char* COMMON_AMOUNT = "{0}x\u00A0{1}";
constexpr const char *COIN_STATE = "CoinGet_start", *PIECE_STATE = "JigsawGet_start";
constexpr Vec3 PIECE_ANGLES{8, 24, 0};
constexpr float POP_SECONDS = 0.3f, STACK_SECONDS = 1;  // the latter with the former
constexpr float BUBBLE_SIZE = 270;
constexpr float INFO_SCALE = 1.2f, INFO_SECONDS = 0.2f;

// The size of the picture, not of a model. Types that have a model, such as Treasure, get here
// only when that model couldn't be had.
static float GetItemSize(ItemType type) {
    using enum ItemType;
    switch (type) {
        case CharaStackCountUpItem:
        case CameraFrame:
        case SupportItem:
        case Treasure:
        case CharaPlusTicket: return 300;
        case BubbleBoxTicket:
        case TreasureTicket:
        case CharaPresentTicket: return 500;
        case Deco:
        case Medal:
        case SpecialParadeTicket: return 400;
        case GachaCoupon:
        case GachaDrawCountCoupon:
        case GachaPassport:
        case GiftBoxPassport: return 600;
        case InstructionItem: return ItemIcon::MEDIUM_ICON_SIZE;
        default: return 200;
    }
}

static bool IsPiece(const Net::RewardDataItem& item) { return item.CustomDirectionType == CustomDirectionType::jigsaw; }

static std::string TextOf(const Net::Item& item) {
    const std::string amount = Utility::FormatNumber(item.Amount);
    if (item.Type == ItemType::Coin) return TextOf(Message::TREASURE_BUBBLE_GET_COIN, amount);
    if (item.Type == ItemType::Ticket) return TextOf(Message::TREASURE_BUBBLE_GET_TICKET, amount);
    // This one is shown by its name alone, without an amount.
    if (item.Type == ItemType::RecoverableTicket) return item.Name;
    std::string name = item.Name;
    const std::string ticket = InChinese(TICKET_WORD);
    const auto word = item.Type == ItemType::CharaPresentTicket ? name.find(ticket) : name.npos;
    // Moves the word to a second line, where the amount then follows it. A name without the word
    // stays as it is.
    if (word != name.npos) name = name.substr(0, word) + "\r\n" + ticket;
    return Format(COMMON_AMOUNT, name, amount);
}

static void PlayItemJingle(const Net::RewardDataItem& item) {
    const std::uint32_t usual = item.Item->Type == ItemType::Coin ? SE_ID::COIN_GET_JINGLE : SE_ID::TICKET_GET_JINGLE;
    // An id of 0 or less means the item has no jingle of its own.
    if (const auto sounds = SoundManager::I())
        sounds->PlayJingle(item.JingleId > 0 ? std::uint32_t(item.JingleId) : usual);
}

Routine UIEventItemGetDialog::Show(Shared<Net::RewardDataItem> item) {
    const bool canShare = item->CanShare();
    // Kept for OnClickShare, which runs later, from the tap.
    shareParam = item->ShareParam;
    // Exactly one of okButton and noShareButton is on after this. Play relies on it, as it takes
    // both being off for the player's OK.
    okButton->SetActive(!canShare);
    noShareButton->SetActive(canShare);
    shareButton->SetActive(canShare);
    const ItemType type = item->Item->Type;
    // Play holds a guard that puts the former light back when the dialog closes.
    if (const auto lights = LightManager::I())
        lights->ChangeSceneLight(type == ItemType::Treasure ? SceneLightType::DizuDadBubble : SceneLightType::DizuDad);

    // Lets the header effect play out first. DestroyItemObjects removes the effect after an item,
    // so later items don't wait for it.
    if (const auto animator = headerEffect ? headerEffect->FindComponent<Animator>() : nullptr)
        co_await Seconds(animator->CurrentState().length);

    const bool isStack = type == ItemType::CharaStackCountUpItem;
    if (type != ItemType::Chara && !(isStack && skipCharaStackCountUpItemShow)) co_await ShowThing(item);
    // ShowThing has already spent 0.3 seconds on the pop, so 0.7 more make the full second.
    if (isStack && !skipCharaStackCountUpItemShow) co_await Seconds(STACK_SECONDS - POP_SECONDS);
    if (isStack || type == ItemType::Chara) co_await ShowChara(item);
}

// ---- Things

Routine UIEventItemGetDialog::ShowThing(Shared<Net::RewardDataItem> item) {
    // Effect and item are loaded before the header appears, so that header, text and jingle then
    // follow without a gap for loading.
    co_await CreateItemEffect(item->EffectPath);
    co_await CreateThing(item);
    co_await ShowHeaderAnimation(0);
    if (!IsPiece(*item)) ShowItemInfo(TextOf(*item->Item));
    PlayItemJingle(*item);
    Utility::SetActiveSceneObject(showEffectObj, true);
    itemIconRoot->SetActive(true);
    itemIconRoot->Transform().scale = Vec3(0);
    // Coins and pieces are moved by the animator, the others by scaling. Both ways take
    // POP_SECONDS, which Show counts on for a stack.
    if (IsPiece(*item) || item->Item->Type == ItemType::Coin) {
        capsuleAnimator->SetEnabled(true);
        capsuleAnimator->Play(IsPiece(*item) ? PIECE_STATE : COIN_STATE);
        // The item stays at scale 0 for one more frame, so that it isn't seen before the animation
        // has begun.
        co_await NextFrame();
        itemIconRoot->Transform().scale = Vec3(1);
        co_await Seconds(POP_SECONDS);
    } else co_await ScaleTo(itemIconRoot->Transform(), Vec3(1), POP_SECONDS).SetEase(Ease::OutBack);
}

// Money, tickets and treasures have a model, and the others a picture.
Routine UIEventItemGetDialog::CreateThing(Shared<Net::RewardDataItem> item) {
    itemIconRoot->SetActive(true);
    itemIconRoot->Transform().scale = Constant::VECTOR3_SMALL;
    // Has to come before the switch, as a piece is known by its direction type and not by its item
    // type.
    if (IsPiece(*item)) {
        co_await CreatePiece(item->Item);
        co_return;
    }
    switch (item->Item->Type) {
        case ItemType::RecoverableTicket: {
            const auto ticket = co_await LoadOptional<GameObject>(ToLower(RECOVERABLDETICKET_EFFECT_ASSET_NAME));
            if (ticket.value) itemObject = Utility::InstantiateSceneObject(*ticket.value, itemIconRoot);
            break;
        }
        case ItemType::Gold:
        case ItemType::Coin:
        case ItemType::Ticket:
        case ItemType::GameEventTicket: co_await CreateModel(item->Item); break;
        case ItemType::Treasure: co_await CreateTreasure(item->Item); break;
        default: break;
    }
    // Serves the types without a model and also those whose model failed to load, since itemObject
    // is still null then.
    if (!itemObject) itemIcon->SetItem(*item->Item, GetItemSize(item->Item->Type), false);
}

Routine UIEventItemGetDialog::CreateModel(Shared<Net::Item> item) {
    Ref<EventItemGet3D> model;
    co_await Ask<>(
        [&](auto done) { model = EventItemGet3D::CreateEventItem3D(*item, done, capsuleAnimator->Object()); });
    // The routine goes on after a failed load as well, so isLoaded has to tell. A failed model is
    // destroyed, and CreateThing falls back to the picture.
    if (model->isLoaded) itemObject = model->Object();
    else model->Object().Destroy();
}

Routine UIEventItemGetDialog::CreateTreasure(Shared<Net::Item> item) {
    const ItemTreasure treasure(item->Attribute);
    Ref<TreasureBubble3D> bubble;
    co_await Ask<>([&](auto done) {
        bubble = TreasureBubble3D::CreateTreasureBubble(treasure.type, treasure.rarity, treasure.charaId, done,
                                                        capsuleAnimator->Object(), treasure.modelName);
    });
    // A bubble without a single renderer, even a switched-off one, counts as not loaded and leaves
    // the picture to CreateThing.
    if (!bubble->Object().FindComponent<Renderer>(Inactive::Include)) {
        bubble->Object().Destroy();
        co_return;
    }
    itemObject = bubble->Object();
    itemObject->Transform().scale = Vec3(BUBBLE_SIZE);
    itemObject->AddComponent<DrawAboveCanvas>();
}

Routine UIEventItemGetDialog::CreateItemEffect(std::string path) {
    const std::string name = path.empty() ? ToLower(COMMON_REWARD_EFFECT_ASSET) : path;
    const auto effect = co_await LoadOptional<GameObject>(name);
    // ShowThing switches the effect on together with the jingle. If it can't be had, showEffectObj
    // stays null.
    if (effect.value) showEffectObj = Utility::InstantiateSceneObject(*effect.value, showCommonEffectRoot, false);
}

Routine UIEventItemGetDialog::CreatePiece(Shared<Net::Item> item) {
    // Create is a std::function that has to be set beforehand; calling it empty would throw.
    const Ref<JigsawController> jigsaw = JigsawController::Create(capsuleAnimator->Object());
    // Stored before the loading, so that DestroyItemObjects finds the piece even if LoadPiece
    // doesn't get to its end.
    itemObject = jigsaw->Object();
    itemObject->Transform().SetEulerAngles(PIECE_ANGLES);
    co_await jigsaw->LoadPiece(item, JigsawScaleType::ItemGet, 0);
    itemObject->AddComponent<DrawAboveCanvas>();
}

void UIEventItemGetDialog::ShowItemInfo(const std::string& text) {
    itemText->text = text;
    itemRoot->SetActive(true);
    // Shrinks from 1.2 to 1 while the item pops up, as nothing waits for it.
    itemRoot->Transform().scale = Vec3(INFO_SCALE);
    ScaleTo(itemRoot->Transform(), Vec3(1), INFO_SECONDS);
}

// ---- Pomms

Routine UIEventItemGetDialog::ShowChara(Shared<Net::RewardDataItem> item) {
    // Without a result from the server the character counts as new.
    Net::IGetCharaData chara{.CharaId = item->Item->CharaId(), .IsNew = true};
    if (const auto& result = item->ResultRewardChara) {
        chara = *result;
        // A result may come without an id, and then the item's own is used.
        if (!chara.CharaId) chara.CharaId = item->Item->CharaId();
        if (result->UserChara) Data<UserCharaData>().Save(result->UserChara);
    }
    charaGetCard->Object().SetActive(false);  // who it is comes together with him
    co_await charaGetCard->Prepare(chara);
    // Hidden only once the card is prepared, so a stack's ticket stays in view while that loads.
    Utility::SetActiveAllSceneObject({itemIconRoot, itemRoot, showEffectObj}, false);
    co_await ShowHeaderAnimation(CharaGetCard::GetNewLogoPositionOffset(chara).y);
    charaGetCard->Object().SetActive(true);
    co_await charaGetCard->Play({.countsUp = true, .pause = 1});
}

void UIEventItemGetDialog::DestroyItemObjects() {
    charaGetCard->Clear();
    // Each reference is emptied as its object goes, because this can run twice in a row: before
    // the reward list and again in OnClose.
    for (Ref<GameObject>* object : {&itemObject, &showEffectObj, &headerEffect})
        Utility::DestroySceneObject(std::exchange(*object, nullptr));
    itemIcon->Reset();
    capsuleAnimator->Rebind();
    // Off again, as ShowThing enables it only for coins and pieces and scales the others itself.
    capsuleAnimator->SetEnabled(false);
    Utility::SetActiveAllSceneObject({itemIconRoot, itemRoot, headerRoot}, false);
}

}
