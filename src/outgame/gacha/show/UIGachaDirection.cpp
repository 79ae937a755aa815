/*
 * Runs the layer of keys, card and list over a draw's show. The show hands in its actions with
 * SetClickAction and calls OpenUI, then presents a result through OpenCharaDialog or
 * ShowCharaResults; both put up the offers that fit and hide them when the card or list has
 * closed. ShowCharaResults also fills drawnPomms, from which Share later poses the figures for the
 * picture. Closing this screen closes card and list too, which ends whatever still waits for them.
 */
#include "outgame/gacha/show/UIGachaDirection.h"
#include "assets/AssetBundleLoader.h"
#include "core/Constant.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/gacha/GachaLot.h"
#include "model/gacha/GachaResult.h"
#include "model/player/User.h"
#include "model/treasure/ResultTreasure.h"
#include "outgame/gacha/show/UICharaGetDialog.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/treasure/ElectedTreasureList.h"
#include "platform/share/ShareManager.h"
#include "tutorial/OutgameTutorials.h"
#include "ui/loading/OutGameShield.h"
#include "ui/loading/Waiting.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

constexpr const char* RESULT_BUTTON_PATH = "gacha/resultbutton/{0}";
constexpr int SHARE_VIEW = 2;
constexpr float FADE_SECONDS = 0.33f;

void UIGachaDirection::SetClickAction(Action<> onSkip, Action<> onScreen, Action<> onReplay) {
    onClickSkipAction = std::move(onSkip);
    onClickScreenAction = std::move(onScreen);
    onClickReplayAction = std::move(onReplay);
}

void UIGachaDirection::OpenUI() {
    // Hidden before opening, so that no offer of an earlier draw shows up with the screen.
    HideOffers();
    Open();
    SetupShares();
}

// ---- What a draw may offer at its end

void UIGachaDirection::HideOffers() {
    Utility::SetActiveAllSceneObject(
        {shareSingle.root, shareMulti.root, replayRoot, Ref<GameObject>(customOKButton->Object())}, false);
}

void UIGachaDirection::ShowReplay(const Replay& replay, bool isSingle) {
    // Only the chosen offer gets its header and count; the other keeps its old contents, but its
    // root is switched off below.
    const ReplayOffer& offer = isSingle ? single : multi;
    replayRoot->SetActive(true);
    single.root->SetActive(isSingle);
    multi.root->SetActive(!isSingle);
    Utility::DrawSprite(*offer.header, replay.header, bool(replay.header), false);
    offer.leaveCount->text = Format("{0}/{1}", replay.leaveCount, replay.leaveCountMax);
    SetupReplayGoldTexts(replay.requireGold);
    (isSingle ? shareSingle : shareMulti).root->SetActive(ShareManager::IsOffered());
}

void UIGachaDirection::SetupReplayGoldTexts(int requireGold) {
    const int gold = GlobalDataManager::I()->User().Gold;
    headerGoldCountText->text = Utility::FormatNumber(gold);
    needGoldCountText->text = Utility::FormatNumber(requireGold);
    // Having exactly enough counts as enough: with 3000 needed, 3000 gold stays white and 2999
    // turns to the negative colour.
    needGoldCountText->color = gold < requireGold ? ColorPreset::NegativeColor : WHITE;
}

// ---- Shares

void UIGachaDirection::SetupShares() {
    // Comes before the check for the manager, so the tips are right even where there is none. The
    // same method is then handed to the manager, to be called again for a rewarded share.
    ShowShareTips();
    const auto share = ShareManager::Instance();
    if (!share) return;
    share->Setup(SHARE_VIEW);
    share->SetRewardedShare({this, &UIGachaDirection::ShowShareTips});
}

// How many more of them are rewarded.
void UIGachaDirection::ShowShareTips() {
    const int left = Data().RemainShareCount;
    // The braces copy both keys, but the Refs in a copy still lead to the same scene objects.
    for (const ShareKey& key : {shareSingle, shareMulti}) {
        key.tip->SetActive(left > 0);
        key.count->text = std::to_string(left);
    }
}

