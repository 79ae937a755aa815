/*
 * Checks the built-in table of texts against the ids and against what callers hand in, then the
 * tables that are loaded later. VALUES is the contract for the first part: it says with how many
 * values an id is formatted, and an id that isn't in it must have a text without braces. Main
 * texts live in messageData, which LoadMessage may replace as a whole; sub-messages are loaded
 * beside it, read through GetSubMessage and dropped by ClearSubMessage. Loads need frames, so
 * their results are checked after Frames or in the callback.
 */
#include "core/ContentWorld.h"
#include "core/text/MessageData.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"

using namespace Orbwell;
using enum Message;

class MessageManagerTest : public ContentWorld {
protected:
    // One that holds as many texts as said.
    MessageData& Table(int length) {
        auto& table = Assets::I().Keep(std::make_unique<MessageData>());
        // The keys are the names of the first ids. With a length of MAX_NUM + 1 the loop includes
        // MAX_NUM itself, which makes the table one entry longer than the ids need.
        for (int i = 0; i < length; ++i) table.messages[NameOf(Message(i))] = "text";
        return table;
    }

    // Has its built-in table from the start: the first test reads messageData without running a
    // frame.
    MessageManager& messages = scene.AddComponent<MessageManager>();
};

// How many values callers give to the texts that have places for them. All others are shown as they are.
const std::map<int, std::set<Message>> VALUES{
    {1,
     {COMMON_TIME_DAY,
      COMMON_TIME_HOUR,
      COMMON_TIME_MINUTE,
      COMMON_TIME_SECOND,
      COMMON_TIME_WAIT,
      UNIT_MULTIPLY,
      UNIT_PIECE,
      UNIT_SHEET,
      MENU_OPTION_CHARGE_STOPPER_ON,
      DIALOG_NETWORK_ERROR_BACK_TITLE,
      TUTORIAL_ERROR_OVER,
      TUTORIAL_ERROR_OVER_BACK_TO_TITLE,
      TICKET_MY_NUM,
      TICKET_BUY_NUM,
      TICKET_BUY_COIN_NOT_ENOUGH,
      TICKET_SCROUNGE_GET_FROM,
      TICKET_SCROUNGE_QUEST_FROM,
      CHARGE_GOLD_NUM,
      CHARGE_GOLD_COMPLETE,
      CHARGE_PREMIUMTICKET_NUM,
      CHARGE_MONEY_ICON,
      TREASURE_USE_GLOD,
      TREASURE_USE_TICKET,
      TREASURE_BUBBLE_HAVE_NUM,
      TREASURE_BUBBLE_GET_COIN,
      TREASURE_BUBBLE_GET_TICKET,
      MYPOMM_POMM_NUM,
      MYPOMM_POMM_FROM_SERIES,
      MYPOMM_PHOTO_LEVEL_LIMIT,
      MYPOMM_PHOTO_FROM_SERIES,
      STAGE_NUM,
      GUIDE_VOL,
      GUIDE_CLEARSTAR_NUM,
      PRESENT_RECEIVE_NUM,
      FOTTER_BTN_POMM_LEVEL,
      TOWN_FRIEND_POMM_NAME,
      TOWN_BUILDING_ITEM_COUNT,
      TOWN_BUILDING_LEVEL,
      TOWN_BUILDING_LEVEL_CAN_UP,
      TOWN_BUILDING_LEVEL_UP_CONFIRMATION,
      TOWN_EXTEND_BUTTON_GUIDE,
      FRIEND_GET_NEW_FRIEND,
      FRIEND_APPLYING_CANCEL_CONFIRMATION,
      FRIEND_APPLYING_SEND_CONFIRMATION,
      FRIEND_CANCEL_CONFIRMATION,
      FRIEND_CANCEL_COMPLETE,
      TOWN_POMM_QUEST_BUY_ITEM_SATISFACTION,
      TOWN_POMM_QUEST_BUY_ITEM_WAIT,
      ASSET_BUNDLE_EROR_RETRY,
      ASSET_BUNDLE_EROR_ETC,
      TOTAL_POINT_EVENT_POINT_NUM,
      FRIEND_CONFIRM_BEST_FRIEND,
      FREIND_TICKET_RECEIVE,
      FREIND_TICKET_SEND,
      TICKET_SCROUNGE_COMPLETE_NUM,
      EVENT_REWARD_INDEX,
      FRIEND_CANCEL_CONFIRMATION_WARNING_TIME,
      TOWN_BUY_ITEM_MORE_THAN_LIMIT,
      TREASURE_TICKET_USE_NUM,
      DAILY_RANKING_EVENT_ENTRYSTYLE_RANK,
      DAILY_RANKING_REWARD_DIALOG_END_AT,
      SCORE_ATTACK_WEEKLY_FROM,
      SCORE_ATTACK_WEEKLY_FROM_TO_RANK,
      GLOOMWORKS_REWARD,
      BOTTLE_NUM,
      DAY_NUMBER,
      COMMON_TIME_OVER_DAY,
      VS_RIVAL_NAME_TEXT,
      BATTLE_RESULT_RIVAL_FORMAT,
      BATTLE_USER_POMM_LEVEL_TEXT,
      ENEMY_BATTLE_DAMAGE_TEXT,
      ENEMY_NAME_DESCRIPTION_TEXT,
      ENEMY_DEFEAT_TEXT,
      GOLD_CHARGE_NOTIFY_PURCHASE_RESULT,
      TREASURE_RESET_WARNING_WANT_INPUT,
      PRESENT_TREASURE_NEED_POSITION,
      BINGO_MISSION_ACHIEVED_SELF,
      BINGO_MISSION_ACHIEVED_FRIEND,
      BINGO_MISSION_ACHIEVED_FRIEND_2,
      BINGO_MISSION_FRIEND_REQUEST,
      BINGO_FRIEND_REQUEST,
      BINGO_MISSION_REQUESTED,
      BINGO_MISSION_ACCEPTED,
      AD_MOVIE_REMAIN_COUNT,
      AD_MOVIE_NEXT_WATCHABLE,
      BINGO_MISSION_REQUEST_TO_ALL_FRIEND,
      BINGO_NEXT_MISSION_REQUEST_AVAILABLE,
      TREASURE_RESET_BY_GOLD_NEXT_AVAILABLE,
      GACHA_COUPON_INFO_FORMAT,
      GACHA_COUPON_REST_FORMAT,
      GOLD_CHARGE_PACK_COUNT_FORMAT,
      DAILY_RANKING_RESULT_CRAFT_COUNT,
      DAILY_RANKING_RESULT_CRAFT_POINT,
      DAILY_RANKING_RESULT_CRAFT_COMPLETE_0,
      FIRST_DOWNLOAD_SIZE_CONFIRM_TEXT,
      ADS_MOVIE_SIZE_CONFIRM_TEXT,
      INGAME_DOWNLOAD_SIZE_CONFIRM_TEXT,
      BINGO_ACHIVED_COUNT_FORMAT,
      PARTY_TIME_LIMIT,
      PARTY_FRIEND_LIST_SELECTED_COUNT,
      PARTY_FRINED_LIST_INVITE_SEND_CONFIRM,
      PARTY_FRIEND_LIST_ITEM_LOGIN_TIME,
      GLOBAL_RANKING_RESULT_SHARE_0,
      GLOBAL_RANKING_RESULT_SHARE_1,
      DAILY_RANKING_DAILY_RESULT_SHARE_0,
      DAILY_RANKING_DAILY_RESULT_SHARE_1,
      DAILY_RANKING_TOTAL_RESULT_SHARE_0,
      EX_G_TICKET_SEND_NOTICE_FORMAT,
      EX_G_NEXT_SENDABLE_TICKET_FORMAT,
      EX_G_INVITE_CONFIRM_DESCRIPTION,
      KOLO_INVITE_REWARD_INVITE_COUNT,
      LOTTERY_TREASURE_TRANSFORM_INTERVAL,
      GOLD_CHARGE_DIALOG_PACK_LIMIT_COUNT_FORMAT,
      GOLD_CHARGE_CONFIRM_DIALOG_GOLD_NAME,
      DO_NOT_HAVE_AVAILABLE_ITEM,
      GACHA_DRAWCOUNT_COUPON_INFO_FORMAT,
      SUPPORT_ITEM_EXPIRE_DESCRIPTION,
      FRIEND_CHARA_TRAINING_CAN_PLAY_COUNT,
      FRIEND_CHARA_TRAINING_CHARA_SELECT_CONFIRM,
      FRIEND_CHARA_TRAINING_CHARA_PLAY_CONFIRM_SKILL_LEVEL,
      FRIEND_CHARA_TRAINING_CHARA_PLAYED_COUNT,
      FRIEND_CHARA_TRAINING_CHARA_SELECT_TIME_NOTICE,
      RECONSENT_FORMAT_WHEN_UNREAD,
      RECONSENT_FORMAT_BUTTON_OPEN_VIEW,
      CHECK_RES_COM_UPDATE,
      MAGICINSTRUCT_OPEN_TXT,
      TREASUREDIALOG_REFRESH_DES,
      TIMEPICK_DISCOUNT,
      RMB,
      TIMEPICK_DESTORY,
      CLEARANCE_DAY,
      CLEARANCE_STAGENUM,
      CHARAREWARD_TIME,
      DAILY_RANKING_DAY_RESULT,
      NEW_YEAR_RESULT_SUM_POINT,
      EventTimeEnd}},
    {2,
     {CHARGE_GOLD_PACKGE_NUM, MYPOMM_PHOTO_REMENBER_EXPRESSION, TOWN_FRIEND_COME_POMM_NAME, TEAM_STAGE_RESET_CONFIRM,
      TEAM_STAGE_CHANGE_CONFIRM, BINGO_MISSION_DESCRIPTION, BINGO_COMPLETE_DESCRIPTION, BINGO_CARD_CHANGE_FAILED,
      BINGO_MISSION_REQUEST_TO_FRIEND, HOLD_NORMAL_PARADE_CONFIRM_FORMAT, HOLD_SPECIAL_PARADE_CONFIRM_FORMAT,
      FRIEND_CHARA_TRAINING_RESULT_FRIEND_CHARA_INFO, GACHAPASSPORT_AS_COUPON_DESCRIPTION_FORMAT, EventRewardTimeEnd}},
    {3, {TICKET_SCROUNGE_TIME_NEXT_WAIT, CHARA_SUPPORT_LOCK_MSG}},
    {4, {EVENT_LIOMIT_DATE}},
    {6, {TREASURE_TICKET_LIMITE_DATE}},
    {9, {CONTACT_FORMAT}},
};

