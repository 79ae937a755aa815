#pragma once
#include "engine/reflect/Field.h"

namespace Orbwell {

// Small values that outlive the program, enciphered. Each has a slot and, where several share one, a second key. What
// is set or was read stays in memory; Save writes it to the device.
class SaveData {
public:
    // The names are stored.
    MEMBER_ENUM(Key, int, None = -1, LocalStoreKeyToken, LocalStoreKeyDomain, Common, Attraction, Tutorial, Opening,
                PlayTime, Config, ShowTitle, LatestTakePommCameraPhoto, MyPommSortType, MyPommSortOrderType,
                FriendSortType, PhotoStudio, EventStart, TreasureWindow, Treasure, EventRanking, EventSpecialStart,
                OpeningDirection, EventBackGroundAsset, EventLastState, EventStage, Copyright,
                GuideEventSelectedLocation, LastOpenEventListTiming, EventBattle_HighestLeagueInRelease,
                EventBattle_WinningStreakPomm, ParadeCount, BingoFriendSortType, LatestTakePommCameraPhotoUri,
                EventOpening, EventEnding, EventGlobalRanking, PlayMovieConfirm, EventTutorial, ShowTitleKoloLogin,
                BillingPack, FriendMessage, Jigsaw, JigsawAssistHistorySortType, MigrationUser, TeamMatchPrevRanking,
                TeamMatchChallengeMissionProgress, TeamMatchPrevTotalPoint, TitleTimeStamp, TeamMatchCheeredMemberId,
                Cache, YbConstant, YbCharaSupport, Exp, YbClientDataLog, YbInstructionItem, ShareCurrentDay)

    static int GetInt(Key key, std::string_view key2 = {}, int defaultValue = 0);
    static float GetFloat(Key key, std::string_view key2 = {}, float defaultValue = 0);
    static std::string GetString(Key key, std::string_view key2 = {}, std::string_view defaultValue = {});

    static void SetInt(Key key, std::string_view key2, int value);
    static void SetFloat(Key key, std::string_view key2, float value);
    static void SetString(Key key, std::string_view key2, std::string_view value);

    // Anything with FIELDS. What isn't there or can't be read is one with its defaults.
    template<class T>
    static T GetData(Key key, std::string_view key2 = {}) {
        T data;
        if (!ReadData(key, key2, data)) data = T();
        return data;
    }
    template<class T>
    static void SetData(Key key, std::string_view key2, T& data) {
        WriteData(key, key2, data);
    }

    static void DeleteKey(Key key, std::string_view key2 = {});
    static void DeleteAll();
    static void Save();

    static std::string KeyToKeystring(Key key, std::string_view key2);

    // ---- Files beside the save, which stay when all of that is deleted

    static void SaveAgreementState(bool agree);
    static bool GetAgreementState();

    // ---- Only other editions call these

    static std::string LoadTokenFromDataPath();  // a copy of the last token

private:
    static bool ReadData(Key key, std::string_view key2, const Engine::Field& data);
    static void WriteData(Key key, std::string_view key2, const Engine::Field& data);
};

}
