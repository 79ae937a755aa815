/*
 * Empties the shelf. ResetShelf settles how it is paid for, gets the player's consent, and has the
 * server do it by a movie, diamonds or the free way of a full shelf. Only then does it clear the
 * cache, play the sweep and build the slots anew. Any refusal or failure on the way ends the
 * routine with the bubbles still there. The sweep moves the real slots and puts them back, so the
 * list has to be rebuilt after it, not before.
 */
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTreasureData.h"
#include "data/save/SaveData.h"
#include "model/gacha/BubbleBox.h"
#include "model/mission/AdMission.h"
#include "model/player/User.h"
#include "model/treasure/TreasureOpening.h"
#include "model/treasure/TreasureTop.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/mission/AdMovie.h"
#include "outgame/treasure/ChoiceResetMeansDialog.h"
#include "outgame/treasure/SE_ID.h"
#include "outgame/treasure/UITreasureWindow.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/Waiting.h"
#include "ui/message/UIMovieSizeConfirmDialog.h"
#include "ui/message/WaitForCommonDialog.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"

// Throwing all bubbles away. The player's pomm sweeps them from the shelf, once the server has done so.
namespace Orbwell {

constexpr const char* MOVIE_FAILED = "動画の再生に失敗しました";

constexpr std::size_t CELLS_IN_A_ROW = 10;
constexpr float RUN = 900;  // from beyond one end of a row to beyond the other
constexpr float RUN_SECONDS = 1;
constexpr float RUNNER_SIZE = 100;
constexpr Vec3 RUNNER_TURN{0, 60, 0};  // to where it runs
constexpr float BETWEEN_ROWS = 0.15f;
constexpr float FIRST_BUBBLE = 0.1f, NEXT_BUBBLE = 0.07f, NEXT_GAP = 0.05f;

void UITreasureWindow::OnClickReset() {
    if (!IsIdle()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    Do(ResetShelf());
}

// Whether he has seen it to its end, and the server has emptied the shelf for that.
Routine UITreasureWindow::WatchMovie(Reply<bool> seen) {
    // Asked as long as the saved value is 0 or less.
    if (SaveData::GetInt(SaveData::Key::PlayMovieConfirm, {}, 0) <= 0) {
        const auto agreed = co_await Ask<bool>([](Reply<bool> reply) {
            CommonUIManager::I()->OpenMovieSizeConfirmDialog<UIMovieSizeConfirmDialog>(reply);
        });
        // Each early end leaves `seen` uncalled, which ResetShelf takes as a refusal.
        if (!agreed || !agreed.value) co_return;
    }
    const auto offer = top->TreasureDeleteAnytime;
    const auto view = co_await AdMovie::Watch(offer->AdMission->Id);
    if (!view) co_return;  // refused, and he has been told
    // A view without a value means that the movie failed: the player reads the fixed text, and the
    // routine ends below without an answer.
    const std::string text = view.value ? view.value->DialogMessage : InChinese(MOVIE_FAILED);
    if (!text.empty()) {
        WaitForCommonDialog notice("", text);
        co_await notice.DialogOK().EnableSE({}, SE_ID::TAP_CLOSE);
    }
    if (!view.value) co_return;
    // `offer` points to the same object as `top`, so the next choice already sees the new state of
    // the mission.
    if (view.value->AdMission) offer->AdMission = view.value->AdMission;
    // Comes after the message is closed, so the sweep doesn't start behind it.
    seen(true);
}

// ---- The whole way

Routine UITreasureWindow::ResetShelf() {
    const auto dialogs = OutGameUI::I()->OutgameDialog();
    const auto offer = top->TreasureDeleteAnytime;
    auto means = ResetMeans::FillShelf;
    // A full shelf, 50 of 50, is thrown away for nothing. Below that the player has to choose a
    // means from the offer.
    if (Data<UserTreasureData>().GetAvailableCount() < MaxCount()) {
        if (!offer) co_return;  // it was full a moment ago
        const auto chosen = co_await dialogs->Kept<ChoiceResetMeansDialog>().Open(offer);
        if (!chosen || !chosen.value) co_return;
        means = *chosen.value;
    }
    // Only diamonds have a price. For the other means it is 0, and the shortage below doesn't
    // arise.
    const int price = means == ResetMeans::UseGold ? offer->GameAction->RequiredItemAmount : 0;
    // Reads the diamonds anew at each call, so the second check sees what was bought in between.
    const auto isShort = [price] { return GlobalDataManager::I()->User().Gold < price; };
    if (isShort()) {
        co_await Ask<>([](auto charged) { OutGameUI::I()->OpenGoldShortage(charged); });
        if (isShort()) co_return;
    }
    auto& question = dialogs->Kept<TreasureResetConfirmDialog>();
    // A No to the first question ends it all. A No to the warning about precious bubbles only
    // leads back to the first question.
    while (true) {
        const auto agreed = co_await question.Open(userTreasures, means, price);
        if (!agreed || !agreed.value) co_return;
        if (!question.HasPrecious()) break;
        const auto warned = co_await dialogs->Kept<TreasureResetConfirmWarningDialog>().Open(userTreasures);
        if (warned && warned.value) break;  // else he thinks again
    }

    // Nothing leaves the shelf before the server has said so.
    isOnlyAsked = false;
    // In each of the three branches, a failure returns before the cache is touched.
    if (means == ResetMeans::WatchVideo) {
        if (!co_await Ask<bool>([this](Reply<bool> seen) { StartRoutine(WatchMovie(seen)); })) co_return;
    } else if (means == ResetMeans::UseGold) {
        Net::TreasureDeleteAnytimeApi api;
        api.Param = {
            .NowGold = GlobalDataManager::I()->User().Gold, .UseGold = price, .Token = Utility::GenerateRandomString()};
        const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
        if (!answer) co_return;
        if (answer.value.User) SaveUser(answer.value.User);
        // The answer may carry a new offer, which then counts for the next time.
        if (answer.value.TreasureDeleteAnytime) top->TreasureDeleteAnytime = answer.value.TreasureDeleteAnytime;
    } else {
        Net::TreasureDeleteAllApi api;
        if (!co_await WaitForApi(api, &Waiting::Shielded)) co_return;
    }
    // Only the cache is emptied. `userTreasures` keeps the old list, because the sweep counts its
    // rows from it.
    Data<UserTreasureData>().Clear();
    {
        // Held for the sweep alone, so no touch reaches the slots while they are moving.
        const Guard shield = OutGameUI::I()->Shield()->Hold();
        co_await SweepTreasureAnimation();
    }
    CreateTreasureList();
    // Done at once, as the count and the reset key would otherwise wait for the next update, up to
    // a second away.
    UpdateTreasureDetail();
}

// ---- The pomm runs along row after row, from the end to the beginning, and sweeps the bubbles out behind it

Routine UITreasureWindow::SweepTreasureAnimation() {
    const int charaId = GlobalDataManager::I()->User().CharaId;
    const auto figure = std::make_shared<CharaFigure>();
    // Loaded before the sound and the first runner, so the sweep doesn't stall halfway.
    co_await CharaFigure::Load(charaId, CharaManager::DizuDadCharaAnimatorPathById(charaId), figure);

    const auto slots = scrollView->PoolItems();
    std::vector<Vec3> places;
    for (const auto& slot : slots) {
        slot.Item->ShowTimer(false);
        // Remembered because the slots themselves are moved away, and are needed in their places
        // afterwards.
        places.push_back(slot.CacheRect->LocalPosition());
    }
    PlaySE(SE_ID::GACHA_RESET);
    // Rounded up to whole rows: 23 bubbles make 3 rows, 20 make 2, and none make 0. There are no
    // more rows than there are roots for the runners.
    const std::size_t rows =
        std::min(resetPommRoot.size(), (userTreasures.size() + CELLS_IN_A_ROW - 1) / CELLS_IN_A_ROW);
    std::vector<Ref<GameObject>> runners;
    for (std::size_t row = 0; row < rows; ++row) {
        GameObject& runner = Utility::CreateEmptyObject("Runner", resetPommRoot[row]);
        runner.Transform().scale = Vec3(RUNNER_SIZE);
        runner.Transform().SetEulerAngles(RUNNER_TURN);
        resetRunEffect.Instantiate(runner);
        runners.push_back(runner);
        PlayMotion(figure->Instantiate(runner), "Com_TBReset");
        LocalMoveTo(runner.Transform(), {-RUN, 0, 0}, RUN_SECONDS).SetEase(Ease::Linear);

        float delay = FIRST_BUBBLE;
        // From cell 9 down to cell 0. The test comes before the decrement, so the unsigned index
        // ends cleanly at 0.
        for (std::size_t i = CELLS_IN_A_ROW; i-- > 0;) {
            // Row 2, cell 9 is slot 29. The pool needs a slot for every cell of a swept row, also
            // for the empty ones.
            const auto& slot = slots[row * CELLS_IN_A_ROW + i];
            // Relative to where the slot stands, and against the runner's direction: the runner
            // goes to -900 while the slots shift by +900.
            LocalMoveTo(slot.CacheRect, {RUN, 0, 0}, RUN_SECONDS).SetRelative().SetEase(Ease::Linear).SetDelay(delay);
            // In a full row the last slot starts after 0.1 + 9 * 0.07 = 0.73 seconds. Empty slots
            // shorten the wait for those behind them.
            delay += slot.Item->IsEmpty() ? NEXT_GAP : NEXT_BUBBLE;
        }
        // The next row starts while this one is still being swept.
        co_await Seconds(BETWEEN_ROWS);
    }
    // The last slot of a full row is done 1.73 seconds after its row began, so 2 more seconds
    // cover it. Put back any earlier, a slot would be carried off again by its own motion.
    co_await Seconds(2 * RUN_SECONDS);
    for (const auto& runner : runners) runner->Destroy();
    for (std::size_t i = 0; i < slots.size(); ++i) slots[i].CacheRect->SetLocalPosition(places[i]);
}

}
