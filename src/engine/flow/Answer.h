#pragma once
#include <memory>
#include <variant>
#include "engine/flow/Routine.h"

namespace Engine {

enum class Outcome { Done, Failed, Abandoned };

template<class T>
struct Answer {
    Outcome outcome = Outcome::Abandoned;
    T value{};

    explicit operator bool() const { return outcome == Outcome::Done; }
};

// What an API that answers by callback is given to call. The first answer counts; when every copy is gone
// without one, the question is abandoned.
template<class T>
class Reply {
public:
    void operator()(T value = {}) const { Give({Outcome::Done, std::move(value)}); }
    void Fail() const { Give({Outcome::Failed}); }

private:
    template<class>
    friend class Ask;

    struct Question {
        Answer<T> answer;
        bool isAnswered = false;
    };

    void Give(Answer<T> answer) const {
        if (!std::exchange(question->isAnswered, true)) question->answer = std::move(answer);
    }

    std::shared_ptr<Question> question = std::make_shared<Question>();
};

// Waits for such an API, and always ends:
//
//     const Answer<Sprite> sprite = co_await Ask<Sprite>([&](Reply<Sprite> reply) {
//         loader.Load(name, reply, [reply] { reply.Fail(); });
//     });
template<class T = std::monostate>
class Ask final : public Wait {
public:
    template<class Call>
    explicit Ask(Call call) {
        Reply<T> reply;
        question = reply.question;
        call(std::move(reply));
    }

    // An answer given inside the call costs no frame.
    bool await_ready() { return IsOver(); }
    Answer<T> await_resume() const { return question->answer; }

private:
    bool IsOver() override { return question->isAnswered || question.use_count() == 1; }

    std::shared_ptr<typename Reply<T>::Question> question;
};

}
