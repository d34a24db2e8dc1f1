#include "engine/draw/PixelRows.h"

#include <cstring>
#include <vector>

// Functions that take or return eight pixels are always inlined, so no call depends on how they are passed.
#pragma GCC diagnostic ignored "-Wpsabi"
#define INLINED [[gnu::always_inline]] inline

namespace engine::rows {

namespace {

// The compiler's own vector types. Each pixel is worked on as two pairs of channels that lie 16 bits apart,
// so that a product of two bytes has room.
using Four = uint32_t __attribute__((vector_size(16)));
using Eight = uint32_t __attribute__((vector_size(32)));
using FourAsChannels = uint16_t __attribute__((vector_size(16)));
using EightAsChannels = uint16_t __attribute__((vector_size(32)));
using FourAsTwos = uint64_t __attribute__((vector_size(16)));
using EightAsTwos = uint64_t __attribute__((vector_size(32)));

template <class P>
constexpr int lanes = sizeof(P) / sizeof(uint32_t);
constexpr uint32_t evenChannels = 0x00ff00ff, opaqueWhite = 0xffffffff;

INLINED FourAsChannels Channels(const Four& pixels) { return (FourAsChannels)pixels; }
INLINED EightAsChannels Channels(const Eight& pixels) { return (EightAsChannels)pixels; }

INLINED bool AllZero(const Four& pixels) { return (((FourAsTwos)pixels)[0] | ((FourAsTwos)pixels)[1]) == 0; }
INLINED bool AllZero(const Eight& pixels) {
    return AllZero(__builtin_shufflevector(pixels, pixels, 0, 1, 2, 3) |
                   __builtin_shufflevector(pixels, pixels, 4, 5, 6, 7));
}

template <class P>
INLINED P Load(const uint32_t* from, int count = lanes<P>) {
    P pixels{};
    std::memcpy(&pixels, from, count * sizeof(uint32_t));
    return pixels;
}

template <class P>
INLINED void Store(uint32_t* into, const P& pixels, int count = lanes<P>) {
    std::memcpy(into, &pixels, count * sizeof(uint32_t));
}

// Each channel of the pair times the factor in its place, divided by 255 and rounded.
template <class P>
INLINED P ScalePair(const P& pair, const P& factors) {
    const auto product = Channels(pair) * Channels(factors) + 128;
    return (P)((product + (product >> 8)) >> 8);
}

template <class P>
INLINED P Scale(const P& colors, const P& evenFactors, const P& oddFactors) {
    return ScalePair<P>(colors & evenChannels, evenFactors) |
           ScalePair((P)(Channels(colors) >> 8), oddFactors) << 8;
}

template <class P>
INLINED P Over(const P& below, const P& above) {
    P rest = ~above >> 24;
    rest |= rest << 16;
    return above + Scale(below, rest, rest);
}

// Blends from the pixel `done` on, `atOnce` at a time while that many are left. Returns how far it has come.
template <class P, int atOnce = lanes<P>>
INLINED int BlendSome(uint32_t* below, const uint32_t* above, int done, int count, uint32_t tint) {
    const P even = P{} + (tint & evenChannels), odd = P{} + (tint >> 8 & evenChannels);
    for (; done + atOnce <= count; done += atOnce) {
        P pixels = Load<P>(above + done, atOnce);
        if (AllZero(pixels)) continue;
        if (tint != opaqueWhite) pixels = Scale(pixels, even, odd);
        Store(below + done, Over(Load<P>(below + done, atOnce), pixels), atOnce);
    }
    return done;
}

template <class P>
INLINED void BlendBy(uint32_t* below, const uint32_t* above, int count, uint32_t tint) {
    int done = BlendSome<P>(below, above, 0, count, tint);
    done = BlendSome<Four>(below, above, done, count, tint);
    BlendSome<Four, 1>(below, above, done, count, tint);
}

// Mixes one with the other. Both halves of each pixel's weight hold the other's share, in 256ths.
template <class P>
INLINED P Mix(const P& one, const P& other, const P& weights) {
    const auto even = Channels(one & evenChannels), odd = Channels(one) >> 8;
    // A difference may wrap; the sum fits.
    const auto mixedEven = (even << 8) + (Channels(other & evenChannels) - even) * Channels(weights);
    const auto mixedOdd = (odd << 8) + ((Channels(other) >> 8) - odd) * Channels(weights);
    return (P)(mixedEven >> 8) | ((P)mixedOdd & ~evenChannels);
}

// How far each place lies between two pixels, as Mix wants it.
template <class P>
INLINED P Weights(const P& places) {
    return (places >> 8 & 255) | (places << 8 & 0xff0000);
}

INLINED uint64_t Two(const uint32_t* pixels) {
    uint64_t two;
    std::memcpy(&two, pixels, sizeof two);
    return two;
}

// The pixels at some offsets, and their right neighbours.
INLINED void Gather(const uint32_t* from, const Four& at, Four& left, Four& right) {
    const auto first = (Four)FourAsTwos{Two(from + at[0]), Two(from + at[1])};
    const auto second = (Four)FourAsTwos{Two(from + at[2]), Two(from + at[3])};
    left = __builtin_shufflevector(first, second, 0, 2, 4, 6);
    right = __builtin_shufflevector(first, second, 1, 3, 5, 7);
}
INLINED void Gather(const uint32_t* from, const Eight& at, Eight& left, Eight& right) {
    const auto first =
        (Eight)EightAsTwos{Two(from + at[0]), Two(from + at[1]), Two(from + at[4]), Two(from + at[5])};
    const auto second =
        (Eight)EightAsTwos{Two(from + at[2]), Two(from + at[3]), Two(from + at[6]), Two(from + at[7])};
    left = __builtin_shufflevector(first, second, 0, 2, 8, 10, 4, 6, 12, 14);
    right = __builtin_shufflevector(first, second, 1, 3, 9, 11, 5, 7, 13, 15);
}

template <class P>
INLINED P FirstPlaces(uint32_t start, uint32_t step) {
    static constexpr uint32_t numbers[] = {0, 1, 2, 3, 4, 5, 6, 7};
    return Load<P>(numbers) * step + start;
}

// Places past the end of a line may lie outside the picture: they take its first pixel.
template <class P>
INLINED P OnlyFirst(int count, const P& offsets) {
    static constexpr uint32_t mask[16] = {~0u, ~0u, ~0u, ~0u, ~0u, ~0u, ~0u, ~0u};
    return count >= lanes<P> ? offsets : offsets & Load<P>(mask + 8 - count);
}

template <class P>
INLINED void SampleTurned(const uint32_t* picture, uint32_t width, Line line, uint32_t* into, int count) {
    P us = FirstPlaces<P>(line.u, line.stepU), vs = FirstPlaces<P>(line.v, line.stepV);
    for (int x = 0; x < count; x += lanes<P>, us += lanes<P> * line.stepU, vs += lanes<P> * line.stepV) {
        const P at = OnlyFirst<P>(count - x, (vs >> 16) * width + (us >> 16));
        P left, right, lowerLeft, lowerRight;
        Gather(picture, at, left, right);
        Gather(picture + width, at, lowerLeft, lowerRight);
        if (AllZero(left | right | lowerLeft | lowerRight)) {
            Store(into + x, P{});
        } else {
            const P down = Weights(vs);
            Store(into + x, Mix(Mix(left, lowerLeft, down), Mix(right, lowerRight, down), Weights(us)));
        }
    }
}

// For places from left to right along one row: mixes downwards first, then across.
template <class P>
INLINED void SampleUpright(const uint32_t* picture, uint32_t width, Line line, uint32_t* into, int count) {
    thread_local std::vector<uint32_t> mixed;
    if (mixed.size() < width) mixed.resize(width);
    uint32_t* row = mixed.data();
    const uint32_t *upper = picture + size_t{line.v >> 16} * width, *lower = upper + width;
    const P down = Weights<P>(P{} + line.v);
    const uint32_t end = ((line.u + line.stepU * (count - 1)) >> 16) + 2;
    uint32_t column = line.u >> 16;
    for (; column + lanes<P> <= end; column += lanes<P>)
        Store(row + column, Mix(Load<P>(upper + column), Load<P>(lower + column), down));
    for (; column < end; ++column)
        row[column] = Mix(Four{upper[column]}, Four{lower[column]}, Four{down[0]})[0];

    P us = FirstPlaces<P>(line.u, line.stepU);
    for (int x = 0; x < count; x += lanes<P>, us += lanes<P> * line.stepU) {
        P left, right;
        Gather(row, OnlyFirst<P>(count - x, us >> 16), left, right);
        Store(into + x, Mix(left, right, Weights(us)));
    }
}

template <class P>
INLINED void SampleBy(const uint32_t* picture, int width, const Line& line, uint32_t* into, int count) {
    if (line.stepV == 0 && static_cast<int32_t>(line.stepU) > 0)
        SampleUpright<P>(picture, width, line, into, count);
    else
        SampleTurned<P>(picture, width, line, into, count);
}

#ifdef __x86_64__
#define FOR_EIGHT [[gnu::target("avx2")]]
bool TakesEight() { return __builtin_cpu_supports("avx2"); }
#else
#define FOR_EIGHT
bool TakesEight() { return false; }
#endif

FOR_EIGHT void BlendByEight(uint32_t* below, const uint32_t* above, int count, uint32_t tint) {
    BlendBy<Eight>(below, above, count, tint);
}

FOR_EIGHT void SampleByEight(const uint32_t* picture, int width, const Line& line, uint32_t* into,
                             int count) {
    SampleBy<Eight>(picture, width, line, into, count);
}

}  // namespace

void Blend(uint32_t* below, const uint32_t* above, int count, uint32_t tint) {
    TakesEight() ? BlendByEight(below, above, count, tint) : BlendBy<Four>(below, above, count, tint);
}

void BlendColor(uint32_t* below, uint32_t color, int count) {
    const Four above = Four{} + color;
    int x = 0;
    for (; x + 4 <= count; x += 4) Store(below + x, Over(Load<Four>(below + x), above));
    for (; x < count; ++x) below[x] = Over(Four{below[x]}, above)[0];
}

void Stamp(uint32_t* below, const uint8_t* mask, uint32_t color, int count) {
    const auto stamp = [=](int x, int atOnce) {
        uint32_t four = 0;
        std::memcpy(&four, mask + x, atOnce);
        if (four == 0) return;
        // Each pixel gets its byte, for both of its pairs of channels.
        const auto bytes = (Four)FourAsTwos{(four & 0xff) | uint64_t{four & 0xff00} << 24,
                                            (four >> 16 & 0xff) | uint64_t{four >> 24} << 32};
        const Four factors = bytes | bytes << 16;
        Store(below + x, Over(Load<Four>(below + x, atOnce), Scale<Four>(Four{} + color, factors, factors)),
              atOnce);
    };
    int x = 0;
    for (; x + 4 <= count; x += 4) stamp(x, 4);
    for (; x < count; ++x) stamp(x, 1);
}

void Sample(const uint32_t* picture, int width, const Line& line, uint32_t* into, int count) {
    if (count <= 0) return;
    TakesEight() ? SampleByEight(picture, width, line, into, count)
                 : SampleBy<Four>(picture, width, line, into, count);
}

}  // namespace engine::rows

#undef INLINED
#undef FOR_EIGHT
