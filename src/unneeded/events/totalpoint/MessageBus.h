#pragma once
#include <any>
#include <typeindex>
#include "core/Game.h"

namespace Orbwell {

// Lets the parts of a screen talk without knowing each other: about a topic, which is no more than its name, or with a
// message, whose class tells what it is about.
//
//     bus.Subscribe("Request.Play", {this, &Top::Play});
//     bus.Subscribe<Event10009ChangedMyPommMessage>({this, &Top::ShowPomm});
//     bus.Publish("Request.Play");
//
// All who have subscribed hear it before Publish returns, in the order in which they came.
class MessageBus {
public:
    using Token = Event<>::Token;

    Token Subscribe(const std::string& topic, Action<> receiver) { return topics[topic].Add(std::move(receiver)); }
    void Unsubscribe(const std::string& topic, Token token) { topics[topic].Remove(token); }
    void Publish(const std::string& topic) { topics[topic](); }

    template<class Message>
    Token Subscribe(Action<const Message&> receiver) {
        return ReceiversOf<Message>().Add(std::move(receiver));
    }
    template<class Message>
    void Unsubscribe(Token token) {
        ReceiversOf<Message>().Remove(token);
    }
    template<class Message>
        requires std::is_class_v<Message>
    void Publish(const Message& message) {
        ReceiversOf<Message>()(message);
    }

private:
    template<class Message>
    Event<const Message&>& ReceiversOf() {
        std::any& receivers = messages[typeid(Message)];
        if (!receivers.has_value()) receivers.emplace<Event<const Message&>>();
        return *std::any_cast<Event<const Message&>>(&receivers);
    }

    std::map<std::string, Event<>> topics;
    std::map<std::type_index, std::any> messages;
};

// Another pomm leads the player's team in the tower.
struct Event10009ChangedMyPommMessage {
    int pommID = 0;
};

}
