/*
 * Fills a screen with one banner for each event and sends taps on to the event scene by name. Show
 * makes the items and then opens the screen. A tapped item first asks TellWhyClosed, and only an
 * event that the player may enter is passed on.
 */
#include "events/framework/scenes/UIEventList.h"
#include "assets/sprite/LoadingImage.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "events/framework/scenes/EventUtil.h"
#include "model/event/GameEvent.h"

namespace Orbwell {

constexpr float BANNER_SIZE_MUL_VALUE = 1.05f;

// ---- One event

void UIEventListItem::Open(Shared<Net::GameEvent> event) {
    gameEvent = event;
    limitDateText->text = event->IsEnded ? TextOf(Message::EVENT_LIST_FINISHED) : event->GetExpireText();
    // Without a colour of its own the text is white.
    limitDateText->color = Utility::StringToColor(event->BannerFontColor.empty() ? "#FFFFFF" : event->BannerFontColor);
    // FitBanner is the callback because it reads the size from the loaded sprite.
    bannerImage->Load(ToLower(event->BannerAsset), {this, &UIEventListItem::FitBanner}, {}, false, true);
}

void UIEventListItem::FitBanner() {
    // A sprite of 200 by 100 gives 210 by 105. The image and the item get the same size, so the
    // item takes up as much room as its banner.
    const Vec2 size = bannerImage->sprite->size * BANNER_SIZE_MUL_VALUE;
    bannerImage->Rectangle().SetSize(size);
    RectOf(Object()).SetSize(size);
}

void UIEventListItem::OnClick() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (EventUtil::TellWhyClosed(*gameEvent)) return;
    CommonUIManager::I()->ClearUIList();  // the back key can't close the list any more
    SceneManager::I()->Dispatch(SceneType::Event, "OnSelectEvent", gameEvent);
}

// ---- All of them

void UIEventList::Show(const Zelkor::Net::List<Net::GameEvent>& events) {
    nothingRoot->SetActive(events.empty());
    // Each item keeps its share of the event, which a later tap still needs.
    for (std::size_t i = 0; i < events.size(); ++i) baseListItem.Instantiate(*contentsRoot).Open(events.Share(i));
    UI_Base::Open();
}

void UIEventList::OnClickBack() {
    // Drops a press while the list isn't fully open, so that one during its closing can't ask to
    // go back again.
    if (!IsOpened()) return;
    PlaySE(SE_ID::TAP_CLOSE);
    SceneManager::I()->Dispatch(SceneType::Event, "OnClickBackFromList");
}

}
