/*
 * Asks the server for login bonuses that are due and plays their boards one after another. Proc
 * sends the call, saves what the answer says of the player, and hands each bonus to PlayBoard,
 * which loads the look, fills rows, footer and header, then runs entrance, stamp, item dialogs and
 * exit in that order. A shield is held while things load or move, and given back while the dialogs
 * are up.
 */
#include "outgame/map/info/loginbonus/LoginBonusSequence.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/animation/Animator.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/account/UserLoginBonus.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/info/loginbonus/LoginBonusGetItemAdditive.h"
#include "outgame/map/info/loginbonus/LoginBonusListItem.h"
#include "platform/kolo/KoloManager.h"
#include "platform/native/Native.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

constexpr int NormalLoginBonusId = 1;

using Bonus = Shared<const Net::LoginBonus>;

static Guard Shield() { return OutGameUI::I()->Shield()->Hold(); }

// ---- Building a board

// Gives today's, if the sheet has a place for it. One without a day would look as if it had been collected.
static Ref<LoginBonusListItem> SetupRows(GameObject& board, const Net::LoginBonus& bonus) {
    auto rows = board.FindComponents<LoginBonusListItem>(Inactive::Include);
    // Rows switched off beforehand are no places: left in, they would take up a reward and be
    // switched on by the loop below.
    std::erase_if(rows, [](const Ref<LoginBonusListItem>& row) { return !row->Object().IsActive(); });
    Ref<LoginBonusListItem> today;
    for (std::size_t i = 0; i < rows.size(); ++i) {
        // Rewards go to rows by index. With seven rows and five rewards the last two rows are
        // hidden; rewards beyond the last row get none, but GiveItems still shows them on their
        // day.
        rows[i]->Object().SetActive(i < bonus.RewardList.size());
        if (i >= bonus.RewardList.size()) continue;
        const Net::LoginBonusReward& reward = bonus.RewardList[i];
        // On day 3 the rows of days 1 and 2 are set as done, the row of day 3 is returned to be
        // stamped, and day 4 is neither.
        rows[i]->Setup(reward, reward.DayCount < bonus.DayCount, bonus.Id == NormalLoginBonusId);
        if (reward.DayCount == bonus.DayCount) today = rows[i];
    }
    return today;
}

static void SetupFooter(GameObject& board, const Net::LoginBonus& bonus, const LoginBonusData& data) {
    const Ref<GameObject> footer = FindRecursively(board, "Footer");
    if (!footer) return;
    const auto image = footer->GetComponent<Image>();
    const auto text = FindRecursively(footer, "PageText");
    const auto label = text ? text->GetComponent<Label>() : nullptr;
    footer->SetActive(image && label && !bonus.PageText.empty());
    // Active means that image, label and text are all there, so nothing below needs its own null
    // check.
    if (!footer->IsActive()) return;
    image->color = data.pageTextBgColor;
    label->color = data.pageTextColor;
    label->text = bonus.PageText;
}

static void SetupKoloBonus(GameObject& board, const Net::LoginBonus& bonus) {
    const auto kolo = FindRecursively(board, "KoloBonusHeader"), normal = FindRecursively(board, "NormalHeader");
    if (!kolo || !normal) return;
    kolo->SetActive(bonus.IsKoloBonus);
    normal->SetActive(!bonus.IsKoloBonus);
}

// ---- Playing it

static Routine Reach(Ref<Animator> animator, std::string state) {
    while (animator && !animator->CurrentState().IsName(state)) co_await NextFrame();
}

// The last one comes with a look at tomorrow's.
static Routine GiveItems(Bonus bonus, Net::List<Net::Item> items, Ref<LoginBonusData> data) {
    // Runs apart from i, since results are matched to character items in order: for an ordinary
    // item followed by two characters, the characters take results 0 and 1.
    std::size_t shownCharas = 0;
    for (std::size_t i = 0; i < items.size(); ++i) {
        Net::List<Net::ResultRewardChara> chara;
        if (items[i].GivesChara() && shownCharas < bonus->ResultRewardCharas.size())
            chara.Add(bonus->ResultRewardCharas.Share(shownCharas++));

        UIEventItemGetDialog& dialog = UIEventItemGetDialog::Create(OutGameUI::I()->Object());
        if (data->loginBonusGetAdditiveObj) {
            LoginBonusGetItemAdditive& additive = data->loginBonusGetAdditiveObj.Instantiate(dialog.Object());
            additive.Setup(i + 1 == items.size() ? bonus->NextRewards : nullptr);
            // With no result left for this character, the empty check keeps chara[0] from being
            // read and passes false.
            if (items[i].GivesChara()) additive.SetupGetChara(!chara.empty() && chara[0].CurrentStackCount > 0);
            dialog.SetAdditionalUI(additive.Object());
        }
        co_await Ask<>([&](auto closed) { dialog.Open(UIEventItemGetDialog::RewardOf(items[i], chara), closed); });
    }
}