TEST_F(MessageManagerTest, EachIdHasATextThatFitsItsCallers) {
    EXPECT_EQ(messages.messageData->Length(), int(MAX_NUM));
    for (int i = 0; i < int(MAX_NUM); ++i) {
        const Message id{i};
        // Without values the text comes back as written, places included, which the checks below
        // depend on.
        const std::string text = messages.GetMessage(id);
        EXPECT_FALSE(text.empty()) << NameOf(id);
        // The counts are searched from the smallest up and the first hit wins, so an id belongs
        // under a single count.
        const auto known = std::ranges::find_if(VALUES, [=](const auto& ids) { return ids.second.contains(id); });
        if (known == VALUES.end()) {
            // A brace here means a place that nobody fills: the player would read "{0}". A new
            // text with places needs an entry in VALUES.
            EXPECT_EQ(text.find_first_of("{}"), text.npos) << text;
            continue;
        }
        // As many ones as the callers give values. For "{0}天" that is a single 1, and the text
        // becomes "1天".
        const std::vector<FormatValue> values(known->first, 1);
        EXPECT_TRUE(TryFormat(text, values)) << text;
        // If formatting changes nothing, the text has no place and the caller's value would be
        // lost.
        EXPECT_NE(Format(text, values), text) << NameOf(id) << " has no place for its value";
    }
    // MAX_NUM is one past the last id; asking for it gives an empty text.
    EXPECT_EQ(messages.GetMessage(MAX_NUM), "");
}

