#include "ui/treasure/DizuDadDialog.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/device/Input.h"
#include "engine/ui/Label.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/event/team/UserEventTeam.h"
#include "model/treasure/ResultTreasure.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"
#include "ui/treasure/TreasureBubble2D.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

using Net::ItemType;

constexpr float SHELF_SCALE = 0.25f;
constexpr float FLIGHT_SECONDS = 0.6f;
constexpr float WOBBLE_DEGREES = 14, WOBBLE_SECONDS = 0.5f;

static void PlayJingle(std::uint32_t id) {
    if (const auto sounds = SoundManager::I()) sounds->PlayJingle(id);
}

void DizuDadDialog::Setup(Shared<Net::OpenTreasure> opened, const Shared<Net::UserTreasure>& bubble) {
    treasure = std::move(opened);
    if (bubble) capsuleObject->Set(bubble->Type, bubble->Rarity, bubble->CharaId, {}, bubble->ModelName);
    else
        capsuleObject->Set(treasure->TreasureType, treasure->TreasureRarity, treasure->CharaId, {},
                           treasure->ModelName);
}

void DizuDadDialog::Open(Ref<Camera> canvasCamera, Vec3 openPos, Action<> onShown, Action<> onClose) {
    CachedCanvas()->camera = canvasCamera;
    onCloseAction = std::move(onClose);
    SetButtonActive(false, false);
    if (OpenDialog(true, {}, {this, [this] { Object().Destroy(); }}))
        StartRoutine(Present(openPos, std::move(onShown)));
}

// ---- The bubble bursts

Routine DizuDadDialog::Present(Vec3 openPos, Action<> onShown) {
    Engine::Transform& bubble = capsuleObject->Object().Transform();
    const Vec3 middle = std::exchange(bubble.position, openPos);
    bubble.scale = Vec3(SHELF_SCALE);
    Tween flight = Sequence()
                       .Append(LocalMoveTo(bubble, middle, FLIGHT_SECONDS).SetEase(Ease::InOutCubic))
                       .Join(ScaleTo(bubble, Vec3(1), FLIGHT_SECONDS).SetEase(Ease::InOutCubic))
                       .Append(PunchRotation(bubble, {0, 0, WOBBLE_DEGREES}, WOBBLE_SECONDS));
    co_await Until([&] { return !flight.IsActive() || Input::I().IsPointerDown(); });
    flight.Kill(true);

    PlaySE(SE_ID::GACHA_BREAK_BUBBLE);
    bubble.Object().SetActive(false);
    contentObject->SetActive(true);
    if (treasure->Type == ItemType::Chara) co_await ShowChara();
    else ShowItem();
    SetButtonActive(true, false);
    onShown();
}

Routine DizuDadDialog::ShowChara() {
    const auto figure = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(treasure->CharaId, CharaManager::DizuDadCharaAnimatorPathById(treasure->CharaId),
                               figure);
    charaObjRoot->SetActive(true);
    PlayMotion(figure->Instantiate(*charaObjRoot), "Appear");
    const auto chara = GlobalDataManager::I()->Data.Chara.Get(treasure->CharaId);
    nameText->text = chara ? chara->Name : "";
    newObject->SetActive(treasure->IsNew);
    // The layout has the words.
    detailText->Object().SetActive(!treasure->IsNew);
    detailText->text = Format(detailText->text, treasure->PrevStackCount, treasure->CurrentStackCount);
    PlayJingle(treasure->IsNew ? SE_ID::GACHA_NEW_CHARA_GET_N : SE_ID::GACHA_ALREADY_CHARA_A);
}

void DizuDadDialog::ShowItem() {
    const bool isTicket = treasure->Type == ItemType::Ticket;
    if (!isTicket && treasure->Type != ItemType::Coin) return;
    itemIcon->SetItem(treasure->Type, treasure->Amount, {}, ItemIcon::MEDIUM_ICON_SIZE, false);
    nameText->text = TextOf(isTicket ? Message::TREASURE_BUBBLE_GET_TICKET : Message::TREASURE_BUBBLE_GET_COIN,
                            Utility::FormatNumber(treasure->Amount));
    const bool isBig = treasure->TreasureRarity == Net::TreasureRarity::Rarity2;
    PlayJingle(isTicket ? SE_ID::TICKET_GET_JINGLE : isBig ? SE_ID::COIN_BIG_GET_JINGLE : SE_ID::COIN_GET_JINGLE);
}

// ---- The buttons

void DizuDadDialog::SetButtonActive(bool active, bool withRetry) {
    okButton->SetActive(active);
    SetInGameButtonEnable(active && withRetry);
}

void DizuDadDialog::OnClickOk() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    SetButtonActive(false, false);
    charaObjRoot->SetActive(false);  // a model can't fade
    CloseDialog();
}

void DizuDadDialog::EscapeClose() {
    if (okButton->IsActive()) OnClickOk();
}

void DizuDadDialog::CreateTeamInfoOnRetryButton() {
    const auto team = GlobalDataManager::I()->Data.GetLastUpdateTeam();
    if (team && team->CurrentIndex < team->Members.size())
        ShowOnRetryButton(int(team->Members[team->CurrentIndex].CharaId));
}

void DizuDadDialog::CreateNextRivalInfoOnRetryButton(const Net::BattleEventUser& rival) {
    ShowOnRetryButton(rival.CharaId);
}

void DizuDadDialog::ShowOnRetryButton(int charaId) {
    const auto show = [this](Ref<Sprite> face) { Utility::DrawSprite(*nextCharaImage, face, true, false); };
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(charaId, {this, show});
}

}
