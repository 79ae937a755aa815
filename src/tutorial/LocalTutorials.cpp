/*
 * Keeps a table of one-time lessons, ties each to a bit in the local save, and uses it to play a
 * lesson, mark it as done or pass it over. A name leads through `Find` to its row, the row's
 * domain to an integer, and the row's bit to the answer. Playing begins with that answer, hands
 * the script to `TutorialManager` and can set the bit when the lesson begins. A second path sets
 * bits without playing, for lessons whose stage the player has already cleared.
 */
#include "tutorial/LocalTutorials.h"
#include "data/GlobalDataManager.h"
#include "data/cache/StageData.h"
#include "data/save/SaveData.h"
#include "model/map/Attraction.h"
#include "model/stage/Stage.h"
#include "outgame/hub/OutGameUI.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/TutorialSaveData.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

using Key = SaveData::Key;

namespace {

constexpr std::string_view OLD = LocalTutorials::DOMAINS[0], GLOBAL_RANKING = LocalTutorials::DOMAINS[1],
                           TOTAL_POINT = LocalTutorials::DOMAINS[2], SECOND = LocalTutorials::DOMAINS[3],
                           THIRD = LocalTutorials::DOMAINS[4];

// Domain and bit together are the place in the save, so no two rows may share a pair, and a row
// must keep its pair once players have it in their saves. The name also gives the script's path,
// through `ScriptOf`.
struct LocalSaveTutorial {
    std::string_view domain, name;
    int bit;
    // Left at 0, no stage stands for the lesson. Four rows set them, such as
    // outgame_scoreattack_open with attraction 102 and stage 12007.
    int attraction = 0, stage = 0;  // whoever has cleared that needs no such lesson
};

// Lookups go by name, so rows may change places, but their bit numbers may not change. The highest
// is 30, which leaves the sign bit of the int free. Some numbers are left out, such as 17 in
// SECOND and 0 in GLOBAL_RANKING.
constexpr LocalSaveTutorial LESSONS[] = {
    {OLD, "outgame_shopeffect", 0},
    {OLD, "outgame_ticketrequest", 1},
    {OLD, "outgame_openmypommbbl", 2},
    {OLD, "outgame_skilllevelup", 3},
    {OLD, "outgame_cleantb", 4},
    {OLD, "outgame_cosmoshot", 5},
    {OLD, "outgame_open_presentbox", 6},
    {OLD, "outgame_pickupchara_tutorialpomm", 7, 101, 11006},
    {OLD, "ingame_firstskillavailable", 8, 101, 11006},
    {OLD, "outgame_friendlist", 9},
    {OLD, "outgame_treasurebubble", 10},
    {OLD, "outgame_pommcamera", 11},
    {OLD, "outgame_pommcamera_face", 12},
    {OLD, "outgame_scoreattack_open", 13, 102, 12007},
    {OLD, "outgame_scoreattack_clear", 14},
    {OLD, "outgame_scoreattack_event", 15},
    {OLD, "outgame_bestfriend", 16},
    {OLD, "outgame_welcome", 17},
    {OLD, "outgame_mypomm_change_tutorialpomm", 18},
    {OLD, "outgame_mypomm_suggest", 19},
    {OLD, "outgame_mypomm_pickup_tutorialpomm", 20},
    {OLD, "outgame_street_parade", 21},
    {OLD, "outgame_street_inparade", 22},
    {OLD, "outgame_mission_flow", 23, 101, 11006},
    {OLD, "outgame_recoverable_ticket", 24},
    {OLD, "outgame_sns_invite", 25},
    {OLD, "outgame_street_deco", 26},
    {OLD, "outgame_ready_support_item", 27},
    {OLD, "outgame_shop_item_10002", 28},
    {OLD, "outgame_shop_item_10002_2", 29},
    {OLD, "outgame_event_special_mission", 30},
    {GLOBAL_RANKING, "event_60001_outgame_top_tips", 1},
    {GLOBAL_RANKING, "event_60002_outgame_top_tips", 2},
    {GLOBAL_RANKING, "event_60002_outgame_subpomm_select", 3},
    {GLOBAL_RANKING, "event_60003_outgame_support_item", 4},
    {GLOBAL_RANKING, "event_60003_outgame_subpomm", 5},
    {GLOBAL_RANKING, "event_60004_outgame_top_tips", 6},
    {TOTAL_POINT, "event_10010_outgame_top_tips", 1},
    {TOTAL_POINT, "event_10010_special_mission_tips", 2},
    {SECOND, "event_10005_thorns_bubble", 0},
    {SECOND, "event_10006_member_change", 1},
    {SECOND, "event_10007_special_mission", 2},
    {SECOND, "ingame_teameventstagetakeover", 3},
    {SECOND, "event_20002_outgame_top_tips", 4},
    {SECOND, "event_description_league", 5},
    {SECOND, "event_20003_outgame_top_tips", 6},
    {SECOND, "event_10008_outgame_interval_tips", 7},
    {SECOND, "event_10008_shop_item", 8},
    {SECOND, "event_10008_special_mission", 9},
    {SECOND, "event_attraction_hard_unlock", 10},
    {SECOND, "event_20004_outgame_top_tips", 11},
    {SECOND, "outgame_chara_plus_ticket", 12},
    {SECOND, "outgame_chara_plus", 13},
    {SECOND, "event_description_bingo", 14},
    {SECOND, "event_bingo_received_mission", 15},
    {SECOND, "event_bingo_accepted_mission", 16},
    {SECOND, "event_60001_rank_change_tips", 18},
    {SECOND, "event_60001_pomm_rank_full_tips", 19},
    {SECOND, "event_60001_outgame_news", 20},
    {SECOND, "event_60001_outgame_mypomm", 21},
    {SECOND, "event_60001_outgame_rank", 22},
    {SECOND, "event_60001_outgame_support_item", 23},
    {SECOND, "outgame_event_medal", 24},
    {SECOND, "event_10014_outgame_interval_tips", 25},
    {SECOND, "event_10014_special_mission", 26},
    {SECOND, "event_bingo_event_pomm_mission", 27},
    {SECOND, "event_attraction_hard_unlock2", 28},
    {SECOND, "event_20005_outgame_top_tips", 29},
    {SECOND, "outgame_training", 30},
    {THIRD, "outgame_friendlist_kolo_friend_tab", 0},
    {THIRD, "outgame_friendlist_kolo_friend_tab_notice", 1},
    {THIRD, "outgame_friendlist_kolo_send_ticket", 2},
    {THIRD, "event_league_point_1", 3},
    {THIRD, "event_league_point_2", 4},
    {THIRD, "outgame_street_special_parade_enabled", 5},
    {THIRD, "outgame_gacha_passport", 6},
    {THIRD, "outgame_pomm_support", 7},
    {THIRD, "outgame_week_treasure", 8},
    {THIRD, "outgame_challenging_levels", 9},
    {THIRD, "outgame_ferrin_activity", 10},
    {THIRD, "outgame_tutorialtreasure", 11},
    {THIRD, "outgame_gacha", 12},
    {THIRD, "outgame_street_shop", 13},
};

const LocalSaveTutorial* Find(std::string_view name) {
    const auto lesson = std::ranges::find(LESSONS, name, &LocalSaveTutorial::name);
    return lesson == std::end(LESSONS) ? nullptr : &*lesson;
}

}

