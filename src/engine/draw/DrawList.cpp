#include "engine/draw/DrawList.h"

#include "engine/core/ThreadPool.h"

namespace engine {

namespace {

constexpr int tileSide = 32;
// Waking other threads costs more than a small change does.
constexpr int pixelsWorthSharing = 200'000;
// Small enough that all threads finish at about the same time.
constexpr int pixelsOfBand = 50'000;

uint64_t Mixed(uint64_t hash, uint64_t value) {
    hash = (hash ^ value) * 0x9e3779b97f4a7c15;
    return hash ^ hash >> 29;
}

template <class T>
uint64_t MixedBytes(uint64_t hash, const T& value) {
    for (const uint32_t word : std::bit_cast<std::array<uint32_t, sizeof(T) / 4>>(value))
        hash = Mixed(hash, word);
    return hash;
}

int TilesFor(int pixels) { return (pixels + tileSide - 1) / tileSide; }

}  // namespace

uint64_t DrawList::Command::Hash() const {
    uint64_t hash = Mixed(static_cast<uint64_t>(kind), reinterpret_cast<uintptr_t>(source.get()));
    hash = MixedBytes(MixedBytes(MixedBytes(MixedBytes(hash, area), color), part), matrix);
    return pie ? MixedBytes(hash, *pie) : hash;
}

void DrawList::Command::Run(Bitmap& screen, const PixelArea& clip) const {
    switch (kind) {
        case Kind::Fill:
            return screen.Fill(clip, color);
        case Kind::Copy:
            return screen.Draw(*source, part, static_cast<int>(matrix.tx), static_cast<int>(matrix.ty), clip,
                               color);
        case Kind::Transform:
            return screen.DrawTransformed(*source, part, matrix, clip, color, pie ? &*pie : nullptr);
    }
}

void DrawList::Begin() {
    commands.swap(shown);
    commands.clear();
}

void DrawList::Fill(const PixelArea& area, Color color) { commands.push_back({Kind::Fill, area, color}); }

void DrawList::Draw(const Source& source, const PixelArea& part, int x, int y, const PixelArea& clip,
                    Color tint) {
    const PixelArea area{x, y, x + part.Width(), y + part.Height()};
    commands.push_back({Kind::Copy, area.Intersection(clip), tint, source, part,
                        Matrix::Translation({static_cast<float>(x), static_cast<float>(y)})});
}

void DrawList::DrawTransformed(const Source& source, const PixelArea& part, const Matrix& matrix,
                               const PixelArea& clip, Color tint, std::optional<Pie> pie) {
    commands.push_back(
        {Kind::Transform, TransformedArea(part, matrix).Intersection(clip), tint, source, part, matrix, pie});
}

void DrawList::FindChanges(const PixelArea& screen) {
    const int columns = TilesFor(screen.right), rows = TilesFor(screen.bottom);
    tiles.assign(static_cast<size_t>(columns) * rows, 0);
    for (const Command& command : commands) {
        const PixelArea area = command.area.Intersection(screen);
        if (area.IsEmpty()) continue;
        const uint64_t hash = command.Hash();
        for (int row = area.top / tileSide; row < TilesFor(area.bottom); ++row)
            for (int column = area.left / tileSide; column < TilesFor(area.right); ++column)
                tiles[row * columns + column] = Mixed(tiles[row * columns + column], hash);
    }

    changes.clear();
    if (std::exchange(shownScreen, screen) != screen || shownTiles.empty()) {
        changes.push_back(screen);
        shownTiles = tiles;
        return;
    }
    for (int row = 0; row < rows; ++row) {
        const auto differs = [&](int column) {
            return tiles[row * columns + column] != shownTiles[row * columns + column];
        };
        for (int column = 0; column < columns; ++column) {
            if (!differs(column)) continue;
            const int first = column;
            while (column < columns && differs(column)) ++column;
            const PixelArea run = screen.Intersection(
                {first * tileSide, row * tileSide, column * tileSide, (row + 1) * tileSide});
            const auto above = std::ranges::find_if(changes, [&](const PixelArea& area) {
                return area.bottom == run.top && area.left == run.left && area.right == run.right;
            });
            if (above == changes.end())
                changes.push_back(run);
            else
                above->bottom = run.bottom;
        }
    }
    tiles.swap(shownTiles);
}

std::span<const PixelArea> DrawList::Compose(Bitmap& screen) {
    FindChanges(screen.Area());
    const auto draw = [&](const PixelArea& area) {
        // What an opaque picture covers is not drawn: all below a game's background or the loading screen.
        const auto top =
            std::ranges::find_if(commands.rbegin(), commands.rend(), [&](const Command& command) {
                return command.kind == Kind::Copy && command.color.a == 255 && command.source->IsOpaque() &&
                       command.area.Intersection(area) == area;
            });
        for (auto command = top == commands.rend() ? commands.begin() : top.base() - 1;
             command != commands.end(); ++command)
            if (const PixelArea clip = command->area.Intersection(area); !clip.IsEmpty())
                command->Run(screen, clip);
    };
    int pixels = 0;
    for (const PixelArea& change : changes) pixels += change.Width() * change.Height();
    if (pixels < pixelsWorthSharing || ThreadPool::Shared().Cores() == 1) {
        std::ranges::for_each(changes, draw);
        return changes;
    }
    std::vector<PixelArea> bands;
    for (const PixelArea& change : changes) {
        const int height = std::max(1, pixelsOfBand / change.Width());
        for (int top = change.top; top < change.bottom; top += height)
            bands.push_back({change.left, top, change.right, std::min(top + height, change.bottom)});
    }
    ThreadPool::Shared().Share(static_cast<int>(bands.size()), [&](int index) { draw(bands[index]); });
    return changes;
}

}  // namespace engine
