/*
 * Checks how settings are stored, from single values up to the records built on them. SaveData
 * keeps typed values under a Key and a name; what was set after the last SaveData::Save() is lost
 * with the program, and the token also lies in a file of its own. The record objects in `all` are
 * filled again by LoadSaveData() and LoadEventGlobalRankingData(). Restart() goes between writing
 * and reading, so that a value has to come from what was stored.
 */
#include <fstream>
#include "core/BuildSettings.h"
#include "data/DataWorld.h"
#include "data/save/AttractionSaveData.h"
#include "data/save/CommonSaveData.h"
#include "data/save/ConfigSaveData.h"
#include "data/save/CryptoPrefs.h"
#include "data/save/EditionSaveData.h"
#include "data/save/EventRankingSaveData.h"
#include "data/save/PhotoStudioSaveData.h"
#include "data/save/SaveData.h"
#include "engine/device/Files.h"
#include "engine/device/Preferences.h"

namespace Orbwell {

using Key = SaveData::Key;

class SaveDataTest : public DataWorld {
protected:
    // What the next run of the program finds.
    void Restart() {
        // This empties what is held in memory; the fresh Preferences object then has to take its
        // values from what was stored.
        SaveData::DeleteAll();  // not the file
        Preferences::I() = Preferences();
    }
};

TEST_F(SaveDataTest, OnlyWhatWasSavedOutlivesTheProgram) {
    SaveData::SetInt(Key::Config, "a", 7);
    SaveData::SetFloat(Key::Config, "b", 0.1f);
    SaveData::SetString(Key::Config, "c", "");
    // Asking for a missing value stores the default: the first call leaves 2 under d, so the 3
    // passed later is ignored, even after the restart.
    EXPECT_EQ(SaveData::GetInt(Key::Config, "d", 2), 2);
    EXPECT_EQ(SaveData::GetInt(Key::Config, "d", 3), 2);
    SaveData::Save();
    // Set after the save, so this run sees 8 and the next one 7.
    SaveData::SetInt(Key::Config, "a", 8);
    EXPECT_EQ(SaveData::GetInt(Key::Config, "a"), 8);

    Restart();
    EXPECT_EQ(SaveData::GetInt(Key::Config, "a"), 7);
    // Compared exactly, not with EXPECT_FLOAT_EQ: the float must come back without any loss.
    EXPECT_EQ(SaveData::GetFloat(Key::Config, "b"), 0.1f);
    EXPECT_EQ(SaveData::GetString(Key::Config, "c", "other"), "");
    EXPECT_EQ(SaveData::GetInt(Key::Config, "d", 3), 2);
    SaveData::DeleteKey(Key::Config, "a");
    EXPECT_EQ(SaveData::GetInt(Key::Config, "a", 1), 1);
}

TEST_F(SaveDataTest, NobodyCanReadIt) {
    EXPECT_EQ(SaveData::KeyToKeystring(Key::EventLastState, "70000"), "EventLastState:70000");
    SaveData::SetString(Key::LocalStoreKeyToken, "Pbt3", "secret");
    SaveData::Save();
    // The token is written to both files. Neither may show its value or the name of its key as
    // plain text.
    for (const char* file : {"/preferences.json", "/Token/TokenFile"}) {
        const std::string text = Files::ReadText(folder.path + file).value();
        EXPECT_EQ(text.find("secret"), text.npos);
        EXPECT_EQ(text.find("Token"), text.npos);
    }
    EXPECT_EQ(SaveData::LoadTokenFromDataPath(), "secret");

    // The hash is the name SaveData looks under, so the plain text is found but can't be
    // deciphered. The default 4 comes back, and the error names the key.
    Preferences::I().SetString(CryptoPrefs::GetHash("Config:x"), "not enciphered");
    EXPECT_EQ(SaveData::GetInt(Key::Config, "x", 4), 4);
    EXPECT_EQ(TakeError(), "the saved value of Config:x can't be read");
    // This text is enciphered as it should be but is no number: that gives 0, not the default 4,
    // and no error is expected.
    CryptoPrefs::SetString("Config:y", "abc");
    EXPECT_EQ(SaveData::GetInt(Key::Config, "y", 4), 0);

    SaveData::SaveAgreementState(true);
    // DeleteAll() spares the agreement and the token's file. Deleting the token's own key is what
    // empties the file's token.
    SaveData::DeleteAll();
    EXPECT_TRUE(SaveData::GetAgreementState());
    EXPECT_EQ(SaveData::LoadTokenFromDataPath(), "secret");
    SaveData::DeleteKey(Key::LocalStoreKeyToken, "Pbt3");
    EXPECT_EQ(SaveData::LoadTokenFromDataPath(), "");
}

TEST_F(SaveDataTest, RecordsComeBackWithTheirDecks) {
    network->SetAuthToken("token");
    all.LoadSaveData();
    all.AttractionSaveData->SetAttractionIdAndLocationId(102, 12);
    // The last argument decides whether the deck is stored: the one for 7 is found after the
    // restart, the one for 9 isn't.
    all.AttractionSaveData->SetDeckCharas(7, {7, 8}, true);
    all.AttractionSaveData->SetDeckCharas(9, {9}, false);
    all.photoStudioSaveData->GetFace(7, 3);
    // This must leave face 3 itself in getFaces, as the check after the restart shows.
    all.photoStudioSaveData->RemoveNewFace(7);
    all.LoadEventGlobalRankingData(5);
    all.EventGlobalRankingSaveData->SetDeckCharas(7, {{.CharaId = 7, .Score = 40}}, true);

    Restart();
    // Replaced by hand, as otherwise the deck found below could be the one still in memory.
    all.EventGlobalRankingSaveData = std::make_shared<EventGlobalRankingSaveData>();
    all.LoadSaveData();
    EXPECT_EQ(all.AttractionSaveData->LastAttractionId, 102);
    EXPECT_EQ(all.AttractionSaveData->GetDeckCharas(7)[1], 8);
    EXPECT_FALSE(all.AttractionSaveData->GetDeckCharas(9));
    EXPECT_EQ(all.photoStudioSaveData->pomms.at(0).getFaces, std::vector{3});
    all.LoadEventGlobalRankingData(5);
    EXPECT_EQ(all.EventGlobalRankingSaveData->GetDeckCharas(7)[0].Score, 40);
    // More than a question: for a seed that doesn't match it returns false and drops the deck that
    // the line before still found.
    EXPECT_FALSE(all.EventGlobalRankingSaveData->CheckDeckSeed(6));
    EXPECT_FALSE(all.EventGlobalRankingSaveData->GetDeckCharas(7));
}

TEST_F(SaveDataTest, OneDamagedRecordLeavesTheOthers) {
    network->SetAuthToken("token");
    all.ConfigSaveData->SetBGMVolume(0.5f);
    all.ConfigSaveData->Save();
    // A text where a number belongs makes this one record unreadable. It is reported and
    // lastNewsId stays 0, while the config keeps its volume of 0.5.
    SaveData::SetString(Key::Common, {}, "{\"lastNewsId\": \"many\"}");
    all.LoadSaveData();
    EXPECT_TRUE(TakeError().starts_with("the saved Common:"));
    EXPECT_EQ(all.CommonSaveData->lastNewsId, 0);
    EXPECT_EQ(all.ConfigSaveData->BGMVolume, 0.5f);
}

TEST_F(SaveDataTest, NewsAreAnnouncedOnce) {
    // 6 is newer than 5, so there is news. The call that says so also takes note of it, and the
    // second call says no.
    data.LatestNewsId = 6;
    all.CommonSaveData->lastNewsId = 5;
    EXPECT_TRUE(all.CommonSaveData->IsShowNews());
    EXPECT_FALSE(all.CommonSaveData->IsShowNews());

    data.latestUpdateMissionServerTime = now.AddSeconds(-1);
    EXPECT_TRUE(all.CommonSaveData->HasNewMission());
    all.CommonSaveData->UpdateMissionUpdateTime();
    EXPECT_FALSE(all.CommonSaveData->HasNewMission());
    // The noted time now lies 30 days ahead. It doesn't count then, or new missions would go
    // unannounced until the clock had caught up.
    now = now.AddDays(-30);  // the clock was ahead
    EXPECT_TRUE(all.CommonSaveData->HasNewMission());
}

TEST_F(SaveDataTest, TheServersConstantsOpenStages) {
    // Before the login there are no constants. The id falls back to -1 and the stage to the
    // largest int, which keeps what depends on it locked.
    EXPECT_EQ(all.Tutorial_Chara_ID(), -1);
    EXPECT_EQ(data.VitalityUnLockStageID(), std::numeric_limits<int>::max());
    LogIn();
    EXPECT_EQ(all.Tutorial_Chara_ID(), 1001);
    EXPECT_EQ(data.VitalityUnLockStageID(), 11001);
    EXPECT_EQ(all.YbInstructionItemSaveData->ValueDic().at(2).Price, 20);
    // An unknown constant gives the default that was passed, and an error.
    EXPECT_EQ(all.Constant("Nonsense", 5), 5);
    EXPECT_EQ(TakeError(), "the server's table of constants has no number for Nonsense");
}

}