int LocalTutorials::BitsOf(std::string_view domain) {
    return domain == OLD ? int(SaveData::GetData<TutorialSaveData>(Key::Tutorial).localSaveTutorialFlag)
                         : SaveData::GetInt(Key::Tutorial, domain);
}

// Replaces the whole value, so a caller who wants to add a bit must read the others first. It
// doesn't call `SaveData::Save`; `SaveInstructionFlag` does that after it.
void LocalTutorials::SetBitsOf(std::string_view domain, int bits) {
    if (domain != OLD) return SaveData::SetInt(Key::Tutorial, domain, bits);
    // The field shares its record with others such as isAdvanceLogin, so the record is read whole,
    // changed in one place and put back.
    TutorialSaveData record = SaveData::GetData<TutorialSaveData>(Key::Tutorial);
    record.localSaveTutorialFlag = std::uint32_t(bits);
    record.Save();
}

bool LocalTutorials::CheckSaveData(std::string_view name) {
    const LocalSaveTutorial* const lesson = Find(name);
    // The shift goes before `&`, and that before `||`. For outgame_cleantb with bit 4, a value of
    // 16 gives 16 >> 4 & 1 = 1, done, while 15 gives 0.
    return !lesson || BitsOf(lesson->domain) >> lesson->bit & 1;
}

