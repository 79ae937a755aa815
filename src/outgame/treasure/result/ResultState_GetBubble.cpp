/*
 * Runs the part of the result screen where the bubbles won reach the shelf and are opened. Proc
 * sets the order: header, figures and window are made ready behind the curtain, then the bubbles
 * fly in and are opened one by one, and the curtain closes again before the window is destroyed.
 * The steps share param.treasureWindow, which OpenWindow fills and the later ones need, and
 * loadHeaderObject, which stays empty if no header could be loaded.
 */
#include "outgame/treasure/result/ResultState_GetBubble.h"
#include "assets/AssetBundleLoader.h"
#include "assets/binding/AssetBundleContext.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/time/Time.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/stage/AttractionResult.h"
#include "model/treasure/ResultTreasure.h"
#include "outgame/treasure/SE_ID.h"
#include "outgame/treasure/result/UIResultTreasureWindow.h"
#include "result/UIResultControl.h"
#include "ui/loading/UISimpleLoadingControl.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

constexpr float SHORTEST_LOADING = 0.3f;
constexpr float FAILED_LOGO_SECONDS = 1.6f;
constexpr int WINDOW_ORDER = 4;  // behind the curtain
constexpr float CurtainStrapTopY = 1000, CurtainStrapBottomY = 0;
constexpr float STRAP_DOWN_SECONDS = 0.2f, STRAP_UP_SECONDS = 0.3f, STRAP_HEAD_START = 0.15f;
constexpr float FLIGHT_SECONDS = 0.5f;
constexpr float REMAIN_LOGO_SECONDS = 0.6f;
constexpr float LOGO_HOLDS_SHOT = 1;

ResultState_GetBubble::ResultState_GetBubble(UIResultControl& owner)
    : ResultState(owner, ResultStateId::GetBubble), param(owner.getBubbleParam) {}

const Net::ResultTreasure& ResultState_GetBubble::Treasure() const { return *Result().Treasure; }

Routine ResultState_GetBubble::Proc() {
    UIResultControl& screen = Owner();
    // Taken before loading, so the time spent on that counts for the failed logo too.
    const double start = Time::Now();
    screen.SetOkButtonActive(false, false);
    ShowPanel();
    Utility::SetActiveAllSceneObject(param.hideHeaderObjs, false);

    const bool isFailedChance = Finish().Failed && !screen.IsTeamStageFinal();
    param.remainLogo->SetActive(false);
    param.failedLogo->SetActive(isFailedChance);
    if (isFailedChance) {
        if (const auto sounds = SoundManager::I()) sounds->PlayBGM(BGM_ID::TICKET_MENU);
        PlaySE(SE_ID::RESULT_POMM_CHANCE_CUTIN);
    }
    co_await Load();
    co_await OpenWindow();
    // If loading took 1 second, the logo stays about 0.6 more; after 2 seconds there is nothing
    // left to wait for. The strap comes only without a failed chance, and not in a score attack.
    if (isFailedChance) co_await Until([&] { return Time::Now() - start > FAILED_LOGO_SECONDS; });
    else if (screen.InGameType() != Net::InGameType::ScoreAttack) co_await AnimCurtationStrap();

    param.skipTreasureBtn->Object().SetActive(true);
    Utility::SetActiveSceneObject(loadHeaderObject, true);
    // The default caption stands in when there is no header, so exactly one of them shows.
    param.treasureCaptionDefault->Object().SetActive(!loadHeaderObject);
    co_await screen.MoveCurtaion(true);
    co_await FlyIn();
    co_await OpenTreasures();

    screen.SetOkButtonActive(false, true);
    // The curtain must be closed before the window and header go, or their removal would be seen.
    co_await screen.MoveCurtaion(false);
    param.treasureWindow->RemoveHidedTreasures();
    param.treasureWindow->Object().Destroy();
    Utility::DestroySceneObject(loadHeaderObject);
    if (screen.IsCallRetry()) co_await Until([&] { return !screen.IsCallRetry(); });  // it may yet be refused
    screen.OnClickOk();
}

