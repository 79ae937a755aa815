/*
 * Notes when a player first reaches a step of the early stages and reports these notes to the
 * server. Reach turns stage and step into a code by table, and ReachCode saves a record with the
 * current time under that code unless there is one. TellNews sends if something has been saved
 * since it last did; the report reads the codes back from the save, so it carries older records
 * too. The manager holds one record at a time, which CreateYbClientSaveDataLog must fill before
 * SaveRecord writes it.
 */
#include "edition/funnel/YbClientDataLog.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/save/SaveData.h"
#include "engine/base/Text.h"
#include "model/edition/YbClientData.h"
#include "net/NetworkManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// The report looks through this range alone, so a code added to the tables beyond it would be
// saved but not sent.
constexpr int FIRST_CODE = 10003, LAST_CODE = 10204;

static std::string RecordOf(int code) {
    return SaveData::GetString(SaveData::Key::YbClientDataLog, std::to_string(code));
}

// ---- The numbers: the steps in their order, then loading and complete

constexpr int STEPS = 8;
using StageCodes = std::array<int, STEPS + 2>;

// A row is a stage, placed by the last two digits of its id. The loading code in column 8 is lower
// than those of the later steps, so a row isn't sorted.
constexpr StageCodes FIRST_GUIDE_CODES[] = {
    {10009, 10010, 10015, 10016, 10017, 10018, 10019, 10020, 10011, 10021},
    {10028, 10033, 10037, 10038, 10039, 10040, 10041, 10042, 10034, 10043},
    {10045, 10046, 0, 0, 10050, 10051, 10052, 10053, 10047, 10054},
    {10055, 10056, 0, 0, 10059, 10060, 10061, 10062, 10057, 10063},
    {10064, 10065, 0, 0, 10069, 10070, 10071, 10072, 10066, 10073},
    {10081, 10084, 0, 0, 10086, 10087, 10088, 10089, 10085, 10090},
    {10100, 10101, 0, 0, 10106, 10107, 10108, 10109, 10102, 10110},
    {10111, 10112, 0, 0, 10115, 10116, 10117, 10118, 10113, 10119},
    {10127, 10128, 0, 0, 10130, 10131, 10132, 10133, 10129, 10134},
    {10135, 10136, 0, 0, 10138, 10139, 10140, 10141, 10137, 10142},
};
constexpr StageCodes SECOND_GUIDE_CODES[] = {
    {10147, 10148, 0, 0, 10151, 10152, 10153, 10154, 10149, 10155},
    {10156, 10157, 0, 0, 10162, 10163, 10164, 10165, 10158, 10166},
    {10167, 10168, 0, 0, 10170, 10171, 10172, 10173, 10169, 10174},
    {10179, 10180, 0, 0, 10184, 10185, 10186, 10187, 10181, 10188},
    {10189, 10190, 0, 0, 10192, 10193, 10194, 10195, 10191, 10196},
    {10197, 10198, 0, 0, 10200, 10201, 10202, 10203, 10199, 10204},
};

static int CodeAt(int stageId, int column) {
    // Stage 11003 has place 2 and takes the third row of the first table, where column 0 gives
    // 10045.
    const int place = stageId % 100 - 1;
    const auto codes = stageId / 1000 == 11   ? std::span<const StageCodes>(FIRST_GUIDE_CODES)
                       : stageId / 1000 == 12 ? std::span<const StageCodes>(SECOND_GUIDE_CODES)
                                              : std::span<const StageCodes>();
    // A stage of neither guide has an empty span, so it ends at 0 like a place out of range.
    return place >= 0 && place < int(codes.size()) ? codes[std::size_t(place)][std::size_t(column)] : 0;
}

int YbClientDataLog::CodeOf(int stageId, LevelType step) {
    // LevelType starts with None at 0, so step 1 is column 0.
    return int(step) >= 1 && int(step) <= STEPS ? CodeAt(stageId, int(step) - 1) : 0;
}

int YbClientDataLog::Get_IsLoadingMapNum(int stageId, LeveLogType state) {
    return CodeAt(stageId, state == LeveLogType::Complete ? STEPS + 1 : STEPS);
}

static void ReachCode(int code) {
    const auto log = YbClientDataLogLogManager::I();
    // 0 stands for a step without a number. An existing record ends it here, which keeps the time
    // of the first visit.
    if (code < 1 || !log || !RecordOf(code).empty()) return;
    log->CreateYbClientSaveDataLog(code, {GlobalDataManager::I()->Time.CurrentUnixTime()});
    log->SaveRecord();
}

void YbClientDataLog::Reach(int stageId, LevelType step) { ReachCode(CodeOf(stageId, step)); }
void YbClientDataLog::Reach(int stageId, LeveLogType loading) { ReachCode(Get_IsLoadingMapNum(stageId, loading)); }

// ---- The record

void YbClientDataLogLogManager::CreateYbClientSaveDataLog(int code, const Params& params) {
    // Another code starts from an empty record, while the same code keeps what it has.
    if (std::exchange(logID, code) != code) record = {};
    for (std::size_t i = 0; i < params.size(); ++i)
        if (params[i] != 0) record[i] = params[i];
}

void YbClientDataLogLogManager::SaveRecord() {
    SaveData::SetString(SaveData::Key::YbClientDataLog, std::to_string(logID), fmt::to_string(fmt::join(record, "+")));
    SaveData::Save();
    hasNews = true;
}

// ---- The report

Net::List<Net::YbClientData> YbClientDataLogLogManager::FormatSaveDataToYbClientDataFlag() {
    Net::List<Net::YbClientData> all(std::initializer_list<Net::YbClientData>{});  // sent even if empty
    for (int code = FIRST_CODE; code <= LAST_CODE; ++code) {
        const std::string saved = RecordOf(code);
        if (saved.empty()) continue;
        Params params{};
        const std::vector<std::string> parts = Split(saved, '+');
        // Missing parts stay 0 and parts beyond the fourth are left out.
        for (std::size_t i = 0; i < std::min(parts.size(), params.size()); ++i)
            params[i] = ReadNumber<std::int64_t>(parts[i]).value();
        all.Add(Net::YbClientData{
            .Id = code, .Param1 = params[0], .Param2 = params[1], .Param3 = params[2], .Param4 = params[3]});
    }
    return all;
}

void YbClientDataLogLogManager::YbClienDataSave() {
    Net::YbClientDataLogLogApi api;
    api.Param.Data = FormatSaveDataToYbClientDataFlag();
    api.HoldWhileSent(&Waiting::Shielded);
    Net::NetworkManager::I()->Request(api);
}

void YbClientDataLogLogManager::TellNews() {
    // The flag falls before the request goes out; the next report holds all records again anyway.
    if (std::exchange(hasNews, false)) YbClienDataSave();
}

}
