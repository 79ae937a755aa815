/*
 * Builds a graph of three nodes with one port each, links and unlinks the ports, and follows the
 * links from the score node. A link is kept at both of its ends, so the checks look at either end
 * after a change.
 */
#include <gtest/gtest.h>
#include "unneeded/events/framework/data/NodeGraph.h"

using namespace Orbwell;
using namespace Orbwell::NodeTreeEditor;

namespace {

TEST(NodeGraphTest, BothEndsKnowOfALink) {
    NodeGraphDataBase graph;
    for (const std::string name : {"score", "reward", "end"})
        graph.graphNodeList.push_back(std::make_shared<NodeDataBase>(
            NodeDataBase{name, "path/" + name, {{.nodePath = "path/" + name, .portFieldName = "port"}}}));
    const auto port = [&](int node) -> NodePortDataBase& { return graph.graphNodeList[node]->nodePortsData[0]; };
    const auto next = [&] {
        std::string names;
        for (const auto& node : graph.GetNextNode("score", "port")) names += node->name + " ";
        return names;
    };
    // The type is the side that the other port takes: port 2 becomes an input fed by port 0.
    EXPECT_TRUE(port(0).ConnectNode(port(2), PortType::Input));
    EXPECT_TRUE(port(1).ConnectNode(port(0), PortType::Output));
    // This is the link of the line before seen from its other end, so it is refused as a
    // duplicate.
    EXPECT_FALSE(port(0).ConnectNode(port(1), PortType::Input));
    EXPECT_EQ(next(), "end reward ");
    EXPECT_TRUE(port(2).HasConnectedPort(port(0), PortType::Output));

    // Unlinking from the input's end clears the output's end too.
    port(2).DisconnectNode(port(0), PortType::Output);
    EXPECT_EQ(next(), "reward ");
    EXPECT_TRUE(port(2).InputConnectedData.empty());
    // Unlike DisconnectNode, this removes the entry at one end only.
    port(0).DeleteConnectedData({"path/reward", "port"}, PortType::Output);
    EXPECT_EQ(next(), "");
    // Port 1 still holds its half of the link, which is enough to refuse a new one and to keep its
    // count at 1.
    EXPECT_FALSE(port(0).ConnectNode(port(1), PortType::Input));
    EXPECT_EQ(port(1).InputConnectedData.size(), 1u);
}

}