void ResultState_GetBubble::OnExit(IState*) {
    // Cleared so that a skip asked for here doesn't carry over into the next state.
    Owner().SetSkip(false);
    ShowPanel(false);
}

// ---- Behind the curtain

Routine ResultState_GetBubble::Load() {
    // The loading sign stays up while this guard lives, for at least SHORTEST_LOADING even if
    // everything is there at once.
    const Guard busy = CommonUIManager::I()->SimpleLoading()->Show();
    const double start = Time::Now();
    co_await PrepareHeader();
    co_await LoadCharaTemplates();
    co_await Until([&] { return Time::Now() - start > SHORTEST_LOADING; });
}

// The header of a campaign says how it wants the end to be written.
static void WriteEnd(const AssetBundleBinder& binder, const std::optional<DateTime>& endAt) {
    // Without an end date the text is hidden and nothing is written.
    binder.Object().SetActive(bool(endAt));
    const auto label = binder.Object().GetComponent<Label>();
    if (!endAt || !label) return;
    constexpr std::string_view MARK = "#color";
    const std::string& color = binder.GetString("color");
    label->text = ToText(*endAt, binder.GetString("format"));
    // Puts the colour in place of each mark and goes on behind it, so inserted text isn't searched
    // again. With a mark at 3 and a colour of 7 characters the search resumes at 10.
    for (std::size_t at = 0; (at = label->text.find(MARK, at)) != std::string::npos; at += color.size())
        label->text.replace(at, MARK.size(), color);
}

Routine ResultState_GetBubble::PrepareHeader() {
    GameObject& caption = param.treasureCaptionDefault->Object();
    caption.SetActive(false);
    // Caption and skip button stay hidden during loading. Proc brings them back once the window is
    // ready.
    param.skipTreasureBtn->Object().SetActive(false);
    const auto header =
        co_await AssetBundleLoader::I()->LoadSync<GameObject>(Treasure().HeaderAssetPath, {.isQuiet = true});
    // A missing header is no error: Proc then falls back to the default caption.
    if (!header.value) co_return;
    loadHeaderObject = Utility::InstantiateSceneObject(*header.value, caption.Parent(), false);
    const auto context = loadHeaderObject->GetComponent<AssetBundleContext>();
    if (const auto text = context ? context->TryGetBinder("text") : nullptr) WriteEnd(*text, Treasure().EndAt);
}

// So that no opening has to wait for its pomm.
Routine ResultState_GetBubble::LoadCharaTemplates() {
    for (const Net::OpenTreasure& treasure : Finish().GetCharas)
        if (treasure.Type == Net::ItemType::Chara)
            co_await CharaFigure::Load(treasure.CharaId, CharaManager::DizuDadCharaAnimatorPathById(treasure.CharaId),
                                       std::make_shared<CharaFigure>());
}

Routine ResultState_GetBubble::OpenWindow() {
    UIResultTreasureWindow& window = param.treasureWindowTemplate.Instantiate(*Panel());
    param.treasureWindow = window;
    window.CachedCanvas()->overrideSorting = true;
    window.CachedCanvas()->sortingOrder = WINDOW_ORDER;
    window.OpenTreasureWindow(Treasure().GetTreasures, Treasure().DrawingTreasures);
    // The buttons of the window act on the whole result screen, so their calls go to the owner.
    window.onRetry = {&Owner(), &UIResultControl::OnClickRetry};
    window.onTreasure = {&Owner(), &UIResultControl::OnClickTreasure};
    Owner().SetActiveOkButton.Add(&window, &UIResultTreasureWindow::SetOkButtonActive);
    co_await window.LoadLaunchPad();
}