void UIGachaDirection::OnClickShareTen() { StartRoutine(Share()); }

Routine UIGachaDirection::Share() {
    // Lives as long as the routine, so the player stays shielded through all the loading below and
    // is let go on each way out.
    const Guard wait = Waiting::Shielded();
    co_await PosePomms();
    // The screen may have closed while the figures were loading. OnClose has then reset the share
    // stage already, and there is nothing left to show.
    if (!IsOpen()) co_return;
    co_await EndOfFrame();
    co_await ShareManager::Instance()->OpenTenLotteryEffect();
    ShareManager::Instance()->LotteryTen();
}

// All of them, the rarest in front.
Routine UIGachaDirection::PosePomms() {
    std::vector<Shared<Net::Chara>> pomms;
    // An id that the character data doesn't know is left out; one drawn twice stays in twice.
    for (const int charaId : drawnPomms)
        if (const auto pomm = Data().Chara.Get(charaId)) pomms.push_back(pomm);
    // Rarity is negated so that the highest sorts first, and equal ones go by id: rarity 5 with id
    // 20, rarity 4 with id 3 and rarity 5 with id 7 end up as 7, 20, 3.
    std::ranges::sort(pomms, {}, [](const auto& pomm) { return std::pair(-int(pomm->Rarity), pomm->Id); });

    const auto share = ShareManager::Instance();
    share->ResetPomm();
    // Goes over all the pomms, so an S pomm is named even if there is no room for its figure.
    for (const auto& pomm : pomms)
        if (pomm->IsSRarity()) share->AddOneS(pomm->Name);
    // The index is both the rank in the sorted list and the place on the share stage. Of ten pomms
    // with room for eight, the last two in the order get no figure.
    for (int i = 0; i < std::min(int(pomms.size()), share->RoomForPomms()); ++i) {
        const int charaId = pomms[std::size_t(i)]->Id;
        const auto figure = std::make_shared<CharaFigure>();
        // Figures load one after another, and each must have arrived before it can be instantiated
        // at its place.
        co_await CharaFigure::Load(charaId, CharaManager::DizuDadCharaAnimatorPathById(charaId), figure);
        share->SetEnableRarity(int(pomms[std::size_t(i)]->Rarity), i);
        figure->Instantiate(*share->CharaLocator(i));
    }
}

// ---- The card of a pomm

// Of several pomms, the list is where a lesson doesn't hold up the show.
void UIGachaDirection::OpenCharaDialog(const Net::GachaResult& result, bool isSingle,
                                       const std::optional<Replay>& replay, Action<> onClose) {
    // A replay offer takes the place of the card's OK key. The lesson comes only for a single draw
    // of a pomm that isn't new; otherwise an empty action is passed.
    charaGetDialog->Setup(result.GetCharaData(), !replay,
                          isSingle && !result.IsNew ? OutgameTutorials::SkillLevelLesson() : Action<>());
    if (replay) ShowReplay(*replay, true);
    // The card runs this as it closes, by whichever way, so the offers are gone before the show
    // goes on.
    charaGetDialog->OpenAndPlay({this, [=, this] {
                                     HideOffers();
                                     onClose();
                                 }});
}

bool UIGachaDirection::IsOpenedCharaDialog() const { return charaGetDialog->IsOpen(); }
void UIGachaDirection::CloseCharaDialog() { charaGetDialog->CloseDialog(); }
void UIGachaDirection::StopJingle() { charaGetDialog->StopJingle(); }
void UIGachaDirection::ReleaseJingle() { charaGetDialog->ReleaseJingle(); }
Vec3 UIGachaDirection::GetCharaGetEffectScreenPoint() const { return charaGetDialog->GetScreenGetEffectScreenPoint(); }

// ---- The list of all

