#pragma once
#include "engine/Enum.h"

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

    static void DeleteKey(Key key, std::string_view key2 = {});
    static void DeleteAll();
    static void Save();

    static std::string KeyToKeystring(Key key, std::string_view key2);
};

}
