/*
 * Checks the request for the server's time and the reading of its MsgPack answer.
 */
#include <gtest/gtest.h>
#include "model/account/TimeTopApi.h"

using namespace Orbwell::Net;

TEST(TimeTopApiTest, AsksForTheServersTime) {
    TimeTopApi api;
    EXPECT_EQ(api.Method, HTTPMethods::Get);
    EXPECT_EQ(api.Path + api.Param.BuildQuery(), "/api/time/top");

    // {"time": 1600000000, "news": [1, {}]}
    TimeTopResponse response;
    // 0xce starts a big-endian 32-bit number: 0x5f5e1000 is 1600000000.
    response.Unpack(std::vector<std::uint8_t>{0x82, 0xa4, 't', 'i', 'm', 'e', 0xce, 0x5f, 0x5e, 0x10, 0, 0xa4, 'n', 'e',
                                              'w', 's', 0x92, 1, 0x80});
    EXPECT_EQ(response.Time.ToUtc(), DateTime::FromUnixSeconds(1'600'000'000));
}
