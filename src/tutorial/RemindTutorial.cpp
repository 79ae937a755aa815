/*
 * Goes through the player's reminders, loads the description of each candidate and offers the
 * first that is allowed. An offer loads its assets, asks the player in a guide's dialog and then
 * starts the lesson or drops it. On the way the server can be told of the start, a refusal and the
 * end.
 */
#include "tutorial/RemindTutorial.h"
#include "assets/AssetBundleLoader.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Text.h"
#include "engine/flow/Answer.h"
#include "model/account/UserCheckToken.h"
#include "net/NetworkManager.h"
#include "platform/kolo/KoloManager.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/ui/TutorialCommonUIManager.h"

namespace Orbwell {

using Reminder = Shared<Net::RemindTutorial>;
using Description = Ref<RemindTutorialAsset>;
using Status = Net::RemindTutorialStatus;
using Answered = GuideCustomDialog::Result;

static bool IsAllowed(const RemindTutorialAsset& about) {
    // Without this bit in the mask there is no condition. With it, the account must be linked
    // before its friends are counted.
    if (!(about.CheckTypeMask & int(ClientCheckTypeMask::HasNonGameFriend))) return true;
    return KoloManager::IsLinked() && KoloManager::I()->NonGameFriendsCount > 0;
}

// The folder alone is what an empty description says.
static bool IsPath(const std::string& path) { return !path.empty() && path != "tutorial/"; }

static void Report(const Reminder& reminder, const Description& about, Status status) {
    // A description can switch the reports off; the lesson itself goes on as usual.
    if (!about->SendRequestAPI) return;
    Net::RemindTutorialSaveApi api;
    api.Param.Id = reminder->Id;
    api.Param.Status = status;
    Net::NetworkManager::I()->Request(api);
}

static Ask<std::vector<BundleHolder>> LoadAhead(const RemindTutorialAsset& about) {
    std::vector<std::string> bundles{ToLower(about.CustomGuideAssetPath)};
    std::vector<std::string> scripts = about.SubTutorialAssetPath;
    scripts.insert(scripts.begin(), about.TutorialAssetPath);
    // Empty paths are left out. A guide, a main script and two further ones, one of them empty,
    // make three bundles.
    for (const std::string& script : scripts)
        if (!script.empty()) bundles.push_back(TutorialManager::TutorialAssetBundleFormat(ToLower(script)));
    return AssetBundleLoader::I()->LoadSync(bundles);
}

// One that closes by itself counts as agreed to.
static Ask<> AskPlayer(const std::string& body, Shared<Answered> answer) {
    // Ends on `closed`, not on the answer, so the answer is put into a shared value that the
    // asking routine reads afterwards.
    return Ask<>([&](auto closed) {
        GuideCustomDialog& question = TutorialCommonUIManager::I().ShowGuideCustomDialog(
            GuideCustomDialog::ButtonType::YesNo, body, [answer](Answered result) { *answer = result; }, {}, closed);
        question.SetTitleText("");
        question.SetText("", GuideFormatType::DisableText);  // the body tells it all
    });
}

static Routine Offer(Reminder reminder, Description about) {
    if (!IsPath(about->CustomGuideAssetPath) || !IsPath(about->TutorialAssetPath)) co_return;
    // Set before the first wait, so that another `Play` meanwhile passes this one over. It isn't
    // taken back if loading fails or the player says no.
    reminder->Used = true;
    Report(reminder, about, Status::Start);
    const auto held = co_await LoadAhead(*about);
    if (!held) co_return;
    const auto answer = std::make_shared<Answered>(Answered::OK);
    co_await AskPlayer(ToLower(about->CustomGuideAssetPath), answer);
    if (*answer == Answered::No) co_return Report(reminder, about, Status::Skip);
    TutorialManager::I()->StartAssetInstruction(about->TutorialAssetPath,
                                                [=] { Report(reminder, about, Status::Complete); });
}

Routine RemindTutorial::Play() {
    for (const Reminder& reminder : SharesOf(Data().RemindTutorials)) {
        if (reminder->Used || reminder->TutorialAssetName.empty()) continue;
        const auto about =
            co_await AssetBundleLoader::I()->LoadSync<RemindTutorialAsset>(ToLower(reminder->TutorialAssetName));
        // One offer per call. A reminder whose description doesn't load or isn't allowed gives way
        // to the next and stays unused, so a later call can try it again.
        if (about.value && IsAllowed(*about.value)) co_return co_await Offer(reminder, about.value);
    }
}

}
