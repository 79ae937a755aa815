/*
 * Plays the stamping over a bingo card: pomms are called to their places, walk in, stamp cells and
 * leave, while effects and logos appear. SetUp must come first, since the other steps use the card
 * and the prefabs without a check. After it a caller awaits Invite, WalkIn and Stamp with the same
 * group, and at last Leave. What is put on the cells is noted in one list, from which Clear takes
 * it away.
 */
#include "events/bingo/show/BingoStampShow.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "events/bingo/SE_ID.h"
#include "events/bingo/card/UIBingoEventCardBase.h"
#include "events/bingo/show/BingoPerformer.h"
#include "events/bingo/show/UIBingoEventNotice.h"
#include "model/event/bingo/BingoEventResult.h"

namespace Orbwell {

constexpr float BETWEEN_STAMPS = 0.1f;
constexpr const char *WALK = "PommWalk", *MAKE_ROOM = "Move", *JUMP = "Jump", *PUSH = "Push", *DOWN = "Down";
constexpr const char *REACH_GLAD = "ReachGlad", *BINGO_GLAD = "BingoGlad", *COMPLETE_GLAD = "CompleteGlad";
constexpr const char* GO_BACK = "BingoCharaGoBack";

void BingoStampShow::SetUp(UIBingoEventCardBase& shownCard, BingoEventCommonData& look) {
    card = shownCard;
    data = look;
}

UIBingoEventNotice& BingoStampShow::Notice() const { return *notice; }

// ---- Its pomms

BingoStampShow::Performers BingoStampShow::GroupOf(std::string_view group) const {
    // Hidden performers are found too, as nobody is seen before he plays something. An unknown
    // group gives an empty list, with which Invite does nothing and Stamp works without anybody
    // flying.
    const auto root = groups->Find(group);
    return root ? root->FindComponents<BingoPerformer>(Inactive::Include) : Performers();
}

BingoStampShow::Performers BingoStampShow::Everybody() const {
    Performers all = groups->FindComponents<BingoPerformer>(Inactive::Include);
    std::erase_if(all, [](const auto& one) { return !one->IsThere(); });
    return all;
}

// More of them than there are places stay at home.
Routine BingoStampShow::Invite(std::string group, std::vector<int> charaIds, bool withStamp) {
    const Performers places = GroupOf(group);
    for (std::size_t i = 0; i < std::min(places.size(), charaIds.size()); ++i)
        co_await places[i]->Invite(charaIds[i], withStamp && i == 0 ? data : nullptr);
}

Routine BingoStampShow::WalkIn(std::string group) {
    const Performers coming = GroupOf(group);
    for (const auto& other : Everybody())
        if (std::ranges::count(coming, other) == 0) other->Play(MAKE_ROOM);
    // All set off together, and only the longest walk is waited for: lengths of 1, 1.4 and 0
    // seconds make it 1.4.
    float longest = 0;
    for (const auto& one : coming) longest = std::max(longest, one->Play(WALK));
    if (longest > 0) co_await Seconds(longest);
}

// A mission that the card doesn't show is passed over. Without anybody who could bring them, the stamps still appear.
Routine BingoStampShow::Stamp(std::string group, std::vector<int> missionIds) {
    const Performers places = GroupOf(group);
    // The first flight is a jump, and each later one pushes off from the cell before. With three
    // missions of which the second isn't on the card, he plays Jump, Push and then Down.
    const char* state = JUMP;
    for (const int id : missionIds) {
        const auto cell = card->FindMissionItem(id);
        if (!cell) continue;
        if (!places.empty()) co_await places[0]->FlyTo(cell->Object(), std::exchange(state, PUSH));
        cell->SetAchievedImageEnable(true);
        Put(data->bingoStampPushedEffectPrefab, id);
    }
    // The state has become PUSH only if somebody flew, so there is a first place here. If no cell
    // was found, nobody has to come home.
    if (state == PUSH) co_await places[0]->FlyHome(DOWN);
}

void BingoStampShow::Cheer(std::string_view state) const {
    for (const auto& one : Everybody()) one->Play(state);
}

Routine BingoStampShow::Leave() {
    float longest = 0;
    for (const auto& one : Everybody()) longest = std::max(longest, one->Play(GO_BACK));
    // They are dismissed only after the longest exit, or they would be gone in the middle of it.
    if (longest > 0) co_await Seconds(longest);
    for (const auto& one : Everybody()) one->Dismiss();
}

// ---- On the cells

Ref<GameObject> BingoStampShow::Put(const Template<Transform>& effect, int missionId) {
    const auto cell = card->FindMissionItem(missionId);
    // Callers get null if the card lacks the mission or the event has no such effect, and nothing
    // is noted then.
    if (!cell || !effect) return nullptr;
    effects.push_back(effect.Instantiate(cell->Object()).Object());
    return effects.back();
}

void BingoStampShow::PointOut(const std::vector<int>& missionIds) {
    for (const int id : missionIds)
        if (const auto pointer = Put(data->currentAchievedMissionEffectPrefab, id)) {
            pointer->SetSiblingIndex(0);
            pointers.push_back(pointer);
        }
}

void BingoStampShow::EndPointing() { Utility::DestroySceneObjects(pointers); }

// One after the other, and then all together.
Routine BingoStampShow::StampLine(Zelkor::Net::List<int> missionIds) {
    PlaySE(SE_ID::BINGO_LINE_EFFECT);
    std::vector<Ref<GameObject>> stamps;
    for (const int id : missionIds) {
        stamps.push_back(Put(data->bingoStampEffectPrefab, id));
        co_await Seconds(BETWEEN_STAMPS);
    }
    // Off and on without a wait between, so that all appear anew at the same moment. For three
    // missions the stamps come at 0, 0.1 and 0.2 seconds, this happens at 0.3, and the line is
    // over at 0.4.
    Utility::SetActiveAllSceneObject(stamps, false);
    Utility::SetActiveAllSceneObject(stamps, true);
    co_await Seconds(BETWEEN_STAMPS);
}

void BingoStampShow::Clear() {
    // The pointers are in effects as well, because Put has made them. So it is enough to empty
    // their list here.
    pointers.clear();
    Utility::DestroySceneObjects(effects);
    effects.clear();
    RemoveBingoLogo();
    RemoveCompleteLogo();
}

// ---- Logos

Ref<GameObject> BingoStampShow::MakeLogo(const Template<Transform>& effect) const {
    return effect ? Ref<GameObject>(effect.Instantiate(*logoRoot).Object()) : nullptr;
}

static Routine UntilShown(Ref<GameObject> logo) {
    // Without a logo, or without an animator on it, there is nothing to wait for and the show goes
    // on at once.
    if (const auto animator = logo ? logo->FindComponent<Animator>() : nullptr) co_await animator->OnePass();
}

Routine BingoStampShow::PlayReach() {
    Cheer(REACH_GLAD);
    reachLogo = MakeLogo(data->reachEffectPrefab);
    co_await UntilShown(reachLogo);
    // The reach logo goes by itself. Those of a bingo and a full sheet stay when their routines
    // end, and the caller removes them.
    Utility::DestroySceneObject(std::exchange(reachLogo, nullptr));
}

Routine BingoStampShow::PlayBingo(Zelkor::Net::List<Net::BingoEventLine> lines) {
    Cheer(BINGO_GLAD);
    // Lines that aren't complete are skipped. The others light up one by one, each waiting for the
    // one before.
    for (const auto& line : SharesOf(lines))
        if (line->LineAchievedType == Net::BingoEventLineAchievedType::Complete) co_await StampLine(line->MissionIds);
    bingoLogo = MakeLogo(data->bingoEffectPrefab);
    co_await UntilShown(bingoLogo);
}

Routine BingoStampShow::PlayComplete() {
    Cheer(COMPLETE_GLAD);
    completeLogo = MakeLogo(data->bingoCompleteEffectPrefab);
    co_await UntilShown(completeLogo);
}

// This only starts the vanishing. The object stays until RemoveCompleteLogo or Clear.
void BingoStampShow::VanishCompleteLogo() const {
    if (const auto animator = completeLogo ? completeLogo->FindComponent<Animator>() : nullptr)
        animator->SetTrigger("IsVanish");
}

// The member is emptied in the same step, so that a later Clear doesn't meet the old logo again.
void BingoStampShow::RemoveBingoLogo() { Utility::DestroySceneObject(std::exchange(bingoLogo, nullptr)); }
void BingoStampShow::RemoveCompleteLogo() { Utility::DestroySceneObject(std::exchange(completeLogo, nullptr)); }

}