// A board that can't be had is left out: what it gives has been given all the same.
static Routine PlayBoard(Bonus bonus) {
    Guard shield = Shield();
    // An AssetName of "Spring" gives the bundle "spring_asset" and in it the asset "spring".
    const std::string name = ToLower(bonus->AssetName);
    const BundleHolder bundle =
        (co_await AssetBundleLoader::I()->LoadSync(name + "_asset", {.isOptional = true})).value;
    const Ref<LoginBonusData> data = bundle ? bundle->LoadAsset<LoginBonusData>(name) : nullptr;
    if (!data) co_return;

    const Ref<SoundManager> sound = SoundManager::I();
    const std::array sounds{data->inSE, data->outSE, data->stampSE};
    // Stands before the load, so a routine dropped halfway through it still unloads. Guards go in
    // reverse order: first the board, then the sounds, then the shield.
    const Guard unload({sound.Get(), [sound, sounds] { sound->UnloadSEs(sounds); }});
    co_await sound->LoadSEsSync(sounds);

    const Ref<Animator> board = data->loginBonusObj.Instantiate(OutGameUI::I()->Object());
    const Guard remove([board] { Utility::DestroySceneObject(board); });
    const Ref<LoginBonusListItem> todaysRow = SetupRows(board->Object(), *bonus);
    SetupFooter(board->Object(), *bonus, *data);
    SetupKoloBonus(board->Object(), *bonus);

    board->SetBool("In", true);
    PlaySE(data->inSE);
    co_await Reach(board, "Wait");
    // A pause at the start of a new term: with a TermDayCount of 7 it comes on days 1, 8 and 15.
    // The check for 0 keeps the remainder from dividing by it.
    if (bonus->TermDayCount > 0 && bonus->DayCount % bonus->TermDayCount == 1) co_await Seconds(data->stampDuration);
    if (todaysRow) {
        PlaySE(data->stampSE);
        co_await todaysRow->GetStampAnimationProc();
    }

    shield.GiveBack();
    for (const Net::LoginBonusReward& day : bonus->RewardList)
        if (day.DayCount == bonus->DayCount) co_await GiveItems(bonus, day.Rewards, data);
    shield = Shield();

    board->SetBool("Out", true);
    PlaySE(data->outSE);
    // The board is destroyed as the routine ends, so its exit has to be over first.
    co_await Reach(board, "End");
}

// ---- All of them

Routine LoginBonusSequence::Proc() {
    const Ref<GlobalDataManager> all = GlobalDataManager::I();
    if (!all->ExsitLoginBonus()) co_return;

    Net::UserLoginBonusApi api;
    api.Param.PurchaseType = Native::GetPurchaseType();
    api.Param.Ud = NetworkNative::getUniqueDeviceId();
    api.Param.KoloId = KoloManager::I()->IdentityId;
    api.Hold(Shield());
    // Saved when the call succeeds, so it doesn't hang on the boards being played to the end. An
    // answer without a user leaves the saved one alone.
    api.onSuccess.Add(all.Get(), [all](Net::UserLoginBonusResponse& response) {
        if (response.User) all->Data.SaveUser(response.User);
        all->Data.SetLoginBonusDate(response.LoginBonusDate);
    });
    const auto answer = co_await Net::WaitForApi(api);
    const Net::List<Net::LoginBonus>& boards = answer.value.LoginBonus;
    if (boards.empty()) co_return;

    for (std::size_t i = 0; i < boards.size(); ++i) co_await PlayBoard(boards.Share(i));
    if (all->Data.Badge) all->Data.Badge->AddUserPresentCount(answer.value.AddPresentCount);
}

}
