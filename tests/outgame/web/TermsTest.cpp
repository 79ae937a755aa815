#include "net/NetworkManager.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapWorld.h"
#include "outgame/web/UITermsListItem.h"
#include "outgame/web/UIWebView.h"

using namespace Orbwell;

TEST_F(MapWorld, TermsOpenTheirPages) {
    ASSERT_TRUE(EnterMap());
    const std::string server = Net::NetworkManager::I()->Settings().ApiBaseUri;
    Http::I().SetServer(server + "/web/", [&](HttpRequest request) {
        EXPECT_TRUE(std::ranges::any_of(request.headers, [](auto& header) { return header.first == "Authorization"; }));
        // A request without a check of the other side fails here, and so does one whose check
        // accepts an empty value.
        EXPECT_TRUE(request.verify && !request.verify({})) << "a stranger gets the token";
        // Leaves the path alone, beginning with /web/.
        request.url.erase(0, server.size());
        return StandIn::I().Answer(request);
    });
    auto& terms = Instantiate<UITermsListItem>(OutGameUI::I()->OutgameDialog()->Object());
    const struct {
        void (UITermsListItem::*onClick)();
        const char* says;
    } CASES[] = {{&UITermsListItem::OnClickCurrency, "钻石没有使用期限"},
                 {&UITermsListItem::OnClickCommercialTransaction, "价格以购买时"},
                 {&UITermsListItem::OnClickPaymentServiceButton, "应用商店处理"},
                 {&UITermsListItem::OnClickShopTerms, "怎么购买"}};
    for (const auto& [onClick, says] : CASES) {
        (terms.*onClick)();
        EXPECT_TRUE(WaitsFor(says)) << says;
        // The old page has to be gone, or its text could still be found in the next round.
        Any<UIWebView>()->Close();
        Frames(60);
    }
}
