/*
 * Fills a row with one entry for each friend in the jigsaw result of a play, then asks the player
 * for an OK before the results go on.
 */
#include "events/framework/people/IngameResultFriendListItemSelector.h"
#include "events/framework/result/EventResultManagerStateBase.h"
#include "model/event/EventItemResult.h"
#include "model/event/jigsaw/JigsawEventResult.h"
#include "model/social/Friend.h"

namespace Orbwell {

// Who have come along into the stage.
class ResultStateJigsawEventShowAssistantUsers : public EventResultManagerStateBase {
    Routine OnSetUp() override {
        // Without a jigsaw result the row stays empty, and OnExecuting still asks for the OK.
        if (const auto result = EventResult()->JigsawEventResult)
            for (std::size_t i = 0; i < result->Friends.size(); ++i)
                userRow.Instantiate(*widgetRoot).Show(result->Friends.Share(i));
        return {};
    }
    Routine OnExecuting() override { return AskForOk(); }
    bool CanSkip() const override { return false; }

    Template<IngameResultFriendListItemSelector> userRow;
    Ref<GameObject> widgetRoot;

    REFLECT(ResultStateJigsawEventShowAssistantUsers, EventResultManagerStateBase, userRow, widgetRoot)
};

}
