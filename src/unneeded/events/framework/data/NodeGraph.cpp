/*
 * Links the ports of a node graph and follows those links from node to node. A link is stored
 * twice, once at each end, as the path and field name of the other port, so ConnectNode and
 * DisconnectNode change both ports. GetNextNode reads the output side only and turns the stored
 * paths back into nodes.
 */
#include "unneeded/events/framework/data/NodeGraph.h"

namespace Orbwell::NodeTreeEditor {

static PortType Opposite(PortType type) { return type == PortType::Input ? PortType::Output : PortType::Input; }
static NodeConnectedData LinkTo(const NodePortDataBase& port) { return {port.nodePath, port.portFieldName}; }

static void Remove(std::vector<NodeConnectedData>& links, const NodeConnectedData& link) {
    // Erases one equal link at most; a link that isn't there leaves the list as it is.
    const auto found = std::ranges::find(links, link);
    if (found != links.end()) links.erase(found);
}

std::vector<NodeConnectedData>& NodePortDataBase::Links(PortType side) {
    return side == PortType::Input ? InputConnectedData : OutputConnectedData;
}

bool NodePortDataBase::HasConnectedPort(const NodePortDataBase& target, PortType type) const {
    // The type is the target's side, so the list to search here is the opposite one.
    const auto& links = type == PortType::Input ? OutputConnectedData : InputConnectedData;
    return std::ranges::count(links, LinkTo(target)) > 0;
}

bool NodePortDataBase::ConnectNode(NodePortDataBase& target, PortType type) {
    // A link known at one end only is enough to refuse. After DeleteConnectedData at one port, the
    // other must drop its half too before the two can be linked again.
    if (HasConnectedPort(target, type) || target.HasConnectedPort(*this, Opposite(type))) return false;
    // With Input, the target goes into this port's outputs, and this port into the target's
    // inputs.
    Links(Opposite(type)).push_back(LinkTo(target));
    target.Links(type).push_back(LinkTo(*this));
    return true;
}

void NodePortDataBase::DisconnectNode(NodePortDataBase& target, PortType type) {
    Remove(Links(Opposite(type)), LinkTo(target));
    Remove(target.Links(type), LinkTo(*this));
}

void NodePortDataBase::DeleteConnectedData(const NodeConnectedData& link, PortType ownSide) {
    Remove(Links(ownSide), link);
}

std::vector<Shared<NodeDataBase>> NodeGraphDataBase::GetNextNode(std::string_view nodeName,
                                                                 std::string_view portName) const {
    std::vector<Shared<NodeDataBase>> next;
    const auto node = std::ranges::find_if(graphNodeList, [&](const auto& other) { return other->name == nodeName; });
    // An unknown node or port gives an empty list, just like a port without links.
    if (node == graphNodeList.end()) return next;
    const auto port = std::ranges::find((*node)->nodePortsData, portName, &NodePortDataBase::portFieldName);
    if (port == (*node)->nodePortsData.end()) return next;
    for (const NodeConnectedData& link : port->OutputConnectedData) {
        const auto target = std::ranges::find_if(
            graphNodeList, [&](const auto& other) { return other->propertyPath == link.TargetNodePath; });
        // A path that fits no node is skipped, so there may be fewer nodes than links.
        if (target != graphNodeList.end()) next.push_back(*target);
    }
    return next;
}

}
