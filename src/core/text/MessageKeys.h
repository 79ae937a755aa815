/*
 * Spells out lookup strings as compile-time constants, so that a mistyped name stops the build
 * instead of leaving a label empty. Handed to MessageManager::GetSubMessage, a constant is
 * compared whole with the keys that LoadTable put together from a table's number, an underscore
 * and the short key inside that table. The table has to be loaded first, through LoadSubMessage or
 * one of the two methods it calls; until then the lookup gives an empty string. Each constant is
 * named like its string without the number, and the two have to change together with the table.
 */
#pragma once
#include <string_view>

// The texts of one event, event type or campaign, each by the number of its table and its own key. Where only one place
// asks for a text, the whole key stands there.
namespace Orbwell {

// 10002 has five digits already, so it goes into file name and prefix as it is:
// LoadParticularSubMessage with the id 10002 reads messagedata_event_10002 or, for a campaign,
// messagedata_campaign_10002. Both would store under 10002_, since the kind of table is no part of
// the key, and of two equal keys the one stored first stays.
struct Message_10002 {
    // Inside its table this is just EVENT_TITLE; LoadTable puts 10002_ before it.
    // Message_TeamMatchEventCommon has a constant of the same name, and in the one map that holds
    // all loaded tables only the number keeps the two apart.
    static constexpr std::string_view EVENT_TITLE = "10002_EVENT_TITLE";
    // NEW_YEAR_ belongs to the short key, so the table itself has to say NEW_YEAR_SHOP_EXCHANGE.
    // In Message_10011 the similar key is plain SHOP_EXCHANGE.
    static constexpr std::string_view NEW_YEAR_SHOP_EXCHANGE = "10002_NEW_YEAR_SHOP_EXCHANGE";
    static constexpr std::string_view NEW_YEAR_RESULT_SUM_POINT = "10002_NEW_YEAR_RESULT_SUM_POINT";
    static constexpr std::string_view NEW_YEAR_POINT = "10002_NEW_YEAR_POINT";
    static constexpr std::string_view NEW_YEAR_REWARD_COMPLETE = "10002_NEW_YEAR_REWARD_COMPLETE";
    static constexpr std::string_view NEW_YEAR_SHOP_SHORTAGE = "10002_NEW_YEAR_SHOP_SHORTAGE";
    static constexpr std::string_view NEW_YEAR_SHOP_LIMIT = "10002_NEW_YEAR_SHOP_LIMIT";
    static constexpr std::string_view NEW_YEAR_REWARD_UNIT = "10002_NEW_YEAR_REWARD_UNIT";
};

// Having the constant doesn't mean having the text: with only table 10002 loaded, 10011_TITLE
// comes back empty. LoadTable adds to what is there and takes nothing out, so both tables can be
// present at once.
struct Message_10011 {
    static constexpr std::string_view TITLE = "10011_TITLE";
    static constexpr std::string_view SHOP_EXCHANGE = "10011_SHOP_EXCHANGE";
    static constexpr std::string_view SHOP_SHORTAGE = "10011_SHOP_SHORTAGE";
};

// 40000 is what LoadCommonSubMessage makes of type index 4: zeros are added behind the number
// until it has five digits, so it isn't 00004. LoadSubMessage reads such a table together with the
// one of the particular event, and calls back only after both loads have reported.
struct Message_BattleEventCommon {
    // Static constexpr members are implicitly inline, so many sources can include this header
    // without a definition elsewhere. The views point at literals, which last as long as the
    // program, so a caller may keep one.
    static constexpr std::string_view LEAGUE_RESULT_RIVAL_FORMAT = "40000_LEAGUE_RESULT_RIVAL_FORMAT";
    static constexpr std::string_view LEAGUE_USER_POMM_LEVEL_TEXT = "40000_LEAGUE_USER_POMM_LEVEL_TEXT";
    static constexpr std::string_view LEAGUE_RESULT_EVENT_END = "40000_LEAGUE_RESULT_EVENT_END";
    static constexpr std::string_view LEAGUE_LIST_DIALOG_TITLE = "40000_LEAGUE_LIST_DIALOG_TITLE";
    static constexpr std::string_view LEAGUE_REWARD_DIALOG_TITLE = "40000_LEAGUE_REWARD_DIALOG_TITLE";
    static constexpr std::string_view LEAGUE_MISSION_DIALOG_TITLE = "40000_LEAGUE_MISSION_DIALOG_TITLE";
    static constexpr std::string_view LEAGUE_TOP_DESCRIPTION_TEXT = "40000_LEAGUE_TOP_DESCRIPTION_TEXT";
    static constexpr std::string_view LEAGUE_RIVAL_SCORE_TEXT = "40000_LEAGUE_RIVAL_SCORE_TEXT";
    static constexpr std::string_view LEAGUE_REWARD_DESCRIPTION_TEXT = "40000_LEAGUE_REWARD_DESCRIPTION_TEXT";
    static constexpr std::string_view LEAGUE_VS_RIVAL_NAME_TEXT = "40000_LEAGUE_VS_RIVAL_NAME_TEXT";
    static constexpr std::string_view LEAGUE_OPEN_NEW_LEAGUE_TEXT = "40000_LEAGUE_OPEN_NEW_LEAGUE_TEXT";
    // This and the next two have counterparts with the same endings in
    // Message_DailyRankingEventCommon. They are entries of different tables: new wording under
    // 40000 leaves 30000 as it was.
    static constexpr std::string_view LEAGUE_ENEMY_BATTLE_DAMAGE_TEXT = "40000_LEAGUE_ENEMY_BATTLE_DAMAGE_TEXT";
    static constexpr std::string_view LEAGUE_ENEMY_NAME_DESCRIPTION_TEXT = "40000_LEAGUE_ENEMY_NAME_DESCRIPTION_TEXT";
    static constexpr std::string_view LEAGUE_ENEMY_DEFEAT_TEXT = "40000_LEAGUE_ENEMY_DEFEAT_TEXT";
    // Begins with the whole of the key that follows it. Only complete keys match, so each of the
    // two needs its own entry, and neither stands in for the other.
    static constexpr std::string_view LEAGUE_KOLO_SHARE_UPGRADED_AT_TOP_FIRST =
        "40000_LEAGUE_KOLO_SHARE_UPGRADED_AT_TOP_FIRST";
    static constexpr std::string_view LEAGUE_KOLO_SHARE_UPGRADED_AT_TOP = "40000_LEAGUE_KOLO_SHARE_UPGRADED_AT_TOP";
};

// Type index 3, filled up to 30000. DAILY_RANKING_ after the number is part of each short key. A
// new constant without the number would still compile, but would not match what LoadTable stores.
struct Message_DailyRankingEventCommon {
    static constexpr std::string_view DAILY_RANKING_TOP_TOTAL_CRAFT_UNIT = "30000_DAILY_RANKING_TOP_TOTAL_CRAFT_UNIT";
    static constexpr std::string_view DAILY_RANKING_TOP_CURRENT_CRAFT_UNIT =
        "30000_DAILY_RANKING_TOP_CURRENT_CRAFT_UNIT";
    static constexpr std::string_view DAILY_RANKING_TOP_CRAFT_COUNT = "30000_DAILY_RANKING_TOP_CRAFT_COUNT";
    static constexpr std::string_view DAILY_RANKING_TOP_CRAFT_POINT_UNIT = "30000_DAILY_RANKING_TOP_CRAFT_POINT_UNIT";
    static constexpr std::string_view DAILY_RANKING_REWARD_DIALOG_CRAFT_COUNT =
        "30000_DAILY_RANKING_REWARD_DIALOG_CRAFT_COUNT";
    static constexpr std::string_view DAILY_RANKING_RESULT_CRAFT_COUNT = "30000_DAILY_RANKING_RESULT_CRAFT_COUNT";
    static constexpr std::string_view DAILY_RANKING_RESULT_CRAFT_POINT = "30000_DAILY_RANKING_RESULT_CRAFT_POINT";
    static constexpr std::string_view DAILY_RANKING_RESULT_CRAFT_POINT_UNIT =
        "30000_DAILY_RANKING_RESULT_CRAFT_POINT_UNIT";
    // The 0 here and the 1 below are plain characters of two separate keys, not an index into
    // anything. A further one takes a constant here and an entry in the table.
    static constexpr std::string_view DAILY_RANKING_RESULT_CRAFT_COMPLETE_0 =
        "30000_DAILY_RANKING_RESULT_CRAFT_COMPLETE_0";
    static constexpr std::string_view DAILY_RANKING_RESULT_CRAFT_COMPLETE_1 =
        "30000_DAILY_RANKING_RESULT_CRAFT_COMPLETE_1";
    // DEFEATCOUNT is one word, unlike CRAFT_COUNT above. With an underscore it would be a
    // different key.
    static constexpr std::string_view DAILY_RANKING_DEFEATCOUNT = "30000_DAILY_RANKING_DEFEATCOUNT";
    static constexpr std::string_view DAILY_RANKING_REWARD_CHALLENGE = "30000_DAILY_RANKING_REWARD_CHALLENGE";
    static constexpr std::string_view DAILY_RANKING_REWARD_DIALOG_RANK = "30000_DAILY_RANKING_REWARD_DIALOG_RANK";
    static constexpr std::string_view DAILY_RANKING_REWARD_DIALOG_SCORE = "30000_DAILY_RANKING_REWARD_DIALOG_SCORE";
    static constexpr std::string_view DAILY_RANKING_TOP_POINT_UNIT = "30000_DAILY_RANKING_TOP_POINT_UNIT";
    static constexpr std::string_view DAILY_RANKING_EVENT_ENTRYSTYLE_RANK = "30000_DAILY_RANKING_EVENT_ENTRYSTYLE_RANK";
    static constexpr std::string_view DAILY_RANKING_REWARD_DIALOG_END_AT = "30000_DAILY_RANKING_REWARD_DIALOG_END_AT";
    static constexpr std::string_view DAILY_RANKING_CUPPOINT = "30000_DAILY_RANKING_CUPPOINT";
    static constexpr std::string_view DAILY_RANKING_EVENT_ENTRY_DESCRIPTION =
        "30000_DAILY_RANKING_EVENT_ENTRY_DESCRIPTION";
    static constexpr std::string_view DAILY_RANKING_ENEMY_BATTLE_DAMAGE_TEXT =
        "30000_DAILY_RANKING_ENEMY_BATTLE_DAMAGE_TEXT";
    static constexpr std::string_view DAILY_RANKING_ENEMY_NAME_DESCRIPTION_TEXT =
        "30000_DAILY_RANKING_ENEMY_NAME_DESCRIPTION_TEXT";
    static constexpr std::string_view DAILY_RANKING_ENEMY_DEFEAT_TEXT = "30000_DAILY_RANKING_ENEMY_DEFEAT_TEXT";
    static constexpr std::string_view DAILY_RANKING_SELF_NAME = "30000_DAILY_RANKING_SELF_NAME";
};

// Type index 9, filled up to 90000. The first two keys lack the TEAM_MATCH_ that all the others
// have, so a key can't be derived by putting that in front.
struct Message_TeamMatchEventCommon {
    static constexpr std::string_view EVENT_TITLE = "90000_EVENT_TITLE";
    static constexpr std::string_view TM_YOUR_NAME = "90000_TM_YOUR_NAME";
    static constexpr std::string_view TEAM_MATCH_CHEER_BODY_TEXT = "90000_TEAM_MATCH_CHEER_BODY_TEXT";
    static constexpr std::string_view TEAM_MATCH_CHEER_REMAIN_TEXT = "90000_TEAM_MATCH_CHEER_REMAIN_TEXT";
    static constexpr std::string_view TEAM_MATCH_CHEER_REFRESH_TEXT = "90000_TEAM_MATCH_CHEER_REFRESH_TEXT";
    // Also the beginning of longer keys such as TEAM_MATCH_CHEER_SEND, which a careless search and
    // replace would change along with it.
    static constexpr std::string_view TEAM_MATCH_CHEER = "90000_TEAM_MATCH_CHEER";
    static constexpr std::string_view TEAM_MATCH_CHEER_SEND = "90000_TEAM_MATCH_CHEER_SEND";
    static constexpr std::string_view TEAM_MATCH_REWARD_DIALOG_END_AT = "90000_TEAM_MATCH_REWARD_DIALOG_END_AT";
    static constexpr std::string_view TEAM_MATCH_REWARD_DIALOG_DAILY_RESULT =
        "90000_TEAM_MATCH_REWARD_DIALOG_DAILY_RESULT";
    static constexpr std::string_view TEAM_MATCH_REWARD_DIALOG_TOTAL_POINT =
        "90000_TEAM_MATCH_REWARD_DIALOG_TOTAL_POINT";
    static constexpr std::string_view TEAM_MATCH_DAILY_TEXT = "90000_TEAM_MATCH_DAILY_TEXT";
    static constexpr std::string_view TEAM_MATCH_RANK_TEXT = "90000_TEAM_MATCH_RANK_TEXT";
    // Nothing here ties the state of a match to one of the RECORD keys: the caller chooses.
    static constexpr std::string_view TEAM_MATCH_RECORD_WIN = "90000_TEAM_MATCH_RECORD_WIN";
    static constexpr std::string_view TEAM_MATCH_RECORD_LOSE = "90000_TEAM_MATCH_RECORD_LOSE";
    static constexpr std::string_view TEAM_MATCH_RECORD_DRAW = "90000_TEAM_MATCH_RECORD_DRAW";
    static constexpr std::string_view TEAM_MATCH_RECORD_NO_ENTRY = "90000_TEAM_MATCH_RECORD_NO_ENTRY";
    static constexpr std::string_view TEAM_MATCH_RECORD_NO_OPEN = "90000_TEAM_MATCH_RECORD_NO_OPEN";
    static constexpr std::string_view TEAM_MATCH_RECORD_PLAYING = "90000_TEAM_MATCH_RECORD_PLAYING";
    static constexpr std::string_view TEAM_MATCH_RECORD_AGGREGATE = "90000_TEAM_MATCH_RECORD_AGGREGATE";
    static constexpr std::string_view TEAM_MATCH_PT = "90000_TEAM_MATCH_PT";
    static constexpr std::string_view TEAM_MATCH_RECORD_RANK = "90000_TEAM_MATCH_RECORD_RANK";
    // AQUIRE is spelled this way in the looked-up string too. Changing it here alone would part it
    // from a table that has the same spelling, and the text would come back empty.
    static constexpr std::string_view TEAM_MATCH_RECORD_AQUIRE_POINT = "90000_TEAM_MATCH_RECORD_AQUIRE_POINT";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_MISSION_CAPTION =
        "90000_TEAM_MATCH_CHALLENGE_MISSION_CAPTION";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_MISSION_OPEN_TIME_TEXT =
        "90000_TEAM_MATCH_CHALLENGE_MISSION_OPEN_TIME_TEXT";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_BONUS = "90000_TEAM_MATCH_CHALLENGE_BONUS";
    static constexpr std::string_view TEAM_MATCH_TEAM_BONUS = "90000_TEAM_MATCH_TEAM_BONUS";
    // GetSubMessage returns the text as stored; filling in values is left to the caller.
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_OPEN_TIME_FORMAT =
        "90000_TEAM_MATCH_CHALLENGE_OPEN_TIME_FORMAT";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_OPENING_TEXT = "90000_TEAM_MATCH_CHALLENGE_OPENING_TEXT";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_LIST_HEADER_TEXT =
        "90000_TEAM_MATCH_CHALLENGE_LIST_HEADER_TEXT";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_NEXT_STEP_CLEAR =
        "90000_TEAM_MATCH_CHALLENGE_NEXT_STEP_CLEAR";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_YOUR_CONTRIBUTION =
        "90000_TEAM_MATCH_CHALLENGE_YOUR_CONTRIBUTION";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_PROGRESS_VALUE = "90000_TEAM_MATCH_CHALLENGE_PROGRESS_VALUE";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_MY_TEAM = "90000_TEAM_MATCH_CHALLENGE_MY_TEAM";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_RIVAL_TEAM = "90000_TEAM_MATCH_CHALLENGE_RIVAL_TEAM";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_EXPIRED = "90000_TEAM_MATCH_CHALLENGE_EXPIRED";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_TEAM_TOTAL_TEXT =
        "90000_TEAM_MATCH_CHALLENGE_TEAM_TOTAL_TEXT";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_RIVAL_PLAYING = "90000_TEAM_MATCH_CHALLENGE_RIVAL_PLAYING";
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_NOT_OPEN = "90000_TEAM_MATCH_CHALLENGE_NOT_OPEN";
    // Being a prefix is only in the name: the lookup joins nothing to it, not even a space.
    static constexpr std::string_view TEAM_MATCH_CHALLENGE_MISSION_TEXT_PREFIX =
        "90000_TEAM_MATCH_CHALLENGE_MISSION_TEXT_PREFIX";
    static constexpr std::string_view TEAM_MATCH_TEAM_POINT_SUFFIX = "90000_TEAM_MATCH_TEAM_POINT_SUFFIX";
    static constexpr std::string_view TEAM_MATCH_TEAM_HIGHSCORE_UPDATE = "90000_TEAM_MATCH_TEAM_HIGHSCORE_UPDATE";
    // CULLENT is part of the looked-up string, so it can only change together with the key in the
    // table.
    static constexpr std::string_view TEAM_MATCH_TEAM_CULLENT_MY_RANK = "90000_TEAM_MATCH_TEAM_CULLENT_MY_RANK";
    static constexpr std::string_view TEAM_MATCH_TEAM_ENTRY_DAILY_TEXT = "90000_TEAM_MATCH_TEAM_ENTRY_DAILY_TEXT";
    static constexpr std::string_view TEAM_MATCH_TEAM_RECORD_DIALOG_TITLE = "90000_TEAM_MATCH_TEAM_RECORD_DIALOG_TITLE";
    static constexpr std::string_view TEAM_MATCH_TEAM_CHALLENGE_REMAIN_START =
        "90000_TEAM_MATCH_TEAM_CHALLENGE_REMAIN_START";
    static constexpr std::string_view TEAM_MATCH_REWARD_DESCRIPTION = "90000_TEAM_MATCH_REWARD_DESCRIPTION";
    static constexpr std::string_view TEAM_MATCH_ENTRY_EXPIRED = "90000_TEAM_MATCH_ENTRY_EXPIRED";
    static constexpr std::string_view TEAM_MATCH_NO_PLAY = "90000_TEAM_MATCH_NO_PLAY";
    static constexpr std::string_view TEAM_MATCH_MY_TEAM_MEMBER = "90000_TEAM_MATCH_MY_TEAM_MEMBER";
    static constexpr std::string_view TEAM_MATCH_RIVAL_TEAM_MEMBER = "90000_TEAM_MATCH_RIVAL_TEAM_MEMBER";
    static constexpr std::string_view TEAM_MATCH_CHEERED_PREFIX = "90000_TEAM_MATCH_CHEERED_PREFIX";
    static constexpr std::string_view TEAM_MATCH_CLOSE_SCORE = "90000_TEAM_MATCH_CLOSE_SCORE";
};

// Type index 1, filled up to 10000. This is another table than 10002 or 10011, and GetSubMessage
// makes a single search: a key lacking under one number isn't sought under another.
struct Message_TotalPointEventCommon {
    static constexpr std::string_view TOTAL_POINT_EVENT_POINT_HEADER = "10000_TOTAL_POINT_EVENT_POINT_HEADER";
    static constexpr std::string_view TOTAL_POINT_EVENT_POINT_NUM = "10000_TOTAL_POINT_EVENT_POINT_NUM";
    static constexpr std::string_view TOTAL_POINT_EVENT_NEXT_REWARD = "10000_TOTAL_POINT_EVENT_NEXT_REWARD";
    static constexpr std::string_view TOTAL_POINT_EVENT_REWARD_LIST = "10000_TOTAL_POINT_EVENT_REWARD_LIST";
    static constexpr std::string_view TOTAL_POINT_EVENT_DETAIL = "10000_TOTAL_POINT_EVENT_DETAIL";
    static constexpr std::string_view TOTAL_POINT_EVENT_NEXT_REWARD_HEADER =
        "10000_TOTAL_POINT_EVENT_NEXT_REWARD_HEADER";
    // RESULT takes the place of EVENT here, so the struct's keys share no more than TOTAL_POINT_
    // after the number.
    static constexpr std::string_view TOTAL_POINT_RESULT_FINISH_TEXT = "10000_TOTAL_POINT_RESULT_FINISH_TEXT";
};

}
