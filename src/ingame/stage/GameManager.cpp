/*
 * Sets a stage up and keeps its mode, its characters and their chain counts. Init puts the
 * managers beside this object; PrepareStage then copies the characters, waits for resources and
 * the server, and prepares the managers in a fixed order. The lookups by id and the stage data
 * read param, so they work only once PrepareStage has stored it. Pausing remembers the mode that
 * resuming goes back to.
 */
#include "ingame/stage/GameManager.h"
#include "core/time/Heartbeat.h"
#include "engine/draw/Camera.h"
#include "ingame/hud/UIGameActive.h"
#include "ingame/hud/UIManager.h"
#include "ingame/player/InputManager.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/record/InGameRecorder.h"
#include "ingame/resource/InGameResourceManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/InGameParam.h"
#include "ingame/stage/PuzzleCheck.h"
#include "ingame/stage/StageRequest.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleData.h"
#include "model/puzzle/PuzzleItem.h"
#include "net/NetworkManager.h"

namespace Orbwell {

// Each leans on those before it.
constexpr std::string_view PREPARATION_ORDER[] = {"MissionManager", "StageManager",  "FieldManager", "PlayerManager",
                                                  "SkillManager",   "BubbleManager", "UIManager"};

constexpr float DefaultDecreaseComboExpireTimePerSecOnSelectChara = 0.55f;

void GameManager::Init() {
    recorder = std::make_shared<InGameRecorder>();
    // The copies become siblings of this object, which is where PrepareStage later searches for
    // stage parts. Empty places in the list are passed over.
    for (const auto& pattern : managerTemplates)
        if (pattern) Copy(*pattern, *Object().Parent()).name = pattern->name;
    if (const auto pause = PauseManager::I()) pause->AddPauser(Ref<IPauser>(this));
    World::I().onPause.Add(this, &GameManager::OnApplicationPause);
}

// ---- Preparation

Routine GameManager::PrepareStage(Shared<InGameParam> newParam) {
    param = newParam;
    for (const auto& given : param->charaDataList) {
        // A copy: what a continue adds to it must not last into a retry.
        const auto& chara = charaDataList.emplace_back(std::make_shared<BubbleCharaData>(*given));
        if (chara->Type == CharaType::Main) myCharaData = chara;
        // The deck list shares its records with the full list, so a later change of a score shows
        // in both.
        if (chara->Type <= CharaType::Sub) deckCharaDataList.push_back(chara);
    }
    const Net::PuzzleData& puzzle = *param->puzzle->Data;
    // Needs the size of the deck, so the loop above must have run.
    PassOverImpossible(*param->puzzle->Data, int(deckCharaDataList.size()));
    SetRestShootCount(puzzle.ShotCount);
    // The rate is in ten-thousandths and is made a float before the division, which would
    // otherwise cut it to whole numbers: 5000 gives 0.5 * 0.55 = 0.275 per second.
    DecreaseComboExpireTimePerSecOnSelectChara =
        float(puzzle.ComboExpireTimeRateBp) / 10'000 * DefaultDecreaseComboExpireTimePerSecOnSelectChara;
    // One entry for each character, at the same index as in charaDataList.
    bubbleCharaChainCounts.assign(charaDataList.size(), BubbleCharaChainCount);
    recorder->RegisterEvents();
    recorder->InitBubbleCharaDropCount(charaDataList);

    const bool isServed = bool(Net::NetworkManager::I());  // a stage that no server has opened is played all the same
    if (isServed) heartbeat = Object().AddComponent<Heartbeat>();
    if (const auto resources = InGameResourceManager::I()) co_await resources->WaitUntilLoad();
    // The start is requested only after the resources have loaded, and what follows waits for the
    // answer.
    if (isServed) co_await RequestStart(param);
    SetInitStatus();
    recorder->PrepareStage(InGameData().PlayInfoReasons);
    co_await UIManager::I()->PrepareCanvas();

    // Each part finishes before the next one starts, so a manager may use those named earlier. A
    // part whose class is not in the list is not prepared here.
    for (const std::string_view name : PREPARATION_ORDER) {
        const ClassInfo& info = *FindClass(name);
        for (const auto& part : Object().Parent()->FindComponents<IStagePart>())
            if (part.Target()->Class().Is(info)) co_await part->PrepareStage(param);
    }
    UIManager::I()->GameActive()->InGameDirectionAllEventStart();
    PlayerManager::I()->GetCurrentLaunchPad()->SetOnShotBubbleChara(this, &GameManager::OnShotChara);
}

// What a team's last member has left to the next.
void GameManager::SetInitStatus() {
    // The inherited combo comes with a full timer. Zero means that there is nothing to take over,
    // and leaves the timer and the display alone.
    if (InGameData().InitCombo > 0) {
        SetCurrentCombo(currentCombo + InGameData().InitCombo);
        ExtendComboExpireTime(MaxComboExpireTime);
        UIManager::I()->SetCombo(currentCombo, currentComboSerialNumber);
    }
    if (InGameData().InitScore > 0) {
        AddScore(InGameData().InitScore);
        UIManager::I()->SetScore(score);
    }
}

const Net::InGameData& GameManager::InGameData() const { return *param->inGameData; }
Net::InGameType GameManager::InGameType() const { return InGameData().InGameType; }
const Shared<InGameEventParam>& GameManager::EventParam() const { return param->eventParam; }

CharaList GameManager::ExtractCharaData(const std::vector<int>& excludeCharaIds) const {
    // Only the list is copied, not the records: their Index still refers to the full list, not to
    // the place in this one.
    CharaList others = charaDataList;
    std::erase_if(others, [&](const auto& chara) {
        return std::ranges::find(excludeCharaIds, chara->CharaId) != excludeCharaIds.end();
    });
    return others;
}

template<class T>
static Shared<const T> FindById(const Net::List<T>& masters, int id) {
    // The first record with that id wins; an unknown id gives null, which callers have to expect.
    for (std::size_t i = 0; i < masters.size(); ++i)
        if (masters[i].Id == id) return masters.Share(i);
    return nullptr;
}

Shared<const Net::PuzzleItem> GameManager::FindPuzzleItem(int itemId) const {
    return FindById(param->puzzle->Items, itemId);
}

Shared<const Net::PuzzleGimmick> GameManager::FindPuzzleGimmick(int gimmickId) const {
    return FindById(param->puzzle->Gimmicks, gimmickId);
}

// Bubbles know their kind by the address of its record, so that is changed in place.
void GameManager::AddMainCharaScore(int more) {
    // The cast is sound because PrepareStage made the record as a non-const object. BuildComboInfo
    // reads Score anew for each chain, so the next one already counts the addition.
    std::const_pointer_cast<BubbleCharaData>(charaDataList.front())->Score += more;
}

int GameManager::StageId() const { return InGameData().Normal ? InGameData().Normal->StageId : 0; }
int GameManager::LocationId() const { return InGameData().Normal ? InGameData().Normal->LocationId : 0; }

GameObject& GameManager::CreateSpace(const std::string& name, OriginType type, Ref<GameObject> parent) {
    // A given parent counts only for OTHER, and there it is required, as the default is null.
    if (type != OriginType::OTHER) parent = type == OriginType::CENTER ? centerOrigin : bottomOrigin;
    return parent->AddChild(name + "_Space");
}

// ---- Mode

void GameManager::SetMode(Mode mode) {
    // The new mode is in place before the listeners hear of it, and setting the same mode again
    // tells them nothing.
    if (std::exchange(currentMode, mode) != mode) onChangeCurrentMode(mode);
}

void GameManager::OnPause() {
    if (const auto input = InputManager::I()) input->Reset();
    // Must come before SetMode, which overwrites the current mode.
    resevedMode = currentMode;
    SetMode(Mode::PAUSE);
}

void GameManager::OnResume() {
    // A stage that was lost during the pause stays lost instead of returning to play.
    if (currentMode != Mode::GAME_OVER) SetMode(resevedMode);
    if (const auto input = InputManager::I()) input->Reset();
}

// ---- Skills and chains

void GameManager::AddSkillCount(int count) {
    skillCount += count;
    // Listeners get the new total, not the number just added.
    onUseSkill(skillCount);
}

int GameManager::GetBubbleCharaChainCount(int index) const {
    // An index past the end gets the default of 4, which also holds before PrepareStage has filled
    // the list; the setter ignores such an index.
    return index < int(bubbleCharaChainCounts.size()) ? bubbleCharaChainCounts[index] : BubbleCharaChainCount;
}

void GameManager::SetBubbleCharaChainCount(int index, int count) {
    if (index < int(bubbleCharaChainCounts.size())) bubbleCharaChainCounts[index] = count;
}

void GameManager::ResetBubbleCharaChainCount() { std::ranges::fill(bubbleCharaChainCounts, BubbleCharaChainCount); }

}
