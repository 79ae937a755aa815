/*
 * Names text keys as compile-time constants, so that a mistyped member name stops the build where
 * a mistyped string would not. Each struct serves only as a scope: it has no instance data, and
 * nothing has to be constructed before its keys are read. A value is a five-digit number, an
 * underscore and the member's own name. The numbered structs repeat the number from their own
 * name, while those ending in Common use a round one such as 50000. Nothing derives one from the
 * other, so a name and its value have to be changed together.
 */
#pragma once
#include <string_view>

// The keys of the texts that no code asks for by these names.
namespace Orbwell {

// Member names recur in other structs with other values: EVENT_TITLE is "10001_EVENT_TITLE" here
// and "10003_EVENT_TITLE" in the next one. The struct has to be chosen first.
struct Message_10001 {
    static constexpr std::string_view EVENT_TITLE = "10001_EVENT_TITLE";
    static constexpr std::string_view EVENT_REWARD_INDEX = "10001_EVENT_REWARD_INDEX";
};

// The numbers have gaps. 10002 has no plain struct and occurs only in
// Message_Campaign_Campaign_10002.
struct Message_10003 {
    static constexpr std::string_view EVENT_TITLE = "10003_EVENT_TITLE";
    static constexpr std::string_view GLOOMWORKS_REWARD = "10003_GLOOMWORKS_REWARD";
    // Begins with the whole of the key above it, so keys have to be compared in full; a test by
    // prefix would take one for the other.
    static constexpr std::string_view GLOOMWORKS_REWARD_UNIT = "10003_GLOOMWORKS_REWARD_UNIT";
    static constexpr std::string_view BOTTLE_NUM = "10003_BOTTLE_NUM";
    static constexpr std::string_view SNAP_SHOT_REWARD_NOTIFY = "10003_SNAP_SHOT_REWARD_NOTIFY";
};

// The views point at string literals, which live as long as the program, so a copy of a view may
// be kept without owning the text.
struct Message_10004 {
    static constexpr std::string_view EVENT_TITLE = "10004_EVENT_TITLE";
};

// Static constexpr members are implicitly inline, so many sources can include them and none has to
// define them.
struct Message_10005 {
    static constexpr std::string_view EVENT_TITLE = "10005_EVENT_TITLE";
};

// The last of the 10000s to say EVENT_TITLE; from 10007 to 10013 the member is TITLE.
struct Message_10006 {
    static constexpr std::string_view EVENT_TITLE = "10006_EVENT_TITLE";
};

// The shorter name is in the value, too: "10007_TITLE". A template that reads T::EVENT_TITLE
// doesn't compile with this struct.
struct Message_10007 {
    static constexpr std::string_view TITLE = "10007_TITLE";
};

// The number is written out in each value. When a struct is copied for a new number, every line
// needs the change, for the compiler accepts an old number.
struct Message_10008 {
    static constexpr std::string_view TITLE = "10008_TITLE";
    static constexpr std::string_view SHOP_EXCHANGE = "10008_SHOP_EXCHANGE";
    static constexpr std::string_view SHOP_SHORTAGE = "10008_SHOP_SHORTAGE";
    // No word stands before REWARD_UNIT, unlike GLOOMWORKS_REWARD_UNIT in 10003, so swapping the
    // number in one key doesn't give the other.
    static constexpr std::string_view REWARD_UNIT = "10008_REWARD_UNIT";
};

struct Message_10009 {
    static constexpr std::string_view TITLE = "10009_TITLE";
    static constexpr std::string_view ENEMY_DEFEAT_TEXT = "10009_ENEMY_DEFEAT_TEXT";
};

struct Message_10010 {
    static constexpr std::string_view TITLE = "10010_TITLE";
};

// 10011 is skipped. The two longer values stand on lines of their own, but each is still one
// literal without a break in it.
struct Message_10012 {
    static constexpr std::string_view TITLE = "10012_TITLE";
    // This key and the next differ only in NO_FRIEND and HAS_FRIEND. Which one applies is for the
    // caller to decide; nothing here chooses.
    static constexpr std::string_view EVENT_RESULT_BALLOON_STATE_NO_FRIEND =
        "10012_EVENT_RESULT_BALLOON_STATE_NO_FRIEND";
    static constexpr std::string_view EVENT_RESULT_BALLOON_STATE_HAS_FRIEND =
        "10012_EVENT_RESULT_BALLOON_STATE_HAS_FRIEND";
};

// The last struct with TITLE; 20001 goes back to EVENT_TITLE.
struct Message_10013 {
    static constexpr std::string_view TITLE = "10013_TITLE";
};

// Keys with the round number 20000 are in Message_GuideEventCommon, not in a struct named after
// that number.
struct Message_20001 {
    static constexpr std::string_view EVENT_TITLE = "20001_EVENT_TITLE";
};

struct Message_20002 {
    static constexpr std::string_view EVENT_TITLE = "20002_EVENT_TITLE";
    // This and the DESC below come as a pair: in 20002, 20003 and 20005 to 20010, but not in 20001
    // or 20004.
    static constexpr std::string_view ATTRACTION_SELECT_TITLE = "20002_ATTRACTION_SELECT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_DESC = "20002_ATTRACTION_SELECT_DESC";
};

struct Message_20003 {
    static constexpr std::string_view EVENT_TITLE = "20003_EVENT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_TITLE = "20003_ATTRACTION_SELECT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_DESC = "20003_ATTRACTION_SELECT_DESC";
};

// Only a title, between neighbours that have more. Code that covers 20002 to 20010 alike can't
// count on the ATTRACTION_SELECT pair.
struct Message_20004 {
    static constexpr std::string_view EVENT_TITLE = "20004_EVENT_TITLE";
};

struct Message_20005 {
    static constexpr std::string_view EVENT_TITLE = "20005_EVENT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_TITLE = "20005_ATTRACTION_SELECT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_DESC = "20005_ATTRACTION_SELECT_DESC";
    // These count from 1, without a leading zero. There are two here, and three in 20006 to 20010.
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_1 = "20005_SUB_CLEAR_STAR_REWARD_NAME_1";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_2 = "20005_SUB_CLEAR_STAR_REWARD_NAME_2";
};

// The third reward name begins with this struct. Asking Message_20005 for it fails to compile, but
// a key put together at run time as "20005_SUB_CLEAR_STAR_REWARD_NAME_3" would get past the
// compiler.
struct Message_20006 {
    static constexpr std::string_view EVENT_TITLE = "20006_EVENT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_TITLE = "20006_ATTRACTION_SELECT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_DESC = "20006_ATTRACTION_SELECT_DESC";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_1 = "20006_SUB_CLEAR_STAR_REWARD_NAME_1";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_2 = "20006_SUB_CLEAR_STAR_REWARD_NAME_2";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_3 = "20006_SUB_CLEAR_STAR_REWARD_NAME_3";
};

// Has the same six member names as 20006 and as 20008 to 20010, so one template can serve these
// five structs.
struct Message_20007 {
    static constexpr std::string_view EVENT_TITLE = "20007_EVENT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_TITLE = "20007_ATTRACTION_SELECT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_DESC = "20007_ATTRACTION_SELECT_DESC";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_1 = "20007_SUB_CLEAR_STAR_REWARD_NAME_1";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_2 = "20007_SUB_CLEAR_STAR_REWARD_NAME_2";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_3 = "20007_SUB_CLEAR_STAR_REWARD_NAME_3";
};

// Only the number sets these values apart from those of 20007: "20007_EVENT_TITLE" becomes
// "20008_EVENT_TITLE", and so on for all six.
struct Message_20008 {
    static constexpr std::string_view EVENT_TITLE = "20008_EVENT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_TITLE = "20008_ATTRACTION_SELECT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_DESC = "20008_ATTRACTION_SELECT_DESC";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_1 = "20008_SUB_CLEAR_STAR_REWARD_NAME_1";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_2 = "20008_SUB_CLEAR_STAR_REWARD_NAME_2";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_3 = "20008_SUB_CLEAR_STAR_REWARD_NAME_3";
};

struct Message_20009 {
    static constexpr std::string_view EVENT_TITLE = "20009_EVENT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_TITLE = "20009_ATTRACTION_SELECT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_DESC = "20009_ATTRACTION_SELECT_DESC";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_1 = "20009_SUB_CLEAR_STAR_REWARD_NAME_1";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_2 = "20009_SUB_CLEAR_STAR_REWARD_NAME_2";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_3 = "20009_SUB_CLEAR_STAR_REWARD_NAME_3";
};

// The last struct with star rewards. An index counted from 0 needs one added: index 2 belongs to
// SUB_CLEAR_STAR_REWARD_NAME_3.
struct Message_20010 {
    static constexpr std::string_view EVENT_TITLE = "20010_EVENT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_TITLE = "20010_ATTRACTION_SELECT_TITLE";
    static constexpr std::string_view ATTRACTION_SELECT_DESC = "20010_ATTRACTION_SELECT_DESC";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_1 = "20010_SUB_CLEAR_STAR_REWARD_NAME_1";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_2 = "20010_SUB_CLEAR_STAR_REWARD_NAME_2";
    static constexpr std::string_view SUB_CLEAR_STAR_REWARD_NAME_3 = "20010_SUB_CLEAR_STAR_REWARD_NAME_3";
};

// From here to 70001 each struct holds nothing but EVENT_TITLE, so the number alone tells the keys
// apart.
struct Message_30001 {
    static constexpr std::string_view EVENT_TITLE = "30001_EVENT_TITLE";
};

struct Message_30002 {
    static constexpr std::string_view EVENT_TITLE = "30002_EVENT_TITLE";
};

struct Message_30003 {
    static constexpr std::string_view EVENT_TITLE = "30003_EVENT_TITLE";
};

struct Message_30004 {
    static constexpr std::string_view EVENT_TITLE = "30004_EVENT_TITLE";
};

struct Message_30005 {
    static constexpr std::string_view EVENT_TITLE = "30005_EVENT_TITLE";
};

struct Message_30006 {
    static constexpr std::string_view EVENT_TITLE = "30006_EVENT_TITLE";
};

struct Message_30007 {
    static constexpr std::string_view EVENT_TITLE = "30007_EVENT_TITLE";
};

struct Message_30008 {
    static constexpr std::string_view EVENT_TITLE = "30008_EVENT_TITLE";
};

struct Message_30009 {
    static constexpr std::string_view EVENT_TITLE = "30009_EVENT_TITLE";
};

// All numbers have five digits, so sorting the keys as text also sorts them by number:
// "30009_EVENT_TITLE" comes before "30010_EVENT_TITLE".
struct Message_30010 {
    static constexpr std::string_view EVENT_TITLE = "30010_EVENT_TITLE";
};

struct Message_30011 {
    static constexpr std::string_view EVENT_TITLE = "30011_EVENT_TITLE";
};

struct Message_30012 {
    static constexpr std::string_view EVENT_TITLE = "30012_EVENT_TITLE";
};

struct Message_30013 {
    static constexpr std::string_view EVENT_TITLE = "30013_EVENT_TITLE";
};

struct Message_30014 {
    static constexpr std::string_view EVENT_TITLE = "30014_EVENT_TITLE";
};

struct Message_30015 {
    static constexpr std::string_view EVENT_TITLE = "30015_EVENT_TITLE";
};

struct Message_30016 {
    static constexpr std::string_view EVENT_TITLE = "30016_EVENT_TITLE";
};

struct Message_30017 {
    static constexpr std::string_view EVENT_TITLE = "30017_EVENT_TITLE";
};

struct Message_30018 {
    static constexpr std::string_view EVENT_TITLE = "30018_EVENT_TITLE";
};

struct Message_30019 {
    static constexpr std::string_view EVENT_TITLE = "30019_EVENT_TITLE";
};

// Follows 30019 directly; 30020 and 30021 have no struct, so a range from 30001 to 30022 isn't
// complete.
struct Message_30022 {
    static constexpr std::string_view EVENT_TITLE = "30022_EVENT_TITLE";
};

// No Common struct uses 40000, nor 30000, so these two groups have their titles and no shared keys
// here.
struct Message_40001 {
    static constexpr std::string_view EVENT_TITLE = "40001_EVENT_TITLE";
};

struct Message_40002 {
    static constexpr std::string_view EVENT_TITLE = "40002_EVENT_TITLE";
};

struct Message_40003 {
    static constexpr std::string_view EVENT_TITLE = "40003_EVENT_TITLE";
};

struct Message_40004 {
    static constexpr std::string_view EVENT_TITLE = "40004_EVENT_TITLE";
};

struct Message_40005 {
    static constexpr std::string_view EVENT_TITLE = "40005_EVENT_TITLE";
};

// 40006 is skipped, so the sixth struct of this group isn't number 40006.
struct Message_40007 {
    static constexpr std::string_view EVENT_TITLE = "40007_EVENT_TITLE";
};

struct Message_40008 {
    static constexpr std::string_view EVENT_TITLE = "40008_EVENT_TITLE";
};

struct Message_40009 {
    static constexpr std::string_view EVENT_TITLE = "40009_EVENT_TITLE";
};

struct Message_40010 {
    static constexpr std::string_view EVENT_TITLE = "40010_EVENT_TITLE";
};

// The round number 50000 belongs to Message_BingoEventCommon, whose members all start with BINGO_
// and so can't clash with a title.
struct Message_50001 {
    static constexpr std::string_view EVENT_TITLE = "50001_EVENT_TITLE";
};

struct Message_50002 {
    static constexpr std::string_view EVENT_TITLE = "50002_EVENT_TITLE";
};

struct Message_50003 {
    static constexpr std::string_view EVENT_TITLE = "50003_EVENT_TITLE";
};

struct Message_50004 {
    static constexpr std::string_view EVENT_TITLE = "50004_EVENT_TITLE";
};

struct Message_50005 {
    static constexpr std::string_view EVENT_TITLE = "50005_EVENT_TITLE";
};

// 50006 and 50007 are skipped.
struct Message_50008 {
    static constexpr std::string_view EVENT_TITLE = "50008_EVENT_TITLE";
};

struct Message_50009 {
    static constexpr std::string_view EVENT_TITLE = "50009_EVENT_TITLE";
};

// Keys with 60000 are in Message_FixedTermRankingEventCommon.
struct Message_60001 {
    static constexpr std::string_view EVENT_TITLE = "60001_EVENT_TITLE";
};

struct Message_60002 {
    static constexpr std::string_view EVENT_TITLE = "60002_EVENT_TITLE";
};

struct Message_60003 {
    static constexpr std::string_view EVENT_TITLE = "60003_EVENT_TITLE";
};

struct Message_60004 {
    static constexpr std::string_view EVENT_TITLE = "60004_EVENT_TITLE";
};

struct Message_60005 {
    static constexpr std::string_view EVENT_TITLE = "60005_EVENT_TITLE";
};

struct Message_60006 {
    static constexpr std::string_view EVENT_TITLE = "60006_EVENT_TITLE";
};

struct Message_60007 {
    static constexpr std::string_view EVENT_TITLE = "60007_EVENT_TITLE";
};

struct Message_60008 {
    static constexpr std::string_view EVENT_TITLE = "60008_EVENT_TITLE";
};

struct Message_60009 {
    static constexpr std::string_view EVENT_TITLE = "60009_EVENT_TITLE";
};

struct Message_60010 {
    static constexpr std::string_view EVENT_TITLE = "60010_EVENT_TITLE";
};

struct Message_60011 {
    static constexpr std::string_view EVENT_TITLE = "60011_EVENT_TITLE";
};

struct Message_60012 {
    static constexpr std::string_view EVENT_TITLE = "60012_EVENT_TITLE";
};

// The number jumps here from 60012 to 60025. Take it from the struct's name, not from its place in
// the list.
struct Message_60025 {
    static constexpr std::string_view EVENT_TITLE = "60025_EVENT_TITLE";
};

// Has no EVENT_DISALLOW_INVITE_FRIENDS, unlike the other four structs of the 70000s.
struct Message_70001 {
    static constexpr std::string_view EVENT_TITLE = "70001_EVENT_TITLE";
};

struct Message_70002 {
    static constexpr std::string_view EVENT_TITLE = "70002_EVENT_TITLE";
    // Repeated under its own number in 70003, 70004 and 70010. Message_PartyEventCommon has no
    // such key, so there is no shared one to fall back on.
    static constexpr std::string_view EVENT_DISALLOW_INVITE_FRIENDS = "70002_EVENT_DISALLOW_INVITE_FRIENDS";
};

struct Message_70003 {
    static constexpr std::string_view EVENT_TITLE = "70003_EVENT_TITLE";
    static constexpr std::string_view EVENT_DISALLOW_INVITE_FRIENDS = "70003_EVENT_DISALLOW_INVITE_FRIENDS";
};

struct Message_70004 {
    static constexpr std::string_view EVENT_TITLE = "70004_EVENT_TITLE";
    static constexpr std::string_view EVENT_DISALLOW_INVITE_FRIENDS = "70004_EVENT_DISALLOW_INVITE_FRIENDS";
};

// Follows 70004 directly; 70005 to 70009 are skipped.
struct Message_70010 {
    static constexpr std::string_view EVENT_TITLE = "70010_EVENT_TITLE";
    static constexpr std::string_view EVENT_DISALLOW_INVITE_FRIENDS = "70010_EVENT_DISALLOW_INVITE_FRIENDS";
    // Message_PartyEventCommon has a member of the same name with the number 70000. They are two
    // separate keys, and changing one leaves the other as it was.
    static constexpr std::string_view EVENT_SP_MISSION_PERFORMANCE_TEXT = "70010_EVENT_SP_MISSION_PERFORMANCE_TEXT";
};

// The only number above 80000. There is no Common struct with 90000.
struct Message_90001 {
    static constexpr std::string_view EVENT_TITLE = "90001_EVENT_TITLE";
};

// The struct's name doesn't show the number its keys carry, which is 50000, so a search for
// "50000_" is the way from a key back to this place.
struct Message_BingoEventCommon {
    static constexpr std::string_view BINGO_EVENT_CARD_COMPLETE = "50000_BINGO_EVENT_CARD_COMPLETE";
    static constexpr std::string_view BINGO_EVENT_LINE_BINGO = "50000_BINGO_EVENT_LINE_BINGO";
    static constexpr std::string_view BINGO_MISSION_BONUS = "50000_BINGO_MISSION_BONUS";
    // The spelling ACHIVED is part of the key, in the name as in the value. A search for ACHIEVED
    // finds the members further down, but not this one.
    static constexpr std::string_view BINGO_ACHIVED_COUNT_FORMAT = "50000_BINGO_ACHIVED_COUNT_FORMAT";
    static constexpr std::string_view BINGO_MISSION_REQUEST_TO_ALL_FRIEND = "50000_BINGO_MISSION_REQUEST_TO_ALL_FRIEND";
    // TO_FRIEND and the TO_ALL_FRIEND above are separate keys, and neither is a prefix of the
    // other.
    static constexpr std::string_view BINGO_MISSION_REQUEST_TO_FRIEND = "50000_BINGO_MISSION_REQUEST_TO_FRIEND";
    static constexpr std::string_view BINGO_NEXT_MISSION_REQUEST_AVAILABLE =
        "50000_BINGO_NEXT_MISSION_REQUEST_AVAILABLE";
    static constexpr std::string_view BINGO_MISSION_DESCRIPTION = "50000_BINGO_MISSION_DESCRIPTION";
    static constexpr std::string_view BINGO_MISSION_ACHIEVED_SELF = "50000_BINGO_MISSION_ACHIEVED_SELF";
    static constexpr std::string_view BINGO_MISSION_ACHIEVED_FRIEND = "50000_BINGO_MISSION_ACHIEVED_FRIEND";
    // The counterpart without a number is the key above; there is no member ending in _1.
    static constexpr std::string_view BINGO_MISSION_ACHIEVED_FRIEND_2 = "50000_BINGO_MISSION_ACHIEVED_FRIEND_2";
    // Easily confused with BINGO_MISSION_REQUEST_TO_FRIEND and BINGO_FRIEND_REQUEST, which use the
    // same words in another order and are keys of their own.
    static constexpr std::string_view BINGO_MISSION_FRIEND_REQUEST = "50000_BINGO_MISSION_FRIEND_REQUEST";
    static constexpr std::string_view BINGO_FRIEND_MISSION_ACHIEVED = "50000_BINGO_FRIEND_MISSION_ACHIEVED";
    static constexpr std::string_view BINGO_FRIEND_LIST_SORT_COMPLETE = "50000_BINGO_FRIEND_LIST_SORT_COMPLETE";
    static constexpr std::string_view BINGO_COMPLETE_DESCRIPTION = "50000_BINGO_COMPLETE_DESCRIPTION";
    static constexpr std::string_view BINGO_CARD_CHANGE = "50000_BINGO_CARD_CHANGE";
    static constexpr std::string_view BINGO_CARD_CHANGE_FAILED = "50000_BINGO_CARD_CHANGE_FAILED";
    static constexpr std::string_view BINGO_COMPLETE_TEXT = "50000_BINGO_COMPLETE_TEXT";
    static constexpr std::string_view BINGO_NEXT_REWARD_TEXT = "50000_BINGO_NEXT_REWARD_TEXT";
    static constexpr std::string_view BINGO_FRIEND_REQUEST = "50000_BINGO_FRIEND_REQUEST";
    static constexpr std::string_view BINGO_MISSION_REQUESTED = "50000_BINGO_MISSION_REQUESTED";
    static constexpr std::string_view BINGO_MISSION_ACCEPTED = "50000_BINGO_MISSION_ACCEPTED";
    // Not the same as BINGO_MISSION_ACCEPTED above; the next key stands beside
    // BINGO_MISSION_REQUESTED in the same way.
    static constexpr std::string_view BINGO_ACCEPTED_TEXT = "50000_BINGO_ACCEPTED_TEXT";
    static constexpr std::string_view BINGO_REQUESTED_TEXT = "50000_BINGO_REQUESTED_TEXT";
    static constexpr std::string_view BINGO_FRIEND_MISSION_RECEIVED_TEXT = "50000_BINGO_FRIEND_MISSION_RECEIVED_TEXT";
    static constexpr std::string_view BINGO_FRIEND_REQUEST_CANCEL_TITLE = "50000_BINGO_FRIEND_REQUEST_CANCEL_TITLE";
    static constexpr std::string_view BINGO_FRIEND_REQUEST_CANCEL_DESCRIPTION =
        "50000_BINGO_FRIEND_REQUEST_CANCEL_DESCRIPTION";
    static constexpr std::string_view BINGO_RESULT_FINISH_TEXT = "50000_BINGO_RESULT_FINISH_TEXT";
};

// Shares the number 10001 with Message_10001. The keys still differ, because all members here
// start with CHARA_PRESENT_CAMPAIGN_ and none there does.
struct Message_Campaign_Campaign_10001 {
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_FRIEND_INVITE =
        "10001_CHARA_PRESENT_CAMPAIGN_FRIEND_INVITE";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_FROM_HERE = "10001_CHARA_PRESENT_CAMPAIGN_FROM_HERE";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_POMM_RAISING_DIALOG_TEXT =
        "10001_CHARA_PRESENT_CAMPAIGN_POMM_RAISING_DIALOG_TEXT";
};

struct Message_Campaign_Campaign_10002 {
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SELECT_FROM_ALL =
        "10002_CHARA_PRESENT_CAMPAIGN_SELECT_FROM_ALL";
    // Numbered with two digits, 01 and 02, unlike the star rewards' plain 1 to 3. A key built from
    // an index has to keep the zero.
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_NOTICKETNOTICE_MESSAGE_01 =
        "10002_CHARA_PRESENT_CAMPAIGN_NOTICKETNOTICE_MESSAGE_01";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_NOTICKETNOTICE_MESSAGE_02 =
        "10002_CHARA_PRESENT_CAMPAIGN_NOTICKETNOTICE_MESSAGE_02";
};

// Carries 10000, while the two campaign structs above carry 10001 and 10002. The prefix of a
// member name is the same in all three, so only the number shows which struct a key is from.
struct Message_Campaign_CharaPresentCampaignCommon {
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_GET_CHARA_NOT_HOLD =
        "10000_CHARA_PRESENT_CAMPAIGN_GET_CHARA_NOT_HOLD";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_GET_CHARA_HOLD =
        "10000_CHARA_PRESENT_CAMPAIGN_GET_CHARA_HOLD";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_CATEGORY_TITLE_RECOMMEND =
        "10000_CHARA_PRESENT_CAMPAIGN_CATEGORY_TITLE_RECOMMEND";
    // Five sort keys follow one pattern: RECOMMEND, RELEASE, SCORE, SERIES and TITLE.
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SORT_RECOMMEND =
        "10000_CHARA_PRESENT_CAMPAIGN_SORT_RECOMMEND";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SORT_RELEASE = "10000_CHARA_PRESENT_CAMPAIGN_SORT_RELEASE";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SORT_SCORE = "10000_CHARA_PRESENT_CAMPAIGN_SORT_SCORE";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SORT_SERIES = "10000_CHARA_PRESENT_CAMPAIGN_SORT_SERIES";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SORT_TITLE = "10000_CHARA_PRESENT_CAMPAIGN_SORT_TITLE";
    // The FULL forms cover four of the five sort keys. TITLE has none, so appending "_FULL" to any
    // sort key would give one that isn't declared here.
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SORT_RECOMMEND_FULL =
        "10000_CHARA_PRESENT_CAMPAIGN_SORT_RECOMMEND_FULL";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SORT_RELEASE_FULL =
        "10000_CHARA_PRESENT_CAMPAIGN_SORT_RELEASE_FULL";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SORT_SCORE_FULL =
        "10000_CHARA_PRESENT_CAMPAIGN_SORT_SCORE_FULL";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SORT_SERIES_FULL =
        "10000_CHARA_PRESENT_CAMPAIGN_SORT_SERIES_FULL";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SORT_BUTTON = "10000_CHARA_PRESENT_CAMPAIGN_SORT_BUTTON";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SELECT = "10000_CHARA_PRESENT_CAMPAIGN_SELECT";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_LEVEL_MAX_SCORE =
        "10000_CHARA_PRESENT_CAMPAIGN_LEVEL_MAX_SCORE";
    // INFOMATION is spelled so in the value as well, and the two have to stay alike.
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_POMM_INFOMATION =
        "10000_CHARA_PRESENT_CAMPAIGN_POMM_INFOMATION";
    // The FROM_RECOMMEND and FROM_CATEGORY keys are here with 10000, but FROM_ALL is in
    // Message_Campaign_Campaign_10002 with that number.
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SELECT_FROM_RECOMMEND =
        "10000_CHARA_PRESENT_CAMPAIGN_SELECT_FROM_RECOMMEND";
    static constexpr std::string_view CHARA_PRESENT_CAMPAIGN_SELECT_FROM_CATEGORY =
        "10000_CHARA_PRESENT_CAMPAIGN_SELECT_FROM_CATEGORY";
};

// The SHARE keys count from 0 to 2, where the star rewards count from 1 to 3, so an index can't be
// carried over from one to the other.
struct Message_FixedTermRankingEventCommon {
    static constexpr std::string_view GLOBAL_RANKING_RESULT_SHARE_0 = "60000_GLOBAL_RANKING_RESULT_SHARE_0";
    static constexpr std::string_view GLOBAL_RANKING_RESULT_SHARE_1 = "60000_GLOBAL_RANKING_RESULT_SHARE_1";
    static constexpr std::string_view GLOBAL_RANKING_RESULT_SHARE_2 = "60000_GLOBAL_RANKING_RESULT_SHARE_2";
    static constexpr std::string_view GLOBAL_RANKING_REWARD_DIALOG_TITLE = "60000_GLOBAL_RANKING_REWARD_DIALOG_TITLE";
};

// The suffixes aren't uniform: RETIRE has CONFIRM_TITLE and CONFIRM, RESET has the bare name and
// CONFIRM, and CHANGE has TITLE and CONFIRM.
struct Message_GuideEventCommon {
    static constexpr std::string_view TEAM_STAGE_RETIRE_CONFIRM_TITLE = "20000_TEAM_STAGE_RETIRE_CONFIRM_TITLE";
    static constexpr std::string_view TEAM_STAGE_RETIRE_CONFIRM = "20000_TEAM_STAGE_RETIRE_CONFIRM";
    static constexpr std::string_view TEAM_STAGE_RESET = "20000_TEAM_STAGE_RESET";
    static constexpr std::string_view TEAM_STAGE_RESET_CONFIRM = "20000_TEAM_STAGE_RESET_CONFIRM";
    static constexpr std::string_view TEAM_STAGE_CHANGE_TITLE = "20000_TEAM_STAGE_CHANGE_TITLE";
    static constexpr std::string_view TEAM_STAGE_CHANGE_CONFIRM = "20000_TEAM_STAGE_CHANGE_CONFIRM";
};

// The only struct with a number in the 80000s; there is no numbered one beside it.
struct Message_JigsawEventCommon {
    static constexpr std::string_view JIGSAW_SENT_ASSIST_ONE_USER = "80000_JIGSAW_SENT_ASSIST_ONE_USER";
    static constexpr std::string_view JIGSAW_SENT_ASSIST_MULTI_USER = "80000_JIGSAW_SENT_ASSIST_MULTI_USER";
    static constexpr std::string_view JIGSAW_PUZZLE_COMPLETE_REWARD = "80000_JIGSAW_PUZZLE_COMPLETE_REWARD";
    static constexpr std::string_view JIGSAW_PUZZLE_RESULT_COMPLETE_REWARD =
        "80000_JIGSAW_PUZZLE_RESULT_COMPLETE_REWARD";
    // RESULT sets this apart from JIGSAW_PUZZLE_NEED_POINT, as it does with the two
    // COMPLETE_REWARD keys above.
    static constexpr std::string_view JIGSAW_PUZZLE_RESULT_NEED_POINT = "80000_JIGSAW_PUZZLE_RESULT_NEED_POINT";
    static constexpr std::string_view JIGSAW_PUZZLE_TO_COMPLETE_PUZZLE = "80000_JIGSAW_PUZZLE_TO_COMPLETE_PUZZLE";
    static constexpr std::string_view JIGSAW_PUZZLE_NEED_PIECE = "80000_JIGSAW_PUZZLE_NEED_PIECE";
    static constexpr std::string_view JIGSAW_PUZZLE_NEED_POINT = "80000_JIGSAW_PUZZLE_NEED_POINT";
    // RANDOM has a bare key, a FAILED and a SUCCESS one, while FRIEND has only SUCCESS.
    static constexpr std::string_view JIGSAW_PUZZLE_ASSIST_RANDOM = "80000_JIGSAW_PUZZLE_ASSIST_RANDOM";
    static constexpr std::string_view JIGSAW_PUZZLE_ASSIST_RANDOM_FAILED = "80000_JIGSAW_PUZZLE_ASSIST_RANDOM_FAILED";
    static constexpr std::string_view JIGSAW_PUZZLE_ASSIST_RANDOM_SUCCESS = "80000_JIGSAW_PUZZLE_ASSIST_RANDOM_SUCCESS";
    static constexpr std::string_view JIGSAW_PUZZLE_ASSIST_FRIEND_SUCCESS = "80000_JIGSAW_PUZZLE_ASSIST_FRIEND_SUCCESS";
};

struct Message_PartyEventCommon {
    static constexpr std::string_view PARTY_LOST_CONNECTION = "70000_PARTY_LOST_CONNECTION";
    static constexpr std::string_view PARTY_SELF_NAME = "70000_PARTY_SELF_NAME";
    static constexpr std::string_view PARTY_INGAME_MISSION_NOT_SHOW = "70000_PARTY_INGAME_MISSION_NOT_SHOW";
    static constexpr std::string_view PARTY_TIME_LIMIT = "70000_PARTY_TIME_LIMIT";
    static constexpr std::string_view PARTY_FRIEND_LIST_SELECTED_COUNT = "70000_PARTY_FRIEND_LIST_SELECTED_COUNT";
    static constexpr std::string_view PARTY_FRIEND_LIST_NOT_SELECTED = "70000_PARTY_FRIEND_LIST_NOT_SELECTED";
    // FRINED is part of the key. The other members with this word say FRIEND, so a search for
    // PARTY_FRIEND_LIST passes this one by.
    static constexpr std::string_view PARTY_FRINED_LIST_INVITE_SEND_CONFIRM =
        "70000_PARTY_FRINED_LIST_INVITE_SEND_CONFIRM";
    static constexpr std::string_view PARTY_FRIEND_LIST_ITEM_LOGIN_TIME = "70000_PARTY_FRIEND_LIST_ITEM_LOGIN_TIME";
    static constexpr std::string_view PARTY_FRIEND_SEND_TO_ALL_CONFIRM = "70000_PARTY_FRIEND_SEND_TO_ALL_CONFIRM";
    static constexpr std::string_view PARTY_REWARD_DIALOG_TITLE = "70000_PARTY_REWARD_DIALOG_TITLE";
    static constexpr std::string_view PARTY_INVITE_KOLO_NOTIFICATION_WARNING =
        "70000_PARTY_INVITE_KOLO_NOTIFICATION_WARNING";
    static constexpr std::string_view PARTY_ALREADY_INVITE_ALL_FRIENDS = "70000_PARTY_ALREADY_INVITE_ALL_FRIENDS";
    // The one member here without the PARTY_ prefix. Its name is also in Message_70010, where the
    // value starts with 70010.
    static constexpr std::string_view EVENT_SP_MISSION_PERFORMANCE_TEXT = "70000_EVENT_SP_MISSION_PERFORMANCE_TEXT";
};

}
