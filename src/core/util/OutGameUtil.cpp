/*
 * Loads models, sounds and movies for screens, collects the sound ids that animation clips name,
 * and works out a bonus score. Both model loaders share one routine that gets the character's data
 * first, then the model it names. Setting up an animated object chains the sound functions: cues
 * are cut into parameters, their ids go into a shared list, and the list is then loaded one id
 * after another.
 */
#include "core/util/OutGameUtil.h"
#include "assets/AssetBundleLoader.h"
#include "assets/DownloadList.h"
#include "assets/movie/CPKRequestInfo.h"
#include "core/animation/AnimationEvents.h"
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/animation/Animator.h"
#include "engine/base/Text.h"
#include "model/map/StandbyBonus.h"

namespace Orbwell::OutGameUtil {

constexpr int LOAD_ATTEMPTS = 3;

// A missing character or model ends this without the callback. The wait at the end puts a frame
// between the callback and whatever awaits this routine.
static Routine LoadCharacter(int charaId, std::string (Net::Chara::*nameOf)() const, OnModel onLoaded) {
    const auto chara = co_await Data<CharaData>().GetOrRequest(charaId);
    if (!chara.value) co_return;
    const auto model = co_await AssetBundleLoader::I()->LoadSync<GameObject>(((*chara.value).*nameOf)());
    if (!model.value) co_return;
    onLoaded(*model.value);
    co_await NextFrame();
}

Routine LoadMiddleCharacter(int charaId, OnModel onLoaded) {
    return LoadCharacter(charaId, &Net::Chara::ModelMiddleAssetName, std::move(onLoaded));
}

Routine LoadLowCharacter(int charaId, OnModel onLoaded) {
    return LoadCharacter(charaId, &Net::Chara::ModelLowAssetName, std::move(onLoaded));
}

Routine LoadAsyncSE(std::uint32_t id) {
    for (int attempt = 0; attempt < LOAD_ATTEMPTS; ++attempt) {
        // Shared rather than a plain local, because the callback may outlive this routine's frame.
        const auto isLoaded = std::make_shared<bool>(false);
        co_await SoundManager::I()->LoadSESync(id, [isLoaded](bool loaded) { *isLoaded = loaded; });
        if (*isLoaded) co_return;
    }
}

Routine SetupAnimationEventReceivers(Ref<GameObject> object, Shared<SoundIds> seIds, Action<std::string> onTrigger) {
    for (const auto& receiver : object->FindComponents<AnimationEventReceiver>(Inactive::Include)) {
        receiver->SetTrigger(onTrigger);
        SetAnimationEventSE(receiver->Object().GetComponent<Animator>(), *seIds);
    }
    // Walks a copy: the shared list may grow while a load is awaited, which would invalidate the
    // loop's iterators.
    for (const std::uint32_t id : SoundIds(*seIds)) co_await LoadAsyncSE(id);
}

void SetAnimationEventSE(Ref<Animator> animator, SoundIds& seIds) {
    if (!animator || !animator->Controller()) return;
    for (const Ref<AnimationClip>& clip : animator->Controller()->Clips())
        for (const ClipEvent& event : clip->events) {
            std::vector<std::string> parameters;
            for (std::string_view text = event.text; !text.empty();) parameters.emplace_back(CutItem(text));
            SetAnimationEventSEFromParameters(parameters, seIds);
        }
}

static std::uint32_t ReadId(const std::string& text) {
    if (const auto id = ReadNumber<std::uint32_t>(text)) return *id;
    throw std::invalid_argument("\"" + text + "\" is no sound's id");
}

// Adds the ids of one cue, skipping those already listed. {"PlayConditionSE", "1", "12", "13"}
// adds 12 and 13, not the condition 1. Cues of other names add nothing; an id that can't be read
// throws.
void SetAnimationEventSEFromParameters(const std::vector<std::string>& parameters, SoundIds& seIds) {
    const auto add = [&](const std::string& parameter) {
        const std::uint32_t id = ReadId(parameter);
        if (std::ranges::find(seIds, id) == seIds.end()) seIds.push_back(id);
    };
    if (parameters.size() < 2) return;
    if (parameters[0] == "PlaySE") add(parameters[1]);
    else if (parameters[0] == "PlayConditionSE") std::for_each(parameters.begin() + 2, parameters.end(), add);
}

Routine LoadCPKCommon(std::string path, int version, Action<Shared<CPKBindInfo>> onSuccess) {
    using Result = std::variant<InstallError, Shared<CPKBindInfo>>;
    const auto loaded = co_await Ask<Result>(
        [&](Reply<Result> reply) { AssetBundleLoader::I()->LoadCPK(path, version, reply, reply); });
    if (const auto* pack = std::get_if<Shared<CPKBindInfo>>(&loaded.value)) co_return onSuccess(*pack);
    if (loaded) GiveUpMovie(std::get<InstallError>(loaded.value));
    // Never ends, so that nothing awaiting this routine goes on without its movie.
    co_await Until([] { return false; });
}

int GetStandByBonusAddScore(int baseScore, const Net::StandbyBonus& bonus, const Net::StandbyBonusParam& param) {
    enum { Percent = 1, Flat };
    const int amount = std::stoi(param.Params[0]);
    if (bonus.Id == Flat) return amount;
    // Multiplied in 64 bits, since 30,000,000 times 100 doesn't fit an int. The fraction is
    // dropped: 5 percent of 1999 gives 99.
    return bonus.Id == Percent ? int(std::int64_t(baseScore) * amount / 100) : 0;
}

}