void LocalTutorials::SaveInstructionFlag(std::string_view name) {
    // This stops unknown names too, which is why the result of `Find` can be used below without a
    // test.
    if (CheckSaveData(name)) return;
    const LocalSaveTutorial& lesson = *Find(name);
    // Adds one bit and keeps the rest: with bits 0 and 1 set (3), saving bit 4 gives 3 | 16 = 19.
    SetBitsOf(lesson.domain, BitsOf(lesson.domain) | 1 << lesson.bit);
    SaveData::Save();
}

bool LocalTutorials::CheckLocalSaveDataCondition(std::string_view name) {
    const LocalSaveTutorial* const lesson = Find(name);
    // A row without a stage gives null here and so ends in false, as does an attraction for which
    // `Get` finds nothing.
    const auto attraction = lesson && lesson->stage ? Data<AttractionData>().Get(lesson->attraction) : nullptr;
    return attraction && std::ranges::any_of(attraction->Stages, [lesson](const Net::Stage& stage) {
               return stage.Id == lesson->stage && stage.IsClear();
           });
}

void LocalTutorials::CheckConditionAndSave(std::string_view name) {
    if (!CheckSaveData(name) && CheckLocalSaveDataCondition(name)) SaveInstructionFlag(name);
}

void LocalTutorials::CheckClearLocalSaveInstruction() {
    // Needs both the end of the first tutorial and the mark from `SaveIsAdvanceLogin`. The mark
    // isn't taken back here, so the loop can run again on later calls; lessons that are done by
    // then are passed over.
    if (!TutorialManager::I()->IsClearFirstTutorialStep() ||
        !SaveData::GetData<TutorialSaveData>(Key::Tutorial).isAdvanceLogin)
        return;
    for (const LocalSaveTutorial& lesson : LESSONS) CheckConditionAndSave(lesson.name);
}

void LocalTutorials::SaveIsAdvanceLogin(bool isAdvanceLogin) {
    TutorialSaveData record = SaveData::GetData<TutorialSaveData>(Key::Tutorial);
    record.isAdvanceLogin = isAdvanceLogin;
    record.Save();
    SaveData::Save();
}

// ---- Playing them

static std::string ScriptOf(std::string_view name) { return fmt::format("tutorial/{}", name); }

void LocalTutorials::LocalSaveTutorialInstructionBoot(std::string_view name, Action<> loadComplete, Action<> onComplete,
                                                      bool doSave) {
    const auto tutorials = TutorialManager::I();
    // On this path `loadComplete` isn't called and the save stays as it was.
    if (!tutorials || tutorials->IsTutorialPlaying || CheckSaveData(name)) return onComplete();
    // Runs when the script begins, so it holds its own copy of the name; the caller's view may be
    // gone by then. The bit is set before `loadComplete`, so code called from there already finds
    // the lesson done.
    const auto begin = [name = std::string(name), loadComplete, doSave] {
        if (doSave) SaveInstructionFlag(name);
        loadComplete();
    };
    // Unseen: a guide brings its own shade, and the screen would dim twice.
    Guard shield = OutGameUI::IsValid() ? OutGameUI::I()->Shield()->Hold(false, true) : Guard();
    tutorials->StartAssetInstruction(ScriptOf(name), std::move(onComplete), begin, std::move(shield));
}

Ask<> LocalTutorials::BeginOnce(std::string_view name, bool doSave) {
    return Ask<>([&](auto begun) { LocalSaveTutorialInstructionBoot(name, begun, {}, doSave); });
}

// Hands over `over` as `onComplete`, which is called for a refused lesson too, so the waiting
// routine goes on either way.
Ask<> LocalTutorials::PlayOnce(std::string_view name) {
    return Ask<>([&](auto over) { LocalSaveTutorialInstructionBoot(name, {}, over); });
}

// Marks the lesson when it is put in line, not when it begins. With `doSave`, a second call for
// the same name therefore adds nothing.
void LocalTutorials::AddLocalSaveTutorialInstructionBoot(std::string_view name, bool doSave) {
    if (CheckSaveData(name)) return;
    if (doSave) SaveInstructionFlag(name);
    TutorialManager::I()->AddChainInstruction(ScriptOf(name));
}

}
