#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"
#include "engine/reflect/FieldText.h"

namespace Orbwell {

// What comes next: a state, or what the answer to a question leads to. The manager answers, see CONDITIONS.
//
//     "graph": {
//         "ShowScore": "ShowPointCharge",
//         "ShowPointCharge": "GetReward",
//         "GetReward": {"if": "IsChargeOver", "then": "EventEnd", "else": "ShowPointCharge"}
//     }
//
// The question is put as the state is entered, so it stands behind a state that doesn't change the answer itself. Where
// nothing is said, the result is over.
struct NodeDataBase {
    struct Port {
        Shared<NodeDataBase> node;
        void ListFields(Fields& fields);
    };

    std::string state;
    std::string conditional;
    Port outputTrue, outputFalse;

    FIELDS(state, Named("if", conditional), Named("then", outputTrue), Named("else", outputFalse))
};

// The node is made when a file says something there.
inline void NodeDataBase::Port::ListFields(Fields& fields) {
    if (!node) node = std::make_shared<NodeDataBase>();
    node->ListFields(fields);
}

// How the result of an event is shown: who leads through it, the templates of its states, and their order. States go by
// the names that the manager's enumeration gives them.
class EventResultDataBase : public Asset {
public:
    using Paths = std::map<std::string, std::string, std::less<>>;

    Template<Transform> EventResultManager;
    Paths EventResultManagerStateAssetPaths;
    std::map<std::string, NodeDataBase, std::less<>> graph;

    // Nothing for a state that this event does without.
    std::string GetResultStateAssetPath(std::string_view state) const {
        const auto found = EventResultManagerStateAssetPaths.find(state);
        return found == EventResultManagerStateAssetPaths.end() ? "" : found->second;
    }

    REFLECT(EventResultDataBase, Asset, Optional(EventResultManager),
            Named("states", EventResultManagerStateAssetPaths), graph)
};

}
