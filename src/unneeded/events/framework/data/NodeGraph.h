#pragma once
#include "core/Game.h"

// The order of an event's result as a graph that is drawn by hand: nodes with ports, and links that both ends know of.
// In this edition content writes a tree, see EventResultDataBase.
namespace Orbwell::NodeTreeEditor {

// The other end of a link.
struct NodeConnectedData {
    std::string TargetNodePath, TargetPortFieldName;
    bool operator==(const NodeConnectedData&) const = default;
};

enum class PortType { Input, Output };

// The type that most of these take is the target's side: an input is linked to this port's output.
struct NodePortDataBase {
    std::string nodePath, portFieldName;
    std::vector<NodeConnectedData> InputConnectedData, OutputConnectedData;

    bool HasConnectedPort(const NodePortDataBase& target, PortType type) const;
    bool ConnectNode(NodePortDataBase& target, PortType type);  // false where they are linked already
    void DisconnectNode(NodePortDataBase& target, PortType type);

    // At this end only, on this port's own side.
    void DeleteConnectedData(const NodeConnectedData& link, PortType ownSide);
    void UpdateOutputConnectedData(std::vector<NodeConnectedData> links) { OutputConnectedData = std::move(links); }

private:
    std::vector<NodeConnectedData>& Links(PortType side);
};

struct NodeDataBase {
    std::string name, propertyPath;  // links go by the path
    std::vector<NodePortDataBase> nodePortsData;
    bool isFieldNode = false;  // a state, not a question
};

struct NodeGraphDataBase {
    std::vector<Shared<NodeDataBase>> graphNodeList;

    // Where the output of that port leads, in the order in which it was linked.
    std::vector<Shared<NodeDataBase>> GetNextNode(std::string_view nodeName, std::string_view portName) const;
};

}
