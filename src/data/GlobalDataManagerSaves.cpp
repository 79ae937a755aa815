/*
 * Creates and loads the player's local saves and looks up numbers in the server's table of
 * constants. The constructor first makes every record with defaults. LoadSaveData then replaces
 * the main ones and applies the settings for power saving and sound, while the two ranking records
 * are loaded on request. Constant reads from one of these records and falls back to the caller's
 * number, which the unlock stages at the end build on.
 */
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "data/save/CommonSaveData.h"
#include "data/save/ConfigSaveData.h"
#include "data/save/EditionSaveData.h"
#include "data/save/EventRankingSaveData.h"
#include "data/save/PhotoStudioSaveData.h"
#include "model/account/GameProvision.h"
#include "net/NetworkManager.h"
#include "platform/device/ScreenBrightnessController.h"

// What the device keeps of the player, and what it keeps of the server's tables.
namespace Orbwell {

template<class T>
static void Load(Shared<T>& record) {
    // Puts a new object in place of the old one instead of writing into it. Whoever copied the
    // shared pointer before goes on seeing the old record.
    record = std::make_shared<T>(SaveData::GetData<T>(T::key, T::subKey));
}

void GlobalDataManager::MakeSaveData() {
    // Reads the type of each record from its own pointer, so a new save only has to be added to
    // the list below.
    const auto make = [](auto&... records) {
        ((records = std::make_shared<typename std::remove_cvref_t<decltype(records)>::element_type>()), ...);
    };
    make(AttractionSaveData, CommonSaveData, ConfigSaveData, photoStudioSaveData, EventRankingSaveData,
         EventGlobalRankingSaveData, CacheSaveData, YbConstantSaveData, YbCharaSupportSaveData,
         YbInstructionItemSaveData);
}

// Before the player is known there is nobody to load them for.
void GlobalDataManager::LoadSaveData() {
    // Only a network manager that exists and has no log-in stops the loading; without a manager
    // the saves are still read.
    if (Net::NetworkManager::IsValid() && !Net::NetworkManager::I()->IsAuthenticated()) return;
    Load(CommonSaveData);
    Load(AttractionSaveData);
    Load(ConfigSaveData);
    Load(photoStudioSaveData);
    Load(CacheSaveData);
    Load(YbConstantSaveData);
    // Has to follow the load above, which would otherwise replace the record this fills.
    AttractionSaveData->LoadScoreAttackData();
    const Orbwell::ConfigSaveData& config = *ConfigSaveData;
    if (config.IsPowerSaving()) config.StartMonitoring();
    else ScreenBrightnessController::StopMonitoring();  // another account may have wanted it
    if (const Ref<SoundManager> sound = SoundManager::I()) {
        // Muting passes on 0 but leaves the saved volume alone, so it is still there when the
        // sound comes back.
        sound->SetSystemBGMVolume(config.IsBGMMute() ? 0 : config.BGMVolume);
        sound->SetSystemSEVolume(config.IsSEMute() ? 0 : config.SEVolume);
    }
}

void GlobalDataManager::LoadEventRankingData() {
    // A second load would replace the record already in memory.
    if (EventRankingSaveData->IsLoaded()) return;
    Load(EventRankingSaveData);
    EventRankingSaveData->LoadDeckData();
}

void GlobalDataManager::LoadEventGlobalRankingData(int stageId) {
    if (!EventGlobalRankingSaveData->CheckDeckSeed(stageId) || EventGlobalRankingSaveData->IsLoaded()) return;
    Load(EventGlobalRankingSaveData);
    EventGlobalRankingSaveData->LoadDeckData(stageId);
}

// ---- The server's tables

void GlobalDataManager::CheckCache() {
    Net::GameExcelConfigApi api;
    api.ignoreError = CacheSaveData->isDue;  // the player has been told
    api.onSuccess.Add(this, [this](Net::GameExcelConfigResponse& response) { CacheSaveData->InitData(response); });
    // Makes the next call of CheckCache set ignoreError.
    api.onError.Add(this, [this](Net::Error&) { CacheSaveData->isDue = true; });
    Net::NetworkManager::I()->Request(api);
}

int GlobalDataManager::Constant(const std::string& key, int otherwise) const {
    if (YbConstantSaveData->valuesArr.empty()) return otherwise;  // not yet
    // A missing key, a text without a leading number and a number too large for an int all throw,
    // and all end in the fallback. A text such as "12a" still reads as 12.
    try {
        return std::stoi(YbConstantSaveData->ValueDic().at(key).Value);
    } catch (const std::exception&) {
        LogError("the server's table of constants has no number for " + key);
        return otherwise;
    }
}

int GlobalDataManager::Tutorial_Chara_ID() const { return Constant("GuidePommId", -1); }

// What never opens stays locked.
static int UnlockStage(const char* key) {
    return GlobalDataManager::I()->Constant(key, std::numeric_limits<int>::max());
}

// The table's keys don't follow the method names: Ferver, for example, is found under
// CarnivalUnlock.
int ServerDataManager::VitalityUnLockStageID() const { return UnlockStage("VitalityUnlock"); }
int ServerDataManager::FerverUnLockStageID() const { return UnlockStage("CarnivalUnlock"); }
int ServerDataManager::BoomUnLockStageID() const { return UnlockStage("MagicBombUnlock"); }
int ServerDataManager::ArrowUnLockStageID() const { return UnlockStage("MagicArrowUnlock"); }
int ServerDataManager::EmptyUnLockStageID() const { return UnlockStage("MagicHornUnlock"); }

}
