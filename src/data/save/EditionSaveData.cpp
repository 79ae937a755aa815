/*
 * Turns the server's answer into the saved tables of this edition and looks up single constants in
 * them. CacheSavaData::InitData hands each table its records, and Take converts and saves them.
 * Take leaves the map behind ValueDic alone, so a table that has already been asked goes on giving
 * its earlier entries.
 */
#include "data/save/EditionSaveData.h"
#include "data/GlobalDataManager.h"
#include "model/account/GameProvision.h"
#include "model/edition/YbIosConfig.h"
#include "model/edition/YbUserInstructionItem.h"

namespace Orbwell {

template<class T, class Record, class Convert>
static void Take(T& table, const Net::List<Record>& records, Convert convert) {
    table.valuesArr.clear();
    for (const Record& record : records) table.valuesArr.push_back(convert(record));
    table.Save();
}

void YbConstantSaveData::InitData(const Net::List<Net::YbConstant>& items) {
    Take(*this, items, [](const Net::YbConstant& item) { return YbConstant_SaveData{item.Key, item.Value}; });
}

std::string EditionConstant(const std::string& key) {
    const auto all = GlobalDataManager::I();
    // ValueDic throws on an empty table, so that has to be ruled out first.
    if (!all || all->YbConstantSaveData->valuesArr.empty()) return "";
    const auto& constants = all->YbConstantSaveData->ValueDic();
    const auto found = constants.find(key);
    return found == constants.end() ? "" : found->second.Value;
}

void YbCharaSupportSaveData::InitData(const Net::List<Net::YbCharaSupport>& items) {
    Take(*this, items, [](const Net::YbCharaSupport& item) {
        return YbCharaSupport_SaveData{item.Id, item.PositionNum, item.Condition1};
    });
}

void YbInstructionItemSaveData::InitData(const Net::List<Net::YbInstructionItem>& items) {
    Take(*this, items, [](const Net::YbInstructionItem& item) {
        // Filled by position, in the order of the structure's fields. Two swapped strings would
        // still compile and land in the wrong fields.
        return YbInstructionItem_SaveData{item.Id,       item.ItemIcon,  item.UseDescription, item.UnLockStageID,
                                          item.LockDesc, item.Attribute, item.Price};
    });
}

// Needs an existing GlobalDataManager. isDue isn't among the saved fields, so it is false again
// after a restart.
void CacheSavaData::InitData(const Net::GameExcelConfigResponse& data) {
    GlobalDataManager& all = *GlobalDataManager::I();
    version = data.ExcelVersion;
    isDue = false;
    all.YbConstantSaveData->InitData(data.YbConstant);
    all.YbCharaSupportSaveData->InitData(data.YbCharaSupport);
    all.YbInstructionItemSaveData->InitData(data.YbInstructionItems);
    // Comes after the tables, so that the new version isn't stored ahead of their records.
    Save();
}

}
