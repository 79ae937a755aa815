#pragma once
#include <map>
#include <stdexcept>
#include "data/save/SaveDataBase.h"
#include "net/List.h"

namespace Orbwell::Net {
struct GameExcelConfigResponse;
struct YbCharaSupport;
struct YbConstant;
struct YbInstructionItem;
}

namespace Orbwell {

// A table of this edition, as the server sent it last.
template<class T, SaveData::Key KEY, class Entry, auto NAME>
struct TableSaveData : SaveDataBase<T, KEY> {
    using Name = std::remove_cvref_t<decltype(std::declval<Entry>().*NAME)>;

    std::vector<Entry> valuesArr;

    // Stays what it was when it was first asked for: rules don't change while somebody plays. Throws before there is
    // any.
    const std::map<Name, Entry>& ValueDic() const {
        if (valuesArr.empty()) throw std::logic_error(T::NOT_INIT);
        if (valueDic.empty())
            for (const Entry& entry : valuesArr) valueDic.emplace(entry.*NAME, entry);
        return valueDic;
    }

    FIELDS(valuesArr)

private:
    mutable std::map<Name, Entry> valueDic;
};

struct YbConstant_SaveData {
    std::string Key;
    std::string Value;

    FIELDS(Key, Value)
};

struct YbConstantSaveData
    : TableSaveData<YbConstantSaveData, SaveData::Key::YbConstant, YbConstant_SaveData, &YbConstant_SaveData::Key> {
    static constexpr const char* NOT_INIT = "ybConstants not init";
    void InitData(const Zelkor::Net::List<Net::YbConstant>& items);
};

// Empty where the server hasn't told it.
std::string EditionConstant(const std::string& key);

struct YbCharaSupport_SaveData {
    int id = 0;
    int positionNum = 0;
    int condition1 = 0;

    FIELDS(id, positionNum, condition1)
};

struct YbCharaSupportSaveData : TableSaveData<YbCharaSupportSaveData, SaveData::Key::YbCharaSupport,
                                              YbCharaSupport_SaveData, &YbCharaSupport_SaveData::id> {
    static constexpr const char* NOT_INIT = "YbCharaSupport not init";
    void InitData(const Zelkor::Net::List<Net::YbCharaSupport>& items);
};

struct YbInstructionItem_SaveData {
    int Id = 0;
    std::string ItemIcon;
    std::string UseDescription;
    int UnLockStageID = 0;
    std::string LockDesc;
    std::string Attribute;
    int Price = 0;

    FIELDS(Id, ItemIcon, UseDescription, UnLockStageID, LockDesc, Attribute, Price)
};

struct YbInstructionItemSaveData : TableSaveData<YbInstructionItemSaveData, SaveData::Key::YbInstructionItem,
                                                 YbInstructionItem_SaveData, &YbInstructionItem_SaveData::Id> {
    static constexpr const char* NOT_INIT = "YbInstructionItem_SaveData not init";
    void InitData(const Zelkor::Net::List<Net::YbInstructionItem>& items);
};

// The version of all these tables.
struct CacheSavaData : SaveDataBase<CacheSavaData, SaveData::Key::Cache> {
    std::string version;
    bool isDue = false;  // the server has refused to tell them since the player came in

    void InitData(const Net::GameExcelConfigResponse& data);  // also gives each table its part

    FIELDS(version)
};

}
