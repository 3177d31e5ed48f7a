#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <type_traits>
#include <utility>

// Work that waits and goes on in later frames. Written as a member function of a component and started with
// StartRoutine:
//
//     Routine CWheel::Turn() {
//         PlaySpin();
//         co_await Seconds(1.5f);
//         co_await Until([this] { return mAnswerCame; });
//         co_await NextFrame();
//         ShowPrize();
//     }
//
// Capture only `this`, references, plain values and Refs in the condition; name anything else on a line
// before the co_await: the compiler copies such captures bit by bit.

using RoutineId = uint64_t;

struct NextFrame {};
struct Seconds {
    explicit Seconds(float seconds) : time(seconds) {}
    float time;  // of game time
};
template <class F>
struct Until {
    static_assert(std::is_trivially_copyable_v<F>, "capture this, references, plain values and Refs only");
    explicit Until(F condition) : condition(condition) {}
    F condition;
};

class Routine {
  public:
    struct promise_type {
        // What the routine waits for; polled once a frame, without an allocation.
        float seconds = 0;
        bool (*condition)(void*) = nullptr;
        void* conditionData = nullptr;

        Routine get_return_object() {
            return Routine(std::coroutine_handle<promise_type>::from_promise(*this));
        }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { std::terminate(); }

        std::suspend_always await_transform(NextFrame) { return {}; }
        std::suspend_always await_transform(Seconds wait) {
            seconds = wait.time;
            return {};
        }
        template <class F>
        struct ConditionWait {
            promise_type& promise;
            F condition;
            bool await_ready() { return condition(); }
            void await_suspend(std::coroutine_handle<>) {
                promise.condition = [](void* data) { return bool((*static_cast<F*>(data))()); };
                promise.conditionData = &condition;
            }
            void await_resume() { promise.condition = nullptr; }
        };
        template <class F>
        ConditionWait<F> await_transform(Until<F> wait) {
            return {*this, wait.condition};
        }
    };
    using Handle = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : mHandle(std::exchange(other.mHandle, {})) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(mHandle, other.mHandle);
        return *this;
    }
    ~Routine() {
        if (mHandle) mHandle.destroy();
    }
    Handle Get() const { return mHandle; }

  private:
    explicit Routine(Handle handle) : mHandle(handle) {}
    Handle mHandle;
};