Routine UIGachaDirection::ShowCharaResults(Net::GachaLotResponse response, std::optional<Replay> replay) {
    Net::List<Net::OpenTreasure> pomms;
    // Starts afresh for each list, so that a share shows this draw and not the one before.
    drawnPomms.clear();
    for (const Net::GachaResult& result : response.GachaResults) {
        drawnPomms.push_back(result.CharaId);
        Net::OpenTreasure pomm;
        // Fills just the part of the entry that it shares with a card's data; the other fields
        // keep their defaults.
        static_cast<Net::IGetCharaData&>(pomm) = result.GetCharaData();
        pomms.Add(pomm);
    }
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(drawnPomms);  // for the list
    // A replay offer wins over a custom OK key. The key has to be loaded before the list opens,
    // since the call to Open asks whether it is there.
    if (replay) ShowReplay(*replay, false);
    else if (!response.OkButtonPath.empty()) co_await LoadOkButton(Format(RESULT_BUTTON_PATH, response.OkButtonPath));

    const auto list = OutGameUI::I()->ElectList();
    // The last argument is true only without a replay offer and without a custom key. A key that
    // failed to load leaves customButtonObject null and so counts as none.
    list->Open(pomms, -1, -1, !replay && !customButtonObject);
    // One pomm that isn't new is enough for the lesson. The wait also ends on a closed list,
    // because one closed before it has fully opened would otherwise hold this routine for good.
    if (std::ranges::any_of(pomms, [](const Net::OpenTreasure& pomm) { return !pomm.IsNew; })) {
        co_await Until([=] { return list->IsOpened() || list->IsClosed(); });
        if (list->IsOpened()) OutgameTutorials::SkillLevelLesson()();
    }
    co_await Until([=] { return list->IsClosed(); });
    HideOffers();
}

// Some draws have an OK key of their own. Until it comes, the player waits before a closed curtain.
Routine UIGachaDirection::LoadOkButton(std::string path) {
    const Guard shield = OutGameShield::Hold();
    const auto button = co_await LoadOptional<GameObject>(path);
    // Without the asset customOKButton stays hidden, and the guard lifts the shield on this way
    // out as well.
    if (!button.value) co_return;
    customButtonObject = Utility::InstantiateSceneObject(*button.value, customOKButton->Object());
    // The button has to react through the image just made, not through the graphic it had before.
    customOKButton->targetGraphic = customButtonObject->GetComponent<Image>();
    customOKButton->Object().SetActive(true);
}

// ---- Its keys

void UIGachaDirection::OnClickSkip() {
    // The back key ends up here too, so it does nothing while the skip key is hidden.
    if (!skipButton->IsActive()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    onClickSkipAction();
}

void UIGachaDirection::OnClickReplay() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    onClickReplayAction();
}

void UIGachaDirection::OnClickBack() {
    PlayCloseSE();
    Close();
}

// The back key never ends a show.
void UIGachaDirection::EscapeClose() { OnClickSkip(); }

// ---- The end

// Those who wait for the card or the list go on.
void UIGachaDirection::OnClose() {
    // Closing an open card runs the action given to OpenCharaDialog; closing the list below ends
    // the last wait in ShowCharaResults.
    CloseCharaDialog();
    if (const auto list = OutGameUI::I()->ElectList(); list && !list->IsClosed()) list->Close();
    // The member is cleared along with the object, so the next list doesn't take an old key for
    // its own.
    Utility::DestroySceneObject(std::exchange(customButtonObject, nullptr));
    HideOffers();
    if (const auto share = ShareManager::Instance()) share->ResetPomm();
}

// Touches and the card's effects switch at once, while the alpha takes FADE_SECONDS to get there.
void UIGachaDirection::FadeWithEffects(float alpha) {
    const bool isShown = alpha > 0;
    TweenField(*CachedCanvasGroup(), CachedCanvasGroup()->alpha, alpha, FADE_SECONDS);
    CachedCanvasGroup()->blocksTouches = isShown;
    charaGetDialog->SetActiveCharaEffect(isShown);
}

}
