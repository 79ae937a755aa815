/*
 * Loads the texts of several kinds of event and checks that a key from each key class finds one.
 */
#include "core/ContentWorld.h"
#include "core/text/MessageManager.h"
#include "unneeded/core/text/MessageKeys.h"

using namespace Orbwell;

namespace {

using MessageKeysTest = ContentWorld;

TEST_F(MessageKeysTest, EachKindOfEventHasItsTextsUnderThem) {
    MessageManager& messages = scene.AddComponent<MessageManager>();
    // The texts must be loaded, and given frames to arrive, before the keys are looked up.
    for (const int type : {2, 5, 6, 7, 8}) messages.LoadCommonSubMessage(MessageManager::SubMessageType::Event, type);
    Frames(5);
    for (const std::string_view key :
         {Message_GuideEventCommon::TEAM_STAGE_RESET, Message_BingoEventCommon::BINGO_CARD_CHANGE,
          Message_FixedTermRankingEventCommon::GLOBAL_RANKING_RESULT_SHARE_0, Message_PartyEventCommon::PARTY_SELF_NAME,
          Message_JigsawEventCommon::JIGSAW_PUZZLE_NEED_PIECE})
        EXPECT_NE(messages.GetSubMessage(key), "") << key;
}

}