TEST_F(MessageManagerTest, PlacesAreFilledWhenThereAreValues) {
    EXPECT_EQ(messages.GetMessage(COMMON_TIME_DAY), "{0}天");
    EXPECT_EQ(messages.GetMessage(COMMON_TIME_DAY, 3), "3天");
    // The text itself asks for two digits, so callers pass plain numbers: 1, 2, 3 become 01:02:03.
    EXPECT_EQ(messages.GetMessage(TICKET_SCROUNGE_TIME_NEXT_WAIT, 1, 2, 3), "01:02:03后可以再次请求");
    EXPECT_EQ(TextOf(DIALOG_NETWORK_ERROR_BACK_TITLE, TextOf(DIALOG_NETWORK_ERROR)),
              "与服务器通信失败\n将返回标题画面");
}

TEST_F(MessageManagerTest, DownloadedTextsAreUsedUnlessTheyAreFewer) {
    const Ref<MessageData> builtIn = messages.messageData;
    messages.StartRoutine(messages.LoadMessage());
    Frames(5);
    // The loaded table is another object, so whoever keeps a Ref to the old one doesn't see the
    // new texts.
    EXPECT_FALSE(messages.messageData == builtIn);
    EXPECT_EQ(messages.GetMessage(BTN_OK), "确定");

    // One entry more than the ids need, so that what LoadMessage brings is the shorter one and
    // must be turned down.
    MessageData& longer = Table(int(MAX_NUM) + 1);
    messages.messageData = longer;
    messages.StartRoutine(messages.LoadMessage());
    Frames(5);
    EXPECT_TRUE(messages.messageData == Ref<MessageData>(longer));
}