// It ends while the strap is still rising.
Routine ResultState_GetBubble::AnimCurtationStrap() {
    ResultState_StarResult::Param& stars = Owner().starResultParam;
    RectTransform& strap = Owner().CurtainStrap();
    strap.SetAnchoredPosition({0, CurtainStrapTopY});
    Tween down = AnchoredMoveTo(strap, {0, CurtainStrapBottomY}, STRAP_DOWN_SECONDS).SetEase(Ease::OutBack);
    PlaySE(SE_ID::RESULT_TAKEDOWN_STRAP);
    for (int i = 0; ClearStar & star : stars.clearStars) star.JumpUp(i++, strap.Object());

    // A skip ends the wait at once; otherwise both the stars and the strap must have come to rest.
    co_await Until([&] { return Owner().IsSkip() || (!stars.IsMoving() && !down.IsActive()); });
    // Finishes the fall, so the strap rises from the bottom even after a skip.
    down.Kill(true);
    for (ClearStar& star : stars.clearStars) star.KillTween(true);

    // Runs when the strap is up, after this routine has ended. The reference still holds then,
    // because the stars belong to the owner and not to the routine.
    const auto destroyCharas = [&stars] { std::ranges::for_each(stars.clearStars, &ClearStar::DestroyChara); };
    AnchoredMoveTo(strap, {0, CurtainStrapTopY}, STRAP_UP_SECONDS)
        .SetEase(Ease::InBack)
        .OnComplete({this, destroyCharas});
    Owner().StarCanvas()->Object().SetActive(false);
    // Half of the 0.3 seconds the strap needs to rise, so the curtain starts to move while it is
    // on its way.
    co_await Seconds(STRAP_HEAD_START);
}

// ---- On the shelf

// What was won stands last on it.
Routine ResultState_GetBubble::FlyIn() {
    // With 8 bubbles on the shelf and 3 of them won, this passes 5, the number in front of the new
    // ones. Both sizes are made int first, so the difference can't wrap around.
    Owner().MoveGetTreasures(int(Treasure().DrawingTreasures.size()) - int(Treasure().GetTreasures.size()));
    co_await Seconds(FLIGHT_SECONDS);
    // The flying bubbles vanish just before the window shows its own in their place.
    Owner().SetActiveGetTreasures(false);
    PlaySE(SE_ID::RESULT_BUBBLE_MOVE_KIRA);
    param.treasureWindow->ShowItemsNew();
}

// In a team event the member who has led the stage. The team itself may have gone on to the next turn.
static int ShooterCharaId(int eventId, const Shared<Net::InGameData>& stage) {
    const auto all = GlobalDataManager::I();
    const bool isTeamEvent = eventId > 0 && Data<UserTeamData>().Get(std::uint32_t(eventId));
    // Falls back to the player's own pomm outside a team event, without stage data, or if that
    // lists no one.
    return isTeamEvent && stage && !stage->CharaInfos.empty() ? stage->CharaInfos[0].Id : all->User().CharaId;
}

Routine ResultState_GetBubble::OpenTreasures() {
    // Held by value, because the loop rests many times while other code runs.
    const auto treasures = Treasure().OpenTreasures;
    for (std::size_t i = 0; i < treasures.size(); ++i) {
        // The first opening follows the curtain directly. Each later one is announced by the logo
        // and skips the aiming.
        if (i > 0) {
            param.remainLogo->SetActive(true);
            PlaySE(SE_ID::RESULT_POMM_CHANCE_CUTIN);
            co_await Seconds(REMAIN_LOGO_SECONDS);
        }
        // Read after the logo is set, as it decides about getting off: with a logo up that is
        // refused for the first second of this round, without one it is allowed at once. The
        // failed logo counts as well.
        const bool hasLogo = param.remainLogo->IsActive() || param.failedLogo->IsActive();
        // A retry is offered only with the last treasure, so none is left unopened by it.
        const bool isLast = i + 1 == treasures.size();
        co_await param.treasureWindow->Lottery(
            treasures.Share(i),
            {.canGetOff = [hasLogo, start = Time::Now()] { return !hasLogo || Time::Now() - start > LOGO_HOLDS_SHOT; },
             .skipAim = i > 0,
             .offersRetry = isLast && Owner().CanRetry(),
             .shooterCharaId = ShooterCharaId(EventId(), Owner().InGameData()),
             .decorateRetry = Owner().createRetryOptionAction});
        param.remainLogo->SetActive(false);
        co_await NextFrame();
    }
}

}