TEST_F(MessageManagerTest, EventsBringTheTextsOfTheirTypeAndTheirOwn) {
    int completions = 0;
    EXPECT_EQ(messages.GetSubMessage(Message_10011::TITLE), "");
    // One call brings the texts shared by the type and those of event 10011 itself. Both have to
    // be there when the callback runs.
    messages.LoadSubMessage(MessageManager::SubMessageType::Event, 1, 10011, [&] {
        ++completions;
        // The value is a string that the caller has already grouped; the text adds the pt.
        EXPECT_EQ(messages.GetSubMessage(Message_TotalPointEventCommon::TOTAL_POINT_EVENT_POINT_NUM, "1,200"),
                  "1,200pt");
        // The number and a key lead to the same text as the enum. Two empty texts would be equal
        // as well, so the next check asks for content.
        EXPECT_EQ(messages.GetSubMessage(10011, "TITLE"), messages.GetSubMessage(Message_10011::TITLE));
        EXPECT_NE(messages.GetSubMessage(Message_10011::TITLE), "");
    });
    messages.LoadCommonSubMessage(MessageManager::SubMessageType::Campaign, 1, [&] { ++completions; });
    Frames(5);
    // Counts both callbacks; without this, the checks inside one that didn't come would be missed
    // silently.
    EXPECT_EQ(completions, 2);
    EXPECT_NE(messages.GetSubMessage("10000_CHARA_PRESENT_CAMPAIGN_SELECT"), "");

    messages.ClearSubMessage();
    EXPECT_EQ(messages.GetSubMessage(Message_10011::TITLE), "");
}
